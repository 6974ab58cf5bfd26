/*
 * Blows of traps that need nobody to aim them. Ball, stone spike and nailboard hold their box open
 * from step 0 to the end, while the four floor spikes share the timing in `thrust` and differ in
 * the picture's suffix and the side to which their box reaches.
 */
import { box, octagon } from '../../src/combatdata/shapes.ts'
import { blow, inAir } from './enemy.ts'
import { type Skills, strike, toTheEnd } from './skill.ts'

/**
 * `side` is half of the width. As y grows downward, the upright spike covers x -18 to 18 and y
 * -118 to 0.
 */
const out = { length: 118, side: 18 }

/** Out and in again, quicker than its next one could begin. */
const thrust = (suffix: string, vertices: ReturnType<typeof box>) => ({
  ...inAir(`;floor_spike_out${suffix}`),
  time: 27,
  cd: 1,
  se: 'spike_hit1',
  hit: [strike(6, 15, vertices, blow(8))],
})

/** Blows of traps. */
export const hazards: Skills = {
  iron_ball_attack: {
    ...inAir(';spiked_ball'),
    time: 60,
    cd: 1,
    hit: [strike(0, toTheEnd, octagon(86, 36), blow(8, { fx: 7, fy: -3 }))],
  },
  stone_spike_attack: {
    ...inAir(';stone_spike'),
    time: 60,
    cd: 1,
    hit: [strike(0, toTheEnd, box(-20, -60, 20, 10), blow(8))],
  },
  nailboard_attack: {
    ...inAir(';nail_board'),
    time: 40,
    cd: 1,
    hit: [strike(0, toTheEnd, box(-92, -20, 92, 12), blow(12))],
  },
  spike_attack: thrust('', box(-out.side, -out.length, out.side, 0)),
  spike_attack_r: thrust('_r', box(0, -out.side, out.length, out.side)),
  spike_attack_b: thrust('_b', box(-out.side, 0, out.side, out.length)),
  spike_attack_l: thrust('_l', box(-out.length, -out.side, 0, out.side)),
}
