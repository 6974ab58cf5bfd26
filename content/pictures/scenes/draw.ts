/*
 * Paints the wide screens and the crash picture, and saves them together with title figures,
 * logos, album, books and bell. The helpers return finished pictures: falling lays a dark veil,
 * closing lids and a quilt over the night town, which in turn is put together from painted tiles.
 * drawScenes registers the fonts before it paints, because the lettering needs them, and gathers
 * the file names that the saves return.
 */
import { GlobalFonts } from '@napi-rs/canvas'
import { brushFont, numberFont } from '../../fonts/files.ts'
import { type Pen, type Picture, save, soft } from '../kit/canvas.ts'
import { blush, fade, gold, ink, night, paperShade, regions, rose } from '../kit/palette.ts'
import { flatten, saveModel } from '../portraits/model.ts'
import { facesOf, idleMotions } from '../portraits/moods.ts'
import { type Stamp, tileSets, tileSize } from '../tiles.ts'
import { depthPainters } from '../tilesets/depths.ts'
import { purrowPainters } from '../tilesets/purrow.ts'
import { terrainPainters } from '../tilesets/terrain.ts'
import { catHead, star } from '../ui/shapes.ts'
import { album } from './album.ts'
import { storyBook } from './book.ts'
import { countBell } from './countBell.ts'
import { logos } from './logo.ts'
import { titlePictures } from './title.ts'
import { titleTobrel, titleZozuz } from './titleFigures.ts'

/** Of a portrait in the game. */
const titleScale = 0.95

const painters = { ...terrainPainters, ...depthPainters, ...purrowPainters }

/** Purrow in the evening, as the tiles build it, twice their size. */
const town = (dark: boolean): Picture =>
  soft(1760, 720, pen => {
    pen.imageSmoothingEnabled = false
    const region = regions.purrow
    const tiles: Record<string, Stamp> = tileSets.purrow.tiles
    // The third argument is the y of the lower edge: a tile 40 pixels high on ground 626 is drawn
    // 80 high from y 546. A name without a painter throws here.
    const put = (name: string, x: number, ground: number) => {
      const stamp = tiles[name]!
      const picture = painters[name]!(stamp, region)
      pen.drawImage(picture, x, ground - picture.height * 2, picture.width * 2, picture.height * 2)
    }
    const ground = 626
    put(dark ? 'skyNight' : 'sky', 0, 768)
    put('far', 0, 660)
    put('near', -300, 700)
    put('near', 1620, 700)
    put('tree', 1340, ground)
    put('cottage', -40, ground)
    put('treeSmall', 560, ground)
    put('lamp', 690, ground)
    put('fence', 1060, ground)
    put('sunflowers', 1240, ground)
    put('sign', 960, ground)
    for (let x = 0; x < 1760; x += tileSize * 8) put('groundTops', x, ground + tileSize * 2)
    if (!dark) return
    // Multiplying turns white into #8F86C8 itself and dims blue least, so the town goes violet.
    // The mode must return to source-over before anything can be painted normally again.
    pen.globalCompositeOperation = 'multiply'
    pen.fillStyle = '#8F86C8'
    pen.fillRect(0, 0, 1760, 720)
    pen.globalCompositeOperation = 'source-over'
  })

const evening = (pen: Pen, width: number, height: number) => {
  pen.fillStyle = '#FFE3C4'
  pen.fillRect(0, 0, width, height)
  // Five discs with radii 720, 600, 480, 360 and 240 lie on each other, so the glow deepens
  // towards the middle. An angle of 7 is past a full turn and closes the circle.
  for (let i = 0; i < 5; i++) {
    pen.fillStyle = fade(rose, 0.1)
    pen.beginPath()
    pen.arc(width / 2, 430, 720 - i * 120, 0, 7)
    pen.fill()
  }
  pen.fillStyle = paperShade
  for (let x = 60; x < width; x += 170)
    for (let y = 60; y < height; y += 150) {
      // Rows 60, 210 and 360 give 0, 1 and 2 after rounding, so every other row moves by 85, half
      // the column step.
      const shift = (Math.round(y / 150) % 2) * 85
      pen.beginPath()
      pen.ellipse(x + shift, y + 6, 12, 9, 0, 0, 7)
      for (const [dx, dy] of [
        [-13, -4],
        [-5, -12],
        [5, -12],
        [13, -4],
      ] as const) {
        // Each toe starts its own subpath where its arc begins; otherwise the lines from toe to
        // toe would enclose areas that get filled too.
        pen.moveTo(x + shift + dx + 4.6, y + dy)
        pen.arc(x + shift + dx, y + dy, 4.6, 0, 7)
      }
      pen.fill()
    }
}

/** The picture of a crash: a cat in too much yarn. */
const tangled = (): Picture =>
  soft(480, 480, pen => {
    /** Round the ball, or only across its front. */
    const strand = (i: number, y: number, from: number, to: number) => {
      // The ink is 7 wider than the colour above it, which leaves a rim of 3.5 on either side.
      for (const [width, colour] of [
        [16, ink],
        [9, i % 4 < 2 ? rose : blush],
      ] as const) {
        pen.strokeStyle = colour
        pen.lineWidth = width
        pen.beginPath()
        // A strand from 0 is a whole, tilted loop; one that starts at 0.12 stays level and takes
        // only the lower half, the front.
        pen.ellipse(240, y, 170 - (i % 3) * 18, 62 + i * 6, from ? 0 : i * 0.7, from, to)
        pen.stroke()
      }
    }
    pen.lineCap = 'round'
    for (let i = 0; i < 9; i++) strand(i, 294 + Math.sin(i) * 22, 0, 7)
    catHead(pen, 240, 232, 250, '#F0A050')
    pen.lineCap = 'round'
    for (const i of [1, 4, 6]) strand(i, 248 + i * 9, 0.12, Math.PI - 0.12)
    star(pen, 80, 90, 20, gold)
    star(pen, 404, 66, 26, gold)
  })

/** The town as one sees it with eyes that fall shut. */
const falling = (): Picture =>
  soft(1760, 720, pen => {
    pen.drawImage(town(true), 0, 0)
    pen.fillStyle = fade(night, 0.6)
    pen.fillRect(0, 0, 1760, 720)
    pen.fillStyle = night
    // The control points lie 250 inside the edges, but a quadratic curve gets only halfway there:
    // in the middle the lids reach y 125 and 595.
    for (const [edge, way] of [
      [0, 1],
      [720, -1],
    ] as const) {
      pen.beginPath()
      pen.moveTo(0, edge)
      pen.quadraticCurveTo(880, edge + way * 250, 1760, edge)
      pen.lineTo(1760, edge - way * 10)
      pen.lineTo(0, edge - way * 10)
      pen.fill()
    }
    quilt(pen)
  })

/** She has pulled it up. On its light hem one reads what would have helped. */
function quilt(pen: Pen): void {
  // Leaves the path open, so that it can become the quilt's upper edge and, 10 lower, a dashed
  // seam of its own.
  const hem = (lower: number) => {
    pen.beginPath()
    pen.moveTo(-10, 632 + lower)
    for (let x = 0; x < 1760; x += 220) pen.quadraticCurveTo(x + 110, 616 + lower, x + 220, 632 + lower)
  }
  hem(0)
  pen.lineTo(1770, 730)
  pen.lineTo(-10, 730)
  pen.closePath()
  pen.fillStyle = blush
  pen.fill()
  pen.strokeStyle = ink
  pen.lineWidth = 4
  pen.stroke()
  hem(10)
  pen.setLineDash([14, 10])
  pen.strokeStyle = rose
  pen.lineWidth = 3
  pen.stroke()
  pen.setLineDash([])
}

export async function drawScenes(out: string): Promise<string[]> {
  GlobalFonts.registerFromPath(numberFont, 'number')
  GlobalFonts.registerFromPath(brushFont, 'brush')
  const files = await save(out, {
    ...titlePictures(),
    'ui/gameover': falling(),
    'ui/preload': soft(1760, 720, pen => evening(pen, 1760, 720)),
    ...logos(),
    ...album(),
    'ui/tobrel_logo': flatten(titleTobrel, 1, facesOf('happy')),
    'pictures/yard_book': storyBook(false),
    'pictures/yard_book_torn': storyBook(true),
    'pictures/count_bell': countBell(),
  })
  files.push(...(await saveModel(out, 'title', titleTobrel, titleScale, idleMotions)))
  files.push(...(await saveModel(out, 'title2', titleZozuz, titleScale, idleMotions)))
  files.push(...(await save(out, { error: tangled() }, 'icon')))
  return files
}
