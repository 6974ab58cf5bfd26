import type { PageRecord } from '../../../src/engine/model/records.ts'
import { type Body, behaves, path, setOwnSwitch, when } from './commands.ts'
import { page } from './records.ts'

// Pages of things that stand on many maps: each has its picture, its behaviour and its template here, once.

export const crate = (body?: Body): PageRecord => page({ image: ';crate' }, [behaves(103, 144, body)])

export const springMushroom = (): PageRecord => page({ image: ';mushroom' }, [behaves(7, 13, { fix: true })])

/** Pixels of a tile on the map, and how far a lift's plate hangs above its anchor. */
const tile = 96
const plateAbove = 114

/** Goes from tile to tile, fractions allowed, and round again. Who stands on it stands on those tiles' lower edges. */
export const lift = (...tiles: [x: number, y: number][]): PageRecord =>
  page({ image: ';moving_platform' }, [
    behaves(11, 16, { fix: true, skipSmoothfloor: true }),
    path(
      ...tiles.map(([x, y]): [number, number] => [
        Math.round((x + 0.5) * tile),
        Math.round((y + 1) * tile) + plateAbove,
      ]),
    ),
  ])

/** Teaches something when she comes within so many tiles, until the player has done it once. `text`: as for `tip`. */
export const lesson = (text: string, tiles = 1): [PageRecord, PageRecord] => {
  const isNear = `$gameMap.distancePixel($gamePlayer, this.findEventById(0)) < ${tiles * tile}`
  return [
    page({ trigger: 'parallel' }, [
      when(`$gameSystem.teach('${text}', !$gameMap.isEventBusy() && ${isNear})`, [setOwnSwitch('A', true)]),
    ]),
    page({ when: { ownSwitch: 'A' } }),
  ]
}
