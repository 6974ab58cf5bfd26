import { type Skills, shoot } from './skill.ts'

export const pond: Skills = {
  // it rises the faster, the slower it gets
  tortoise_attack: {
    image: ';tortoise_attack',
    time: 44,
    cd: 110,
    lockMoveInGround: true,
    se: 'spit1',
    se2: 'spit2',
    bullet: [shoot(24, 'tortoise_bullet', 56, -34)],
  },
}
