import { readFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import type { MapInfoRecord, Table } from '../../src/engine/model/records.ts'
import { effectTable } from '../effects/table.ts'
import { actorTable } from './database/actors.ts'
import { system } from './database/system.ts'
import { commonEvents } from './events/common.ts'
import { places, worldId, worldMap } from './events/maps.ts'
import { readTable } from './texts/table.ts'
import { gameMap } from './tiled/gameMap.ts'
import { shapeFaults } from './tiled/solids.ts'
import { parseXml } from './tiled/xml.ts'

/** Names below "data/" and what the files hold. */
type Files = Record<string, unknown>

const fileName = (id: number | string) => `Map${`${id}`.padStart(3, '0')}`

export const tiledFile = (id: number | string): string =>
  fileURLToPath(new URL(`maps/${fileName(id)}.tmx`, import.meta.url))

export const tiledSource = (id: number | string): Promise<string> => readFile(tiledFile(id), 'utf8')

export async function mapFiles(): Promise<Files> {
  const files: Files = { [`${fileName(worldId)}.json`]: worldMap }
  const names: Table<MapInfoRecord> = []
  names[worldId] = { name: worldMap.name }
  for (const [id, place] of Object.entries(places)) {
    const tiled = await tiledMap(id)
    const { width, height } = parseXml(tiled).attributes
    files[`${fileName(id)}.tmx`] = tiled
    files[`${fileName(id)}.json`] = { ...place, width: Number(width), height: Number(height) }
    names[Number(id)] = { name: place.name }
  }
  return { ...files, 'maps.json': Array.from(names, name => name ?? null) }
}

async function tiledMap(id: string): Promise<string> {
  const source = await tiledSource(id)
  try {
    const faults = shapeFaults(parseXml(source))
    if (faults.length > 0) throw new Error(faults.join('; '))
    return gameMap(source)
  } catch (error) {
    throw new Error(`${fileName(id)}.tmx: ${(error as Error).message}`)
  }
}

export function databaseFiles(): Files {
  return {
    'system.json': system,
    'actors.json': actorTable(readTable('actor')),
    'commons.json': Array.from(commonEvents, event => event ?? null),
    'effects.json': effectTable(),
  }
}
