import { BulletFrame } from '../../src/combatdata/bullets/BulletFrame.ts'
import type { Skill, Skills } from './skill.ts'

/** How long enemies wind up and rest. */
const easy = 1.3
const hard = 0.8

/** What is only seen. Before a blow it comes as early as ever, and never nearer to it. */
const signs = ['animation', 'warning_signature']
const isSign = ({ type = '' }: Timed) => signs.includes(type)

interface Timed {
  readonly type?: string
  readonly delay?: number
}

/**
 * An enemy's skill for each difficulty: it winds up and rests longer or shorter, and hurts the same. Bullets are as fast
 * as the kind for that difficulty, if there is one.
 */
export function byDifficulty(name: string, skill: Skill): Skills {
  const variant = (ending: string, pace: number) => ({ [name + ending]: paced(skill, ending, pace) })
  return { [name]: skill, ...variant('_easy', easy), ...variant('_hard', hard) }
}

/** One that is made anew for each difficulty, from easy to hard: so many steps it winds up. */
export const byWindUp = (
  name: string,
  windUps: readonly number[],
  skill: (windUp: number) => Skill,
): Skills =>
  Object.fromEntries(['_easy', '', '_hard'].map((ending, i) => [name + ending, skill(windUps[i]!)]))

/** Until the blow, or until she lunges out and strikes on her way. */
function windUpOf({ hit = [], bullet = [], action = [], sectionAction = [] }: Skill): number {
  const delays = [...hit, ...bullet, ...action.filter(one => !isSign(one))].map(({ delay = 0 }) => delay)
  if (delays.length === 0) return 0
  const blow = Math.min(...delays)
  const lunge = sectionAction.find(
    ({ delay = 0, time = 0 }) => delay > 0 && delay < blow && blow < delay + time,
  )
  return lunge?.delay ?? blow
}

function paced(skill: Skill, ending: string, pace: number): Skill {
  const { hit = [], bullet = [], action = [], sectionAction = [], time = 0, cd = 0 } = skill
  const windUp = windUpOf(skill)
  const shift = Math.round(windUp * pace) - windUp
  const inTime = (one: Timed) => {
    const { delay = 0 } = one
    if (delay >= windUp) return delay + shift
    return isSign(one) ? Math.max(0, delay + Math.min(0, shift)) : delay
  }
  const later = <T extends Timed>(records: readonly T[]) =>
    records.map(record => ({ ...record, delay: inTime(record) }))
  return {
    ...skill,
    cd: Math.round(cd * pace),
    time: time && time + shift,
    hit: later(hit),
    bullet: later(bullet).map(shot => ({ ...shot, name: variantOf(shot.name ?? '', ending) })),
    action: later(action),
    sectionAction: later(sectionAction).map((one, i) => {
      const { delay = 0, time = 0 } = sectionAction[i]!
      // who stands still until she strikes does so all the time
      return time > 0 ? { ...one, time: Math.max(0, inTime({ delay: delay + time }) - one.delay) } : one
    }),
  }
}

const variantOf = (kind: string, ending: string) => (BulletFrame.info(kind + ending) ? kind + ending : kind)
