import { box } from '../../src/combatdata/shapes.ts'
import { around, blow, glints, hangs, heavyBlow, inAir, stands, still, through, warns } from './enemy.ts'
import { act, keep, type Skill, type Skills, shoot, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

/** With one of the elements. Her pointer tells when. */
const teaches = (time: number, cd: number, rest: Partial<Skill>): Skill => ({
  image: ';durod_teach',
  ...warns,
  time,
  cd,
  ...rest,
})

const fairy = (element: string) => ({
  ...inAir(`;durod_fairy_cast_${element}`),
  suspendGravity: true,
  heavyLock: true,
})

const throwsFire = (windUp: number, count: number): Skill => ({
  ...fairy('fire'),
  se: 'warning',
  time: windUp + 40,
  action: [act(windUp, 'durod_fairy_fire_prop', count)],
  sectionAction: [still],
})

const Effect = { dizzy: 90, fairyComes: 430 } as const
/** Round her head: now she feels every blow. */
const starsUntil = (steps: number) =>
  Array.from({ length: Math.floor(steps / 36) }, (_, i) => act(4 + i * 36, 'animation', Effect.dizzy, 0, -66))

const fallsFrom = 40
const crossArms = 4
const beamPieces = 21

/** What Durod and her five fairies can do. After step 60 of a stroke her shield is open for a moment. */
export const durod: Skills = {
  durod_normal_attack: {
    image: ';durod_normal_attack',
    ...warns,
    time: 100,
    cd: 40,
    hit: [strike(38, 5, box(0, -110, 136, -6), blow(13))],
  },
  // over the heroine's head, and down on her
  durod_jump_attack: {
    ...inAir(';durod_jump_attack'),
    ...warns,
    ...through,
    time: 110,
    cd: 40,
    enableFy: true,
    fy: -8,
    ftime: 16,
    action: [glints(30)],
    sectionAction: [keep(16, 40, 'lock_vx', 6.4)],
    hit: [strike(54, 7, box(-90, -60, 120, 0), heavyBlow(18))],
  },

  // what her gem does to her
  durod_dizzy: { ...inAir(';durod_dizzy'), ...stands, breakPriority: 5, time: 60, action: starsUntil(50) },
  durod_stun: { ...inAir(';durod_stun'), ...stands, breakPriority: 4, time: 180, action: starsUntil(170) },
  durod_summon_stone: {
    ...inAir(';durod_summon'),
    ...stands,
    breakPriority: 3,
    se: 'Magic1',
    time: 90,
    action: [act(41, 'animation', Effect.fairyComes, 0, -124)],
  },

  durod_attack_gold: {
    ...inAir(';durod_levitate'),
    ...hangs,
    se: 'warning',
    time: 900,
    cd: 240,
    action: [act(20, 'durod_attack_gold')],
    sectionAction: [still, keep(24, toTheEnd, 'durod_attack_gold_end_checker')],
  },
  durod_attack_wood: teaches(100, 500, { action: [act(66, 'durod_attack_wood')] }),
  durod_attack_water: teaches(250, 60, { sectionAction: [keep(30, 200, 'durod_attack_water')] }),
  durod_fire_attack: teaches(80, 60, { action: [act(40, 'durod_fire_attack')] }),
  durod_attack_stone: teaches(70, 120, {
    action: [
      act(30, 'durod_attack_stone_se'),
      act(30, 'durod_attack_stone', -1, -150, -200),
      act(30, 'durod_attack_stone', -1, 150, -200),
      act(40, 'durod_attack_stone', 0, 0, -280),
      act(50, 'durod_attack_stone', 0.5, -300, -240),
      act(50, 'durod_attack_stone', 0.5, 300, -240),
    ],
  }),

  // ---- her fairies ----
  durod_fairy_gold_laser: {
    ...fairy('gold'),
    time: 210,
    bullet: [
      shoot(4, 'durod_fairy_gold_laser_ready_head', 0, 0, crossArms),
      shoot(4, 'durod_fairy_gold_laser_ready', 0, 0, crossArms * beamPieces),
      shoot(84, 'durod_fairy_gold_laser_head', 0, 0, crossArms),
      shoot(84, 'durod_fairy_gold_laser', 0, 0, crossArms * beamPieces),
    ],
    action: [act(84, 'durod_fairy_gold_laser_se')],
    sectionAction: [still],
  },
  durod_fairy_gold_laser_aim: {
    ...fairy('gold'),
    time: 210,
    action: [
      act(4, 'durod_fairy_gold_laser_aim_ready'),
      act(84, 'durod_fairy_gold_laser_aim'),
      act(84, 'durod_fairy_gold_laser_aim_se'),
    ],
    sectionAction: [still],
  },
  ...byDifficulty('durod_fairy_wood_spike', {
    ...fairy('wood'),
    time: 60,
    action: [act(20, 'durod_fairy_wood_spike')],
    sectionAction: [still],
  }),
  durod_fairy_wood_trunk: {
    ...fairy('wood'),
    se: 'warning',
    time: 80,
    action: [act(44, 'durod_fairy_wood_trunk')],
    sectionAction: [still],
  },
  ...byDifficulty('durod_fairy_water_bullet', {
    ...fairy('water'),
    time: 70,
    bullet: [shoot(34, 'durod_fairy_water_bullet', 0, -38, 8)],
    action: [act(34, 'durod_faire_water_se')],
    sectionAction: [still],
  }),
  durod_fairy_water_flower: {
    ...fairy('water'),
    time: 70,
    action: [act(34, 'durod_fairy_water_flower')],
    sectionAction: [still],
  },
  durod_fairy_fire_region: {
    ...fairy('fire'),
    time: 100,
    action: [act(60, 'durod_fairy_fire_region')],
    sectionAction: [still],
  },
  durod_fairy_fire_prop: throwsFire(40, 1),
  durod_fairy_fire_prop_easy: throwsFire(52, 1),
  durod_fairy_fire_prop_hard: throwsFire(32, 3),
  ...byDifficulty('durod_fairy_soil_down_attack', {
    ...fairy('soil'),
    se: 'warning',
    time: 200,
    hit: [strike(fallsFrom, toTheEnd, around(30, 76), blow(13))],
    sectionAction: [
      keep(0, fallsFrom, 'lock_vxvy', 0, 0),
      keep(fallsFrom, toTheEnd, 'lock_vxvy', 0, 13),
      keep(fallsFrom + 2, toTheEnd, 'durod_fairy_soil_down_attack_end_checker'),
    ],
  }),
}
