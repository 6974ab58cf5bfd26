/*
 * Paints seven small pictures and saves them. photo gives each the same stage: a wall, a lamp's
 * glow at the upper left behind the figures and a weaker one over them, with the scene's own
 * painter called in between. Scenes are laid out on 880 by 560 and shrunk by the pen's scale, so
 * their numbers don't depend on the final size. Within a scene the order is the depth: what is
 * painted later lies in front.
 */
import { type Painter, type Pen, type Picture, save, soft } from '../kit/canvas.ts'
import {
  brass,
  deep,
  gold,
  leaf,
  lilac,
  line,
  mix,
  night,
  paper,
  rose,
  shade,
  slate,
  stone,
  teal,
  wine,
} from '../kit/palette.ts'
import { authorPortrait } from '../portraits/author.ts'
import { boyPortrait } from '../portraits/boy.ts'
import { grannyPortrait } from '../portraits/granny.ts'
import { blob, fillShape, oval, part, stroke } from '../portraits/parts.ts'
import { pennyPortrait } from '../portraits/penny.ts'
import { sootPortrait } from '../portraits/soot.ts'
import { tabbyPortrait } from '../portraits/tabby.ts'
import { teacherPortrait } from '../portraits/teacher.ts'
import { tobrelPortrait } from '../portraits/tobrel.ts'
import { watchmanPortrait } from '../portraits/watchman.ts'
import { zozuzPortrait } from '../portraits/zozuz.ts'
import { catHead, star } from '../ui/shapes.ts'
import { glow, put } from './moment.ts'
import { quilt } from './quilt.ts'
import { glimmerCat } from './story/animals.ts'

// Photos of how the game was made, each in the light of one lamp.

const width = 880
const height = 560
/** Small enough to leave room for the names on the narrowest screen. */
const scale = 0.35

const photo = (wall: string, paint: Painter): Picture =>
  soft(width * scale, height * scale, pen => {
    // From here on the painters work in 880 by 560, which comes out as 308 by 196 pixels.
    pen.scale(scale, scale)
    pen.lineCap = 'round'
    pen.fillStyle = wall
    pen.fillRect(0, 0, width, height)
    glow(pen, 250, 60, 760, '#FFE0A0', 0.5)
    paint(pen)
    // This second light falls on the figures as well, so that they seem to stand in the same room.
    glow(pen, 250, 40, 520, '#FFF0C8', 0.22)
  })

/**
 * Gives back a function that only traces the outline, since part takes its shape that way.
 */
const rect =
  (x: number, y: number, wide: number, tall: number, round = 0) =>
  (pen: Pen) => {
    pen.beginPath()
    pen.roundRect(x, y, wide, tall, round)
  }

/** The team, with a cat's ears before it. */
const team = () =>
  photo(mix(wine, night, 0.3), pen => {
    put(pen, grannyPortrait, 'cross', 200, 330, 0.82, -5)
    put(pen, zozuzPortrait, 'happy', 680, 340, 0.86, 7)
    put(pen, tobrelPortrait, 'normal', 440, 380, 0.86)
    catHead(pen, 330, 556, 190, '#F0A050', 'awake')
  })

/** The painter, with paint on himself. */
const painter = () =>
  photo('#6A7FA8', pen => {
    part(pen, rect(40, 60, 470, 330, 6), '#FFD3AE')
    // y is the foot of the house, and everything else grows with size: at 1.3 the walls are 104
    // high and the ears of the roof end 187 above the foot.
    for (const [x, y, size, roof] of [
      [110, 330, 1, '#D65C5C'],
      [230, 330, 1.3, wine],
      [360, 330, 1.05, '#D65C5C'],
    ] as const) {
      part(pen, rect(x - 42 * size, y - 80 * size, 84 * size, 80 * size), paper)
      part(
        pen,
        blob(
          [x - 58 * size, y - 78 * size],
          [x - 44 * size, y - 144 * size],
          [x, y - 116 * size],
          [x + 44 * size, y - 144 * size],
          [x + 58 * size, y - 78 * size],
        ),
        roof,
      )
    }
    part(pen, oval(430, 130, 34), gold)
    for (const x of [90, 460]) stroke(pen, brass, 18, x, 396, x, 560)
    put(pen, authorPortrait, 'startled', 640, 350, 0.92, 8)
    // A wide dark stroke under a narrower gold one makes a brush with a rim of 6 on either side;
    // the wine-coloured tip then covers the upper end.
    stroke(pen, line, 24, 520, 420, 400, 250)
    stroke(pen, gold, 12, 520, 420, 410, 264)
    part(pen, oval(396, 244, 18), wine)
    for (const [x, y, size] of [
      [560, 120, 26],
      [604, 74, 14],
      [500, 486, 22],
      [790, 470, 30],
      [760, 96, 16],
    ] as const)
      fillShape(pen, blob(x - size, y, x, y - size, x + size * 1.3, y, x, y + size * 0.8), deep)
  })

/** Two who draw a cat. */
const sketch = () =>
  photo('#7C5E90', pen => {
    put(pen, boyPortrait, 'happy', 170, 360, 0.86, -4)
    put(pen, teacherPortrait, 'sly', 720, 360, 0.86, 4)
    part(pen, rect(300, 110, 300, 370, 8), paper)
    stroke(pen, brass, 16, 320, 480, 290, 570)
    stroke(pen, brass, 16, 580, 480, 610, 570)
    pen.save()
    // glimmerCat is given no position, so the pen is moved onto the sheet for it and put back
    // afterwards.
    pen.translate(440, 452)
    pen.scale(1.05, 1.05)
    glimmerCat(pen)
    pen.restore()
    stroke(pen, line, 22, 640, 400, 530, 330)
    stroke(pen, rose, 11, 636, 397, 544, 339)
  })

/**
 * x and y are the middle of the head; the stem starts near its right end and rises to 78 above,
 * where the flag begins.
 */
const note = (pen: Pen, x: number, y: number, colour: string) => {
  part(pen, oval(x, y, 20, 15, -0.3), colour)
  stroke(pen, line, 9, x + 18, y - 4, x + 18, y - 78, x + 48, y - 56)
}

/** A choir; one note is missing. */
const choir = () =>
  photo('#4F6E8E', pen => {
    put(pen, tabbyPortrait, 'yawn', 180, 400, 0.8, -6)
    put(pen, pennyPortrait, 'happy', 440, 360, 0.9)
    put(pen, sootPortrait, 'cross', 700, 400, 0.8, 6)
    for (const [x, y, colour] of [
      [90, 150, gold],
      [250, 110, rose],
      [600, 104, teal],
    ] as const)
      note(pen, x, y, colour)
    // its place is kept
    pen.setLineDash([12, 10])
    // Slightly larger than the heads of the other notes and tilted like them, but only stroked, so
    // the wall shows through.
    oval(770, 140, 22, 17, -0.3)(pen)
    pen.strokeStyle = paper
    pen.lineWidth = 6
    pen.stroke()
    pen.setLineDash([])
  })

/** Sounds are recorded with pans. */
const pans = () =>
  photo(mix(teal, night, 0.35), pen => {
    put(pen, watchmanPortrait, 'startled', 190, 380, 0.84, -12)
    put(pen, zozuzPortrait, 'happy', 600, 370, 1, 6)
    for (const [x, y, turn] of [
      [390, 250, -0.7],
      [450, 160, 0.6],
    ] as const) {
      // Each pan turns about its own middle with the handle along its x axis: -0.7 lifts the
      // handle, 0.6 lowers it. The handle goes first, so that the disc covers its inner end.
      pen.save()
      pen.translate(x, y)
      pen.rotate(turn)
      part(pen, rect(54, -10, 110, 20, 10), brass)
      part(pen, oval(0, 0, 62, 62), slate, (dark, bright) => {
        fillShape(pen, oval(0, 0, 46), dark)
        stroke(pen, bright, 7, -46, -20, -30, -42, -6, -50)
      })
      pen.restore()
    }
    // The largest star sits almost exactly halfway between the pans' middles, (390, 250) and (450,
    // 160), where the two overlap.
    for (const [x, y, size] of [
      [420, 204, 44],
      [330, 130, 22],
      [500, 300, 20],
      [360, 330, 16],
    ] as const)
      star(pen, x, y, size, gold)
  })

/** A fencing lesson with a dummy. */
const lesson = () =>
  photo('#8E6A4E', pen => {
    pen.fillStyle = leaf
    pen.fillRect(0, 470, width, 90)
    stroke(pen, brass, 30, 250, 540, 250, 200)
    stroke(pen, brass, 26, 130, 290, 370, 270)
    part(pen, blob(190, 380, 184, 250, 250, 230, 318, 250, 312, 380, 250, 400), '#E6C58A', dark => {
      for (const y of [290, 330, 362]) stroke(pen, dark, 8, 190, y, 310, y + 6)
    })
    part(pen, oval(250, 170, 66, 62), '#E6C58A')
    // Two crossed strokes for each eye, 20 wide, about x 224 and 276.
    for (const side of [-1, 1]) {
      stroke(pen, line, 8, 250 + side * 26 - 10, 150, 250 + side * 26 + 10, 170)
      stroke(pen, line, 8, 250 + side * 26 + 10, 150, 250 + side * 26 - 10, 170)
    }
    part(pen, blob(180, 130, 196, 86, 250, 74, 306, 86, 322, 130, 250, 116), wine)
    put(pen, grannyPortrait, 'cross', 620, 350, 1, -4)
    stroke(pen, line, 20, 470, 430, 340, 300)
    stroke(pen, stone, 9, 470, 430, 346, 306)
    part(pen, oval(474, 434, 16), rose)
  })

/** Everybody asleep in one bed, and well to the left: on narrow screens its right corner lies outside. */
const goodNight = () =>
  photo('#332B62', pen => {
    part(pen, rect(20, 90, 840, 220, 40), brass)
    // Steps of 175 and a width of 208 make neighbouring pillows overlap by 33.
    for (const x of [110, 285, 460, 635, 810])
      part(pen, blob(x - 104, 300, x - 96, 206, x, 190, x + 96, 206, x + 104, 300), paper)
    put(pen, grannyPortrait, 'asleep', 112, 370, 0.62, -8)
    put(pen, tobrelPortrait, 'asleep', 288, 366, 0.62, 6)
    put(pen, zozuzPortrait, 'asleep', 462, 372, 0.62, -5)
    put(pen, authorPortrait, 'yawn', 632, 370, 0.62, 9)
    // Painted after the sleepers, so it hides them from about y 380 down. Its sides and lower edge
    // lie outside the picture, where their outline isn't seen.
    const cover = blob(-40, 620, -30, 386, 200, 372, 440, 392, 700, 372, 910, 390, 920, 620)
    cover(pen)
    pen.lineWidth = 10
    pen.strokeStyle = line
    pen.stroke()
    quilt(pen, cover, { x: -20, y: 364, columns: 10, rows: 3, width: 92, height: 72, shade: [night, 0.25] })
    // The cats come after the quilt and so lie on top of it.
    catHead(pen, 206, 470, 110, lilac, 'asleep')
    catHead(pen, 540, 478, 130, shade('#F0A050'), 'asleep')
  })

export const drawPhotos = (out: string): Promise<string[]> =>
  save(out, {
    'pictures/staff1': team(),
    'pictures/staff2': painter(),
    'pictures/staff3': sketch(),
    'pictures/staff4': choir(),
    'pictures/staff5': pans(),
    'pictures/staff6': lesson(),
    'pictures/staff7': goodNight(),
  })
