/*
 * Gives skills their actions by name: each entry says how many parameters it needs and acts on the
 * user, mostly on its speed, place or picture. Actions of one skill share state in `fightState`:
 * the first facing, which mirrors dashes, and parameters A and B, where `move_to_player_init`
 * leaves the start that `move_to_player` reads. The dash actions come in first, so a later entry
 * of the same name would replace one of them.
 */
import { round } from '../../core/UtilsNumbers.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameScreen } from '../../engine/model/game.ts'
import { easings } from '../../engine/model/tween/easing.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { dashActions } from './dashActions.ts'

/** The parameters of an action, as the skill's row of the workbook has them. */
export type Parameters = readonly number[]

export interface SkillAction {
  /** How many parameters it can't do without. */
  needs: number
  run(user: Game_CharacterBase, parameters: Parameters, launchFrame: number): void
}

/**
 * The `!` after parameters further down rests on `needs`: a row with fewer values would bring
 * `undefined` into the sums.
 */
export const action = (needs: number, run: SkillAction['run']): SkillAction => ({ needs, run })

const besides = 96

/**
 * The facing from the start of the skill, so turning round in the middle doesn't reverse a dash.
 */
const firstFacing = (user: Game_CharacterBase) =>
  user.fightState._bodyAttackFirstDirection === Direction.left ? -1 : 1

/** Dashes may be faster than their skill says. */
function dashSpeed(user: Game_CharacterBase, speed: number): number {
  const { dashSpeedAdd, dashSpeedMultiply } = user.fightState._bodyAttackExtensions
  // Without this the extra speed would move an axis that is meant to stand still.
  if (speed === 0) return 0
  // The addition follows the sign and comes before the factor: with 2 to add and a factor of 0.5,
  // 10 becomes 18 and -10 becomes -18.
  return (1 + dashSpeedMultiply) * (speed + (speed > 0 ? dashSpeedAdd : -dashSpeedAdd))
}

const lockX = (user: Game_CharacterBase, speed: number) =>
  user.setVXWithAttackDragFx(dashSpeed(user, speed) * firstFacing(user))
/**
 * A positive speed leads away from `up`, so down under usual gravity.
 */
const lockY = (user: Game_CharacterBase, speed: number) => {
  user._vy = dashSpeed(user, speed) * -user.up
}

/** At full moon, faster to the right and down, whatever the facing. */
const moonSpeed = (user: Game_CharacterBase, speed: number) =>
  speed !== 0 && user.fightState._bodyAttackExtensions.fullMoon ? 2 : 0
/**
 * The extra 2 comes after the mirroring: a speed of 10 gives 12 to the right, but -8 to the left.
 */
const lockMoonX = (user: Game_CharacterBase, speed: number) =>
  user.setVXWithAttackDragFx(speed * firstFacing(user) + moonSpeed(user, speed))
const lockMoonY = (user: Game_CharacterBase, speed: number) => {
  user._vy = speed + moonSpeed(user, speed)
}

function faceHeroine(user: Game_CharacterBase): void {
  user.faceToPlayer()
  // Later dash actions of the same skill read this, so they follow the new facing as well.
  user.fightState._bodyAttackFirstDirection = user.direction()
}

function moveToHeroine(user: Game_CharacterBase, duration: number, launchFrame: number): void {
  const { fightState: fight } = user
  // In the right half of the map the goal is to her left, otherwise to her right, so it lies
  // towards the middle.
  const side = $gamePlayer.px > $gameMap.pixelWidth() / 2 ? -besides : besides
  // Quick at first, then slower: halfway through the time, 0.75 of the way is done. A duration of
  // 0 counts as 1, which avoids dividing by zero.
  const rate = easings.easeOutQuad(Math.min(1, launchFrame / Math.max(1, duration)))
  const between = (from: number, to: number) => round(from + (to - from) * rate)
  // The place is set outright, so speed left over must not move the user as well. The goal is
  // worked out anew in each call and follows her while she walks.
  user._vx = user._vy = 0
  user.placeAt(
    between(fight._bodyAttackParameterA, $gamePlayer.px + side),
    between(fight._bodyAttackParameterB, $gamePlayer.py),
  )
  user.faceToPlayer()
}

function standWithHeroine(user: Game_CharacterBase): void {
  const left = user.hitOffsetL() + 1
  const right = $gameMap.pixelWidth() - user.hitOffsetR() - 1
  // Keeps the whole body inside the map with 1 to spare at each side; only x changes.
  user.placeAt(Math.min(Math.max($gamePlayer.px, left), right), user.py)
}

function setParameters(user: Game_CharacterBase, a: number, b: number): void {
  user.fightState._bodyAttackParameterA = a
  user.fightState._bodyAttackParameterB = b
}

/** What skills do at their frames, by the names that their rows use. */
export const skillActions = new Map<string, SkillAction>([
  ...Object.entries(dashActions).map(([name, run]) => [name, action(0, run)] as const),
  ['skill_image_section', action(2, (user, [start, end]) => user.setFrameSection(start, end))],
  [
    'skill_image_section_no_clamp',
    action(2, (user, [start, end]) => user.setFrameSectionNoClamp(start, end)),
  ],
  [
    'lock_vxvy',
    action(2, (user, [vx, vy]) => {
      lockX(user, vx!)
      lockY(user, vy!)
    }),
  ],
  ['lock_vx', action(1, (user, [vx]) => lockX(user, vx!))],
  ['lock_vy', action(1, (user, [vy]) => lockY(user, vy!))],
  [
    'lock_vxvy_face_player',
    action(2, (user, [vx, vy]) => {
      // Taken as it stands, without mirroring or dash extras.
      user.setVXWithAttackDragFx(vx!)
      user._vy = vy!
      faceHeroine(user)
    }),
  ],
  [
    'dracula_lock_vxvy',
    action(2, (user, [vx, vy]) => {
      lockMoonX(user, vx!)
      lockMoonY(user, vy!)
    }),
  ],
  ['dracula_lock_vx', action(1, (user, [vx]) => lockMoonX(user, vx!))],
  ['dracula_lock_vy', action(1, (user, [vy]) => lockMoonY(user, vy!))],
  [
    'animation',
    action(3, (user, [id, x, y, z, syncMirror]) =>
      user.requestAnimation(id!, {
        physicsPosition: true,
        x: x! * user.ahead(),
        y,
        ...(z !== undefined && { z, syncMirror: !!syncMirror }),
      }),
    ),
  ],
  [
    'static_animation',
    action(3, (user, [id, x, y, z, syncMirror]) =>
      user.requestAnimation(id!, {
        staticPosition: true,
        x: x! * user.ahead() + user.physicsCenterX(),
        y: y! + user.physicsCenterY(),
        ...(z !== undefined && { z, syncMirror: !!syncMirror }),
      }),
    ),
  ],
  [
    'hyper_dash_effect',
    action(0, user => {
      if (!user.isFrameCounteDivide(2)) return
      const [x, y, z] = [user.physicsCenterX(), user.physicsCenterY(), user.screenZ() + 1]
      user.requestAnimation(155, { staticPosition: true, x, y, z }, user.ahead() === 1)
    }),
  ],
  ['shake_screen', action(3, (_, [power, speed, time]) => $gameScreen.startShake(power!, speed!, time!))],
  [
    'reset_attack_hit_interval',
    action(0, user => {
      // The rate belongs to the heroine alone, so for other users this does nothing.
      if (user === $gamePlayer) $gamePlayer._previousAttackHitRate = 0
    }),
  ],
  ['parameter_init', action(0, user => setParameters(user, 0, 0))],
  ['move_to_player_init', action(0, user => setParameters(user, user.px, user.py))],
  ['move_to_player', action(1, (user, [duration], frame) => moveToHeroine(user, duration!, frame))],
  ['sync_player_positionx', action(0, standWithHeroine)],
  ['stagger_player', action(0, () => $gamePlayer.requestRealStagger(2))],
  ['dracula_zxc', action(0, user => void user.requestBodyAttack('dracula_zxc'))],
])
