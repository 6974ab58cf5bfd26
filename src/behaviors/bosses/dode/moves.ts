import { isEasiest } from '../../../combatdata/byDifficulty.ts'
import { rotationDXDY } from '../../../core/UtilsGeometry.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { distanceX, distanceY } from '../../enemies/Enemy.ts'
import { isPlayerRight } from '../roomHalves.ts'
import type { Dode } from './Dode.ts'

/** A skill of the first half, and how she waits for it. */
interface SleepySkill {
  skill: string
  /** Each difficulty has a form of its own. */
  varies?: true
  /** At the top of a leap. */
  leaps?: true
  turns?(user: Game_Event): void
  waits(she: Dode, user: Game_Event): void
}

/** Into the room before her back is against a wall. */
function faceRoom(user: Game_Event): void {
  const width = $gameMap.pixelWidth()
  if (user.px < width / 5) user.setDirection(6)
  else if (user.px > (width * 4) / 5) user.setDirection(4)
  else user.faceToPlayer()
}

const isLeftOfHer = (user: Game_Event) => $gamePlayer.px < user.px

function toFarSide(she: Dode, user: Game_Event): void {
  const isNear = distanceX(user) < 600
  if (isNear) user.updateMoveSimple(isPlayerRight())
  she.checkHitPreview(user, isNear ? (isPlayerRight() ? -1 : 1) : 0)
}

/** Again and again, in this order. */
export const skillsOfFirstStep: readonly SleepySkill[] = [
  {
    skill: 'dode_jumpattack',
    turns: user => user.faceToPlayer(),
    waits(_, user) {
      if (distanceX(user) > 240) user.updateMoveSimple(isLeftOfHer(user))
    },
  },
  {
    skill: 'dode_circle_bullet',
    leaps: true,
    waits(_, user) {
      if (distanceX(user) > 360) user.updateMoveSimple(isLeftOfHer(user))
      else if (distanceX(user) < 200) user.updateMoveSimple(!isLeftOfHer(user))
    },
  },
  { skill: 'dode_lockon_boom', varies: true, waits: toFarSide },
  { skill: 'dode_dash', varies: true, turns: faceRoom, waits: toFarSide },
  {
    skill: 'dode_laser',
    waits(she, user) {
      if (Math.abs(user.px - $gameMap.centerX()) > 320) user.updateMoveSimple(user.px > $gameMap.centerX())
      she.checkHitPreview(user, user.px <= $gameMap.centerX() ? 1 : -1)
    },
  },
]

/** A kind of move of the second half; it can be used so often, then it rests. */
export interface CountedMove {
  isLeft(she: Dode): boolean
  /** True: that is all for this step. */
  act(she: Dode, user: Game_Event): boolean
}

type Counted = 'step1Skill1' | 'step1Skill234' | 'step1Skill5' | 'step1Skill6'

const uses: Readonly<Record<Counted, { most: number; rest: number }>> = {
  step1Skill1: { most: 2, rest: 900 },
  step1Skill234: { most: 5, rest: 180 },
  step1Skill5: { most: 1, rest: 900 },
  step1Skill6: { most: 1, rest: 180 },
}
const easyRest = 200

/** Only what is used up rests. */
export function countMoves(she: Dode, user: Game_Event): void {
  for (const [name, { most, rest }] of Object.entries(uses) as [Counted, (typeof uses)[Counted]][]) {
    if (she[`${name}Counter`] < most) continue
    she[`${name}Cd`] += user.deltaTime()
    if (she[`${name}Cd`] >= rest + (isEasiest() ? easyRest : 0)) she[`${name}Counter`] = she[`${name}Cd`] = 0
  }
}

const counted = (name: Counted, act: CountedMove['act']): CountedMove => ({
  isLeft: she => she[`${name}Counter`] < uses[name].most,
  act,
})

/** To that side, over whoever stands in her way. */
function walk(she: Dode, user: Game_Event, isLeft: boolean): void {
  user.updateMoveSimple(isLeft)
  she.checkHitPreview(user, isLeft ? -1 : 1)
}

/** Level, aslant or upright, however the heroine stands to her. */
function rays(user: Game_Event): string {
  const dx = Math.abs($gamePlayer.physicsCenterX() - user.physicsCenterX())
  const dy = Math.abs($gamePlayer.physicsCenterY() - user.physicsCenterY())
  const angle = rotationDXDY(dx, -dy)
  if (angle < 0.125 * Math.PI) return 'dode_laser_v'
  return angle < 0.375 * Math.PI ? 'dode_laser_hv' : 'dode_laser_h'
}

const near = { far: 200, beside: 20, above: 110, level: 40, outOfReach: 340 } as const

function closeAttack(user: Game_Event): string {
  const [dx, dy] = [distanceX(user), distanceY(user)]
  const isAboveHer = dy >= near.above && dx < near.above
  if (user.pixelDistanceToPlayer() < near.beside || isAboveHer) return 'dode_rotate_attack'
  user.faceToPlayer()
  return dy < near.level ? 'dode_normal_attack' : 'dode_jump_normal_attack'
}

const spinsWithin = 420
const dive = { jumps: -18, height: 400 } as const

/** The first that she may use and that takes the step. */
export const movesOfSecondStep: readonly CountedMove[] = [
  counted('step1Skill1', (she, user) => {
    she.step1Skill1Counter++
    user.faceToPlayer()
    user.requestBodyAttack(rays(user))
    return true
  }),
  counted('step1Skill234', (she, user) => {
    if (distanceY(user) > near.outOfReach) she.startBlink(user)
    else if (user.pixelDistanceToPlayer() > near.far) {
      if (distanceX(user) > near.beside) walk(she, user, isLeftOfHer(user))
    } else {
      she.step1Skill234Counter++
      user.requestBodyAttack(closeAttack(user) + (isEasiest() ? '_easy' : ''))
    }
    return true
  }),
  counted('step1Skill5', (she, user) => {
    if (user.pixelDistanceToPlayer() > spinsWithin) {
      walk(she, user, isLeftOfHer(user))
      return false
    }
    user.backToPlayer()
    user.requestBodyAttack('dode_jump_rotate_attack')
    she.step1Skill5Counter++
    return true
  }),
  counted('step1Skill6', (she, user) => {
    if (user.isGrounding()) she.executeJump(user, 40, undefined, dive.jumps)
    else if (user._terrainGroundingY - user.py > dive.height) {
      user.faceToPlayer()
      user.requestBodyAttack('dode_z_attack')
      she.step1Skill6Counter++
    } else walk(she, user, !isLeftOfHer(user))
    return true
  }),
]
