/*
 * Paints the pictures for the scenes story9 to story11 and returns them in one record, keyed by
 * name. The larger pieces come first: Dode's later look, the moth with its rider, the sky and road
 * of the run, and the chair. The list at the end joins them with figures posed on the spot. In run
 * the caller's pose is spread after the stride, so it wins wherever both set the same thing. The
 * scattered stars, pages and grass use seeded dice and depend on the order of their calls.
 */
import { dice, type Pen, type Picture } from '../../kit/canvas.ts'
import {
  brass,
  fade,
  gold,
  lilac,
  line,
  mix,
  paper,
  paperShade,
  rose,
  shade,
  stone,
  teal,
  wine,
} from '../../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../../portraits/parts.ts'
import { star } from '../../ui/shapes.ts'
import { dode, tobrel, vika, yuro } from './cast.ts'
import { cutOut } from './cutOut.ts'
import { bust, type DollLook, type DollPose, doll, limb } from './doll.ts'
import { cloudStrip, meadow, moon, sleeplessNight } from './outdoors.ts'
import { middled, person, standing, walk } from './people.ts'
import { hall } from './rooms.ts'
import { alarm, bubble, question, refusal, thought } from './signs.ts'
import { lamplight, rings, sheet, stage, torn } from './stage.ts'

/** Dode, years later: taller, and with even longer hair. */
const grown: DollLook = {
  ...dode,
  long: 1.5,
  // Stands after the spread and so replaces whatever Dode's own look has under this name.
  // inTheChair borrows this method alone and leaves the length of 1.5 behind.
  hairBehind(pen) {
    part(
      pen,
      blob([
        -100, -390, -78, -462, 0, -484, 78, -462, 100, -390, 122, -240, 150, -60, 128, 30, 70, 12, 0, 34, -70,
        12, -128, 30, -150, -60, -122, -240,
      ]),
      dode.hair,
      (dark, bright) => {
        fillShape(pen, blob(-160, -300, -70, -300, -80, 60, -170, 60), dark)
        // The factors spread the strands outwards as they fall: the one at 80 passes through 92
        // and ends at 88, and the one at -70 goes the other way.
        for (const x of [-70, 80, 104]) stroke(pen, dark, 6, x, -300, x * 1.15, -130, x * 1.1, 10)
        stroke(pen, bright, 7, 100, -280, 118, -160, 122, -60)
      },
    )
  },
}

/** Yuro on the moth, whose wings hang lower than feet would. */
function onTheMoth(pen: Pen) {
  const wing = '#C9B3E6'
  // The lower wings reach 40 below the moth's own origin. Lifting everything by 42 keeps them just
  // above the line on which other figures stand.
  pen.translate(0, -42)
  // Multiplying each distance across by side mirrors the wing, so a change made here alters both.
  for (const side of [-1, 1]) {
    part(
      pen,
      blob(0, -60, side * 90, -150, side * 190, -130, side * 176, -50, side * 96, -20),
      wing,
      (dark, bright) => {
        part(pen, oval(side * 126, -92, 26), gold, () => fillShape(pen, oval(side * 126, -92, 11), line))
        stroke(pen, dark, 6, side * 20, -56, side * 90, -40, side * 160, -60)
        stroke(pen, bright, 6, side * 60, -120, side * 110, -140, side * 160, -128)
      },
    )
    part(pen, blob(0, -40, side * 76, -28, side * 120, 20, side * 70, 40, 0, -6), shade(wing))
  }
  pen.save()
  // Between wings and body: the rider covers the wings, and the moth's body, painted next, covers
  // part of him. Painted after the body, he would stand in front of the moth rather than sit on
  // it.
  pen.translate(0, -26)
  pen.scale(0.74, 0.74)
  doll(pen, yuro, { arms: [60, 130], bend: [20, 20], legs: [40, 40], mouth: 'laugh' })
  pen.restore()
  part(pen, blob(-46, -4, -50, -52, 0, -70, 50, -52, 46, -4, 0, 22), paper, dark => {
    for (const y of [-36, -16]) stroke(pen, dark, 8, -60, y, 0, y + 12, 60, y)
  })
  // Eyes and feelers come last, on top of the body, since they belong to the head.
  for (const side of [-1, 1]) {
    fillShape(pen, oval(side * 20, -38, 8, 10), line)
    stroke(pen, line, 6, side * 16, -62, side * 30, -92, side * 58, -96)
  }
}

// ---- the run

const barrierSky = (): Picture =>
  stage(pen => {
    rings(pen, 1100, 300, '#8C7CFF', '#1A1440', 9, 1500)
    // Stars and loose pages draw on one sequence, the stars first with three numbers each.
    // Changing how many stars there are therefore also moves every page.
    const chance = dice(83)
    for (let i = 0; i < 40; i++)
      star(pen, chance() * 1760, chance() * 520, 4 + chance() * 5, paper, fade(paper, 0.15))
    // pages that have come loose
    for (let i = 0; i < 16; i++) {
      pen.save()
      pen.translate(chance() * 1760, chance() * 600)
      pen.rotate((chance() - 0.5) * 1.6)
      // Between 0.4 and 1.2 of full size. The lines of writing are drawn under the same scale and
      // so shrink with their page.
      const times = 0.4 + chance() * 0.8
      pen.scale(times, times)
      sheet(
        pen,
        p => {
          p.beginPath()
          p.rect(-26, -34, 52, 68)
        },
        fade(paper, 0.8),
        0.5,
      )
      for (const y of [-20, -8, 4, 16]) stroke(pen, fade(line, 0.4), 3, -16, y, 16, y)
      pen.restore()
    }
    lamplight(pen, 0.8)
  })

/**
 * The road is wider than the other scenes, which fill 1760.
 */
const pathWidth = 2960
/**
 * Where the first stretch of road breaks off. The second starts at 1900, so the gap at the top is
 * 270 wide; moving this changes the gap.
 */
const edge = 1630

/** A road of paper with a seam on both sides. */
const path = (): Picture =>
  stage(
    pen => {
      // Goes up the left end, along the top and down the right end. The twelve points between
      // divide the length into 13 equal steps, so none falls on a corner: from -60 to 1630 a step
      // is 130, and they lie from 70 to 1500. The sine moves them at most 7 up or down. The foot
      // at 800 is below the picture.
      const road = (from: number, to: number, seed: number, ends: [number, number]) => {
        torn(
          pen,
          [
            [from - ends[0], 800],
            [from, 570],
            ...Array.from({ length: 12 }, (_, i): [number, number] => [
              from + ((to - from) * (i + 1)) / 13,
              566 + Math.sin(i * 1.9 + seed) * 7,
            ]),
            [to, 570],
            [to - ends[1], 800],
          ],
          '#41388A',
          seed,
        )
        // A dash pattern stays on the pen until it is changed, so it is cleared again after the
        // seam. Otherwise later strokes would be dashed too.
        pen.setLineDash([20, 14])
        stroke(pen, fade(paper, 0.75), 5, from + 20, 596, to - 34, 596)
        pen.setLineDash([])
      }
      // The ends slope away from the gap: the first stretch has its foot at 1560, the second at
      // 1960, so 270 at the top becomes 400 at 800. The outer ends, at -60 and 3020, are out of
      // the picture.
      road(-60, edge, 91, [0, 70])
      road(1900, pathWidth + 60, 97, [-60, 0])
      const chance = dice(101)
      // Each of these places is on one of the two stretches. A tuft between 1630 and 1900 would
      // hang in the air.
      for (const x of [130, 700, 980, 1290, 2330, 2620]) {
        // grass of cut paper
        for (let i = 0; i < 5; i++) {
          const at = x + i * 13 + chance() * 8
          const tall = 20 + chance() * 26
          sheet(
            pen,
            p => {
              p.beginPath()
              p.moveTo(at - 6, 572)
              // The tip leans up to 10 either way. Its number is taken inside the painter, so the
              // sequence moves on whenever sheet runs it.
              p.lineTo(at + (chance() - 0.5) * 20, 572 - tall)
              p.lineTo(at + 6, 572)
              p.closePath()
            },
            teal,
            0.4,
          )
        }
      }
      // the last page
      pen.save()
      pen.translate(2210, 400)
      pen.rotate(0.08)
      // The glow fades to nothing at 190, and the square filled with it reaches 200 each way, so
      // no edge of the square can be seen.
      const glow = pen.createRadialGradient(0, 0, 20, 0, 0, 190)
      glow.addColorStop(0, fade('#FFF0B8', 0.9))
      glow.addColorStop(1, fade('#FFF0B8', 0))
      pen.fillStyle = glow
      pen.fillRect(-200, -200, 400, 400)
      torn(
        pen,
        [
          [-66, 90],
          [-66, -90],
          [66, -90],
          [66, 90],
        ],
        paper,
        103,
      )
      // Six lines, from -66 to 34. The last is the only one below 20 and stops halfway, as the end
      // of a text does.
      for (let y = -66; y < 50; y += 20) stroke(pen, mix(line, paper, 0.4), 5, -46, y, y > 20 ? 0 : 46, y)
      pen.restore()
    },
    pathWidth,
    720,
  )

/** Three pictures that play to and fro: legs apart, together, apart. */
const run = (name: string, look: DollLook, pose: DollPose = {}): Record<string, Picture> =>
  Object.fromEntries(
    [
      { legs: [46, 40], arms: [60, 50], bend: [40, 60], lean: 14 },
      { legs: [6, 12], arms: [20, 20], bend: [50, 70], lean: 10 },
      { legs: [34, 52], arms: [70, 40], bend: [30, 80], lean: 16 },
    ].map((stride, i) => [`${name}${i + 1}`, person(look, { turn: 1, ...stride, ...pose } as DollPose)]),
  )

const scissors = (pen: Pen) => {
  pen.scale(1.7, 1.7)
  // Each half starts on its own side of the middle and ends on the other, so the blades cross near
  // -15, and each ring is across from its blade's tip.
  for (const side of [-1, 1]) {
    limb(pen, stone, 9, [
      [0, side * 5],
      [-92, -side * 26],
    ])
    // This only lays the path. It is stroked at 15 and then at 7, which leaves a ring with an
    // outline of 4 on both edges and a hole for the finger.
    oval(26, side * 18, 19, 14)(pen)
    pen.strokeStyle = line
    pen.lineWidth = 15
    pen.stroke()
    pen.strokeStyle = rose
    pen.lineWidth = 7
    pen.stroke()
  }
}

// ---- the chair

/** Dode in her chair, which is much too large for her. */
const inTheChair = (): Picture =>
  cutOut(620, 520, pen => {
    // The origin is on the floor, 20 above the lower edge. At 0.62 the hair, 480 to each side,
    // takes about 298 of the 310 there are.
    pen.translate(310, 500)
    pen.scale(0.62, 0.62)
    part(
      pen,
      blob([
        -480, -30, -420, -110, -260, -140, 0, -120, 260, -140, 420, -110, 480, -30, 300, 6, 0, -10, -300, 6,
      ]),
      dode.hair,
      (dark, bright) => {
        // The factors bend each strand inwards by a tenth and then out past where it began: 250
        // goes to 225 and then 265.
        for (const x of [-380, -250, 250, 380]) stroke(pen, dark, 7, x, -110, x * 0.9, -60, x * 1.06, -14)
        for (const x of [-320, 310]) stroke(pen, bright, 7, x, -104, x * 0.95, -74, x, -50)
      },
    )
    part(
      pen,
      blob(-190, -20, -200, -470, -150, -640, 0, -700, 150, -640, 200, -470, 190, -20),
      wine,
      (dark, bright) => {
        fillShape(pen, blob(-240, -700, -140, -660, -150, 0, -240, 0), dark)
        for (const [x, y] of [
          [-80, -560],
          [0, -610],
          [80, -560],
          [-110, -440],
          [110, -440],
        ] as const)
          part(pen, oval(x, y, 9), gold)
        stroke(pen, bright, 9, 150, -560, 176, -440, 172, -300)
      },
    )
    for (const side of [-1, 1]) part(pen, blob(side * 196, -640, side * 150, -720, side * 120, -640), brass)
    part(pen, blob(-210, -10, -214, -130, 214, -130, 210, -10), shade(wine))
    pen.save()
    pen.translate(0, -84)
    // Her own look with the longer hair put in, so everything else about her stays as Dode has it.
    // She comes after the seat and before the cushion, which therefore covers what is behind it.
    doll(pen, { ...dode, hairBehind: grown.hairBehind }, { arms: [26, 26], bend: [-50, -50], head: 7 })
    pen.restore()
    // a cushion, and two shoes that hang over it
    part(pen, blob(-150, -104, -146, -168, 0, -158, 146, -168, 150, -104, 0, -92), rose, (dark, bright) => {
      stroke(pen, dark, 10, -146, -112, 0, -100, 146, -112)
      stroke(pen, bright, 8, -110, -150, -40, -146, 10, -146)
    })
    for (const side of [-1, 1]) {
      // Legs from -150 to -96, then the shoes over their ends. Both need to follow the cushion to
      // hang in front of it.
      limb(pen, paperShade, 24, [
        [side * 34, -150],
        [side * 38, -96],
      ])
      part(pen, oval(side * 40, -74, 26, 22), dode.shoes)
    }
    // The arms of the chair come last and stand in front of the hair and the seat. They start at
    // 158, just clear of the cushion, which ends at 150.
    for (const side of [-1, 1])
      part(
        pen,
        blob(side * 160, -30, side * 158, -216, side * 196, -246, side * 236, -216, side * 232, -30),
        brass,
      )
  })

/** A pillow. */
const pillow = (pen: Pen) => {
  part(
    pen,
    blob(-92, 30, -100, -34, -40, -26, 0, -40, 40, -26, 100, -34, 92, 30, 100, 62, 0, 50, -100, 62),
    rose,
    (dark, bright) => {
      stroke(pen, dark, 9, -90, 44, 0, 32, 90, 44)
      stroke(pen, bright, 9, -70, -8, -30, -16, 10, -14)
    },
  )
  // Two letters Z rise from the pillow, the second at 0.7. The thickness shrinks along with the
  // size, from 7 to 4.9, so both look like the same letter.
  for (const [x, y, times] of [
    [-6, -66, 1],
    [34, -96, 0.7],
  ] as const) {
    const [w, h] = [20 * times, 24 * times]
    limb(pen, lilac, 7 * times, [
      [x - w / 2, y - h / 2],
      [x + w / 2, y - h / 2],
      [x - w / 2, y + h / 2],
      [x + w / 2, y + h / 2],
    ])
  }
}

/**
 * Every picture is painted when this is called. An entry with the same name as an earlier one
 * replaces it, and that includes the names that walk and run make up.
 */
export const laterBoard = (): Record<string, Picture> => ({
  story9_sky: sleeplessNight(),
  story9_grass: meadow('#40487E', '#4C5690', [lilac, '#7E8CC8', '#8E7CC0']),
  story9_cloud: cloudStrip(370, '#B7A8DC', 8, 7),
  story9_moon: moon(),
  ...walk('story9_dode', grown, { turn: -1, arms: [80, 20], bend: [10, 0], legs: [18, 18] }),
  story9_yuro: standing(240, 280, onTheMoth, 0.84),
  story9_tobrel: person(tobrel, { eyes: 'plain', arms: [14, 60], bend: [0, 70] }, 1.3),
  story9_suvika: person(vika, { arms: [20, 30], bend: [-60, -70], eyes: 'narrow' }, 1.15),
  story9_dode3: person(grown, { turn: 0.8, head: 10, mouth: 'open', arms: [10, 60], bend: [0, 70] }, 1.3),
  story9_hint: alarm(),

  story10_sky: barrierSky(),
  story10_moon: moon(),
  story10_cloud: cloudStrip(720, fade('#7C6CD8', 0.5), 9, 9),
  story10_ground: path(),
  // with room for the blades
  story10_suvika: standing(600, 500, pen =>
    doll(pen, vika, {
      turn: -0.8,
      arms: [80, 20],
      bend: [10, 0],
      inLeft: scissors,
      mouth: 'small',
      lean: -6,
    }),
  ),
  story10_tobrel: person(tobrel, { turn: 0.8, arms: [14, 20] }),
  ...walk('story10_dode', grown, { legs: [18, 18], arms: [20, 70], bend: [0, 20] }),
  story10_dode3: person(grown, { turn: 1, legs: [10, 24], arms: [16, 60], bend: [0, 20], lean: 2 }),
  story10_yuro: standing(240, 280, onTheMoth, 0.84),
  ...run('story10_tobrel2', tobrel),
  story10_no: refusal(1),
  ...run('story10_dode2', grown, { mouth: 'yawn' }),
  story10_tobrel3: person(tobrel, {
    turn: 0.6,
    eyes: 'wide',
    mouth: 'open',
    arms: [130, 130],
    bend: [10, 10],
    legs: [40, 40],
  }),
  story10_tobrel4: person(tobrel, {
    eyes: 'asleep',
    mouth: 'flat',
    arms: [160, 20],
    bend: [10, 60],
    legs: [6, 6],
  }),
  story10_dode4: person(grown, { turn: 0.6, arms: [16, 110], bend: [0, 20], head: 8, mouth: 'smile' }),

  story11_background: hall(),
  story11_dode: inTheChair(),
  story11_left_balloon1: bubble(70),
  story11_left_balloon2: bubble(104),
  story11_left_balloon3: thought(330, 290, undefined, 1),
  story11_right_balloon1: bubble(70),
  story11_right_balloon2: bubble(104),
  story11_right_balloon3: thought(330, 290),
  story11_left: middled(250, 250, pillow),
  story11_right: cutOut(200, 200, pen => {
    // The origin is in the middle, 24 above the lower edge of the 200, which leaves the height
    // above it for the head.
    pen.translate(100, 176)
    pen.scale(0.6, 0.6)
    bust(pen, yuro, { eyes: 'awake', mouth: 'open' })
  }),
  story11_question: question(),
})
