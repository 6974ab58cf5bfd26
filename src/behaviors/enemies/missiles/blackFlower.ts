import { harder } from '../../../combatdata/byDifficulty.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'

const seed: MissilePlan = { template: 235, effect: 154 }
const rises = 300

/** Rises, and sends blades to both sides. */
export class Game_BlackFlowerBall extends Missile {
  declare _bladeCounter: number

  override get plan(): MissilePlan {
    return seed
  }

  override initMembers(): void {
    super.initMembers()
    this._bladeCounter = harder(30, -5)
  }

  /** Its time stands still while it can't do anything. */
  override doPState(): void {
    this.suspendGravity()
    if (!this.isAttackOutControl()) super.doPState()
  }

  override live(): void {
    if (this._age > rises) {
      this.requestRemove()
      return
    }
    this.glow()
    if (this.noControlTime()) return
    this.fly(0, -this.battleObject().maxMoveSpeed)
    this._bladeCounter += this.deltaTime()
    if (this._bladeCounter < harder(60, -10)) return
    this._bladeCounter = 0
    this.shed()
  }

  shed(): void {
    const blades = [Direction.right, Direction.left].map(direction => {
      const blade = new Game_BlackFlowerProp()
      blade.placeAt(this.px, this.py)
      blade.setDirection(direction)
      blade.dir2Mirror()
      return blade
    })
    $gameMap.createCharacters(...blades)
    this.playPlayerRoundSe(randomElement(['black_flower_prop1', 'black_flower_prop2', 'black_flower_prop3'])!)
  }
}

const leaf: MissilePlan = {
  template: 236,
  flag: PhysicsFlag.ghost,
  shape: outlines.flowerBlade,
  hit: { staggerTime: 35, damage: 12, ...strikesAgain },
}
const knockedAside = 7

/** Flies back first, until it meets a wall. */
export class Game_BlackFlowerProp extends Missile {
  override get plan(): MissilePlan {
    return leaf
  }

  override live(): void {
    this.suspendGravity()
    this.executeFrictionY()
    this.strike()
    if (this.isAttackOutControl() || this.noControlTime()) return
    if (this.hasHitWall() || this.isOutMapBound()) this.requestRemove()
    else this.fly(-this.ahead() * harder(this.battleObject().maxMoveSpeed, 0.5), 0)
  }

  override requestAttackForce(...push: Parameters<Missile['requestAttackForce']>): void {
    super.requestAttackForce(...push)
    if (push[0] === 0) this.setNoControlTime(knockedAside)
  }
}
