/**
 * `npx tsx content/world/sketch/lay.ts 9`: begins map 9 as its sketch `map009.ts` draws it. From then on the map's own
 * file is the source; `--anew` begins it again and drops what was changed there.
 * Without a map it only gives all maps the present tile numbers, after the tile table has changed.
 */
import { existsSync } from 'node:fs'
import { readdir, readFile, writeFile } from 'node:fs/promises'
import { argv } from 'node:process'
import { fileURLToPath } from 'node:url'
import { readCells } from '../../../src/physics/tiled/cellData.ts'
import { tiledFile } from '../files.ts'
import { cellsElement } from '../tiled/elements.ts'
import { setOf } from '../tiled/gameMap.ts'
import { presentTileIds, renumber, tileIdsOfMaps } from '../tiled/tileIds.ts'
import { parseXml } from '../tiled/xml.ts'
import { drawMap, type Sketch } from './drawMap.ts'

const maps = fileURLToPath(new URL('../maps/', import.meta.url))
const idFile = `${maps}tileIds.json`

/** Leaves everything but the numbers as it is. */
function withPresentTiles(source: string): string {
  const map = parseXml(source)
  const names = map.all('tileset').map((set, index) => setOf(set, index).name)
  let text = source
  for (const layer of map.all('layer')) {
    const data = layer.child('data')!
    const width = layer.number('width')
    const cells = readCells(data, width * layer.number('height'))
    const moved = cellsElement(renumber(cells, names, tileIdsOfMaps(), presentTileIds()), width)
    text = text.replace(data.text.trim(), moved.text.trim())
  }
  return text
}

async function renumberMaps(): Promise<void> {
  const ids = JSON.stringify(presentTileIds())
  if (existsSync(idFile)) {
    if (JSON.stringify(tileIdsOfMaps()) === ids) return
    for (const file of (await readdir(maps)).filter(file => file.endsWith('.tmx')))
      await writeFile(maps + file, withPresentTiles(await readFile(maps + file, 'utf8')))
  }
  await writeFile(idFile, ids)
}

async function lay(id: string, anew: boolean): Promise<void> {
  const file = tiledFile(id)
  if (existsSync(file) && !anew) throw new Error(`${file} is the source now; --anew begins it again`)
  const { sketch } = (await import(`./map${id.padStart(3, '0')}.ts`)) as { sketch: Sketch }
  await writeFile(file, drawMap(sketch))
}

await renumberMaps()
for (const id of argv.slice(2).filter(word => /^\d+$/.test(word))) await lay(id, argv.includes('--anew'))
