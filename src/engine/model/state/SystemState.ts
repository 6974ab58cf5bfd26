import { $systemData } from '../data.ts'
import { clockTime } from '../playTime.ts'
import type { MusicRecord } from '../ports.ts'
import { ports } from '../ports.ts'

/** What belongs to the whole saved game rather than to a place or a person. */
export class SystemState {
  declare _frameCount: number
  declare _menuAllowed: boolean
  declare _bgmOnSave: MusicRecord | null
  declare _bgsOnSave: MusicRecord | null

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this._frameCount = 0
    this._menuAllowed = true
    this._bgmOnSave = null
    this._bgsOnSave = null
  }

  /** Steps played since the new game, over all loads: differences of it stay true in saved objects. */
  frameCount(): number {
    return this._frameCount
  }

  /** Once a step, in every scene. */
  countFrame(): void {
    this._frameCount++
  }

  playTime(): string {
    return clockTime(this._frameCount)
  }

  menuAllowed(): boolean {
    return this._menuAllowed
  }

  allowMenu(on: boolean): void {
    this._menuAllowed = on
  }

  mainFont(): string {
    return $systemData.advanced.mainFont
  }

  mainTextSize(): number {
    return $systemData.advanced.fontSize
  }

  onBeforeSave(): void {
    this._bgmOnSave = ports.sound.saveBgm()
    this._bgsOnSave = ports.sound.saveBgs()
  }

  onAfterLoad(): void {
    const { _bgmOnSave: bgm, _bgsOnSave: bgs } = this
    if (bgm) ports.sound.playBgm(bgm, bgm.pos)
    if (bgs) ports.sound.playBgs(bgs, bgs.pos)
  }

  /** The tutorial card that waits to be shown; "" for none. */
  hardGuide(): string {
    return ''
  }

  clearHardGuide(): void {}

  /** Whether a found thing waits to be shown. */
  hasLastObtainItem(): boolean {
    return false
  }

  /** Takes the oldest of them. */
  lastObtainItem(): unknown {
    return undefined
  }

  clearSoftGuide(): void {}

  /** The player has done what the tip asks for, where that is more than to press a button. */
  setGuideCompleted(_signature?: string): void {}

  /** A new achievement waits to be shown. */
  addShowingAchievement(_id: string): void {}

  /** Remembers who was killed on the map that is being left. */
  saveMapDeathStatus(): void {}
}
