import { around, blow, inAir } from './enemy.ts'
import { act, keep, type Skills, shoot, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

/** Those who fly, wherever they live. */
export const flyers: Skills = {
  // charges from the side
  ...byDifficulty('cat_bird_attack', {
    ...inAir(';cat_bird_attack'),
    time: 54,
    cd: 90,
    se: 'swing_heavy1',
    se2: 'swing_heavy2',
    sectionAction: [keep(6, 30, 'lock_vx', 13)],
    hit: [strike(6, 30, around(32, 60), blow(13, { fx: 8, fy: -3 }))],
  }),

  // a song that heals its friends
  cure_cat_bird_attack: {
    ...inAir(';cure_owl_attack'),
    time: 110,
    cd: 480,
    se: 'Heal1',
    action: [act(30, 'cure_cat_bird')],
  },

  // a beam through where it flies
  crow_attack: {
    ...inAir(';crow_attack'),
    time: 22,
    cd: 60,
    heavyLock: true,
    se: 'shoot1',
    se2: 'shoot2',
    action: [act(10, 'crow_laser')],
  },

  // whoever touches it turns to stone for a while
  medusa_attack: {
    ...inAir(';medusa_move'),
    time: 120,
    cd: 1,
    hit: [strike(1, toTheEnd, around(34, 68), blow(12, { stone: 90 }))],
  },

  // one up, one down
  mechine_cat1_bullet: {
    ...inAir(';mechine_cat1_attack'),
    time: 50,
    cd: 80,
    se: 'warning',
    suspendGravity: true,
    bullet: [shoot(34, 'mechine_cat1_bullet_down', 0, -4), shoot(34, 'mechine_cat1_bullet_up', 0, -56)],
  },

  // lightning straight down
  ...byDifficulty('dark_cloud_attack', {
    ...inAir(';dark_cloud_attack'),
    time: 60,
    cd: 150,
    se: 'Thunder4',
    bullet: [shoot(34, 'lightning', 0, -6)],
  }),
  // and to all sides
  ...byDifficulty('dark_cloud2_attack', {
    ...inAir(';dark_cloud2_attack'),
    time: 60,
    cd: 30,
    se: 'Thunder4',
    bullet: [shoot(34, 'lightning2', 0, -32, 4)],
  }),

  // at the place that it has looked at
  plague_eye_attack: {
    ...inAir(';plague_eye1'),
    time: 40,
    cd: 60,
    se: 'plague_eye_attack1',
    se2: 'plague_eye_attack2',
    action: [act(10, 'plague_eye_bullet')],
  },
}
