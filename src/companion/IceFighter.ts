import { Game_IceMagicBall, Game_IceMagicField } from '../behaviors/bosses/heart/iceBlock.ts'
import { between } from '../core/UtilsNumbers.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gameTemp } from '../engine/model/game.ts'
import { easings } from '../engine/model/tween/easing.ts'
import type { Game_Vozi } from '../model/Game_Vozi.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { AiState } from './aiStates.ts'
import { panJump, panStrike } from './partnerSkills.ts'
import { WallFighter } from './WallFighter.ts'

/** Every skill of hers is ready so much earlier. */
const haste = 120

/** How far beyond the middle of the room a field still belongs to its left half. */
const beyondMiddle = 110
const ride = { near: 40, turnsAfter: 20, ahead: 20, lowerJump: 4, lowJumpRises: 190 } as const

/** Her pan is for the moment in which the field has just turned at a wall, no farther from it than that. */
const panWaitsFrom = 330
/** What hangs there seems lower to her: so she strikes earlier. */
const seemsLower = 40

/** Where she is held, from the middle of the room, and how long it takes. */
const held = { x: 528, y: 100, steps: 45, effect: 178, inFront: 1.1, layer: 1 } as const

/** Against Heart: rides on the field that keeps her cold, or strikes what hangs above it. Later she is put on ice herself. */
export class IceFighter extends WallFighter {
  /** Where she was taken from, and how many steps ago. */
  declare easingStartX: number
  declare easingStartY: number
  declare easingCurrentTime: number
  /** Steps until she turns again on the field. */
  declare rideTurnCD: number

  override initMembers(): void {
    super.initMembers()
    this.easingStartX = this.easingStartY = 0
    this.easingCurrentTime = 0
    this.rideTurnCD = 0
  }

  startIceHeartFight(this: Game_Vozi): void {
    this._aiState = AiState.iceHeart
    this._physicsFlag = PhysicsFlag.unit
    this.reduceAttackCD(haste)
    this.clearCd()
  }

  startIceHeartFightPhase2(this: Game_Vozi): void {
    this.easingStartX = this.px
    this.easingStartY = this.py
    this.easingCurrentTime = 0
    this._aiState = AiState.iceHeart2
    this._physicsFlag = PhysicsFlag.unit
    this.setDirection(Direction.left)
  }

  endIceHeartFight(this: Game_Vozi): void {
    if (this._aiState === AiState.iceHeart || this._aiState === AiState.iceHeart2) this.resetAIState()
    $gameTemp.requestRemoveAnimation([this], held.effect)
  }

  processIceHeart(this: Game_Vozi): void {
    if (this.isTobrelMode()) {
      this.showUnease()
      return
    }
    const [field] = $gameMap.madeOf(Game_IceMagicField)
    if (!field) return
    const middle = $gameMap.centerX() + (field.isLeft ? beyondMiddle : -beyondMiddle)
    if (field.physicsCenterX() < middle) this.rideOn(field)
    else this.goForBall(field)
  }

  private rideOn(this: Game_Vozi, field: Game_IceMagicField): void {
    const x = field.physicsCenterX()
    const isLeft = this.steadyLeft(this.px > x)
    const fieldsSpeed = field.moveSpeedRate() * field.battleObject().maxMoveSpeed
    const rate = Math.abs(this.px - x) > ride.near ? 1 : fieldsSpeed / this.battleObject().maxMoveSpeed
    this.updateMoveSimple(isLeft, rate)
    const ahead = isLeft ? -ride.ahead : ride.ahead
    if (!this.isGrounding() || !this.hitPreview(ahead, 0)) return
    const isHigh = this.hitPreview(ahead, -ride.lowJumpRises) !== null
    this._vy = this.battleObject().jumpStrength + (isHigh ? 0 : ride.lowerJump)
  }

  /** Who has just turned, walks on for a moment whatever she wants. */
  private steadyLeft(this: Game_Vozi, wantsLeft: boolean): boolean {
    const isLeft = this.direction() === Direction.left
    if (this.rideTurnCD > 0) this.rideTurnCD--
    if (wantsLeft === isLeft || this.rideTurnCD > 0) return isLeft
    this.rideTurnCD = ride.turnsAfter
    return wantsLeft
  }

  private goForBall(this: Game_Vozi, field: Game_IceMagicField): void {
    const [ball] = $gameMap.madeOf(Game_IceMagicBall)
    if (!ball) return
    this.processFinderResult(this.wayTo(ball))
    if (field.activeState) return
    const fromWall = field.isLeft ? $gameMap.pixelWidth() - field.px : field.px
    this._currentFollowTarget = ball.eventId()
    const { py } = ball
    ball.py = py + seemsLower
    this.processTargetAttack(fromWall > panWaitsFrom || this.isAttackCD(panStrike), this.isAttackCD(panJump))
    ball.py = py
  }

  /** In each step, whatever befalls her. */
  processIceHeartPhase2(this: Game_Vozi): void {
    this.requestStagger(2)
    this.battleObject().addBuff('unvisible_invincible', 2)
    this._physicsFlag = PhysicsFlag.ghost
    this._vx = this._vy = 0
    if (this.easingCurrentTime < held.steps) this.easingCurrentTime++
    const share = easings.easeOutQuad(this.easingCurrentTime / held.steps)
    this.placeAt(
      between(this.easingStartX, $gameMap.centerX() + held.x, share),
      between(this.easingStartY, $gameMap.centerY() + held.y, share),
    )
    if (this.easingCurrentTime < held.steps) return
    this.requestAnimation(held.effect, { physicsPosition: true, unique: true, z: held.inFront })
    this.setTemporaryScreenZ(held.layer)
  }
}
