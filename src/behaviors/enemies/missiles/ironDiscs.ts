import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'

const disc: MissilePlan = { template: 90, flag: PhysicsFlag.crowd, shape: makeRegularPolygon(33, 16) }
const skill = 'iron_pie_attack'
const crawls = 240
const flies = 1200
const spin = 0.5

const ways = [
  { x: 0, y: -1 },
  { x: 1, y: 0 },
  { x: 0, y: 1 },
  { x: -1, y: 0 },
] as const
const [right, left] = [1, 3]
const turned = (way: number, quarters: number) => (way + quarters + ways.length) % ways.length

/** Crawls along floors, walls and ceilings: who looks to the right has them at the right hand. */
export class Game_IronPie extends Missile {
  /** Of `ways`: up, right, down, left. */
  declare _runningDirection: number

  override get plan(): MissilePlan {
    return disc
  }

  override initMembers(): void {
    super.initMembers()
    this._runningDirection = 0
  }

  setRunningDirection(way: number): void {
    this._runningDirection = way
  }

  override live(): void {
    this.suspendGravity()
    this.suspendFriction()
    const isFree = !this.isAttackOutControl() && !this.noControlTime()
    if (isFree) this.updateRunningDirection()
    if (isFree && !this.isBodyAttacking()) this.requestBodyAttack(skill)
    this.setRotation(this.rotation() + spin * this.ahead())
    const { t, b } = this.hitOffsets()
    const isOutside = this.py - t >= $gameMap.pixelHeight() || this.py + b < 0
    if (isOutside || this._age >= crawls) this.requestRemove()
  }

  /** Along the ground, up a wall that is in the way, and round an edge behind which the ground goes on. */
  updateRunningDirection(): void {
    const speed = this.battleObject().maxMoveSpeed
    const front = ways[this._runningDirection]!
    const ground = ways[turned(this._runningDirection, this.ahead())]!
    const isFree = (way: { x: number; y: number }, steps: number) =>
      this.hitPreview(way.x * steps, way.y * steps) === null
    if (isFree(ground, speed)) {
      this.flyStraight(ground.x * speed, ground.y * speed)
      if (!isFree(front, -speed)) this._runningDirection = turned(this._runningDirection, this.ahead())
    } else if (isFree(front, speed)) this.flyStraight(front.x * speed, front.y * speed)
    else this._runningDirection = turned(this._runningDirection, -this.ahead())
  }

  override updateSpecialGrounding(): void {}
  override performTerrainDamage(): void {}
}

/** Thrown by the lion; where it lands, two go on from there. */
export class Game_IronPieThrow extends Missile {
  declare _hasSplit: boolean

  override get plan(): MissilePlan {
    return disc
  }

  override initMembers(): void {
    super.initMembers()
    this._hasSplit = false
  }

  override live(): void {
    this.suspendFriction()
    if (this._hasSplit || this._age >= flies) {
      this.requestRemove()
      return
    }
    if (this.isAttackOutControl() || this.noControlTime()) return
    this.updateMoveSimple(this.direction() === Direction.left)
    if (!this.isBodyAttacking()) this.requestBodyAttack(skill)
    if (this.isGrounding()) this.split()
  }

  split(): void {
    this._hasSplit = true
    const discs = [left, right].map(way => {
      const half = new Game_IronPie()
      half.setRunningDirection(way)
      half.setDirection(way === left ? Direction.left : Direction.right)
      half.placeAt(this.px, this.py)
      return half
    })
    $gameMap.createCharacters(...discs)
  }

  override shouldUseImmuePhysicsObject(): boolean {
    return true
  }

  override performTerrainDamage(): void {}
}
