import { harder } from '../../../combatdata/byDifficulty.ts'
import { box } from '../../../combatdata/shapes.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { limit } from '../../../core/UtilsNumbers.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { angleToHeroine } from '../../../spawned/angleToHeroine.ts'
import { CarriedShield } from '../../../spawned/CarriedShield.ts'
import { type BoomPlan, Game_CommonBoom } from '../../../spawned/Game_CommonBoom.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'
import { send } from '../../../spawned/sending.ts'

/** Angles of flight: 0 is up, and they grow clockwise. */
const fullTurn = 2 * Math.PI
const quarter = Math.PI / 2

const clockwiseFromUp = (angle: number) => (angle + fullTurn) % fullTurn

const aimAtHeroine = (x: number, y: number) => clockwiseFromUp(angleToHeroine(x, y))

const sting = { damage: 15, staggerTime: 35, noHitOnce: true, hitCDTime: 30, noHitF: true } as const
const orb = makeRegularPolygon(20, 8)

const blast: BoomPlan = {
  template: 390,
  damage: 20,
  staggerTime: 35,
  boomEffectId: 270,
  maxExistTime: 13,
  radiusPerScale: 240,
  initScale: 0.25,
  scaleIncreasePerFrame: 0.18,
  keepsEffect: true,
}

export class Game_DodeLockonBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return blast
  }
}

export class Game_DodeLockonBoomSmaller extends Game_DodeLockonBoom {
  override extraScale(): number {
    return 0.7
  }
}

const tracking: MissilePlan = { template: 387, shape: orb, hit: sting, isUntouchable: true }

/** Turns towards the heroine for a second, then flies straight on. */
export class Game_DodeFollowBullet extends Missile {
  declare _rad: number
  /** Steps in which it has turned. */
  declare _radUpdateTime: number

  override get plan(): MissilePlan {
    return tracking
  }

  override initMembers(): void {
    super.initMembers()
    this._rad = 0
    this._radUpdateTime = 0
  }

  setupPos(ownerId: number, x: number, y: number, angle = aimAtHeroine(x, y)): void {
    this.setOwner(ownerId)
    this.placeAt(x, y)
    this._rad = angle
  }

  /** How far it turns in a step, and for how many steps. */
  radSpeed(): number {
    return harder(0.07, 0.01)
  }

  radUpdateTime(): number {
    return 60
  }

  override live(): void {
    if (this._radUpdateTime < this.radUpdateTime()) {
      this._radUpdateTime += this.deltaTime()
      this.updateRad()
    }
    const speed = harder(this.battleObject().maxMoveSpeed - 1, 1)
    this.flyTowards(this._rad, speed)
    this.strike()
    if (!this.isVisibleInScreen()) this.requestRemove()
    else this.glow()
  }

  /** The shorter way round. */
  updateRad(): void {
    const rest = clockwiseFromUp(aimAtHeroine(this.px, this.py) - this._rad)
    const turn = rest > Math.PI ? rest - fullTurn : rest
    this._rad = clockwiseFromUp(this._rad + limit(turn, this.radSpeed()))
  }
}

const circling: MissilePlan = { template: 389, shape: orb, hit: sting, effect: 268 }

/** One of a ring that curls outwards. A stroke ends it. */
export class Game_DodeCircleBullet extends Game_DodeFollowBullet {
  override get plan(): MissilePlan {
    return circling
  }

  override initialize(): void {
    super.initialize()
    this.battleObject().maxMoveSpeed += harder(0, 3)
  }

  override radSpeed(): number {
    return 0.03
  }

  override radUpdateTime(): number {
    return 90
  }

  override updateRad(): void {
    this._rad += this.radSpeed()
  }
}

const mark: MissilePlan = { template: 390, isUntouchable: true, effect: 269 }

/** Marks where the heroine was; then there is a blast. */
export class Game_DodeLockon extends Missile {
  override get plan(): MissilePlan {
    return mark
  }

  override live(): void {
    this.hold()
    this.glow()
    if (this._age >= harder(70, -15)) this.requestRemove()
  }

  override leave(): void {
    send(new Game_DodeLockonBoom(), this.px, this.py)
  }
}

const waiting: MissilePlan = {
  template: 390,
  flag: PhysicsFlag.ghost,
  shape: orb,
  hit: sting,
  effect: 271,
}

/** Waits where Dode has let it go, then flies to where the heroine is. A fast one doesn't wait. */
export class Game_DodeDashBullet extends Missile {
  declare _fastStartMove: boolean
  declare _startMove: boolean
  declare _dir: number
  declare _currentSpeed: number

  constructor(isFast = false) {
    super(isFast)
  }

  override get plan(): MissilePlan {
    return waiting
  }

  override initialize(isFast = false): void {
    super.initialize()
    this.setCommonImage(';dode_clock')
    this._fastStartMove = isFast
  }

  override initMembers(): void {
    super.initMembers()
    this._fastStartMove = this._startMove = false
    this._dir = this._currentSpeed = 0
  }

  override live(): void {
    this.updateMove()
    if (this.impactObject() || this.isOutMapBound()) {
      this.requestRemove()
      send(
        this._fastStartMove ? new Game_DodeLockonBoomSmaller() : new Game_DodeLockonBoom(),
        this.px,
        this.py,
      )
      return
    }
    this.glow()
    this.strike()
  }

  updateMove(): void {
    if (this._startMove) {
      this._currentSpeed = Math.min(this._currentSpeed + 0.4, harder(16, 2))
      this.flyTowards(this._dir, this._currentSpeed)
      return
    }
    this.hold()
    if (!this._fastStartMove && this._age < harder(165, -35)) return
    this._startMove = true
    this._dir = aimAtHeroine(this.px, this.py)
  }
}

const column: MissilePlan = { template: 391, isUntouchable: true, hit: { ...sting, damage: 22 }, effect: 272 }
const columns = { copies: 11, strikes: [5, 30] } as const

/** A column of light as high as the room. The next ones stand farther out. */
export class Game_DodeLaser extends Missile {
  /** The next one stands on one side only: where it faces. */
  declare _isSingleDir: boolean
  /** Generations still to come. */
  declare _copyCount: number

  constructor(isSingleDir = false, copies: number = columns.copies) {
    super(isSingleDir, copies)
  }

  override get plan(): MissilePlan {
    return column
  }

  override initialize(isSingleDir = false, copies = 0): void {
    super.initialize()
    this._isSingleDir = isSingleDir
    this._copyCount = copies
  }

  override initMembers(): void {
    super.initMembers()
    this._isSingleDir = false
    this._copyCount = 0
  }

  override live(): void {
    this.hold()
    const [from, to] = columns.strikes
    if (this._age < to) this.glow()
    if (this._age > from && this._age < to) this.strike()
    if (this._age < harder(50, -5)) return
    this.requestRemove()
    if (this._copyCount > 0) this.copy()
  }

  private copy(): void {
    const sides = this._isSingleDir ? [this.direction()] : [Direction.left, Direction.right]
    const width = this.hitOffsetL() + this.hitOffsetR()
    const copies = sides.map(side => {
      const next = new Game_DodeLaser(true, this._copyCount - 1)
      next.placeAt(this.px + (side === Direction.left ? -width : width), this.py)
      next.setDirection(side)
      return next
    })
    $gameMap.createCharacters(...copies)
  }
}

const rayHit = { damage: 18, staggerTime: 35, noHitOnce: true, hitCDTime: 20 } as const
const ray: MissilePlan = {
  template: 369,
  shape: box(-2048, -36, 2048, 36),
  isUntouchable: true,
  hit: rayHit,
}
const rayTimes = { from: 5, to: 40 } as const

/** Right across the room, to both sides. */
export class Game_DodeRay extends Missile {
  declare _dir: number

  constructor(angle: number) {
    super(angle)
  }

  override get plan(): MissilePlan {
    return { ...ray, effect: this.effectId() }
  }

  effectId(): number {
    return 274
  }

  override initialize(angle = 0): void {
    super.initialize()
    this._dir = angle
    this.setRotation(angle - quarter)
    this.applyVerticesRotation()
  }

  override initMembers(): void {
    super.initMembers()
    this._dir = 0
  }

  override live(): void {
    this.hold()
    this.glow({ rotation: this.rotation() })
    if (this._age >= rayTimes.to) this.requestRemove()
    else if (this._age >= rayTimes.from) this.strike()
  }
}

/** Across the other. */
export class Game_DodeRay2 extends Game_DodeRay {
  override effectId(): number {
    return 278
  }
}

const aura: MissilePlan = {
  template: 369,
  shape: makeRegularPolygon(144, 32),
  isUntouchable: true,
  effect: 275,
  hit: { ...rayHit, damage: 22 },
}
const spins = 'dode_jump_rotate_attack'

/** Strikes whoever is near Dode while she spins. */
export class Game_DodeRotateAura extends Missile {
  override get plan(): MissilePlan {
    return aura
  }

  setupOwner(id: number): void {
    this.setOwner(id)
  }

  override live(): void {
    this.hold()
    if (this.owner()?.fightState._bodyAttacking !== spins) {
      this.requestRemove()
      return
    }
    this.glow()
    this.strike()
  }

  override detectState(): void {
    super.detectState()
    this.stayOnOwner()
  }

  override leave(): void {
    this.owner()?.setRotation(0)
  }
}

const wave: MissilePlan = {
  template: 393,
  shape: outlines.pillow,
  effect: 276,
  hit: { damage: 16, staggerTime: 35, noHitOnce: true, hitCDTime: 20 },
}

/** Flies straight, ever faster. A stroke against it takes its speed away. */
export class Game_DodeProp extends Missile {
  /** On top of its usual speed. */
  declare _speedDelta: number

  constructor(rotation: number) {
    super(rotation)
  }

  override get plan(): MissilePlan {
    return wave
  }

  override initialize(rotation = 0): void {
    super.initialize()
    this.setRotation(rotation)
    this.applyVerticesRotation()
  }

  override initMembers(): void {
    super.initMembers()
    this._speedDelta = 0
  }

  override live(): void {
    this.updateMove()
    if (this.isOutMapBound()) {
      this.requestRemove()
      return
    }
    this.glow({ rotation: this.rotation() })
    this.strike()
  }

  updateMove(): void {
    this.suspendGravity()
    const [alongX, alongY] = [Math.round(Math.cos(this.rotation())), Math.round(Math.sin(this.rotation()))]
    if (this.isOutControl() || this.noControlTime()) {
      if (alongX === 0) this._vx = 0
      else this._vy = 0
      return
    }
    this._speedDelta = Math.min(this._speedDelta + 0.3 * this.deltaTime(), 18)
    const speed = this.battleObject().maxMoveSpeed + this._speedDelta
    this.fly(alongX * speed, alongY * speed)
  }

  override requestAttackForce(fx: number, fy: number, attacker: Game_CharacterBase): void {
    super.requestAttackForce(fx, fy, attacker)
    if (fx * this._vx < 0 || fy * this._vy < 0) this._speedDelta = 0
  }
}

const curtain: MissilePlan = { template: 394, shape: makeRegularPolygon(144, 16), effect: 279 }

/** While it holds, blows heal Dode. Each blow takes 1 of its HP, however hard it is. */
export class Game_DodeShield extends CarriedShield {
  override get plan(): MissilePlan {
    return curtain
  }

  override overrideBeAttackDamage(damage: number): number {
    return Math.min(damage, 1)
  }
}

const crossing: MissilePlan = { template: 390, shape: makeRegularPolygon(48, 8), hit: sting, effect: 292 }
const crossTimes = { waits: 60, runs: 100 } as const

/** One of four that run apart, and burst. */
export class Game_DodeCrossBullet extends Missile {
  declare _dirX: number
  declare _dirY: number
  declare _currentSpeed: number

  constructor(x: number, y: number) {
    super(x, y)
  }

  override get plan(): MissilePlan {
    return crossing
  }

  override initialize(x = 0, y = 0): void {
    super.initialize()
    this.setCommonImage(';dode_big_clock')
    this._dirX = x
    this._dirY = y
  }

  override initMembers(): void {
    super.initMembers()
    this._dirX = this._dirY = this._currentSpeed = 0
  }

  override live(): void {
    if (this._age >= crossTimes.waits + crossTimes.runs) {
      this.requestRemove()
      send(new Game_DodeLockonBoom(), this.px, this.py)
      return
    }
    if (this._age < crossTimes.waits) this.hold()
    else {
      this._currentSpeed = Math.min(this._currentSpeed + 0.15, 12)
      this.fly(this._dirX * this._currentSpeed, this._dirY * this._currentSpeed)
    }
    this.glow()
    this.strike()
  }
}
