import { Eye, stateOfEye } from '../behaviors/bosses/theWall/eyeStates.ts'
import { Game_WallRat } from '../behaviors/bosses/theWall/missiles.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gameSystem } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Vozi } from '../model/Game_Vozi.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { AiState } from './aiStates.ts'
import { panJump, panStrike } from './partnerSkills.ts'
import { ScriptedCompanion } from './ScriptedCompanion.ts'
import { Game_VoziBombPartner } from './weapons/Game_VoziBombPartner.ts'

/** The event that is the eye. */
const evilWallFightBoss = 22
/** Steps that a bomb takes her. */
const evilWallFightBombMaxTime = 600
const nobody = -1
const enemies = 1

const bomb = { skill: 'vozi_throw_bomb_partner_wall', usual: 'vozi_throw_bomb_partner' } as const
/** Where she waits, and how far to the right she still throws and looks after rats. */
const post = { x: 100, within: 200 } as const
const superLeap = 'vozi_zxc_partner'
const leapWaits = 180
const unease = { balloon: 3, every: 120 } as const

/** From the wall, where she strikes its eye. */
const beside = 48
const far = { beyond: 580, skill: 'vozi_reverse_dash' } as const
const middle = { beyond: 230, below: 1000, skill: 'vozi_fan_dash_partner' } as const
const near = {
  within: 100,
  below: 700,
  skills: [
    panJump,
    'vozi_fan_down_partner',
    'vozi_fan_normal_partner',
    'vozi_fan_partner',
    superLeap,
    panStrike,
  ],
} as const

const flyingBombs = () => $gameMap.madeOf(Game_VoziBombPartner)

/** Holds the left end of the Wall's room: she deals with its rats, and throws a bomb whenever one is ready. */
export class WallFighter extends ScriptedCompanion {
  /** Steps for which she has worked on the next bomb. */
  declare bombReadyTime: number

  override initMembers(): void {
    super.initMembers()
    this.bombReadyTime = 0
  }

  startWallFight(this: Game_Vozi): void {
    this.bombReadyTime = 0
    this._aiState = AiState.stoneWall
    this._physicsFlag = PhysicsFlag.unit
  }

  endWallFight(this: Game_Vozi): void {
    this.resetAIState()
    $gameMap.clearSpecProgress()
  }

  // ---- the bomb ----

  /** In each step, whatever else she does. */
  processEvilWallBomb(this: Game_Vozi): void {
    const bombs = flyingBombs()
    if (this.isTobrelMode()) {
      for (const bomb of bombs) bomb._battleTeam = enemies
      this.showUnease()
      return
    }
    this.lockBombCd()
    if (stateOfEye(evilWallFightBoss) === Eye.dazed) {
      this.bombReadyTime = 0
      return
    }
    const isOut = bombs.length > 0
    if (!isOut && this.bombReadyTime < evilWallFightBombMaxTime) {
      this.bombReadyTime++
      $gameMap.setSpecProgress(this.bombReadyTime / evilWallFightBombMaxTime)
    } else if (!isOut && this.px < post.within && this.isGrounding()) this.throwAtWall()
    else $gameMap.clearSpecProgress()
  }

  showUnease(this: Game_Vozi): void {
    if ($gameSystem.frameCount() % unease.every === 0) this.requestBalloon(unease.balloon)
  }

  private throwAtWall(this: Game_Vozi): void {
    this.setDirection(Direction.right)
    this.endCd(bomb.skill)
    if (this.requestBodyAttack(bomb.skill)) this.bombReadyTime = 0
  }

  /** Her usual one would go off at once. */
  lockBombCd(this: Game_Vozi): void {
    this.setCD(bomb.skill, 2)
    this.setCD(bomb.usual, 100)
  }

  // ---- her post ----

  processEvilWall(this: Game_Vozi): void {
    this.chooseWallTarget()
    const id = this._currentFollowTarget
    const target = id === nobody ? undefined : this.targetIdToObject(id)
    let goal: number = post.x
    if (target && id === evilWallFightBoss) {
      goal = target.px - beside
      if (this.strikeEye(Math.abs(goal - this.px))) return
    } else if (target) {
      goal = target.px
      this.strikeRat()
    }
    if (!this.isAbove(goal)) this.commonDirectionMove(this.px > goal ? Direction.left : Direction.right)
  }

  private chooseWallTarget(this: Game_Vozi): void {
    const state = stateOfEye(evilWallFightBoss)
    if (this.isTobrelMode()) this._currentFollowTarget = nobody
    else if (state === Eye.dazed) this._currentFollowTarget = evilWallFightBoss
    else if (state !== Eye.waits) this._currentFollowTarget = this.lastRat()?.eventId() ?? nobody
  }

  private lastRat(): Game_CharacterBase | undefined {
    return $gameMap.madeOf(Game_WallRat).findLast(rat => rat.px < post.within)
  }

  private strikeRat(this: Game_Vozi): void {
    if (flyingBombs().length > 0) this.setCD(superLeap, leapWaits)
    this.processTargetAttack(this.isAttackCD(panStrike), this.isAttackCD(panJump))
  }

  /** Answers whether that is all for this step. */
  private strikeEye(this: Game_Vozi, distance: number): boolean {
    if (distance > far.beyond) {
      // her back dash carries her to the right
      this.setDirection(Direction.left)
      this.clearCd()
      this.requestBodyAttack(far.skill)
    } else if (distance > middle.beyond && this.py > middle.below) {
      this.setDirection(Direction.right)
      this.requestBodyAttack(middle.skill)
    } else if (distance < near.within && this.py > near.below) {
      this.setDirection(Direction.right)
      return near.skills.some(skill => this.requestBodyAttack(skill))
    }
    return false
  }
}
