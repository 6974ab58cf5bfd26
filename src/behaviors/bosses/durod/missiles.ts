/*
 * Moves what is thrown or raised in Durod's own attacks: healing orbs, stones, flames, wooden
 * spikes and the wave of her shield. The shots based on `Missile` are driven by `live`, step by
 * step, and keep their phase in a flag, a state number or `_age`. A stone needs `setupPos` before
 * it lives, and a flame makes its own followers. The wave only supplies its plan and its outline
 * and leaves the rest to `Game_CommonBoom`. Durations and strengths stand in constants beside the
 * classes, and several of them depend on each other.
 */
import { atDifficulty, type ByDifficulty, byDifficulty, isHardest } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon, type Point } from '../../../core/UtilsGeometry.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { ImageFrame } from '../../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { type BoomPlan, Game_CommonBoom } from '../../../spawned/Game_CommonBoom.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'

/** From one point to another; nothing, if they are the same. */
function directionTo(x: number, y: number): { x: number; y: number } {
  // Without the check a length of 0 would give NaN, which would then spread into the velocity.
  const length = Math.hypot(x, y)
  return length === 0 ? { x: 0, y: 0 } : { x: x / length, y: y / length }
}

const orb: MissilePlan = { template: 197, shape: outlines.healingOrb, isUntouchable: true }
/**
 * The guard comes only on the hardest difficulty, while the `hard` amount of HP is already given
 * at 0.5.
 */
const healing = {
  hp: { hard: 90, usual: 60, easy: 35 },
  guard: { steps: 2550, share: 0.5 },
  effect: 22,
  burst: ';durod_attack_gold_boom',
} as const

/** Gold: floats to Durod and heals her, unless somebody steps in between. */
export class Game_DurodRecoverProp extends Missile {
  /** It has met somebody. */
  declare _hasBoom: boolean
  declare _boomRemoveCounter: number

  constructor(targetId = 0) {
    super(targetId)
  }

  override get plan(): MissilePlan {
    return orb
  }

  override initialize(targetId = 0): void {
    super.initialize()
    // The owner is set after the base class has set up the orb, so that the setup cannot overwrite
    // it. For an orb the owner is the one it flies to.
    this.setOwner(targetId)
  }

  override initMembers(): void {
    super.initMembers()
    this._hasBoom = false
    this._boomRemoveCounter = 0
  }

  override live(): void {
    if (this._hasBoom) {
      this.hold()
      // Waits for the burst to play and removes the orb one step before its pictures would be
      // through.
      if (this._boomRemoveCounter >= this.getAllFrameTime(ImageFrame.info(healing.burst)) - 1)
        this.requestRemove()
      this._boomRemoveCounter += this.deltaTime()
      return
    }
    const target = this.owner()
    // If she dies or is gone, nobody can be healed, and the orb vanishes without a burst.
    if (!target || target.isDeath()) {
      this.requestRemove()
      return
    }
    this.checkTargetCollision(target)
    const speed = this.battleObject().maxMoveSpeed
    // The axes are handled separately, so the orb flies at a slant until one of them is close
    // enough. With a speed of 4, a gap of 9 moves it by 4 and a gap of 8 by nothing, which keeps
    // it from trembling around the target.
    const towards = (way: number) => (Math.abs(way) > 2 * speed ? Math.sign(way) * speed : 0)
    this.fly(
      towards(target.physicsCenterX() - this.physicsCenterX()),
      towards(target.physicsCenterY() - this.physicsCenterY()),
    )
  }

  /** Who comes between them in the last moment is too late. */
  checkTargetCollision(target: Game_CharacterBase): void {
    // The target is tested first, so if both touch the orb in the same step, the healing counts.
    // Either contact sets `_hasBoom`, so an orb works only once.
    const heals = this.baseHitTest(target)
    if (heals) this.heal(target)
    if (!heals && !this.baseHitTest($gamePlayer)) return
    this._hasBoom = true
    this.setCommonImage(healing.burst)
  }

  private heal(target: Game_CharacterBase): void {
    const hp = byDifficulty(healing.hp)
    target.battleObject()!.addHp(hp)
    if (isHardest()) target.battleObject()!.addBuff('def_up2', healing.guard.steps, healing.guard.share, true)
    target.requestAnimation(healing.effect, { physicsPosition: true })
    // Healing is shown as negative damage.
    $gameMap.addDamageDigit(target, -hp)
    this.playPlayerRoundSe('Recovery2')
  }
}

const rock: MissilePlan = {
  template: 198,
  flag: PhysicsFlag.ghost,
  shape: outlines.rollingStone,
  hit: { damage: 14, staggerTime: 35, ...strikesAgain },
  isUntouchable: true,
}
const Rolling = { toItsPlace: 0, waits: 1, shoots: 2 } as const
/**
 * The stone loses 0.1 of its speed per step and reaches the least, 1, after 70 steps. Without that
 * least speed it could stop on a long way and never arrive. As no step is longer than 8 pixels, a
 * stone that is still 8 or more away cannot fly past its place.
 */
const glide = { speed: 8, slows: 0.1, least: 1, arrived: 8 } as const
const rockWaits = 155
/**
 * From rest it takes 50 steps to reach the top speed of 10.
 */
const shot = { gains: 0.2, most: 10 } as const
const turns = 0.2

/** Soil: glides to its place, waits, and comes down on the heroine. */
export class Game_DurodStone extends Missile {
  /** One of `Rolling`. */
  declare state: number
  declare _startX: number
  declare _startY: number
  declare _targetX: number
  declare _targetY: number
  declare _currentV: number
  declare _stateWaiting: number
  /** Where it shoots: a vector of length 1. */
  declare _dvxState2: number
  declare _dvyState2: number

  override get plan(): MissilePlan {
    return rock
  }

  override initMembers(): void {
    super.initMembers()
    this.state = Rolling.toItsPlace
    this._startX = this._startY = this._targetX = this._targetY = 0
    this._currentV = 0
    this._stateWaiting = 0
    this._dvxState2 = this._dvyState2 = 0
  }

  setupPos(startX: number, startY: number, targetX: number, targetY: number): void {
    this.placeAt(startX, startY)
    Object.assign(this, { _startX: startX, _startY: startY, _targetX: targetX, _targetY: targetY })
    // The stone keeps a speed of 0 until this is called, and it has to be full again for each new
    // way.
    this._currentV = glide.speed
  }

  override live(): void {
    this.suspendGravity()
    // Terrain breaks the stone in any state, even while it glides or waits. Nothing else may
    // happen in that step.
    if (this.updateTerrainImpactDestroy()) return
    this.setRotation(this.rotation() + turns)
    this.strike()
    if (this.state === Rolling.toItsPlace) this.glideOn()
    else if (this.state === Rolling.waits) this.waitForHer()
    else {
      // The speed is used before it grows, so the first step of the shot still stands still.
      this.fly(this._dvxState2 * this._currentV, this._dvyState2 * this._currentV)
      this._currentV = Math.min(this._currentV + shot.gains * this.deltaTime(), shot.most)
    }
  }

  updateTerrainImpactDestroy(): boolean {
    if (!this.impactObject()?.terrain) return false
    this.scatter()
    this.requestRemove()
    return true
  }

  override beHit(...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    this.scatter()
  }

  private scatter(): void {
    // The fragments take over the stone's velocity, so this has to run while it is still set.
    this.hitFragmentCreate(this.battleObject(), this._vx, this._vy)
  }

  private glideOn(): void {
    const [x, y] = [this._targetX - this.px, this._targetY - this.py]
    const way = directionTo(x, y)
    // The direction is worked out afresh from the present place in each step, so a stone pushed
    // aside still finds its way.
    this._vx = way.x * this._currentV
    this._vy = way.y * this._currentV
    this._currentV = Math.max(glide.least, this._currentV - glide.slows * this.deltaTime())
    if (Math.hypot(x, y) < glide.arrived) this.state = Rolling.waits
  }

  private waitForHer(): void {
    this.hold()
    this._stateWaiting += this.deltaTime()
    if (this._stateWaiting <= rockWaits) return
    // She is aimed at once, when the waiting is over. The shot does not turn after her.
    const aim = directionTo($gamePlayer.physicsCenterX() - this.px, $gamePlayer.physicsCenterY() - this.py)
    this.state = Rolling.shoots
    this._dvxState2 = aim.x
    // right above the heroine's middle it falls
    this._dvyState2 = aim.x === 0 && aim.y === 0 ? 1 : aim.y
    // `glideOn` left its last speed here, and the shot has to gather its own from nothing.
    this._currentV = 0
  }
}

const pillar: MissilePlan = {
  template: 199,
  hit: { damage: 16, staggerTime: 35, ...strikesAgain },
  isUntouchable: true,
}
/** How high the flames are until which step. */
const heights = [
  [10, 100],
  [21, 160],
  [32, 230],
  [43, 300],
  [65, 332],
] as const
const burns = { strikesUntil: 65, steps: 120 } as const
/** When the next one follows, and how far off. */
const spreads: ReadonlyMap<number, { after: number; distance: number }> = new Map([
  [-1, { after: 40, distance: 250 }],
  [0, { after: 35, distance: 210 }],
  [0.5, { after: 30, distance: 190 }],
  [1, { after: 25, distance: 170 }],
])

/** Fire: a pillar that lights the next one, and so on to the wall. */
export class Game_DurodFireFlame extends Missile {
  /** To the right. */
  declare _copyDir: boolean
  /** Once to the other side, too. */
  declare _doubleDir: boolean
  declare _hasGenNext: boolean

  constructor(dir = true, doubleDir = false) {
    super(dir, doubleDir)
  }

  override get plan(): MissilePlan {
    return pillar
  }

  override initialize(dir = true, doubleDir = false): void {
    super.initialize()
    // Set after the base class, because `initMembers` gives both fields their defaults during that
    // call.
    this._copyDir = dir
    this._doubleDir = doubleDir
  }

  override initMembers(): void {
    super.initMembers()
    this._copyDir = true
    this._doubleDir = false
    this._hasGenNext = false
  }

  override live(): void {
    this.hold()
    // This also ends the chain: a flame beyond the edge goes before it can light another.
    if (this.isOutMapBound()) {
      this.requestRemove()
      return
    }
    this.controlHitRect()
    if (this._age <= burns.strikesUntil) this.strike()
    else if (this._age >= burns.steps) this.requestRemove()
    // Flames to the left are silent, so a pair lit on both sides is heard once.
    if (this._age === 0 && this._copyDir)
      this.playPlayerRoundSe(randomElement(['durod_fire1', 'durod_fire2'])!)
    const { after, distance } = atDifficulty(spreads)
    // Later steps pass the time check too, so without the flag a flame would light a new one in
    // each of them.
    if (this._age + this.deltaTime() <= after || this._hasGenNext) return
    this._hasGenNext = true
    // Only the first flame does this. Those it lights get no `doubleDir`, so each side goes on
    // outwards and no place is lit twice.
    if (this._doubleDir) this.lightNext(!this._copyDir, distance)
    this.lightNext(this._copyDir, distance)
  }

  controlHitRect(): void {
    const height = heights.find(([until]) => this._age <= until)?.[1]
    // Past the last row there is no height and the rectangle stays as it is. Only its top is
    // changed, and only when a new row begins.
    if (height && height !== this.hitOffsetT()) this.setHitRect({ ...this.hitOffsets(), t: height })
  }

  private lightNext(isRight: boolean, distance: number): void {
    const next = new Game_DurodFireFlame(isRight)
    next.placeAt(this.px + (isRight ? distance : -distance), this.py)
    $gameMap.createCharacter(next)
  }
}

const spike: MissilePlan = {
  template: 200,
  hit: { damage: 13, staggerTime: 35, ...strikesAgain },
}
/**
 * It rises by 22 in each of 10 steps, which is 220 pixels, and sinks for just as long, from 220 to
 * 230. If one of these changes, the other has to follow, or it does not end at the floor.
 */
const growing = { speed: 22, steps: 10, sinksFrom: 220, ends: 230 } as const
const marked: ByDifficulty<number> = { hard: 45, usual: 60, easy: 75 }
const layers = { mark: 5, spike: -1 } as const

/** Wood: a mark on the floor, and then a spike out of it. */
export class Game_DurodWood extends Missile {
  declare _isStart: boolean
  /** Of a whole row only one is heard. */
  declare _hasSe: boolean

  override get plan(): MissilePlan {
    return spike
  }

  override initMembers(): void {
    super.initMembers()
    this._isStart = false
    this._hasSe = false
  }

  setSeEnabled(on: boolean): void {
    this._hasSe = on
  }

  override live(): void {
    this.hold()
    if (!this._isStart) {
      if (this._age >= byDifficulty(marked)) this.thrust()
      // As long as it is only a mark, it does not strike.
      return
    }
    const step = round(growing.speed * this.deltaTime())
    // From step 10 to step 220 neither branch applies, so the spike stands still but goes on
    // striking.
    if (this._age < growing.steps) this.shift(0, -step)
    else if (this._age >= growing.ends) {
      this.requestRemove()
      return
    } else if (this._age >= growing.sinksFrom) this.shift(0, step)
    this.strike()
  }

  private thrust(): void {
    this._isStart = true
    // its first step is the next one
    this._age = -this.deltaTime()
    this.setCommonImage(';durod_wood')
    if (this._hasSe) playNormalSe('durod_wood')
  }

  override screenZ(): number {
    // The mark is drawn on a higher layer than the spike that follows it.
    return this._isStart ? layers.spike : layers.mark
  }
}

const corners = 16
const ripple: BoomPlan & { slowsBy: number } = {
  template: 186,
  damage: 20,
  staggerTime: 35,
  boomEffectId: 118,
  maxExistTime: 28,
  radiusPerScale: 18,
  initScale: 1,
  scaleIncreasePerFrame: 1.7,
  slowsBy: 0.1,
  keepsEffect: true,
}

/** Her shield strikes back, from where it was struck. */
export class Game_DurodShieldBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return ripple
  }

  override attackVertice(frame: number): Point[] {
    const { radiusPerScale, initScale = 1, scaleIncreasePerFrame = 0, slowsBy } = ripple
    // The growth starts at 1.7 a frame and falls by 0.1 with each one, and this is its sum. At
    // frame 10 the scale is 1 + 10 * (3.4 - 1) / 2 = 13, so the radius is 18 * 13 = 234. It is
    // widest at frame 17 with 15.45, and by frame 28 it has shrunk to 9.4.
    const scale = initScale + (frame * (2 * scaleIncreasePerFrame - slowsBy * frame)) / 2
    return makeRegularPolygon(radiusPerScale * scale, corners)
  }
}
