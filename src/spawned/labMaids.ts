import { block } from '../combatdata/shapes.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { harder, Missile, type MissilePlan, strikesAgain } from './Missile.ts'

const shadow: MissilePlan = { template: 325, isUntouchable: true, layer: 5 }

/** A shadow of their mistress: comes down once, and goes. */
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
    } else if (!this.isBodyAttacking()) {
      this.hold()
      this.battleObject().hp = 0
    }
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
      this.fly(this.noControlTime() ? 0 : this.ahead() * harder(8, 2), 0)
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
