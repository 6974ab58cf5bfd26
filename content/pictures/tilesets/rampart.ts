/*
 * Paints three pictures for the old town: a wall with its turret, a sentry in his box, and a small
 * frame of two eyes. The two larger ones get the pen with a width and a height and lay paint from
 * back to front, so the order of the calls decides what hides what. Small helpers for bricks,
 * slits, banners and spyglasses do the repeated work on the pen they are handed. Many colours are
 * pulled towards the region's dark tone before they are used.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  brass,
  gold,
  light,
  line,
  mix,
  moss,
  night,
  paper,
  regions,
  shade,
  skin,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { strip, thing } from './brush.ts'
import type { StampPainters } from './draw.ts'

const { lit, dark, odd: yawn } = regions.oldTown
const stone = mix(dark, lit, 0.3)
/** Whatever hangs on the wall has hung there for long. */
const faded = (colour: string, share = 0.45) => mix(colour, dark, share)

/**
 * `h` is the y at which the rows must stop, not a height: the turret passes 44 and 122 and gets
 * rows at 44, 64, 84 and 104. A row begins up to 30 left of zero and its last brick may run past
 * `w`, so the callers clip with `inside` first. Each brick is 2 smaller than its cell both ways,
 * which leaves the stone beneath showing as mortar.
 */
function masonry(pen: Pen, w: number, top: number, h: number): void {
  const chance = dice(170)
  for (let row = 0; top + row * 20 < h; row++)
    for (let x = -chance() * 30; x < w; ) {
      const wide = 30 + chance() * 22
      const colour = mix(dark, lit, 0.2 + chance() * 0.2)
      fill(pen, box(x + 1, top + row * 20 + 1, wide - 2, 18, 4), colour)
      fill(pen, box(x + 5, top + row * 20 + 2.4, wide - 14, 1.8, 1), light(colour, 0.1))
      x += wide
    }
}

/** An arrow slit under a brow. What looks out of it has a layer of its own. */
function slit(pen: Pen, x: number, y: number): void {
  put(pen, box(x - 13, y - 26, 26, 52, 13), mix(dark, lit, 0.55), shade(dark))
  fill(pen, box(x - 9, y - 22, 18, 44, 9), shade(night))
  put(pen, curve(x - 17, y - 16, x, y - 42, x + 17, y - 16), mix(dark, lit, 0.65), shade(dark))
}

/** The town's arms: an eye, and nobody behind it. */
function banner(pen: Pen, x: number, y: number): void {
  put(pen, box(x - 34, y - 5, 68, 6, 3), faded(brass, 0.3), shade(dark))
  const cloth = polygon(x - 28, y, x + 28, y, x + 28, y + 102, x, y + 84, x - 28, y + 102)
  put(pen, cloth, faded(wine, 0.3), shade(dark))
  // The stripes are 110 long on cloth that ends 84 to 102 below `y`, so it is the clip that gives
  // them their slanted ends.
  inside(pen, cloth, () => {
    for (const dx of [-25, 22]) fill(pen, box(x + dx, y, 3, 110), faded(gold, 0.4))
  })
  const eye: Shape = pen => {
    pen.beginPath()
    pen.moveTo(x - 21, y + 42)
    pen.quadraticCurveTo(x, y + 20, x + 21, y + 42)
    pen.quadraticCurveTo(x, y + 62, x - 21, y + 42)
    pen.closePath()
  }
  fill(pen, eye, faded(paper, 0.3))
  fill(pen, circle(x, y + 41, 8), faded(yawn, 0.2))
  fill(pen, circle(x, y + 41, 3, 6), shade(dark))
  // Zero counts as false here: the middle lash runs from y + 25 up to y + 16, while the outer two
  // run from y + 28 to y + 21 and lean outwards.
  for (const dx of [-16, 0, 16])
    draw(pen, along(x + dx * 0.8, y + (dx ? 28 : 25), x + dx, y + (dx ? 21 : 16)), faded(paper, 0.3), 2)
}

/** A spyglass on three legs. */
function spyglass(pen: Pen, x: number, y: number, turned: boolean): void {
  pen.save()
  pen.translate(x, y)
  // The mirroring comes after the move to (x, y), so the glass flips about its own legs and stays
  // where it was put.
  if (turned) pen.scale(-1, 1)
  for (const dx of [-10, 0, 10]) draw(pen, along(0, -22, dx, 0), faded(slate, 0.2), 2.4)
  at(pen, 0, -26, -14, () => {
    put(pen, box(-16, -4, 18, 8, 2), faded(brass, 0.2))
    put(pen, box(0, -6, 22, 12, 2), faded(brass, 0.1))
    put(pen, box(20, -7, 4, 14, 2), faded(gold, 0.1))
  })
  pen.restore()
}

/** The town wall from within, ten tiles of it: everything on it looks at something. */
const rampart = thing((pen, w, h) => {
  const top = 112
  // a turret
  const tower = polygon(w - 142, top + 8, w - 142, 44, w - 62, 44, w - 62, top + 8)
  // The turret's foot reaches 8 below the top of the wall and the spyglass legs reach 4 below it.
  // The wall is painted later and hides both ends.
  put(pen, tower, stone)
  inside(pen, tower, () => masonry(pen, w, 44, top + 10))
  const roof = polygon(
    w - 152,
    48,
    w - 138,
    20,
    w - 128,
    2,
    w - 116,
    16,
    w - 88,
    16,
    w - 76,
    2,
    w - 66,
    20,
    w - 52,
    48,
  )
  put(pen, roof, mix('#6A4A6E', dark, 0.3))
  inside(pen, roof, () => {
    for (let row = 0; row < 4; row++)
      for (let x = w - 160 + (row % 2) * 8; x < w - 40; x += 16)
        draw(
          pen,
          curve(x, 10 + row * 11, x + 8, 22 + row * 11, x + 16, 10 + row * 11),
          mix('#4A3450', dark, 0.3),
          1.6,
        )
  })
  fill(pen, circle(w - 102, 76, 17), mix(dark, lit, 0.6))
  fill(pen, circle(w - 102, 76, 13), shade(night))
  spyglass(pen, 92, top + 4, true)
  spyglass(pen, 246, top + 4, true)
  const body = box(-4, top, w + 8, h)
  put(pen, body, stone)
  inside(pen, body, () => {
    masonry(pen, w, top, h)
    fill(pen, box(0, top + 34, w, 9), mix(dark, lit, 0.5))
    fill(pen, box(0, top + 43, w, 4), shade(dark))
  })
  // Each battlement is 34 wide in a step of 60, which leaves gaps of 26. They come after the wall,
  // so their feet cover its upper edge.
  for (let x = 8; x < w; x += 60) {
    put(
      pen,
      polygon(
        x,
        top + 6,
        x,
        top - 12,
        x + 5,
        top - 22,
        x + 12,
        top - 12,
        x + 22,
        top - 12,
        x + 29,
        top - 22,
        x + 34,
        top - 12,
        x + 34,
        top + 6,
      ),
      mix(dark, lit, 0.42),
    )
    fill(pen, box(x + 1, top + 1, 32, 8), mix(dark, lit, 0.34))
  }
  // Each x is 24 past a multiple of 48, as in 72 = 48 + 24, and the eyes in `watchers` straddle x
  // = 24. A frame of them laid with its left edge at 48 has its eyes at 66.5 and 77.5, inside the
  // slit's opening from 63 to 81.
  for (const x of [72, 216, 312, 456]) slit(pen, x, top + 98)
  banner(pen, 144, top + 58)
  banner(pen, 384, top + 58)
  // ivy
  for (const [x, from, leaves] of [
    [w - 22, h - 20, 9],
    [264, top + 50, 6],
  ] as const)
    for (let i = 0; i < leaves; i++) {
      // A plant that starts less than 60 above the bottom climbs 22 a leaf, and one that starts
      // higher hangs down 15 a leaf. The first goes from h - 20 up to h - 196.
      const y = from > h - 60 ? from - i * 22 : from + i * 15
      fill(pen, circle(x + Math.sin(i * 2) * 9, y, 9 - (i % 3), 6, i), mix(shade(moss), dark, 0.3))
      fill(pen, circle(x + Math.sin(i * 2 + 1) * 11, y - 8, 6, 5, -i), mix(moss, dark, 0.45))
    }
})

/** On watch. The eyes are painted on his lids. */
const sentry = thing((pen, w, h) => {
  const hut = mix('#8A5A6A', dark, 0.4)
  put(pen, box(12, 34, w - 24, h - 34, 3), hut)
  fill(pen, box(20, 44, w - 40, h - 44, 16), shade(night))
  put(
    pen,
    polygon(
      4,
      40,
      w / 2 - 24,
      16,
      w / 2 - 20,
      4,
      w / 2 - 8,
      12,
      w / 2 + 8,
      12,
      w / 2 + 20,
      4,
      w / 2 + 24,
      16,
      w - 4,
      40,
    ),
    mix('#6A4A6E', dark, 0.3),
  )
  const x = w / 2
  const coat = faded(teal, 0.36)
  for (const dx of [-9, 2]) put(pen, box(x + dx, h - 20, 7, 20, 1), faded(slate, 0.4))
  put(pen, polygon(x - 13, h - 16, x - 10, h - 48, x + 10, h - 48, x + 13, h - 16), coat)
  for (const y of [42, 34, 26]) fill(pen, circle(x, h - y, 1.8), faded(gold, 0.2))
  put(pen, circle(x, h - 58, 12, 11), faded(skin, 0.25))
  put(pen, box(x - 13, h - 72, 26, 8, 3), faded(slate, 0.2))
  for (const dx of [-5, 5]) {
    fill(pen, circle(x + dx, h - 59, 4, 4.4), faded(paper, 0.12))
    // The pupils sit 1 further out than the whites, at 6 either side of the middle, so the painted
    // eyes look apart.
    fill(pen, circle(x + dx + (dx > 0 ? 1 : -1), h - 59, 1.6), line)
    draw(pen, along(x + dx - 4, h - 54, x + dx + 4, h - 54), line, 1.4)
  }
  draw(pen, along(x + 17, h, x + 17, h - 78), faded(brass, 0.4), 3)
  put(pen, polygon(x + 13, h - 76, x + 17, h - 90, x + 21, h - 76), faded(slate, 0.1))
})

/** They take turns. */
const watchers = strip((pen, i) => {
  const colour = i % 2 ? gold : yawn
  for (const x of [18.5, 29.5]) {
    fill(pen, circle(x, 24, 3.6, 4.4), colour)
    fill(pen, circle(x, 24, 1.2, 3.4), line)
  }
})

export const rampartPainters: StampPainters = { rampart, sentry, watchers }
