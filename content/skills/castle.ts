import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag, SoftBreak } from '../../src/combatdata/skills/codes.ts'
import { around, blow, hangs, heavyBlow, inAir, stands, still, through, warns } from './enemy.ts'
import { act, keep, type Skill, type Skills, shoot, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

const butler = around(24, 110)
const count = around(36, 120)

/** What runs along a way of its own waits before it: at each difficulty as long, and as fast, as said. */
function paces(
  name: string,
  skill: (waits: number, speed: number) => Skill,
  waits: number,
  easySpeed = 0.85,
): Skills {
  return {
    [name]: skill(waits, 1),
    [`${name}_easy`]: skill(Math.round(waits * 1.3), easySpeed),
    [`${name}_hard`]: skill(Math.round(waits * 0.8), 1.15),
  }
}

/** One side of a zigzag. Down it lasts until he meets something. */
const zigzag = (vy: number, rest: Partial<Skill>) => (waits: number, speed: number) => ({
  ...inAir(vy < 0 ? ';dracula_doll_bow_up' : ';dracula_doll_bow_down'),
  ...hangs,
  ...through,
  time: waits + 36,
  ...rest,
  sectionAction: [
    keep(0, waits, 'lock_vxvy', 0, 0),
    keep(waits, toTheEnd, 'lock_vxvy', 12 * speed, vy * speed),
    keep(waits + 2, toTheEnd, 'dracula_doll_v_attack_end_checker'),
  ],
  hit: [strike(waits, toTheEnd, butler, blow(18), { se: 'swing_heavy1', se2: 'swing_heavy2' })],
})

const dashes = { ...stands, softBreak: SoftBreak.free, changePhysicsFlag: 1 }
/** A dressing gown in full flight. */
const flannel = { se: 'dracula_dash1', se2: 'dracula_dash2' }
const blades = (count: number) => Array.from({ length: count }, (_, i) => act(36, 'dracula_prop', i, count))

/** What the butler and the count can do. */
export const castle: Skills = {
  ...paces('dracula_doll_v_attack_up', zigzag(-10, {}), 12, 1),
  ...paces('dracula_doll_v_attack_down', zigzag(10, { endFlags: [EndFlag.touching] }), 12, 1),
  dracula_doll_thunder_attack: {
    ...inAir(';dracula_doll_ring'),
    ...hangs,
    se: 'warning',
    time: 120,
    action: [act(24, 'dracula_doll_thunder_attack')],
    sectionAction: [still],
  },
  dracula_doll_small_attack: {
    ...inAir(';small_bat_attack'),
    time: 60,
    hit: [strike(34, 24, around(22, 36), blow(12))],
    bullet: [shoot(34, 'dracula_doll_yawn', 0, -14)],
  },

  // a kick at whoever stands behind him
  ...byDifficulty('dracula_feet_attack', {
    ...inAir(';dracula_feet_attack'),
    ...warns,
    time: 86,
    cd: 240,
    action: [act(42, 'dracula_feet_attack_fullmoon_extra')],
    hit: [strike(42, 5, box(-136, -104, 20, -6), heavyBlow(16, { fx: -7 }))],
  }),

  // one dash; by full moon two or three in a row
  ...byDifficulty('dracula_dash_attack_ready', {
    image: ';dracula_dash_ready',
    ...dashes,
    se: 'warning',
    time: 42,
    cd: 540,
    action: [act(36, 'dracula_dash_attack_next')],
  }),
  ...byDifficulty('dracula_dash_attack', {
    ...inAir(';dracula_dash_attack'),
    ...dashes,
    ...flannel,
    time: 44,
    sectionAction: [keep(0, 30, 'dracula_lock_vx', 14)],
    hit: [strike(0, 30, count, blow(14))],
    action: [act(34, 'dracula_dash_attack')],
  }),
  dracula_dash_attack_after: {
    ...inAir(';dracula_dash_after'),
    ...dashes,
    time: 100,
    action: [act(26, 'dracula_dash_attack_fullmoon_extra')],
  },

  dracula_up_dash: {
    ...inAir(';dracula_up_dash'),
    ...hangs,
    ...through,
    se: 'warning',
    time: 106,
    sectionAction: [
      keep(0, 34, 'lock_vxvy', 0, 0),
      keep(34, toTheEnd, 'dracula_lock_vxvy', 0, -20),
      keep(34, toTheEnd, 'dracula_up_dash_end_checker'),
    ],
    hit: [strike(34, toTheEnd, count, blow(14))],
  },
  ...paces(
    'dracula_down_dash',
    (waits, speed) => ({
      ...inAir(';dracula_down_dash'),
      ...hangs,
      ...through,
      se: 'warning',
      time: 200,
      cd: 600,
      endFlags: [EndFlag.never],
      action: [act(2, 'dracula_bullet_ready', 11 * speed, 15 * speed)],
      sectionAction: [
        keep(0, waits, 'lock_vxvy', 0, 0),
        keep(waits, toTheEnd, 'dracula_lock_vxvy', 11 * speed, 15 * speed),
        keep(waits, toTheEnd, 'dracula_down_dash_end_checker'),
      ],
      hit: [strike(waits, toTheEnd, count, heavyBlow(18))],
    }),
    38,
  ),
  dracula_bullet: {
    ...inAir(';dracula_lands'),
    ...stands,
    breakPriority: 2,
    time: 100,
    // he lands, and then it rises far beyond his marks
    action: [act(24, 'dracula_bullet')],
  },

  ...byDifficulty('dracula_prop', {
    ...inAir(';dracula_prop_attack'),
    ...hangs,
    se: 'warning',
    time: 62,
    cd: 480,
    action: [act(30, 'dracula_prop_lock_on'), ...blades(3)],
    sectionAction: [still],
  }),

  dracula_fullmoon: {
    ...inAir(';dracula_fullmoon'),
    ...hangs,
    breakPriority: 3,
    lockInvincible: true,
    time: 170,
    action: [act(90, 'dracula_zxc')],
    sectionAction: [still],
  },
  // moonlight to all sides
  dracula_zxc: {
    se: 'dracula_magic_field',
    bullet: [{ name: 'dracula_moonlight', y: -60, duplicate: 12 }],
  },

  dracula_stun: { ...inAir(';dracula_stun'), ...stands, breakPriority: 5, time: 220 },
  // back to a corner of his own
  dracula_dash: {
    ...inAir(';dracula_dash_attack'),
    ...dashes,
    ...flannel,
    breakPriority: 2,
    time: 34,
    sectionAction: [keep(4, 22, 'dracula_lock_vx', 12)],
  },
}
