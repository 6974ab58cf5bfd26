import { $gameMap, $gamePlayer, $gameSwitches } from '../engine/model/game.ts'
import { type MusicRecord, ports } from '../engine/model/ports.ts'
import { type SkillInfo, skillInfo } from './growth/skillInfo.ts'
import type { Item } from './items/Item.ts'
import type { DeathStatus } from './MarkedMap.ts'
import { ProgressState } from './ProgressState.ts'

/** These switches are on from then on. */
const cannonGuideShown = 19
const equipGuideShown = 148

/** The tip at the lower edge of the screen. */
export interface SoftGuide {
  message?: string
  /** The word that completes it; without one, pressing the buttons that it shows does. */
  signature?: string
  animationRuntime?: unknown
  isClosing?: boolean
}

function readSoftGuide(message: string): SoftGuide {
  const signature = /^~([A-Za-z]+)~/.exec(message)
  if (!signature) return { message }
  return { message: `~${message.slice(signature[0].length)}`, signature: signature[1]! }
}

/** Who fell on the last maps, and what waits to be told to the player. */
export class CombatSystemState extends ProgressState {
  declare _softGuide: SoftGuide
  declare _hardGuide: string
  /** Of the map that was left last, and of the one before. */
  declare _previousMapDeathStatus1: DeathStatus | null
  declare _previousMapDeathStatus2: DeathStatus | null
  declare _lastObtainItems: Item[]
  declare _savedBgs: MusicRecord | null
  declare _achievementShowing: string[]

  override initialize(): void {
    super.initialize()
    this._softGuide = {}
    this._hardGuide = ''
    this._previousMapDeathStatus1 = null
    this._previousMapDeathStatus2 = null
    this._lastObtainItems = []
    this._savedBgs = null
    this._achievementShowing = []
  }

  /** What the trainer tells of one line of growth. */
  currentSkillInfo(id: number): SkillInfo | undefined {
    return skillInfo(id)
  }

  // ---- who fell stays down for a while

  override saveMapDeathStatus(): void {
    this._previousMapDeathStatus2 = this._previousMapDeathStatus1
    this._previousMapDeathStatus1 = $gameMap.currentDeathStatus()
  }

  previousMapDeathStatus1(): DeathStatus | null {
    return this._previousMapDeathStatus1
  }

  previousMapDeathStatus2(): DeathStatus | null {
    return this._previousMapDeathStatus2
  }

  // ---- guides

  /** A text, or its key. "~interact~..." is completed by that word, and shows as "~...". */
  setupSoftGuide(message: string): void {
    this._softGuide = readSoftGuide(message)
  }

  /**
   * Asked in each step of a lesson: shows it when `isDue`, and answers whether the player has done what it says. `isDone`
   * says so where no key and no word does.
   */
  teach(message: string, isDue: boolean, isDone = false): boolean {
    const guide = readSoftGuide(message)
    if (this._softGuide.message === guide.message) {
      if (isDone) this._softGuide.isClosing = true
      return this._softGuide.isClosing === true
    }
    if (isDue) this._softGuide = guide
    return false
  }

  /** How to serve a cannon, the first time. */
  checkArtilleryGuide(): void {
    if ($gameSwitches.value(cannonGuideShown)) return
    $gameSwitches.set(cannonGuideShown, true)
    this.setupSoftGuide('STATIC_TEXT_ARTILLERY_USE')
  }

  /** How to put things on, as soon as she has any and nothing more is to be shown. */
  checkEquipGuide(): void {
    if (this.hasLastObtainItem() || $gameSwitches.value(equipGuideShown)) return
    if (!$gamePlayer.actor().hasThingsToPutOn()) return
    $gameSwitches.set(equipGuideShown, true)
    this.setupSoftGuide('STATIC_TEXT_MENU_EQUIP')
  }

  override setGuideCompleted(signature?: string): void {
    if (this._softGuide.signature === signature) this._softGuide.isClosing = true
  }

  softGuide(): SoftGuide {
    return this._softGuide
  }

  override clearSoftGuide(): void {
    const { message, animationRuntime, ...rest } = this._softGuide
    this._softGuide = rest
  }

  /** It goes, though nobody has done what it says. */
  dropSoftGuide(): void {
    this._softGuide = { isClosing: true }
  }

  /** Takes the name of the class that draws the card. */
  setHardGuide(card: string): void {
    this._hardGuide = card
  }

  override hardGuide(): string {
    return this._hardGuide
  }

  override clearHardGuide(): void {
    this._hardGuide = ''
  }

  // ---- found things and achievements that the player hasn't been told of

  setLastObtainItem(item: Item): void {
    const isWaiting = this._lastObtainItems.some(({ type, idx }) => type === item.type && idx === item.idx)
    if (!isWaiting) this._lastObtainItems.push(item)
  }

  /** The oldest. */
  nextObtainItem(): Item | undefined {
    return this._lastObtainItems[0]
  }

  /** Takes the oldest. */
  override lastObtainItem(): Item | undefined {
    return this._lastObtainItems.shift()
  }

  override hasLastObtainItem(): boolean {
    return this._lastObtainItems.length > 0
  }

  override addShowingAchievement(name: string): void {
    this._achievementShowing.push(name)
  }

  /** Takes the newest. */
  getShowingAchievement(): string | undefined {
    return this._achievementShowing.pop()
  }

  // ---- a background sound that comes back

  saveBgs(): void {
    this._savedBgs = ports.sound.saveBgs()
  }

  replayBgs(): void {
    if (this._savedBgs) ports.sound.playBgs(this._savedBgs, this._savedBgs.pos)
  }
}
