/*
 * Paints four closing pictures, each built from back to front: rings and hills first, then a dark
 * veil over the middle, then the figures, and lamplight last. Whatever is painted before the veil
 * is dimmed by it, and whatever comes after keeps its full colour, so the order of calls decides
 * what stays bright. Figures are painted on cut-outs of their own and pasted in, which keeps their
 * turning and scaling away from the main pen. Scattered things take their places from seeded dice,
 * so the order of those calls matters too.
 */
import { dice, type Pen, type Picture } from '../../kit/canvas.ts'
import { brass, fade, gold, line, mix, night, paper, shade, stone, wine } from '../../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../../portraits/parts.ts'
import { star } from '../../ui/shapes.ts'
import { quilt } from '../quilt.ts'
import { bear, rabbit } from './animals.ts'
import { dode, tobrel, vika, yuro, zozuz } from './cast.ts'
import { cutOut } from './cutOut.ts'
import { bust, type DollLook, type DollPose } from './doll.ts'
import { hill, house, lamplight, rings, sheet, stage, torn, tree } from './stage.ts'

// The last page, four times. Names run over the middle of it, which therefore is quiet and dark, and photographs lie on
// both sides. Whoever matters is in the corner below them, to the right, where every screen shows them: from 1500 on
// below 630, from 1700 on below 570. Wide ones have something far to the left as well, up to 240.

/** Pastes a cut-out of this size with its origin at a place. */
function paste(pen: Pen, x: number, y: number, size: number, paint: (pen: Pen) => void) {
  // The cut-out grows with the size, but the 40 below the origin does not. At size 0.5 it is 380
  // by 400 with its origin at 190, 360, and it is pasted at x - 190, y - 360, which brings the
  // origin back to x, y. The 40 here and the 40 in the last line must stay equal.
  const [width, height] = [760 * size, 800 * size]
  const picture = cutOut(width, height, p => {
    p.translate(width / 2, height - 40)
    p.scale(size, size)
    paint(p)
  })
  pen.drawImage(picture, x - width / 2, y - height + 40)
}

/** Seen down to the neck. */
const reader = (pen: Pen, look: DollLook, pose: DollPose, x: number, y: number, size: number) =>
  paste(pen, x, y, size, p => bust(p, look, pose))

/** Only the head is out of the blankets. */
const sleeper = (pen: Pen, look: DollLook, x: number, y: number, size: number, turn: number) =>
  paste(pen, x, y, size, p => {
    // The turn comes before the bust, so the head tilts about the origin that paste has set.
    p.rotate(turn)
    bust(p, look, { eyes: 'asleep', mouth: 'smile' })
  })

/**
 * Each star takes three numbers from one sequence: across, down, size. Another call in between
 * would move every star after it.
 */
const stars = (pen: Pen, seed: number, count: number, below: number) => {
  const chance = dice(seed)
  for (let i = 0; i < count; i++)
    star(pen, chance() * 1760, chance() * below, 3 + chance() * 5, fade(paper, 0.8), fade(paper, 0.1))
}

/** Where the names run, it is darker. */
function quiet(pen: Pen) {
  // The places are shares of the stretch from 380 to 1500: 0.25 falls at 660 and 0.8 at 1276, and
  // between those the veil is at its strongest. Beyond either end a canvas gradient keeps its end
  // colour, here with strength 0, so filling the full width leaves both sides as they were.
  const veil = pen.createLinearGradient(380, 0, 1500, 0)
  for (const [place, strength] of [
    [0, 0],
    [0.25, 0.62],
    [0.8, 0.62],
    [1, 0],
  ] as const)
    veil.addColorStop(place, fade('#1B1538', strength))
  pen.fillStyle = veil
  pen.fillRect(0, 0, 1760, 720)
}

/**
 * The foot is 16 wider than the top on either side: for x 1480 and width 300 the upper corners are
 * at 1480 and 1780, the lower ones at 1464 and 1796. One outline serves both the sheet and the
 * quilt, so a change of shape reaches both.
 */
function blanket(pen: Pen, x: number, y: number, width: number, height: number) {
  const [right, foot] = [x + width, y + height]
  const cover = blob(x, y + 20, x + width * 0.5, y - 12, right, y + 16, right + 16, foot, x - 16, foot)
  sheet(pen, cover, paper)
  quilt(pen, cover, { x: x - 16, y: y - 16, columns: 6, rows: 4, width: 62, height: 54, shade: [night, 0.3] })
}

/** The witch has heard the end, and sleeps. It is nearly day. */
const theEnd = (): Picture =>
  stage(pen => {
    // The bed goes from back to front: pillow, sleeper, reader, blanket, book. The blanket has to
    // follow both heads to cover where they end, and the book has to follow the blanket to lie on
    // it.
    rings(pen, 1560, 560, '#D98AA8', '#2A2350', 10, 1500)
    stars(pen, 3, 50, 380)
    hill(pen, [560, 520, 560, 570, 560, 540, 500], '#4C3A72', 5)
    for (const [x, ground, size] of [
      [90, 556, 1.5],
      [560, 566, 1.1],
      [1180, 566, 0.9],
    ] as const)
      tree(pen, x, ground, size, '#6A5A94', '#3A2C5C')
    hill(pen, [620, 610, 626, 640, 636, 620, 590], '#3C2E62', 7)
    quiet(pen)
    // the rabbit and the bear
    paste(pen, 92, 660, 0.56, p => bear(p, false))
    paste(pen, 196, 668, 0.5, p => rabbit(p, 2, 8))
    // a bed under the sky, and who reads in it
    sheet(pen, blob(1616, 690, 1630, 612, 1740, 580, 1790, 640, 1780, 710), paper)
    sleeper(pen, yuro, 1700, 704, 0.5, 0.12)
    reader(pen, tobrel, { turn: 0.5, eyes: 'glad', mouth: 'small' }, 1556, 718, 0.42)
    blanket(pen, 1480, 700, 300, 60)
    paste(pen, 1612, 742, 0.5, p => {
      // This shift is scaled with the rest: 70 at size 0.5 lifts the book by 35, so its middle is
      // at 707 and not at 742.
      p.translate(0, -70)
      book(p)
    })
    lamplight(pen, 0.8)
  })

/**
 * It may stand below its first use, because the scenes are painted when endings is called, and by
 * then the whole module has loaded. It turns the pen and does not turn it back, so it needs a pen
 * of its own, as paste gives it.
 */
const book = (pen: Pen) => {
  pen.rotate(-0.2)
  part(pen, blob(-54, -40, 0, -30, 54, -40, 54, 36, 0, 46, -54, 36), paper, dark => {
    // The lines of both pages sink by 6 towards the spine, which makes the open book look hollow
    // in the middle.
    for (const y of [-18, -4, 10]) {
      stroke(pen, dark, 4, -44, y, -10, y + 6)
      stroke(pen, dark, 4, 10, y + 6, 44, y)
    }
  })
  stroke(pen, line, 5, 0, -30, 0, 44)
}

/** The heroine reads on and on, among hills of pages. */
const oneMorePage = (): Picture =>
  stage(pen => {
    rings(pen, 1640, 620, '#B98AA0', '#221C48', 10, 1500)
    // One sequence serves all ninety pages. Each takes four numbers, for x, y, turn and tint, so a
    // new call would scatter the later ones anew.
    const chance = dice(17)
    // hills of pages that have been read
    for (const [crest, colour, seed] of [
      [[470, 420, 520, 560, 560, 540, 520], '#4A4276', 19],
      [[560, 540, 600, 640, 636, 610, 580], '#5C5288', 23],
    ] as const)
      hill(pen, [...crest], colour, seed)
    for (let i = 0; i < 90; i++) {
      const x = chance() * 1760
      // In the middle the pages start 120 lower, to leave room for the names: a throw of 0.5 gives
      // y 740 there and 620 at the sides. Those that fall below 720 are partly or wholly out of
      // the picture.
      const isCalm = x > 640 && x < 1420
      const y = (isCalm ? 640 : 520) + chance() * 200
      pen.save()
      pen.translate(x, y)
      pen.rotate((chance() - 0.5) * 2.4)
      torn(
        pen,
        [
          [-30, 38],
          [-30, -38],
          [30, -38],
          [30, 38],
        ],
        mix(paper, night, 0.35 + chance() * 0.3),
        i + 1,
        0.4,
      )
      // Four lines of writing, at -22, -10, 2 and 14, drawn while the pen is still turned with the
      // page.
      for (let row = -22; row < 26; row += 12) stroke(pen, fade(line, 0.35), 3, -20, row, 20, row)
      pen.restore()
    }
    quiet(pen)
    reader(pen, vika, { turn: -0.5, eyes: 'narrow', mouth: 'open' }, 1700, 712, 0.5)
    paste(pen, 1640, 746, 0.5, p => {
      p.translate(0, -70)
      book(p)
    })
    sleeper(pen, tobrel, 1544, 726, 0.42, -0.3)
    sleeper(pen, zozuz, 110, 724, 0.5, 0.2)
    lamplight(pen, 0.9)
  })

/**
 * The pen turns about x, y before it is scaled, so the bell swings around that point.
 */
const bell = (pen: Pen, x: number, y: number, size: number, swing: number) => {
  pen.save()
  pen.translate(x, y)
  pen.rotate(swing)
  pen.scale(size, size)
  // The clapper goes first. It reaches from 63 to 93, and the bell, which ends at 74, covers its
  // upper part.
  part(pen, oval(0, 78, 15), brass)
  part(
    pen,
    blob(-56, 62, -40, 40, -34, -10, 0, -36, 34, -10, 40, 40, 56, 62, 0, 74),
    gold,
    (dark, bright) => {
      fillShape(pen, blob(-70, 70, -52, 40, -46, -30, -24, -30, -26, 40, -24, 80), dark)
      stroke(pen, bright, 7, 12, -14, 20, 10, 22, 40)
    },
  )
  pen.restore()
}

/** The eight bells ring over sleeping Purrow. */
const homeBeforeBreakfast = (): Picture =>
  stage(pen => {
    rings(pen, 1580, 640, '#F0A98E', '#332A60', 10, 1500)
    stars(pen, 29, 34, 260)
    hill(pen, [540, 520, 560, 566, 556, 540, 520], '#5E4A80', 31)
    // The houses at 80, 270 and 470 pass the test below 600 and get the warm colour. The other
    // four stand where the veil is strongest and get a dull one.
    for (const [x, ground, size] of [
      [80, 590, 1.7],
      [270, 600, 2.1],
      [470, 592, 1.5],
      [700, 604, 1.1],
      [860, 606, 1],
      [1020, 604, 1.15],
      [1190, 604, 1.05],
    ] as const)
      house(pen, x, ground, size, '#6A5690', '#493A72', x < 600 ? '#FFD98A' : '#8A76B0')
    hill(pen, [640, 634, 644, 650, 646, 636, 630], '#43356C', 37)
    quiet(pen)
    // the tower
    sheet(
      pen,
      p => {
        p.beginPath()
        p.rect(1476, 150, 250, 600)
      },
      '#A8687C',
    )
    sheet(
      pen,
      blob(1440, 168, 1466, 40, 1520, 96, 1600, 70, 1680, 96, 1736, 40, 1762, 168, 1600, 150),
      '#C4576A',
    )
    // Two columns of four: the remainder picks the column, the half rounded down picks the row.
    // Bell 5 is at 1662, 372. Left and right columns lean opposite ways.
    for (let i = 0; i < 8; i++) {
      const [x, y] = [1540 + (i % 2) * 122, 196 + Math.floor(i / 2) * 88]
      fillShape(pen, oval(x, y, 42, 40), '#4A2E4E')
      bell(pen, x, y - 7, 0.42, i % 2 ? 0.35 : -0.35)
    }
    reader(pen, tobrel, { eyes: 'glad' }, 1566, 724, 0.4)
    reader(pen, zozuz, {}, 1696, 730, 0.46)
    lamplight(pen, 0.7)
  })

/** The heroine sleeps beside Dode. */
const onlyRestingOurEyes = (): Picture =>
  stage(pen => {
    rings(pen, 1630, 640, '#8E7CC8', '#1E1844', 10, 1500)
    stars(pen, 41, 40, 420)
    hill(pen, [600, 596, 610, 616, 610, 600, 590], '#2E2658', 43)
    sleeper(pen, zozuz, 120, 640, 0.56, 0.24)
    // The sleeper at the left is already painted, so the hair passes in front. The chair comes
    // later and hides the end at 1640.
    const hair = mix(dode.hair, night, 0.2)
    // Dode's hair, from one end of the hall to the other
    for (const [y, thick, seed] of [
      [640, 70, 0],
      [676, 60, 2],
      [708, 50, 4],
    ] as const) {
      // The same path is stroked twice, first 10 wider in the line colour, which leaves an outline
      // of 5 on each edge. After beginPath the first lineTo merely sets the starting point. The
      // seed shifts the wave, so the three strands do not run in step, and seed 2 also marks the
      // one in the plain colour.
      pen.beginPath()
      for (let x = -20; x <= 1640; x += 20) pen.lineTo(x, y + Math.sin(x / 130 + seed) * 12)
      pen.strokeStyle = line
      pen.lineWidth = thick + 10
      pen.stroke()
      pen.strokeStyle = seed === 2 ? hair : shade(hair)
      pen.lineWidth = thick
      pen.stroke()
    }
    quiet(pen)
    // the chair is wide
    paste(pen, 1640, 760, 0.5, p => {
      part(p, blob(-250, 0, -250, -180, -180, -250, 0, -290, 180, -330, 250, -260, 260, 0), wine, dark =>
        fillShape(p, blob(-280, -300, -190, -280, -200, 0, -280, 0), dark),
      )
    })
    sleeper(pen, tobrel, 1574, 722, 0.38, 0.2)
    sleeper(pen, dode, 1688, 722, 0.45, -0.2)
    blanket(pen, 1500, 700, 280, 60)
    for (const [x, y, size] of [
      [1716, 572, 22],
      [1738, 544, 16],
    ] as const) {
      // Four corners in this order make a Z. For 1716, 572 and size 22 they are 1705, 561, then
      // 1727, 561, then 1705, 583, then 1727, 583.
      pen.strokeStyle = stone
      pen.lineWidth = 6
      pen.beginPath()
      for (const [dx, dy] of [
        [-0.5, -0.5],
        [0.5, -0.5],
        [-0.5, 0.5],
        [0.5, 0.5],
      ] as const)
        pen.lineTo(x + dx * size, y + dy * size)
      pen.stroke()
    }
    lamplight(pen, 0.9)
  })

/**
 * Each call paints all four pictures afresh. The keys end up in the file names.
 */
export const endings = (): Record<string, Picture> => ({
  end1: theEnd(),
  end2: oneMorePage(),
  end3: homeBeforeBreakfast(),
  end4: onlyRestingOurEyes(),
})
