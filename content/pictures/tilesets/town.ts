/*
 * Paints the stamps of a small town: a bell tower, an inn with a bedroom open to view, signs,
 * lanterns, paving, crates and a statue. Some painters are written out here, others come from
 * helpers such as house, thing, strip and shopSign, and townPainters at the end gathers them by
 * name. Later shapes cover earlier ones, so the order of the calls is part of the picture. The
 * tower, the bedroom's walls and the side door pass their colours through a tone, while the small
 * things in the lane mostly use theirs as they are.
 */
import { crisp, dice, type Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  deep,
  gold,
  leaf,
  light,
  lilac,
  line,
  mix,
  moss,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { box, circle, curve, draw, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { tileSize } from '../tiles.ts'
import { strip, thing } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'
import { housePlans } from './housePlans.ts'
import { backdrop, beam, darkWood, doorway, house, roofOn, roundWindow, type Tone, wood } from './houses.ts'

const unit = tileSize

/**
 * The outline is traced around (0, 0), 17 to either side, so whoever uses it must first move the
 * pen to where the bell's middle belongs, and may scale it there.
 */
export const bell: Shape = pen => {
  pen.beginPath()
  pen.moveTo(-17, 14)
  pen.bezierCurveTo(-10, 8, -12, -16, 0, -17)
  pen.bezierCurveTo(12, -16, 10, 8, 17, 14)
  pen.closePath()
}

/** The bell tower without its bell: a hook and a rope. */
const bellTower: StampPainter = (stamp, region) => {
  const width = stamp.width * unit
  const height = stamp.height * unit
  const tone = backdrop(region)
  return crisp(width, height, pen => {
    // The wall leans inwards: 30 from the edge at the ground, 38 at the top. The bricks below are
    // laid as a plain grid and get this slant from the clip alone.
    const body = polygon(30, height, 38, 176, width - 38, 176, width - 30, height)
    put(pen, body, tone('#D9B7A0'))
    inside(pen, body, () => {
      const chance = dice(9)
      // Each brick has a cell of 26 by 14. Odd rows start at 13, half a brick along, and the bare
      // strip this leaves on the left never shows, since the wall begins at 30 or further in.
      for (let row = 0; row * 14 + 176 < height; row++)
        for (let x = (row % 2) * 13; x < width; x += 26) {
          // One throw for each brick: a result under 0.2 gives the darker colour. Another chance()
          // call in this loop would change which of the later bricks come out dark.
          pen.fillStyle = chance() < 0.2 ? tone('#C9A08C') : tone('#D9B7A0')
          pen.fillRect(x, 176 + row * 14, 25, 13)
          pen.fillStyle = tone('#B98F80')
          // The joint lies on the last 1.6 pixels of the cell: 176 + 12.4 = 188.4. It is painted
          // after the brick and covers its lowest 0.6, so no gap opens between them.
          pen.fillRect(x, 188.4 + row * 14, 26, 1.6)
          pen.fillRect(x + 24.4, 176 + row * 14, 1.6, 14)
        }
      pen.fillStyle = tone('#B98F80')
      // The shaded side. Its height runs far past the ground, and the clip to the wall cuts it off
      // there.
      pen.fillRect(width - 52, 176, 22, height)
    })
    // the open storey
    put(pen, box(34, 96, width - 68, 84), tone(shade(region.far, 2)), tone(line))
    beam(pen, 40, 96, 40, 180, tone, 9)
    beam(pen, width - 40, 96, width - 40, 180, tone, 9)
    beam(pen, width / 2, 96, width / 2, 122, tone, 4)
    put(pen, circle(width / 2, 128, 5), tone(brass), tone(line))
    // The floor of the open storey hides the seam where the storey ends at 180 and the wall begins
    // at 176. The railing posts follow, and the handrail comes last to cover their tops.
    put(pen, box(24, 174, width - 48, 12, 3), tone(wood), tone(line))
    for (let x = 30; x < width - 28; x += 14) put(pen, box(x, 156, 4, 20), tone(wood), tone(line))
    put(pen, box(24, 152, width - 48, 6, 3), tone(wood), tone(line))
    roofOn(pen, 16, 14, width - 32, 86, region.odd, tone)
    roundWindow(pen, width / 2, 240, 20, tone)
    roundWindow(pen, width / 2, 320, 10, tone, false)
    // somebody goes in and out there
    const rope = curve(width / 2 + 13, 258, width / 2 + 19, 284, width / 2 + 14, 312)
    // Stroked twice: 4 wide in the line colour, then 2 wide in the pale one, which leaves a dark
    // edge of 1 on either side.
    draw(pen, rope, tone(line), 4)
    draw(pen, rope, tone(paperShade), 2)
    // The knots follow the rope's bend: the two upper ones sit 16 right of the middle, the one at
    // 312 sits 14 right, where the rope ends. Move the rope and these must move too.
    for (const y of [276, 294, 312])
      put(pen, circle(width / 2 + (y > 300 ? 14 : 16), y, 2.4, 2), tone(paperShade), tone(line))
    doorway(pen, width / 2, height, 40, 76, teal, tone)
    // A small bell on the roof, so it has to come after roofOn. The save and restore keep the
    // shift and the scale of 0.55 from reaching anything drawn later.
    pen.save()
    pen.translate(width / 2, 68)
    pen.scale(0.55, 0.55)
    put(pen, bell, tone(gold), tone(line))
    pen.restore()
  })
}
/** A bedroom that is open to the lane. */
function bedroom(pen: Pen, tone: Tone, width: number, height: number) {
  const left = 42
  const right = width * 0.66
  const top = height - 106
  // One pixel taller than the 106 left below top, so the room's lower edge falls just outside the
  // picture and no line is drawn along the ground.
  const room = box(left, top, right - left, 107)
  put(pen, room, tone('#7C5F86'), tone(line))
  inside(pen, room, () => {
    // Rows are 16 apart, so y % 32 falls by turns in the lower and the upper half, and each second
    // row moves 9 across, half the spacing. A row at y = 192 gives 0 and stays, the next at 208
    // gives 16 and moves.
    for (let x = left + 8; x < right; x += 18)
      for (let y = top + 10; y < height - 40; y += 16)
        put(pen, circle(x + (y % 32 < 16 ? 0 : 9), y, 1.6), tone(lilac), false)
    pen.fillStyle = tone(shade('#7C5F86'))
    pen.fillRect(left, top, right - left, 7)
    pen.fillStyle = tone(wood)
    pen.fillRect(left, height - 12, right - left, 14)
    pen.fillStyle = tone(shade(wood))
    pen.fillRect(left, height - 12, right - left, 2)
  })
  // bed with ears, quilt with moons
  const head = left + 26
  // The bed stands between head and foot with its legs on the floorboards at height - 12. It is
  // painted from back to front: boards, mattress, sheet, pillow, then the quilt over them. Bed and
  // lamp skip tone, so they stand out from the toned walls.
  const foot = right - 18
  put(
    pen,
    polygon(
      [head - 9, height - 12],
      [head - 9, height - 66],
      [head - 6, height - 74],
      [head, height - 64],
      [head + 2, height - 12],
    ),
    darkWood,
  )
  put(pen, box(foot - 6, height - 44, 8, 32, 3), darkWood)
  put(pen, box(head, height - 26, foot - head, 9), wood)
  put(pen, box(head, height - 39, foot - head - 4, 15, 5), paper)
  put(pen, circle(head + 17, height - 43, 15, 8), '#FFFFFF')
  const quilt: Shape = p => {
    p.beginPath()
    p.moveTo(head + 30, height - 20)
    p.quadraticCurveTo(head + 28, height - 47, head + 42, height - 47)
    p.lineTo(foot - 16, height - 46)
    p.quadraticCurveTo(foot - 4, height - 46, foot - 5, height - 20)
    p.closePath()
  }
  put(pen, quilt, deep)
  inside(pen, quilt, () => {
    pen.fillStyle = light(deep, 0.3)
    pen.fillRect(head + 26, height - 48, 9, 30)
    for (let x = head + 50; x < foot - 8; x += 20) {
      // The uneven heights come from x itself. With head at 68 the moons fall at x = 118, 138 and
      // 158, whose remainders by 3 are 1, 0 and 2, so they drop by 2, 0 and 4.
      put(pen, circle(x, height - 34 + (x % 3) * 2, 4), gold, false)
      // A disc in the quilt's own colour, a little right and up, bites the gold one into a
      // crescent. If the quilt changes colour, this must change with it.
      put(pen, circle(x + 2.4, height - 35.4 + (x % 3) * 2, 3.4), deep, false)
    }
  })
  // a lamp on a chain
  pen.fillStyle = line
  pen.fillRect((left + right) / 2 - 0.8, top, 1.6, 16)
  put(
    pen,
    polygon(
      [(left + right) / 2 - 6, top + 15],
      [(left + right) / 2 + 6, top + 15],
      [(left + right) / 2 + 12, top + 27],
      [(left + right) / 2 - 12, top + 27],
    ),
    rose,
  )
  put(pen, circle((left + right) / 2, top + 29, 4), paper, false)
  // curtains
  for (const [x, turn] of [
    [left, 1],
    [right, -1],
  ] as const) {
    // One outline serves both sides, since turn mirrors each step away from the wall at x. The
    // cloth is 26 wide at the top, drawn in to 6 where it is tied, and 10 at the floor.
    const curtain: Shape = p => {
      p.beginPath()
      p.moveTo(x, top)
      p.lineTo(x + turn * 26, top)
      p.quadraticCurveTo(x + turn * 22, top + 44, x + turn * 6, top + 58)
      p.quadraticCurveTo(x + turn * 12, top + 80, x + turn * 10, height - 12)
      p.lineTo(x, height - 12)
      p.closePath()
    }
    put(pen, curtain, tone(wine), tone(line))
    // A box is given by its left edge, so the right-hand tie has to start 9 before x. Math.min
    // picks x on the left side and x - 9 on the right.
    put(pen, box(Math.min(x, x + turn * 9), top + 56, 9, 4, 2), tone(gold), false)
  }
  beam(pen, left - 4, top, right + 4, top, tone, 6)
}

/** A board on an iron arm, beside a door. */
const shopSign = (plate: string, picture: (pen: Pen, x: number, y: number) => void): StampPainter =>
  thing((pen, w) => {
    put(pen, box(2, 8, w - 6, 4, 2), slate)
    put(pen, circle(w - 5, 10, 3.4), slate)
    put(pen, box(1, 2, 4, 20, 2), slate)
    pen.fillStyle = slate
    for (const x of [14, w - 14]) pen.fillRect(x, 11, 2, 9)
    put(pen, box(7, 19, w - 13, 30, 6), plate)
    // The plate reaches from 19 to 49, so 34 is its middle in height. A picture gets this point as
    // its centre and has about 15 pixels above and below.
    picture(pen, w / 2 + 1, 34)
  })

function moon(pen: Pen, x: number, y: number) {
  put(pen, circle(x - 2, y, 9), gold, false)
  // The bite is painted in deep, so this picture needs a plate of that colour. On another plate
  // the second disc would show.
  put(pen, circle(x + 2, y - 2.6, 7.6), deep, false)
  pen.fillStyle = paper
  for (const [dx, dy] of [
    [5, -4],
    [9, 3],
  ] as const)
    pen.fillRect(x + dx, y + dy, 2, 2)
}

/** A coin with whiskers. */
function pennyFace(pen: Pen, x: number, y: number) {
  put(pen, circle(x, y, 10), gold)
  put(pen, polygon(x - 9, y - 5, x - 7, y - 14, x - 1, y - 9), gold)
  put(pen, polygon(x + 9, y - 5, x + 7, y - 14, x + 1, y - 9), gold)
  put(pen, circle(x, y, 8.6), light(gold, 0.3), false)
  pen.fillStyle = line
  pen.fillRect(x - 4.6, y - 2, 2, 3)
  pen.fillRect(x + 2.6, y - 2, 2, 3)
  pen.fillRect(x - 1, y + 3, 2, 1.4)
  pen.fillRect(x - 10, y + 2, 5, 1)
  pen.fillRect(x + 5, y + 2, 5, 1)
}

const noticeBoard = thing((pen, w, h) => {
  for (const x of [14, w - 20]) put(pen, box(x, 20, 6, h - 20), darkWood)
  put(pen, box(8, 24, w - 16, 50, 3), wood)
  put(pen, box(13, 29, w - 26, 40), light('#B98A5E', 0.1), shade(wood))
  const chance = dice(31)
  for (const [x, y, wide, tall, colour, turn] of [
    [20, 33, 21, 26, paper, -0.07],
    [45, 31, 24, 17, blush, 0.05],
    [74, 33, 19, 24, paper, 0.09],
    [98, 32, 24, 30, paperShade, -0.04],
    [47, 51, 22, 15, light(water, 0.5), -0.05],
  ] as const) {
    pen.save()
    // Moving before turning makes each note swing about its own top left corner, which stays at
    // the x and y of the list.
    pen.translate(x, y)
    pen.rotate(turn)
    put(pen, box(0, 0, wide, tall), colour, shade(wood))
    pen.fillStyle = mix(line, colour, 0.45)
    // Lines of writing, 4 apart and of uneven length. A note 26 tall gets five, at 6, 10, 14, 18
    // and 22, and the last 3 pixels stay free.
    for (let at = 6; at < tall - 3; at += 4) pen.fillRect(3, at, wide - 8 - chance() * 7, 1.2)
    put(pen, circle(wide / 2, 2, 2), wine, false)
    pen.restore()
  }
  // Drawn last, so it covers the tops of the posts. roofOn wants a tone, and colour => colour
  // hands it one that changes nothing.
  roofOn(pen, 2, 0, w - 4, 28, '#D65C5C', colour => colour)
})

/** A rope over the lane, with paper lanterns. One can run on it. */
const lanterns = strip((pen, i) => {
  const glow = [rose, gold, light(teal, 0.3), paper][i % 4]!
  pen.fillStyle = darkWood
  // The rope sticks out 3 on both sides of the tile, so it runs on into the next piece without a
  // gap.
  pen.fillRect(-3, 2, unit + 6, 4)
  pen.fillStyle = light(wood, 0.3)
  for (let x = 1; x < unit; x += 6) pen.fillRect(x, 2, 3, 2)
  pen.fillStyle = line
  pen.fillRect(23.4, 5, 1.4, 7)
  put(pen, circle(24, 22, 10.4, 10), glow)
  // The same circle as the lantern, used as a clip: the ribs are plain bars from 10 to 34, and
  // this trims them to the round paper.
  inside(pen, circle(24, 22, 10.4, 10), () => {
    put(pen, circle(22, 21, 6, 7), light(glow, 0.55), false)
    pen.fillStyle = shade(glow)
    for (const x of [16, 24, 31]) pen.fillRect(x, 10, 1, 24)
  })
  for (const y of [11, 31]) put(pen, box(19, y, 10, 3, 1), wine)
  pen.fillStyle = wine
  pen.fillRect(23.4, 34, 1.4, 6)
}, line)

/** Round stones in place of the lawn's edge. */
const paving = strip((pen, i) => {
  // The number of the piece goes into the dice, 90 for the first, 97 for the second, so
  // neighbouring pieces needn't show the same run of colours.
  const chance = dice(i * 7 + 90)
  pen.fillStyle = shade(stone, 2)
  pen.fillRect(-9, 0, 66, 15)
  const stones = [mix(stone, paperShade, 0.35), mix(stone, paperShade, 0.5), mix(stone, blush, 0.35)]
  for (const [row, wide] of [
    [0, 16],
    [1, 12],
  ] as const)
    for (let x = row * 6 - 12; x < unit + 12; x += wide) {
      // chance() * 3 rounded down gives 0, 1 or 2, one for each colour above. A fourth colour
      // would need a 4 here.
      const colour = stones[Math.floor(chance() * 3)]!
      put(pen, box(x + 0.7, row * 8, wide - 1.4, 8, 3), colour, false)
      pen.fillStyle = light(colour, 0.45)
      pen.fillRect(x + 3, row * 8 + 1, wide - 8, 1.4)
    }
})

/** Two holes to look through, and a handle. */
const peepBox = thing((pen, w, h) => {
  for (const x of [16, w - 22]) put(pen, box(x, h - 26, 6, 26), darkWood)
  put(pen, box(8, 30, w - 16, h - 54, 4), wine)
  put(pen, box(13, 35, w - 26, h - 64, 3), light(wine, 0.18), false)
  for (const x of [w / 2 - 14, w / 2 + 14]) {
    put(pen, circle(x, 50, 9), gold)
    put(pen, circle(x, 50, 5.6), line, false)
    put(pen, circle(x - 1.6, 48, 1.8), paper, false)
  }
  put(pen, box(w - 10, 46, 8, 4, 1), slate)
  put(pen, circle(w - 3, 42, 3), gold)
  roofOn(pen, 4, 4, w - 8, 30, teal, colour => colour)
})

const goods = thing((pen, _w, h) => {
  put(pen, box(4, h - 26, 52, 26, 2), wood)
  put(pen, box(62, h - 18, 44, 18, 2), wood)
  put(pen, box(112, h - 24, 28, 24, 2), light(wood, 0.15))
  pen.fillStyle = shade(wood)
  for (const [x, y, wide] of [
    [5, h - 15, 50],
    [63, h - 10, 42],
    [113, h - 13, 26],
  ] as const)
    pen.fillRect(x, y, wide, 1.6)
  for (const [x, y, size, colour] of [
    [14, 31, 7, rose],
    [27, 32, 7, gold],
    [41, 31, 7, rose],
    [21, 39, 6, gold],
    [34, 39, 6, leaf],
    [72, 22, 6, teal],
    [84, 23, 7, paper],
    [96, 22, 6, lilac],
    [126, 30, 10, blush],
  ] as const) {
    // y in the list is the height above the ground, hence h - y. The first fruit, at 31 with a
    // size of 7, reaches down to 24 and so sinks 2 into its crate, which is 26 high.
    put(pen, circle(x, h - y, size), colour)
    put(pen, circle(x - 2, h - y - 2, size * 0.35), light(colour, 0.6), false)
  }
})

/** A door in a wall, with a curtain behind it. */
const sideDoor = thing((pen, w, h, region) => {
  const tone = backdrop(region)
  doorway(pen, w / 2, h, 40, 82, '#6A4A78', tone)
  put(
    pen,
    polygon(
      [w / 2, 4],
      [w / 2 + 3, 10],
      [w / 2 + 9, 10],
      [w / 2 + 4, 14],
      [w / 2 + 6, 20],
      [w / 2, 16],
      [w / 2 - 6, 20],
      [w / 2 - 4, 14],
      [w / 2 - 9, 10],
      [w / 2 - 3, 10],
    ),
    gold,
  )
})

const statue = thing((pen, w, h) => {
  const middle = w / 2
  const stones = mix(stone, paperShade, 0.35)
  put(pen, box(8, h - 14, w - 16, 15, 3), stones)
  put(pen, box(16, h - 34, w - 32, 22, 2), light(stones, 0.2))
  pen.fillStyle = shade(stones)
  pen.fillRect(w - 26, h - 33, 9, 20)
  // the founder, asleep
  put(pen, circle(middle - 2, h - 46, 25, 14), stones)
  put(pen, circle(middle + 16, h - 52, 13, 11), stones)
  put(pen, polygon(middle + 6, h - 58, middle + 7, h - 70, middle + 15, h - 62), stones)
  put(pen, polygon(middle + 18, h - 62, middle + 26, h - 69, middle + 27, h - 56), stones)
  put(pen, circle(middle - 6, h - 50, 14, 7), light(stones, 0.35), false)
  // Two flat strokes are the shut eyes. They come after the head and the light on the back, or
  // those would cover them.
  pen.fillStyle = line
  pen.fillRect(middle + 13, h - 52, 5, 1.6)
  pen.fillRect(middle + 22, h - 52, 4, 1.6)
  pen.fillStyle = moss
  pen.fillRect(18, h - 15, 12, 2)
  put(pen, circle(w - 20, h - 12, 5, 2), leaf, false)
  put(pen, box(middle - 10, h - 28, 20, 8, 1), gold)
})

export const townPainters: StampPainters = {
  bellTower,
  inn: house({
    plan: housePlans.inn,
    roof: '#6C6FA8',
    door: '#6A4A78',
    seed: 17,
    // The inn is a common house with its own front: house calls this with its tone and size, and
    // the third argument isn't needed here.
    front: (pen, tone, _, width, height) => bedroom(pen, tone, width, height),
  }),
  narrowHouse: house({ plan: housePlans.narrowHouse, roof: '#6F9A62', door: gold, seed: 21 }),
  noticeBoard,
  lanterns,
  paving,
  innSign: shopSign(deep, moon),
  shopSign: shopSign(paper, pennyFace),
  peepBox,
  goods,
  sideDoor,
  statue,
}
