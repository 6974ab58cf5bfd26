import { $gameMap, $gameMessage } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import type { Game_Player } from '../model/Game_Player.ts'
import { TerrainType } from '../physics/body/collisionClasses.ts'
import { isPressedNow } from '../statem/player/buttons.ts'
import { Hold } from './triggers/TriggerRange.ts'

const actionButton = 0

/** Pixels from the heroine's feet to the upper sign, and from that to the lower one. */
const signsAbove = 155
/** Upside down she has them under her head. */
const signsBelow = 140
const signHeight = 40
const signPicture = 44
/** Pixels around a sign's point that a finger may press: to each side, above it, and to the end of a lone sign. */
const touchArea = { side: 60, above: 40, end: 30 }

const sideOfMap = new Map<number, Hold>([
  [TerrainType.leftBound, Hold.leftSide],
  [TerrainType.rightBound, Hold.rightSide],
])

/** The heroine talks to whom she meets, pulls levers and opens doors. */
export class Visiting {
  /** Keys of the texts that tell what Up and Down would start here; "" for none. */
  declare _interactSign: string
  declare _interactSignDown: string
  /** In this step she has followed one of them. */
  declare _isInteractSignClicked: boolean

  /** Keys of texts that are to rise over her head; the newest comes first. */
  declare _floatingTips: string[]

  initSigns(): void {
    this._floatingTips = []
    this._interactSign = ''
    this._interactSignDown = ''
    this._isInteractSignClicked = false
  }

  interactSign(): string {
    return this._interactSign
  }

  interactSignDown(): string {
    return this._interactSignDown
  }

  isInteractSignClicked(): boolean {
    return this._isInteractSignClicked
  }

  interactSignX(this: Game_Player): number {
    return (this.px - $gameMap.displayLeft()) * $gameMap.scale()
  }

  interactSignY(this: Game_Player): number {
    const away = this._invertMode ? signsBelow : -signsAbove
    return (this.py + away - $gameMap.displayTop()) * $gameMap.scale()
  }

  /** Pixels above her feet that the signs reach; without any, 0. */
  signsReach(this: Game_Player): number {
    if (this._invertMode) return 0
    const signs = [this._interactSign, this._interactSignDown].filter(text => text !== '').length
    return signs && signsAbove + signPicture + (signs - 2) * signHeight
  }

  interactSignDownX(this: Game_Player): number {
    return this.interactSignX()
  }

  interactSignDownY(this: Game_Player): number {
    return this.interactSignY() + signHeight
  }

  /**
   * The signs are those of the step before: what she presses is what the player has seen. They name the key itself, so
   * it stays the same when she walks upside down.
   */
  updateUpInteract(this: Game_Player): void {
    this._isInteractSignClicked = false
    if (this.startSideEvent()) return
    const stands = this.isGrounding() || this._noGroundingInteract
    if (!stands || $gameMessage.isBusy() || this.isOutControl()) {
      this._interactSign = ''
      this._interactSignDown = ''
    } else if (this._interactSign && (isPressedNow('up') || this.isTouchInteract()))
      this.follow(this.findPlayerHitEvent() ?? this.findPlayerHitEvent(Hold.nothing, true))
    else if (this._interactSignDown && (isPressedNow('down') || this.isTouchInteractDown()))
      this.follow(this.findPlayerHitEvent(Hold.nothing, true))
    else this.findPlayerHitEventInteractSign()
  }

  follow(event: Game_Event | null): void {
    if (!event) return
    this._isInteractSignClicked = true
    event.rangeStart()
  }

  /** What stands at a side of the map begins as she runs against that side. */
  startSideEvent(this: Game_Player): boolean {
    const side = sideOfMap.get(this.impactObject()?.type ?? TerrainType.solid)
    const event = side === undefined ? null : this.findPlayerHitEvent(side)
    event?.rangeStart()
    return event !== null
  }

  /** The nearest event that a key would start now. */
  findPlayerHitEvent(this: Game_Player, hold: Hold = Hold.nothing, down = false): Game_Event | null {
    let nearest: Game_Event | null = null
    let least = Number.POSITIVE_INFINITY
    for (const event of $gameMap.updatingEvents()) {
      const range = event.triggerRange
      if (!range?.tips || range.dir !== down || range.hold !== hold) continue
      const distance = $gameMap.distancePixel(this, event)
      if (distance >= least || !event.isPlayerHitEvent(actionButton)) continue
      nearest = event
      least = distance
    }
    return nearest
  }

  /** Down alone is shown, and started, like Up. */
  findPlayerHitEventInteractSign(this: Game_Player): void {
    const tips = (down: boolean) => this.findPlayerHitEvent(Hold.nothing, down)?.triggerRange?.tips ?? ''
    const [up, down] = [tips(false), tips(true)]
    this._interactSign = up || down
    this._interactSignDown = up ? down : ''
  }

  isTouchInteract(this: Game_Player): boolean {
    if (!this._interactSignDown) return this.isTouchInteractDown()
    return this.isTouchInteractInternal(this.interactSignX(), this.interactSignY(), touchArea.end)
  }

  isTouchInteractDown(this: Game_Player): boolean {
    const [x, y] = [this.interactSignDownX(), this.interactSignDownY()]
    return this.isTouchInteractInternal(x, y, 0, touchArea.end)
  }

  isTouchInteractInternal(x: number, y: number, moreAbove = 0, below = 0): boolean {
    const touch = ports.input.touchClick()
    if (!touch || Math.abs(touch.x - x) > touchArea.side) return false
    return touch.y >= y - touchArea.above - moreAbove && touch.y <= y + below
  }

  addPlayerFloatingTips(text: string): void {
    if (!this._floatingTips.includes(text)) this._floatingTips.push(text)
  }

  nextPlayerFloatingTips(): string | undefined {
    return this._floatingTips.at(-1)
  }

  /** It has been shown; newer ones may have come meanwhile. */
  dropPlayerFloatingTip(text: string): void {
    this._floatingTips = this._floatingTips.filter(other => other !== text)
  }

  clearPlayerFloatingTips(): void {
    this._floatingTips = []
  }
}
