import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../spawned/Missile.ts'

const flames: MissilePlan = {
  template: 301,
  hit: { staggerTime: 35, damage: 5, ...strikesAgain },
  effect: 198,
  isUntouchable: true,
  layer: 7,
}
const burns = 600
const loses = 0.05

/** At the feet of whoever has stood on lava: it hurts them, and enemies beside them. */
export class Game_FireFieldAttach extends Missile {
  override get plan(): MissilePlan {
    return flames
  }

  setupOwner(id: number): void {
    this.setOwner(id)
  }

  ownerEvent(): Game_CharacterBase | undefined {
    return this.owner()
  }

  override live(): void {
    const owner = this.owner()
    if (!owner || this._age >= burns) {
      this.requestRemove()
      return
    }
    if (this._age === 0) this.setAlight(true)
    this.hold()
    this.placeAt(owner.physicsCenterX(), owner.py + owner.hitOffsetB())
    this.glow()
    this.strike()
  }

  /** Whoever carries it stands on the lava again. */
  refreshBuff(): void {
    this._age = 1
    this.setAlight(false)
  }

  private setAlight(isHeard: boolean): void {
    this.owner()?.battleObject()?.addBuff('hp_drop', burns, loses, isHeard)
  }

  override battleTeam(): number {
    return this.owner()?.battleTeam() ?? super.battleTeam()
  }
}

const floorFlames: MissilePlan = { template: 132, flag: PhysicsFlag.ghost, isUntouchable: true }
const floor = { harmless: 30, steps: 300, effect: 95, every: 3 }

/** What a chandelier leaves. */
export class Game_FloorFire extends Missile {
  override get plan(): MissilePlan {
    return floorFlames
  }

  override live(): void {
    if (this.isFrameCounteDivide(floor.every)) this.requestAnimation(floor.effect, { physicsPosition: true })
    if (this._age >= floor.harmless && !this.isBodyAttacking()) this.requestBodyAttack('floor_fire_attack')
    if (this._age >= floor.steps) this.requestRemove()
  }
}
