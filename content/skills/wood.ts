import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import { around, blow, heavyBlow, inAir, through } from './enemy.ts'
import { type Skills, shoot, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

const spores = byDifficulty('mushroom_monster_normal', {
  image: ';mushroom_monster_attack',
  time: 46,
  cd: 130,
  lockMoveInGround: true,
  se: 'spit1',
  se2: 'spit2',
  bullet: [shoot(24, 'mushroom_bullet', 0, -76, 2)],
})

/** Those who live in the Wood. Their behaviours wind up before they ask for a blow. */
export const wood: Skills = {
  // a bubble, spat
  cat1_normal: {
    image: ';cat1_attack',
    time: 30,
    cd: 200,
    lockMoveInGround: true,
    se: 'spit1',
    se2: 'spit2',
    bullet: [shoot(8, 'cat1_bullet', 26, -24)],
  },

  // rolls itself up and comes along
  ...byDifficulty('cat2_normal', {
    image: ';cat2_attack',
    jumpimage: ';cat2_attack',
    time: 60,
    cd: 180,
    se: 'roll',
    hit: [strike(6, 40, around(26, 68), blow(10, { fx: 4 }))],
  }),

  mushroom_monster_in: { image: ';mushroom_monster_in', lockMoveInGround: true },
  mushroom_monster_normal: spores.mushroom_monster_normal!,
  mushroom_monster_normal_easy: spores.mushroom_monster_normal_easy!,
  mushroom_monster_normal_difficult: spores.mushroom_monster_normal_hard!,

  // a paw, from close by
  cat4_attack: {
    image: ';cat4_attack',
    time: 26,
    cd: 260,
    lockMoveInGround: true,
    se: 'swing1',
    se2: 'swing2',
    hit: [strike(8, 4, box(0, -56, 84, 0), blow(12))],
  },

  // comes down as fast as its behaviour lets it
  ...byDifficulty('cat5_attack', {
    ...inAir(';cat5_attack'),
    time: 30,
    cd: 200,
    se: 'swing_heavy1',
    se2: 'swing_heavy2',
    hit: [strike(4, toTheEnd, around(25, 52), blow(12, { fx: 8, fy: -3 }))],
  }),

  // a paw, then its whole weight
  ...byDifficulty('cat6_normal', {
    image: ';cat6_attack',
    jumpimage: ';cat6_attack',
    time: 47,
    cd: 200,
    se: 'swing_heavy1',
    se2: 'swing_heavy2',
    hit: [strike(12, 5, box(-20, -150, 200, 0), heavyBlow(16))],
  }),
  cat6_jump: {
    image: ';cat6_jump_attack',
    jumpimage: ';cat6_jump_attack',
    time: 46,
    cd: 420,
    ftime: 12,
    enableFy: true,
    fy: -13,
    specialAction: 'cat6_jumpdown_shake',
    endFlags: [EndFlag.onGround],
    se: 'cat3jump',
    hit: [strike(44, toTheEnd, around(91, 162), heavyBlow(14, { fx: 6, fy: -6, shake: 4, pauseTime: 20 }))],
  },

  // breathes in: whoever is near comes along, and what it touches is struck
  ...byDifficulty('cat7_attack', {
    image: ';cat7_attack',
    // whoever it draws to it would push it off its ledge
    ...through,
    time: 54,
    cd: 220,
    specialAction: 'drag_fx',
    se: 'roll',
    hit: [strike(8, 30, around(40, 84), blow(10, { fx: 5 }))],
  }),
}
