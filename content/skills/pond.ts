import { box, octagon } from '../../src/combatdata/shapes.ts'
import { around, blow, heavyBlow, inAir } from './enemy.ts'
import { act, type Skills, shoot, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

export const pond: Skills = {
  // it rises the faster, the slower it gets
  tortoise_attack: {
    image: ';tortoise_attack',
    time: 44,
    cd: 110,
    lockMoveInGround: true,
    se: 'spit1',
    se2: 'spit2',
    bullet: [shoot(24, 'tortoise_bullet', 56, -34)],
  },

  // bursts
  ...byDifficulty('globefish_attack', {
    ...inAir(';empty_character'),
    time: 30,
    cd: 60,
    se: 'vozi_bomb_boom',
    action: [act(0, 'animation', 46, 0, 24)],
    hit: [strike(2, 12, octagon(110, 46), heavyBlow(18))],
  }),

  // quick enough to hurt whoever is in the way
  tunas_attack: {
    ...inAir(';tuna_move'),
    time: 120,
    cd: 1,
    hit: [strike(1, toTheEnd, around(48, 44), blow(10, { fx: 6 }))],
  },
  tunas_change_direction: { ...inAir(';tuna_move'), time: 16, cd: 1, breakPriority: 1 },

  jellyfish_attack: {
    ...inAir(';jellyfish_move'),
    time: 120,
    cd: 1,
    hit: [strike(1, toTheEnd, around(28, 60), blow(10, { fx: 3 }))],
  },

  // it is soft while it does that
  ...byDifficulty('glass_mon_attack', {
    ...inAir(';glass_mon_attack'),
    time: 60,
    cd: 180,
    se: 'spit1',
    bullet: [shoot(24, 'glass_mon_bullet', 0, -32, 8)],
  }),

  // claws in front, claws above
  ...byDifficulty('cat_crab_attack', {
    image: ';cat_crab_attack',
    time: 74,
    cd: 120,
    heavyLock: true,
    se: 'swing_heavy1',
    action: [act(42, 'animation', 415, 100, -7, 5, 1)],
    hit: [strike(42, 8, box(40, -90, 190, 0), heavyBlow(16))],
  }),
  ...byDifficulty('cat_crab_up_attack', {
    image: ';cat_crab_up_attack',
    time: 64,
    cd: 120,
    heavyLock: true,
    se: 'swing_heavy2',
    action: [act(34, 'animation', 414, 0, -150)],
    hit: [strike(34, 8, box(-90, -290, 90, -90), heavyBlow(16))],
  }),
}
