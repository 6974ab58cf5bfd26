import { endless } from '../../combatdata/BuffedObject.ts'
import { harder } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { travellers } from '../../map/TravelTemp.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis, PhysicsFlag, TerrainType } from '../../physics/body/collisionClasses.ts'
import { tempCharacter } from '../../statem/hits/tempCharacter.ts'
import { distanceX, Enemy, giveSign, middleDistance, RootedEnemy, strike, towardsPlayer } from './Enemy.ts'
import { Flyer } from './Flyer.ts'
import { Game_FollowBoomBullet } from './missiles/lightBullets.ts'

const throwsEarlier = { hard: 60, usual: 30, easy: 0 }
const showsWait = (user: Game_Event, skill: string) =>
  user.showAttackCd(skill, throwsEarlier.usual, throwsEarlier.hard)

const isAtWall = (user: Game_Event) => user.impactAlong(Axis.horizontal) !== null

const lion = { keepsAway: 240, backsOffFor: 40, standsFor: 300 }
const doing = { attacking: 0, backingOff: 1 }

/** Throws discs at whoever isn't near, and backs off from whoever is. */
export class DiscLion extends Enemy {
  state = doing.attacking
  backwardTime = 0
  backwardCD = 0

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    user.m = 4
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    showsWait(user, 'lion_attack')
    if (this.state === doing.backingOff) this.backOff(user)
    else this.attack(user)
  }

  attack(user: Game_Event): void {
    if (this.backwardCD > 0) this.backwardCD -= user.deltaTime()
    if (user.pixelDistanceToPlayer() > lion.keepsAway || this.backwardCD > 0) {
      user.faceToPlayer()
      strike(user, 'lion_attack', throwsEarlier)
    } else {
      this.state = doing.backingOff
      this.backwardTime = lion.backsOffFor
    }
  }

  backOff(user: Game_Event): void {
    user.updateMoveSimple(user.px < $gamePlayer.px)
    this.backwardTime -= user.deltaTime()
    if (this.backwardTime > 0 && !isAtWall(user)) return
    this.state = doing.attacking
    this.backwardCD = lion.standsFor
  }
}

const bombCat = { sees: 1000, behind: 20 }

/** Whether there is a floor so far to the side, planks included, and no deeper than that. */
function hasFloor(user: Game_Event, x: number, depth: number): boolean {
  const shape = tempCharacter(PhysicsFlag.ghost)
  shape.setHitRect({ l: user.hitOffsetL(), t: 0, r: user.hitOffsetR(), b: depth })
  shape.placeAt(user.px + x, user.py)
  const grounds: readonly number[] = [TerrainType.solid, TerrainType.plank]
  return shape.hitPreviewAntiVGround()?.some(({ type }) => grounds.includes(type)) ?? false
}

/** Flies to and fro over a floor, and lets bombs fall on it. */
export class BombCat extends Flyer {
  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
  }

  override doPState(user: Game_Event): void {
    this.hover(user)
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    showsWait(user, 'drop_small_bomb')
    const behind = this.isTriggerLeft ? bombCat.behind : -bombCat.behind
    const hasLeftFloor = !hasFloor(user, 0, bombCat.sees) && hasFloor(user, behind, bombCat.sees)
    if (isAtWall(user) || hasLeftFloor) this.isTriggerLeft = !this.isTriggerLeft
    else user.updateMoveSimple(this.isTriggerLeft)
    strike(user, 'drop_small_bomb', throwsEarlier)
  }
}

const pollenReach = 196

/** Sends out pollen when the heroine comes near. */
export class PoisonFlower extends RootedEnemy {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user._physicsFlag = PhysicsFlag.ghost
  }

  override act(user: Game_Event): void {
    if (middleDistance(user, $gamePlayer) < pollenReach)
      user.requestBodyAttack(user.difficultySkillName('strange_flower_attack'))
  }
}

const blackFlowerSees = 550

/** Sends a bud after the heroine. */
export class BlackFlower extends RootedEnemy {
  override act(user: Game_Event): void {
    if (user.pixelDistanceToPlayer() > blackFlowerSees) return
    if (user.requestBodyAttack('black_flower_attack')) giveSign(user)
  }
}

const boneCat = { sees: 640, comesTo: 320, probe: 100, throwsEarlier: { hard: 20, usual: 10, easy: 0 } }

/** Keeps throwing bones, as near as its ledge lets it. */
export class BoneCat extends Enemy {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = 6
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    user.faceToPlayer()
    if (user.pixelDistanceToPlayer() >= boneCat.sees) return
    strike(user, 'bone_cat_attack', boneCat.throwsEarlier)
    const ahead = towardsPlayer(user, boneCat.probe)
    if (distanceX(user) > boneCat.comesTo && user.hitPreview(ahead, 1) && !user.hitPreview(ahead, 0))
      user.updateMoveSimple(user.px > $gamePlayer.px)
  }
}

const octagon = [
  [18, -44],
  [44, -18],
  [44, 18],
  [18, 44],
  [-18, 44],
  [-44, 18],
  [-44, -18],
  [-18, -44],
].map(([x, y]) => ({ x: x!, y: y! }))
const feelsAt = 100
const bristlesAfter = () => harder(90, 20)

/** Whoever comes near makes it bristle. */
export class BristlingBall extends RootedEnemy {
  isInAttackState = false
  attackWait = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setVertices(octagon)
    user.battleObject()!.addBuff('anti_stagger', endless, 1)
  }

  /** It winds up whatever befalls it. */
  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.isBodyAttacking()) return
    const isNear = travellers().some(other => middleDistance(user, other) < feelsAt)
    if (isNear && !this.isInAttackState) {
      this.isInAttackState = true
      this.attackWait = 0
    }
    if (this.isInAttackState) this.windUp(user)
  }

  windUp(user: Game_Event): void {
    const length = bristlesAfter()
    if (this.attackWait < length) {
      this.attackWait += user.deltaTime()
      user.setSpecProgress(this.attackWait / length)
      return
    }
    this.isInAttackState = false
    user.clearSpecProgress()
    user.requestBodyAttack('needle_ball_attack')
  }
}

const turret = { every: 400, muzzle: 40 }

/** Fires by the clock, whoever is there. */
export class TurretHead extends Enemy {
  generateCounter = 0

  override doPState(user: Game_Event): void {
    if (!user.noControlTime()) user._vx = user._vy = 0
    if (this.generateCounter >= turret.every) this.fire(user)
    else {
      this.generateCounter += user.deltaTime()
      user.setSpecProgress(this.generateCounter / turret.every)
    }
  }

  fire(user: Game_Event): void {
    this.generateCounter = 0
    user.clearSpecProgress()
    const direction = user.direction()
    const bullet = new Game_FollowBoomBullet(direction)
    const muzzle = direction === Direction.left ? -turret.muzzle : turret.muzzle
    bullet.placeAt(user.physicsCenterX() + muzzle, user.physicsCenterY())
    $gameMap.createCharacter(bullet)
  }
}
