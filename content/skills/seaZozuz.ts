import { box } from '../../src/combatdata/shapes.ts'
import { blow, heavyBlow, inAir } from './enemy.ts'
import { act, keep, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'
import { belowShape, fanShape, slash, throws } from './zozuz.ts'

/** Zozuz under water, where her fan is all around her. Her wave is the one of the clearing. */
export const seaZozuz: Skills = {
  ...byDifficulty('vozi_fan_normal', {
    ...slash,
    ...inAir(';vozi_fan_normal'),
    time: 115,
    cd: 130,
    hit: [strike(34, 5, fanShape, blow(12))],
  }),

  ...byDifficulty('vozi_fan_down', {
    ...slash,
    ...inAir(';vozi_fan_down'),
    time: 120,
    cd: 150,
    hit: [strike(34, 12, belowShape, blow(12))],
  }),

  // from wall to wall, at the height of who was there when it began
  ...byDifficulty('vozi_fan_dash', {
    ...slash,
    ...inAir(';vozi_fan_dash'),
    breakPriority: 2,
    time: 130,
    cd: 600,
    suspendGravity: true,
    specialAction: 'vozi_fan_dash',
    sectionAction: [keep(0, 44, 'lock_vxvy', 0, 0), keep(44, toTheEnd, 'lock_vxvy', 15, 0)],
    hit: [strike(44, toTheEnd, box(-30, -90, 60, 0), heavyBlow(16))],
  }),

  vozi_throw_sea_bomb: {
    ...throws,
    ...inAir(';vozi_throw_bomb'),
    time: 100,
    cd: 900,
    action: [act(34, 'vozi_sea_bomb')],
  },
}
