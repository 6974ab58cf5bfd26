import { ownBody, type Skills, shoot, strike } from './skill.ts'
import { byDifficulty } from './variants.ts'

export const cats: Skills = {
  // a bubble, spat; the behaviour winds up before
  cat1_normal: {
    image: ';cat1_attack',
    time: 30,
    cd: 200,
    lockMoveInGround: true,
    se: 'spit1',
    se2: 'spit2',
    bullet: [shoot(8, 'cat1_bullet', 26, -24)],
  },
  // rolls itself up and comes along
  ...byDifficulty('cat2_normal', {
    image: ';cat2_attack',
    jumpimage: ';cat2_attack',
    time: 60,
    cd: 180,
    se: 'roll',
    hit: [strike(6, 40, ownBody, { damage: 10, staggerTime: 35, fix: true, fx: 4, noHitF: true })],
  }),
}
