import type { Skill, Skills } from './skill.ts'

/** How long enemies wind up and rest. */
const easy = 1.3
const hard = 0.8

/** An enemy's skill for each difficulty: it winds up and rests longer or shorter, and hurts the same. */
export function byDifficulty(name: string, skill: Skill): Skills {
  return { [name]: skill, [`${name}_easy`]: paced(skill, easy), [`${name}_hard`]: paced(skill, hard) }
}

function paced(skill: Skill, pace: number): Skill {
  const { hit = [], bullet = [], action = [], sectionAction = [], time = 0, cd = 0 } = skill
  const delays = [...hit, ...bullet, ...action].map(({ delay = 0 }) => delay)
  const windUp = delays.length > 0 ? Math.min(...delays) : 0
  const shift = Math.round(windUp * pace) - windUp
  const later = <T extends { readonly delay?: number }>(records: readonly T[]) =>
    records.map(record =>
      (record.delay ?? 0) < windUp ? record : { ...record, delay: record.delay! + shift },
    )
  return {
    ...skill,
    cd: Math.round(cd * pace),
    time: time && time + shift,
    hit: later(hit),
    bullet: later(bullet),
    action: later(action),
    sectionAction: later(sectionAction),
  }
}
