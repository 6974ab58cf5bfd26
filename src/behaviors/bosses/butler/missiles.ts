import { atDifficulty, harder } from '../../../combatdata/byDifficulty.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { Game_BossRecover } from '../../../map/pickups/Game_BossRecover.ts'
import { Axis, PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { send } from '../../../spawned/sending.ts'

const bat: MissilePlan = { template: 222, flag: PhysicsFlag.ghost, isUntouchable: true }
const appears = { steps: 65, image: ';volmira_lockon' } as const
const bite = { skill: 'dracula_doll_small_attack', faster: 1.5 } as const
const turnsAfter = 20
const expires = 125
/** What a bat that nobody has caught is worth to the butler, by difficulty. */
const worth: ReadonlyMap<number, number> = new Map([
  [-1, 10],
  [0, 20],
  [0.5, 30],
  [1, 40],
])

/** A part of the butler: goes to and fro on a height of its own until its time is over. */
export class Game_DraculaDollSmall extends Missile {
  declare _removeCounter: number
  declare _maxExistTime: number
  declare _skillCD: number
  declare _directionChangeCD: number
  declare _beforeStartedTime: number
  /** It may be struck, and strikes. */
  declare _beforeStarted: boolean

  override get plan(): MissilePlan {
    return bat
  }

  override initialize(): void {
    super.initialize()
    this.setCommonImage(appears.image)
  }

  override initMembers(): void {
    super.initMembers()
    this._removeCounter = this._maxExistTime = 0
    this._skillCD = this._directionChangeCD = 0
    this._beforeStartedTime = 0
    this._beforeStarted = false
  }

  setBossEventId(id: number): void {
    this.setOwner(id)
  }

  setMaxExistTime(steps: number): void {
    this._maxExistTime = steps
  }

  override live(): void {
    this.suspendGravity()
    this._vy = 0
    if (!this._beforeStarted) this.getReady()
    else if (this.isAttackOutControl()) return
    else if (this._removeCounter >= this._maxExistTime) this.expire()
    else this.flutter()
  }

  private getReady(): void {
    this._vx = 0
    this._beforeStartedTime += this.deltaTime()
    if (this._beforeStartedTime <= appears.steps) return
    this._beforeStarted = true
    this.unlockSkillInvincible()
    this.resetCommonImage()
    this.requestStateChange()
  }

  private expire(): void {
    const battleObject = this.battleObject()
    battleObject.deathAnimation = expires
    battleObject.hp = 0
    const orb = new Game_DraculaDollRecover()
    orb.setupBossId(this._ownerId, atDifficulty(worth))
    send(orb, this.physicsCenterX(), this.physicsCenterY())
  }

  private flutter(): void {
    const time = this.deltaTime()
    this._removeCounter += time
    this._directionChangeCD += time
    const isAtWall = this.impactObject()?.terrain && this._impactDirection === Axis.horizontal
    if (isAtWall && this._directionChangeCD > turnsAfter) {
      this._directionChangeCD = 0
      this.setDirection(this.direction() === Direction.left ? Direction.right : Direction.left)
    }
    if (this._skillCD > harder(95, -20)) {
      if (this.requestBodyAttack(bite.skill)) this._skillCD = 0
    } else if (!this.isBodyAttacking()) this._skillCD += time
    const isLeft = this.direction() === Direction.left
    this.updateMoveSimple(isLeft, this.isBodyAttacking() ? bite.faster : 1, true)
  }
}

/** What is left of a bat flies back to him. */
export class Game_DraculaDollRecover extends Game_BossRecover {
  override displayAnimationId(): number {
    return 68
  }

  override recoverAnimationId(): number {
    return 69
  }
}

const mark: MissilePlan = { template: 223, flag: PhysicsFlag.ghost, isUntouchable: true }
const above = { floor: 20, middle: -40 } as const

/** Marks where the heroine was. Lightning comes down there, and runs along the floor to both sides. */
export class Game_DraculaDollThunder extends Missile {
  override get plan(): MissilePlan {
    return mark
  }

  override initialize(): void {
    super.initialize()
    this.setScale(2)
    this.placeAt($gamePlayer.physicsCenterX(), $gamePlayer.physicsCenterY())
  }

  setupBossEventId(id: number): void {
    this.setOwner(id)
  }

  override live(): void {
    this.hold()
    if (this._age >= harder(70, -20)) this.strikeDown()
  }

  private strikeDown(): void {
    this.requestRemove()
    const boss = this.owner()
    if (!boss || boss.isDeath()) return
    const middle = $gameMap.centerY()
    boss.createBulletDirectly(this.px, middle - above.middle, 'dracula_doll_thunder')
    const count = round(harder(5, 1))
    for (let i = 0; i < count; i++)
      boss.createBulletDirectly(this.px, floorOfHall - above.floor, 'dracula_doll_thunder_bullet', i, count)
    this.playPlayerRoundSe(randomElement(['Thunder3', 'Thunder4'])!)
  }
}

export const floorOfHall = 968
