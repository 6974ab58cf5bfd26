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
} from './enemy.ts'
import { act, keep, type Skill, type Skills, strike, toTheEnd } from './skill.ts'

/** Comes out of the skill before. */
const follows = { heavyLock: true, breakPriority: 2 }
const body = around(25, 108)

/** Steps that she stands open after a blow: the less all others tell, the longer. */
const open = { easy: 80, usual: 115, hard: 140 } as const

/** Lightning follows the heroine, as often as that. */
const storm = (rests: number, ...steps: number[]): Skill => ({
  ...inAir(';dovo2_call'),
  ...warns,
  time: steps.at(-1)! + 36 + rests,
  action: steps.map(step => act(step, 'dovo2_lightning')),
  sectionAction: [rooted],
})

/** Backwards, to the wall if it is near enough. */
const leapsBack = (windUp: number, ...bullets: number[]): Skill => ({
  ...inAir(';dovo2_backflip'),
  ...warns,
  ...through,
  time: 400,
  endFlags: [EndFlag.never],
  enableFy: true,
  fy: -10,
  ftime: windUp,
  action: bullets.map(step => act(windUp + step, 'dovo2_backflip_bullet')),
  sectionAction: [
    keep(0, windUp, 'lock_vx', 0),
    keep(windUp, toTheEnd, 'lock_vx', -11),
    keep(windUp + 6, toTheEnd, 'dovo2_backflip_end_checker'),
  ],
})

/** At where the heroine is a moment before. */
const dashes = (windUp: number, speed: number, rests: number): Skill => ({
  ...inAir(';dovo2_dash'),
  ...follows,
  suspendGravity: true,
  ...through,
  se: 'warning',
  time: windUp + 40 + rests,
  action: [begins, glints(windUp - 22), act(windUp - 8, 'dovo2_dash_attack_direction_init')],
  sectionAction: [
    keep(0, windUp, 'lock_vxvy', 0, 0),
    keep(windUp, 34, 'dovo2_dash_attack', speed),
    keep(windUp + 34, toTheEnd, 'lock_vxvy', 0, 4),
  ],
  hit: [strike(windUp, 34, body, heavyBlow(18))],
})

/** From the ceiling straight down to the floor. */
const dives = (windUp: number): Skill => ({
  ...inAir(';dovo2_dive'),
  ...warns,
  ...through,
  time: 400,
  endFlags: [EndFlag.never],
  sectionAction: [
    keep(0, windUp, 'lock_vxvy', 0, 0),
    keep(windUp, toTheEnd, 'lock_vxvy', 0, 20),
    keep(windUp + 4, toTheEnd, 'dovo2_down_dash_end_checker'),
  ],
  hit: [strike(windUp, toTheEnd, body, heavyBlow(25, { fx: 6, fy: -6 }))],
})

/** Whoever strikes her while she is ready is struck. */
const answer = (image: string, ...corners: [number, number, number, number]): Skill => ({
  ...inAir(image),
  ...follows,
  se: 'warning',
  time: 64,
  sectionAction: [rooted],
  hit: [strike(26, 5, box(...corners), blow(14), blade)],
})

/** What the sleepless witch can do. */
export const dovo: Skills = {
  dovo2_floating_eye_closed: { ...inAir(';dovo2_float'), ...hangs, time: 60, endFlags: [EndFlag.never] },
  dovo2_vertical_bullet: {
    ...inAir(';dovo2_spread'),
    ...hangs,
    se: 'warning',
    time: 150,
    action: [glints(20), act(40, 'dovo2_vertical_bullet_center'), act(70, 'dovo2_vertical_bullet_lr')],
    sectionAction: [still],
  },
  dovo2_lightning_summon: storm(open.usual, 30, 66, 102),
  dovo2_lightning_summon_easy: storm(open.easy, 40, 86),
  dovo2_lightning_summon_hard: storm(open.hard, 24, 62, 100),
  dovo2_backflip: leapsBack(30, 24, 34),
  dovo2_backflip_easy: leapsBack(39, 30),
  dovo2_backflip_hard: leapsBack(24, 20, 28, 36),
  // she clings to it for a moment
  dovo2_wall: {
    ...inAir(';dovo2_wall'),
    ...follows,
    suspendGravity: true,
    time: 60,
    action: [act(24, 'dovo2_dash')],
    sectionAction: [still],
  },
  dovo2_landing: { ...inAir(';dovo2_landing'), ...follows, time: 150, sectionAction: [rooted] },
  dovo2_dash_attack: dashes(44, 19, open.usual),
  dovo2_dash_attack_easy: dashes(57, 17, open.easy),
  dovo2_dash_attack_hard: dashes(35, 21, open.hard),
  dovo2_down_dash: dives(24),
  dovo2_down_dash_easy: dives(36),
  dovo2_down_dash_hard: dives(18),
  dovo2_magic_bullet_summon: {
    ...inAir(';dovo2_call'),
    ...warns,
    time: 130,
    action: [act(40, 'dovo2_magic_bullet')],
    sectionAction: [rooted],
  },
  // for who has been too near to her eye for too long
  dovo2_lockon_attack: {
    ...inAir(';dovo2_stare'),
    ...hangs,
    se: 'warning',
    time: 120,
    action: [act(70, 'dovo2_damage_player', 18)],
    sectionAction: [still],
  },
  dovo2_resist: {
    ...inAir(';dovo2_resist'),
    ...stands,
    time: 30,
    action: [act(1, 'dovo2_resist')],
    sectionAction: [rooted],
  },
  dovo2_normal_attack_front: answer(';dovo2_strike', 0, -110, 140, -6),
  dovo2_normal_attack_up: answer(';dovo2_strike_up', -60, -240, 70, -80),
  dovo2_normal_attack_down: answer(';dovo2_strike_down', -80, -50, 80, 70),
  dovo2_dode_awake: {
    ...inAir(';dovo2_wakes'),
    ...follows,
    breakPriority: 5,
    // she has been out of reach since before it, and isn't any more when it ends
    lockInvincible: true,
    time: 150,
    sectionAction: [rooted],
  },

  // what the others do at her bedside
  dode_awake_attack: { ...inAir(';dode_awake_attack'), ...stands, time: 170, sectionAction: [rooted] },
  suvika_damage: { ...inAir(';suvika_stagger'), ...stands, time: 70, sectionAction: [rooted] },
}
