/*
 * Moves of a fighter who claws, plunges, rushes, leaps back and rolls. Claw, plunge and rush are
 * built from a wind-up, from which their box, movement and length are counted. Ranks rise along
 * what follows one another: the plunge has 1, the crouch on the floor 2 and the rush 3, and
 * likewise the leap 1 and its landing 2. As only a higher rank ends a skill that `stands`,
 * lowering one of them would keep the next from cutting in.
 */
import { box } from '../../src/combatdata/shapes.ts'
import { around, blade, blow, glints, heavyBlow, inAir, rooted, stands, through, warns } from './enemy.ts'
import { act, keep, type Skill, type Skills, strike, toTheEnd } from './skill.ts'
import { byWindUp } from './variants.ts'

/** Out of the air beside the heroine. Who strikes at the same moment meets her blade. */
const claws = (windUp: number): Skill => ({
  ...inAir(';quarnc_claw'),
  ...warns,
  time: windUp + 56,
  sectionAction: [keep(0, windUp - 3, 'lock_vxvy', 0, 0), keep(windUp - 3, 6, 'lock_vx', 7)],
  hit: [strike(windUp, 5, box(0, -104, 118, -4), blow(13), blade)],
})

/**
 * The sign comes 20 steps before the fall, but never before step 0: wind-ups of 50, 40 and 32 put
 * it at 30, 20 and 12. Box and fall start together, the end checker two steps later. `time` stays
 * at 240 whatever the wind-up, so it is the upper limit of a plunge that the checker doesn't end.
 */
const plunges = (windUp: number): Skill => ({
  ...inAir(';quarnc_plunge'),
  ...warns,
  ...through,
  time: 240,
  action: [glints(Math.max(0, windUp - 20), 0, -40)],
  sectionAction: [
    keep(0, windUp, 'lock_vxvy', 0, 0),
    keep(windUp, toTheEnd, 'lock_vxvy', 0, 18),
    keep(windUp + 2, toTheEnd, 'tobrel_down_attack_end_checker'),
  ],
  hit: [strike(windUp, toTheEnd, around(28, 84), heavyBlow(19))],
})

/**
 * `breakPriority` must come after `...stands`, which would set it back to 1. Movement and box
 * share the same 20 steps, then she is held for 64 more, open to an answer: with a wind-up of 10
 * she rushes from 10 to 30 and is done at 94.
 */
const rushes = (windUp: number): Skill => ({
  ...inAir(';quarnc_rush'),
  ...stands,
  ...through,
  breakPriority: 3,
  se: 'mtv_jump2',
  time: windUp + 20 + 64,
  sectionAction: [keep(windUp, 20, 'lock_vx', 14), keep(windUp + 20, toTheEnd, 'lock_vx', 0)],
  hit: [strike(windUp, 20, around(30, 84), blow(13, { fx: 8, fy: -3 }), blade)],
})

/** What Tobrel's other self can do. */
export const otherSelf: Skills = {
  ...byWindUp('tobrel_grab_attack', [38, 30, 24], claws),
  ...byWindUp('tobrel_down_attack_p1', [50, 40, 32], plunges),
  // on the floor she gathers herself, and rushes
  tobrel_down_attack_next: {
    ...inAir(';quarnc_crouch'),
    ...stands,
    breakPriority: 2,
    time: 120,
    action: [act(0, 'animation', 420, 0, 0)],
    sectionAction: [rooted, keep(1, toTheEnd, 'tobrel_down_attack_next_end_checker')],
    hit: [strike(0, 5, box(-150, -40, 150, 0), blow(13, { fx: 6, fy: -6 }))],
  },
  ...byWindUp('tobrel_dash_attack', [10, 6, 4], rushes),
  tobrel_jump_attack: {
    ...inAir(';quarnc_leap_back'),
    ...stands,
    se: 'mtv_jump1',
    time: 240,
    enableFy: true,
    fy: -13,
    ftime: 24,
    sectionAction: [
      keep(0, 24, 'lock_vx', 0),
      keep(24, toTheEnd, 'lock_vx', -4),
      keep(28, toTheEnd, 'tobrel_jump_controller'),
    ],
  },
  tobrel_jump_attack_after: {
    ...inAir(';quarnc_landed'),
    ...stands,
    breakPriority: 2,
    se: 'quarn_down_dash1',
    time: 60,
    sectionAction: [rooted],
  },
  tobrel_rolling: {
    ...inAir(';quarnc_ball'),
    ...through,
    breakPriority: 1,
    noDirectionLock: true,
    se: 'warning',
    time: 150,
    sectionAction: [keep(0, 34, 'lock_vx', 0)],
    hit: [strike(35, toTheEnd, around(24, 62), blow(10))],
  },
  tobrel_bullet: {
    ...inAir(';quarnc_call'),
    ...warns,
    time: 150,
    action: [act(40, 'tobrel_bullet_summon')],
    sectionAction: [rooted],
  },

  tobrel_plague_eye_attack: {
    ...inAir(';tobrel_plague_eye1'),
    time: 40,
    cd: 60,
    se: 'plague_eye_attack1',
    se2: 'plague_eye_attack2',
    action: [act(10, 'plague_eye_bullet')],
  },
}
