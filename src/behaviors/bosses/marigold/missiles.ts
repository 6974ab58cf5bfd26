import { harder } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon, rotationDXDY } from '../../../core/UtilsGeometry.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { type BoomPlan, Game_CommonBoom } from '../../../spawned/Game_CommonBoom.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'

const hole: MissilePlan = { template: 60, effect: 29 }
/** It ends at the last of these. */
const smallest = 2
const radiusPerPower = 11.5

/** A black hole that shoots at the heroine. Each blow makes it smaller. */
export class Game_OrangeCatObsorb extends Missile {
  declare _power: number
  declare _bulletCreateCounter: number

  override get plan(): MissilePlan {
    return hole
  }

  override initMembers(): void {
    super.initMembers()
    this._power = 1
    this._bulletCreateCounter = 0
  }

  setupPosition(x: number, y: number, power: number, caster: Game_CharacterBase): void {
    this.placeAt(x, y)
    this.setOwner(caster.eventId())
    this.initPower(power)
  }

  initPower(power: number): void {
    this._power = power
    this.updateVertices()
  }

  updateVertices(): void {
    this.setVertices(makeRegularPolygon(radiusPerPower * this._power, 10))
  }

  updateImageAnimation(): void {
    this.glow({ scale: this._power / 4 })
  }

  override live(): void {
    this.fly(0, 0)
    const caster = this.owner()
    if (!caster || caster.isDeath()) {
      this.requestRemove()
      return
    }
    this.updateImageAnimation()
    if (this._bulletCreateCounter < harder(180, -60)) {
      this._bulletCreateCounter += this.deltaTime()
      return
    }
    this._bulletCreateCounter = 0
    const bullet = new Game_OrangeCatBullet()
    bullet.initPosition(this.px, this.py)
    $gameMap.createCharacter(bullet)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    if (this.isRemove()) return
    this.initPower(this._power - 1)
    if (this._power > smallest) return
    this.requestRemove()
    const [x, y] = [this.px, this.py]
    this.requestAnimation(this.battleObject().deathAnimation, { staticPosition: true, x, y })
  }
}

const spark: MissilePlan = {
  template: 250,
  flag: PhysicsFlag.ghost,
  shape: makeRegularPolygon(26, 8),
  effect: 167,
  layer: 5,
}

/** Flies to where the heroine's head was, and bursts at a wall. */
export class Game_OrangeCatBullet extends Missile {
  declare _dir: number

  override get plan(): MissilePlan {
    return spark
  }

  override initMembers(): void {
    super.initMembers()
    this._dir = 0
  }

  initPosition(x: number, y: number): void {
    this.placeAt(x, y)
    this._dir = rotationDXDY($gamePlayer.physicsCenterX() - x, $gamePlayer.py - $gamePlayer.hitOffsetT() - y)
  }

  override live(): void {
    if (this.isDeath()) return
    this.glow()
    if (this.impactObject()?.terrain || this.isOutMapBound()) this.requestRemove()
    if (this.isAttackOutControl() || this.noControlTime()) return
    const speed = this.battleObject().maxMoveSpeed
    this.setVXWithAttackDragFx(Math.sin(this._dir) * speed)
    this._vy = -Math.cos(this._dir) * speed
  }

  override leave(): void {
    if (!this.impactObject()?.terrain || this.isDeath()) return
    const boom = new Game_OrangeCatBulletBoom()
    boom.placeAt(this.px, this.py)
    $gameMap.createCharacter(boom)
  }
}

const blaze: BoomPlan = {
  template: 251,
  damage: 12,
  staggerTime: 35,
  radiusPerScale: 70,
  scaleIncreasePerFrame: 0.1,
  boomEffectId: 166,
  maxExistTime: 25,
}

export class Game_OrangeCatBulletBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return blaze
  }
}
