/*
 * Draws what belongs to Durod's fight: fairies, balls and signs for the elements, the gem with its
 * case, strap and card, and the things that are thrown or grow. The palette's elements table
 * drives the first group: its keys choose a mark or crest, its values the colour, and each builds
 * one named shot per key. The gem and its case share one outline and one canvas size, so they fit
 * over each other. Some painters make two shots from different colours, such as thorn and
 * crescent. Everything ends up in durodsThings, by name.
 */
import { outlines } from '../../../src/spawned/outlines.ts'
import { dice, type Pen } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  danger,
  elements,
  fade,
  light,
  lilac,
  line,
  mix,
  moss,
  night,
  paper,
  paperShade,
  rose,
  shade,
  skin,
  slate,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import { standing } from '../props/kit.ts'
import { cornersOf, orb, painted, shaped, spinning } from './kit.ts'
import type { Shot, Shots } from './shot.ts'

/**
 * Taken from the palette, so a new element there makes TypeScript ask for its entry in marks and
 * crests, and each adds its shots. The facets and the five beads of bubble are fixed lists that
 * don't grow along.
 */
type Element = keyof typeof elements
const ice = '#8FD8E8'
const snow = '#EAF4FF'
const bark = '#8A5A44'

/** The sign of an element, as it stands on the timetable. */
const marks: Readonly<Record<Element, (pen: Pen, size: number) => void>> = {
  // Size is the reach from the centre: ball asks for 4, sign for 5.4. The small diamond is in the
  // element's gold and reads as a hole in the paper one.
  gold: (pen, size) => {
    fill(pen, polygon(0, -size, size, 0, 0, size, -size, 0), paper)
    fill(pen, polygon(0, -size * 0.5, size * 0.5, 0, 0, size * 0.5, -size * 0.5, 0), elements.gold)
  },
  wood: (pen, size) => {
    fill(pen, circle(-size * 0.36, -size * 0.3, size * 0.62, size * 0.36, 0.7), paper)
    fill(pen, circle(size * 0.4, -size * 0.5, size * 0.62, size * 0.36, -0.7), paper)
    // The stem never gets thinner than 1.2: at size 4 its share would be only 0.96, at 5.4 it is
    // about 1.3.
    draw(pen, curve(0, size, 0, size * 0.2, 0, -size * 0.3), paper, Math.max(1.2, size * 0.24))
  },
  water: (pen, size) => {
    pen.beginPath()
    pen.moveTo(0, -size)
    pen.bezierCurveTo(size * 1.2, size * 0.2, size * 0.6, size, 0, size)
    pen.bezierCurveTo(-size * 0.6, size, -size * 1.2, size * 0.2, 0, -size)
    pen.fillStyle = paper
    pen.fill()
  },
  fire: (pen, size) => {
    fill(
      pen,
      polygon(
        [-size * 0.8, size * 0.5, -size * 0.7, -size * 0.5, -size * 0.2, 0, 0, -size, size * 0.4, 0],
        [size * 0.8, -size * 0.4, size * 0.8, size * 0.5, 0, size],
      ),
      paper,
    )
  },
  soil: (pen, size) => {
    fill(pen, polygon(-size, size * 0.7, -size * 0.3, -size * 0.7, size * 0.2, size * 0.7), paper)
    fill(pen, polygon(0, size * 0.7, size * 0.5, -size * 0.2, size, size * 0.7), paper)
  },
}

/** What grows on a fairy's head. */
const crests: Readonly<Record<Element, (pen: Pen, colour: string) => void>> = {
  gold: (pen, colour) => {
    put(pen, polygon(-7, -34, -8, -42, -3, -38, 0, -45, 3, -38, 8, -42, 7, -34), colour)
  },
  wood: (pen, colour) => {
    draw(pen, curve(0, -34, 1, -39, 0, -42), moss, 2)
    put(pen, circle(-4, -42, 5, 2.6, 0.5), colour)
    put(pen, circle(5, -43, 5, 2.6, -0.5), colour)
  },
  water: (pen, colour) => {
    put(pen, polygon(-6, -33, -7, -38, -3, -41, 1, -48, 3, -41, 7, -37, 6, -33), colour)
  },
  fire: (pen, colour) => {
    put(pen, polygon(-8, -32, -9, -40, -5, -38, -3, -47, 1, -40, 5, -46, 8, -37, 8, -32), colour)
    fill(pen, polygon(-4, -33, -2, -40, 1, -36, 3, -40, 4, -33), danger)
  },
  soil: (pen, colour) => {
    put(pen, circle(-5, -37, 4.6, 4), colour)
    put(pen, circle(3, -39, 6, 5), light(colour, 0.2))
    put(pen, circle(8, -35, 3, 2.6), colour)
  },
}

/** A pupil with wings. `casts`: it sends something out. */
const fairy = (element: Element, casts = false): Shot =>
  standing(
    [112, 116],
    (pen, time) => {
      const colour = elements[element]
      const flap = wave(time)
      // Moves the whole fairy, as it comes before any drawing. The offset of a quarter keeps the
      // bobbing out of step with the wings.
      pen.translate(0, -3 + wave(time, 0.25) * 1.2)
      for (const side of [-1, 1])
        at(pen, side * 3, -17, side * (24 + flap * 20), () => {
          put(pen, circle(side * 11, -4, 11, 5), mix(colour, '#FFFFFF', 0.7))
          put(pen, circle(side * 8, 5, 7, 3.6, side * 0.4), mix(colour, '#FFFFFF', 0.55))
          fill(pen, circle(side * 12, -4.6, 6, 1.6), '#FFFFFF')
        })
      // The legs start at -7, under the hem at -5, and the gown painted afterwards hides their
      // tops. A casting fairy holds them at length 8; otherwise they stretch and shrink round 6
      // with the wings.
      const feet = casts ? 4 : 2 + flap
      for (const x of [-3, 3]) put(pen, box(x - 1.6, -7, 3.2, 4 + feet, 1.6), wine)
      const gown = polygon(-4, -20, 4, -20, 9, -5, -9, -5)
      put(pen, gown, colour)
      inside(pen, gown, () => {
        fill(pen, polygon(-12, -22, -3, -22, -5, 0, -14, 0), shade(colour))
        fill(pen, box(-12, -8, 24, 1.6), paper)
      })
      for (const side of [-1, 1]) {
        const up = casts ? -31 : -11
        // The same stroke twice, 4.6 wide in the line colour and 2.8 in the gown's, leaves an
        // outline of 0.9 on either side.
        draw(pen, curve(side * 4, -18, side * 10, casts ? -20 : -16, side * 11, up), line, 4.6)
        draw(pen, curve(side * 4, -18, side * 10, casts ? -20 : -16, side * 11, up), colour, 2.8)
        fill(pen, circle(side * 11, up, 2), skin)
      }
      // Must come before the head: the crests root at y -32 to -34, below the top of the head at
      // -35.6, so the head covers where they begin.
      crests[element](pen, colour)
      const head = circle(0, -27, 9.4, 8.6)
      put(pen, head, skin)
      inside(pen, head, () => {
        fill(pen, polygon(-11, -37, 11, -37, 11, -30, 5, -32.6, 0, -30, -5, -32.6, -11, -29), shade(colour))
      })
      pen.fillStyle = line
      if (casts) {
        for (const x of [-5, 3]) pen.fillRect(x, -28, 2, 4)
        fill(pen, circle(0, -21.8, 1.8, 1.6), wine)
      } else {
        for (const x of [-5, 3]) pen.fillRect(x, -27, 2, 3)
        pen.fillRect(-1, -22, 2, 1)
      }
      // The colour is set anew because the pen still holds that of the eyes or mouth. The cheeks
      // run from -8 to -5.6 and from 5.6 to 8, alike on both sides.
      pen.fillStyle = rose
      for (const x of [-8, 5.6]) pen.fillRect(x, -23.6, 2.4, 1)
    },
    { frames: 4, speed: 4 },
  )

/** A ball of glass with the sign of an element in it. */
const ball = (element: Element): Shot =>
  painted(
    [52, 52],
    (pen, time) => {
      const colour = elements[element]
      const glass = circle(0, 0, 9.4)
      put(pen, glass, colour)
      inside(pen, glass, () => {
        // Shade first, then a disc of the plain colour up and to the left: what is left over is a
        // dark crescent at the lower right.
        fill(pen, circle(3, 4, 8.6), shade(colour))
        fill(pen, circle(-1, -1, 7), colour)
      })
      marks[element](pen, 4)
      fill(pen, circle(-4 + wave(time) * 0.8, -5, 2, 1.3, -0.6), '#FFFFFF')
    },
    { frames: 4, speed: 8 },
  )

/** Over her head: the element that is on. */
const sign = (element: Element): Shot =>
  painted([64, 64], pen => {
    const colour = elements[element]
    // The rays begin at 9, inside the disc of radius 11 painted next, so only their outer ends
    // stick out.
    for (let i = 0; i < 8; i++) at(pen, 0, 0, i * 45, () => fill(pen, polygon(-3, -9, 0, -15, 3, -9), danger))
    put(pen, circle(0, 0, 11), colour)
    draw(pen, circle(0, 0, 8.8), light(colour, 0.5), 1)
    marks[element](pen, 5.4)
  })

/**
 * A flat list of x and y by turns, so corner i stands at places 2i and 2i + 1.
 */
const corners = cornersOf(outlines.crystal)
const crystal = polygon(...corners)
const facets = [elements.gold, elements.wood, elements.water, elements.fire, elements.soil, lilac]

/** Every side another colour; they run round it. */
const gem = painted(
  [120, 180],
  (pen, time) => {
    put(pen, crystal, lilac)
    inside(pen, crystal, () => {
      const sides = corners.length / 2
      for (let i = 0; i < sides; i++) {
        const [x, y] = corners.slice(2 * i) as [number, number]
        // The remainder joins the last corner to the first. With seven corners the list would have
        // 14 numbers, and side 6 would go on to place 14 % 14 = 0.
        const next = (2 * i + 2) % corners.length
        // Six pictures, six colours: each picture moves the colours on by one side, and after six
        // they are back where they began. Side 2 in picture 5 takes facet (2 + 5) % 6 = 1. The
        // factor 6, the number of frames and the length of facets belong together.
        const colour = facets[(i + Math.floor(time * 6)) % facets.length]!
        // The brightness goes by the side and not by the colour, so the light seems to stand still
        // while the colours run.
        const tone = light(colour, i < 2 ? 0.6 : i < 4 ? 0.25 : 0.4)
        fill(pen, polygon(-4, -4, x, y, corners[next]!, corners[next + 1]!), tone)
      }
      fill(pen, polygon(-4, -4, -1, -38.5, -14, -14), '#FFFFFF')
      draw(pen, curve(-4, -4, -10, 12, -4, 39), fade(paper, 0.9), 1)
    })
  },
  { frames: 6, speed: 7 },
)

/** Frost over the gem: no blow gets through. */
const gemCase = painted([120, 180], pen => {
  const glass = mix(slate, lilac, 0.3)
  put(pen, crystal, glass)
  inside(pen, crystal, () => {
    // These facets meet at (-4, -4), as those of gem do. Their corners are plain numbers and don't
    // follow a change to the crystal's outline; only the clip does.
    fill(pen, polygon(-4, -4, -1, -38.5, 15, -16.5, 19, 8.5), shade(glass))
    fill(pen, polygon(-4, -4, -23, 0.5, -18, 23.5), light(glass, 0.25))
    fill(pen, polygon(-4, -4, -18, 23.5, -4, 39.5, 19, 8.5), shade(glass, 2))
    fill(pen, polygon(-8, -8, -2, -32, -3, -10), light(glass, 0.5))
  })
})

/** The strap round it, and its lock. */
const gemStrap = painted([140, 120], pen => {
  for (const turn of [-20, 24])
    at(pen, 0, 0, turn, () => {
      put(pen, box(-27, -3, 54, 6, 2), brass)
      // Rivets at -22, -13, -4, 5, 14 and 23, within a strap that reaches 27 either way.
      for (let x = -22; x < 26; x += 9) fill(pen, circle(x, 0, 1.3), light(brass, 0.5))
    })
  draw(pen, circle(0, -5, 5, 6), line, 4.4)
  draw(pen, circle(0, -5, 5, 6), slate, 2.6)
  // The body of the lock covers the lower half of the ring above, which turns it into a shackle,
  // and also the place where the straps cross.
  put(pen, box(-9, -5, 18, 15, 3), elements.gold)
  fill(pen, circle(0, 1, 2.2), line)
  fill(pen, box(-1, 1, 2, 6), line)
})

/** A card that hangs from the gem. */
const gemCard = painted([80, 200], pen => {
  draw(pen, curve(-8, 24, 0, 36, 0, 33), brass, 1.4)
  draw(pen, curve(8, 24, 0, 36, 0, 33), brass, 1.4)
  at(pen, 0, 39, -6, () => {
    put(pen, box(-14, -5, 28, 11, 2), paper)
    pen.fillStyle = wine
    for (const [x, y, wide] of [
      [-10, -2, 12],
      [4, -2, 6],
      [-10, 2, 7],
      [-1, 2, 11],
    ] as const)
      pen.fillRect(x, y, wide, 1)
  })
})

const bubble = (radius: number, colour: string) => (pen: Pen, time: number) => {
  draw(pen, circle(0, 0, radius), colour, 2.4)
  draw(pen, circle(0, 0, radius - 2.6), light(colour, 0.5), 1)
  // Beads 72 degrees apart, and one run of time takes a bead as far as the next one's place. The
  // loop looks up one element colour per bead, so the palette must hold at least five.
  for (let i = 0; i < 5; i++) {
    const turn = ((i + time) / 5) * Math.PI * 2
    const [x, y] = [Math.cos(turn) * radius, Math.sin(turn) * radius]
    fill(pen, circle(x, y, 2.6), Object.values(elements)[i]!)
  }
}

const thorn = (colour: string, tip: string) =>
  painted([48, 232], pen => {
    // its point is its place, and it falls point first
    const shape = polygon(-8, -55, 8, -55, 9, -30, 0, 0, -9, -30)
    draw(pen, shape, danger, 3)
    fill(pen, shape, colour)
    inside(pen, shape, () => {
      fill(pen, polygon(1, -60, 12, -60, 12, 0, 0, 0), shade(colour))
      for (const y of [-48, -38, -28]) draw(pen, curve(-9, y, 0, y + 5, 9, y), shade(colour), 1.6)
      // Begins a little beyond the point and is cut off by the clip. The thorn that only warns
      // gets a paper tip, the one that strikes a tip in the danger colour.
      fill(pen, polygon(-4, -12, 0, 2, 4, -12), tip)
    })
    for (const [x, y, side] of [
      [-8, -44, -1],
      [8, -36, 1],
    ] as const)
      fill(pen, polygon(x, y, x + side * 5, y + 7, x, y + 7), danger)
  })

/** A trunk with rings, bark, a few leaves and a face. */
const trunk = standing([124, 132], pen => {
  const wood = box(-25, -58, 50, 57, 6)
  put(pen, wood, bark)
  inside(pen, wood, () => {
    fill(pen, box(10, -60, 20, 64), shade(bark))
    for (const x of [-18, -9, 3, 14]) draw(pen, curve(x, -52, x + 3, -30, x - 1, -2), shade(bark), 1.4)
  })
  // The cut face is as wide as the trunk and hides its straight upper edge; the rings inside keep
  // nearly the same flatness.
  put(pen, circle(0, -57, 25, 6), '#E0B98A')
  draw(pen, circle(0, -57, 16, 3.6), '#B98A5A', 1.2)
  draw(pen, circle(0, -57, 7, 1.6), '#B98A5A', 1.2)
  // Outside the clip, since these leaves stick out past the bark at 25.
  for (const [x, y, turn] of [
    [-26, -40, 0.6],
    [27, -26, -0.6],
    [-25, -16, 0.2],
  ] as const)
    put(pen, circle(x, y, 5, 2.6, turn), elements.wood)
  pen.fillStyle = line
  for (const x of [-9, 6]) pen.fillRect(x, -32, 4, 1.4)
  fill(pen, circle(0, -24, 2.4, 1.6), line)
})

const needle = shaped(outlines.iceNeedle, ice, {}, pen => {
  fill(pen, polygon(0, -36, 9, -2, 0, 35), shade(ice))
  fill(pen, polygon(-6, -4, -1, -28, -1, 4), '#FFFFFF')
})

/** Splinters round a seed that glows. */
const iceFlower = painted(
  [112, 128],
  (pen, time) => {
    // Called twice: once larger in the danger colour for the rim, then at true size. With grow 1.6
    // a long petal reaches 27 + 1.6 + 1.6 = 30.2 instead of 27, so the rim shows round it.
    const petals = (grow: number, colour: (i: number) => string) => {
      for (let i = 0; i < 7; i++)
        at(pen, -1, 0, i * 51.4 + 8, () => {
          const long = (i % 2 ? 22 : 27) + grow
          fill(pen, polygon(-5 - grow, -5, -2, -long, 1, -long - grow, 5 + grow, -8, 0, 0), colour(i))
        })
    }
    petals(1.6, () => danger)
    petals(0, i => (i % 2 ? ice : light(ice, 0.5)))
    for (let i = 0; i < 7; i++)
      at(pen, -1, 0, i * 51.4 + 8, () => draw(pen, curve(0, -5, -1, -12, -1, -18), '#FFFFFF', 1.2))
    // Both discs swell by the same amount, so the ring of snow stays 3.4 wide.
    put(pen, circle(-1, 0, 6.4 + wave(time) * 0.8), snow)
    fill(pen, circle(-1, 0, 3 + wave(time) * 0.8), danger)
  },
  { frames: 4, speed: 7 },
)

/** It flies to the left, edge first, and its flames are late. */
const crescent = (edge: string, heart: string) =>
  painted(
    [320, 208],
    (pen, time) => {
      // One closed path: the front edge runs from top to bottom, then the tongues lead back up.
      // They have to be added from the bottom, y 36 to -36, or the path would cross itself.
      const blade = (grow: number, colour: string) => {
        pen.beginPath()
        pen.moveTo(-32 + grow, -49 - grow)
        pen.bezierCurveTo(-66 - grow, -40, -77 - grow, -16, -77 - grow, -1)
        pen.bezierCurveTo(-77 - grow, 14, -66 - grow, 36, -32 + grow, 47 + grow)
        // tongues, each with its own haste
        for (let i = 0; i < 5; i++) {
          const y = 36 - i * 18
          // The middle tongue is 14 long at rest, its neighbours 7, and the outer two hardly leave
          // the blade until the wave pushes them out.
          const long = 14 + wave(time, i * 0.37) * 8 - Math.abs(i - 2) * 7
          pen.lineTo(long + grow * 2, y + 3)
          pen.lineTo(-30 + Math.abs(i - 2) * 3, y - 9)
        }
        pen.closePath()
        pen.fillStyle = colour
        pen.fill()
      }
      blade(1.8, danger)
      blade(0, edge)
      for (const [share, tone] of [
        [0.74, heart],
        [0.46, light(heart, 0.6)],
      ] as const) {
        pen.save()
        // Scaling draws the blade towards 0, 0, so it is pushed left again. At 0.74 the shift is
        // 8.2 and the front lies near -65; at 0.46 it is 13.8 and near -49, both behind the outer
        // edge at -77. Save and restore keep the two scales from multiplying.
        pen.translate(-20 * (1 - share) - 3, 0)
        pen.scale(share, share)
        blade(0, tone)
        pen.restore()
      }
    },
    { frames: 6, speed: 3 },
  )

const fireball = painted(
  [80, 96],
  (pen, time) => {
    // turned by three quarters when it falls: its tail points up there
    const beat = wave(time)
    // The beat is added to one tail and taken from the other, so one stretches while the other
    // shrinks. The larger flame behind serves as rim.
    const flame = (grow: number, colour: string) =>
      fill(
        pen,
        polygon(
          [-16 - grow, 0, -8, -11 - grow, 4, -11 - grow, 20 + beat * 2 + grow, -5, 12, -1],
          [22 - beat * 2 + grow, 5, 4, 11 + grow, -8, 11 + grow],
        ),
        colour,
      )
    flame(1.6, danger)
    flame(0, elements.fire)
    fill(pen, circle(-5, 0, 8, 7), '#F5B942')
    fill(pen, circle(-7, 0, 4, 3.6), '#FFFFFF')
  },
  { frames: 4, speed: 4, anchorY: 0.76 },
)

const healingOrb = orb(60, elements.gold, { rim: paper }, (pen, radius, time) => {
  // Four rays turn by 90 degrees in a run of time, so the end fits the beginning. Their tips stand
  // 5 beyond the orb, and the white disc covers their feet.
  for (let i = 0; i < 4; i++)
    at(pen, 0, 0, i * 90 + time * 90, () => fill(pen, polygon(-2.4, -3, 0, -radius - 5, 2.4, -3), danger))
  fill(pen, circle(0, 0, radius * 0.46), '#FFFFFF')
})

const rock = spinning(
  painted([84, 84], pen => {
    const block = polygon(...cornersOf(outlines.rollingStone))
    draw(pen, block, danger, 2.4)
    fill(pen, block, elements.soil)
    inside(pen, block, () => {
      fill(pen, circle(5, 7, 17), shade(elements.soil))
      fill(pen, circle(-2, -2, 14), elements.soil)
      fill(pen, polygon(-12, -10, -2, -15, 2, -8, -7, -4), light(elements.soil, 0.35))
      draw(pen, curve(2, 2, 8, 0, 10, 8), shade(elements.soil, 2), 1.6)
      draw(pen, curve(-10, 6, -4, 8, -3, 14), shade(elements.soil, 2), 1.6)
    })
  }),
)

/** How high the flames are in each of the first pictures, and in all others: never lower than what strikes. */
const flares = [100, 160, 195, 230, 265, 300, 316]
/**
 * Flares count in twice the pen's units: the fire tongue is 166 high at full size, so the first
 * picture gives 166 * 100 / 332 = 50.
 */
const highest = 332
const flarePictures = 20

const pillar = standing(
  [120, 344],
  (pen, time) => {
    // Rounding matters, because time * 20 may miss a whole number by a hair, and a broken index
    // finds nothing. From the eighth picture on nothing is found on purpose, and the full height
    // holds.
    const grown = (flares[Math.round(time * flarePictures)] ?? highest) / highest
    // Stays 0 up to time 0.6 and then climbs to 1. It thins the flames but doesn't lower them: at
    // 0.8 they are half as wide.
    const dies = Math.max(0, (time - 0.6) / 0.4)
    // The seed depends on time alone. Pictures 1 and 2, at 0.05 and 0.1, both round to 1 and so
    // share their sways.
    const chance = dice(7 + Math.round(time * 13))
    const steps = 9
    // Rolled once for all four tongues, so the inner flames bend with the outer. The first is 0,
    // which keeps the foot in place.
    const sways = Array.from({ length: steps + 1 }, (_, i) => (i ? (chance() - 0.5) * 7 : 0))
    const tongue = (half: number, high: number, colour: string) => {
      const side = (i: number, sign: number) => {
        // Odd steps stick out by 2 and even ones draw in by 1.4, which makes the edge ragged. With
        // half 24, step 3 is about 21.9 wide and step 4 about 16. The last step has no width, so
        // both sides meet in a tip.
        const wide = Math.max(0, half * (1 - (i / steps) ** 1.6) + (i % 2 ? 2 : -1.4))
        pen.lineTo(sways[i]! * (i / steps) * 1.6 + sign * (i === steps ? 0 : wide), (-high * i) / steps)
      }
      pen.beginPath()
      // Up the left side, then down the right: reversed, the outline would cross itself. The first
      // lineTo after beginPath only sets the starting point.
      for (let i = 0; i <= steps; i++) side(i, -1)
      for (let i = steps; i >= 0; i--) side(i, 1)
      pen.fillStyle = colour
      pen.fill()
    }
    const thin = 1 - dies
    if (thin <= 0.05) return
    tongue(25 * thin + 1.6, 168 * grown + 2, danger)
    tongue(24 * thin, 166 * grown, elements.fire)
    tongue(17 * thin, 132 * grown, '#F5B942')
    tongue(9 * thin, 90 * grown, '#FFFFFF')
  },
  { frames: flarePictures, speed: 6, once: true, outline: false },
)

/** It comes out of the floor with its point, which is its place. */
const spike = painted([72, 448], pen => {
  const root = polygon(0, 0, 9, 22, 13, 110, -13, 110, -9, 22)
  draw(pen, root, danger, 3)
  fill(pen, root, bark)
  inside(pen, root, () => {
    fill(pen, polygon(3, 0, 20, 0, 20, 112, 5, 112), shade(bark))
    for (const y of [26, 44, 62, 80, 98]) draw(pen, curve(-12, y, 0, y + 7, 12, y), shade(bark), 1.6)
    fill(pen, polygon(0, -2, 5, 14, -5, 14), danger)
  })
  for (const [y, side] of [
    [34, 1],
    [54, -1],
    [76, 1],
    [94, -1],
  ] as const) {
    // Painted after the clip has ended, so the leaves can stand out from the root. Side mirrors
    // them.
    put(pen, polygon(side * 9, y, side * 16, y - 8, side * 11, y + 6), elements.wood)
  }
})

const mark = painted(
  [64, 44],
  (pen, time) => {
    // Lifts the tip and the notch below it together, so the arrow keeps its thickness while its
    // feet stay at 0.
    const up = Math.abs(wave(time / 2)) * 3
    fill(pen, polygon(-11, 0, 0, -11 - up, 11, 0, 5, 0, 0, -5 - up, -5, 0), time < 0.5 ? danger : alarm)
    fill(pen, box(-13, 1, 26, 2), time < 0.5 ? alarm : danger)
  },
  { frames: 4, speed: 6 },
)

/**
 * The prefix and the element's key make the name, such as durod_ball_ and fire. Object.keys gives
 * plain strings, hence the cast.
 */
const each = (name: string, paint: (element: Element) => Shot): Shots =>
  Object.fromEntries(Object.keys(elements).map(element => [name + element, paint(element as Element)]))

/** What Durod's five elements send out, and her fairies. */
export const durodsThings: Shots = {
  ...each('durod_fairy_', element => fairy(element)),
  ...each('durod_fairy_cast_', element => fairy(element, true)),
  ...each('durod_ball_', ball),
  ...each('durod_attack_mode_', sign),
  durod_gem: gem,
  durod_gem_case: gemCase,
  durod_gem_strap: gemStrap,
  durod_gem_card: gemCard,
  durod_shield: painted([180, 180], bubble(41, mix(night, lilac, 0.7)), { frames: 5, speed: 9 }),
  durod_shield_upper: painted(
    [176, 176],
    pen => {
      // Its radius of 40 keeps it just within the bubble of durod_shield, drawn at 41.
      fill(pen, circle(0, 0, 40), lilac)
      fill(pen, circle(-12, -14, 16, 12, -0.7), '#FFFFFF')
    },
    { outline: false },
  ),
  durod_fairy_wood_spike_ready: thorn(mix(elements.wood, paperShade, 0.3), paper),
  durod_fairy_wood_spike: thorn(elements.wood, danger),
  durod_fairy_wood_trunk: trunk,
  durod_fairy_water_needle: needle,
  durod_fairy_water_ice_flower: iceFlower,
  durod_fairy_fire_prop: crescent(elements.fire, '#F5B942'),
  durod_fairy_fire_prop_back: crescent(rose, '#FFFFFF'),
  durod_fairy_fire_region: fireball,
  durod_attack_gold: healingOrb,
  durod_stone: rock,
  durod_fire_flame: pillar,
  durod_wood: spike,
  durod_wood_mark: mark,
}
