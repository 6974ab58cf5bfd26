import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import {
  around,
  begins,
  blow,
  glints,
  hangs,
  heavyBlow,
  inAir,
  rooted,
  stands,
  through,
  warns,
} from './enemy.ts'
import { act, keep, type Skill, type Skills, strike, toTheEnd } from './skill.ts'
import { byWindUp } from './variants.ts'

const body = around(25, 104)

/** Down to the floor, where she gets her breath back. */
const comesToRest = (since: number) => keep(since, toTheEnd, 'lock_vxvy', 0, 10)

/** A thought leaves her head. */
const thinks = (image: string, action: string, cd: number): Skill => ({
  ...inAir(image),
  ...hangs,
  se: 'warning',
  time: 135,
  cd,
  action: [act(34, action)],
  sectionAction: [keep(0, 70, 'lock_vxvy', 0, 0), comesToRest(70)],
})

// ---- in a good mood

const pushes = (windUp: number): Skill => ({
  ...inAir(';dizo_push'),
  ...warns,
  time: windUp + 135,
  cd: 420,
  action: [act(24, 'dizo_double_long_bullet', Math.round(255 / windUp))],
  sectionAction: [rooted],
})

const leaps = (windUp: number): Skill => ({
  ...inAir(';dizo_leap'),
  ...warns,
  ...through,
  time: windUp + 300,
  cd: 260,
  endFlags: [EndFlag.never],
  action: [begins, act(windUp, 'dizo_positive_jump_attack_init')],
  sectionAction: [
    keep(0, windUp, 'lock_vx', 0),
    keep(windUp + 2, toTheEnd, 'dizo_positive_jump_attack_end_checker'),
  ],
})

// ---- in a bad one

/** Strikes, and backs off. */
const backsOff = (windUp: number): Skill => ({
  ...inAir(';dizo_n_lash'),
  ...warns,
  time: windUp + 115,
  cd: 240,
  sectionAction: [keep(0, windUp + 6, 'lock_vx', 0), keep(windUp + 6, 20, 'lock_vx', -9)],
  hit: [strike(windUp, 5, box(-20, -130, 150, 0), blow(14, { fx: 5, fy: -3 }))],
})

const sighs = (windUp: number): Skill => ({
  ...inAir(';dizo_n_sigh'),
  ...warns,
  time: windUp + 115,
  cd: 640,
  action: [act(windUp, 'dizo_prop')],
  sectionAction: [rooted],
})

const dashesUp = (windUp: number): Skill => ({
  ...inAir(';dizo_n_dash'),
  ...hangs,
  ...through,
  se: 'warning',
  time: windUp + 109,
  cd: 400,
  sectionAction: [
    keep(0, windUp, 'lock_vxvy', 0, 0),
    keep(windUp, 20, 'lock_vxvy', 13, -9),
    keep(windUp + 20, 24, 'lock_vxvy', 0, 0),
    comesToRest(windUp + 44),
  ],
  hit: [strike(windUp, 20, body, blow(14, { fx: 0, fy: -11, staggerTime: 40 }))],
})

/** From high above the heroine; on the floor she gets her breath back. */
const comesDown = (windUp: number): Skill => ({
  ...inAir(';dizo_n_dive'),
  ...hangs,
  ...through,
  se: 'warning',
  time: windUp + 86,
  cd: 520,
  action: [glints(windUp - 20)],
  sectionAction: [keep(0, windUp, 'lock_vxvy', 0, 0), keep(windUp, toTheEnd, 'lock_vxvy', 0, 17)],
  hit: [strike(windUp, 24, body, heavyBlow(18, { fx: 6, fy: -6 }))],
})

const scatters = (windUp: number): Skill => ({
  ...inAir(';dizo_n_shadows'),
  ...warns,
  time: windUp + 115,
  cd: 640,
  action: [act(windUp, 'dizo_shadow_summon')],
  sectionAction: [rooted],
})

/** What Dizo can do, in either mood. */
export const dizo: Skills = {
  dizo_follow_bullet_summon: thinks(';dizo_call', 'dizo_follow_bullet_summon', 700),
  dizo_head_bullet_summon: thinks(';dizo_call', 'dizo_head_bullet_summon', 1000),
  // holds a blast in until it bursts out of her
  dizo_huge_boom_summon: {
    ...inAir(';dizo_hold'),
    ...warns,
    time: 400,
    cd: 900,
    endFlags: [EndFlag.never],
    action: [act(0, 'dizo_huge_boom_summon_init')],
    sectionAction: [rooted, keep(1, toTheEnd, 'dizo_huge_boom_summon_progress')],
  },
  dizo_huge_boom_summon_after: {
    ...inAir(';dizo_burst'),
    ...stands,
    breakPriority: 2,
    time: 155,
    sectionAction: [rooted],
  },
  ...byWindUp('dizo_double_long_bullet_attack', [85, 64, 51], pushes),
  ...byWindUp('dizo_positive_jump_attack', [46, 36, 29], leaps),
  dizo_positive_jump_attack_boom: {
    ...inAir(';dizo_landed'),
    ...stands,
    breakPriority: 2,
    time: 125,
    sectionAction: [rooted],
  },

  dizo_mode_change: { ...inAir(';dizo_change'), ...stands, time: 70, sectionAction: [rooted] },

  ...byWindUp('dizo_n_reback_attack', [44, 34, 27], backsOff),
  ...byWindUp('dizo_n_prop_attack', [70, 58, 48], sighs),
  ...byWindUp('dizo_n_dash_up_attack', [46, 36, 29], dashesUp),
  ...byWindUp('dizo_n_down_attack', [50, 40, 32], comesDown),
  ...byWindUp('dizo_shadow_summon', [62, 50, 40], scatters),
}
