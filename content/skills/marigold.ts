import { box } from '../../src/combatdata/shapes.ts'
import { blow, glints, heavyBlow, inAir } from './enemy.ts'
import { act, keep, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

const heavy = { breakPriority: 1, lockMoveInGround: true, se: 'swing_heavy1', se2: 'swing_heavy2' }

/** What Marigold can do. */
export const marigold: Skills = {
  // before a run
  ...byDifficulty('orange_cat_fast_move_ready', {
    image: ';orange_cat_fast_move_ready',
    breakPriority: 1,
    heavyLock: true,
    se: 'warning',
    time: 36,
    action: [act(34, 'shake_screen', 1, 10, 8)],
  }),

  // at the end of the run she falls on her front
  orange_cat_attack: {
    ...heavy,
    image: ';orange_cat_attack',
    time: 102,
    cd: 420,
    action: [glints(6, 40, -50)],
    hit: [strike(26, 5, box(0, -150, 190, 0), heavyBlow(22))],
  },

  // for who stands above her
  ...byDifficulty('orange_cat_up_attack', {
    ...heavy,
    image: ';orange_cat_up_attack',
    time: 104,
    cd: 150,
    hit: [strike(34, 6, box(-90, -280, 90, -120), blow(12, { fy: -11 }))],
  }),

  // hangs in the air, then drops
  ...byDifficulty('orange_cat_down_attack', {
    ...inAir(';orange_cat_down_attack'),
    breakPriority: 1,
    heavyLock: true,
    suspendGravity: true,
    se: 'warning',
    time: 300,
    cd: 400,
    specialAction: 'lands',
    next: 'orange_cat_landing',
    action: [act(2, 'warning_signature', 200, -240)],
    sectionAction: [keep(0, 34, 'lock_vxvy', 0, 0), keep(34, toTheEnd, 'lock_vxvy', 12, 16)],
    hit: [strike(34, toTheEnd, box(-44, -150, 88, 26), heavyBlow(16))],
  }),
  orange_cat_landing: {
    ...heavy,
    image: ';orange_cat_landing',
    breakPriority: 2,
    heavyLock: true,
    action: [act(0, 'animation', 421, 0, 0)],
    time: 100,
    hit: [strike(1, 5, box(-190, -40, 190, 0), blow(12, { fx: 6, fy: -6 }))],
  },

  ...byDifficulty('orange_cat_black_hole', {
    ...heavy,
    image: ';orange_cat_black_hole',
    se: 'warning',
    time: 130,
    cd: 1200,
    action: [act(56, 'orange_cat_absorb', 5)],
  }),

  // the events that are her clones
  orange_cat_summon: {
    ...heavy,
    image: ';orange_cat_summon',
    se: 'warning',
    time: 110,
    cd: 1500,
    action: [act(40, 'orange_cat_summon', 3, 4, 5)],
  },
}
