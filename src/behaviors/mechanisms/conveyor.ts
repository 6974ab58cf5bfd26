import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { linkedEvent } from '../linkedEvent.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const usualSpeed = 5
const belt = { twoPieces: 172, piece: 96, edge: 38, height: 52 }

/**
 * Carries whoever stands on it the way that it faces. Its looks are events of their own, side by side, the leftmost named by
 * `factorA`. `factorB`: its speed.
 */
export class ConveyorBelt extends Game_EventBehavior {
  /** Its pieces, from left to right. */
  eventIds: number[] = []
  cacheDirection = -1

  override doPState(user: Game_Event): void {
    if (this.eventIds.length === 0) this.build(user)
    if (user.direction() !== this.cacheDirection) this.drawPieces(user.direction())
  }

  build(user: Game_Event): void {
    const first = linkedEvent(user, user.battleObject()!.factorA, 'first piece')
    if (!first) return
    const [x, y] = [first.tileX(), first.tileY()]
    for (let id = first.eventId(); id !== 0; id = $gameMap.eventIdOnTile(x + this.eventIds.length, y))
      this.eventIds.push(id)
    const half = (belt.twoPieces + (this.eventIds.length - 2) * belt.piece) / 2
    user.placeAt(first.px - belt.edge + half, first.py)
    user.setHitRect({ l: half, t: belt.height, r: half, b: 0 })
  }

  drawPieces(direction: number): void {
    this.cacheDirection = direction
    const way = direction === Direction.left ? 'left' : 'right'
    const last = this.eventIds.length - 1
    for (const [i, id] of this.eventIds.entries()) {
      const part = i === 0 ? 'left' : i === last ? 'right' : 'middle'
      $gameMap.event(id)?.setImage(`;conveyor_${part}_${way}`)
    }
  }

  override groundDragFx(user: Game_Event): number {
    const speed = user.battleObject()!.factorB[0] ?? usualSpeed
    return this.cacheDirection === Direction.left ? -speed : speed
  }
}

/** Turns the belt, event `factorA`, when one of the two strikes it. */
export class ConveyorSwitch extends ShownBehavior {
  declare beHitNum: number

  override initStatemMembers(user: Game_Event): void {
    this.beHitNum = user.beHitNum()
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.beHitNum() === this.beHitNum) return
    if (!user.isLatestHitObject('Game_Player') && !user.isLatestHitObject('Game_Vozi')) return
    this.beHitNum = user.beHitNum()
    const turned = user.direction() === Direction.left ? Direction.right : Direction.left
    user.setDirection(turned)
    linkedEvent(user, user.battleObject()!.factorA, 'belt')?.setDirection(turned)
  }
}
