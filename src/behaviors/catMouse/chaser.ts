import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis, PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { emptyPhysicsGrid } from '../../physics/solver/PhysicsGrid.ts'
import { tempCharacter } from '../../statem/hits/tempCharacter.ts'
import { calcChaskoFloor } from './floors.ts'
import { SlamDoor } from './SlamDoor.ts'

/** Whoever runs after the heroine, cat or companion. */
export interface Chaser {
  catchMouseMoveIsLeft: boolean
  /** Steps in which it stays with its last decision. */
  catchMouseFloorMoveCd: number
  /** It wants to get off here. */
  catchMouseSyncMoveToTriggered: boolean
}

const deadly = 9999
const dizzy = 180
const leapsWithin = 96
/** The outermost holes have a floor on one side only. */
const edge = 272
const reach = { wide: 192, narrow: 96 } as const

/** The strings in the holes take the strength from whoever bounces on them. */
export const isBouncing = (body: Game_CharacterBase): boolean => body.battleObject()!.moveStrength === 0

export function catchHer(body: Game_CharacterBase): void {
  if (!$gamePlayer.isDeath() && body.baseHitTest($gamePlayer)) $gamePlayer.requestRealDamage(deadly)
}

const doorBeside = (body: Game_CharacterBase): [door: Game_Event, behavior: SlamDoor] | null => {
  const other = body.impactObject() as Partial<Game_Event> | null
  const behavior = other?.statemBehavior?.()
  return behavior instanceof SlamDoor ? [other as Game_Event, behavior] : null
}
const isOrdinary = (door: Game_Event) => !door.battleObject()!.factorA

/** Along its floor, and back at the end of it; ordinary doors are opened. */
export function patrol(chaser: Chaser, body: Game_CharacterBase, speedRate = 1): void {
  body.updateMoveSimple(chaser.catchMouseMoveIsLeft, speedRate)
  if (!body.impactAlong(Axis.horizontal)) return
  const [door] = doorBeside(body) ?? []
  if (door && isOrdinary(door)) return
  chaser.catchMouseMoveIsLeft = !chaser.catchMouseMoveIsLeft
  body._vx = 0
}

/** The heroine is jumping over it. */
export const isUnderHer = (body: Game_CharacterBase): boolean =>
  Math.abs(body.px - $gamePlayer.px) < leapsWithin &&
  !isBouncing($gamePlayer) &&
  calcChaskoFloor(body.py) === calcChaskoFloor($gamePlayer.py) &&
  body.py > $gamePlayer.py &&
  body.isGrounding()

/** On its way up a hole: whether there is a floor beside it just now. At the edge of the map it turns round. */
export function isAtFloor(
  chaser: Chaser,
  { px, py }: Game_CharacterBase,
  choose: (isLeft: boolean) => boolean = isLeft => isLeft,
): boolean {
  const isAtLeft = px <= edge
  const isAtRight = px >= $gameMap.width() * $gameMap.tileWidth() - edge
  const { catchMouseMoveIsLeft: isLeft } = chaser
  if (isAtLeft && isLeft) chaser.catchMouseMoveIsLeft = false
  else if (isAtRight && !isLeft) chaser.catchMouseMoveIsLeft = true
  else chaser.catchMouseMoveIsLeft = choose(isLeft)

  const shape = tempCharacter(PhysicsFlag.ghost)
  shape.placeAt(px, py)
  const meetsGround = (t: number, b: number) => {
    shape.setHitRect({
      l: isAtLeft ? reach.narrow : reach.wide,
      t,
      r: isAtRight ? reach.narrow : reach.wide,
      b,
    })
    return shape.hitPreview(0, 0, emptyPhysicsGrid) !== null
  }
  // just below its feet, and not around them
  return meetsGround(0, 8) && !meetsGround(3, -2)
}

/** Its wish to get off is seen by the string. */
export function showWish(chaser: Chaser, body: Game_CharacterBase): void {
  if (!chaser.catchMouseSyncMoveToTriggered) return
  body.fightState._isTriggeredLeft = chaser.catchMouseMoveIsLeft
  body.fightState._isTriggeredRight = !chaser.catchMouseMoveIsLeft
  chaser.catchMouseSyncMoveToTriggered = false
}

/** Out of the map it comes back from above, and opens whatever ordinary door it runs into. */
export function findWayBack(body: Game_CharacterBase): void {
  if (body.py > 2 * $gameMap.height() * $gameMap.tileHeight()) {
    body.requestStagger(dizzy)
    body.locate(Math.round($gameMap.width() / 2), 1)
  }
  const [door, behavior] = doorBeside(body) ?? []
  if (door && behavior && isOrdinary(door)) behavior.changeState(door)
}
