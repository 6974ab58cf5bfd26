import { harder } from '../../../combatdata/byDifficulty.ts'
import type { AttackFrameOnHitData } from '../../../combatdata/skills/AttackFrameHitData.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { angleToHeroine } from '../../../spawned/angleToHeroine.ts'
import { Game_WarningSignature } from '../../../spawned/Game_WarningSignature.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { poison } from '../../../spawned/plagues.ts'
import { Blink } from '../../../visuals/SeenCharacter.ts'
import type { Game_EventBehavior } from '../../Game_EventBehavior.ts'
import { Game_TobrelBoom, Game_TobrelMagicBullet } from '../otherSelf/missiles.ts'

/** What the witch who can't sleep sets loose. Her great eye has a file of its own. */

const inFront = 5

const curse = (damage: number, more: Partial<AttackFrameOnHitData> = {}) => ({
  damage,
  staggerTime: 35,
  buff: poison,
  ...more,
})
const again = { ...strikesAgain, hitCDTime: 20 }

const column: MissilePlan = {
  template: 406,
  isUntouchable: true,
  effect: 295,
  layer: inFront,
  effectLayer: inFront + 1,
  hit: curse(20, again),
}

/** Flies up or down, one of a row. */
export class Game_Dovo2VerticalBullet extends Missile {
  /** 1 down, -1 up. */
  declare _dirY: number
  declare _delay: number

  constructor(dirY: number, delay = 0) {
    super(dirY, delay)
  }

  override get plan(): MissilePlan {
    return column
  }

  override initialize(dirY = 1, delay = 0): void {
    super.initialize()
    this._dirY = dirY
    this._delay = delay
    this.suspendPhysicsHitTest()
    if (delay > 0) this.setOpacity(0)
  }

  override initMembers(): void {
    super.initMembers()
    this._dirY = 1
    this._delay = 0
  }

  override live(): void {
    if (this.isOutMapBound()) {
      this.requestRemove()
      return
    }
    if (this._age < this._delay) {
      this.hold()
      return
    }
    this.setOpacity(255)
    this.strike()
    this.glow()
    this.updateMove()
  }

  updateMove(): void {
    this.fly(0, this._dirY * this.battleObject().maxMoveSpeed)
  }
}

const falseSelf: MissilePlan = { template: 407, flag: PhysicsFlag.unit }
const staysFor = 180

/** Looks like her, and does nothing. */
export class Game_Dovo2FakeBody extends Missile {
  override get plan(): MissilePlan {
    return falseSelf
  }

  override initialize(): void {
    super.initialize()
    this.makeBlinkEffect(Blink.appearing, 0)
  }

  override live(): void {
    this.hold()
    if (this._age < staysFor) return
    if (this._age < staysFor + this.deltaTime()) this.makeBlinkEffect(Blink.vanishing, 0)
    else if (this.blinkEffectType() === Blink.none) this.requestRemove()
  }
}

const flash: MissilePlan = {
  template: 408,
  isUntouchable: true,
  effect: 297,
  layer: inFront,
  hit: curse(15, again),
}
const shines = 30

/** Marks its place, and strikes the floor there. */
export class Game_Dovo2Lightning extends Missile {
  declare _readyTime: number

  /** Without a place it comes down where the heroine is. */
  constructor(readyTime = 60, x?: number, y?: number) {
    super(readyTime, x, y)
  }

  override get plan(): MissilePlan {
    return flash
  }

  override initialize(readyTime = 60, x?: number, y?: number): void {
    super.initialize()
    this._readyTime = readyTime
    this.placeAt(x ?? $gamePlayer.physicsCenterX(), y ?? $gamePlayer.physicsCenterY())
  }

  override initMembers(): void {
    super.initMembers()
    this._readyTime = 0
  }

  override live(): void {
    this.hold()
    const shone = this._age - this._readyTime
    if (shone < 0) return
    if (shone < this.deltaTime()) {
      this.setCommonImage('')
      this.placeAt(this.px, $gamePlayer._terrainGroundingY)
    } else if (shone >= shines + this.deltaTime()) this.requestRemove()
    else {
      if (shone < 2 * this.deltaTime())
        this.requestAnimation(flash.effect!, { physicsPosition: true, z: inFront })
      this.strike()
    }
  }

  /** Its effect ends by itself. */
  override stopGlow(): void {}
}

const blade: MissilePlan = {
  template: 409,
  flag: PhysicsFlag.ghost,
  shape: makeRegularPolygon(24, 8),
  effect: 298,
  layer: inFront,
  hit: curse(14),
}
const bursts = {
  image: ';dovo2_backflip_bullet_boom',
  radius: 68,
  corners: 16,
  from: 4,
  to: 7,
  over: 10,
} as const
const burstSounds = ['mucus_boom1', 'mucus_boom2', 'mucus_boom3'] as const

/** Flies to where the heroine was, and bursts on whatever it meets. */
export class Game_Dovo2BackFlipBullet extends Missile {
  declare _dir: number
  declare _hasBoom: boolean

  constructor(x: number, y: number) {
    super(x, y)
  }

  override get plan(): MissilePlan {
    return blade
  }

  override initialize(x = 0, y = 0): void {
    super.initialize()
    this.placeAt(x, y)
    this._dir = angleToHeroine(x, y)
  }

  override initMembers(): void {
    super.initMembers()
    this._dir = 0
    this._hasBoom = false
  }

  override live(): void {
    this.updateMove()
    this.updateBoom()
  }

  updateMove(): void {
    if (this._hasBoom) {
      this.hold()
      return
    }
    const speed = harder(this.battleObject().maxMoveSpeed, 3)
    this.flyTowards(this._dir, speed)
  }

  updateBoom(): void {
    if (this.isOutMapBound()) this.requestRemove()
    else if (this._hasBoom) {
      const cell = this.framePos()
      if (cell >= bursts.over) this.requestRemove()
      else if (cell >= bursts.from && cell <= bursts.to) this.strike()
    } else if (this.isGrounding() || this.impactObject()) {
      this._hasBoom = true
      this.stopGlow()
      this.setCommonImage(bursts.image)
      this.setVertices(makeRegularPolygon(bursts.radius, bursts.corners))
      this.playPlayerRoundSe(randomElement(burstSounds)!)
    } else {
      this.strike()
      this.glow()
    }
  }
}

const thought: MissilePlan = {
  template: 410,
  flag: PhysicsFlag.ghost,
  shape: makeRegularPolygon(28, 8),
  effect: 299,
}
const thoughts = {
  usual: { charges: 600, damage: 35, size: 5.5 },
  weak: { charges: 780, damage: 15, size: 3 },
  friction: 0.7,
} as const

/** A black ball that can be pushed about. It bursts after a while, and at once when the witch is beaten. */
export class Game_Dovo2BlackBullet extends Missile {
  declare _isWeak: boolean
  declare _isForgotten: boolean

  constructor(weakMode: boolean) {
    super(weakMode)
  }

  override get plan(): MissilePlan {
    return thought
  }

  override initialize(weakMode = false): void {
    super.initialize()
    this._isWeak = weakMode
    this.setFriction(thoughts.friction)
    this.setAirFriction(thoughts.friction)
  }

  override initMembers(): void {
    super.initMembers()
    this._isWeak = this._isForgotten = false
  }

  setupOwner(id: number): void {
    this.setOwner(id)
  }

  override live(): void {
    const time = this._isWeak ? thoughts.weak.charges : harder(thoughts.usual.charges, -90)
    if (this.hasLostOwner() || this._age >= time) {
      this.requestRemove()
      return
    }
    this.setSpecProgress(this._age / time)
    this.glow({ z: this.screenZ() })
  }

  override leave(): void {
    if (this._isForgotten) return
    const { damage, size } = this._isWeak ? thoughts.weak : thoughts.usual
    const boom = new Game_TobrelBoom(damage)
    boom.setScaleRate(this._isWeak ? size : harder(size, 0.5))
    boom.placeAt(this.px, this.py)
    $gameMap.createCharacter(boom)
  }

  /** The story has no use for it any more: it goes without its blast. */
  storyRemove(): void {
    this._isForgotten = true
    this.requestRemove()
  }
}

const dives = /^dovo2_down_dash/

/** Stays on the heroine until the witch comes down on her. */
export class Game_Dovo2DownDashWarning extends Game_WarningSignature {
  setupOwner(id: number): void {
    this.setOwner(id)
  }

  override live(): void {
    super.live()
    const owner = this.owner()
    if (!owner || owner.isDeath() || dives.test(owner.fightState._bodyAttacking)) this.requestRemove()
  }

  override detectState(): void {
    super.detectState()
    this.placeAt($gamePlayer.physicsCenterX(), $gamePlayer.physicsCenterY())
  }
}

const hp = 37

/** An orb as the heroine's other self has them, but slower, and with a larger blast. */
export class Game_Dovo2MagicBullet extends Game_TobrelMagicBullet {
  override initialize(): void {
    super.initialize()
    const battleObject = this.battleObject()
    battleObject.mhp = battleObject.hp = hp
  }

  override maxExistTime(difficulty: number): number {
    return 700 - 90 * difficulty
  }

  override boomScaleRate(): number {
    return 6
  }
}

/** What her things ask of the witch herself. */
export interface Witch extends Game_EventBehavior {
  isStarted: boolean
  isWeakMode: boolean
}

/** Her behaviour, if she is there, awake and strong. */
export function strongWitch(id: number): Witch | undefined {
  const owner = $gameMap.mapEvent(id) as Game_Event | undefined
  const behavior = owner?.statemBehavior() as Witch | undefined
  return owner && !owner.isDeath() && behavior?.isStarted && !behavior.isWeakMode ? behavior : undefined
}
