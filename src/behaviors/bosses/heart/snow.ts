import { endless } from '../../../combatdata/BuffedObject.ts'
import { harder, wholeDifficulty } from '../../../combatdata/byDifficulty.ts'
import { outline } from '../../../combatdata/shapes.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Axis, isSideBound, PhysicsFlag, TerrainType } from '../../../physics/body/collisionClasses.ts'
import { angleToHeroine } from '../../../spawned/angleToHeroine.ts'
import { CarriedShield } from '../../../spawned/CarriedShield.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'

const opaque = 255

const cone: MissilePlan = {
  template: 284,
  layer: 5,
  shape: outline([-40, 10, 40, 10, 40, -10, -40, -10]),
  hit: { damage: 13, staggerTime: 35, noHitF: true, ...strikesAgain },
}
const spins = 0.25
const splinters = 16

/** Spins for a moment, and then flies at the heroine. Struck, it bursts, and whom its splinters meet freezes. */
export class Game_IceSpike extends Missile {
  declare _startCounter: number
  /** Where it flies: an angle as `rotationDXDY` has them. */
  declare _dir: number

  override get plan(): MissilePlan {
    return cone
  }

  override initialize(): void {
    super.initialize()
    this.battleObject().addBuff('anti_stagger', endless)
  }

  override initMembers(): void {
    super.initMembers()
    this._startCounter = 0
    this._dir = 0
  }

  override live(): void {
    this.hold()
    const wait = 75 - 15 * wholeDifficulty()
    if (this._startCounter < wait) {
      this._startCounter += this.deltaTime()
      if (this._startCounter >= wait) this.aim()
      else this.setRotation(this.rotation() + spins)
      return
    }
    this.strike()
    const speed = 10 + 2 * wholeDifficulty()
    this.flyTowards(this._dir, speed)
    this.removeOutside()
  }

  private aim(): void {
    this._dir = angleToHeroine(this.px, this.py)
    this.setRotation(this._dir - Math.PI / 2)
    this.applyVerticesRotation()
  }

  override beHit(...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    if (this.isRemove()) return
    const owner = this.owner()
    for (let i = 0; i < splinters; i++)
      owner?.createBulletDirectly(this.px, this.py, 'heart_ice_spike_small', i, splinters)
    this.requestRemove()
  }
}

const wafer: MissilePlan = { template: 286, layer: 5, isUntouchable: true }
const belowHer = 84

/** Shows below Heart while the ground protects her. */
export class Game_IceShield extends CarriedShield {
  override get plan(): MissilePlan {
    return wafer
  }

  override initialize(ownerId = 0): void {
    super.initialize(ownerId)
    this.setScale(2)
  }

  /** It slides after her: here she is still where the last step left her. */
  override show(): void {
    const owner = this.owner()!
    this.placeAt(owner.physicsCenterX(), owner.physicsCenterY() + belowHer)
    this.setOpacity(standsOnGround(owner) ? opaque : 0)
  }

  override stayOnOwner(): void {}
}

export const standsOnGround = (body: Game_CharacterBase): boolean =>
  body.isGrounding() && body._groundHitObj?.terrain === true

const snowball: MissilePlan = {
  template: 287,
  flag: PhysicsFlag.ghost,
  shape: makeRegularPolygon(48, 8),
  hit: { damage: 16, staggerTime: 35, noHitF: true, ...strikesAgain },
}
const rolls = 0.08

/** Rolls from one end of the map to the other until Heart is beaten. */
export class Game_HeartSnowBall extends Missile {
  declare _isLeft: boolean

  override get plan(): MissilePlan {
    return snowball
  }

  override initMembers(): void {
    super.initMembers()
    this._isLeft = false
  }

  setupOwner(id: number): void {
    this.setOwner(id)
    this._isLeft = this.owner()?.direction() === Direction.left
  }

  override checkSameTeam(other: Game_CharacterBase): boolean {
    return !(other instanceof Game_HeartIceSpikeGenerate) && super.checkSameTeam(other)
  }

  override live(): void {
    if (this.hasLostOwner()) {
      this.requestRemove()
      return
    }
    this.strike()
    if (this.isAttackOutControl() || this.noControlTime()) return
    this.updateMoveSimple(this._isLeft, harder(1, 0.4))
    this.turnAtEnd()
    this.setRotation(this.rotation() + (this._isLeft ? -rolls : rolls))
  }

  private turnAtEnd(): void {
    const touched = this.hitPreview(0, 0) ?? [this.impactAlong(Axis.horizontal)]
    const end = touched.find(body => body?.terrain && isSideBound(body.type))
    if (end) this._isLeft = end.type === TerrainType.rightBound
  }
}

const machine: MissilePlan = { template: 288, shape: makeRegularPolygon(52, 8), effect: 181 }
const guard = 0.95
const struck = { safeFor: 120, effect: 182 } as const

/** Hangs in the middle of the room. While it is there, Heart's spikes come from it. */
export class Game_HeartIceSpikeGenerate extends Missile {
  override get plan(): MissilePlan {
    return machine
  }

  override initialize(): void {
    super.initialize()
    this.battleObject().addBuff('def_up', endless, guard)
    this.placeAt($gameMap.centerX(), $gameMap.centerY())
  }

  setupOwner(id: number): void {
    this.setOwner(id)
  }

  override live(): void {
    this.hold()
    if (this.hasLostOwner()) this.requestRemove()
    else this.glow({ z: this.screenZ() })
  }

  override beHit(...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    this.makeInvincible(struck.safeFor)
    this.requestAnimation(struck.effect, { physicsPosition: true })
  }
}
