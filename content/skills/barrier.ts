import { blow, glints, inAir, thinLine, within } from './enemy.ts'
import { act, keep, type Skills, shoot, strike } from './skill.ts'

/** From one ball to the next below it: the heroine fits between them. */
const ballsApart = 170

export const barrier: Skills = {
  // something swells where the heroine is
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

  // the big eye before the door: balls one above the other, and one that breaks in two
  evil_wall_thick_bullet2: {
    ...inAir(';black_eye_attack'),
    time: 70,
    cd: 10,
    se: 'warning',
    action: [glints(6, 0, 0)],
    bullet: [-1, 0, 1].map(i => shoot(40, 'evil_wall_thick_bullet2', 50, i * ballsApart)),
  },
  evil_wall_purple_bullet2: {
    ...inAir(';black_eye_attack'),
    time: 70,
    cd: 10,
    se: 'warning',
    action: [act(42, 'evil_wall_purple_bullet', 1)],
  },

  // the small one: a thin line first, then the whole ray
  evil_wall_laser2: {
    ...inAir(';black_eye2_attack'),
    time: 110,
    cd: 10,
    se: 'warning',
    action: [act(0, 'animation', thinLine, 0, 0)],
    sectionAction: [keep(70, 40, 'evil_wall_laser_bullet2')],
    hit: [strike(70, 40, within(52, 0), blow(12), { se: 'wall_laser' })],
  },
}
