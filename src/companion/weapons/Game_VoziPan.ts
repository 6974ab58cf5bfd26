import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'
import { State } from '../../statem/machine/states.ts'

const pan: MissilePlan = { template: 85, flag: PhysicsFlag.ghost }
const friction = 3
const blow = 'vozi_pan_normal'
const summons = 'vozi_pan_summon'
const weakness = 'vozi_weak'
/** What it does for her who sent it, as long as it lives. */
const forGood = 9999999
const care = { hp: 4 / 60, defence: 0.5, effect: 22 }
const near = 72
const speed = 2
const reach = { above: 96, below: 48, beside: 128 }
const sooner = 180

/** A pan that fights for itself, and looks after her who sent it. */
export class Game_VoziPan extends Missile {
  override get plan(): MissilePlan {
    return pan
  }

  override initialize(): void {
    super.initialize()
    this.m = 1
    this.setFriction(friction)
    this.setAirFriction(friction)
  }

  setupOwner(owner: Game_CharacterBase): void {
    this.setOwner(owner.eventId())
    this.resetPosToOwner()
    owner.battleObject()?.addBuff('hp_resume', forGood, care.hp, true)
    owner.battleObject()?.addBuff('def_up', forGood, care.defence, true)
  }

  resetPosToOwner(): void {
    const owner = this.owner()
    if (owner) this.placeAt(owner.px, owner.py - owner.hitOffsetT())
  }

  override live(): void {
    this.suspendGravity()
    const owner = this.owner()
    if (!owner || owner.isDeath()) this.battleObject().hp = 0
    else {
      owner.setCD(summons, AttackFrame.info(summons)?.cd ?? 0)
      owner.requestAnimation(care.effect, { physicsPosition: true, unique: true })
    }
    if (this.isStagger()) return
    if (this.isBodyAttacking()) {
      this._vx = this._vy = 0
      return
    }
    if (!this.noControlTime()) this.controlMove()
    this.controlAttack()
  }

  controlMove(): void {
    const [dx, dy] = [$gamePlayer.px - this.px, $gamePlayer.py - this.py]
    this._vx = this._vy = 0
    if (Math.abs(dx) > near) this.setVXWithAttackDragFx(Math.sign(dx) * speed)
    if (Math.abs(dy) > near) this._vy = Math.sign(dy) * speed
  }

  controlAttack(): void {
    const [dx, dy] = [Math.abs(this.px - $gamePlayer.px), this.py - $gamePlayer.py]
    const isInReach = dy > -reach.above && dy < reach.below && dx < reach.beside
    if (!isInReach || this.isAttackCD(blow) || $gamePlayer.isInvincible()) return
    this.faceToPlayer()
    if (this.requestBodyAttack(blow)) this.reduceAttackCD(sooner)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    if (this.isDeath()) this.ownerEnterWeak()
  }

  /** Without it, she is dizzy for a while. */
  ownerEnterWeak(): void {
    const owner = this.owner()
    const battleObject = owner?.battleObject()
    if (!owner || !battleObject || owner.isDeath() || owner.fightState._bodyAttacking === weakness) return
    battleObject.delBuff('hp_resume')
    battleObject.delBuff('def_up')
    owner.clearStagger()
    owner.setPstate(State.standing)
    if (owner.requestBodyAttack(weakness))
      battleObject.addBuff('anti_stagger', owner.fightState._attackingCounter, 1, true)
  }
}
