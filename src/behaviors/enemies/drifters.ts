import { harder, wholeDifficulty } from '../../combatdata/byDifficulty.ts'
import { rotationDXDY } from '../../core/UtilsGeometry.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { Flyer, showStanding } from './Flyer.ts'

/** Drifts on and on, and loses its way for a moment whenever it is struck. */
abstract class Drifter extends Flyer {
  beHitNum = 0

  /** Steps that a blow puts it off. */
  abstract get dazed(): number

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.beHitNum = user.beHitNum()
  }

  override doPState(user: Game_Event): void {
    if (this.beHitNum !== user.beHitNum()) {
      this.beHitNum = user.beHitNum()
      user.setNoControlTime(this.dazed)
    }
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (user.noControlTime()) return
    this.hover(user)
    this.drift(user)
  }

  abstract drift(user: Game_Event): void

  override detectState(user: Game_Event): void {
    showStanding(user)
  }
}

const seesHerAt = 1000
/** Radians in a step. */
const turn = () => 0.05 + 0.01 * wholeDifficulty()
const fullTurn = 2 * Math.PI

/** Comes after the heroine, slowly, in wide curves. */
export class Yawn extends Drifter {
  /** Its heading, from straight up, clockwise. */
  currentDir = 0

  override get dazed(): number {
    return 8
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.currentDir = headingToPlayer(user)
  }

  override drift(user: Game_Event): void {
    if (user.pixelDistanceToPlayer() > seesHerAt) {
      user._vx = user._vy = 0
      return
    }
    // the shorter way round
    const behind = (headingToPlayer(user) - this.currentDir) / fullTurn
    const way = (behind - Math.round(behind)) * fullTurn
    this.currentDir += Math.sign(way) * Math.min(Math.abs(way), turn())
    const speed = user.battleObject()!.maxMoveSpeed + wholeDifficulty()
    user.setVXWithAttackDragFx(speed * Math.sin(this.currentDir))
    user._vy = -speed * Math.cos(this.currentDir)
    user.backToPlayer()
  }
}

const headingToPlayer = (user: Game_Event) =>
  rotationDXDY(
    $gamePlayer.physicsCenterX() - user.physicsCenterX(),
    $gamePlayer.physicsCenterY() - user.physicsCenterY(),
  )

const turnsEvery = 10

/**
 * Flies straight on, up and down, and turns at walls. `factorA` is how fast it rises and sinks at most; `factorB` how
 * fast at first, which way that changes, and whether it flies as fast at every difficulty.
 */
export class Medusa extends Drifter {
  currentVY = 0
  currentVYD = 1
  noDifficultySpeedChange = false
  directionChangeCD = 0

  override get dazed(): number {
    return 10
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    const [speed = 0, change = 1, isSteady = 0] = user.battleObject()!.factorB
    this.currentVY = speed
    this.currentVYD = change
    this.noDifficultySpeedChange = isSteady !== 0
  }

  override drift(user: Game_Event): void {
    const isAtWall = user.impactAlong(Axis.horizontal)?.terrain
    if (isAtWall && this.directionChangeCD <= 0) {
      user.setDirection(user.direction() === Direction.left ? Direction.right : Direction.left)
      this.directionChangeCD = turnsEvery
    }
    if (this.directionChangeCD > 0) this.directionChangeCD -= user.deltaTime()
    const { maxMoveSpeed, moveStrength, factorA } = user.battleObject()!
    const speed = maxMoveSpeed + (this.noDifficultySpeedChange ? 0 : wholeDifficulty())
    user.setVXWithAttackDragFx(user.ahead() * speed)
    this.currentVY += moveStrength * this.currentVYD
    if (Math.abs(this.currentVY) >= factorA) this.currentVYD = -this.currentVYD
    user._vy = this.currentVY
    user.requestBodyAttack('medusa_attack')
  }
}

const aboveHer = 16

/** Comes to rest over the heroine's head, and fires. */
export class ParkingHead extends Flyer {
  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (!user.noControlTime()) user._vy = 0
    if (!user.isVisibleInScreen(0)) return
    user.backToPlayer()
    if (Math.abs(user.px - $gamePlayer.px) > aboveHer) this.flyToPlayer(user, harder(1, 0.2), true)
    else if (user.requestBodyAttack('mechine_cat1_bullet')) user.reduceAttackCD(harder(0, 20))
  }
}
