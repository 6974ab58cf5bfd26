import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import {
  around,
  begins,
  blade,
  blow,
  glints,
  hangs,
  heavyBlow,
  inAir,
  rooted,
  stands,
  still,
  through,
  warns,
  within,
} from './enemy.ts'
import { act, keep, type Skill, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

const body = around(26, 124)

/** Marks where the heroine is at these steps. */
const marks = (...steps: number[]): Skill => ({
  ...inAir(';dode_mark'),
  ...warns,
  time: steps.at(-1)! + 70,
  action: steps.map(step => act(step, 'dode_lockon_boom')),
  sectionAction: [rooted],
})

/** Across the room, and leaves something behind every so many steps. */
const dashes = (windUp: number, speed: number, every: number): Skill => ({
  image: ';dode_dash',
  ...warns,
  ...through,
  time: windUp + 76,
  action: [begins],
  sectionAction: [keep(0, windUp, 'lock_vx', 0), keep(windUp, toTheEnd, 'dode_dash_checker', speed, every)],
  hit: [strike(windUp, toTheEnd, body, blow(14, { fx: 8, fy: -3 }))],
})

/** A thin line shows where it will be. `x`, `y`: from her middle to her hand. */
const rays = (image: string, x: number, y: number): Skill => ({
  ...inAir(image),
  ...hangs,
  se: 'warning',
  time: 116,
  action: [begins, act(8, 'dode_laser2_ready', x, y), act(72, 'dode_laser2', x, y)],
  sectionAction: [still],
})

/** The hard variant is the usual one. */
function withEasy(name: string, skill: Skill): Skills {
  const { [name]: usual, [`${name}_easy`]: easy } = byDifficulty(name, skill)
  return { [name]: usual!, [`${name}_easy`]: easy! }
}

/** What Dode can do, half asleep and awake. */
export const dode: Skills = {
  // in her chair
  dode_sitdown2: {
    ...inAir(';dode_doze'),
    heavyLock: true,
    suspendGravity: true,
    time: 60,
    endFlags: [EndFlag.never],
  },
  // out of reach until she is up
  dode_chair_off: {
    ...inAir(';dode_get_up'),
    ...stands,
    breakPriority: 2,
    lockInvincible: true,
    time: 90,
    sectionAction: [rooted],
  },
  dode_sitdown: {
    ...inAir(';dode_sit'),
    ...stands,
    breakPriority: 5,
    suspendGravity: true,
    time: 210,
    sectionAction: [still],
  },

  // ---- half asleep
  dode_jumpattack: {
    ...inAir(';dode_jump_attack'),
    ...warns,
    ...through,
    time: 164,
    enableFy: true,
    fy: -11,
    ftime: 34,
    action: [glints(42), act(60, 'dode_follow_bullet')],
    sectionAction: [keep(0, 34, 'lock_vx', 0), keep(34, 54, 'lock_vx', 7), keep(88, toTheEnd, 'lock_vx', 0)],
    hit: [strike(62, 30, box(-34, -132, 140, 8), heavyBlow(18))],
  },
  dode_circle_bullet: {
    ...inAir(';dode_ring'),
    ...hangs,
    se: 'warning',
    time: 120,
    action: [
      act(36, 'dode_circle_bullet', 0),
      act(36, 'dode_cross_bullet'),
      act(76, 'dode_circle_bullet', 1),
    ],
    sectionAction: [still],
  },
  dode_lockon_boom: marks(30, 110),
  dode_lockon_boom_easy: marks(40),
  dode_lockon_boom_hard: marks(24, 90, 156),
  dode_dash: dashes(36, 14, 30),
  dode_dash_easy: dashes(47, 12, 40),
  dode_dash_hard: dashes(29, 16, 24),
  dode_laser: {
    ...inAir(';dode_call'),
    ...warns,
    time: 150,
    action: [glints(30), act(60, 'dode_laser')],
    sectionAction: [rooted],
  },

  // ---- awake
  dode_laser_v: rays(';dode_aim_up', 0, 40),
  dode_laser_hv: rays(';dode_aim_aslant', 24, 24),
  dode_laser_h: rays(';dode_aim', 30, 4),
  ...withEasy('dode_rotate_attack', {
    ...inAir(';dode_spin'),
    ...warns,
    time: 108,
    action: [glints(24), act(44, 'dode_prop'), act(44, 'animation', 417, 0, 8)],
    sectionAction: [rooted],
    hit: [strike(44, 8, within(160, 54), heavyBlow(18), blade)],
  }),
  ...withEasy('dode_normal_attack', {
    ...inAir(';dode_lash'),
    ...warns,
    time: 92,
    sectionAction: [rooted],
    hit: [strike(34, 5, box(0, -100, 150, -4), blow(14), blade)],
  }),
  ...withEasy('dode_jump_normal_attack', {
    ...inAir(';dode_lash_up'),
    ...warns,
    time: 92,
    action: [act(34, 'dode_prop3')],
    sectionAction: [rooted],
    hit: [strike(34, 6, box(-20, -250, 150, -50), blow(14, { fy: -11 }), blade)],
  }),
  // up, and down again spinning
  dode_jump_rotate_attack: {
    ...inAir(';dode_rotate'),
    ...warns,
    ...through,
    time: 400,
    endFlags: [EndFlag.never],
    enableFy: true,
    fy: -15,
    ftime: 30,
    action: [begins],
    sectionAction: [keep(0, 30, 'lock_vx', 0), keep(32, toTheEnd, 'dode_jump_rotate_attack_effect')],
  },
  dode_z_attack: {
    ...inAir(';dode_sweep'),
    ...hangs,
    ...through,
    se: 'warning',
    time: 900,
    endFlags: [EndFlag.never],
    action: [begins, act(1, 'dode_z_attack_init'), glints(20), act(40, 'dode_z_attack_init_se')],
    sectionAction: [keep(0, 40, 'lock_vxvy', 0, 0), keep(40, toTheEnd, 'dode_z_attack_controller')],
    hit: [strike(40, toTheEnd, body, heavyBlow(18), {})],
  },
  dode_z_attack_after: {
    ...inAir(';dode_landed'),
    ...stands,
    breakPriority: 2,
    time: 130,
    sectionAction: [rooted],
  },
}
