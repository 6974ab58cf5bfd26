/**
 * `npm run lay -- 9`: begins map 9 as its sketch `map009.ts` draws it. From then on the map's own
 * file is the source; `--anew` begins it again and drops what was changed there.
 * Without a map it only gives all maps the present tile numbers, after the tile table has changed.
 */
import { existsSync } from 'node:fs'
import { readdir, readFile, writeFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { readCells } from '../../../src/physics/tiled/cellData.ts'
import { runTool } from '../../../tools/play/runTool.ts'
import { tiledFile } from '../files.ts'
import { cellsElement } from '../tiled/elements.ts'
import { setsOf } from '../tiled/gameMap.ts'
import { firstGidOf, haveTilesMoved, presentTileIds, renumber, tileIdsOfMaps } from '../tiled/tileIds.ts'
import { parseXml } from '../tiled/xml.ts'
import { drawMap, type Sketch } from './drawMap.ts'

const maps = fileURLToPath(new URL('../maps/', import.meta.url))

/** One line a tile, so that two people's new tiles don't meet in one. */
const idText = (ids: object) =>
  `${JSON.stringify(ids, null, 2).replace(/\[\s+(\d+),\s+(\d+),\s+(\d+)\s+\]/g, '[$1, $2, $3]')}\n`

/** Leaves everything but the numbers as it is. */
function withPresentTiles(source: string): string {
  const map = parseXml(source)
  const sets = setsOf(map)
  let text = source
  for (const [index, { firstGid }] of sets.entries())
    text = text.replace(`firstgid="${firstGid}"`, `firstgid="${firstGidOf(index)}"`)
  for (const layer of map.all('layer')) {
    const data = layer.child('data')!
    const width = layer.number('width')
    const cells = readCells(data, width * layer.number('height'))
    const moved = cellsElement(renumber(cells, sets, tileIdsOfMaps(), presentTileIds()), width)
    text = text.replace(data.text.trim(), moved.text.trim())
  }
  return text
}

async function renumberMaps(): Promise<void> {
  if (!haveTilesMoved()) return
  for (const file of (await readdir(maps)).filter(file => file.endsWith('.tmx')))
    await writeFile(maps + file, withPresentTiles(await readFile(maps + file, 'utf8')))
  await writeFile(`${maps}tileIds.json`, idText(presentTileIds()))
}

async function lay(id: string, anew: boolean): Promise<void> {
  const file = tiledFile(id)
  if (existsSync(file) && !anew) throw new Error(`${file} is the source now; --anew begins it again`)
  const source = new URL(`map${id.padStart(3, '0')}.ts`, import.meta.url)
  if (!existsSync(source))
    throw new Error(`There is no sketch ${fileURLToPath(source)}; example.ts beside it is one to copy`)
  const { sketch } = (await import(source.href)) as { sketch: Sketch }
  await writeFile(file, drawMap(sketch))
  console.log(`Drawn: ${file}`)
}

await runTool(async args => {
  const ids = args.filter(word => word !== '--anew')
  const wrong = ids.find(word => !/^\d+$/.test(word))
  if (wrong) throw new Error(`"${wrong}" is no map's number: npm run lay -- 9 [--anew]`)
  await renumberMaps()
  for (const id of ids) await lay(id, args.includes('--anew'))
})
