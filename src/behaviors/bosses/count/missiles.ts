import { harder, isHard } from '../../../combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { angleToHeroine } from '../../../spawned/angleToHeroine.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'
import { floorOfHall } from '../butler/missiles.ts'

const wave = { damage: 15, staggerTime: 35 } as const

const blade: MissilePlan = { template: 224, shape: outlines.moonBlade, hit: wave }
/** Half of the angle over which a fan of them spreads. */
const spread = { usual: 0.6, hard: 0.7 } as const
const knockedAside = 7
const quarter = Math.PI / 2

/** A slice of moonlight. Two or three strokes break it. */
export class Game_DraculaProp extends Missile {
  declare _fullMoon: boolean

  override get plan(): MissilePlan {
    return blade
  }

  override initMembers(): void {
    super.initMembers()
    this._fullMoon = false
  }

  setFullMoon(on: boolean): void {
    this._fullMoon = on
  }

  /** Member `index` of a fan of `count`, about an angle that is counted clockwise from above. */
  setCreationOrder(x: number, y: number, index: number, count: number, angle: number): void {
    this.placeAt(x, y)
    const half = isHard() ? spread.hard : spread.usual
    const aside = count > 1 ? (index / (count - 1)) * 2 * half - half : 0
    this.pointTo(angle + quarter + aside)
  }

  /** It is drawn flying to the left. */
  initSetDirection(direction: number): void {
    if (direction === 6) this.pointTo(Math.PI)
  }

  private pointTo(rotation: number): void {
    this.setRotation(rotation)
    this.applyVerticesRotation()
  }

  override live(): void {
    this.suspendGravity()
    this.strike()
    if (this.isAttackOutControl() || this.noControlTime()) return
    const angle = this.rotation() - quarter
    const speed = harder(this.battleObject().maxMoveSpeed, 2) + (this._fullMoon ? 2 : 0)
    this.flyTowards(angle, speed)
    this.removeOutside()
  }

  override beHit(...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    if (this.beHitNum() >= (isHard() ? 3 : 2)) this.battleObject().hp = 0
  }

  override requestAttackForce(...push: Parameters<Missile['requestAttackForce']>): void {
    super.requestAttackForce(...push)
    const [fx, fy] = push
    if (fx === 0 && fy !== 0) this.setNoControlTime(knockedAside)
  }
}

const surf: MissilePlan = { template: 225, shape: outlines.surf, hit: wave }

/** Rolls over the floor from where he comes down; who stands close to him is under its arch. */
export class Game_DraculaBullet extends Missile {
  override get plan(): MissilePlan {
    return surf
  }

  override live(): void {
    this.suspendGravity()
    this._vy = 0
    this.strike()
    if (this.isAttackOutControl() || this.noControlTime()) return
    this.fly(this.ahead() * harder(this.battleObject().maxMoveSpeed, 2), 0)
    this.removeOutside()
  }
}

const mark: MissilePlan = { template: 223, flag: PhysicsFlag.ghost, isUntouchable: true }
const marked = 60

/** His answer to a blow: a column of light stands where the heroine was. */
export class Game_DraculaBeHitLaser extends Missile {
  override get plan(): MissilePlan {
    return mark
  }

  override initialize(): void {
    super.initialize()
    this.placeAt($gamePlayer.physicsCenterX(), floorOfHall)
  }

  setupBossEventId(id: number): void {
    this.setOwner(id)
  }

  override live(): void {
    this.hold()
    if (this._age < marked) return
    this.requestRemove()
    const boss = this.owner()
    if (boss && !boss.isDeath())
      for (let row = 0; row <= $gameMap.height(); row++)
        boss.createBulletDirectly(this.px, row * $gameMap.tileHeight(), 'dracula_blood_laser')
    this.playPlayerRoundSe('wall_laser')
  }
}

const cup: MissilePlan = { template: 289, flag: PhysicsFlag.ghost, isUntouchable: true, layer: 0.8 }
const thrown = { vx: -12, vy: -3, friction: 0.1 } as const
const tips = { steps: 20, slowly: 30 } as const
const breaks = { image: ';dracula_cup_break', steps: 14, sound: 'dracula_cup_break' } as const

/** The cup that he lets fall as he stands up. */
export class Game_DraculaCup extends Missile {
  declare _startCounter: number
  declare _removeCounter: number
  /** It lies in pieces. */
  declare _startRemove: boolean

  override get plan(): MissilePlan {
    return cup
  }

  override initialize(): void {
    super.initialize()
    this.setFriction(thrown.friction)
    this.setAirFriction(thrown.friction)
    this._vx = thrown.vx
    this._vy = thrown.vy
  }

  override initMembers(): void {
    super.initMembers()
    this._startCounter = this._removeCounter = 0
    this._startRemove = false
  }

  override live(): void {
    if (this.isGrounding() && !this._startRemove) {
      this._startRemove = true
      this.setCommonImage(breaks.image)
      this.requestStateChange()
      this._vx = 0
      this.setRotation(0)
      this.playPlayerRoundSe(breaks.sound)
    } else if (this._startCounter < tips.steps) {
      this._startCounter += this.deltaTime()
      this.setRotation(-this._startCounter / tips.slowly)
    }
    if (!this._startRemove) return
    if (this._removeCounter < breaks.steps) this._removeCounter += this.deltaTime()
    else this.pauseFrameAnimation()
  }
}

/** From where he sends his blades, and at what angle the heroine is from there. */
export const launchPoint = (user: Game_CharacterBase) => ({
  x: user.physicsCenterX() + 30 * user.ahead(),
  y: user.physicsCenterY() - 15,
})

export function aimOfBlades(user: Game_CharacterBase): number {
  const { x, y } = launchPoint(user)
  return angleToHeroine(x, y)
}
