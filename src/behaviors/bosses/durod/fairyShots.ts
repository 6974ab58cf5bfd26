/*
 * Moves the shots that the fairies of this fight throw: a thorn, a trunk, a needle that opens into
 * a flower, a crescent and a fireball. A shot's `plan` gives its template and its hit,
 * `initMembers` sets its state while it is being constructed, and `live` then carries it from one
 * state to the next. The needle and the crescent also need `setupPos` before they live, since it
 * gives them their direction. The shots meet in the trunk, which reads `_isFlowerState` and
 * `_hasFire` to choose what it destroys and calls `performBack` on a crescent.
 */
import { endless } from '../../../combatdata/BuffedObject.ts'
import { harder } from '../../../combatdata/byDifficulty.ts'
import { pieces } from '../../../combatdata/templates/template.ts'
import { rotationDXDY } from '../../../core/UtilsGeometry.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'
import { Game_VolmiraStone } from '../volmira/missiles.ts'
import { Game_DurodStone } from './missiles.ts'

const touch = { staggerTime: 35, ...strikesAgain } as const

const thorn: MissilePlan = {
  template: 188,
  hit: { damage: 14, staggerTime: 35 },
  isUntouchable: true,
}
/**
 * The thorn starts 320 pixels above the heroine and hangs for 75 units of `deltaTime`.
 */
const hangs = { above: 320, steps: 75 } as const
const lostBelow = 400

/** Hangs over the heroine for a while, and falls through everything. */
export class Game_DurodFairyWoodSpike extends Missile {
  /**
   * `declare` emits no class field, so what `initMembers` sets during construction is not reset to
   * undefined afterwards. The other shots rely on this too.
   */
  declare _hasDrop: boolean
  declare _dropTime: number

  override get plan(): MissilePlan {
    return thorn
  }

  override initialize(): void {
    super.initialize()
    // Her place is read once, here. If she walks on while the thorn hangs, it does not follow her.
    this.placeAt($gamePlayer.px, $gamePlayer.py - hangs.above)
    this.setStrokeEffect(true)
  }

  override initMembers(): void {
    super.initMembers()
    this._hasDrop = false
    this._dropTime = hangs.steps
  }

  override live(): void {
    // The countdown comes first, so the step that ends it already falls.
    this.updateDrop()
    if (this._hasDrop) this.updateFall()
  }

  updateDrop(): void {
    if (this._hasDrop) return
    this.hold()
    if (this._dropTime > 0) {
      this._dropTime -= this.deltaTime()
      return
    }
    this._hasDrop = true
    this.setCommonImage(';durod_fairy_wood_spike')
    // Until this point the thorn cannot be hurt by skills. The outline effect set at the start
    // goes at the same moment, so the look and the rule change together.
    this.unlockSkillInvincible()
    this.setStrokeEffect(false)
  }

  updateFall(): void {
    // At difficulty 1 this makes 13 + 3 = 16 pixels a step.
    this.fly(0, harder(13, 3))
    this.strike()
    // No floor stops it, so it is removed only once it is 400 pixels below the lower edge of the
    // map.
    if (this.py > $gameMap.pixelHeight() + lostBelow) this.requestRemove()
  }
}

const trunk: MissilePlan = { template: 189, flag: PhysicsFlag.unit }
const heavy = { mass: 3, friction: 3 } as const
const trunkLies = 1200

/** Squashes whomever it lands on, and sweeps away what the others have thrown. */
export class Game_DurodFairyWoodTrunk extends Missile {
  override get plan(): MissilePlan {
    return trunk
  }

  override initialize(): void {
    super.initialize()
    this.m = heavy.mass
    this.setFriction(heavy.friction)
    this.setAirFriction(heavy.friction)
  }

  override live(): void {
    // The age is checked before anything else, so a trunk that has had its time neither squashes
    // nor sweeps in its last step. Until then the progress runs from 0 towards 1: at age 300 it is
    // 300 / 1200 = 0.25.
    if (this._age >= trunkLies) {
      this.clearSpecProgress()
      this.requestRemove()
      return
    }
    this.updateGroundingSquash()
    this.setSpecProgress(this._age / trunkLies)
    this.updateHitClear()
  }

  updateGroundingSquash(): void {
    const below = this._groundHitObj
    const battleObject = below?.battleObject()
    // Bodies without a battle object, with unlimited HP or with no more than 1 HP are left alone.
    // `below` is certain to exist here, because `battleObject` was read from it.
    if (battleObject && !battleObject.unlimitHp && battleObject.hp > 1) below!.requestSquashEffect(0)
  }

  updateHitClear(): void {
    for (const body of this.hitPreviewAs(PhysicsFlag.skill) ?? []) {
      // A crescent is turned round instead of destroyed. It may touch the trunk for many steps,
      // but `performBack` works only once.
      if (body instanceof Game_DurodFairyFireProp) body.performBack()
      else if (isSweptAway(body)) body.battleObject()!.hp = 0
    }
  }
}

/**
 * Flying needles and falling fireballs are swept away, opened flowers and burning floor stay. The
 * classes named here may stand further down, because they are looked up only when a trunk calls
 * this.
 */
const isSweptAway = (body: Game_CharacterBase) =>
  body instanceof Game_DurodFairyWoodSpike ||
  body instanceof Game_VolmiraStone ||
  body instanceof Game_DurodStone ||
  (body instanceof Game_DurodFairyWaterFlower && !body._isFlowerState) ||
  (body instanceof Game_DurodFairyFireRegion && !body._hasFire)

/** A way that has no direction leads ahead. */
const aimFrom = (user: Game_CharacterBase) => {
  const x = $gamePlayer.physicsCenterX() - user.physicsCenterX()
  const y = $gamePlayer.physicsCenterY() - user.physicsCenterY()
  // Both users later divide by the length of this vector. With (0, 0) that would give NaN, so the
  // user's facing takes its place.
  return x === 0 && y === 0 ? { x: user.ahead(), y: 0 } : { x, y }
}

const needle: MissilePlan = {
  template: 192,
  flag: PhysicsFlag.ghost,
  shape: outlines.iceNeedle,
  hit: { damage: 16, ...touch },
}
const flowerStands = 720
const splinters = [
  { ...pieces('durod_fairy_water_ice_fragment1', 4), minX: -8, maxX: 8, minY: -8 },
  { ...pieces('durod_fairy_water_ice_fragment2', 3), minX: -7, maxX: 7, minY: -9 },
  { ...pieces('durod_fairy_water_ice_fragment3', 4), minX: -7, maxX: 7, minY: -9 },
]

/** A needle that opens into a flower of ice where it gets stuck. */
export class Game_DurodFairyWaterFlower extends Missile {
  declare _isFlowerState: boolean
  declare _flowerTime: number
  declare dx: number
  declare dy: number

  override get plan(): MissilePlan {
    return needle
  }

  override initMembers(): void {
    super.initMembers()
    this._isFlowerState = false
    this._flowerTime = 0
    this.dx = this.dy = 0
  }

  setupPos(x: number, y: number): void {
    this.placeAt(x, y)
    // The aim is measured from the shot's own middle, so the shot has to be placed first.
    const aim = aimFrom(this)
    this.dx = aim.x
    this.dy = aim.y
    this.setRotation(rotationDXDY(aim.x, aim.y) - Math.PI)
    // The outline has to be turned after the picture, or blows would be tested against an unturned
    // needle.
    this.applyVerticesRotation()
    this.playPlayerRoundSe(
      randomElement(['durod_fairy_water_flower_setup1', 'durod_fairy_water_flower_setup2'])!,
    )
  }

  checkFlowerState(): boolean {
    return this.impactObject()?.terrain === true
  }

  override live(): void {
    if (this.isOutMapBound()) {
      this.requestRemove()
      return
    }
    // This stands before the choice of state, so the opened flower hurts as the needle does.
    this.strike()
    if (this._isFlowerState) {
      this._vx = this._vy = 0
      // The time is compared before it is increased: with steps of 1 the flower dies in the 721st
      // step after the one that opened it.
      if (this._flowerTime >= flowerStands) this.battleObject().hp = 0
      this._flowerTime += this.deltaTime()
    } else if (this.checkFlowerState()) this.open()
    else {
      // Dividing by the length makes the speed independent of the distance. For an aim of (300,
      // 400) and a speed of 10 the factor is 10 / 500 = 0.02, and it flies (6, 8) a step.
      const speed = (this.battleObject().maxMoveSpeed + harder(0, 2)) / Math.hypot(this.dx, this.dy)
      this.fly(this.dx * speed, this.dy * speed)
    }
  }

  private open(): void {
    // From now on a trunk no longer sweeps it away, and `live` no longer moves it.
    this._isFlowerState = true
    this.hold()
    this.setVertices(outlines.iceFlower)
    // The new outline comes unturned, so it needs the needle's angle applied again.
    this.applyVerticesRotation()
    this.setCommonImage(';durod_fairy_water_ice_flower')
    this.battleObject().hitCreateFragment = splinters
    this.playPlayerRoundSe(randomElement(['durod_fairy_water_flower1', 'durod_fairy_water_flower2'])!)
  }

  override beHit(...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    this.requestHitFragment()
  }
}

const crescent: MissilePlan = {
  template: 193,
  shape: outlines.fireCrescent,
  hit: { damage: 13, ...touch },
}
const sentBack = { strength: 3, image: ';durod_fairy_fire_prop_back' } as const

/** A few strokes turn it round, and then it strikes for the heroine. */
export class Game_DurodFairyFireProp extends Missile {
  declare _isBack: boolean
  declare dx: number
  declare dy: number

  override get plan(): MissilePlan {
    return crescent
  }

  override initMembers(): void {
    super.initMembers()
    this._isBack = false
    this.dx = this.dy = 0
  }

  setupPos(x: number, y: number, rotationOffset: number): void {
    this.placeAt(x, y)
    const aim = aimFrom(this)
    const [sin, cos] = [Math.sin(rotationOffset), Math.cos(rotationOffset)]
    // Turns the aim by the offset and keeps its length. An aim of (100, 0) with 0.7 becomes about
    // (76, 64), which is downwards, since y grows towards the floor.
    this.dx = aim.x * cos - aim.y * sin
    this.dy = aim.y * cos + aim.x * sin
    this.setRotation(rotationDXDY(this.dx, this.dy) - 1.5 * Math.PI)
    this.playPlayerRoundSe('Fire1')
  }

  override setRotation(radians: number): void {
    super.setRotation(radians)
    // The plain outline is laid down again before each turn. Otherwise the half turn in
    // `performBack` would be added to an outline that is already turned.
    this.setVertices(outlines.fireCrescent)
    this.applyVerticesRotation()
  }

  override live(): void {
    if (this.isOutMapBound()) {
      this.requestRemove()
      return
    }
    this.strike()
    this.suspendGravity()
    this.executeFrictionY()
    // While a blow still has it out of control, its own course is not forced on it.
    if (this.isOutControl() || this.noControlTime()) return
    const speed = harder(this.battleObject().maxMoveSpeed, 1) / Math.hypot(this.dx, this.dy)
    this.fly(this.dx * speed, this.dy * speed)
  }

  override beHit(...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    // The blow is handled by the base class first, so that it is already counted here. The tests
    // expect 2, 3, 4 and 4 blows at difficulties -1, 0, 0.5 and 1.
    if (this.beHitNum() >= harder(3, 1)) this.performBack()
  }

  performBack(): void {
    // Blows and trunks can both ask for this, and more than once. A second run would turn it back
    // towards the heroine and strengthen it again.
    if (this._isBack) return
    this._isBack = true
    this.setCommonImage(sentBack.image)
    this.battleObject().addBuff('atk_up', endless, sentBack.strength)
    this.setRotation(this.rotation() - Math.PI)
    this.dx = -this.dx
    this.dy = -this.dy
    // Ends the wait that the last blow may have left, so that `live` can send it off.
    this.setNoControlTime(0)
  }

  override battleTeam(): number {
    // 0 is the heroine's side, so the change of `_isBack` alone decides whom it strikes.
    return this._isBack ? 0 : 1
  }
}

const fireball: MissilePlan = {
  template: 194,
  flag: PhysicsFlag.ghost,
  hit: { damage: 13, ...touch },
}
/**
 * The burning stretch reaches 144 pixels to either side of the place where the ball came down, far
 * wider than the ball.
 */
const strip = { l: 144, t: 33, r: 144, b: 33 } as const
const blaze = { effect: 120, every: 3, harmless: 20 } as const

/** Falls, and keeps a stretch of floor burning. */
export class Game_DurodFairyFireRegion extends Missile {
  declare _hasFire: boolean
  declare _fireTime: number

  override get plan(): MissilePlan {
    return fireball
  }

  override initialize(): void {
    super.initialize()
    this.setRotation(1.5 * Math.PI)
  }

  override initMembers(): void {
    super.initMembers()
    this._hasFire = false
    this._fireTime = 0
  }

  override live(): void {
    this.removeOutside()
    if (this._hasFire) this.burn()
    else {
      this.strike()
      // Catching fire takes up this step. The burning, and its clock, start with the next one.
      if (this.isGrounding()) this.catchFire()
    }
  }

  private catchFire(): void {
    this._hasFire = true
    this.hold()
    this.lockSkillInvincible()
    this.setHitRect(strip)
    this.setCommonImage('')
    this.playPlayerRoundSe('Fire2')
  }

  private burn(): void {
    this.hold()
    if (this.isFrameCounteDivide(blaze.every)) this.requestAnimation(blaze.effect, { physicsPosition: true })
    if (this._fireTime > harder(210, 60)) this.requestRemove()
    this._fireTime += this.deltaTime()
    // For the first 20 units the flames are seen but do not strike, which leaves time to step out.
    // With steps of 1 the first strike comes in the 21st.
    if (this._fireTime > blaze.harmless) this.strike()
  }
}
