import { box } from '../../src/combatdata/shapes.ts'
import { around, blow, glints, inAir, thinLine } from './enemy.ts'
import { act, keep, ownBody, type Skills, shoot, strike, toTheEnd } from './skill.ts'

const again = { noHitOnce: true, hitCDTime: 60 }
const flare = 404

/** From one ball to the next below it: while the eye is halfway down, the second is in the floor already. */
const ballsApart = 165
/** They come out of the stones, which would stop them. */
const ballsAhead = 84

/** As long as it flies. */
const bullet = (image: string, damage: number, buff: Parameters<typeof blow>[1] = {}) => ({
  ...inAir(image),
  time: 900,
  hit: [strike(0, toTheEnd, ownBody, blow(damage, { ...again, ...buff }))],
})
const plague: Parameters<typeof blow>[1] = {
  buff: [
    ['hp_drop', 1800, 0.01, { effectId: 261, effectInterval: 15 }],
    ['def_down', 1800, 0.25],
  ],
}

/** The eye on the town wall, its lamps and its flowers. */
export const theWall: Skills = {
  // two balls, one above the other
  evil_wall_thick_bullet: {
    ...inAir(';evil_eye_attack'),
    time: 100,
    cd: 20,
    se: 'warning',
    action: [glints(6, 0, 0)],
    bullet: [0, 1].map(i => shoot(36 + 10 * i, 'evil_wall_thick_bullet', ballsAhead, i * ballsApart)),
  },

  // one that breaks in two
  evil_wall_purple_bullet: {
    ...inAir(';evil_eye_attack'),
    time: 90,
    cd: 20,
    se: 'warning',
    action: [act(42, 'evil_wall_purple_bullet')],
  },

  // goes up and down with the eye, whose behaviour ends it
  evil_wall_laser: {
    ...inAir(';evil_eye_attack'),
    time: 3000,
    cd: 60,
    se: 'warning',
    action: [act(0, 'animation', thinLine, 0, 0)],
    sectionAction: [keep(70, toTheEnd, 'evil_wall_laser_bullet')],
    hit: [strike(70, 1, around(45, 45), blow(12), { se: 'wall_laser' })],
  },

  evil_wall_division: bullet(';evil_eye_division', 14),
  evil_wall_division2: bullet(';evil_eye_division', 14, plague),
  evil_wall_division_fragment: bullet(';evil_eye_division_fragment', 12),
  evil_wall_division_fragment2: bullet(';evil_eye_division_fragment', 12, plague),

  // the pillar flares up, and burns low again: then one gets past
  evil_wall_moving_light: {
    image: ';evil_light_bottom',
    time: 100,
    cd: 60,
    action: [act(10, 'animation', flare, 0, 0)],
    hit: [strike(44, 40, box(-30, -1200, 30, 0), blow(12))],
  },

  // opens wide, and snaps: the second half of its picture
  evil_wall_flower: {
    ...inAir(';evil_purple_flower'),
    time: 70,
    cd: 40,
    action: [act(1, 'skill_image_section', 6, 11), act(49, 'skill_image_section', 0, 5)],
    hit: [strike(34, 14, box(-50, -150, 70, 0), blow(12, { fx: 8 }), { se: 'rat_bite5' })],
  },
}
