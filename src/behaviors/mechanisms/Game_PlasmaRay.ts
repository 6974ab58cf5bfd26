import { block } from '../../combatdata/shapes.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'

const ray: MissilePlan = { template: 312 }
const size = { long: 48, thick: 15 }
/** Steps after each turn in which nothing stops it. */
const passes = 10
const fresh = 15
const red = ';plasma_ray_red'
const target = 145

const isHers = (body: Game_CharacterBase) => body.eventId() === -1 || body.eventId() === -2
const isTarget = (body: Game_CharacterBase) => (body as Partial<Game_Event>).statemType?.() === target

/** Opens what it was made for. A blow splits it into two red rays, and those can be sent about. */
export class Game_PlasmaRay extends Missile {
  declare _dirX: number
  declare _dirY: number
  declare _hasDoubled: boolean
  /** Steps since it last turned. */
  declare _beforeDestoryTime: number

  override get plan(): MissilePlan {
    return ray
  }

  override initMembers(): void {
    super.initMembers()
    this._dirX = 0
    this._dirY = 0
    this._hasDoubled = false
    this._beforeDestoryTime = 0
  }

  setupDir(x: number, y: number, hasDoubled = false): void {
    this._hasDoubled = hasDoubled
    if (hasDoubled) this.setCommonImage(red)
    this.resetDir(x, y)
  }

  resetDir(x: number, y: number): void {
    if (x !== this._dirX || y !== this._dirY) this._beforeDestoryTime = 0
    this._dirX = x
    this._dirY = y
    const isUpright = x === 0 && y !== 0
    this.setVertices(isUpright ? block(size.thick, size.long) : block(size.long, size.thick))
    this.setRotation(isUpright ? Math.PI / 2 : 0)
  }

  override live(): void {
    this._beforeDestoryTime += this.deltaTime()
    const met = this.overlapped()
    const opened = met.find(body => isTarget(body) && !body.isDeath())
    if (opened) {
      opened.battleObject()!.hp = 0
      this.playPlayerRoundSe('Paralyze1')
    }
    const isStopped = this._beforeDestoryTime >= passes && met.some(body => this.isStoppedBy(body))
    if (isStopped || this.isOutMapBound()) this.requestRemove()
    const speed = this.battleObject().maxMoveSpeed
    this.fly(this._dirX * speed, this._dirY * speed)
  }

  isStoppedBy(body: Game_CharacterBase): boolean {
    return !isHers(body) && (body.terrain || body.fix || !body.battleObject()?.isMonster)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    if (this._hasDoubled || this.isRemove()) return
    const rays = [-1, 1].map(side => {
      const half = new Game_PlasmaRay()
      half.setupDir(side * this._dirY, side * this._dirX, true)
      half.placeAt(this.px, this.py)
      half.battleObject().addBuff('unvisible_invincible', fresh, 1)
      return half
    })
    $gameMap.createCharacters(...rays)
    this.requestRemove()
  }

  override requestAttackForce(...push: Parameters<Missile['requestAttackForce']>): void {
    super.requestAttackForce(...push)
    const [fx, fy] = push
    if (this._hasDoubled && (fx === 0) !== (fy === 0)) this.resetDir(Math.sign(fx), Math.sign(fy))
  }
}
