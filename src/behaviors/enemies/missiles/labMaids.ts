import { harder } from '../../../combatdata/byDifficulty.ts'
import { block } from '../../../combatdata/shapes.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'

const plate: MissilePlan = {
  template: 320,
  hit: { staggerTime: 35, damage: 13, ...strikesAgain },
  shape: outlines.maidsPlate,
  layer: 5,
}
const orbit = 240

/** Goes round the maid who juggles with it, for as long as she stands. */
export class Game_CycleRotationBullet extends Missile {
  declare _rotationAngle: number
  /** Radians in a step. */
  declare _rotationSpeed: number

  constructor(initRotation = 0) {
    super(initRotation)
  }

  override get plan(): MissilePlan {
    return plate
  }

  override initialize(initRotation = 0): void {
    super.initialize()
    this._rotationAngle = initRotation
    this.setCommonImage(';lab_maid1_plate')
  }

  override initMembers(): void {
    super.initMembers()
    this._rotationAngle = 0
    this._rotationSpeed = 0
  }

  setupOwner(id: number, speed: number): void {
    this.setOwner(id)
    this._rotationSpeed = speed
    this.goRound()
  }

  ownerEvent(): Game_CharacterBase | undefined {
    return this.owner()
  }

  override live(): void {
    this.hold()
    if (this.hasLostOwner()) this.requestRemove()
    else this.strike()
  }

  override detectState(): void {
    super.detectState()
    this.goRound()
  }

  /** Where she is by now, and a little farther on. */
  goRound(): void {
    const maid = this.ownerEvent()
    if (!maid) return
    this.placeAt(
      maid.physicsCenterX() + Math.cos(this._rotationAngle) * orbit,
      maid.physicsCenterY() + Math.sin(this._rotationAngle) * orbit,
    )
    this._rotationAngle += this._rotationSpeed * this.deltaTime()
  }
}

const shadow: MissilePlan = { template: 325, isUntouchable: true, layer: 5 }

/** A shadow of Dizo that comes down once, and goes. */
export class Game_SummonDizoDownAttack extends Missile {
  declare _isStart: boolean

  override get plan(): MissilePlan {
    return shadow
  }

  override initMembers(): void {
    super.initMembers()
    this._isStart = false
  }

  override live(): void {
    this.suspendGravity()
    if (!this._isStart) {
      this._isStart = true
      this.requestBodyAttack(this.difficultySkillName('dizo_doll_down_dash'))
      this.setFastMoveEffect(true)
    } else if (!this.isBodyAttacking()) this.battleObject().hp = 0
  }

  /** Its skill is another's, whose picture it would show. */
  override preferAttackImage(): string {
    return ';dizo_shadow'
  }
}

const wave: MissilePlan = {
  template: 327,
  hit: { staggerTime: 35, damage: 15, ...strikesAgain },
  shape: block(26, 298),
  isUntouchable: true,
}
const opaque = 255
const stopped = 10

/** Fades in, then sweeps along whoever is in its way. */
export class Game_LabMaidSummonBullet extends Missile {
  declare _isStart: boolean
  declare _launchSpeed: number

  override get plan(): MissilePlan {
    return wave
  }

  override initialize(): void {
    super.initialize()
    this.setOpacity(0)
  }

  override initMembers(): void {
    super.initMembers()
    this._isStart = false
    this._launchSpeed = 3
  }

  /** Opacity that it gains in each step. */
  setLaunchSpeed(speed: number): void {
    this._launchSpeed = speed
  }

  override live(): void {
    this.hold()
    if (this.opacity() < opaque)
      this.setOpacity(Math.min(opaque, this.opacity() + this._launchSpeed * this.deltaTime()))
    else if (!this._isStart) {
      this._isStart = true
      this.unlockSkillInvincible()
      this.playPlayerRoundSe('lab_maid3_attack2')
    } else {
      this.strike()
      this.flyStraight(this.noControlTime() ? 0 : this.ahead() * harder(8, 2), 0)
      this.updateDrag()
      this.removeOutside()
    }
  }

  updateDrag(): void {
    for (const body of this.overlapped()) {
      if (body.terrain || body.fix || body.isBodyAttacking() || this.checkSameTeam(body)) continue
      body._vx = this.vx
      body._vy = this.vy
    }
  }

  override requestAttackForce(fx: number, fy: number, attacker: Game_CharacterBase): void {
    super.requestAttackForce(fx, fy, attacker)
    if (fx === 0 && fy !== 0) this.setNoControlTime(stopped)
  }
}
