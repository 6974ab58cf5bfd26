import { around, blow, inAir } from './enemy.ts'
import { act, type Skills, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

export const snow: Skills = {
  // stamps, and ice grows at its feet
  ...byDifficulty('snow_lion_attack', {
    image: ';snow_lion_attack',
    time: 60,
    cd: 180,
    heavyLock: true,
    se: 'swing_heavy1',
    action: [act(36, 'snow_lion_ice'), act(36, 'shake_screen', 2, 20, 12)],
  }),

  // beats its chest, and an icicle falls where the heroine is
  gorilla_cat_attack: {
    ...inAir(';gorilla_cat_attack'),
    time: 50,
    cd: 150,
    se: 'swing_heavy2',
    action: [act(24, 'gorilla_needle')],
  },

  // ducks, and shoots from the floor to the ceiling or back
  ...byDifficulty('groundhog_attack_ready', {
    image: ';groundhog_attack',
    time: 40,
    cd: 120,
    heavyLock: true,
    action: [act(34, 'groundhog_attack')],
  }),
  ...byDifficulty('groundhog_attack', {
    ...inAir(';groundhog_attack'),
    time: 180,
    breakPriority: 1,
    suspendGravity: true,
    se: 'enemy_jump1',
    se2: 'enemy_jump2',
    hit: [strike(0, toTheEnd, around(26, 60), blow(15))],
  }),

  // rolls one, and throws it
  snow_cat_attack: {
    ...inAir(';snow_cat_attack'),
    time: 50,
    cd: 170,
    action: [act(28, 'snow_ball', 44, -9)],
  },
}
