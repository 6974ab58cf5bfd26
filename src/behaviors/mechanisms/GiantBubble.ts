import { points } from '../../combatdata/shapes.ts'
import { $gamePlayer, $gameTemp, $gameVozi } from '../../engine/model/game.ts'
import { Exclamation } from '../../map/speech/exclamations.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const shape = points(
  ...([
    [14, -71],
    [40, -60],
    [60, -40],
    [71, -14],
    [71, 14],
    [60, 40],
    [40, 60],
    [14, 71],
    [-14, 71],
    [-40, 60],
    [-60, 40],
    [-71, 14],
    [-71, -14],
    [-60, -40],
    [-40, -60],
    [-14, -71],
  ] as const),
)
const lasts = 180
const struggle = 7

/** Holds whoever swims into it, until it bursts. */
export class GiantBubble extends ShownBehavior {
  destroyTime = lasts
  /** Where it rests. */
  py = 0

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.setVertices(shape)
    this.py = user.py
  }

  override doPState(user: Game_Event): void {
    const inside = user.overlapped()
    const caught = inside.filter(canBeCaught)
    if (caught.length > 0 && this.destroyTime === lasts) user.playPlayerRoundSe('bubble_in')
    for (const body of caught) this.hold(user, body)
    if (caught.length > 0 || (inside.length === 0 && this.destroyTime < lasts)) this.destroyTime--
    if (this.destroyTime <= 0) user.battleObject()!.hp = 0
  }

  hold(user: Game_Event, body: Game_CharacterBase): void {
    body.requestStagger(2)
    if (body === $gameVozi) $gameVozi.triggerUniqueFloatMessage(Exclamation.bubble)
    user.placeAt(user.px, this.py + Math.abs((this.destroyTime % 20) - 10))
    body.placeAt(user.px, user.py + Math.round((body.hitOffsetB() + body.hitOffsetT()) / 2))
    if (!$gameTemp.balloonOf(body)) body.requestBalloon(struggle)
  }

  override detectState(user: Game_Event): void {
    if (!user.isDeath()) user.setPstate(this.destroyTime < lasts ? 1 : 0)
  }
}

const canBeCaught = (body: Game_CharacterBase) =>
  body === $gamePlayer || body === $gameVozi || body.battleObject()?.mapRecoverCreate === true
