/*
 * Checks how `byDifficulty` derives easy and hard skills from one description: first for a plain
 * blow, then for movement locks that must stay joined to it.
 */
import { expect, test } from 'vitest'
import { act, keep, strike, toTheEnd } from './skill.ts'
import { byDifficulty } from './variants.ts'

test('easy enemies wind up and rest longer, hard ones shorter; the blow itself stays as it is', () => {
  const skills = byDifficulty('swipe', {
    time: 50,
    cd: 100,
    hit: [strike(30, 4, [], { damage: 8 })],
    action: [act(2, 'warning_signature')],
    sectionAction: [keep(0, toTheEnd, 'lock_vx', 0), keep(34, 6, 'lock_vx', 4)],
  })
  const told = Object.entries(skills).map(([name, { time, cd, hit, sectionAction }]) => [
    [name, time, cd],
    [hit![0]!.delay, hit![0]!.time],
    sectionAction!.map(({ delay }) => delay),
  ])
  // Blow, lunge and total time all shift by one amount, 9 later or 6 earlier; the lock starting at
  // 0 stays there.
  expect(told).toEqual([
    [
      ['swipe', 50, 100],
      [30, 4],
      [0, 34],
    ],
    [
      ['swipe_easy', 59, 130],
      [39, 4],
      [0, 43],
    ],
    [
      ['swipe_hard', 44, 80],
      [24, 4],
      [0, 28],
    ],
  ])
})

test.each([
  ['who hangs in the air until she dives', [0, 34], [34, toTheEnd], 34],
  ['who lunges and strikes on her way', [0, 34], [34, 10], 42],
] as const)('%s does so on all difficulties', (_, [, still], [moves, lasts], blow) => {
  const skills = byDifficulty('dive', {
    hit: [strike(blow, 4, [], {})],
    sectionAction: [keep(0, still, 'lock_vxvy', 0, 0), keep(moves, lasts, 'lock_vxvy', 12, 0)],
  })
  const told = Object.values(skills).map(({ hit, sectionAction: [rests, goes] = [] }) => [
    rests!.time,
    goes!.delay,
    goes!.time,
    hit![0]!.delay! - goes!.delay!,
  ])
  // The lunge strikes at 42 but shifts like the dive, by its start at 34: on easy it moves at 44
  // and strikes at 52, still 8 later.
  expect(told).toEqual([34, 44, 27].map(start => [start, start, lasts, blow - moves]))
})
