/*
 * Sends a simulated player along each road and checks that she arrives without falling twice in
 * one stage.
 */
import { expect, test } from 'vitest'
import { roads } from './testing/roads.ts'
import { travel } from './testing/travel.ts'

/** `ROADS=4` goes each of them as often, at every difficulty, and tells how she came to bells and doors. */
const asked = Number(process.env.ROADS)
/**
 * Without the variable `Number(undefined)` is NaN, which counts as false: one journey at
 * difficulty 0. With `ROADS=4` it is 4 seeds at 4 difficulties, 16 journeys a road.
 */
const journeys = asked || 1
const difficulties = asked ? [-1, 0, 0.5, 1] : [0]

test.each(Object.entries(roads))(
  '%s: a player of middling skill gets through, and falls at most once between two bells',
  async (name, road) => {
    for (const difficulty of difficulties)
      for (let seed = 1; seed <= journeys; seed++) {
        const { isThere, stages, seconds } = await travel(road, difficulty, seed)
        if (asked) {
          const told = stages.map(({ hp, falls }) => `${Math.round(hp * 100)} %${', fell'.repeat(falls)}`)
          console.log(`${name}, difficulty ${difficulty}: ${Math.round(seconds)} s; ${told.join('; ')}`)
        }
        // Above 0 the journeys are only reported; the promise holds for the difficulties up to it.
        if (difficulty > 0) continue
        expect(isThere).toBe(true)
        expect(Math.max(...stages.map(({ falls }) => falls))).toBeLessThan(2)
      }
  },
)
