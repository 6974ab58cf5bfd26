/*
 * Skills of machines, maids and a plant, as plain data that names the actions to run at given
 * steps. The drills wind up, move and strike with timings of their own; the maids only stand and
 * fire one action in the middle of their time; the flower strikes with its own body and has a
 * second skill for drawing back.
 */
import { box } from '../../src/combatdata/shapes.ts'
import { heavyBlow, inAir } from './enemy.ts'
import { act, keep, ownBody, type Skills, strike, toTheEnd } from './skill.ts'

/** Shakes before it starts, and goes on until it hits something. */
const drills = {
  cd: 170,
  breakPriority: 1,
  suspendGravity: true,
  se: 'prop_hit1',
}

/**
 * In both drills the hold ends at step 36, just where movement and box begin, so a change of one
 * number needs the other two. The end checker starts a little later, at 40 or 38. Without it the
 * flight lasts until `time`: 110 - 36 = 74 steps upward, 86 - 36 = 50 forward. The flower's box is
 * open from 6 to 24, closed before its action at 27.
 */
export const laboratory: Skills = {
  drill_cat_up_attack: {
    ...drills,
    ...inAir(';drill_cat_up_attack'),
    time: 110,
    sectionAction: [
      keep(0, 36, 'lock_vxvy', 0, 0),
      keep(36, toTheEnd, 'lock_vxvy', 0, -13),
      keep(40, toTheEnd, 'drill_cat_attack_end_checker', 1),
    ],
    hit: [strike(36, toTheEnd, box(-40, -180, 40, 8), heavyBlow(15, { fy: -7 }))],
  },
  drill_cat_attack: {
    ...drills,
    ...inAir(';drill_cat_attack'),
    time: 86,
    sectionAction: [
      keep(0, 36, 'lock_vxvy', 0, 0),
      keep(36, toTheEnd, 'lock_vxvy', 12, 0),
      keep(38, toTheEnd, 'drill_cat_attack_end_checker', 0),
    ],
    hit: [strike(36, toTheEnd, box(-40, -112, 104, 8), heavyBlow(15))],
  },

  // calls a shadow of her mistress
  lab_maid2_attack: {
    ...inAir(';lab_maid2_attack'),
    time: 60,
    cd: 190,
    heavyLock: true,
    se: 'warning',
    action: [act(36, 'lab_maid2_summon')],
  },

  // a wall of light that pushes
  lab_maid3_attack: {
    image: ';lab_maid3_attack',
    time: 56,
    cd: 150,
    heavyLock: true,
    action: [act(34, 'lab_maid3_bullet')],
  },

  // light to all sides
  lab_maid4_attack: {
    ...inAir(';lab_maid4_attack'),
    time: 64,
    cd: 150,
    action: [act(40, 'lab_maid4_bullet')],
  },

  // lashes out with all thorns, and draws them in again
  flower_attack: {
    ...inAir(';thorn_flower_attack'),
    time: 30,
    cd: 60,
    heavyLock: true,
    se: 'swing_heavy1',
    se2: 'swing_heavy2',
    action: [act(27, 'flower_attack_reverse')],
    hit: [strike(6, 18, ownBody, heavyBlow(16))],
  },
  flower_attack_reverse: {
    ...inAir(';thorn_flower_move'),
    time: 16,
    breakPriority: 1,
    heavyLock: true,
  },
}
