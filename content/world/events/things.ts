import type { PageRecord } from '../../../src/engine/model/records.ts'
import { type Body, behaves, path } from './commands.ts'
import { page } from './records.ts'

// Pages of things that stand on many maps: each has its picture, its behaviour and its template here, once.

export const crate = (body?: Body): PageRecord => page({ image: ';crate' }, [behaves(103, 144, body)])

export const springMushroom = (): PageRecord => page({ image: ';mushroom' }, [behaves(7, 13, { fix: true })])

/** Goes from point to point, in pixels of the map, and round again. */
export const lift = (...points: [x: number, y: number][]): PageRecord =>
  page({ image: ';moving_platform' }, [
    behaves(11, 16, { fix: true, skipSmoothfloor: true }),
    path(...points),
  ])
