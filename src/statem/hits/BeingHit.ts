import { round } from '../../core/UtilsNumbers.ts'
import { randomElement } from '../../core/UtilsRandom.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'

const hitVolume = 0.9

/** What a blow, or harm from elsewhere, does to the one who takes it. */
export class BeingHit {
  /** `damage`: the HP that it lost. `noDamage`: the blow was never meant to hurt. */
  beHit(
    this: Game_CharacterBase,
    playSe = true,
    damage = 0,
    src: Game_CharacterBase | null = null,
    fx = 0,
    fy = 0,
    _noDamage = false,
    _existDamage = 0,
  ): void {
    const fight = this.fightState
    fight._beHitNum++
    if (src) fight._latestHitObjectsConstructor.push(nameOf(src))
    playHitSound(this, playSe)
    const battleObject = this.battleObject()
    if (damage > 0 && battleObject) this.hitFragmentCreate(battleObject, fx, fy)
  }

  /** Only heard. */
  slightBeHit(this: Game_CharacterBase, playSe: boolean): void {
    playHitSound(this, playSe)
  }

  beHitNum(this: Game_CharacterBase): number {
    return this.fightState._beHitNum
  }

  /** The last word on what a blow takes. */
  overrideBeAttackDamage(damage: number): number {
    return damage
  }

  /** The blow has changed its striker's skill to this one. */
  attackChangeHookAction(_name: string): void {}

  /** `real`: no lock and no immortality helps. */
  requestDamage(
    this: Game_CharacterBase,
    damage: number,
    playSe = true,
    real = false,
    noTriggerBeHit = false,
  ): void {
    const battleObject = this.battleObject()
    if (!battleObject || !Number.isFinite(damage)) return
    const { unlimitHp, alwaysShowDamageDigit } = battleObject
    const defence = battleObject.getBuffVal('def_up') + battleObject.getBuffVal('def_up2')
    const taken = round(damage * Math.max(0, 1 - defence + battleObject.getBuffVal('def_down')))
    const before = battleObject.hp
    if (!unlimitHp && taken < 0) battleObject.addHp(-taken)
    else if (!unlimitHp && real) battleObject._hp = Math.max(0, battleObject._hp - taken)
    else if (!unlimitHp) battleObject.hp = battleObject._hp - taken
    if (!unlimitHp || alwaysShowDamageDigit) $gameMap.addDamageDigit(this, taken)
    if (!noTriggerBeHit) this.beHit(playSe, real ? 0 : before - battleObject.hp)
  }

  /** False when nothing can hurt it now. */
  requestNormalDamage(this: Game_CharacterBase, damage: number, staggerTime = 0, fx = 0, fy = 0): boolean {
    if (this.isInvincible()) return false
    this.requestStagger(staggerTime, fx, fy)
    this.requestDamage(damage)
    return true
  }

  requestRealDamage(this: Game_CharacterBase, damage: number, staggerTime = 0, fx = 0, fy = 0): void {
    this.requestStagger(staggerTime, fx, fy)
    this.requestDamage(damage, true, true)
  }

  /** The push of a blow. What falls stops falling first, so that it can be kept in the air. */
  requestAttackForce(this: Game_CharacterBase, fx: number, fy: number, attacker: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    if (fy < 0 && body._vy > 0) body._vy = 0
    this.impu(fx, fy < 0 ? this.hyperGravityJumpAdd(fy) : fy)
    if (fx !== 0) fight._attackForceDirX = fx
    if (fy !== 0) fight._attackForceDirY = fy
    body._nextFrameImmueElasticCollision = true
    if (attacker._impact === this) attacker._nextFrameImmueElasticCollision = true
  }

  clearAttackForceDir(this: Game_CharacterBase): void {
    this.fightState._attackForceDirX = 0
    this.fightState._attackForceDirY = 0
  }
}

function playHitSound(character: Game_CharacterBase, playSe: boolean): void {
  const battleObject = character.battleObject()
  if (!playSe || !battleObject || battleObject.specailHitFlag !== 0) return
  const sound = randomElement(battleObject.onHitSe)
  if (!sound) return
  if (battleObject.onHitNoPlayerRound) playNormalSe(sound)
  else character.playPlayerRoundSe(sound, hitVolume)
}
