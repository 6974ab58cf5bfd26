import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import { blow, heavyBlow, panned } from './enemy.ts'
import { act, keep, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'
import { air, everywhere, ground, panShape, slash, swing, throws } from './zozuz.ts'

/** Zozuz as the first boss. What comes down after her leap is `vozi_zxc_next`. */
export const firstZozuz: Skills = {
  // the pan, for who stands close
  ...byDifficulty('vozi_pan_attack', {
    ...swing,
    ...ground(';vozi_pan_attack'),
    time: 92,
    cd: 210,
    hit: [strike(40, 5, panShape, panned('vozi_pan_attack_in'))],
  }),
  vozi_pan_attack_in: {
    ...swing,
    ...ground(';vozi_pan_attack_in'),
    breakPriority: 2,
    time: 70,
    hit: [strike(12, 5, panShape, heavyBlow(16, { fy: -8, staggerTime: 28 }))],
  },

  // ducks, and leaps at who is a little farther off
  ...byDifficulty('vozi_pan_jump_attack', {
    ...swing,
    ...everywhere(';vozi_pan_jump_attack'),
    time: 110,
    cd: 330,
    lockMoveInGround: false,
    action: [act(30, 'lock_vxvy', 6, -7)],
    sectionAction: [keep(31, 34, 'lock_vx', 6)],
    hit: [strike(40, 24, panShape, blow(11, { fx: 5, fy: -3 }))],
  }),

  // a wave for who keeps away: strokes slow it down, and send it back
  ...byDifficulty('vozi_fan', {
    ...slash,
    ...everywhere(';vozi_fan'),
    time: 90,
    cd: 240,
    lockMoveInGround: true,
    action: [act(36, 'vozi_prop')],
  }),

  vozi_throw_bomb: {
    ...throws,
    ...ground(';vozi_throw_bomb'),
    time: 220,
    cd: 1400,
    action: [act(60, 'vozi_bomb')],
  },

  // out of the picture, past whoever or whatever is over her
  ...byDifficulty('vozi_zxc', {
    ...everywhere(';vozi_zxc'),
    breakPriority: 3,
    lockMoveInGround: true,
    time: 60,
    cd: 700,
    specialAction: 'vozi_zxc_next',
    endFlags: [EndFlag.never],
    se: 'swing_heavy1',
    hit: [strike(40, toTheEnd, box(-80, -150, 80, -40), blow(8))],
    action: [act(40, 'skill_image_section', 1, 1), act(40, 'lock_vy', -30)],
  }),

  // her tablecloth holds her up
  vozi_floating: {
    ...air(';vozi_floating'),
    time: 150,
    cd: 400,
    sectionAction: [keep(14, toTheEnd, 'lock_vy', 2)],
  },
}
