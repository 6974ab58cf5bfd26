import { JsonEx } from '../../engine/model/data/JsonEx.ts'
import { emptyTable, type NameTable } from '../../engine/model/data/nameTable.ts'
import { StorageManager } from '../../engine/model/data/StorageManager.ts'
import { noteStorageTrouble, storageTexts } from '../../engine/model/data/storageTrouble.ts'
import {
  anyOverlap,
  defaultScreenButtons,
  keepInReach,
  type ScreenButton,
} from '../../engine/model/input/settings.ts'
import { ports, view } from '../../engine/model/ports.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { $dataLanguage } from '../story/language.ts'
import { addFinds, finds } from './addFinds.ts'
import { count, isRecord, type StoredKey, storedFields } from './storedFields.ts'

const file = 'config'
const currentVersion = 1
const storedKeys = Object.keys(storedFields) as StoredKey[]

/** What belongs to the player rather than to one saved game, as it stands in the record "config". */
export class StoredSettings {
  /** Percent. */
  bgmVolume = 100
  bgsVolume = 100
  seVolume = 100
  meVolume = 100
  /** Action -> code, only of what the player has bound. */
  keyMapper: NameTable<number> = emptyTable()
  gamepadMapper: NameTable<number> = emptyTable()
  displayMode: 'window' | 'fullscreen' = 'window'
  /** 0 normal, 1 fast, 2 at once. */
  textSpeed = 0
  language = $dataLanguage
  cgUnlock: NameTable<true> = emptyTable()
  bgmUnlock: NameTable<true> = Object.assign(emptyTable<true>(), { main_theme: true })
  xAxesThreshold = 0.5
  yAxesThreshold = 0.5
  zxcCutsceneEnabled = true
  screenButtons: ScreenButton[] = this.defaultScreenButtons()
  /** Of the screen that they were arranged on. */
  screenButtonsWidth = view.width
  isFixedJoystick = true
  screenWidth = view.width
  performanceShowing = false
  vibrationPower = 1
  transferFadeDuration = 0.5
  damageVisible = true
  sceneEffect = true
  invertControl = true
  policyVantorOk = false
  policyVantorConfirm = false
  hasCompleteGame = false
  _previousGameover: unknown = false
  _saveFromEventId: unknown
  _difficultyDownCounter: unknown
  /** Best stars by battle object, the heroine's and her companion's. */
  _bossScore: NameTable<number> = emptyTable()
  _bossScoreVozi: NameTable<number> = emptyTable()
  _storyRead: NameTable<true> = emptyTable()
  _hint: NameTable<number> = emptyTable()
  _bestBossRushScoreResultScore = 0
  _bestBossRushTimeResultTime = 0
  _bestBossRushScoreResultScoreVozi = 0
  _bestBossRushTimeResultTimeVozi = 0
  _achievementNative: NameTable<true> = emptyTable()
  _version = currentVersion
  /** Milliseconds since 1970. */
  _modifyTimestamp = 0

  /** Not stored: on again at every start. */
  isHintEnabled = true
  /** Keeps other windows of the game from writing meanwhile; the page knows how. */
  alone: (work: () => Promise<void>) => Promise<void> = work => work()
  /** As the player has arranged them, and as they are stored; `screenButtons` are those that this screen has room for. */
  private arrangedButtons = this.screenButtons
  /** As text, what each field was when the record was last read or written. */
  private settled: Partial<Record<StoredKey, string>> = {}
  private saving = Promise.resolve()
  private loaded = false
  private savesOnMapChange = false

  // ---- the record

  makeData(): Record<string, unknown> {
    this._modifyTimestamp = ports.clock.milliseconds()
    const { _version, _modifyTimestamp } = this
    const stored = storedKeys.map(key => [key, this.storedValue(key)])
    return { ...Object.fromEntries(stored), _version, _modifyTimestamp }
  }

  private storedValue(key: StoredKey): unknown {
    return key === 'screenButtons' ? this.arrangedButtons : this[key]
  }

  /**
   * The stored record with what has changed here since it was read. The rest may have come from another window, from a
   * newer game that knows more, or from a time when the record couldn't be read.
   */
  private mergeInto(record: Record<string, unknown>): Record<string, unknown> {
    // `patchConfig` has cleared it here
    if (!count(record._version)) delete record._bestBossRushTimeResultTime
    addFinds(this, record)
    const own = this.makeData()
    for (const key of storedKeys) {
      const stored = record[key]
      if (finds.includes(key)) own[key] = isRecord(stored) ? Object.assign(stored, own[key]) : own[key]
      else if (key in record && JSON.stringify(own[key]) === this.settled[key]) delete own[key]
    }
    own._version = Math.max(this._version, count(record._version) ?? 0)
    return { ...record, ...own }
  }

  private fieldsAsText(): Partial<Record<StoredKey, string>> {
    return Object.fromEntries(storedKeys.map(key => [key, JSON.stringify(this.storedValue(key))]))
  }

  /** The player has decided, be it for what was there before. */
  protected noteChoice(key: StoredKey): void {
    delete this.settled[key]
  }

  /** Field by field: what is absent or can't be read leaves the present value alone. */
  async applyData(record: Record<string, unknown>): Promise<void> {
    this.screenButtons = this.arrangedButtons
    for (const key of storedKeys) {
      const value = Object.hasOwn(record, key) ? storedFields[key](record[key]) : undefined
      if (value !== undefined && key !== 'displayMode') Object.assign(this, { [key]: value })
    }
    this.bgmUnlock.main_theme = true
    this.arrangedButtons = this.screenButtons
    this.fitScreenButtons()
    this._modifyTimestamp = count(record._modifyTimestamp) ?? 0
    // a newer game may have written the record: it finds its own number again
    this._version = count(record._version) ?? 0
    for (; this._version < currentVersion; this._version++) this.patchConfig(this._version)
  }

  patchConfig(oldVersion: number): void {
    // times of that version were counted differently
    if (oldVersion === 0) this._bestBossRushTimeResultTime = 0
  }

  /** Resolves in any case: whatever is wrong with the record, the game starts. */
  async load(): Promise<void> {
    await this.applyData(await readRecord().catch(() => ({})))
    this.settled = this.fieldsAsText()
    this.loaded = true
  }

  isLoaded(): boolean {
    return this.loaded
  }

  /** Resolves in any case; the running scene tells the player when it failed. */
  save(): Promise<void> {
    this.saving = this.saving
      .then(() => this.alone(() => this.write()))
      .catch(error => {
        warnOnce(`The settings could not be written: ${error}`)
        noteStorageTrouble(storageTexts.notSaved)
      })
    return this.saving
  }

  private async write(): Promise<void> {
    const record = this.mergeInto(await readRecord())
    const written = this.fieldsAsText()
    await StorageManager.saveRecord(file, record, true)
    this.settled = written
  }

  requestNextMapSave(): void {
    this.savesOnMapChange = true
  }

  onMapChange(): void {
    if (!this.savesOnMapChange) return
    this.savesOnMapChange = false
    void this.save()
  }

  // ---- buttons on the touch screen

  defaultScreenButtons(): ScreenButton[] {
    return defaultScreenButtons(view.width)
  }

  resetScreenButtons(): void {
    this.setScreenButtons(this.defaultScreenButtons())
  }

  /** Where the player wants them; those of other versions of the game stay as they are. */
  arrangeScreenButtons(wanted: readonly ScreenButton[]): void {
    const present = this.screenButtons
    this.setScreenButtons(present.map(button => wanted.find(({ name }) => name === button.name) ?? button))
  }

  private setScreenButtons(buttons: ScreenButton[]): void {
    this.screenButtons = this.arrangedButtons = buttons
    this.screenButtonsWidth = view.width
    // one says nothing without the other
    this.noteChoice('screenButtons')
    this.noteChoice('screenButtonsWidth')
  }

  /** On another screen they stay under the same thumb. A layout that couldn't be played with gives way to the usual one. */
  fitScreenButtons(): void {
    const middle = this.screenButtonsWidth / 2
    const wider = view.width - this.screenButtonsWidth
    const fitted = this.arrangedButtons.map(button =>
      keepInReach({ ...button, x: button.x > middle ? button.x + wider : button.x }),
    )
    const usual = this.defaultScreenButtons()
    const names = new Set(fitted.map(({ name }) => name))
    const isWhole = usual.every(({ name }) => names.has(name))
    this.screenButtons = isWhole && !anyOverlap(fitted) ? fitted : usual
  }
}

/** Rejects when nobody can tell what is stored: it must not be written over then. */
async function readRecord(): Promise<Record<string, unknown>> {
  // another window may have written the first one
  await ports.storage.readKeys()
  if (!StorageManager.exists(file)) return {}
  await ports.storage.read(file)
  try {
    const { record, isOlder } = await StorageManager.loadSound(file, asRecord)
    if (isOlder) await StorageManager.putAside(file).catch(() => {})
    return record
  } catch (error) {
    warnOnce(`The settings could not be read: ${error}`)
    await StorageManager.putAside(file)
    return {}
  }
}

function asRecord(text: string): Record<string, unknown> {
  const value = JsonEx.parse(text)
  if (!isRecord(value)) throw new Error('This is no record of settings')
  return value
}
