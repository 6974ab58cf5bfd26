import type { Game_Player } from '../model/Game_Player.ts'
import { $gameMap, $gameVozi } from '../model/globals.ts'
import { ControlledPlayer } from '../statem/player/ControlledPlayer.ts'

/** Pixels around the heroine in which Up starts an event. */
const reach = { x: 160, y: 120 }
/** Pixels from her feet to the upper sign, and from that to the lower one. */
const signsAbove = 155
const signHeight = 40
/** Pixels from her to her companion on arrival. */
const beside = 96

/** Talks to whom she meets, and brings her companion along. */
export class VisitingPlayer extends ControlledPlayer {
  /** Keys of the texts that tell what Up and Down would start here. */
  declare _interactSign: string
  declare _interactSignDown: string

  override initMembers(): void {
    super.initMembers()
    this._interactSign = ''
    this._interactSignDown = ''
  }

  interactSign(): string {
    return this._interactSign
  }

  interactSignDown(): string {
    return this._interactSignDown
  }

  interactSignX(): number {
    return (this.px - $gameMap.displayLeft()) * $gameMap.scale()
  }

  interactSignY(): number {
    return (this.py - signsAbove - $gameMap.displayTop()) * $gameMap.scale()
  }

  interactSignDownX(): number {
    return this.interactSignX()
  }

  interactSignDownY(): number {
    return this.interactSignY() + signHeight
  }

  override updateUpInteract(this: Game_Player): void {
    const stands =
      this.isGrounding() || this._noGroundingInteract || this.isInWater() || $gameMap.hasNoGravity()
    if (!this.isTriggerUp() || !stands || $gameMap.isEventBusy()) return
    const near = $gameMap
      .updatingEvents()
      .filter(event => event.trigger() === 0 && event.hasWork())
      .filter(({ px, py }) => Math.abs(px - this.px) <= reach.x && Math.abs(py - this.py) <= reach.y)
    near.sort((a, b) => Math.abs(a.px - this.px) - Math.abs(b.px - this.px))[0]?.start()
  }

  /** She comes along to every place, unless the story has her elsewhere. */
  override bringCompanion(): void {
    $gameVozi.placeAt(this.px, this.py)
    const places = [-beside, beside].filter(x => !$gameVozi.hitPreview(x, 0))
    const onGround = places.find(x => $gameVozi.hitPreview(x, 1))
    $gameVozi.shift(onGround ?? places[0] ?? 0, 0)
    $gameVozi.initTerrainGrounding()
    $gameVozi.forgetWay()
  }
}
