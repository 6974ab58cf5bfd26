import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import { blow, heavyBlow, inAir, within } from './enemy.ts'
import { act, keep, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

const blast = 150

/** Rats, and the mole. */
export const rats: Skills = {
  black_rat_attack: {
    image: ';black_rat_attack',
    time: 44,
    cd: 80,
    lockMoveInGround: true,
    se: 'rat_bite5',
    hit: [strike(24, 4, box(0, -58, 62, 0), blow(10))],
  },

  // holds its breath, then bursts
  ...byDifficulty('purple_rat_attack', {
    image: ';purple_rat_attack',
    time: 64,
    cd: 240,
    se: 'charge_start1',
    action: [act(40, 'animation', blast, 0, 0)],
    hit: [strike(40, 6, within(110, 29), heavyBlow(18))],
  }),

  // from the top of its leap down to the floor
  red_rat_attack_down: {
    ...inAir(';red_rat_attack'),
    time: 24,
    cd: 60,
    ftime: 2,
    enableFy: true,
    fy: 5,
    endFlags: [EndFlag.onGround],
    se: 'rat_bite5',
    hit: [strike(2, toTheEnd, box(-26, -50, 26, 26), blow(12))],
  },

  // a leap forward, blade first
  ...byDifficulty('sword_rat_attack', {
    image: ';sword_rat_attack',
    time: 66,
    cd: 180,
    se: 'swing_heavy1',
    se2: 'swing_heavy2',
    sectionAction: [keep(34, 10, 'lock_vx', 12)],
    hit: [strike(34, 12, box(0, -100, 96, 0), blow(14, { fx: 5 }))],
  }),

  // up through the floor, under whoever stands there; then it looks round
  gopher_appear: {
    image: ';gopher_appear',
    time: 50,
    cd: 60,
    heavyLock: true,
    se: 'terrain_boom',
    hit: [strike(10, 6, box(-38, -84, 38, 0), blow(12, { fy: -7 }))],
  },
  gopher_disappear: { image: ';gopher_disappear', time: 124, cd: 60, heavyLock: true, se: 'stone_move' },

  ...byDifficulty('blade_rat_attack', {
    ...inAir(';blade_rat_attack'),
    time: 34,
    // over before its shortest wind-up is: its sign is followed by a slash, not by another wait
    cd: 28,
    ftime: 2,
    enableFx: true,
    fx: 6,
    fy: -5,
    se: 'swing1',
    se2: 'swing2',
    se3: 'swing3',
    hit: [strike(8, 6, box(0, -120, 110, 0), blow(13))],
  }),
}
