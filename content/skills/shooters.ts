import { blow, heavyBlow, inAir, within } from './enemy.ts'
import { act, type Skills, shoot, strike } from './skill.ts'
import { byDifficulty } from './variants.ts'

const pollen = 410

/** Those who throw and shoot. */
export const shooters: Skills = {
  lion_attack: {
    image: ';lion_cat_attack',
    time: 54,
    cd: 170,
    lockMoveInGround: true,
    action: [act(34, 'lion_throw_pie', 60, -50, -4)],
  },

  drop_small_bomb: { ...inAir(';bomb_cat_attack'), time: 36, cd: 150, action: [act(16, 'small_bomb')] },

  // whoever is near breathes it in
  ...byDifficulty('strange_flower_attack', {
    ...inAir(';poison_flower_attack'),
    time: 60,
    cd: 120,
    se: 'spit1',
    se2: 'spit2',
    action: [act(30, 'animation', pollen, 0, 0)],
    // as far as the cloud has come
    hit: [
      strike(30, 8, within(70, 42), blow(9)),
      strike(38, 8, within(105, 42), blow(9)),
      strike(46, 10, within(140, 42), blow(9)),
    ],
  }),

  ...byDifficulty('electron_cat_attack', {
    image: ';electron_cat_attack',
    time: 60,
    cd: 180,
    lockMoveInGround: true,
    bullet: [shoot(36, 'electron_cat_bullet', 0, -42, 6)],
  }),
  // what is left of it for a moment
  electron_cat_blink_attack: {
    ...inAir(';electron_cat_attack'),
    time: 30,
    heavyLock: true,
    se: 'Paralyze1',
    bullet: [shoot(12, 'electron_cat_sub_bullet1', 0, -30), shoot(12, 'electron_cat_sub_bullet2', 0, -30)],
  },

  bone_cat_attack: {
    image: ';bone_cat_attack',
    time: 52,
    cd: 130,
    lockMoveInGround: true,
    action: [act(34, 'fish_bone', 48, -9)],
  },

  black_flower_attack: {
    ...inAir(';black_flower_attack'),
    time: 50,
    cd: 200,
    se: 'spit1',
    se2: 'spit2',
    action: [act(30, 'black_flower_attack')],
  },

  // its bar has been filling all the while
  needle_ball_attack: {
    ...inAir(';bristle_ball_attack'),
    time: 40,
    cd: 60,
    se: 'spike_hit1',
    se2: 'spike_hit2',
    hit: [strike(2, 20, within(84, 0), heavyBlow(14))],
  },
}
