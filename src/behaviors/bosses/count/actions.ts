import { isHard } from '../../../combatdata/byDifficulty.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Axis } from '../../../physics/body/collisionClasses.ts'
import { Game_WarningSignature } from '../../../spawned/Game_WarningSignature.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { aimOfBlades, Game_DraculaBullet, Game_DraculaProp, launchPoint } from './missiles.ts'

/** Where he turns round in the air; no other room has that height. */
export const hoverLine = 520
const onLine = 12

const isMoonUp = (user: Game_CharacterBase) => user.fightState._bodyAttackExtensions.fullMoon

const heightOf = (body: Game_CharacterBase) => body.hitOffsetB() + body.hitOffsetT()

const surf = { aside: 132, marked: 60, lower: 16 } as const

/** Marks both sides of where he is going to land. */
function markLanding(user: Game_CharacterBase, vx: number, vy: number): void {
  const floor = user._terrainGroundingY
  const faster = (speed: number) => (speed === 0 ? 0 : speed + (isMoonUp(user) && vx !== 0 ? 2 : 0))
  const time = vy === 0 ? 0 : round((floor - user.py) / faster(vy))
  const ahead = user.px + user.ahead() * faster(vx) * time
  const landing = Math.min(Math.max(ahead, user.hitOffsetL()), $gameMap.pixelWidth() - user.hitOffsetR())
  user.fightState._bodyAttackParameterA = landing
  const marks = [-surf.aside, surf.aside].map(aside => {
    const mark = new Game_WarningSignature(surf.marked)
    mark.placeAt(landing + aside, floor)
    return mark
  })
  $gameMap.createCharacters(...marks)
}

function rollAway(user: Game_CharacterBase): void {
  const landing = user.fightState._bodyAttackParameterA
  const waves = [Direction.left, Direction.right].map(direction => {
    const wave = new Game_DraculaBullet()
    const aside = surf.aside + wave.hitOffsetL()
    const y = round(user.py - heightOf(wave) / 2 + surf.lower)
    wave.placeAt(landing + (direction === Direction.left ? -aside : aside), y)
    wave.setDirection(direction)
    wave.dir2Mirror()
    return wave
  })
  $gameMap.createCharacters(...waves)
}

const besideHim = { x: 140, y: -30, higher: 74 } as const

function kickUpBlades(user: Game_CharacterBase): void {
  if (!isMoonUp(user)) return
  const blades = [Direction.left, Direction.right].map((direction, i) => {
    const blade = new Game_DraculaProp()
    blade.setFullMoon(true)
    const y = round(user.py - heightOf(blade) / 2) + besideHim.y - i * besideHim.higher
    blade.placeAt(user.px + (direction === Direction.left ? -besideHim.x : besideHim.x), y)
    blade.initSetDirection(direction)
    return blade
  })
  $gameMap.createCharacters(...blades)
}

const dashSkill = 'dracula_dash_attack'
const dashAgain = (user: Game_CharacterBase) => goOn(user, user.difficultySkillName(dashSkill))

/** What the count does in his skills. */
export const countActions: Readonly<Record<string, SkillAction>> = {
  dracula_prop_lock_on: action(0, user => {
    user.fightState._bodyAttackParameterA = aimOfBlades(user)
  }),
  dracula_prop: action(2, (user, [index, count]) => {
    const { x, y } = launchPoint(user)
    const blade = new Game_DraculaProp()
    blade.setFullMoon(isMoonUp(user))
    blade.setCreationOrder(x, y, index!, count!, user.fightState._bodyAttackParameterA)
    $gameMap.createCharacter(blade)
    user.playPlayerRoundSe(randomElement(['dracula_prop1', 'dracula_prop2'])!)
  }),
  dracula_bullet_ready: action(2, (user, [vx, vy]) => markLanding(user, vx!, vy!)),
  dracula_bullet: action(0, rollAway),
  dracula_down_dash_end_checker: action(0, user => {
    if (!user.isGrounding()) return
    goOn(user, 'dracula_bullet', [3, 20, 25])
    user.playPlayerRoundSe('dracula_impact')
  }),
  dracula_dash_attack: action(0, user => goOn(user, 'dracula_dash_attack_after')),
  dracula_dash_attack_next: action(0, user => {
    const atMoon = isHard() ? 3 : 2
    user.fightState._bodyAttackParameterA = isMoonUp(user) ? atMoon : 1
    dashAgain(user)
  }),
  dracula_dash_attack_fullmoon_extra: action(0, user => {
    if (--user.fightState._bodyAttackParameterA <= 0) return
    user.faceToPlayer()
    dashAgain(user)
  }),
  dracula_feet_attack_fullmoon_extra: action(0, kickUpBlades),
  dracula_up_dash_end_checker: action(0, user => {
    if (Math.abs(user.py - hoverLine) < onLine || user.impactAlong(Axis.vertical)) goOn(user, '')
  }),
}
