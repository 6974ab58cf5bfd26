import { harder } from '../../../combatdata/byDifficulty.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { angleToHeroine } from '../../../spawned/angleToHeroine.ts'
import { type BoomPlan, Game_CommonBoom } from '../../../spawned/Game_CommonBoom.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { touchesSideBound } from '../../../statem/skills/endFlags.ts'

const flash: BoomPlan = {
  template: 307,
  damage: 23,
  staggerTime: 60,
  radiusPerScale: 140,
  scaleIncreasePerFrame: 0.1,
  boomEffectId: 200,
  maxExistTime: 25,
}
/** Slabs that nothing else breaks. */
const slabs: readonly (number | undefined)[] = [146, 153]

export class Game_FollowBulletBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return flash
  }

  override checkSameTeam(other: Game_CharacterBase): boolean {
    return !slabs.includes((other as Partial<Game_Event>).statemType?.()) && super.checkSameTeam(other)
  }
}

const hit = { staggerTime: 35, damage: 8, ...strikesAgain }
const homing: MissilePlan = { template: 306, hit, effect: 199, layer: 5, effectLayer: 6 }
const follows = 300
const shrinks = 60

/** Where bullets are sent, as their makers count it. */
export const Sent = { up: 2, left: 4, right: 6, down: 8 } as const

/** Angles of flight: 0 is up, and they grow clockwise. */
const up = 0
const right = Math.PI / 2
const down = Math.PI
const left = 1.5 * Math.PI

/** Turns after the heroine, slowly, and ends in a flash. */
export class Game_FollowBoomBullet extends Missile {
  declare _moveDir: number

  constructor(direction: number) {
    super(direction)
  }

  override get plan(): MissilePlan {
    return homing
  }

  override initialize(direction: number): void {
    super.initialize()
    this._moveDir = direction === Sent.right ? right : left
  }

  override initMembers(): void {
    super.initMembers()
    this._moveDir = up
  }

  override live(): void {
    this.glow()
    if (this._age >= follows + shrinks) this.requestRemove()
    else if (this._age > follows) {
      this.setScale((follows + shrinks - this._age) / shrinks)
      this.hold()
    } else {
      this.strike()
      this.updateMoveDir()
      this.flyTowards(this._moveDir, this.battleObject().maxMoveSpeed)
    }
  }

  updateMoveDir(): void {
    const target = angleToHeroine(this.physicsCenterX(), this.physicsCenterY())
    // the shorter way round
    if (Math.abs(target - this._moveDir) > Math.PI)
      this._moveDir += target > this._moveDir ? 2 * Math.PI : -2 * Math.PI
    const turn = harder(0.02, 0.006)
    this._moveDir += target > this._moveDir ? turn : -turn
  }

  override leave(): void {
    const boom = new Game_FollowBulletBoom()
    boom.placeAt(this.px, this.py)
    $gameMap.createCharacter(boom)
  }
}

const straight: MissilePlan = {
  template: 329,
  flag: PhysicsFlag.ghost,
  hit,
  effect: 199,
  layer: 5,
  effectLayer: 6,
}

/** Flies straight to the next wall. A blow sends it another way. */
export class Game_WallBoomBullet extends Game_FollowBoomBullet {
  override get plan(): MissilePlan {
    return straight
  }

  override initialize(direction: number): void {
    super.initialize(direction)
    if (direction === Sent.up) this._moveDir = up
    if (direction === Sent.down) this._moveDir = down
  }

  override live(): void {
    if (this.hasHitWall() || this.isOutMapBound()) {
      this.requestRemove()
      return
    }
    this.glow()
    this.strike()
    this.flyTowards(this._moveDir, harder(this.battleObject().maxMoveSpeed, 0.5))
  }

  override requestAttackForce(fx: number, fy: number): void {
    if (fx !== 0 && fy === 0) this._moveDir = fx > 0 ? right : left
    if (fy !== 0 && fx === 0) this._moveDir = fy > 0 ? down : up
  }

  /** Not at the end of the map. */
  override leave(): void {
    if (!touchesSideBound(this) && !this.isOutMapBound()) super.leave()
  }
}
