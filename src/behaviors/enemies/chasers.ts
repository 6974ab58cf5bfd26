import { byDifficulty, isHard } from '../../combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { type DriedFish, eatenBy } from '../DriedFish.ts'
import { Enemy } from './Enemy.ts'
import { Patroller, type PatrolPlan } from './Patroller.ts'

/** So far ahead they want ground. */
const probe = 48
/** In the air they slow down above their goal. */
const nearGoal = 96

interface Chase {
  prey: Game_CharacterBase
  /** Where it wants to be. */
  goal: number
  strength: number
  speed: number
  isFacingKept?: boolean
  /** In the air it goes on pushing against whatever is in its way. */
  pushesInAir?: boolean
  jump(): void
}

/** One step towards the goal: over gaps and whatever stands in the way, but not over the prey. */
function chase(user: Game_Event, { prey, goal, strength, speed, ...way }: Chase): void {
  const isLeft = user.px > goal
  const ahead = (pixels: number) => (isLeft ? -pixels : pixels)
  const run = (rate = 1) => user.performMove(strength, speed * rate, isLeft, !isLeft, way.isFacingKept)
  const isOnGround = user.isGrounding()
  if (!user.hitPreview(ahead(probe), -user.up)) {
    if (isOnGround) way.jump()
    else run(Math.abs(user.px - goal) > nearGoal ? 1 : 0.25)
    return
  }
  const found = user.hitPreview(ahead(speed), 0)
  if (!found || found.includes(prey) || (way.pushesInAir && !isOnGround)) run()
  else if (isOnGround) way.jump()
}

const mass = { hard: 3, usual: 0.7, easy: 0.7 }
const jumpsEvery = 20

/** Runs at the heroine, and past her. It never strikes: it pushes. */
export class BlackCat extends Enemy {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = byDifficulty(mass)
  }

  override doPState(user: Game_Event): void {
    if (user.isAttackOutControl() && user.noControlTime()) return
    this.updateJumpCD(user)
    this.controlMove(user)
  }

  controlMove(user: Game_Event): void {
    const prey = this.targetCharacter(user)
    const { moveStrength, maxMoveSpeed } = user.battleObject()!
    chase(user, {
      prey,
      goal: prey.px,
      strength: moveStrength + this.difficultySpeedStrengthAdd(),
      speed: maxMoveSpeed + this.difficultySpeedAdd(),
      isFacingKept: true,
      jump: () => this.executeJump(user, jumpsEvery, 'cat3jump'),
    })
  }

  targetCharacter(_user: Game_Event): Game_CharacterBase {
    return $gamePlayer
  }

  difficultySpeedAdd(): number {
    return isHard() ? 5 : 0
  }

  difficultySpeedStrengthAdd(): number {
    return isHard() ? 10 : 0
  }

  /** It turns where it slides to, not where it wants to go. */
  override detectState(user: Game_Event): void {
    user.smoothDirection(user.battleObject()!.maxMoveSpeed + (isHard() ? 5 : 0))
  }
}

const heroineAteFish = 167

/** Sits before a dried fish, whose event `factorA` names, and goes after whoever eats it. */
export class CalicoCat extends BlackCat {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    if (user.battleObject()!.factorB.length > 0) user.setInvertMode(true)
  }

  fish(user: Game_Event): Game_Event | undefined {
    return $gameMap.event(user.battleObject()!.factorA) as Game_Event | undefined
  }

  override doPState(user: Game_Event): void {
    const fish = this.fish(user)
    if (!fish) user.warn('there is no fish for it to watch')
    if (fish?.isDeath()) super.doPState(user)
    else user._vx = user._vy = 0
  }

  override targetCharacter(user: Game_Event): Game_CharacterBase {
    const { targetType } = this.fish(user)!.statemBehavior() as DriedFish
    const isHers =
      targetType === eatenBy.nobody ? $gameSwitches.value(heroineAteFish) : targetType === eatenBy.heroine
    return isHers ? $gamePlayer : $gameVozi
  }

  override difficultySpeedAdd(): number {
    return 7
  }

  override difficultySpeedStrengthAdd(): number {
    return 10
  }
}

const flowerFaceCat: PatrolPlan = {
  skill: 'cat4_attack',
  probe,
  reach: { x: 144, y: 60 },
  cooldownCut: difficulty => (difficulty > 0 ? 140 : difficulty < 0 ? -60 : 0),
}
const seesHerAt = 620
/** Where it stands: so far beside the heroine, give or take, and about as high as she. */
const station = { beside: 82, within: 20, level: 48 }
const speedAdd = { hard: 2, usual: 0, easy: 0 }
const jumpAdd = { hard: -2, usual: 0, easy: 0 }

/** Places itself beside the heroine, on any floor, and strikes. */
export class FlowerFaceCat extends Patroller {
  override get plan(): PatrolPlan {
    return flowerFaceCat
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = 2
    user.setFriction(3)
    user.setAirFriction(3)
  }

  override doPState(user: Game_Event): void {
    if (user.pixelDistanceToPlayer() <= seesHerAt) super.doPState(user)
  }

  override controlMove(user: Game_Event): void {
    const { moveStrength, maxMoveSpeed, jumpStrength } = user.battleObject()!
    const goal = $gamePlayer.px + ($gamePlayer.px > user.px ? -station.beside : station.beside)
    const jump = () => this.executeJump(user, 40, undefined, jumpStrength + byDifficulty(jumpAdd))
    if (Math.abs(user.px - goal) < station.within) {
      this.comeToHerLevel(user, jump)
      return
    }
    user.setImmueVground(false)
    chase(user, {
      prey: $gamePlayer,
      goal,
      jump,
      pushesInAir: true,
      strength: moveStrength,
      speed: maxMoveSpeed + byDifficulty(speedAdd),
    })
  }

  /** On the higher difficulties it also comes down through planks. */
  comeToHerLevel(user: Game_Event, jump: () => void): void {
    const below = user.isGrounding() ? user.py - $gamePlayer.py : 0
    if (below > station.level) jump()
    else if (isHard() && below < -station.level) user.setImmueVground(true)
    else user.faceToPlayer()
  }
}
