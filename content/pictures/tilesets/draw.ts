/*
 * Paints a tile set stamp by stamp onto one sheet and writes three files beneath a given folder.
 * The sheet is saved twice: packed, with the table of its cells inside the PNG as a chunk, and
 * whole for the editor. The third file is the description from tileSetFile. Painters are looked up
 * by tile name, and a name without one gets a plain box.
 */
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { cellTable, writeCells } from '../../../src/physics/tiled/packedCells.ts'
import { editorFolder } from '../../task.ts'
import { blank, type Picture, pack, soft, withChunk } from '../kit/canvas.ts'
import { fade, ink, type Region, regions } from '../kit/palette.ts'
import { columns, type Stamp, type TileSet, tileSize } from '../tiles.ts'
import { depthPainters } from './depths.ts'
import { tileSetFile } from './file.ts'
import { packSheet } from './pack.ts'
import { tileFacts } from './shapes.ts'
import { terrainPainters } from './terrain.ts'

/** Draws one stamp at its whole size. */
export type StampPainter = (stamp: Stamp, region: Region) => Picture
export type StampPainters = Record<string, StampPainter>

/** Until somebody draws it: a tinted box with a rim. */
const unpainted: StampPainter = (stamp, region) =>
  soft(stamp.width * tileSize, stamp.height * tileSize, pen => {
    pen.fillStyle = fade(region.far, 0.8)
    pen.strokeStyle = ink
    pen.fillRect(1, 1, stamp.width * tileSize - 2, stamp.height * tileSize - 2)
    pen.strokeRect(1.5, 1.5, stamp.width * tileSize - 3, stamp.height * tileSize - 3)
  })

/**
 * Tiles without frames drop out; for the others the id leads to the number of frames, and the
 * duration is left behind.
 */
const framesOf = (set: TileSet) =>
  new Map([...tileFacts(set)].flatMap(([id, { frames }]) => (frames ? [[id, frames[0]] as const] : [])))

export async function drawTileSet(
  out: string,
  set: TileSet,
  painters: StampPainters = {},
): Promise<string[]> {
  const region = regions[set.name]
  const picture = blank(columns * tileSize, set.rows * tileSize)
  const pen = picture.getContext('2d')
  // Later spreads win: a painter handed in replaces a depth painter of the same name, and that one
  // a terrain painter.
  const known = { ...terrainPainters, ...depthPainters, ...painters }
  // Ids count along the rows, so id columns + 2 lands in the third column of the second row. A
  // larger stamp spreads right and down from there.
  for (const [name, stamp] of Object.entries(set.tiles) as [string, Stamp][])
    pen.drawImage(
      (known[name] ?? unpainted)(stamp, region),
      (stamp.id % columns) * tileSize,
      Math.floor(stamp.id / columns) * tileSize,
    )
  const packed = packSheet(picture, framesOf(set))
  const files = {
    [`img/tilesets/${set.name}.png`]: withChunk(
      await pack(packed.picture),
      cellTable,
      writeCells(packed.cells),
    ),
    [`img/tilesets/${set.name}.tsx`]: tileSetFile(set),
    [`${editorFolder}${set.name}.png`]: await picture.encode('png'),
  }
  for (const [file, content] of Object.entries(files)) {
    await mkdir(dirname(join(out, file)), { recursive: true })
    await writeFile(join(out, file), content)
  }
  return Object.keys(files)
}
