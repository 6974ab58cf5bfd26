import { buildSettings } from '../buildSettings.ts'
import { create, nameOf } from '../classes.ts'
import { $dataMap, setData } from '../data.ts'
import {
  $gameMap,
  $gameMessage,
  $gameParty,
  $gamePlayer,
  $gameScreen,
  $gameSystem,
  currentGame,
  exchangeGame,
  type Game,
} from '../game.ts'
import { runApart } from '../headless/runApart.ts'
import { ports } from '../ports.ts'
import { warnOnce } from '../warn.ts'
import { Database } from './Database.ts'
import { JsonEx } from './JsonEx.ts'
import { type SlotInfo, SlotList } from './SlotList.ts'
import { StorageManager } from './StorageManager.ts'
import { jsonToZip, zipToJson } from './saveCodec.ts'
import { type Snapshot, takeSnapshot, textOf } from './snapshot.ts'
import {
  noteStorageTrouble,
  StorageFailure,
  type StorageText,
  storageTexts,
  takeStorageTrouble,
} from './storageTrouble.ts'

const { VERSION: saveVersion } = buildSettings
const practices = 200

/** In the order in which they are made. */
const gameClasses: { [Member in keyof Game]: string } = {
  temp: 'Game_Temp',
  system: 'Game_System',
  screen: 'Game_Screen',
  switches: 'Game_Switches',
  selfSwitches: 'Game_SelfSwitches',
  variables: 'Game_Variables',
  message: 'Game_Message',
  actors: 'Game_Actors',
  party: 'Game_Party',
  map: 'Game_Map',
  player: 'Game_Player',
  vozi: 'Game_Vozi',
}

export const gameMembers = Object.keys(gameClasses) as (keyof Game)[]

type Saved = Omit<Game, 'temp' | 'message'>
export type SaveContents = Saved & { version?: number; messagePending?: boolean }

const savedMembers = gameMembers.filter(
  member => member !== 'temp' && member !== 'message',
) as (keyof Saved)[]

/** Steps that bring saves of older versions up to date: the one under n turns version n into n + 1. */
export const migrationSteps = new Map<number, () => void>()

/** What the heroine wears in a boss fight, and how she gets it back. Nothing until there is something to wear. */
export const equipment = {
  wornInBossFight: (): unknown => null,
  wear(_worn: unknown): void {},
}
let backup: unknown = null

let loading: Promise<void> | null = null
let autoSaved = false

/** The game as a whole: begun anew, saved, loaded. */
export class DataManager extends Database {
  static makeGameObjects(): Game {
    const game: Partial<Record<keyof Game, object>> = {}
    for (const member of Object.keys(gameClasses) as (keyof Game)[])
      game[member] = create(gameClasses[member])
    return game as unknown as Game
  }

  static prepareNewGame(): void {
    exchangeGame(DataManager.makeGameObjects())
    $gameParty.setupStartingMembers()
    $gamePlayer.setupForNewGame()
  }

  static makeSaveContents(): SaveContents {
    const { vozi, ...engineObjects } = Object.fromEntries(
      savedMembers.map(member => [member, currentGame()![member]]),
    ) as unknown as Saved
    return { ...engineObjects, version: saveVersion, messagePending: $gameMessage.isBusy(), vozi }
  }

  /** Puts the saved objects in place; temporary state and message stay those of the present game. */
  static extractSaveContents(contents: SaveContents): void {
    const saved = Object.fromEntries(
      savedMembers.filter(member => contents[member]).map(member => [member, contents[member]]),
    )
    exchangeGame({ ...currentGame()!, ...saved } as Game)
    $gameMessage.setInterrupted(contents.messagePending === true)
    const map = Database.getCachedData($gameMap.mapId())
    if (map) setData({ map })
    for (let version = Math.max(0, contents.version || 0); version < saveVersion; version++)
      migrationSteps.get(version)?.()
  }

  /** Writes a slot by hand. Resolves when it is down; rejects with the old save still readable. */
  static async saveGame(slot: number): Promise<void> {
    await writeSlot(slot, true).catch(failWith(storageTexts.notSaved))
  }

  /** The running game as the bytes of a save, which lie in no slot. */
  static packGame(): Uint8Array {
    return jsonToZip(textOf(snapshotOfGame(SlotList.describe(true))))
  }

  /** Goes on from such bytes. If that fails, the running game goes on. */
  static unpackGame(bytes: Uint8Array): void {
    const text = zipToJson(bytes)
    tryGame(text)
    installGame(text)
  }

  /** Nobody waits for this one: its failure is also told by the scene that runs by then. */
  static async autoSaveGame(): Promise<void> {
    $gameSystem.onBeforeSave()
    try {
      await writeSlot(0, false)
    } catch (error) {
      noteStorageTrouble(storageTexts.notSaved)
      throw error
    }
    autoSaved = true
  }

  /** Browsers run code fast only after some practice, and the first save must not be felt. Needs a game, of any kind. */
  static *practiseSaving(): Generator<void, void> {
    for (let i = 0; i < practices; i++) {
      snapshotOfGame()
      yield
    }
  }

  /** True once after each autosave. */
  static pollAutoSaveRequest(): boolean {
    const answer = autoSaved
    autoSaved = false
    return answer
  }

  /**
   * Resolves when the loaded game stands; after any failure the running one goes on untouched. Whoever asks while a
   * load is under way waits for that one.
   */
  static loadGame(slot: number): Promise<void> {
    loading ??= readSlot(slot)
      .catch(failWith(storageTexts.notLoaded))
      .finally(() => {
        loading = null
      })
    return loading
  }

  /** What went wrong with a save while nobody waited, as the key of a text; once, then "". */
  static checkStorageTrouble(): StorageText | '' {
    return takeStorageTrouble()
  }

  /** Before every load that the player asks for. */
  static backupEquip(): void {
    backup = equipment.wornInBossFight()
  }

  /** After it. Who fell in a boss fight and goes on from the autosave keeps what was chosen for the fight. */
  static restoreBackupEquip(slot: number): void {
    if (slot === 0 && backup) equipment.wear(backup)
    backup = null
  }

  static activeAchievement(id: string): void {
    ports.achievements.activate(id)
  }

  static hasAchievement(id: string, callback: (has: boolean) => void): void {
    ports.achievements.has(id, callback)
  }

  static isSaveFileExist(slot: number): boolean {
    return SlotList.info(slot) !== null
  }

  /** What the list of saves tells of a game saved by hand right now. */
  static makeSavefileInfo(): SlotInfo {
    return SlotList.describe(true)
  }

  /** The slot that was saved by hand last, -1 for none. */
  static latestSavefileId(): number {
    return SlotList.latest()
  }

  /** The slot with the oldest save, -1 for none. */
  static earliestSavefileId(): number {
    return SlotList.earliest()
  }

  /** The slot that was saved last, by hand or by the game; -1 for none. Another window may have done it just now. */
  static async findNewestSave(): Promise<number> {
    await ports.storage.readKeys()
    await SlotList.load()
    return SlotList.newest()
  }

  static hasAnySave(): boolean {
    return SlotList.earliest() >= 0
  }

  static maxSavefiles(): number {
    return SlotList.lastSlot()
  }
}

async function writeSlot(slot: number, byHand: boolean): Promise<void> {
  const info = SlotList.describe(byHand)
  await StorageManager.save(StorageManager.slotName(slot), snapshotOfGame(info), !byHand)
  await SlotList.note(slot, info)
}

/** Within one step: the map lets go of what links its characters, and takes it back whatever happens. */
function snapshotOfGame(info?: SlotInfo): Snapshot {
  const detached = $gameMap.readyForSave()
  try {
    return takeSnapshot(SlotList.enclose(DataManager.makeSaveContents(), info))
  } finally {
    $gameMap.completeSave(detached)
  }
}

async function readSlot(slot: number): Promise<void> {
  const name = StorageManager.slotName(slot)
  const unusable: string[] = []
  const use = (text: string) => {
    try {
      tryGame(text)
      installGame(text)
    } catch (error) {
      unusable.push(text)
      throw error
    }
  }
  let isOlder = false
  try {
    isOlder = (await StorageManager.loadSound(name, use)).isOlder
    if (isOlder) noteStorageTrouble(storageTexts.olderLoaded)
  } finally {
    if (unusable.length > 0) await keepUnusable(slot, unusable[0]!, isOlder)
  }
}

/** A sound save, but none for this version of the game. Slots of the player's own are written by nobody else. */
async function keepUnusable(slot: number, text: string, hasOlder: boolean): Promise<void> {
  if (slot !== 0 && !hasOlder) return
  try {
    await SlotList.moveAway(slot, text)
    if (!hasOlder) return
    await StorageManager.takeBackCopy(StorageManager.slotName(slot))
    await SlotList.askSave(slot)
  } catch (error) {
    warnOnce(`A save that can't be read could not be put aside: ${error}`)
  }
}

/** Plays one step of the saved game, of which nobody hears. Throws when it can't be played, or not saved again. */
function tryGame(text: string): void {
  const before = { game: currentGame(), map: $dataMap }
  runApart(() => {
    try {
      installGame(text)
      // what can't be written again would end all saving
      snapshotOfGame()
      if ($gameMap.mapId() === 0) return
      $gameMap.update(true)
      $gamePlayer.update(true)
      $gameScreen.update()
    } finally {
      if (before.game) exchangeGame(before.game)
      setData({ map: before.map })
    }
  })
}

/** In place of the running game, which goes on untouched when the saved one can't. */
function installGame(text: string): void {
  const misfits: string[] = []
  const contents = checkedContents(JsonEx.parse(text, member => misfits.push(member)))
  // older saves may hold what the steps between their version and this one put right
  if (contents.version === saveVersion && misfits.length > 0)
    throw new Error(`Something else stands in place of ${misfits[0]}`)
  const mapId = contents.map.mapId()
  if (mapId > 0 && !Database.getCachedData(mapId)) throw new Error(`There is no map ${mapId}`)

  const mapData = $dataMap
  const running = exchangeGame(DataManager.makeGameObjects())
  try {
    DataManager.extractSaveContents(contents)
    $gameMap.completeLoad()
  } catch (error) {
    if (running) exchangeGame(running)
    setData({ map: mapData })
    throw error
  }
}

function checkedContents(record: unknown): SaveContents {
  const contents = (record ?? {}) as SaveContents
  for (const member of savedMembers) {
    // the first version had no companion yet
    if (member === 'vozi' && !contents.version) continue
    if (!contents[member] || nameOf(contents[member]) !== gameClasses[member])
      throw new Error(`The save holds no ${gameClasses[member]}`)
  }
  return contents
}

function failWith(textKey: StorageText): (error: unknown) => never {
  return error => {
    throw new StorageFailure(textKey, error)
  }
}
