import { harder } from '../../combatdata/byDifficulty.ts'
import { points } from '../../combatdata/shapes.ts'
import type { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { strikesAgain } from '../../spawned/Missile.ts'
import { ownHit } from '../../spawned/ownHit.ts'
import { Enemy, strikeAtPlayer } from './Enemy.ts'

const bit = points([-8, -172], [-40, -108], [24, -108])
const standsFirst = 144
const changesEvery = 177
const turnsAgainAfter = 20
/** So far inside the picture it must be. */
const seenBy = -100
/** How far the heroine may be to the side for the drill upwards, and up or down for the one ahead. */
const reach = 180
const doing = { standing: 0, walking: 1 }

/** Wears a drill. Whoever touches that is hurt; whoever is over, under or beside it is drilled at. */
export class DrillCat extends Enemy {
  declare _bodyHit: Game_BodyHit
  waitTime = standsFirst
  state = doing.standing
  direction: number = Direction.left
  directionChangeCD = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this._bodyHit = ownHit({ staggerTime: 35, damage: 13, ...strikesAgain }, bit)
    this.direction = user.direction()
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking() || user.noControlTime()) return
    // whatever has ended its drilling
    if (user._invertMode) user.setInvertMode(false)
    user.bodyAttackHit(this._bodyHit)
    this.pace(user)
    if (user.isVisibleInScreen(seenBy)) this.drill(user)
  }

  pace(user: Game_Event): void {
    if (this.directionChangeCD > 0) this.directionChangeCD -= user.deltaTime()
    if (this.waitTime <= 0) {
      this.state = this.state === doing.standing ? doing.walking : doing.standing
      this.waitTime = changesEvery
      return
    }
    this.waitTime -= user.deltaTime()
    if (this.state === doing.standing) return
    const isLeft = this.direction === Direction.left
    user.updateMoveSimple(isLeft)
    if (this.directionChangeCD > 0 || !user.impactAlong(Axis.horizontal)) return
    this.direction = isLeft ? Direction.right : Direction.left
    this.directionChangeCD = turnsAgainAfter
  }

  drill(user: Game_Event): void {
    const dx = Math.abs(user.physicsCenterX() - $gamePlayer.physicsCenterX())
    const dy = $gamePlayer.physicsCenterY() - user.physicsCenterY()
    if (dx < reach && user.requestBodyAttack('drill_cat_up_attack')) {
      if (dy > 0) user.setInvertMode(true)
    } else if (Math.abs(dy) < reach && strikeAtPlayer(user, 'drill_cat_attack')) {
      this.direction = user.direction()
    } else return
    user.reduceAttackCD(harder(0, 30))
  }
}
