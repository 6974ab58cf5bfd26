import { expect, test } from 'vitest'
import { checkFights } from './check.ts'
import { strike } from './skill.ts'

test('a skill is told what it names in vain, and what comes after its end', () => {
  const faults = checkFights({
    blow: {
      image: ';crate',
      time: 10,
      next: 'blow2',
      animationId: 9999,
      hit: [strike(9, 4, [], { attackChange: { name: 'grab' } })],
      bullet: [{ name: 'pea' }],
      action: [{ type: 'lock_vxvy', para: [4] }, { type: 'sneeze' }],
    },
    still: { image: ';crate' },
  })
  expect(faults).toEqual([
    'skill "blow": there is no skill "blow2" to follow',
    'skill "blow": there is no skill "grab" to follow',
    'skill "blow": there is no bullet "pea"',
    'skill "blow": there is no effect 9999',
    'skill "blow": nobody carries out "sneeze"',
    'skill "blow": "lock_vxvy" needs 2 numbers',
    'skill "blow": hit with delay 9 comes too late for its 10 steps',
    'skill "still": it takes no time',
  ])
})
