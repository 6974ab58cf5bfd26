import { cats } from './cats.ts'
import type { Skill, Skills } from './skill.ts'
import { tobrel } from './tobrel.ts'
import { zozuz } from './zozuz.ts'

/** Every skill of the game, a file for each figure or family. */
export const skills: Skills = joined({ tobrel, zozuz, cats })

function joined(families: Readonly<Record<string, Skills>>): Skills {
  const found: Record<string, Skill> = {}
  for (const [family, skills] of Object.entries(families))
    for (const [name, skill] of Object.entries(skills)) {
      if (found[name]) throw new Error(`skills/${family}.ts: "${name}" is there already`)
      found[name] = skill
    }
  return found
}
