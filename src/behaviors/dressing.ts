import { points } from '../combatdata/shapes.ts'
import { makeRegularPolygon } from '../core/UtilsGeometry.ts'
import { randomElement, randomFloat } from '../core/UtilsRandom.ts'
import { type BezierContext, createBezierContext, updateBezierContext } from '../core/UtilsWander.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { PhysicsFlag, TerrainType } from '../physics/body/collisionClasses.ts'
import type { Light } from '../visuals/Light.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'
import { ShownBehavior } from './ShownBehavior.ts'

type Colour = Pick<Light, 'r' | 'g' | 'b'>

const glow = { changes: [0.01, 0.02], holds: [60, 240] } as const

/** A light that wanders about and goes out for a while. `factorB`: how far to the left, up, right and down of its place. */
export class Firefly extends Game_EventBehavior {
  declare ltx: number
  declare lty: number
  declare rdx: number
  declare rdy: number
  declare initLightAdd: Colour
  declare initLightMultiply: Colour
  declare bezierContext: BezierContext
  declare brightness: number
  declare brightnessMoveDirection: number
  declare brightnessMoveSpeed: number
  declare brightnessMoveCounter: number
  declare brightnessMoveTime: number

  override initStatemMembers(user: Game_Event): void {
    const [left = 0, top = 0, right = 0, bottom = 0] = user.battleObject()!.factorB
    this.ltx = user.px + left
    this.lty = user.py + top
    this.rdx = user.px + right
    this.rdy = user.py + bottom
    this.initLightAdd = colourOf(user.lighting(true, true))
    this.initLightMultiply = colourOf(user.lighting(true, false))
    this.bezierContext = createBezierContext(user.px, user.py, this.ltx, this.lty, this.rdx, this.rdy)
    this.brightness = 1
    this.brightnessMoveDirection = 1
    this.createBrightnessMove()
    user.fix = true
    user._physicsFlag = PhysicsFlag.target
  }

  createBrightnessMove(): void {
    this.brightnessMoveDirection = -this.brightnessMoveDirection
    this.brightnessMoveSpeed = randomFloat(...glow.changes)
    this.brightnessMoveCounter = 0
    this.brightnessMoveTime = randomFloat(...glow.holds)
    this.brightness = Math.max(0, Math.min(1, this.brightness))
  }

  override doPState(user: Game_Event): void {
    updateBezierContext(this.bezierContext, this.ltx, this.lty, this.rdx, this.rdy, user)
    if (this.brightness < 0 || this.brightness > 1) this.createBrightnessMove()
    else if (this.brightnessMoveCounter < this.brightnessMoveTime)
      this.brightnessMoveCounter += user.deltaTime()
    else this.brightness += this.brightnessMoveSpeed * this.brightnessMoveDirection
    dim(user.lighting(true, true), this.initLightAdd, this.brightness)
    dim(user.lighting(true, false), this.initLightMultiply, this.brightness)
  }
}

const colourOf = (light: Light | null): Colour => ({ r: light?.r ?? 0, g: light?.g ?? 0, b: light?.b ?? 0 })

function dim(light: Light | null, { r, g, b }: Colour, share: number): void {
  if (light) Object.assign(light, { r: r * share, g: g * share, b: b * share })
}

const crow = { sees: 400, gains: 0.4, fastest: [13, 17], leaning: 1.3 } as const

/** Sits there until the heroine comes near; then it is gone for good. */
export class SittingCrow extends ShownBehavior {
  declare state: number
  declare v: number
  /** Radians from straight up. */
  declare d: number
  declare topSpeed: number

  override initStatemMembers(user: Game_Event): void {
    this.state = this.v = this.d = this.topSpeed = 0
    user.requestStateChange()
    user.lockSkillInvincible()
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    if (this.state === 1) this.fly(user)
    else {
      user._vx = user._vy = 0
      if (user.pixelDistanceToPlayer() < crow.sees) this.flyUp(user)
    }
  }

  flyUp(user: Game_Event): void {
    this.state = 1
    this.topSpeed = randomFloat(...crow.fastest)
    this.d = randomFloat(-crow.leaning, crow.leaning)
    user.setCommonImage(';small_crow_fly')
    user.playPlayerRoundSe(randomElement(['crow_flap', 'crow_flap2', 'crow_flap3', 'crow_flap4'])!)
  }

  fly(user: Game_Event): void {
    this.v = Math.min(this.topSpeed, this.v + crow.gains)
    user._vx = Math.sin(this.d) * this.v
    user._vy = -Math.cos(this.d) * this.v
    user.setDirection(user._vx > 0 ? Direction.right : Direction.left)
    if (!user.isOutMapBound()) return
    user.setCommonImage('')
    user._enableHibernate = true
  }
}

const entrance = { effect: 59, every: 60 }

/** Somebody of the story appears, in lightning that doesn't end. */
export class Entrance extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.lockInvincible()
    user.requestAnimation(entrance.effect, { physicsPosition: true, z: 1 })
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.isFrameCounteDivide(entrance.every))
      user.requestAnimation(entrance.effect, { physicsPosition: true, z: 1 })
  }

  override leave(user: Game_Event): void {
    user.unlockInvincible()
  }
}

/** Only there to be in the way. */
abstract class StillBody extends ShownBehavior {
  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
  }
}

const roundBody = points(...makeRegularPolygon(150, 12).map(({ x, y }) => [x, y - 44] as const))

export class RoundBody extends StillBody {
  override initStatemMembers(user: Game_Event): void {
    user.setVertices(roundBody)
    user.requestStateChange()
    user.suspendGravity()
  }
}

/** A plasma ray destroys it: that knows it by its class. */
export class RaySeal extends Game_EventBehavior {
  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
  }
}

export class FixedBody extends StillBody {
  override initStatemMembers(user: Game_Event): void {
    user.lockSkillInvincible()
    user.fix = true
    user.requestStateChange()
  }
}

const wellInSight = -140

/** Sets off to the right once it is well in sight, and ends at planks and edges. */
export class Walker extends ShownBehavior {
  startMoving = false

  override initStatemMembers(user: Game_Event): void {
    const battleObject = user.battleObject()!
    battleObject.staggerImage = battleObject.movingImage
    user._physicsFlag = PhysicsFlag.ghost
  }

  override doPState(user: Game_Event): void {
    this.startMoving ||= user.isVisibleInScreen(wellInSight)
    if (this.startMoving) user.updateMoveSimple(false)
    const met = user.impactObject()
    if (met?.terrain && met.type !== TerrainType.solid) user.battleObject()!.hp = 0
  }
}
