import { ownBody, type Skills, shoot, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

export const cats: Skills = {
  // a bubble, spat; the behaviour winds up before
  cat1_normal: {
    image: ';cat1_attack',
    time: 26,
    cd: 200,
    lockMoveInGround: true,
    se: 'spit1',
    se2: 'spit2',
    bullet: [shoot(8, 'cat1_bullet', 26, -24)],
  },
  // rolls itself up and comes along
  ...byDifficulty('cat2_normal', {
    image: ';cat2_roll',
    jumpimage: ';cat2_roll',
    time: 84,
    cd: 180,
    se: 'roll',
    hit: [strike(6, toTheEnd, ownBody, { damage: 10, staggerTime: 35, fix: true, fx: 4, noHitF: true })],
  }),
}
