import { EMPTY, type PackedCells } from '../../../src/physics/tiled/packedCells.ts'
import { blank, type Picture } from '../kit/canvas.ts'
import { columns, tileSize } from '../tiles.ts'

/**
 * Leaves out the empty cells of a sheet, and those that look like one before. The frames of an animated tile stay side by
 * side: `frames` has their number by the first one's id.
 */
export function packSheet(
  sheet: Picture,
  frames: ReadonlyMap<number, number>,
): { picture: Picture; cells: PackedCells } {
  const looks = looksOf(sheet)
  const cells = new Int16Array(looks.length).fill(EMPTY)
  const known = new Map<string, number>()
  let count = 0
  const put = (id: number, length: number) => {
    for (let i = id; i < id + length; i++) {
      known.set(looks[i]!, count)
      cells[i] = count++
    }
  }
  for (const [id, length] of frames) {
    if ((count % columns) + length > columns) count += columns - (count % columns)
    put(id, length)
  }
  for (const [id, look] of looks.entries()) {
    if (cells[id] !== EMPTY || look === '') continue
    const same = known.get(look)
    if (same === undefined) put(id, 1)
    else cells[id] = same
  }
  const picture = blank(columns * tileSize, Math.ceil(count / columns) * tileSize)
  const pen = picture.getContext('2d')
  for (const [id, cell] of cells.entries())
    if (cell !== EMPTY) {
      pen.clearRect(...cornerOf(cell), tileSize, tileSize)
      pen.drawImage(sheet, ...cornerOf(id), tileSize, tileSize, ...cornerOf(cell), tileSize, tileSize)
    }
  return { picture, cells }
}

const cornerOf = (cell: number): [x: number, y: number] => [
  (cell % columns) * tileSize,
  Math.floor(cell / columns) * tileSize,
]

/** The same text for cells that are alike; none for empty ones. */
function looksOf(sheet: Picture): string[] {
  const pen = sheet.getContext('2d')
  return Array.from({ length: (sheet.width * sheet.height) / tileSize ** 2 }, (_, id) => {
    const { data } = pen.getImageData(...cornerOf(id), tileSize, tileSize)
    return data.some(byte => byte !== 0) ? Buffer.from(data.buffer).toString('latin1') : ''
  })
}
