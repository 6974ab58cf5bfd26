/*
 * Writes a tile set as TSX, the XML that Tiled reads. The facts about the tiles come from
 * tileFacts; tileElement turns those of one tile into an element, and tileSetFile sorts the
 * elements by id and puts the header around them.
 */
import { editorFolder } from '../../task.ts'
import { columns, type TileSet, tileSize } from '../tiles.ts'
import { type TileFacts, tileFacts } from './shapes.ts'

/**
 * Facts that are absent add nothing. A number becomes an int property and any other value a bool.
 * Frames are consecutive tiles: id 40 with frames [3, 120] lists 40, 41 and 42 at 120 milliseconds
 * each.
 */
function tileElement(id: number, { points, box, properties, frames }: TileFacts): string {
  const parts: string[] = []
  if (properties)
    parts.push(
      '<properties>' +
        Object.entries(properties)
          .map(
            ([name, value]) =>
              `<property name="${name}" type="${typeof value === 'number' ? 'int' : 'bool'}" value="${value}"/>`,
          )
          .join('') +
        '</properties>',
    )
  if (points)
    parts.push(
      `<objectgroup draworder="index"><object id="1" x="0" y="0"><polygon points="${points.map(point => point.join(',')).join(' ')}"/></object></objectgroup>`,
    )
  if (box)
    parts.push(
      `<objectgroup draworder="index"><object id="1" x="${box[0]}" y="${box[1]}" width="${box[2]}" height="${box[3]}"/></objectgroup>`,
    )
  if (frames)
    parts.push(
      '<animation>' +
        Array.from(
          { length: frames[0] },
          (_, i) => `<frame tileid="${id + i}" duration="${frames[1]}"/>`,
        ).join('') +
        '</animation>',
    )
  return ` <tile id="${id}">${parts.join('')}</tile>`
}

/** The tile set as Tiled reads it, to lie beside its picture. */
export function tileSetFile(set: TileSet): string {
  const tiles = [...tileFacts(set)].sort(([a], [b]) => a - b).map(([id, facts]) => tileElement(id, facts))
  // The image is the whole sheet from the editor folder, not the packed one, because tiles are
  // found here by their place in the grid. Its size has to match the canvas that drawTileSet
  // makes.
  return `<?xml version="1.0" encoding="UTF-8"?>
<tileset version="1.10" tiledversion="1.10.2" name="${set.name}" tilewidth="${tileSize}" tileheight="${tileSize}" tilecount="${columns * set.rows}" columns="${columns}">
 <image source="../../${editorFolder}${set.name}.png" width="${columns * tileSize}" height="${set.rows * tileSize}"/>
${tiles.join('\n')}
</tileset>
`
}
