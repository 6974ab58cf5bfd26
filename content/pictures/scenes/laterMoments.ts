/*
 * Paints six story scenes straight onto a pen that must offer 1760 by 720 pixels. Each goes from
 * back to front: wall or sky, then props and portraits, and last whatever lies before them.
 * Scattered things take their places from dice with a fixed seed, so the number and order of the
 * chance calls shape the picture, and an extra call shifts whatever follows it. Clips, turns and
 * mirrorings stand between save and restore, so that they don't reach the next thing painted.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  danger,
  fade,
  gold,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  regions,
  rose,
  shade,
  slate,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { butlerPortrait } from '../portraits/butler.ts'
import { countPortrait } from '../portraits/count.ts'
import { dodePortrait } from '../portraits/dode.ts'
import { grannyPortrait } from '../portraits/granny.ts'
import { heartPortrait } from '../portraits/heart.ts'
import { marigoldPortrait } from '../portraits/marigold.ts'
import { blob, fillShape, oval, part, stroke } from '../portraits/parts.ts'
import { otherSelfPortrait, tobrelPortrait } from '../portraits/tobrel.ts'
import { volmiraPortrait } from '../portraits/volmira.ts'
import { zozuzPortrait } from '../portraits/zozuz.ts'
import { catHead, star } from '../ui/shapes.ts'
import { storyBook } from './book.ts'
import { glow, put } from './moment.ts'
import { quilt } from './quilt.ts'

const width = 1760
const height = 720

/**
 * Band 0 fills the whole canvas, and each later one covers it from its wavy edge down; with 8
 * bands, band 2 begins near y 180, give or take 14. The colour share runs from 0 to 1 over bands -
 * 1, so there must be at least two: a single band would divide by zero.
 */
function ground(pen: Pen, top: string, bottom: string, bands = 8) {
  for (let i = 0; i < bands; i++) {
    pen.fillStyle = mix(top, bottom, i / (bands - 1))
    pen.beginPath()
    pen.moveTo(0, height)
    for (let x = 0; x <= width; x += 20)
      pen.lineTo(x, i === 0 ? 0 : (i / bands) * height + Math.sin(x / 190 + i * 1.8) * 14)
    pen.lineTo(width, height)
    pen.fill()
  }
}

/**
 * Four draws per star, in the order x, y, radius, opacity. The last argument is the share of the
 * height they may fill: 0.7 keeps their middles above y 504.
 */
const stars = (pen: Pen, count: number, seed: number, low = 0.7) => {
  const chance = dice(seed)
  for (let i = 0; i < count; i++)
    fillShape(
      pen,
      oval(chance() * width, chance() * height * low, 1.5 + chance() * 2.5),
      fade(paper, 0.4 + chance() * 0.6),
    )
}

/**
 * Drawn round its own middle, so that it can turn there. The sides bulge: for a height of 104 the
 * upper corners lie at -52 and the middle of that edge at about -60.
 */
function cushion(pen: Pen, x: number, y: number, wide: number, tall: number, colour: string, degrees = 0) {
  pen.save()
  pen.translate(x, y)
  pen.rotate((degrees * Math.PI) / 180)
  part(
    pen,
    p => {
      p.beginPath()
      p.moveTo(-wide / 2, -tall / 2)
      p.quadraticCurveTo(0, -tall * 0.66, wide / 2, -tall / 2)
      p.quadraticCurveTo(wide * 0.56, 0, wide / 2, tall / 2)
      p.quadraticCurveTo(0, tall * 0.66, -wide / 2, tall / 2)
      p.quadraticCurveTo(-wide * 0.56, 0, -wide / 2, -tall / 2)
    },
    colour,
    (dark, bright) => {
      fillShape(pen, oval(0, tall * 0.55, wide * 0.6, tall * 0.4), dark)
      stroke(pen, bright, 5, -wide * 0.36, -tall * 0.28, 0, -tall * 0.38, wide * 0.3, -tall * 0.3)
    },
  )
  fillShape(pen, oval(0, 0, 7), light(colour, 0.5))
  pen.restore()
}

/** Along the lower edge, over everybody. */
function tuckIn(pen: Pen, shade: [colour: string, share: number]) {
  // The cover runs past the canvas on the left, right and bottom, so that only its upper outline
  // is seen. The patches do too: 20 of 92 from x -20 end at 1820.
  const cover = blob(-40, 760, -40, 640, 420, 610, 880, 640, 1400, 610, 1800, 640, 1800, 760)
  cover(pen)
  pen.lineWidth = 10
  pen.strokeStyle = line
  pen.stroke()
  quilt(pen, cover, { x: -20, y: 590, columns: 20, rows: 3, width: 92, height: 70, shade })
}

/** Marigold yawns under the warm bell; the heroine and Zozuz beside her. */
export function warmBell(pen: Pen) {
  const wall = regions.parlour.far
  pen.fillStyle = wall
  pen.fillRect(0, 0, width, height)
  for (let row = -1; row < 7; row++)
    for (let i = -1; i < 14; i++) {
      // In row -1 the remainder is -1, which also counts as true, so that row shifts by half a
      // step like the other odd ones. Starting at -1 fills the left and upper edges.
      const [x, y] = [i * 140 + (row % 2 ? 70 : 0), row * 110]
      fillShape(pen, blob(x, y - 54, x + 68, y, x, y + 54, x - 68, y), light(wall, 0.05))
      fillShape(pen, oval(x, y + 56, 6), mix(brass, wall, 0.4))
    }
  glow(pen, 880, 330, 760, '#FFC857', 0.5)
  const chance = dice(31)
  const covers = [rose, teal, gold, lilac, '#D65C5C', paper] as const
  // Rows are laid from the bottom up, each 84 higher and over the one before. Taking half of count
  // - 1 from i centres them on 880: eleven cushions run from x 20 to 1740 before chance moves them
  // by up to 15. The colour index steps by two, so neighbours in a row differ.
  for (const [row, count] of [
    [0, 11],
    [1, 9],
    [2, 6],
  ] as const)
    for (let i = 0; i < count; i++)
      cushion(
        pen,
        880 + (i - (count - 1) / 2) * 172 + (chance() - 0.5) * 30,
        690 - row * 84,
        190 + chance() * 24,
        104,
        covers[(i * 2 + row) % covers.length]!,
        (chance() - 0.5) * 14,
      )
  put(pen, marigoldPortrait, 'yawn', 880, 430, 1.36)
  put(pen, tobrelPortrait, 'sly', 330, 470, 1.05, 3)
  put(pen, zozuzPortrait, 'startled', 1430, 480, 1.05, -4)
}

/** Volmira's bath, where everybody's hair stands up. */
export function thunderBath(pen: Pen) {
  ground(pen, '#3B3D78', '#B79BE0')
  // After beginPath the first lineTo only sets the starting point. The points begin at -20 so that
  // the bolt comes in from above the canvas, and the fill after the stroke leaves 8 of the 16
  // pixels as a rim.
  const flash = (x: number, size: number) => {
    pen.beginPath()
    for (const [dx, dy] of [
      [0, -20],
      [-60, 150],
      [-8, 140],
      [-70, 330],
      [60, 110],
      [10, 118],
      [70, -20],
    ] as const)
      pen.lineTo(x + dx * size, dy * size)
    pen.closePath()
    pen.lineWidth = 16
    pen.strokeStyle = danger
    pen.stroke()
    pen.fillStyle = paper
    pen.fill()
  }
  flash(360, 1.1)
  flash(1420, 0.9)
  glow(pen, 880, 300, 700, danger, 0.4)
  for (const [x, y, size] of [
    [120, 120, 150],
    [620, 60, 120],
    [1130, 70, 140],
    [1660, 150, 160],
  ] as const)
    for (const [dx, dy, radius] of [
      [-0.8, 0.1, 0.6],
      [0, -0.2, 0.8],
      [0.8, 0.1, 0.6],
    ] as const)
      fillShape(
        pen,
        oval(x + dx * size, y + dy * size, radius * size, radius * size * 0.8),
        fade(paper, 0.85),
      )
  put(pen, volmiraPortrait, 'sly', 880, 440, 1.16)
  put(pen, tobrelPortrait, 'startled', 430, 430, 0.98, 8)
  put(pen, zozuzPortrait, 'happy', 1340, 430, 0.98, -8)
  // one tub for all, brass, on four paws
  const rim = blob(110, 560, 880, 610, 1650, 560, 1600, 760, 160, 760)
  // Painted after the three portraits, so that the tub hides their lower ends and they seem to sit
  // in it.
  part(pen, rim, brass, (dark, bright) => {
    stroke(pen, bright, 16, 170, 600, 880, 650, 1590, 600)
    stroke(pen, dark, 10, 200, 690, 880, 736, 1560, 690)
  })
  const chance = dice(8)
  for (let i = 0; i < 60; i++) {
    // The foam follows the sagging rim: the sine adds 34 in the middle and about 9 at x 150, and
    // chance lifts each bubble by up to 24.
    const [x, radius] = [150 + chance() * 1460, 16 + chance() * 36]
    fillShape(
      pen,
      oval(x, 574 + Math.sin((x / width) * Math.PI) * 34 - chance() * 24, radius),
      fade(paper, 0.92),
    )
    fillShape(pen, oval(x - radius * 0.3, 560, radius * 0.24), fade(water, 0.5))
  }
}

/** Warm milk for a count. */
export function warmMilk(pen: Pen) {
  pen.fillStyle = mix(night, '#1B2450', 0.5)
  pen.fillRect(0, 0, width, height)
  for (const x of [220, 880, 1540]) {
    const pane = blob(x - 170, 700, x - 170, 190, x, 20, x + 170, 190, x + 170, 700)
    part(pen, pane, '#2C3970')
  }
  stars(pen, 70, 5, 0.6)
  // The halo of 150 goes first; the disc of 112 leaves a ring of 38 to be seen.
  fillShape(pen, oval(880, 240, 150), fade(paper, 0.2))
  fillShape(pen, oval(880, 240, 112), '#FFF4D6')
  fillShape(pen, oval(840, 210, 20, 15), '#F0D9AE')
  fillShape(pen, oval(920, 270, 13, 10), '#F0D9AE')
  glow(pen, 880, 560, 620, '#FFD166', 0.42)
  put(pen, butlerPortrait, 'normal', 440, 420, 1.1, 4)
  put(pen, countPortrait, 'yawn', 880, 470, 1.2)
  put(pen, tobrelPortrait, 'yawn', 1350, 450, 1.08, -6)
  tuckIn(pen, [night, 0.3])
  // the cup itself
  pen.save()
  // The cup comes after the quilt, to stand before it, and is drawn round a middle of its own.
  pen.translate(620, 560)
  part(pen, blob(-54, -50, 54, -50, 40, 44, -40, 44), paper)
  pen.lineWidth = 12
  pen.strokeStyle = line
  oval(66, -6, 22, 26)(pen)
  pen.stroke()
  fillShape(pen, oval(0, -48, 46, 10), '#FFF9EC')
  for (const dx of [-20, 4, 26]) stroke(pen, fade(paper, 0.7), 7, dx, -66, dx + 12, -92, dx - 4, -120)
  pen.restore()
}

/** The heroine and her other self, the mirror's frame between them. */
export function lookingGlass(pen: Pen) {
  ground(pen, regions.garden.skyTop, regions.garden.skyBottom)
  const chance = dice(77)
  for (let i = 0; i < 26; i++) {
    const [x, y] = [chance() * width, chance() * height]
    pen.save()
    pen.translate(x, y)
    pen.rotate(chance() * 6)
    fillShape(pen, oval(0, 0, 16, 8), mix(rose, paper, chance() * 0.6))
    pen.restore()
  }
  // The clip keeps the night to the right half, though ground and stars paint the full width.
  // Without the restore the portraits would be cut at 880 too.
  pen.save()
  pen.beginPath()
  pen.rect(880, 0, 880, height)
  pen.clip()
  ground(pen, '#3A2A63', '#8A5E9E')
  stars(pen, 60, 12)
  pen.restore()
  put(pen, tobrelPortrait, 'startled', 560, 420, 1.5, 4)
  pen.save()
  // Mirrors x to 1760 - x: the same 560 lands at 1200, so both stand 320 from the frame, and the
  // tilt of 4 degrees turns the other way.
  pen.translate(width, 0)
  pen.scale(-1, 1)
  put(pen, otherSelfPortrait, 'sly', 560, 420, 1.5, 4)
  pen.restore()
  // the frame between them
  part(
    pen,
    p => {
      p.beginPath()
      p.rect(858, -20, 44, height + 40)
    },
    gold,
    (dark, bright) => {
      stroke(pen, bright, 7, 868, -10, 868, height + 10)
      stroke(pen, dark, 10, 894, -10, 894, height + 10)
    },
  )
  for (let y = 60; y < height; y += 150) {
    part(pen, oval(880, y, 34, 26), gold)
    fillShape(pen, oval(880, y, 12), wine)
  }
}

/** Heart with her last flavour at one end, sleeping Purrow at the other. */
export function lastFlavour(pen: Pen) {
  ground(pen, '#8FB0E4', '#E6F4FF')
  const chance = dice(45)
  // scoops for mountains
  for (const [x, size, colour] of [
    [180, 240, '#FFC6D4'],
    [560, 200, '#FFF4D6'],
    [960, 250, '#CFE6FF'],
    [1330, 210, '#FFC6D4'],
    [1660, 240, '#FFF4D6'],
  ] as const) {
    part(pen, oval(x, 470, size, size * 0.86), mix(colour, '#B4CAF0', 0.3))
    fillShape(pen, oval(x - size * 0.2, 400, size * 0.56, size * 0.4), fade(paper, 0.35))
  }
  part(pen, blob(-60, 760, -60, 560, 460, 520, 900, 580, 1400, 530, 1820, 570, 1820, 760), '#F7FBFF')
  // Purrow, down there: each window goes out in its own time
  for (let i = 0; i < 7; i++) {
    // The heights come from i and not from the dice: 62, 99, 96, 93 and so on down to 84, uneven
    // to the eye but the same on each run.
    const [x, tall] = [70 + i * 84, 62 + ((i * 37) % 40)]
    const house = (p: Pen) => {
      p.beginPath()
      for (const [dx, dy] of [
        [0, 0],
        [0, -tall],
        [10, -tall - 26],
        [26, -tall - 6],
        [46, -tall - 6],
        [62, -tall - 26],
        [72, -tall],
        [72, 0],
      ] as const)
        p.lineTo(x + dx, 650 + dy)
      p.closePath()
    }
    part(pen, house, mix('#D65C5C', '#8FB0E4', 0.3 + (i % 3) * 0.12))
    fillShape(pen, oval(x + 36, 622 - tall / 3, 10), i === 3 ? '#FFD98A' : '#5E6A9C')
    pen.font = '34px number'
    pen.fillStyle = fade(lilac, 0.95)
    pen.fillText('z', x + 44, 590 - tall - (i % 3) * 16)
  }
  put(pen, zozuzPortrait, 'yawn', 800, 450, 1.06, -4)
  put(pen, tobrelPortrait, 'normal', 1130, 440, 1.06, 4)
  put(pen, heartPortrait, 'happy', 1510, 520, 1.16, -3)
  // The snow falls last, in front of the portraits too.
  for (let i = 0; i < 120; i++)
    fillShape(pen, oval(chance() * width, chance() * height, 3 + chance() * 6), fade(paper, 0.85))
}

/** Who gets up, and who sits down again. In the end all of them hear the last page. */
export function lastPage(pen: Pen) {
  ground(pen, '#1A1440', '#7C5CC0')
  stars(pen, 140, 3)
  const chance = dice(19)
  for (let i = 0; i < 16; i++) {
    pen.save()
    // Each sheet turns about its own middle, by at most 0.7 radians either way, and its written
    // lines turn with it.
    pen.translate(chance() * width, chance() * 420)
    pen.rotate((chance() - 0.5) * 1.4)
    part(pen, blob(-38, -26, 36, -30, 40, 24, -34, 28), paper)
    for (let row = 0; row < 3; row++)
      stroke(pen, mix(paper, slate, 0.4), 3, -24, -12 + row * 12, 24, -13 + row * 12)
    pen.restore()
  }
  glow(pen, 880, 500, 820, '#FFE9B0', 0.5)
  put(pen, dodePortrait, 'yawn', 300, 420, 1.02, 6)
  put(pen, grannyPortrait, 'happy', 1470, 420, 1.02, -5)
  put(pen, zozuzPortrait, 'yawn', 1150, 430, 1.05, -7)
  put(pen, tobrelPortrait, 'happy', 640, 430, 1.08, 5)
  for (const [x, y, size, fur] of [
    [120, 590, 120, '#F0A050'],
    [440, 606, 100, lilac],
    [1330, 606, 106, slate],
    [1640, 590, 122, blush],
  ] as const)
    catHead(pen, x, y, size, fur, 'asleep')
  tuckIn(pen, [wine, 0.16])
  // Comes after tuckIn, so that the book lies on the quilt. Its height follows the picture's own
  // proportions at a width of 480.
  const book = storyBook(false)
  pen.drawImage(book, 880 - 240, 440, 480, (480 * book.height) / book.width)
  for (const [x, y, size] of [
    [520, 120, 16],
    [980, 70, 22],
    [1560, 150, 18],
  ] as const)
    star(pen, x, y, size, gold)
  fillShape(pen, oval(880, 730, 10), shade(gold))
}
