import { box } from '../../src/combatdata/shapes.ts'
import { glints, hangs, heavyBlow, inAir, still, through, within } from './enemy.ts'
import { act, keep, type Skill, type Skills, shoot, strike, toTheEnd } from './skill.ts'
import { byDifficulty, byWindUp } from './variants.ts'

/** She turns to the heroine as it begins. */
const turned = keep(0, 1, 'lock_vxvy_face_player', 0, 0)

/** A thin line shows where the current will run once so many steps are over. */
const lineAt = (delay: number, cd: number): Skill => ({
  ...inAir(';volmira_line_attack'),
  ...hangs,
  se: 'warning',
  time: delay + 60,
  cd,
  action: [
    act(8, 'line_lockon_effect'),
    ...[0, 2, 4].map(later => act(delay + later, 'line_bullet_cell', 0, 0)),
    act(delay + 6, 'line_lockon_effect_clear'),
  ],
  sectionAction: [still, turned],
})

/** What Volmira can do. */
export const volmira: Skills = {
  // beaten, and charged anew
  volmira_stage2: {
    ...inAir(';volmira_stage2'),
    ...hangs,
    lockInvincible: true,
    se: 'Thunder12',
    time: 170,
    cd: 9999,
    action: [act(20, 'animation', 64, 0, 0), act(60, 'animation', 64, 0, 0), act(110, 'volmira_stage2')],
    sectionAction: [still],
  },

  // the bombs follow by themselves
  volmira_stone_attack: {
    ...inAir(';volmira_stone_attack'),
    ...hangs,
    se: 'warning',
    time: 70,
    cd: 700,
    sectionAction: [still],
  },

  volmira_line_attack: lineAt(66, 300),
  volmira_line_attack_easy: lineAt(86, 390),
  volmira_line_attack_hard: lineAt(54, 380),

  // for who stands on her
  ...byDifficulty('volmira_lightning_boom', {
    ...inAir(';volmira_lightning_boom'),
    ...hangs,
    se: 'Thunder12',
    time: 96,
    cd: 240,
    action: [glints(4), act(44, 'animation', 416, 0, 0)],
    sectionAction: [still],
    hit: [strike(44, 8, within(130, 45), heavyBlow(18))],
  }),

  ...byDifficulty('volmira_wall_attack', {
    ...inAir(';volmira_wall_attack'),
    ...hangs,
    se: 'warning',
    time: 74,
    cd: 1200,
    bullet: [shoot(36, 'volmira_prop2', 40, -44)],
    sectionAction: [still],
  }),

  ...byDifficulty('volmira_prop_down_attack', {
    ...inAir(';volmira_prop_down_attack'),
    ...hangs,
    se: 'warning',
    time: 110,
    cd: 330,
    bullet: [40, 54, 68].map(delay => shoot(delay, 'volmira_prop1', 20, -30)),
    sectionAction: [still, turned],
  }),

  // as soon as she sees no more stars, bun first, to the other wall
  ...byWindUp('volmira_head_attack', [169, 158, 150], windUp => ({
    ...inAir(';volmira_head_attack'),
    ...hangs,
    ...through,
    time: windUp + 260,
    specialAction: 'vozi_fan_dash',
    action: [glints(windUp - 36)],
    sectionAction: [keep(0, windUp, 'lock_vxvy', 0, 0), keep(windUp, toTheEnd, 'lock_vxvy', 13, 0)],
    hit: [strike(windUp, toTheEnd, box(-30, -90, 46, 0), heavyBlow(16))],
  })),
}
