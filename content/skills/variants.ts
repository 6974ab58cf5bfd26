import type { Skill, Skills } from './skill.ts'

const easy = 1.3
const hard = 0.8

/** An enemy's skill for each difficulty: it winds up and rests longer or shorter, and hurts the same. */
export function byDifficulty(name: string, skill: Skill): Skills {
  return { [`${name}_easy`]: paced(skill, easy), [name]: skill, [`${name}_hard`]: paced(skill, hard) }
}

function paced(skill: Skill, rate: number): Skill {
  const { hit = [], bullet = [], action = [], sectionAction = [], time, cd = 0 } = skill
  const delays = [...hit, ...bullet, ...action].map(({ delay = 0 }) => delay)
  const windUp = delays.length > 0 ? Math.min(...delays) : 0
  const shift = Math.round(windUp * rate) - windUp
  const later = <T extends { readonly delay?: number }>(records: readonly T[]) =>
    records.map(record =>
      (record.delay ?? 0) < windUp ? record : { ...record, delay: (record.delay ?? 0) + shift },
    )
  return {
    ...skill,
    cd: Math.round(cd * rate),
    ...(time && { time: time + shift }),
    hit: later(hit),
    bullet: later(bullet),
    action: later(action),
    sectionAction: later(sectionAction),
  }
}
