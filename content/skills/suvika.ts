import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag } from '../../src/combatdata/skills/codes.ts'
import { begins, blow, glints, heavyBlow, inAir, rooted, still, through, warns } from './enemy.ts'
import { act, keep, type Skill, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

const threads = 450

/** In her sewing room she has the same as in the hall, under other names. */
const inBothRooms = (skills: (ending: string) => Skills): Skills => ({ ...skills(''), ...skills('_ex') })

/** Spikes come up from the floor; `rows`: when they are marked. The second stands in the gaps of the first. */
const spikes = (warning: number, ...rows: number[]): Skill => ({
  ...inAir(';suvika_pins'),
  ...warns,
  time: rows.at(-1)! + warning + 60,
  cd: 420,
  action: [
    begins,
    ...rows.flatMap((step, i) => [
      ...(i > 0 ? [act(step - 1, 'move_to_player_init')] : []),
      act(step, 'suvika_flame', 192),
      act(step + warning, 'suvika_flame_se'),
    ]),
  ],
  sectionAction: [rooted],
})

/** What Suvika can do. */
export const suvika: Skills = {
  ...inBothRooms(ending => ({
    // right through, and out on the other side
    ...byDifficulty(`suvika_normal_attack1${ending}`, {
      ...inAir(';suvika_stitch'),
      ...warns,
      ...through,
      time: 92,
      cd: 160,
      action: [act(36, 'suvika_dash_se')],
      sectionAction: [
        keep(0, 36, 'lock_vx', 0),
        keep(36, 24, 'lock_vx', 16),
        keep(60, toTheEnd, 'lock_vx', 0),
      ],
      hit: [strike(36, 24, box(-30, -112, 84, 8), blow(12))],
    }),
    ...byDifficulty(`suvika_normal_attack2${ending}`, {
      ...inAir(';suvika_cut'),
      ...warns,
      time: 110,
      cd: 180,
      action: [glints(22)],
      sectionAction: [
        keep(0, 34, 'lock_vx', 0),
        keep(34, 10, 'lock_vx', 14),
        keep(44, toTheEnd, 'lock_vx', 0),
      ],
      hit: [strike(42, 6, box(-40, -110, 190, -4), heavyBlow(20))],
    }),
    [`suvika_flame${ending}`]: spikes(70, 30),
    [`suvika_flame${ending}_easy`]: spikes(90, 30),
    [`suvika_flame${ending}_hard`]: spikes(50, 24, 176),
    [`suvika_butterfly${ending}`]: {
      ...inAir(';suvika_call'),
      ...warns,
      time: 100,
      action: [act(40, 'suvika_butterfly_bullet')],
      sectionAction: [rooted],
    },
    // above it all she holds both threads, until they part
    [`suvika_laser${ending}`]: {
      ...inAir(';suvika_hold'),
      ...warns,
      suspendGravity: true,
      time: 1200,
      endFlags: [EndFlag.never],
      action: [act(30, 'suvika_laser')],
      sectionAction: [
        keep(0, 30, 'lock_vxvy', 0, -7),
        keep(30, toTheEnd, 'lock_vxvy', 0, 0),
        keep(32, toTheEnd, 'suvika_laser_end_checker'),
      ],
    },
  })),
  // takes the story apart, thread by thread
  suvika_illust_ex: {
    ...inAir(';suvika_unpick'),
    heavyLock: true,
    breakPriority: 5,
    suspendGravity: true,
    lockInvincible: true,
    time: 170,
    action: [act(2, 'animation', threads, 0, 0)],
    sectionAction: [still],
  },
}
