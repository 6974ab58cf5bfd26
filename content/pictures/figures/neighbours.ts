/*
 * Turns short descriptions of people, made of colours, widths and a few drawing callbacks, into
 * figures that the body code can pose and draw. One function builds the common trunk and head, and
 * the callbacks add what sets a person apart, each at a fixed point in the painting order, so
 * later layers cover earlier ones. Nothing is painted when the module loads; the callbacks run
 * when a figure is drawn. The trunk is drawn upwards from its lower end, so heights are negative
 * and the hem lies at a positive y. The finished figures are gathered in a table at the end.
 */
import type { Pen } from '../kit/canvas.ts'
import {
  blush,
  brass,
  deep,
  elements,
  gold,
  leaf,
  light,
  mix,
  moss,
  paper,
  paperShade,
  rose,
  shade,
  skin,
  slate,
  stone,
  teal,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { type Figure, heroic, type Measures } from './body.ts'
import { drawFace, type FaceLook } from './face.ts'
import type { Pose } from './poses.ts'

/** A grown neighbour: longer than the heroine, built round one simple shape. */
const grown: Measures = {
  ...heroic,
  thigh: 8.5,
  shin: 8.5,
  trunk: 16,
  upperArm: 7,
  forearm: 7,
  armThick: 4.4,
}

/**
 * What a person needs beyond the common build. The callbacks are optional and draw in the
 * coordinates of the part they belong to: `over` in those of the trunk, `hat`, `beard` and
 * `hairBehind` in those of the head.
 */
export interface Neighbour {
  measures?: Measures
  coat: string
  front: string
  legs: string
  shoes: string
  hair: string
  /**
   * Colours both face and hands; the palette's skin when left out.
   */
  skin?: string
  /** Half the width of shoulders and hem. */
  shoulders: number
  hem: number
  /**
   * How far the coat hangs below the trunk's origin. The hem's middle dips one unit farther, since
   * its curve is pulled towards long + 2.
   */
  long: number
  /**
   * Painted last on the head, after face and beard, which is why spectacles can be drawn here too.
   */
  hat?(pen: Pen): void
  hairBehind?(pen: Pen, pose: Pose): void
  beard?(pen: Pen): void
  /**
   * Clipped to the outline of the coat, so stripes and belts may be drawn wider than the body.
   */
  over?(pen: Pen): void
  behind?(pen: Pen): void
  face?: Partial<FaceLook>
  /**
   * Stays undefined on the figure when left out, whereas `behind` and `headBehind` become
   * functions that do nothing.
   */
  held?(pen: Pen): void
}

/**
 * Builds the figure around one outline, used first to paint the coat and then to clip what lies on
 * it. `look` is read again while drawing, so it must not be changed afterwards.
 */
export function neighbour(look: Neighbour): Figure {
  const measures = look.measures ?? grown
  const { trunk } = measures
  const body: Shape = pen => {
    pen.beginPath()
    pen.moveTo(-look.shoulders, -trunk)
    pen.lineTo(look.shoulders, -trunk)
    // The side bulges towards a point a little outside the hem. For granny, with hem 13 and trunk
    // 16, that point is (13.65, -6.4).
    pen.quadraticCurveTo(look.hem * 1.05, -trunk * 0.4, look.hem, look.long)
    pen.quadraticCurveTo(0, look.long + 2, -look.hem, look.long)
    pen.quadraticCurveTo(-look.hem * 1.05, -trunk * 0.4, -look.shoulders, -trunk)
    pen.closePath()
  }
  const face = look.skin ?? skin
  return {
    measures,
    sleeve: look.coat,
    hand: face,
    leg: look.legs,
    shoe: look.shoes,
    behind: pen => look.behind?.(pen),
    trunk(pen) {
      put(pen, body, look.coat)
      inside(pen, body, () => {
        pen.fillStyle = shade(look.coat)
        // Shadow down the left side. With hem 10 it runs from -12 to -6.5, and the clip trims it
        // to the coat.
        pen.fillRect(-look.hem * 1.2, -trunk - 2, look.hem * 0.55, trunk + look.long + 6)
        pen.fillStyle = look.front
        pen.beginPath()
        // The front panel sits right of the middle, as the figure faces right. An end angle of 7
        // is more than a full turn, so canvas draws the whole ellipse.
        pen.ellipse(look.hem * 0.35, -trunk * 0.15, look.hem * 0.62, trunk * 0.72, 0, 0, 7)
        pen.fill()
        look.over?.(pen)
      })
    },
    headBehind: (pen, pose) => look.hairBehind?.(pen, pose),
    head(pen, pose) {
      const skull = circle(0, -8.2, 8.6, 8.2)
      // The whole skull is filled with hair first; shadow, face and fringe then go on top inside
      // the clip. The order matters, because the face would cover the fringe if it came later.
      put(pen, skull, look.hair)
      inside(pen, skull, () => {
        pen.fillStyle = shade(look.hair)
        pen.beginPath()
        pen.ellipse(-9, -4, 4.4, 8, 0.3, 0, 7)
        pen.fill()
        pen.fillStyle = face
        pen.beginPath()
        // Reaches x 10.8, past the skull's edge at 8.6, and the clip cuts it there, so the face
        // meets the outline in front while hair remains behind.
        pen.ellipse(2.8, -5.6, 8, 7, 0, 0, 7)
        pen.fill()
        pen.fillStyle = look.hair
        pen.beginPath()
        pen.moveTo(-10, -18)
        pen.lineTo(12, -18)
        pen.lineTo(10, -9.6)
        pen.quadraticCurveTo(4, -12.4, -1, -10)
        pen.quadraticCurveTo(-3.4, -7, -4, -2)
        pen.lineTo(-10, -2)
        pen.fill()
      })
      // A person's `face` can override the position as well as the look. The expression of the
      // pose still comes first, since drawFace reads pose.eyes and pose.mouth before these.
      drawFace(pen, pose, { x: -1, y: -7.6, ...look.face })
      look.beard?.(pen)
      look.hat?.(pen)
    },
    held: look.held && (pen => look.held!(pen)),
  }
}

/** Granny Brine: barrel-shaped, with a sou'wester and knitting needles. */
export const granny = neighbour({
  measures: { ...heroic, thigh: 4.6, shin: 4.6, trunk: 16, upperArm: 6.4, forearm: 6.4, armThick: 5 },
  coat: gold,
  front: light(gold, 0.28),
  legs: slate,
  shoes: deep,
  hair: '#EDE6F2',
  shoulders: 7,
  hem: 13,
  long: 4,
  face: { eyes: 'half', mouth: 'flat', blush: blush },
  over(pen) {
    pen.fillStyle = brass
    for (const y of [-11, -5, 1]) pen.fillRect(3, y, 2, 2)
    pen.fillRect(-14, 2.4, 30, 1.4)
  },
  hairBehind: pen => put(pen, circle(-8.4, -4, 4.4), '#EDE6F2'),
  hat(pen) {
    put(pen, circle(-1.4, -12.2, 12.4, 3.4, -0.14), shade(gold))
    const crown: Shape = p => {
      p.beginPath()
      p.moveTo(-8.4, -12)
      p.bezierCurveTo(-8.4, -21.5, 8, -21.5, 8, -13)
      p.closePath()
    }
    put(pen, crown, gold)
    inside(pen, crown, () => {
      pen.fillStyle = light(gold, 0.4)
      pen.fillRect(-4, -18, 5, 1.6)
    })
    // two needles through the bun
    for (const turn of [-0.5, 0.1]) {
      pen.save()
      // Same point as the centre of the bun in hairBehind, so the needles turn about it; if the
      // bun moves, this has to move too. The save and restore around it keep the second needle
      // from adding its turn to the first.
      pen.translate(-8.4, -4)
      pen.rotate(turn)
      pen.fillStyle = wine
      pen.fillRect(-0.7, -12, 1.5, 13)
      pen.fillStyle = rose
      pen.fillRect(-1.4, -13.6, 3, 2.6)
      pen.restore()
    }
  },
})

/** The baker: round and floury. */
const baker = neighbour({
  coat: '#9C6B57',
  front: paper,
  legs: slate,
  shoes: '#7E4F3E',
  hair: '#7E4F3E',
  shoulders: 5.6,
  hem: 10.5,
  long: 2,
  face: { eyes: 'half', mouth: 'smile' },
  over(pen) {
    pen.fillStyle = paperShade
    pen.fillRect(-12, -5, 26, 1.6)
  },
  beard(pen) {
    pen.fillStyle = '#7E4F3E'
    pen.beginPath()
    pen.ellipse(3.4, -2.5, 4, 1.5, 0, 0, 7)
    pen.fill()
  },
  hat(pen) {
    put(pen, circle(-0.4, -15.6, 9.4, 3.6, -0.1), paper)
  },
})

/** The schoolmistress: a tall thin pear with a green hat and a book. */
const teacher = neighbour({
  measures: { ...grown, trunk: 17 },
  coat: moss,
  front: leaf,
  legs: paperShade,
  shoes: wine,
  hair: '#D98A4E',
  shoulders: 4.4,
  hem: 8.6,
  long: 9,
  face: { mouth: 'smile', iris: moss },
  hairBehind: pen => put(pen, circle(-8, -10, 4.6), '#D98A4E'),
  over(pen) {
    pen.fillStyle = paper
    pen.fillRect(-3, -17, 9, 3)
    pen.fillStyle = gold
    pen.fillRect(0.6, -13.6, 2, 2)
  },
  hat(pen) {
    put(pen, circle(0, -14.4, 11, 2.4, -0.1), moss)
    put(pen, polygon(-6, -15, -4, -21, 5, -21.6, 7, -15.4), moss)
    pen.fillStyle = rose
    pen.fillRect(-5.4, -17, 12, 1.6)
    // spectacles
    pen.strokeStyle = brass
    pen.lineWidth = 0.9
    // Lenses centred on the eyes: these start at x -1 and 5 and are two wide, giving 0 and 6, and
    // four high from -7.6, giving -5.6.
    for (const x of [0, 6]) {
      pen.beginPath()
      pen.arc(x, -5.6, 2.9, 0, 7)
      pen.stroke()
    }
  },
})

/** The lamplighter's boy, in a nightcap. */
const boy = neighbour({
  measures: { ...heroic, trunk: 12, thigh: 6.4, shin: 6.4 },
  coat: teal,
  front: light(teal, 0.35),
  legs: '#7A5C78',
  shoes: '#5C3A4A',
  hair: '#F2C76A',
  shoulders: 4.4,
  hem: 6.6,
  long: 2,
  face: { mouth: 'grin', iris: deep },
  over(pen) {
    pen.fillStyle = paper
    for (const y of [-9, -5, -1]) pen.fillRect(-8, y, 18, 1.6)
  },
  hat(pen) {
    const cap: Shape = p => {
      p.beginPath()
      p.moveTo(-8.6, -11)
      p.bezierCurveTo(-7, -22, 6, -22, 8.4, -12.6)
      p.lineTo(7, -11.8)
      p.lineTo(-8, -9.6)
      p.closePath()
    }
    // The hanging end comes before the cap, which then covers the place where they join.
    put(pen, polygon(-2, -18, -10, -21, -16, -12, -13, -10, -8, -15, -4, -13), mix(wine, rose, 0.3))
    put(pen, cap, mix(wine, rose, 0.3))
    put(pen, circle(-14.6, -9.6, 2.7), paper)
    inside(pen, cap, () => {
      pen.fillStyle = blush
      pen.fillRect(-10, -15.4, 20, 1.8)
    })
    pen.fillStyle = stone
  },
})

/** The fishwife. */
const fishwife = neighbour({
  coat: '#6F93B8',
  front: paper,
  legs: paperShade,
  shoes: slate,
  hair: '#5C3A4A',
  shoulders: 5.4,
  hem: 11,
  long: 8,
  face: { mouth: 'open', iris: moss },
  hairBehind: pen => put(pen, circle(-2, -18, 4.6, 4), '#5C3A4A'),
  over(pen) {
    pen.fillStyle = rose
    pen.fillRect(2, -8, 5, 3)
  },
  hat(pen) {
    put(pen, polygon(-9.4, -9, -8, -16, 4, -18, 9, -12.6, 0, -13), rose)
  },
})

/** The night watchman. */
const watchman = neighbour({
  coat: '#4C4A78',
  front: '#5E5C8E',
  legs: '#3A3355',
  shoes: '#3A2A3A',
  hair: '#8C8AA3',
  shoulders: 6,
  hem: 9.4,
  long: 6,
  face: { eyes: 'half', mouth: 'flat' },
  over(pen) {
    pen.fillStyle = gold
    for (const y of [-12, -7, -2]) pen.fillRect(3, y, 2, 2)
    pen.fillStyle = brass
    pen.fillRect(-12, -4.6, 24, 2)
  },
  beard(pen) {
    pen.fillStyle = '#8C8AA3'
    pen.beginPath()
    pen.ellipse(3.2, -0.8, 5.4, 3.2, 0, 0, 7)
    pen.fill()
  },
  hat(pen) {
    put(pen, polygon(-7, -13, -7.6, -21, 8, -21.6, 7.6, -13.6), '#4C4A78')
    put(pen, polygon(-9, -12, -7, -14.6, 9, -15, 12, -11.6), '#3A3355')
    pen.fillStyle = gold
    pen.fillRect(0.4, -18.6, 2.6, 2.6)
  },
})

/** The florist's girl. */
const florist = neighbour({
  measures: { ...heroic, trunk: 13 },
  coat: '#E58FA8',
  front: light('#E58FA8', 0.35),
  legs: paper,
  shoes: moss,
  hair: '#B9603A',
  shoulders: 4.2,
  hem: 9,
  long: 5,
  face: { mouth: 'smile', iris: moss },
  hairBehind(pen) {
    // The steps of 6 and 5 are smaller than a curl's width of 7.2, so the three overlap into one
    // lock.
    for (const y of [-9, -3, 2]) put(pen, circle(-9, y, 3.6), '#B9603A')
  },
  hat(pen) {
    for (const [x, y, colour] of [
      [-6, -15, rose],
      [-1, -17, paper],
      [4, -16.6, gold],
      [8, -14, rose],
    ] as const)
      put(pen, circle(x, y, 2.6), colour)
  },
})

/** The author, with ink on both sleeves. */
const author = neighbour({
  coat: '#A98BC9',
  front: paper,
  legs: '#5C4A6E',
  shoes: '#3B2F55',
  hair: '#4A3B5C',
  shoulders: 4.6,
  hem: 7.6,
  long: 3,
  face: { eyes: 'wide', mouth: 'wavy' },
  over(pen) {
    pen.fillStyle = '#2A2350'
    pen.fillRect(-7, -4, 3, 4)
    pen.fillRect(4, -9, 2, 3)
  },
  hat(pen) {
    // ruffled hair
    put(pen, polygon(-8, -13, -9, -20, -4, -16, -2, -22, 2, -17, 7, -21, 7, -13), '#4A3B5C')
    pen.strokeStyle = paper
    pen.lineWidth = 1.6
    pen.beginPath()
    pen.moveTo(-9, -9)
    pen.lineTo(-14, -19)
    pen.stroke()
  },
})

/** Volmira: gold bun, two sparking pins, a bath towel worn as a gown. */
const volmira = neighbour({
  measures: { ...grown, trunk: 18, thigh: 9, shin: 9 },
  coat: skin,
  front: '#FFFFFF',
  legs: skin,
  shoes: brass,
  hair: gold,
  shoulders: 4.4,
  hem: 9,
  long: 12,
  face: { eyes: 'half', mouth: 'smile', iris: teal },
  over(pen) {
    pen.fillStyle = '#F4F7FF'
    // Starts at -13 while the trunk starts at -18, which leaves the shoulders bare. The excess at
    // the sides and below the hem is clipped away.
    pen.fillRect(-14, -13, 30, 30)
    pen.fillStyle = '#C3D3EF'
    pen.fillRect(-14, -13, 6, 30)
    pen.fillStyle = teal
    pen.fillRect(-14, 7, 30, 2)
  },
  hat(pen) {
    for (const turn of [-0.7, 0.6]) {
      pen.save()
      // The pins turn about a point inside the bun, which is painted after them and hides their
      // lower ends.
      pen.translate(0, -19)
      pen.rotate(turn)
      pen.fillStyle = brass
      pen.fillRect(-0.8, -10, 1.6, 12)
      pen.fillStyle = '#FFE36E'
      pen.fillRect(-1.8, -12, 3.6, 3.6)
      pen.restore()
    }
    put(pen, circle(0, -18.6, 6.4, 5.4), gold)
    pen.fillStyle = light(gold, 0.5)
    pen.fillRect(-3, -21.6, 4, 1.4)
  },
})

/** One for each element, of different lengths. */
const braids = [
  { colour: elements.gold, turn: 22, beads: 5 },
  { colour: elements.wood, turn: -2, beads: 6 },
  { colour: elements.water, turn: -24, beads: 7 },
  { colour: elements.fire, turn: -46, beads: 7 },
  { colour: elements.soil, turn: -66, beads: 6 },
]

/** Durod: five braids in five colours, a gown and a long pointer. */
const durod = neighbour({
  measures: { ...grown, trunk: 17, thigh: 9, shin: 9 },
  coat: '#4B4180',
  front: '#5E5498',
  legs: '#3A3355',
  shoes: wine,
  hair: '#5A4668',
  shoulders: 4.6,
  hem: 9.4,
  long: 11,
  face: { eyes: 'half', mouth: 'flat', iris: wine },
  hairBehind(pen, pose) {
    // A plait of 30, also the value when a pose gives none, means no sway. A plait of 130 adds 40
    // to the angle of each braid and a plait of 0 takes 12 off.
    const sway = ((pose.plait ?? 30) - 30) * 0.4
    for (const { colour, turn, beads } of braids) {
      // from straight behind her to down her back
      at(pen, -3.4, -10, 90 + turn * 0.9 + sway, () => {
        // Counts down so that the beads at the tip are painted first and the nearer, larger ones
        // overlap them. Sizes go from 3.18 at bead 1 to 1.86 at bead 7.
        for (let i = beads; i > 0; i--) {
          const size = 3.4 - i * 0.22
          put(
            pen,
            circle((i % 2 ? 0.7 : -0.7) * 0.8, 2.6 + i * 3, size, size * 0.94),
            i % 2 ? colour : light(colour, 0.22),
          )
        }
        // Ribbon just past the last bead: with 7 beads that one is centred at 23.6 and the ribbon
        // starts at 25.6.
        fill(pen, box(-2, 4.6 + beads * 3, 4, 2), paper)
      })
    }
  },
  over(pen) {
    pen.fillStyle = paper
    pen.fillRect(-2, -17, 8, 3)
    pen.fillStyle = gold
    pen.fillRect(-14, 8.4, 30, 1.8)
    pen.fillRect(1, -14, 1.6, 22)
    // The squares follow the order of the keys in `elements`, each 2.8 below the one before, so
    // reordering the palette reorders them.
    Object.values(elements).forEach((colour, i) => {
      pen.fillStyle = colour
      pen.fillRect(3.6, -11.6 + i * 2.8, 2, 2)
    })
  },
  hat(pen) {
    // a board on a cap, and its tassel
    put(pen, polygon(-7.6, -11.4, -7, -17, 7, -17.6, 8, -12.4, 0, -13.6), '#4B4180')
    put(pen, polygon(-13, -17.4, -1, -21.4, 13, -18.6, 1, -14.6), '#5E5498')
    // The board's front left edge, repeated 1.2 lower to give it thickness.
    fill(pen, polygon(-13, -17.4, 1, -14.6, 1, -13.4, -13, -16.2), '#3A3355')
    draw(pen, curve(0, -18, 8, -17.6, 10.4, -12.6), gold, 1.4)
    fill(pen, circle(10.4, -11.4, 1.6, 2.2), gold)
    pen.strokeStyle = brass
    pen.lineWidth = 0.9
    for (const x of [0, 6]) {
      pen.beginPath()
      pen.arc(x, -5.4, 3, 0, 7)
      pen.stroke()
    }
  },
  held(pen) {
    // The hand is at the origin, so 7 units of the pointer stick out behind it and 26 in front;
    // the ball sits on the far end.
    put(pen, box(-0.9, -7, 1.8, 33, 0.9), brass)
    put(pen, circle(0, 26.4, 2.2), paper)
  },
})

const tails = '#6474B4'
const silver = '#D5D3E2'

/** The butler: thin, in tails, with a silver tray. */
const butler = neighbour({
  measures: { ...grown, trunk: 20, thigh: 10.5, shin: 10.5, legThick: 3.6, armThick: 3.6 },
  coat: tails,
  front: paper,
  legs: shade(tails),
  shoes: '#2F2A54',
  hair: silver,
  skin: '#E6D8EE',
  shoulders: 3.6,
  hem: 5,
  long: 3,
  face: { eyes: 'half', mouth: 'flat', blush: false, iris: slate },
  behind(pen) {
    // two tails
    for (const [x, turn] of [
      [-3.6, 16],
      [-0.6, 6],
    ] as const)
      at(pen, x, -2, turn, () => put(pen, polygon(-2.6, 0, 2.6, 0, 1.4, 17, -2, 14), tails))
  },
  over(pen) {
    // Paints the coat back over the pale front, leaving a strip of shirt. At y -8 it is open from
    // 2.4 to 4.4, and the buttons, 1.4 wide from 2.4, fit inside.
    pen.fillStyle = tails
    pen.beginPath()
    pen.moveTo(-5, -21)
    pen.lineTo(0, -21)
    pen.lineTo(2.4, -8)
    pen.lineTo(0, 4)
    pen.lineTo(-6, 4)
    pen.fill()
    pen.fillRect(4.4, -21, 3, 26)
    pen.fillStyle = wine
    pen.fillRect(0, -18.6, 5, 2.4)
    pen.fillStyle = gold
    for (const y of [-11, -7, -3]) pen.fillRect(2.4, y, 1.4, 1.4)
  },
  hat(pen) {
    // a parting
    draw(pen, curve(-6, -15.4, 0, -17.6, 7, -13), light(silver, 0.6), 1.6)
    draw(pen, circle(6.4, -5.4, 3), brass, 1)
  },
  held(pen) {
    put(pen, circle(2, -3.4, 10, 2), '#D9DCE8')
    fill(pen, circle(0, -3.8, 6, 0.8), '#FFFFFF')
    put(pen, box(0, -10, 5, 6, 1.4), paper)
  },
})

const iceCoat = '#8FC3EC'
const icePink = '#FF8FA3'

/** Heart, who sells ices: her hat is a folded order pad. */
const heart = neighbour({
  measures: { ...grown, trunk: 15 },
  coat: iceCoat,
  front: '#F7FBFF',
  legs: '#5E7FB8',
  shoes: icePink,
  hair: '#6FA0DC',
  skin: '#F4E3E6',
  shoulders: 5,
  hem: 11.4,
  long: 5,
  face: { eyes: 'half', mouth: 'smile', iris: '#3E6BB0', blush: '#8FC3F4' },
  hairBehind(pen) {
    // two scoops
    for (const [x, y, size] of [
      [-9.4, -3, 5.2],
      [-10.4, 3.4, 3.8],
    ] as const)
      put(pen, circle(x, y, size), '#6FA0DC')
  },
  over(pen) {
    pen.fillStyle = icePink
    for (const x of [-1, 3.4, 7.8]) pen.fillRect(x, -6, 1.8, 16)
    pen.fillStyle = '#FFFFFF'
    pen.fillRect(-14, -7.4, 30, 1.6)
  },
  hat(pen) {
    // folded like a paper boat
    const sail = polygon(-14, -11.4, -18.6, -25, -3, -20.6, 1, -29, 5, -21, 18, -27.4, 14.4, -12.6)
    put(pen, sail, paper)
    inside(pen, sail, () => fill(pen, polygon(-19, -26, -3, -21, -4, -10, -16, -10), paperShade))
    // Turned-up brim, painted over the lower edge of the sail.
    const fold = polygon(-14.6, -10.8, -16.8, -17.6, 16.6, -19, 14.8, -12)
    put(pen, fold, '#FFFFFF')
    inside(pen, fold, () => {
      pen.fillStyle = icePink
      // Stripes at -14, -7, 0, 7 and 14, each 3 wide with gaps of 4, cut to the slanting brim by
      // the clip.
      for (let x = -14; x < 18; x += 7) pen.fillRect(x, -20, 3, 12)
    })
  },
  held(pen) {
    put(pen, box(-1, -6, 2, 20, 1), brass)
    // Overlaps the end of the handle by one unit, so no gap shows between them.
    put(pen, box(-3.8, 13, 7.6, 12, 2), '#DCEBF7')
    pen.fillStyle = '#A9C0E6'
    for (const x of [-2, 1]) pen.fillRect(x, 15.4, 1.2, 7)
  },
})

/**
 * Apart from granny, these figures can be reached from other modules only through this table, so
 * its keys, not the constants' names, are what callers depend on.
 */
export const neighbours = {
  granny,
  resident1: baker,
  resident2: teacher,
  resident3: boy,
  resident4: fishwife,
  resident5: watchman,
  resident6: florist,
  author,
  volmira,
  durod,
  butler,
  heart,
}
