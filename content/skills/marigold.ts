import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import { blow, glints, heavyBlow, inAir } from './enemy.ts'
import { act, keep, type Skills, strike } from './skill.ts'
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

  // hangs in the air, then drops; a leap is always as high, and so the floor comes when it does here
  ...byDifficulty('orange_cat_down_attack', {
    ...inAir(';orange_cat_down_attack'),
    breakPriority: 1,
    heavyLock: true,
    se: 'warning',
    time: 152,
    cd: 400,
    endFlags: [EndFlag.onGround],
    action: [
      act(2, 'warning_signature', 200, -240),
      act(51, 'shake_screen', 4, 20, 30),
      act(51, 'animation', 421, 0, 0),
    ],
    sectionAction: [
      // where the heroine is by then
      keep(0, 1, 'lock_vxvy_face_player', 0, 0),
      keep(1, 33, 'lock_vxvy', 0, 0),
      keep(34, 17, 'lock_vxvy', 12, 16),
    ],
    hit: [
      strike(34, 17, box(-44, -150, 88, 26), heavyBlow(16)),
      strike(53, 5, box(-190, -40, 190, 0), blow(12, { fx: 6, fy: -6 }), { se: heavy.se, se2: heavy.se2 }),
    ],
  }),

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
