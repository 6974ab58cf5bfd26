import { around, blow, glints, inAir, stands, through, warns } from './enemy.ts'
import { act, keep, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

/** Zozuz, as she dreams of herself. Her spin is that of her games with blocks. */
export const nightmare: Skills = {
  vozi_throw_nightmare_bomb: {
    ...inAir(';nightmare_vozi_throw_bomb'),
    ...stands,
    se: 'throw_pie',
    time: 80,
    cd: 1700,
    action: [act(50, 'vozi_nightmare_bomb')],
  },
  // toward who keeps away
  vozi_dash: {
    ...inAir(';nightmare_vozi_dash'),
    ...warns,
    ...through,
    time: 54,
    cd: 90,
    sectionAction: [keep(0, 30, 'lock_vxvy', 0, 0), keep(30, toTheEnd, 'lock_vxvy', 17, 0)],
  },
  ...byDifficulty('vozi_nightmare_attack', {
    ...inAir(';nightmare_vozi_fan'),
    ...warns,
    time: 80,
    action: [act(36, 'vozi_nightmare_prop')],
  }),
  // she waits without it until it comes back
  ...byDifficulty('vozi_throw_pan', {
    ...inAir(';nightmare_vozi_throw_pan'),
    ...warns,
    time: 48,
    action: [glints(20, 0, -90), act(40, 'vozi_throw_pan'), act(44, 'vozi_throw_pan_next')],
  }),
  vozi_wait_pan_return: {
    ...inAir(';nightmare_vozi_wait'),
    ...stands,
    breakPriority: 2,
    time: 400,
    sectionAction: [keep(2, toTheEnd, 'vozi_throw_pan_end_checker')],
  },
  vozi_nightmare_spike_hit: {
    ...inAir(';nightmare_spike'),
    time: 600,
    hit: [strike(0, toTheEnd, around(92, 92), blow(14, { fy: -11, noHitOnce: true, hitCDTime: 60 }))],
  },
}
