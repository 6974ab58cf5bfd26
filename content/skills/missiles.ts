import { block } from '../../src/combatdata/shapes.ts'
import { blow, glints, inAir, panned, within } from './enemy.ts'
import { act, ownBody, type Skills, strike, toTheEnd } from './skill.ts'

const allRound = block(62, 62).map(({ x, y }) => ({ x, y: y - 27 }))
const again = { noHitOnce: true, hitCDTime: 60 }

/** What was thrown and strikes as long as it lasts, and what was summoned for one blow. */
export const missiles: Skills = {
  iron_pie_attack: {
    ...inAir(';iron_pie'),
    time: 1200,
    // a little beyond its body, which the heroine stops
    hit: [strike(0, toTheEnd, within(41, 0), blow(14, again))],
  },
  plague_eye_bullet_attack: {
    ...inAir(';plague_eye_bullet'),
    time: 480,
    hit: [strike(0, toTheEnd, ownBody, blow(14, again))],
  },
  floor_fire_attack: {
    ...inAir(';empty_character'),
    time: 300,
    hit: [strike(0, toTheEnd, ownBody, blow(12, again))],
  },

  // a pan that fights for itself: it gleams, and strikes all round
  vozi_pan_normal: {
    ...inAir(';vozi_pan'),
    time: 56,
    cd: 330,
    suspendGravity: true,
    action: [glints(2, 0, 0), act(34, 'animation', 419, 0, 0)],
    hit: [strike(34, 8, allRound, panned('vozi_pan_normal_in2'), { se: 'vozi_pan_attack' })],
  },
  vozi_pan_normal_in2: {
    ...inAir(';vozi_pan'),
    breakPriority: 1,
    time: 17,
    suspendGravity: true,
    action: [act(12, 'animation', 419, 0, 0)],
    hit: [strike(12, 5, allRound, blow(12, { fx: 5, fy: -3, staggerTime: 18 }), { se: 'vozi_pan_attack' })],
  },
}
