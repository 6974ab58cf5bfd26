import { Eye, stateOfEye } from '../../behaviors/bosses/theWall/eyeStates.ts'
import { Game_WallRat } from '../../behaviors/bosses/theWall/missiles.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'
import { panJump, panStrike } from '../partnerSkills.ts'
import { Game_VoziBombPartner } from '../weapons/Game_VoziBombPartner.ts'
import type { CompanionState } from './CompanionState.ts'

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
/** Pixels ahead that she looks for something to leap over. */
const lookAhead = 20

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

/** Holds the left end of the Wall's room: she deals with its rats, and throws a bomb whenever one is ready. */
export const throwsBombsAtWall: CompanionState = {
  enter(she) {
    she.bombReadyTime = 0
  },

  always(she) {
    const bombs = flyingBombs()
    if (she.isTobrelMode()) {
      for (const bomb of bombs) bomb._battleTeam = enemies
      she.showUnease()
      return
    }
    lockBombs(she)
    if (stateOfEye(evilWallFightBoss) === Eye.dazed) {
      she.bombReadyTime = 0
      return
    }
    const isOut = bombs.length > 0
    if (!isOut && she.bombReadyTime < evilWallFightBombMaxTime) {
      she.bombReadyTime++
      $gameMap.setSpecProgress(she.bombReadyTime / evilWallFightBombMaxTime)
    } else if (!isOut && she.px < post.within && she.isGrounding()) throwBomb(she)
    else $gameMap.clearSpecProgress()
  },

  act(she) {
    she._currentFollowTarget = chooseTarget(she)
    const id = she._currentFollowTarget
    const target = id === nobody ? undefined : she.targetIdToObject(id)
    let goal: number = post.x
    if (target && id === evilWallFightBoss) {
      goal = target.px - beside
      if (strikeEye(she, Math.abs(goal - she.px))) return
    } else if (target) {
      goal = target.px
      strikeRat(she)
    }
    if (!she.isAbove(goal)) runTo(she, goal)
  },
}

const flyingBombs = () => $gameMap.madeOf(Game_VoziBombPartner)

/** Her usual one would go off at once. */
function lockBombs(she: Game_Vozi): void {
  she.setCD(bomb.skill, 2)
  she.setCD(bomb.usual, 100)
}

function throwBomb(she: Game_Vozi): void {
  she.setDirection(Direction.right)
  she.endCd(bomb.skill)
  if (she.requestBodyAttack(bomb.skill)) she.bombReadyTime = 0
}

/** Before the fight, whom she had last. */
function chooseTarget(she: Game_Vozi): number {
  const state = stateOfEye(evilWallFightBoss)
  if (she.isTobrelMode()) return nobody
  if (state === Eye.dazed) return evilWallFightBoss
  return state === Eye.waits ? she._currentFollowTarget : (lastRat()?.eventId() ?? nobody)
}

/** She leaps as she runs. */
function runTo(she: Game_Vozi, x: number): void {
  const isLeft = she.px > x
  she.updateMoveSimple(isLeft)
  if (she.isGrounding() && she.hitPreview(isLeft ? -lookAhead : lookAhead, 0)) she.jump()
}

const lastRat = () => $gameMap.madeOf(Game_WallRat).findLast(rat => rat.px < post.within)

function strikeRat(she: Game_Vozi): void {
  if (flyingBombs().length > 0) she.setCD(superLeap, leapWaits)
  she.processTargetAttack(she.isAttackCD(panStrike), she.isAttackCD(panJump))
}

/** Answers whether that is all for this step. */
function strikeEye(she: Game_Vozi, distance: number): boolean {
  if (distance > far.beyond) {
    // her back dash carries her to the right
    she.setDirection(Direction.left)
    she.clearCd()
    she.requestBodyAttack(far.skill)
  } else if (distance > middle.beyond && she.py > middle.below) {
    she.setDirection(Direction.right)
    she.requestBodyAttack(middle.skill)
  } else if (distance < near.within && she.py > near.below) {
    she.setDirection(Direction.right)
    return near.skills.some(skill => she.requestBodyAttack(skill))
  }
  return false
}
