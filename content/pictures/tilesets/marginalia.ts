/*
 * Draws small pictures for the margin of a page in muted fills and thin lines: snails with riders,
 * a big letter, a blot, a row of bells. Each painter is wrapped by doodle, which opens a picture
 * of the stamp's size and hands over pen, width and height. The shapes then go down through
 * sketch, stroke and eyes, and the heads and the snail are built from these. A sketched shape
 * hides what was drawn before it, so the order of calls decides what stands in front. The painters
 * share colours, but no state that changes.
 */
import { crisp, type Pen } from '../kit/canvas.ts'
import { gold, lilac, mix, paper, regions, rose, teal, water } from '../kit/palette.ts'
import { along, at, box, circle, curve, draw, fill, inside, polygon, type Shape } from '../kit/shapes.ts'
import { sizeOf } from './brush.ts'
import type { StampPainter, StampPainters } from './draw.ts'

const { lit, dark } = regions.barrier
/** As far as one sees it on the dark side of the page. */
const inkLine = mix(lit, lilac, 0.55)
/**
 * Pulls a palette colour towards the dark of the page. Sketch does this by itself, so it takes
 * colours as they are; a plain fill has to call it.
 */
const tint = (colour: string) => mix(dark, colour, 0.56)

/** What somebody who couldn't sleep has drawn beside the text. */
const doodle =
  (paint: (pen: Pen, w: number, h: number) => void): StampPainter =>
  stamp => {
    const [w, h] = sizeOf(stamp)
    // The outline that crisp can add is switched off, because the lines here come from sketch and
    // stroke.
    return crisp(w, h, pen => paint(pen, w, h), { outline: false })
  }

/** With its outline, as a pen draws it. */
function sketch(pen: Pen, shape: Shape, colour?: string): void {
  // The fill goes first, since half of the line's thickness lies inside the shape and a later fill
  // would eat it. Without a colour the shape is still filled with the dark, so it hides what is
  // behind it.
  fill(pen, shape, colour ? tint(colour) : dark)
  draw(pen, shape, inkLine, 1.8)
}

/**
 * A line with no fill: whatever lies behind stays visible, which suits strings, limbs and closed
 * eyelids.
 */
const stroke = (pen: Pen, shape: Shape, thick = 1.8) => draw(pen, shape, inkLine, thick)

/**
 * The distance counts from the middle to each eye, so 4 sets them 8 apart.
 */
function eyes(pen: Pen, x: number, y: number, apart = 4): void {
  for (const side of [-1, 1]) fill(pen, circle(x + side * apart, y, 1.4, 2), mix(dark, paper, 0.7))
}

/** Its head at the origin, looking to the right. */
function catsHead(pen: Pen, x: number, y: number, colour: string): void {
  // The ears come before the head, which then covers their inner corners. The eyes sit 2 to the
  // right of the middle and give the head its direction; one that looks left needs a mirrored pen,
  // as joust uses for its second rider.
  for (const side of [-1, 1])
    sketch(pen, polygon(x + side * 9, y - 4, x + side * 9, y - 16, x + side, y - 8), colour)
  sketch(pen, circle(x, y, 10, 9), colour)
  eyes(pen, x + 2, y - 1)
}

function rabbitsHead(pen: Pen, x: number, y: number, colour: string): void {
  // Both ears turn about a point 4 above the middle of the head. Their ovals begin 3 above that
  // point and end 27 above it, so the head that is drawn next hides their lower ends.
  for (const turn of [-16, 6]) at(pen, x, y - 4, turn, () => sketch(pen, circle(0, -15, 4, 12), colour))
  sketch(pen, circle(x, y, 9, 8), colour)
}

/** A snail that carries somebody, as in all old books. */
function snail(pen: Pen, x: number, y: number, shell: string, rider: () => void): void {
  // The ground is at y. The tail starts at x - 40, the back rises under the shell, and the neck
  // goes up to y - 33 before it comes down again at x + 42.
  const foot: Shape = pen => {
    pen.beginPath()
    pen.moveTo(x - 40, y)
    pen.quadraticCurveTo(x, y - 14, x + 26, y - 12)
    pen.quadraticCurveTo(x + 30, y - 34, x + 40, y - 33)
    pen.quadraticCurveTo(x + 48, y - 30, x + 42, y)
    pen.closePath()
  }
  sketch(pen, foot, lilac)
  for (const dx of [38, 45]) {
    stroke(pen, along(x + dx - 2, y - 31, x + dx + 2, y - 44))
    fill(pen, circle(x + dx + 2, y - 45, 2.4), mix(dark, paper, 0.7))
  }
  // The rider is painted between foot and shell, so the shell covers the lower end of whatever
  // sits there. Called any later, it would sit in front of the snail instead of on it.
  rider()
  sketch(pen, circle(x - 4, y - 24, 22, 20), shell)
  const spiral: Shape = pen => {
    pen.beginPath()
    // The radius shrinks from 17 to 17 - 44 * 0.36 = 1.16 over about two and a quarter turns. From
    // step 48 on it would be negative, and the line would come out again on the other side. The
    // first lineTo after beginPath only sets the starting point.
    for (let i = 0; i <= 44; i++) {
      const [turn, far] = [i * 0.32, 17 - i * 0.36]
      pen.lineTo(x - 4 + Math.cos(turn) * far, y - 24 + Math.sin(turn) * far * 0.9)
    }
  }
  stroke(pen, spiral)
}

/** Two knights. It is a slow battle. */
const joust = doodle((pen, w, h) => {
  // Gives back a function, because the snail has to call it at the right moment. The head is a
  // function too: it comes after the body and before the lance. The x values are fixed and fit a
  // snail at 92, so moving the snail means moving them as well.
  const knight = (colour: string, head: () => void) => () => {
    sketch(pen, polygon(78, h - 42, 82, h - 74, 102, h - 74, 106, h - 42), colour)
    head()
    stroke(pen, along(72, h - 60, 162, h - 68), 3)
    sketch(pen, polygon(160, h - 74, 172, h - 68, 160, h - 62), gold)
    // The shield is last and covers a piece of the lance, which so seems to be held behind it.
    sketch(pen, circle(100, h - 58, 9, 11), gold)
  }
  snail(
    pen,
    92,
    h - 6,
    rose,
    knight(teal, () => catsHead(pen, 93, h - 82, '#E8923E')),
  )
  // The second knight uses the same coordinates on a mirrored pen: x = 92 lands at w - 92, and the
  // tip of the lance at w - 172 instead of 172. The restore afterwards keeps the mirroring away
  // from the ground line.
  pen.save()
  pen.translate(w, 0)
  pen.scale(-1, 1)
  snail(
    pen,
    92,
    h - 6,
    teal,
    knight(rose, () => rabbitsHead(pen, 92, h - 82, paper)),
  )
  pen.restore()
  stroke(pen, curve(10, h - 4, w / 2, h + 2, w - 10, h - 4))
})

/** The story would begin with it. */
const initial = doodle((pen, w, h) => {
  sketch(pen, box(10, 10, w - 20, h - 20, 4), water)
  sketch(pen, box(18, 18, w - 36, h - 36, 2), rose)
  // Six studs make five gaps, hence the division by 5: they run from 24 to w - 24. With y at 14
  // they lie midway between the outer frame at 10 and the inner one at 18, and likewise below.
  for (let i = 0; i < 6; i++)
    for (const [x, y] of [
      [24 + i * ((w - 48) / 5), 14],
      [24 + i * ((w - 48) / 5), h - 14],
    ] as const)
      fill(pen, circle(x, y, 2), tint(gold))
  // One walk around the letter: along the top, down the right side of the slope to (80, h - 62),
  // around the lower stroke, and back up the left side to (w - 82, 60). Those two inner corners
  // decide how thick the slope is.
  const z = polygon(
    [38, 34, w - 36, 34, w - 36, 56],
    [80, h - 62, w - 36, h - 62, w - 36, h - 36],
    [36, h - 36, 36, h - 58],
    [w - 82, 60, 38, 60],
  )
  sketch(pen, z, gold)
  // a cat lies on its lower stroke, and one hangs over the upper
  sketch(pen, circle(w / 2 + 24, h - 70, 20, 11), lilac)
  // The head follows the body and overlaps its right end; the first curve below is the tail, which
  // starts inside the body on the other side.
  catsHead(pen, w / 2 + 42, h - 76, lilac)
  stroke(pen, curve(w / 2 + 6, h - 66, w / 2 - 12, h - 62, w / 2 - 8, h - 82), 3)
  stroke(pen, curve(w / 2 - 24, 34, w / 2 - 34, 18, w / 2 - 46, 26), 3)
})

/** He has copied this page for so long that he knows its end. He has just forgotten it. */
const scribe = doodle((pen, w, h) => {
  const floor = h - 8
  stroke(pen, along(10, floor, w - 10, floor))
  sketch(pen, box(34, floor - 26, 30, 26, 2), '#C98B5E')
  sketch(pen, polygon(30, floor - 24, 34, floor - 66, 62, floor - 66, 72, floor - 24), lilac)
  sketch(pen, circle(52, floor - 78, 14, 12), '#8A6A84')
  sketch(pen, polygon(62, floor - 84, 80, floor - 76, 62, floor - 70), rose)
  sketch(pen, circle(60, floor - 80, 5), paper)
  fill(pen, circle(61, floor - 80, 1.6), dark)
  // The desk is drawn after the writer and the page after the desk. The arm comes last of these,
  // so that it reaches over the edge of the page.
  sketch(pen, polygon(92, floor, 96, floor - 44, 152, floor - 58, 152, floor), '#C98B5E')
  sketch(pen, polygon(90, floor - 46, 96, floor - 56, 152, floor - 70, 154, floor - 60), paper)
  stroke(pen, curve(66, floor - 48, 90, floor - 42, 108, floor - 62), 4)
  stroke(pen, along(106, floor - 60, 126, floor - 96), 1.8)
  // The curve is open: its line follows the bend alone, while the fill closes it straight from end
  // to end, roughly along the quill.
  sketch(pen, curve(116, floor - 78, 136, floor - 88, 126, floor - 98), paper)
  sketch(pen, box(140, floor - 80, 10, 12, 2), teal)
  // The books share their left edge at w - 36. Each is 3 narrower than the one below and lies 10
  // higher, so with a height of 9 there is a gap of 1 between them.
  for (let i = 0; i < 4; i++)
    sketch(pen, box(w - 36, floor - 10 - i * 10, 28 - i * 3, 9, 1), [rose, teal, gold, lilac][i])
})

/** They carry somebody home who has nodded off after all. */
const procession = doodle((pen, w, h) => {
  const floor = h - 6
  const walker = (x: number, colour: string, head: 'cat' | 'rabbit') => {
    // The legs start 4 above the hem and are covered there by the coat. The factor 1.7 spreads the
    // feet: -4 becomes -6.8 and 5 becomes 8.5.
    for (const dx of [-4, 5]) stroke(pen, along(x + dx, floor - 14, x + dx * 1.7, floor), 3)
    sketch(pen, polygon(x - 10, floor - 10, x - 7, floor - 34, x + 7, floor - 34, x + 10, floor - 10), colour)
    if (head === 'cat') catsHead(pen, x, floor - 42, paper)
    else rabbitsHead(pen, x, floor - 42, paper)
  }
  // a trumpet goes ahead
  walker(w - 34, gold, 'cat')
  sketch(pen, polygon(w - 24, floor - 40, w - 6, floor - 52, w - 6, floor - 32), gold)
  // The trumpeter and the drummer are placed from the right edge, the bearers and the flag from
  // the left. Another width therefore changes the gap between w - 84 and the bearer at 214.
  walker(w - 84, rose, 'rabbit')
  sketch(pen, circle(w - 70, floor - 22, 11), teal)
  for (const x of [88, 214]) walker(x, x > 100 ? teal : lilac, 'rabbit')
  // The board reaches from 82 to 222 and so lies over both bearers. As it is drawn after them, it
  // passes in front of their ears.
  sketch(pen, box(82, floor - 66, 140, 8, 3), '#C98B5E')
  sketch(pen, box(92, floor - 78, 112, 13, 5), teal)
  sketch(pen, circle(198, floor - 80, 18, 7), paper)
  sketch(pen, circle(194, floor - 84, 11, 9), '#C98B5E')
  // The middle of each curve hangs lower than its ends, which makes a closed eye.
  for (const dx of [-5, 4])
    stroke(pen, curve(190 + dx, floor - 85, 193 + dx, floor - 82, 196 + dx, floor - 85), 1.4)
  walker(26, gold, 'cat')
  stroke(pen, along(36, floor - 28, 46, floor - 70), 2)
  sketch(pen, polygon(46, floor - 70, 20, floor - 66, 26, floor - 58, 20, floor - 50, 43, floor - 54), rose)
})

/** The tailor has been over it with red thread. */
const corrected = doodle((pen, w, _h) => {
  const lines = [0.92, 0.7, 0.86, 0.5] as const
  for (const [i, long] of lines.entries()) {
    const y = 16 + i * 20
    // The step is the word's own width plus a gap of 8, so x moves on inside the loop. The last
    // word may begin just before the limit and run past the line's share of the width.
    for (let x = 12; x < w * long - 20; ) {
      // Widths of 16 to 49 without any chance in them, so the text looks the same each time. In
      // the first line, x = 12 gives 84 % 34 = 16 and a word of 32; the next one starts at 52.
      const word = 16 + ((x * 7 + i * 31) % 34)
      fill(pen, box(x, y, word, 5, 2), mix(dark, lit, 0.5))
      x += word + 8
    }
  }
  const red = mix(dark, rose, 0.62)
  // Lines of text start at 16, 36, 56 and 76 and are 5 high, so 38 and 58 run through the middle
  // of the second and the third. Stitches of 7 in steps of 12 leave 5 free.
  for (const [y, from, to] of [
    [38, 10, w * 0.5],
    [58, 60, w * 0.8],
  ] as const)
    for (let x = from; x < to; x += 12) draw(pen, along(x, y, x + 7, y + 1), red, 2.4)
  // Leads from the end of the first seam up to y = 18, within the first line of text.
  draw(pen, curve(w * 0.52, 38, w * 0.62, 30, w * 0.6, 18), red, 2)
  draw(pen, circle(w - 34, 30, 17, 13), red, 2.4)
  draw(pen, along(w - 34, 22, w - 34, 32), red, 3)
  fill(pen, circle(w - 34, 37, 2), red)
})

/** A blot that somebody has made the best of. */
const blot = doodle((pen, w, h) => {
  const [x, y] = [w / 2, h / 2 + 6]
  const ink = mix(dark, '#0E0A26', 0.7)
  const shape: Shape = pen => {
    pen.beginPath()
    for (let i = 0; i <= 40; i++) {
      const turn = (i / 40) * Math.PI * 2
      // Five bulges, made uneven by a second wave of three; the radius stays between 20 and 38.
      // Both waves have whole numbers of turns, so the last point meets the first without a step.
      // The factors below make the blot wider than it is tall.
      const far = 29 + Math.sin(turn * 5) * 5 + Math.sin(turn * 3 + 1) * 4
      pen.lineTo(x + Math.cos(turn) * far * 1.15, y + Math.sin(turn) * far * 0.86)
    }
    pen.closePath()
  }
  fill(pen, shape, ink)
  stroke(pen, shape, 1.4)
  for (const [dx, dy, size] of [
    [44, -18, 5],
    [-42, 20, 4],
    [50, 4, 2.4],
  ] as const)
    fill(pen, circle(x + dx, y + dy, size), ink)
  for (const side of [-1, 1]) {
    fill(pen, circle(x + side * 11, y - 4, 7, 8), mix(dark, paper, 0.7))
    // Both pupils are shifted by the same 2 to the right and 2 down, so the two eyes look the same
    // way.
    fill(pen, circle(x + side * 11 + 2, y - 2, 2.6), ink)
  }
  stroke(pen, curve(x - 6, y + 13, x, y + 9, x + 6, y + 13))
  for (const side of [-1, 1])
    stroke(pen, curve(x + side * 22, y + 22, x + side * 26, y + 32, x + side * 34, y + 34))
})

/** Leaves along the edge of the page; four tiles, and then again. */
const vine = doodle((pen, w, h) => {
  // Two whole waves fit into the width, so height and slope are the same at both ends and the
  // picture can be set beside itself without a break.
  const wave = (x: number) => h / 2 + Math.sin((x / w) * Math.PI * 4) * 9
  inside(pen, box(0, 0, w, h), () => {
    const stem: Shape = pen => {
      pen.beginPath()
      // The stem runs 4 beyond each edge and is cut off by the clip. If it stopped at the edge,
      // the end of the line could show at the join.
      for (let x = -4; x <= w + 4; x += 4) pen.lineTo(x, wave(x))
    }
    stroke(pen, stem, 2.4)
    for (let i = 0; i < 8; i++) {
      // Places from 12 to 180 in steps of 24, which divide a width of 192 evenly; another width
      // needs another step. Even ones point up and odd ones down.
      const [x, side] = [12 + i * 24, i % 2 ? 1 : -1]
      const y = wave(x)
      // Holds for 2 and 6, so both flowers stand above the stem. Five petals at 72 degrees make
      // the full circle.
      if (i % 4 === 2) {
        for (let turn = 0; turn < 360; turn += 72)
          at(pen, x, y + side * 12, turn, () => fill(pen, circle(0, -4, 3), tint(rose)))
        fill(pen, circle(x, y + side * 12, 2), tint(gold))
      } else sketch(pen, curve(x, y, x + 14, y + side * 4, x + 5, y + side * 15), teal)
      stroke(pen, curve(x, y, x + 2, y + side * 5, x + 3, y + side * 8), 1.4)
    }
  })
})

/** As the book has them: eight, in a row, each with a face of its own. The last one was cut out. */
const printedBells = doodle((pen, w, h) => {
  // Seven colours for eight places: the last place leaves the loop's body before a colour is
  // looked up.
  const colours = [rose, gold, teal, paper, lilac, '#E8923E', water]
  const rope = (x: number) => 12 + Math.sin((x / w) * Math.PI * 3) * 5
  const line: Shape = pen => {
    pen.beginPath()
    for (let x = 4; x <= w - 4; x += 8) pen.lineTo(x, rope(x))
  }
  stroke(pen, line, 2.4)
  for (let i = 0; i < 8; i++) {
    const x = 36 + i * ((w - 72) / 7)
    // The bells hang up to 6 higher or lower than h - 18. Their strings start at rope(x), the same
    // formula that draws the rope, so they stay tied to it.
    const y = h - 18 + Math.sin(i * 1.7) * 6
    const bell: Shape = pen => {
      pen.beginPath()
      pen.moveTo(x - 22, y)
      pen.bezierCurveTo(x - 13, y - 12, x - 15, y - 46, x, y - 46)
      pen.bezierCurveTo(x + 15, y - 46, x + 13, y - 12, x + 22, y)
      pen.closePath()
    }
    if (i === 7) {
      pen.setLineDash([5, 4])
      draw(pen, bell, inkLine, 2)
      // The dashes belong to the pen and stay on until they are taken back. Without this the
      // scissors would be dashed too.
      pen.setLineDash([])
      // and whoever did it has left them there
      for (const side of [-1, 1]) {
        draw(pen, along(x - 6 * side, y - 30, x + 9 * side, y - 2), mix(dark, paper, 0.6), 3)
        draw(pen, circle(x - 8 * side, y - 35, 5), tint(rose), 2.6)
      }
      continue
    }
    stroke(pen, along(x, rope(x), x, y - 46))
    // The clapper comes before the bell, which covers its upper part.
    sketch(pen, circle(x, y + 3, 5), gold)
    sketch(pen, bell, colours[i])
    fill(pen, box(x - 17, y - 8, 34, 2.4), mix(dark, paper, 0.5))
    for (const side of [-1, 1])
      stroke(pen, curve(x + side * 6 - 3, y - 23, x + side * 6, y - 20, x + side * 6 + 3, y - 23), 1.6)
    // The mouth has a radius of 1.4, 2.4 or 3.4, in turn.
    stroke(pen, circle(x, y - 15, 1.4 + (i % 3)), 1.4)
  }
})

/** Without eyes; two buttons lie ready. */
const printedRabbit = doodle((pen, w, h) => {
  const [x, floor] = [w * 0.4, h - 4]
  stroke(pen, curve(20, floor, w / 2, floor - 5, w - 16, floor))
  sketch(pen, circle(x - 42, floor - 22, 11), paper)
  sketch(pen, circle(x, floor - 24, 42, 25), lilac)
  sketch(pen, polygon(x - 22, floor - 42, x - 2, floor - 46, x + 2, floor - 26, x - 18, floor - 22), rose)
  for (const [dx, dy] of [
    [-24, -36],
    [-20, -20],
    [4, -40],
    [0, -26],
  ] as const)
    stroke(pen, along(x + dx - 3, floor + dy, x + dx + 3, floor + dy - 2), 1.6)
  // The ears turn about a point inside the head and reach 4 below it; the head covers that end
  // afterwards.
  for (const lean of [-14, 14])
    at(pen, x + 36, floor - 52, lean, () => {
      sketch(pen, circle(0, -14, 7, 18), lilac)
      fill(pen, circle(0, -13, 3, 12), tint(rose))
    })
  sketch(pen, circle(x + 36, floor - 42, 21, 18), lilac)
  // Crosses in place of eyes, 8 to either side of the head's middle at x + 36. Each is one short
  // line drawn twice, at 45 and -45 degrees.
  for (const dx of [28, 44])
    for (const turn of [45, -45])
      at(pen, x + dx, floor - 45, turn, () => draw(pen, along(-4, 0, 4, 0), mix(dark, paper, 0.7), 1.8))
  fill(pen, circle(x + 37, floor - 37, 2.6, 2), tint(rose))
  for (const [dx, colour] of [
    [92, teal],
    [110, gold],
  ] as const) {
    sketch(pen, circle(x + dx, floor - 8, 7), colour)
    for (const hole of [-2, 2]) fill(pen, circle(x + dx + hole, floor - 8, 1.2), dark)
  }
  // the moon looks the other way
  const moon: Shape = pen => {
    pen.beginPath()
    // The arc takes the long way round by the left and leaves a gap on the right. The curve then
    // bends in to about x + 152 and ends where the arc began, which makes the crescent. Change the
    // angle 0.7 in all four places together.
    pen.arc(x + 146, floor - 50, 24, 0.7, Math.PI * 2 - 0.7)
    pen.quadraticCurveTo(x + 140, floor - 50, x + 146 + 24 * Math.cos(0.7), floor - 50 + 24 * Math.sin(0.7))
    pen.closePath()
  }
  sketch(pen, moon, gold)
  stroke(pen, curve(x + 126, floor - 54, x + 130, floor - 51, x + 134, floor - 54), 1.6)
  for (const [dx, dy] of [
    [178, -20],
    [96, -62],
    [-96, -50],
    [-76, -68],
  ] as const)
    for (const turn of [0, 90])
      at(pen, x + dx, floor + dy, turn, () => draw(pen, along(-5, 0, 5, 0), mix(dark, paper, 0.6), 1.8))
})

/** Whoever can't sleep can fish: for stars, say. */
const starFisher = doodle((pen, w, h) => {
  const moon: Shape = pen => {
    pen.beginPath()
    pen.moveTo(16, 30)
    // The lower edge sinks to about y = 91 and the upper one to 66. The coat ends at 70, so the
    // angler sits on the moon, with the legs hanging in front of it.
    pen.bezierCurveTo(24, 112, 116, 112, 124, 30)
    pen.bezierCurveTo(104, 78, 36, 78, 16, 30)
    pen.closePath()
  }
  sketch(pen, moon, gold)
  sketch(pen, polygon(56, 70, 60, 42, 78, 42, 84, 70), teal)
  catsHead(pen, 70, 36, '#E8923E')
  stroke(pen, curve(56, 66, 40, 62, 42, 46), 3)
  for (const dx of [64, 76]) stroke(pen, along(dx, 70, dx + 4, 88), 3.4)
  stroke(pen, curve(80, 54, 110, 34, 150, 16), 2.4)
  // Ends at h - 44, just inside the top of the star at h - 46. The star is drawn next and covers
  // the end, so the two look joined.
  stroke(pen, along(150, 16, 150, h - 44), 1.2)
  at(pen, 150, h - 32, 8, () => {
    const star: Shape = pen => {
      pen.beginPath()
      for (let i = 0; i < 10; i++) {
        // Ten points, by turns 14 and 6 from the middle, starting at the top. Star and eyes are
        // drawn on the same turned pen and tilt together.
        const far = i % 2 ? 6 : 14
        pen.lineTo(Math.sin((i * Math.PI) / 5) * far, -Math.cos((i * Math.PI) / 5) * far)
      }
      pen.closePath()
    }
    sketch(pen, star, paper)
    eyes(pen, 0, 1, 3)
  })
  for (const [x, y] of [
    [12, 12],
    [w - 14, 44],
    [106, 118],
    [26, h - 20],
  ] as const)
    fill(pen, circle(x, y, 2), mix(dark, paper, 0.6))
})

export const marginPainters: StampPainters = {
  printedBells,
  printedRabbit,
  joust,
  initial,
  scribe,
  procession,
  corrected,
  blot,
  vine,
  starFisher,
}
