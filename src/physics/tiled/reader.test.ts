import { gzipSync, zlibSync } from 'fflate'
import { afterEach, describe, expect, test } from 'vitest'
import type { ParsedMap, ParsedTileLayer } from './parsedMap.ts'
import { isReady, makeReady, openReady, TiledReader } from './reader.ts'

const readFile = TiledReader.readFile
afterEach(() => {
  TiledReader.readFile = readFile
})

function parse(text: string): ParsedMap {
  let result: ParsedMap | undefined
  TiledReader.parse(text, 'data/Map007.tmx', (error, map) => {
    if (error) throw error
    result = map
  })
  return result!
}

/** Plain, mirrored left-right, empty, turned (diagonal and vertical). */
const cells = Uint32Array.of(1, 0x80000002, 0, 0x60000011)
const bytes = new Uint8Array(cells.buffer)
const base64 = (data: Uint8Array) => Buffer.from(data).toString('base64')

function mapWith(data: string): string {
  return `<?xml version="1.0" encoding="UTF-8"?>
    <map width="2" height="2" tilewidth="48" tileheight="48">
      <properties><property name="animationId" type="int" value="400"/></properties>
      <tileset firstgid="1" tilewidth="48" tileheight="48" spacing="2" margin="1">
        <tileoffset x="3" y="-4"/>
        <image source="../img/tilesets/yard.png" width="100" height="96"/>
        <tile id="1">
          <properties><property name="vground" type="bool" value="true"/></properties>
          <objectgroup><object x="0" y="8" width="48" height="14"/></objectgroup>
          <animation><frame tileid="1" duration="100"/><frame tileid="2" duration="100"/></animation>
        </tile>
      </tileset>
      <tileset firstgid="16" source="../img/tilesets/wood.tsx"/>
      <layer name="ground" opacity="0.5" offsetx="4.6" visible="0">${data}</layer>
      <imagelayer name="sketch"/>
      <objectgroup name="walls" offsety="-8">
        <properties>
          <property name="elastic" type="float" value="0.5"/>
          <property name="alive" type="bool" value="false"/>
          <property name="note">two
lines &amp; more</property>
        </properties>
        <object x="10" y="20.5"><polygon points="0,0 48,-24.5 48,0"/></object>
        <object x="1" y="2" width="30" height="40"><ellipse/></object>
        <object x="5" y="6"><polyline points="0,0 9,9"/></object>
      </objectgroup>
    </map>`
}

describe('a Tiled map', () => {
  test.each([
    ['elements', `<data>${[...cells].map(cell => `<tile gid="${cell}"/>`).join('')}</data>`],
    ['CSV', `<data encoding="csv">\n${cells.join(',\n')}\n</data>`],
    ['base64', `<data encoding="base64">\n  ${base64(bytes)}\n</data>`],
    ['gzip', `<data encoding="base64" compression="gzip">${base64(gzipSync(bytes))}</data>`],
    ['zlib', `<data encoding="base64" compression="zlib">${base64(zlibSync(bytes))}</data>`],
  ])('with its cells as %s', (_kind, data) => {
    TiledReader.readFile = (path, callback) =>
      callback(path === 'img/tilesets/wood.tsx' ? '' : path, '<tileset tilewidth="24" tileheight="48"/>')
    const map = parse(mapWith(data))

    const [ground, sketch, walls] = map.layers
    expect(ground).toMatchObject({
      type: 'tile',
      name: 'ground',
      opacity: 0.5,
      visible: false,
      offsetx: 5,
      offsety: 0,
      horizontalFlips: [false, true, false, false],
      verticalFlips: [false, false, false, true],
      diagonalFlips: [false, false, false, true],
    })
    const tiles = (ground as ParsedTileLayer).tiles
    expect(tiles.map(tile => tile?.gid)).toEqual([1, 2, undefined, 17])
    expect(tiles[0]).toMatchObject({ properties: {}, animations: [], objectGroups: [] })
    expect(tiles[1]).toMatchObject({
      properties: { vground: true },
      animations: [
        { tileId: 1, duration: 100 },
        { tileId: 2, duration: 100 },
      ],
      objectGroups: [{ x: 0, y: 8, width: 48, height: 14 }],
    })

    expect(map.properties).toEqual({ animationId: 400 })
    expect(map.tileSets).toMatchObject([
      {
        firstGid: 1,
        spacing: 2,
        margin: 1,
        tileOffset: { x: 3, y: -4 },
        image: { source: '../img/tilesets/yard.png', width: 100, height: 96 },
      },
      { firstGid: 16, tileWidth: 24, tileOffset: { x: 0, y: 0 } },
    ])

    expect(sketch).toMatchObject({ type: 'image', name: 'sketch' })
    expect(walls).toMatchObject({
      type: 'object',
      offsety: -8,
      properties: { elastic: 0.5, alive: false, note: 'two\nlines & more' },
      objects: [
        {
          x: 10,
          y: 20.5,
          width: 0,
          ellipse: false,
          polygon: [
            { x: 0, y: 0 },
            { x: 48, y: -24.5 },
            { x: 48, y: 0 },
          ],
        },
        { width: 30, ellipse: true },
        { x: 5, width: 0, height: 0 },
      ],
    })
  })

  test('is the same when a release has it ready; one that needs other files stays as it is', () => {
    const data = `<data encoding="csv">${cells.join()}</data>`
    const alone = mapWith(data).replace('source="../img/tilesets/wood.tsx"', 'tilewidth="24"')
    const ready = makeReady(alone)!
    expect([isReady(alone), isReady(ready)]).toEqual([false, true])
    expect(openReady(ready)).toEqual(parse(alone))
    expect([makeReady(mapWith(data)), makeReady('<map><layer></map>')]).toEqual([undefined, undefined])
  })

  test.each([
    ['torn text', '<map width="1"><layer></map>', /Map007\.tmx: .*layer/],
    ['too few cells', mapWith('<data encoding="csv">1,2</data>'), /2 cells instead of 4/],
    ['an unknown packing', mapWith('<data encoding="base64" compression="zstd">AAAA</data>'), /zstd/],
    ['layers in a group', '<map><group name="sky"/></map>', /group "sky"/],
    ['a missing tile set', mapWith(''), /wood\.tsx/],
  ])('with %s says what is wrong and where', (kind, text, message) => {
    if (kind !== 'a missing tile set') TiledReader.readFile = (_path, callback) => callback('', '<tileset/>')
    expect(() => parse(text)).toThrow(message)
  })
})
