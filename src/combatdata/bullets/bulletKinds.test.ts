import { expect, test } from 'vitest'
import { AttackFrameOnHitData } from '../skills/AttackFrameHitData.ts'
import { BulletFrame } from './BulletFrame.ts'

test('what a kind leaves out lasts as long as it flies, and holds her still like an enemy blow', () => {
  const cat = BulletFrame.info('cat1_bullet')!
  expect(cat).toMatchObject({
    type: 0,
    canThroughTerrain: false,
    attackTime: [{ start: 1, end: 70, interval: 120 }],
    image: [{ start: 1, end: 70, name: ';cat1_bullet_run' }],
    endimage: { time: 12, name: ';cat1_bullet_end', type: '' },
    path: [{ start: 1, end: 70, type: -1, a: 4, b: 0 }],
  })
  expect(cat.onHit).toBeInstanceOf(AttackFrameOnHitData)
  expect(cat.onHit).toMatchObject({ damage: 11, staggerTime: 35, fix: true, se: [], noHitF: false })

  expect(BulletFrame.info('zxc1_bullet')).toMatchObject({
    attackTime: [{ start: 15, end: 65 }],
    endimage: { time: 12, type: 'fadeout' },
  })
  expect(BulletFrame.info('durod_fairy_gold_laser_ready')!.attackTime).toEqual([])
  expect(
    BulletFrame.info('heart_laser_bullet_hard')!.path.map(({ start, end, a }) => [start, end, a]),
  ).toEqual([
    [1, 60, 30],
    [61, 120, 0],
    [121, 180, -30],
  ])
  expect(BulletFrame.info('constructor')).toBeUndefined()
})

test('all kinds are there, each flies its way, and no two stretches of one way end together', () => {
  const byType = Array.from({ length: 11 }, () => 0)
  for (const { type, path } of BulletFrame.data.values()) {
    byType[type]!++
    expect(new Set(path.map(({ end }) => end)).size).toBe(path.length)
  }
  expect(byType, 'how many fly each way: count a new one here').toEqual([32, 3, 4, 8, 1, 2, 4, 1, 4, 2, 1])
})
