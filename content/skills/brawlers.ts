import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import { around, blow, heavyBlow, inAir, through } from './enemy.ts'
import { act, keep, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

/** Cats that fight with their bodies. */
export const brawlers: Skills = {
  // horns first
  ...byDifficulty('horn_cat_attack', {
    image: ';horn_cat_attack',
    time: 64,
    cd: 150,
    se: 'swing_heavy1',
    se2: 'swing_heavy2',
    sectionAction: [keep(34, 12, 'lock_vx', 10)],
    hit: [strike(34, 12, around(50, 140), heavyBlow(14))],
  }),

  // a punch straight ahead
  ...byDifficulty('muscle_cat_attack', {
    ...inAir(';muscle_cat_attack'),
    ...through,
    time: 58,
    cd: 130,
    se: 'swing_heavy1',
    se2: 'swing_heavy2',
    hit: [strike(36, 5, box(0, -156, 130, 0), heavyBlow(15))],
  }),

  // leaps, and comes down where the heroine is, not on her head, with a shock of the floor
  ...byDifficulty('muscle_cat_jump_attack', {
    ...inAir(';muscle_cat_jump_attack'),
    ...through,
    time: 80,
    cd: 300,
    ftime: 18,
    enableFy: true,
    fy: -14,
    se: 'cat3jump',
    sectionAction: [keep(20, toTheEnd, 'muscle_cat_jump_controller_p1')],
  }),
  muscle_cat_jump_attack_p2: {
    ...inAir(';muscle_cat_jump_attack_p2'),
    ...through,
    time: 60,
    breakPriority: 1,
    endFlags: [EndFlag.onGround],
    sectionAction: [keep(0, toTheEnd, 'muscle_cat_jump_controller_p2')],
    hit: [strike(1, toTheEnd, around(46, 156), heavyBlow(16))],
  },
  muscle_cat_jump_attack_boom: {
    ...inAir(';muscle_cat_jump_attack_boom'),
    ...through,
    time: 40,
    breakPriority: 2,
    heavyLock: true,
    action: [act(0, 'animation', 420, 0, 0)],
    hit: [strike(1, 5, box(-150, -40, 150, 0), heavyBlow(16, { fx: 5, fy: -6 }))],
  },

  small_orange_cat_attack: {
    image: ';small_orange_cat_attack',
    time: 40,
    cd: 70,
    lockMoveInGround: true,
    se: 'swing1',
    se2: 'swing2',
    hit: [strike(24, 4, box(0, -50, 60, 0), blow(8, { fx: 9, fy: -3 }))],
  },
}
