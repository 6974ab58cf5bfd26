/*
 * Moves of a doll that hangs in the air, dives, dashes and rolls up into a ball. Three builders
 * take a wind-up and derive delays and length from it, so that a shorter warning shifts movement,
 * box and checker together; `byWindUp` gets three wind-ups for each, the longest first. The other
 * skills have fixed times.
 */
import { box } from '../../src/combatdata/shapes.ts'
import {
  around,
  blow,
  hangs,
  heavyBlow,
  inAir,
  rooted,
  stands,
  still,
  through,
  warns,
  within,
} from './enemy.ts'
import { act, keep, type Skill, type Skills, strike, toTheEnd } from './skill.ts'
import { byWindUp } from './variants.ts'

/**
 * Goes into `blow` as `more` for the two balls, whose boxes stay open for long: 700 steps for the
 * red, 270 - 30 = 240 for the blue.
 */
const again = { noHitOnce: true, hitCDTime: 50 }
/**
 * Radius of both octagons. The middle is given as 0, so they lie around the origin, not above it.
 */
const ball = 34

/**
 * Held still all the while; 60 steps remain after the summons, so a wind-up of 52 makes 112 in
 * all.
 */
const sendsSpool = (windUp: number): Skill => ({
  ...inAir(';dizo_doll_attack'),
  ...hangs,
  se: 'warning',
  time: windUp + 60,
  action: [act(windUp, 'dizo_doll_ball_summon')],
  sectionAction: [still],
})

/**
 * Fall and box begin on the same step, and the checker two steps later. If nothing ends it sooner,
 * she falls for 42 steps. `fx: 0, fy: 6` replaces the backward throw of `heavyBlow` with a push
 * straight down.
 */
const dives = (windUp: number): Skill => ({
  ...inAir(';dizo_doll_dive'),
  ...hangs,
  ...through,
  se: 'warning',
  time: windUp + 42,
  sectionAction: [
    keep(0, windUp, 'lock_vxvy', 0, 0),
    keep(windUp, toTheEnd, 'lock_vxvy', 0, 17),
    keep(windUp + 2, toTheEnd, 'dizo_doll_down_dash_end_checker'),
  ],
  hit: [strike(windUp, toTheEnd, around(30, 130), heavyBlow(16, { fx: 0, fy: 6 }))],
})

/**
 * The warning gets `windUp` as its argument, so it changes with the variant. Here the checker
 * starts together with the movement, and `time` leaves the dash 120 steps at most: from 36 to 156
 * with the shortest wind-up.
 */
const dashes = (windUp: number): Skill => ({
  ...inAir(';dizo_doll_dash'),
  ...hangs,
  se: 'warning',
  time: windUp + 120,
  action: [act(0, 'dizo_doll_dash_warning', windUp), act(windUp, 'dizo_doll_dash_se')],
  sectionAction: [
    keep(0, windUp, 'lock_vxvy', 0, 0),
    keep(windUp, toTheEnd, 'lock_vxvy', 28, 0),
    keep(windUp, toTheEnd, 'dizo_doll_dash_end_checker'),
  ],
  hit: [strike(windUp, toTheEnd, box(-83, -84, 83, 4), heavyBlow(18))],
})

/** What the tape-measure doll can do. */
export const measuringDoll: Skills = {
  // rolled up, and shot eight times across the room: her behaviour ends it
  dizo_doll_red_ball: {
    ...inAir(';dizo_doll_red_ball'),
    ...hangs,
    ...through,
    time: 700,
    hit: [strike(0, toTheEnd, within(ball, 0), blow(13, again))],
  },
  // a line comes down on the heroine
  dizo_doll_laser_summon: {
    ...inAir(';dizo_doll_call'),
    ...warns,
    time: 200,
    action: [act(14, 'dizo_doll_laser_summon')],
    sectionAction: [rooted],
  },
  ...byWindUp('dizo_doll_ball_summon', [52, 42, 36], sendsSpool),
  ...byWindUp('dizo_doll_down_dash', [42, 34, 28], dives),
  dizo_doll_down_dash_after: {
    ...inAir(';dizo_doll_landed'),
    ...stands,
    breakPriority: 2,
    se: 'quarn_down_dash1',
    time: 120,
    action: [act(0, 'animation', 460, 0, 60)],
    bullet: [{ name: 'dizo_doll_down_attack_boom' }],
    sectionAction: [rooted],
  },
  ...byWindUp('dizo_doll_dash', [58, 46, 36], dashes),
  // swells, and follows the heroine
  dizo_doll_blue_ball: {
    ...inAir(';dizo_doll_blue_ball'),
    ...hangs,
    time: 270,
    hit: [strike(30, toTheEnd, within(ball, 0), blow(10, again))],
  },
  dizo_doll_blue_ball_summon: { ...inAir(';dizo_doll_burst'), ...stands, time: 78, sectionAction: [rooted] },
}
