/*
 * Turns a level of an upgrade line into the text that describes it. Each line supplies a function
 * from level to parts, a text key with its values, and effectText wraps it with the answers for
 * level 0 and for levels above the cap. The numbers here only describe growth, so they have to
 * agree with the code that applies it.
 */
import { TextManager } from '../../engine/model/data/TextManager.ts'

/** Tells what a level brings, or that there is no such level. */
export type EffectText = (level: number, maxLevel: number) => string

type Part = [key: string, ...values: (number | string)[]]

const write = (key: string, values: readonly unknown[]) =>
  TextManager.format(TextManager.get(`STATIC_TEXT_${key}`) ?? '', ...values)

const effectText =
  (partsOf: (level: number) => readonly Part[]): EffectText =>
  (level, maxLevel) => {
    // The cap comes first; past these two checks the part functions can count on a level from 1 up
    // to the cap.
    if (level > maxLevel) return write('UPGRADE_MAX', [])
    if (level === 0) return ''
    return partsOf(level)
      .map(([key, ...values]) => write(key, values))
      .join(' ')
  }

/**
 * Has to equal hpOfStep in hpGrowth.ts, which is what practise really adds for a level.
 */
const hpOfLevel = 3

export const hpmaxEffectText = effectText(level => [['HP_NAME', hpOfLevel * level]])

export const upAttackEffectText = effectText(level => [['UPGRADE_ATTACK', level]])

export const chargeAttackEffectText = effectText(level => [['UPGRADE_ATTACK', 3 * level]])

/** The three strokes grow by turns. */
export const tripleAttackEffectText = effectText(level =>
  [1, 2, 3]
    .slice(0, level)
    .map((stroke): Part => [`UPGRADE_TRIPLE_ATTACK${stroke}`, Math.ceil((level - stroke + 1) / 3)]),
)

/** Every third level belongs to the first blow, the others to the second. */
const doubleAttack = (first: string, second: string) =>
  effectText(level => {
    // Level 5 gives 2 to the first blow, 5 - 2 = 3 to the second, and an SP value of 10.
    const third = Math.ceil(level / 3)
    const blows: Part[] = [
      [first, third],
      [second, level - third],
    ]
    // At level 1 the second blow still stands at 0, and the slice drops it; the SP part always
    // stays.
    return [...blows.slice(0, level), ['UPGRADE_SP_CONSUME', 5 * third]]
  })

export const doubleAttackEffectText = doubleAttack('UPGRADE_TRIPLE_ATTACK1', 'UPGRADE_TRIPLE_ATTACK2')
export const downDashAttackEffectText = doubleAttack('UPGRADE_DOWN_DASH1', 'UPGRADE_DOWN_DASH2')

/** Two things that grow by turns; what hasn't grown yet isn't told. */
const byTurns = (first: (times: number) => Part, second: (times: number) => Part) =>
  effectText(level => [first(Math.ceil(level / 2)), second(Math.trunc(level / 2))].slice(0, level))

/**
 * Level 3 counts 2 times for the first and once for the second: 22 SP and 2 attack.
 */
export const upDashEffectText = byTurns(
  times => ['UPGRADE_SP_CONSUME', 11 * times],
  times => ['UPGRADE_ATTACK', 2 * times],
)

export const weapon1AttackEffectText = byTurns(
  times => ['UPGRADE_ATTACK12', times],
  times => ['UPGRADE_ATTACK345', times],
)

export const weapon2AttackEffectText = effectText(level => [['UPGRADE_WEAPON2', 3 * level, 5 * level]])

/**
 * Rounding to one digit hides float remainders: 0.2 * 3 is 0.6000000000000001.
 */
export const weapon3AttackEffectText = effectText(level => [['UPGRADE_STUN', (0.2 * level).toFixed(1)]])

export const weapon4AttackEffectText = effectText(level => {
  // At level 1 the second part would say 0, so the slice leaves it out; level 3 shows 10.
  const parts: Part[] = [['UPGRADE_WEAPON31'], ['UPGRADE_WEAPON32', 5 * (level - 1)]]
  return parts.slice(0, level)
})

const dashCosts = [33, 25, 20]

/**
 * Levels past the end of the list keep its last cost, 20.
 */
export const dashEffectText = effectText(level => [
  ['UPGRADE_SP_CONSUME2', dashCosts[level - 1] ?? dashCosts.at(-1)!],
])
