import { readFileSync } from 'node:fs'
import { utils, write } from '@e965/xlsx'
import type { MapRecord } from '../../src/engine/model/records.ts'
import { madeUpMap } from '../../src/model/testing/madeUpGame.ts'

const content = new URL('../../build/content/', import.meta.url)

const silence = { name: '', volume: 90, pitch: 100, pan: 0 }

/** Map 1 holds the grid of the world and is never played. */
const firstMap = 2

const system = {
  id: 'test',
  start: { map: firstMap, x: 5, y: 5 },
  party: [1],
  titleMusic: silence,
  sounds: { cursor: silence, ok: silence, cancel: silence, buzzer: silence, load: silence },
  advanced: { mainFont: 'main.woff2', numberFont: 'number.woff2', fontSize: 26 },
}

const tiledMap = `<map version="1.10" orientation="orthogonal" width="40" height="20" tilewidth="48" tileheight="48">
</map>`

/** Rows by sheet, beneath their titles. */
export function workbook(sheets: Record<string, string[][]>): Buffer {
  const book = utils.book_new()
  for (const [name, rows] of Object.entries(sheets))
    utils.book_append_sheet(book, utils.aoa_to_sheet([['titles'], ...rows]), name)
  return write(book, { type: 'buffer', bookType: 'xlsx' })
}

/** Of all that the workshop has made, only this is loaded at the start: menus, the heroine, and what places open through. */
function alwaysShown(): string[] {
  const files: string[] = JSON.parse(readFileSync(new URL('data/resources.json', content), 'utf8'))
  return files.filter(path => /^img\/(ui\/|system\/|characters\/;quarn_|pictures\/neko_transform)/.test(path))
}

/** The files of a game with these maps, from map 2 on, to be served in place of the real ones. */
export function smallWorld(maps: MapRecord[] = [madeUpMap()]): Record<string, string | Buffer> {
  const grid = madeUpMap()
  const files: Record<string, string | Buffer> = {
    'data/system.json': JSON.stringify(system),
    'data/resources.json': JSON.stringify(alwaysShown()),
    'data/maps.json': JSON.stringify([null, ...[grid, ...maps].map((_, i) => ({ name: `map ${i + 1}` }))]),
    'data/Map001.json': JSON.stringify(grid),
    'data/actors.json': JSON.stringify([null, { name: 'Tobrel', characterName: '', note: '' }]),
    'data/commons.json': '[]',
    'data/effects.json': '[]',
    'data/story-schinese.xlsx': workbook({ '#actor': [], '#ui': [] }),
    // without the thousands of letters that take a second to unpack
    'fonts/main.woff2': readFileSync(new URL('fonts/number.woff2', content)),
    'data/iframe.xlsx': workbook({ ImageFrame: [] }),
  }
  for (const [i, map] of maps.entries()) {
    const name = `data/Map${String(i + firstMap).padStart(3, '0')}`
    files[`${name}.json`] = JSON.stringify(map)
    files[`${name}.tmx`] = tiledMap
  }
  return files
}
