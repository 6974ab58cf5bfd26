/*
 * Paints an ice parlour built into a glacier as a set of stamps: a wide back wall, a floor strip,
 * a door and a striped stick. The back wall is put together by one painter that calls the smaller
 * ones from back to front, so whatever is called later covers what came before. Those helpers get
 * the pen and a spot to stand on or hang from, with y growing downwards, so heights are subtracted
 * from the foot. The table exported at the end ties each painter to its stamp name.
 */
import { dice, type Pen } from '../kit/canvas.ts'
import {
  brass,
  gold,
  light,
  lilac,
  line,
  mix,
  paper,
  regions,
  shade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { halo, thing, whole } from './brush.ts'
import type { StampPainters } from './draw.ts'
import { wafer } from './snowfield.ts'

const { skyTop, skyBottom, far, lit, dark, odd: pink } = regions.iceParlour
/**
 * Order matters: menu lays these out two to a row and circles index 5, and counter repeats that
 * last colour, '#8DB255', as a literal for its one full tub. Moving or adding a flavour means
 * changing both.
 */
const flavours = [pink, teal, gold, lilac, '#B98A5A', '#8DB255'] as const

/** The hollow inside of the mountain, of smooth ice. */
function glacier(pen: Pen, w: number, h: number): void {
  const chance = dice(22)
  // Each band starts at its own top but is a full h tall, so the next one overlaps it and no seam
  // can show. The divisor is 8, not 9, so that the ninth band (i = 8) reaches skyBottom exactly.
  for (let i = 0; i < 9; i++) fill(pen, box(0, (i / 9) * h, w, h), mix(skyTop, skyBottom, i / 8))
  for (let i = 0; i < 46; i++) {
    const [x, y, wide] = [chance() * w, chance() * h, 20 + chance() * 70]
    // The base tone is taken at the facet's own height, y / h, so facets low in the picture do not
    // stand out against the lower bands.
    const tone = mix(mix(skyTop, skyBottom, y / h), chance() < 0.5 ? far : skyTop, 0.16 + chance() * 0.2)
    fill(
      pen,
      polygon(x - wide, y + wide * 0.3, x, y - wide * 0.6, x + wide * 0.8, y, x + wide * 0.2, y + wide * 0.7),
      tone,
    )
  }
  // vaults, one behind the other
  for (const [x, wide, tall, share] of [
    [w * 0.5, 330, 400, 0.3],
    [w * 0.12, 210, 270, 0.2],
    [w * 0.88, 210, 270, 0.2],
  ] as const) {
    const arch: Shape = p => {
      p.beginPath()
      p.moveTo(x - wide / 2, h)
      // A cubic curve rises to three quarters of its control height, so 1.3 * tall peaks at 0.975
      // * tall: the middle vault of 400 has control points 520 up and a crown 390 up.
      p.bezierCurveTo(x - wide / 2, h - tall * 1.3, x + wide / 2, h - tall * 1.3, x + wide / 2, h)
      p.closePath()
    }
    fill(pen, arch, mix(far, lit, share))
    // Both ellipses sit right of the vault's middle. For the 330 wide vault the first starts 157.6
    // left of the middle where the foot starts at 165, which leaves a lighter rim on the left;
    // what sticks out on the right is clipped.
    inside(pen, arch, () => {
      fill(pen, circle(x + 14, h - tall * 0.34, wide * 0.52, tall * 0.62), mix(skyTop, far, 0.5))
      fill(pen, circle(x + 20, h - tall * 0.3, wide * 0.46, tall * 0.56), mix(skyTop, far, 0.34))
    })
  }
}

/** A monument: a tower of scoops. */
function monument(pen: Pen, x: number, foot: number): void {
  // Each colour goes through this mix with the ice behind it, which keeps the tower in the
  // background. Use it for any new part too.
  const tone = (colour: string) => mix(colour, mix(skyTop, far, 0.4), 0.62)
  fill(pen, polygon(x - 54, foot - 96, x + 54, foot - 96, x + 18, foot - 8, x - 18, foot - 8), tone(lit))
  fill(pen, box(x - 40, foot - 10, 80, 10, 4), tone(lit))
  // From the bottom up, so that each scoop overlaps the one beneath: the third reaches 164 + 34 =
  // 198 and the fourth begins at 212 - 24 = 188. The cherry at 242 just touches the top at 236.
  for (const [dx, up, radius, colour] of [
    [-28, 118, 36, pink],
    [28, 118, 36, paper],
    [0, 164, 34, teal],
    [0, 212, 24, lilac],
  ] as const) {
    fill(pen, circle(x + dx, foot - up, radius), tone(colour))
    fill(
      pen,
      circle(x + dx - radius * 0.2, foot - up - radius * 0.2, radius * 0.7),
      light(tone(colour), 0.12),
    )
  }
  fill(pen, circle(x, foot - 242, 7), tone(wine))
}

/** The menu: all flavours, crossed out but for one. */
function menu(pen: Pen, x: number, y: number): void {
  for (const dx of [18, 132]) draw(pen, curve(x + dx, y - 60, x + dx, y - 30, x + dx, y), line, 2)
  put(pen, box(x, y, 150, 108, 6), '#3E5A9C')
  draw(pen, box(x + 4, y + 4, 142, 100, 4), wafer, 3)
  for (const [i, colour] of flavours.entries()) {
    // Two columns and three rows. Index 5 lands in column 1, row 2, at x + 82 and y + 74, and its
    // cone ends at y + 92 on a board 108 high. A seventh flavour would run to y + 120, off the
    // board.
    const [left, top] = [x + 16 + (i % 2) * 66, y + 18 + Math.floor(i / 2) * 28]
    fill(pen, polygon(left, top + 6, left + 12, top + 6, left + 6, top + 18), wafer)
    fill(pen, circle(left + 6, top + 4, 7), colour)
    fill(pen, box(left + 18, top + 3, 28, 3), paper)
    fill(pen, box(left + 18, top + 10, 18, 2), mix(paper, '#3E5A9C', 0.4))
    // the last one
    if (i === 5) draw(pen, circle(left + 22, top + 7, 33, 14), pink, 2.6)
    else draw(pen, curve(left - 4, top + 16, left + 20, top + 6, left + 46, top - 2), pink, 2.6)
  }
}

/** Glass in front, tubs behind it. One of them isn't empty. */
function counter(pen: Pen, x: number, foot: number, wide: number): void {
  put(pen, box(x, foot - 92, wide, 92, 8), '#FFE3E8')
  // The clip repeats the counter's own box, because the stripes overshoot it: at a width of 238
  // the last one starts at 234 and would end at 247.
  inside(pen, box(x, foot - 92, wide, 92, 8), () => {
    for (let i = 0; i < wide; i += 26) fill(pen, box(x + i, foot - 44, 13, 50), pink)
    fill(pen, box(x, foot - 50, wide, 7), paper)
  })
  put(pen, box(x + 8, foot - 84, wide - 16, 30, 5), '#2F4F8C')
  // A width of 238 gives floor(218 / 34) = 6 tubs, and the full one is the last but one, index 4.
  // Below a width of 88 there are fewer than two tubs, so no index matches and all of them stay
  // empty.
  const tubs = Math.floor((wide - 20) / 34)
  for (let i = 0; i < tubs; i++) {
    const left = x + 13 + i * 34
    // Painted before its tub, whose top edge runs through the middle of the heap and hides the
    // lower half.
    if (i === tubs - 2) fill(pen, circle(left + 14, foot - 66, 12, 11), '#8DB255')
    put(pen, box(left, foot - 66, 28, 11, 2), '#C3D3EF')
    fill(pen, box(left + 3, foot - 64, 22, 3), i === tubs - 2 ? '#8DB255' : slate)
  }
  draw(pen, curve(x + 22, foot - 60, x + 34, foot - 74, x + 44, foot - 82), lit, 3)
  put(pen, box(x - 6, foot - 100, wide + 12, 11, 4), lit)
  // a bell
  put(pen, circle(x + 30, foot - 105, 10, 7), gold)
  put(pen, box(x + 27, foot - 116, 6, 5, 2), brass)
  for (const [dx, colour] of [
    [wide - 54, pink],
    [wide - 38, paper],
    [wide - 22, teal],
  ] as const)
    put(
      pen,
      polygon(x + dx - 6, foot - 126, x + dx + 6, foot - 126, x + dx + 4, foot - 101, x + dx - 4, foot - 101),
      colour,
    )
}

/** A table with its chairs on top. */
function table(pen: Pen, x: number, foot: number): void {
  put(pen, box(x - 3, foot - 44, 6, 42), '#C3D3EF')
  put(pen, box(x - 16, foot - 5, 32, 5, 2), '#C3D3EF')
  put(pen, box(x - 38, foot - 50, 76, 8, 4), lit)
  for (const side of [-1, 1]) {
    // Inside the callback 0, 0 is a point on the table top and negative y goes up, so the seat
    // lies on the table and the legs point at the ceiling.
    at(pen, x + side * 19, foot - 50, 0, () => {
      put(pen, box(-13, -9, 26, 8, 4), pink)
      // The dark, wider stroke comes first; the 2.6 stroke on the same curve then leaves 1 of it
      // showing on either side as an outline.
      for (const leg of [-8, 8]) draw(pen, curve(leg, -9, leg * 1.2, -24, leg * 1.5, -36), line, 4.6)
      for (const leg of [-8, 8]) draw(pen, curve(leg, -9, leg * 1.2, -24, leg * 1.5, -36), '#C3D3EF', 2.6)
    })
  }
}

/** The ceiling's height: Heart pushes off from it. */
const ceilingAt = 4.4 * tileSize

/**
 * Icicles go first, 3 above the ceiling's edge, so that the slab painted after them hides their
 * roots. Snow comes last to soften that edge.
 */
function ceiling(pen: Pen, w: number): void {
  const chance = dice(9)
  for (let x = -6; x < w; x += 11 + chance() * 13) {
    // Squaring the roll favours short icicles: 0.5 gives 12 + 14.5 = 26.5, and only rolls close to
    // 1 come near 70.
    const long = 12 + chance() ** 2 * 58
    const y = ceilingAt - 3
    fill(pen, polygon(x - 6, y, x + 7, y, x + 1, y + long), mix(lit, '#8FC4E8', 0.35))
    fill(pen, polygon(x - 4, y, x - 1, y, x, y + long * 0.7), '#FFFFFF')
  }
  fill(pen, box(0, 0, w, ceilingAt), mix(skyTop, far, 0.5))
  for (let i = 0; i < 30; i++) {
    // A facet reaches at most 66 * 0.4 = 26.4 below its middle, so keeping the middle 30 above the
    // edge stops it from hanging out of the slab.
    const [x, y, wide] = [chance() * w, chance() * (ceilingAt - 30), 16 + chance() * 50]
    const tone = mix(mix(skyTop, far, 0.5), chance() < 0.5 ? lit : skyTop, 0.1 + chance() * 0.12)
    fill(pen, polygon(x - wide, y, x, y - wide * 0.4, x + wide, y, x, y + wide * 0.4), tone)
  }
  // Middles lie at most 26 + 8 = 34 apart and each ellipse is 38 wide, so neighbours still overlap
  // after the random shift. The next row, 31 + 8 against 44, keeps the same rule.
  for (let x = -10; x < w; x += 26)
    fill(pen, circle(x + chance() * 8, ceilingAt - 7, 19, 9 + chance() * 4), lit)
  for (let x = -10; x < w; x += 31)
    fill(pen, circle(x + chance() * 8, ceilingAt - 15, 22, 9), mix(lit, far, 0.3))
}

/**
 * The ceiling has to come last, as its icicles hang in front of the room. The counter is placed
 * from the right edge and the menu and tables from the left, so a narrower wall pushes them
 * together.
 */
const wall = whole((pen, w, h) => {
  glacier(pen, w, h)
  monument(pen, w / 2, h - 4)
  menu(pen, 176, h - 252)
  counter(pen, w - 322, h, 238)
  table(pen, 208, h)
  table(pen, 322, h)
  ceiling(pen, w)
})

/** The parlour's floor. */
const floor = whole((pen, w, h) => {
  fill(pen, box(0, 0, w, h), dark)
  // One step is two tiles of 24, and the lower row swaps light and pink to make a checkerboard.
  // Copies laid side by side only continue the pattern when w is a multiple of 48.
  for (let x = 0; x < w; x += 48) {
    fill(pen, box(x, 8, 24, 14), '#FFE3E8')
    fill(pen, box(x + 24, 8, 24, 14), mix(pink, lit, 0.35))
    fill(pen, box(x, 22, 24, 10), mix(pink, dark, 0.45))
    fill(pen, box(x + 24, 22, 24, 10), mix(lit, dark, 0.45))
    fill(pen, polygon(x + 8, 36, x + 30, 34, x + 22, 44), light(dark, 0.16))
  }
  fill(pen, box(0, 0, w, 8), lit)
  fill(pen, box(0, 6, w, 2), shade(lit))
  fill(pen, box(0, 0, w, 1.4), mix(line, '#3E5A9C', 0.55))
})

/** The way out. */
const door = thing((pen, w, h) => {
  // Frame and leaf are h tall although they start lower, which puts their bottom edge below the
  // ground line.
  put(pen, box(8, 8, w - 16, h, 34), lit)
  put(pen, box(16, 18, w - 32, h, 28), '#7FB4D8')
  inside(pen, box(16, 18, w - 32, h, 28), () => fill(pen, box(w * 0.6, 0, w, h), shade('#7FB4D8')))
  put(pen, circle(w / 2, 52, 15), paper)
  fill(pen, circle(w / 2, 52, 11), '#2A3F78')
  for (const [x, y] of [
    [-5, -3],
    [4, 2],
    [0, 6],
  ] as const)
    fill(pen, circle(w / 2 + x, 52 + y, 1.5), paper)
  put(pen, circle(w - 30, 88, 4), gold)
  put(pen, box(w / 2 - 20, 74, 40, 15, 3), paper)
  for (const y of [78, 83]) fill(pen, box(w / 2 - 14, y, 28, 2), pink)
})

/** A stick of rock, from the floor up into the ice. It hides whoever is half outside the picture. */
const candyStick = thing((pen, w, h) => {
  // Starts 20 above the top and ends at h - 8, where the foot painted last, from h - 9 down,
  // covers the cut end.
  const stick = box(w / 2 - 7, -20, 14, h + 12)
  put(pen, stick, '#FFE3E8')
  inside(pen, stick, () => {
    // Stripes climb 40 from left to right, so they cross the middle 20 below their y: the one
    // starting at -20 passes there at 0.
    for (let y = -20; y < h; y += 22) fill(pen, polygon(0, y + 40, w, y, w, y + 10, 0, y + 50), pink)
    fill(pen, box(w / 2 + 3, -20, 10, h + 20), 'rgba(42, 63, 120, 0.22)')
  })
  put(pen, box(w / 2 - 11, h - 9, 22, 9, 3), lit)
})

export const iceParlourPainters: StampPainters = { wall, floor, door, candyStick, glow: halo('#FFB3C4', 0.5) }
