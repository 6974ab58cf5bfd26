import { box } from '../../src/combatdata/shapes.ts'
import { around, blow, glints, hangs, heavyBlow, inAir, stands, still, warns } from './enemy.ts'
import { act, keep, type Skill, type Skills, shoot, strike, toTheEnd } from './skill.ts'
import { byDifficulty, byWindUp } from './variants.ts'

/** Leaves the ground head first, after so many steps. */
const whisks = (windUp: number): Skill => ({
  ...inAir(';heart_up_dash'),
  ...stands,
  breakPriority: 3,
  se: 'warning',
  time: 240,
  suspendGravity: true,
  action: [act(windUp, 'heart_up_dash_se')],
  sectionAction: [
    keep(0, windUp, 'lock_vxvy', 0, 0),
    keep(windUp, toTheEnd, 'lock_vxvy', 0, -17),
    keep(windUp + 2, toTheEnd, 'heart_up_dash_end_checker'),
  ],
  hit: [strike(windUp, toTheEnd, around(26, 104), blow(13, { fy: -8 }))],
})

/** How long she hangs below the ceiling before she comes down. */
const aims = 150

/** She is 60 pixels above the ground meanwhile, where nothing keeps her cold. */
const floats = {
  suspendGravity: true,
  sectionAction: [keep(0, 12, 'lock_vxvy', 0, -5), keep(12, toTheEnd, 'lock_vxvy', 0, 0)],
}

/** What Heart can do. */
export const heart: Skills = {
  ...byDifficulty('heart_spatula_attack', {
    ...inAir(';heart_spatula_attack'),
    ...warns,
    ...floats,
    time: 150,
    cd: 150,
    bullet: [shoot(41, 'heart_spatula_bullet', 70, 16)],
    action: [glints(20)],
    hit: [strike(40, 5, box(0, -64, 124, 60), heavyBlow(18))],
  }),
  ...byWindUp('heart_up_dash', [44, 34, 27], whisks),
  heart_ice_down: {
    ...inAir(';heart_ice_down'),
    breakPriority: 4,
    time: 400,
    suspendGravity: true,
    action: [act(0, 'shake_screen', 3, 20, 20), glints(aims - 24, 0, 0)],
    sectionAction: [
      keep(0, aims, 'lock_vy', 0),
      keep(aims, toTheEnd, 'lock_vy', 12),
      keep(aims + 2, toTheEnd, 'heart_ice_down_end_checker'),
    ],
    hit: [strike(aims, toTheEnd, around(40, 84), heavyBlow(18))],
  },
  heart_snow_ball: {
    ...inAir(';heart_roll_snow'),
    ...warns,
    ...floats,
    time: 120,
    cd: 600,
    action: [act(38, 'heart_snow_ball')],
  },
  // gathers strength for her ray
  heart_laser_summon: {
    ...inAir(';heart_summon'),
    ...stands,
    ...floats,
    breakPriority: 2,
    time: 290,
    cd: 1500,
    sectionAction: [...floats.sectionAction, keep(270, toTheEnd, 'heart_laser_summon_end_checker')],
    action: [act(4, 'heart_summon_effect'), act(90, 'heart_summon_effect'), act(180, 'heart_summon_effect')],
  },
  heart_laser: {
    ...inAir(';heart_laser'),
    ...hangs,
    breakPriority: 3,
    time: 190,
    sectionAction: [still],
    action: [
      glints(46),
      act(70, 'heart_laser_bullet'),
      act(70, 'heart_laser_se'),
      // it comes back
      act(124, 'heart_laser_hard_se'),
    ],
  },
}
