/*
 * Adds the effects of worn charms to ControlledPlayer in two ways. updateOrnaments works through
 * those that last or watch for something, such as landing, pulling or altered gravity, while the
 * overrides of the blow methods change forces, times and ZP just when they are asked for. Charms
 * are looked up at the moment of use, so the methods that leave an effect or a value behind must
 * also clear it once the charm is off. Pushes share pushedIn, which decides who may be moved at
 * all.
 */
import { Ornament } from '../../combatdata/items/ornaments.ts'
import type { AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import type { Game_BodyOnHit } from '../../combatdata/skills/Game_BodyOnHit.ts'
import { makeRegularPolygon } from '../../core/UtilsGeometry.ts'
import type { Game_RangeRandPoint } from '../../core/UtilsRandom.ts'
import { $gameMap, $gameTemp } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Find } from '../../map/worldgrid/nearestFind.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import type { HitRect } from '../../physics/body/HitRect.ts'
import { isRectOutBound } from '../../physics/geometry/physicsASM.ts'
import { tempCharacter } from '../hits/tempCharacter.ts'
import { ControlledPlayer } from './ControlledPlayer.ts'
import { attachFirecracker, burstBehind, updateBombCharm } from './charmObjects.ts'

/**
 * An area gives the distances from her px and py to each side. Forces are multiplied by the mass
 * of whoever is pushed, so that heavy and light bodies are moved alike.
 */
const landing = { area: { l: 264, t: 72, r: 264, b: 0 }, force: 8, effect: 9, squash: 600 } as const
const crouching = { area: { l: 264, t: 244, r: 264, b: 0 }, force: 14, effect: 146 } as const
const wave = { radius: 185, corners: 16, force: 14, noControl: 7, effect: 149 } as const
const floating = { steps: 30, fall: -1, effect: 51 } as const
const pull = { speed: 3, effect: 148 } as const
const bandWidth = 166
/**
 * Half the width lies on each side of her, 83 and 83, while the height reaches 2048 both ways.
 */
const band = { l: bandWidth / 2, t: 2048, r: bandWidth / 2, b: 2048 } as const
/**
 * The first is added to her usual recovery, the second takes its place.
 */
const moreSp = { alone: 0.15, partner: 0.27 } as const
const nightLight = { lock: 180, effect: 264 } as const
const killZp = 10
const push = { force: 2, noControl: 2 } as const
const stagger = 30
const overHead = 96

/** Where the heroine's strokes send something while she stands upright: to the front, up, down. */
const shots: Readonly<Record<string, 'front' | 'up' | 'down'>> = {
  normal: 'front',
  normal2: 'front',
  normal3: 'front',
  vozi_pan_attack_player: 'front',
  up_normal: 'up',
  vozi_fan_normal_player: 'up',
  down_normal: 'down',
  vozi_fan_down_player: 'down',
}

/**
 * Adds away from zero: 5 becomes 7 and -5 becomes -7. A force of 0 stays 0, so a blow that doesn't
 * push gains no push.
 */
const stronger = (force: number) => force + Math.sign(force) * push.force

/** Whether the other's body lies in the area around her. */
function reaches({ px, py }: Game_Player, { l, t, r, b }: HitRect, other: Game_CharacterBase): boolean {
  const box = other.hitOffsets()
  return !isRectOutBound(px, py, l, t, r, b, other.px, other.py, box.l, box.t, box.r, box.b)
}

/** What the heroine's charms do, each as long as she wears it. */
export class CharmedPlayer extends ControlledPlayer {
  /**
   * Whether she was grounded at the last updateBowOrnaments; a landing is the change from false to
   * true.
   */
  declare _previousGrounding: boolean
  /** The effect that tells of something to find; 0 for none. */
  declare _currentDetectorEffectId: number
  /**
   * Steps of floating that are left; each hit with the charm sets it anew.
   */
  declare _floatingOrnamentTime: number
  /**
   * The speed with which she pulls others, 0 while she doesn't.
   */
  declare _ornamentDragFx: number
  /**
   * Steps for which the attack key has been held with the pull charm on.
   */
  declare _ornamentDragFxTime: number
  declare _voziBombGenerateCounter: number
  /** The night light has saved her; it burns again at the next bell. */
  declare _matrixCrystalDisable: boolean

  /**
   * The fields above are only declared and get no value from that, so each new one needs its start
   * here. Since _previousGrounding starts false, the first grounded step counts as a landing.
   */
  override initMembers(): void {
    super.initMembers()
    this._previousGrounding = false
    this._currentDetectorEffectId = 0
    this._floatingOrnamentTime = 0
    this._ornamentDragFx = 0
    this._ornamentDragFxTime = 0
    this._voziBombGenerateCounter = 0
    this._matrixCrystalDisable = false
  }

  wears(this: Game_Player, charm: number): boolean {
    return this.actor().isOrnamentEquip(charm)
  }

  override updateOrnaments(this: Game_Player): void {
    this.updateBowOrnaments()
    this.updateDetector()
    this.updateFloatingOrnaments()
    this.updateDragOrnaments()
    this.updateShortGravityOrnaments()
    this.updateLowGravityOrnaments()
    updateBombCharm(this)
    this.updateSpResumeOrnaments()
    this.updateMatrixCrystalOrnaments()
  }

  // ---- finds ----

  /** The nearer something to find is, the clearer it shows over her head. */
  updateDetector(this: Game_Player): void {
    // Without the charm there is no find, which leads to effect 0 and so takes away an effect that
    // still shows.
    const find = this.wears(Ornament.detector) ? this.nearestFind() : undefined
    if (find) this.changeDetectorAnimation(find.effect, find.distance, find.range)
    else this.changeDetectorAnimation(0)
  }

  /** The world grid knows. */
  nearestFind(): Find | undefined {
    return undefined
  }

  changeDetectorAnimation(this: Game_Player, effectId: number, distance = 0, range = 1): void {
    const shown = this._currentDetectorEffectId
    // Only a change of effect removes the old one. The same effect is requested again with a new
    // alpha: at distance 50 of a range of 200 it is 0.75, and at the edge of the range 0.
    if (shown !== effectId && shown !== 0) $gameTemp.requestRemoveAnimation([this], shown)
    this._currentDetectorEffectId = effectId
    if (effectId === 0) return
    const y = overHead * this.up
    this.requestAnimation(effectId, { physicsPosition: true, unique: true, y, alpha: 1 - distance / range })
  }

  // ---- pushes ----

  /** Who stands in an area around her and can be pushed by her. */
  pushedIn(this: Game_Player, area: HitRect): Game_CharacterBase[] {
    return $gameMap._physicsDynamicObject.filter(other => {
      // She herself is treated like a body without a battle object and drops out here, before the
      // dead, her own team, those immune to force and those out of reach.
      const battleObject = other === this ? null : other.battleObject()
      if (!battleObject || other.isDeath() || $gameMap.checkSameTeam(this, other)) return false
      return battleObject.getBuffVal('skill_force_immue') === 0 && reaches(this, area, other)
    })
  }

  updateBowOrnaments(this: Game_Player): void {
    const lands = this.isGrounding() && !this._previousGrounding
    // Must be stored before the return below. Otherwise her time in the air would go unnoticed and
    // the next landing with it.
    this._previousGrounding = this.isGrounding()
    if (!lands) return
    if (this.wears(Ornament.bow)) {
      for (const other of this.pushedIn(landing.area)) {
        if (!other.isGrounding()) continue
        // Somebody at exactly her px goes to the left. With a mass of 2 the force is 16 to the
        // side and -16 along y.
        const away = other.px > this.px ? landing.force : -landing.force
        other.requestAttackForce(away * other.m, -landing.force * other.m, this)
        other.setNoControlTimeEx(1)
      }
      this.requestAnimation(landing.effect, { staticPosition: true, x: this.px, y: this.py })
    }
    const ground = this._groundHitObj
    // The comparison with false matters: ground without a battle object gives undefined and so
    // isn't soft. It also tells the compiler that ground exists in the call below.
    const isSoft = ground?.battleObject()?.unlimitHp === false && !ground.fix
    if (isSoft && this.wears(Ornament.squash) && !$gameMap.checkSameTeam(this, ground))
      ground.requestSquashEffect(0, landing.squash, false)
  }

  override updateGetDown(this: Game_Player): void {
    super.updateGetDown()
    // with a way to walk she stands up in the very step in which she crouched
    if (this._isGetDown) this.updateGetDownOrnament()
  }

  /** As a crouch begins. */
  updateGetDownOrnament(this: Game_Player): void {
    if (!this._isTriggeredGetDown || !this.wears(Ornament.crouchLift)) return
    const place = { staticPosition: true, x: this.px, y: this.py, z: this.screenZ() }
    this.requestAnimation(crouching.effect, place)
    // The force has no sideways part. Unlike the landing, it passes over the invincible.
    for (const other of this.pushedIn(crouching.area))
      if (!other.isInvincible()) other.requestAttackForce(0, -crouching.force * other.m, this)
  }

  triggerShockwaveOranament(this: Game_Player): void {
    if (!this.wears(Ornament.shockwave)) return
    this.requestAnimation(wave.effect, { physicsPosition: true, z: this.screenZ() + 1 })
    // A temporary body in the shape of the wave, here only to ask the grid what it touches.
    const shape = tempCharacter(PhysicsFlag.skill, makeRegularPolygon(wave.radius, wave.corners))
    shape.setImmueVground(true)
    shape.placeAt(this.physicsCenterX(), this.physicsCenterY())
    const found = $gameMap.hitTest(shape, $gameMap._physicsGrid, false) ?? []
    // An area so wide that pushedIn serves only for its tests of who may be pushed; the real reach
    // comes from the list found above.
    const everywhere = { l: 1e6, t: 1e6, r: 1e6, b: 1e6 }
    for (const other of this.pushedIn(everywhere)) {
      const [dx, dy] = [other.px - this.px, other.py - this.py]
      const distance = Math.hypot(dx, dy)
      // A distance of 0 has no direction and would divide by zero below.
      if (!found.includes(other) || other.isInvincible() || distance === 0) continue
      // Dividing by the distance makes the push equally strong anywhere in the wave. For dx 30, dy
      // 40 and a mass of 1 the force is 0.28, which gives 8.4 and 11.2, together 14.
      const force = (wave.force * other.m) / distance
      other.requestAttackForce(dx * force, dy * force, this)
      // 7 steps, or 9 with the charm for strong pushes.
      other.setNoControlTime(wave.noControl + this.attackNoControlTimeAdd())
    }
  }

  // ---- gravity ----

  updateFloatingOrnaments(this: Game_Player): void {
    if (this._floatingOrnamentTime <= 0) return
    // A hit sets 30 and calls this at once, so the first step is spent with the hit and 29 remain.
    this._floatingOrnamentTime--
    this.setTempGravity(-$gameMap.g() / 2)
    this.setTempMGravity(floating.fall)
  }

  shortGravityOrnamentWidth(): number {
    return bandWidth
  }

  /** Everybody else in a band around her falls half as fast. */
  updateShortGravityOrnaments(this: Game_Player): void {
    if (!this.wears(Ornament.lightBand)) return
    for (const other of $gameMap._physicsDynamicObject) {
      if (other === this || !reaches(this, band, other)) continue
      // What the body has of its own is counted in before halving: with 0.8 from the map and 0.2
      // of its own the value is -0.5. Neither team nor immunity is asked, so friends fall slowly
      // too.
      other.setTempGravity(-($gameMap.g() + other.bodyState._g) / 2)
      other.setTempMGravity(-($gameMap.mg() + other.bodyState._mg) / 2)
    }
  }

  /** On and off it counts from the next ground on. */
  updateLowGravityOrnaments(this: Game_Player): void {
    if (this._groundHitObj) this.updateLowGravityOrnamentsInternal()
  }

  updateLowGravityOrnamentsInternal(this: Game_Player): void {
    this._lowerGravityMode = this.wears(Ornament.lowerGravity)
  }

  // ---- pull ----

  updateDragOrnaments(this: Game_Player): void {
    const holds = ports.input.isPressed('attack') || ports.input.isScreenButtonPressed('attack')
    // Any interruption starts the count over, so the key must be held without a break before the
    // pull begins.
    if (!holds || this.isStagger() || !this.wears(Ornament.pull)) {
      this.clearDragOrnaments()
      return
    }
    // The first 23 steps only count. From the 24th on, if chargeThreshold gives its 24, the pull
    // is on and its effect requested in each step.
    if (++this._ornamentDragFxTime < this.chargeThreshold()) return
    this._ornamentDragFx = pull.speed
    this.requestAnimation(pull.effect, { unique: true, physicsPosition: true, z: this.screenZ() })
  }

  clearDragOrnaments(this: Game_Player): void {
    // This runs in every step without a pull, so the removal is requested only if one was going
    // on.
    if (this._ornamentDragFx !== 0) $gameTemp.requestRemoveAnimation([this], pull.effect)
    this._ornamentDragFx = 0
    this._ornamentDragFxTime = 0
  }

  override mayDrag(): boolean {
    return this._ornamentDragFx !== 0 || super.mayDrag()
  }

  /**
   * The same speed for everybody she can pull, without regard to distance; the invincible aren't
   * moved.
   */
  override dragFx(target: Game_CharacterBase): number {
    return target.isInvincible() ? 0 : this._ornamentDragFx
  }

  // ---- strength ----

  updateSpResumeOrnaments(this: Game_Player): void {
    const battleObject = this.battleObject()
    // Starts from the template each time, so the charm's extra doesn't pile up from step to step.
    const usual = battleObject.templateData()?.spResumeSpeed ?? 0
    const isPartner = this.isVoziMode()
    // A dash doesn't count as busy, but slowing down does, also without an attack.
    const isBusy = this._isSlowDown || (this.isBodyAttacking() && !this.isInDashSkill())
    // Being busy comes before the charm: the partner then recovers nothing even with it. Alone, a
    // usual speed of 0.1 becomes 0.25 with the charm.
    if (isPartner && isBusy) battleObject.spResumeSpeed = 0
    else if (!this.wears(Ornament.moreSp)) battleObject.spResumeSpeed = usual
    else battleObject.spResumeSpeed = isPartner ? moreSp.partner : usual + moreSp.alone
  }

  updateMatrixCrystalOrnaments(this: Game_Player): void {
    const battleObject = this.battleObject()
    if (this.wears(Ornament.nightLight) && !this._matrixCrystalDisable) {
      // Protected from death, she is saved at exactly 1 HP: the lock buff takes over, and the mark
      // makes the next call go to the branch below, which ends the protection and its effect.
      if (battleObject.hp === 1) {
        battleObject.addBuff('hp_lock', nightLight.lock, 1, true)
        this._matrixCrystalDisable = true
      } else {
        battleObject.immueDeath = battleObject.immueDebuff = true
        this.requestAnimation(nightLight.effect, { physicsPosition: true, unique: true, z: 1 })
      }
    } else if (battleObject.immueDebuff) {
      battleObject.immueDeath = battleObject.immueDebuff = false
      $gameTemp.requestRemoveAnimation([this], nightLight.effect)
    }
  }

  override savePointRecover(this: Game_Player): void {
    super.savePointRecover()
    this._matrixCrystalDisable = false
  }

  override terrainDamageRate(this: Game_Player): number {
    return this.wears(Ornament.thickSoles) ? 0.5 : 1
  }

  // ---- blows ----

  override executeSpecialActionCanBodyAttack(this: Game_Player, info: AttackFrameData): void {
    super.executeSpecialActionCanBodyAttack(info)
    if (info.specialAction === 'trigger_shockwave') this.triggerShockwaveOranament()
  }

  override onBodyAttack(
    this: Game_Player,
    name: string,
    info: AttackFrameData,
    isContinuation: boolean,
  ): void {
    super.onBodyAttack(name, info, isContinuation)
    burstBehind(this, name)
    // Strokes that aren't in the table send nothing, though burstBehind has already been told of
    // them.
    const way = shots[name]
    if (!way || !this.wears(Ornament.shootingStrokes)) return
    // Inverted, up and down change places: a down stroke gives false !== true, so the upward
    // bullet is sent. For a stroke to the front the value isn't used.
    const isUp = (way === 'up') !== this._invertMode
    const kind = way === 'front' ? 'ornament_bullet' : isUp ? 'ornament_bullet_up' : 'ornament_bullet_down'
    this.createBulletDirectly(this.physicsCenterX(), this.physicsCenterY(), kind)
  }

  override staggerTimeAdd(this: Game_Player): number {
    return this.wears(Ornament.longStagger) ? stagger : 0
  }

  override attackNoControlTimeAdd(this: Game_Player): number {
    return this.wears(Ornament.strongPush) ? push.noControl : 0
  }

  override bodyAttackForceX(
    this: Game_Player,
    fx: number,
    target: Game_CharacterBase,
    mirrorReference: Game_CharacterBase,
  ): number {
    // Strengthened before the base method works on it, so that the addition follows the sign of
    // the blow's own force and not that of the result.
    const force = this.wears(Ornament.strongPush) ? stronger(fx) : fx
    return super.bodyAttackForceX(force, target, mirrorReference)
  }

  /**
   * Her recoil from terrain and the push of a blade clash are reckoned through this too, so the
   * charm strengthens them as well.
   */
  override bodyAttackForceY(this: Game_Player, fy: number, target: Game_CharacterBase): number {
    return super.bodyAttackForceY(this.wears(Ornament.strongPush) ? stronger(fy) : fy, target)
  }

  override strikesTerrain(this: Game_Player): boolean {
    return super.strikesTerrain() || this.wears(Ornament.terrainStrokes)
  }

  override zpOfKill(this: Game_Player): number {
    // A kill is worth 8 + 10 = 18 with the charm, before what the target itself adds.
    return super.zpOfKill() + (this.wears(Ornament.moreZp) ? killZp : 0)
  }

  override onAttackHit(
    this: Game_Player,
    onHit: Game_BodyOnHit,
    target: Game_CharacterBase,
    effectPos: Game_RangeRandPoint,
  ): boolean {
    // A hit that the base method doesn't accept sets off no charm, neither firecracker nor
    // floating.
    if (!super.onAttackHit(onHit, target, effectPos)) return false
    attachFirecracker(this, target)
    if (this.wears(Ornament.floating)) {
      const place = { staticPosition: true, x: this.physicsCenterX(), y: this.py, z: this.screenZ() }
      this.requestAnimation(floating.effect, place)
      // Set, not added: several hits in a row don't lengthen the floating beyond 30 steps from the
      // last.
      this._floatingOrnamentTime = floating.steps
      this.updateFloatingOrnaments()
      this.adjustCurrentMG()
    }
    return true
  }
}
