import { round } from '../../core/UtilsNumbers.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { TerrainType } from '../../physics/body/collisionClasses.ts'

/** Steps until the ground hurts again. */
const safeTime = 30
/** So high above the map somebody who falls upwards is lost. */
const upperEnd = -200
const defenceEffect = 141
const herTeam = 0

/** What thorns, pits and the edges of the map do to a character. */
export class Hazards {
  /** What it stands on or has run into may hurt it; and it may hurt those. */
  updateTerrainDamage(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    if (fight.terrainDamageCD > 0) fight.terrainDamageCD -= this.deltaTime()
    else if (body._groundHitObj?.triggerDamage || body._impact?.triggerDamage) {
      const source = this.selectTerrainDamageObject()
      if (source) this.performTerrainDamage(source)
    }
    if (body.triggerDamage) {
      const victim = body._groundHitObj ?? body._impact
      if (victim?.battleObject() && victim.terrainDamageCD <= 0) victim.performTerrainDamage(this)
    }
    if (fight._delayRevertToLastGroundingPosTime > 0) {
      fight._delayRevertToLastGroundingPosTime -= this.deltaTime()
      if (fight._delayRevertToLastGroundingPosTime <= 0 && !this.isDeath()) this.revertToLastGroundingPos()
    }
  }

  selectTerrainDamageObject(this: Game_CharacterBase): Game_CharacterBase | null {
    if (this.battleObject()?.immueTerrainDamage || this.isFrozen() || this.isStoneState()) return null
    return [this._groundHitObj, this._impact].find(object => object?.triggerDamage) ?? null
  }

  performTerrainDamage(this: Game_CharacterBase, source: Game_CharacterBase): void {
    const record = source.triggerDamage!
    if ($gameMap.checkSameTeam(source, this) || (record.alive && source.isDeath())) return
    const rate = this.terrainDamageRate()
    const damage = Math.trunc(record.damage * rate)
    const isHers = this.battleTeam() === herTeam
    this.fightState.terrainDamageCD = safeTime
    let hurts = false
    if (record.moveBack && !$gameMap.isInWater())
      hurts = fallIntoPit(this, isHers, damage, record.staggerTime)
    else if (isHers && record.real) {
      this.requestRealDamage(damage, record.staggerTime)
      hurts = true
    } else if (isHers) hurts = this.requestNormalDamage(damage, record.staggerTime)
    if (hurts) this.performTerrainDamageDefenceEffect(rate)
  }

  /** Shows that something has softened the harm. */
  performTerrainDamageDefenceEffect(this: Game_CharacterBase, rate: number): void {
    if (rate < 1) this.requestAnimation(defenceEffect, { physicsPosition: true })
  }

  terrainDamageRate(): number {
    return 1
  }

  isFallDown(this: Game_CharacterBase): boolean {
    if (this._invertMode) return this.py < upperEnd
    return this._impact?.type === TerrainType.killFloor && this._impact.terrain
  }

  updateFallDown(this: Game_CharacterBase): void {
    if (this.isFallDown()) this.requestRemove()
  }
}

/** The heroine is hurt, all others are lost; who survives is put back after half the time. */
function fallIntoPit(
  victim: Game_CharacterBase,
  isHers: boolean,
  damage: number,
  staggerTime: number,
): boolean {
  victim._staggerTime = staggerTime
  const hurts = victim.requestNormalDamage(isHers ? damage : victim.battleObject()!.mhp)
  victim._delayRevertToLastGroundingPosTime = round(staggerTime / 2)
  return hurts || !isHers
}
