import { expect, test } from 'vitest'
import { namesAskedFor } from './skillNames.ts'

test('skills and bullets are found wherever code names them', () => {
  const source = `
    user.requestBodyAttack('roll')
    const blow = { skill: 'bite', varies: true }
    user.difficultySkillName('spit')
    user.createBulletDirectly(
      user.physicsCenterX() + x * Math.max(user.ahead(), 0),
      user.py,
      'pea',
    )
    user.createBulletDirectly(x, y, kind)
    play('sound')`
  expect(namesAskedFor(source)).toEqual({
    skills: ['roll', 'bite', 'spit', 'spit_easy', 'spit_hard'],
    bullets: ['pea'],
  })
})
