import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import { blow } from './enemy.ts'
import { act, type Skills, strike } from './skill.ts'
import { byDifficulty } from './variants.ts'
import { everywhere, slash } from './zozuz.ts'

/** What else Zozuz can do when she plays falling blocks against the heroine. */
export const blockZozuz: Skills = {
  // her fan on both sides
  ...byDifficulty('vozi_nightmare_rotate_attack', {
    ...slash,
    ...everywhere(';vozi_fan_normal'),
    lockMoveInGround: true,
    time: 60,
    cd: 150,
    action: [act(34, 'animation', 418, 0, -11)],
    hit: [strike(34, 8, box(-110, -130, 110, 20), blow(10, { fx: 7, fy: -6 }))],
  }),

  // above all blocks, then down on whoever is there
  ...byDifficulty('vozi_zxc_tumblox', {
    ...everywhere(';vozi_zxc'),
    breakPriority: 3,
    lockMoveInGround: true,
    time: 60,
    cd: 900,
    specialAction: 'vozi_zxc_next_tumblox',
    endFlags: [EndFlag.never],
    se: 'swing_heavy1',
    action: [act(40, 'skill_image_section', 1, 1), act(40, 'lock_vy', -30)],
  }),
}
