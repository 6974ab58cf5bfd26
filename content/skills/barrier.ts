import { inAir } from './enemy.ts'
import { act, type Skills, shoot } from './skill.ts'

export const barrier: Skills = {
  // something swells where she is
  black_cell_attack: {
    ...inAir(';black_cell_attack'),
    time: 44,
    cd: 200,
    action: [act(24, 'black_cell_attack')],
  },

  contaminants_attack: {
    ...inAir(';contaminants_attack'),
    time: 50,
    cd: 180,
    bullet: [shoot(30, 'contaminants_bullet', 0, 0)],
  },

  // a spike that multiplies
  pathogens_attack: {
    ...inAir(';pathogens_attack'),
    time: 54,
    cd: 200,
    action: [act(34, 'pathogens_bullet')],
  },
}
