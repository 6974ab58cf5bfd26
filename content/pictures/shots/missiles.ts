/*
 * Builds the table of flying, falling and bursting things, keyed by picture name. Some entries go
 * through shaped, which takes the outline of what strikes and hands its painter a clipped pen;
 * others give a size and paint freely about the middle, at half that size. Nothing is kept between
 * frames: a picture follows from the time it is given and from fixed seeds, so it can be painted
 * again and come out the same. Looping pictures move by whole spacings in a round, so that the end
 * meets the beginning.
 */
import { iceSteps, outlines } from '../../../src/spawned/outlines.ts'
import { dice, type Pen } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  danger,
  fade,
  gold,
  leaf,
  light,
  lilac,
  line,
  moss,
  night,
  paper,
  rose,
  shade,
  teal,
  wine,
} from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put, type Shape, wave } from '../kit/shapes.ts'
import { cornersOf, hers, orb, painted, shaped, spinning } from './kit.ts'
import type { Shots } from './shot.ts'

const ice = '#8FD8E8'
const snow = '#EAF4FF'
const plague = '#B9E06A'
const dusk = '#4A3B66'

/**
 * The stroke lies half outside the shape and half inside, and the fill then covers the inner half.
 * That leaves a rim of 1.2 while the coloured body keeps its exact size; the other way round, the
 * rim would eat into it.
 */
function rimmed(pen: Pen, shape: Shape, colour: string): void {
  draw(pen, shape, danger, 2.4)
  fill(pen, shape, colour)
}

/** Layers of air, the foremost the thickest, with what it blows along. */
const gust = (colour: string, width: number) => (pen: Pen, time: number, body: (share: number) => Shape) => {
  // Every layer is the whole body pushed further left and painted paler, so it must go over the
  // one before. With a width of 62 the pushes are about 14, 28 and 43 pixels. What leaves the
  // outline is cut off, because shaped calls this inside its clip.
  const layers = [light(colour, 0.25), light(colour, 0.5), light(colour, 0.72)]
  for (const [i, tone] of layers.entries()) {
    pen.save()
    pen.translate(-width * (0.22 + i * 0.24 + wave(time, i / 3) * 0.03), 0)
    fill(pen, body(1), tone)
    pen.restore()
  }
  // Streaks run from 0.3 of the width to -0.8 and start again there through the remainder by 1.
  // Being a fifth of a round apart, they do not all jump at once.
  for (let i = 0; i < 5; i++) {
    const x = width * 0.3 - ((time + i / 5) % 1) * width * 1.1
    const y = (i - 2) * width * 0.5
    draw(pen, curve(x, y, x + width * 0.12, y - 2, x + width * 0.26, y), '#FFFFFF', 1.6)
  }
}

const fishBone = (rim: string, bones: string) =>
  spinning(
    painted([68, 68], pen => {
      // Spine and ribs are one path, stroked first thick and then thin: 5 against 2.4 leaves a rim
      // of 1.3 on either side.
      const strokes = (colour: string, thick: number) => {
        pen.strokeStyle = colour
        pen.lineCap = 'round'
        pen.lineWidth = thick
        pen.beginPath()
        pen.moveTo(-12, 0)
        pen.lineTo(8, 0)
        for (const [x, half] of [
          [-6, 3.4],
          [-1, 5],
          [4, 5.4],
        ] as const) {
          pen.moveTo(x, -half)
          pen.lineTo(x + 1.5, half)
        }
        pen.stroke()
      }
      // The rims of bones, tail and head all come before the first pale part. Done part by part,
      // the rim of the head would cut across the spine.
      strokes(rim, 5)
      fill(pen, polygon(-17, -7, -9.4, 0, -17, 7), rim)
      fill(pen, circle(10, 0, 6.4, 6), rim)
      strokes(bones, 2.4)
      fill(pen, polygon(-15, -5, -10, 0, -15, 5), bones)
      fill(pen, circle(10, 0, 4.8, 4.4), bones)
      fill(pen, circle(11, -0.6, 1.4), line)
    }),
  )

/** Hangs point down; each a little different. */
const icicle = (seed: number) =>
  painted([40, 116], pen => {
    // The first throw sets the bend and the later ones place the glints, so a throw added in
    // between changes the look of every icicle.
    const chance = dice(seed)
    const bend = (chance() - 0.5) * 4
    // The root stays put, the waist moves by a third of the bend and the tip by all of it. A bend
    // of 1.5 puts the tip at 1.5 and the waist at -5.5 and 6.5.
    const shape = polygon(-9, -26, -3, -28, 4, -27, 9, -25, 6 + bend / 3, 0, bend, 28, -6 + bend / 3, 2)
    rimmed(pen, shape, ice)
    inside(pen, shape, () => {
      fill(pen, polygon(0, -30, 12, -30, bend, 30), shade(ice))
      fill(pen, polygon(-9, -28, -5, -28, bend - 2, 16), snow)
      for (let i = 0; i < 3; i++) fill(pen, circle(-5 + chance() * 10, -20 + chance() * 26, 1), '#FFFFFF')
    })
    // Outside the clip, so the snow lies over the rim and hides the flat top.
    fill(pen, circle(-5, -26, 5, 2.6), snow)
    fill(pen, circle(4, -26, 6, 3), snow)
  })

const plasma = (colour: string) =>
  painted(
    [104, 36],
    (pen, time) => {
      // Goes into the height of the inner glow alone; the danger shape stays the same size in
      // every frame.
      const beat = 1 + wave(time) * 0.08
      fill(pen, box(-25, -8.4, 50, 16.8, 8.4), danger)
      fill(pen, box(-24, -7.4, 48, 14.8, 7.4), colour)
      fill(pen, box(-21, -4.4 * beat, 42, 8.8 * beat, 4.4), light(colour, 0.6))
      fill(pen, box(-17, -1.8, 34, 3.6, 1.8), '#FFFFFF')
      for (let i = 0; i < 3; i++) {
        // Sparks cross from -22 to 22 and begin again. At time 0.5 the third has gone 1.17 rounds,
        // of which 0.17 counts, so it is at about -14.7.
        const x = ((time + i / 3) % 1) * 44 - 22
        fill(pen, circle(x, wave(time, i / 3) * 5, 1.2), paper)
      }
    },
    { frames: 4, speed: 3, outline: false },
  )

/** By the names of their pictures. What strikes with its whole body is drawn after its outline. */
export const missiles: Shots = {
  // Zozuz, awake and dreamt
  vozi_fan_bullet: shaped(outlines.fanWave, teal, {}, gust(teal, 62)),
  nightmare_fan_bullet: shaped(outlines.dreamWave, '#C65B8F', {}, gust('#C65B8F', 26)),
  // Old town: a ball of seeds that sheds petals as large as itself
  black_flower_ball: orb(48, dusk, {}, (pen, radius, time) => {
    for (let i = 0; i < 6; i++) {
      // In one round a petal moves a sixth of a turn, to where its neighbour began, so the loop
      // closes without a full turn. The petals reach 0.62 + 0.3 = 0.92 of the radius; they have to
      // stay within the ball by themselves, as orb does not clip its heart.
      const turn = (i / 6 + time / 6) * Math.PI * 2
      fill(
        pen,
        circle(Math.cos(turn) * radius * 0.62, Math.sin(turn) * radius * 0.62, radius * 0.3),
        '#D34F7A',
      )
    }
    fill(pen, circle(0, 0, radius * 0.36), danger)
  }),
  black_flower_prop: shaped(outlines.flowerBlade, dusk, {}, (pen, time, body) => {
    // The same outline drawn in towards its own middle, so this paler core follows any change to
    // the corners.
    fill(pen, body(0.74), '#6B4F86')
    for (const [y, bend] of [
      [-34, -20],
      [-16, -9],
      [2, 0],
      [20, 10],
      [36, 20],
    ] as const)
      draw(pen, curve(12, y * 0.5, -16, y * 0.8, -44, bend + wave(time) * 1.5), '#D34F7A', 1.6)
    fill(pen, circle(9, 0, 5, 30), danger)
    fill(pen, circle(10, 0, 4, 26), '#D34F7A')
  }),
  // Garden
  fish_bone: fishBone(danger, paper),
  fish_bone_attack: fishBone(alarm, '#FFFFFF'),
  // Snow
  snow_lion_ice: painted(
    [208, 292],
    (pen, time) => {
      // the ground hides the rest
      const height = 134
      pen.beginPath()
      // The window starts at -73, nine above the top of the ice to leave room for the rim, and its
      // lower edge is at -64 + 134 * (time + 1 / iceSteps). The added step makes the first frame
      // show something already; when the sum is 1 the edge reaches the foot at 70.
      pen.rect(-60, -73, 120, 9 + height * (time + 1 / iceSteps))
      pen.clip()

      // Taken from what strikes, halved to pixels of the sheet, and joined by straight lines,
      // where shaped would round the corners.
      const corners = cornersOf(outlines.iceColumn)
      const block = polygon(...corners)
      // These facets are placed by hand and do not follow the outline: if the column changes, they
      // and the 134 above must be changed with it.
      const [top, shoulder, side, foot, heel] = [
        [-24, -64],
        [23, -50],
        [36, -18],
        [45, 70],
        [-48, 70],
      ] as const
      rimmed(pen, block, ice)
      inside(pen, block, () => {
        fill(pen, polygon(...top, ...heel, -16, 70), light(ice, 0.55))
        fill(pen, polygon(...shoulder, 12, 70, ...foot, ...side), shade(ice))
        fill(pen, polygon(...top, -16, 70, -4, 70), snow)
        fill(pen, polygon(...shoulder, 12, 70, 17, 70), light(ice, 0.6))
        fill(pen, polygon(-2, -56, 6, -53, -3, -8, -9, -20), '#FFFFFF')
        fill(pen, polygon(-34, 70, -28, 22, -22, 70), shade(ice))
        // Lumps 16 wide every 11 overlap into one drift. Their middles are at 71, just below the
        // foot, so no more than the upper halves show.
        for (let x = -46; x < 48; x += 11) fill(pen, circle(x, 71, 8, 7), snow)
      })
    },
    { frames: iceSteps, speed: 999 },
  ),
  gorilla_ice_forms: painted(
    [40, 116],
    (pen, time) => {
      // drops that gather where it will hang
      const grown = 0.25 + time * 0.75
      // The root stays at -26, where the finished icicles have their snow, while the tip goes down
      // from -16 at time 0 towards 14 at time 1.
      fill(pen, polygon(-9 * grown, -26, 9 * grown, -26, 0, -26 + 40 * grown), fade(ice, 0.75))
      fill(pen, circle(0, -26, 10 * grown, 3), snow)
      for (let i = 0; i < 4; i++) {
        const turn = (i / 4 + time) * Math.PI * 2
        fill(pen, circle(Math.cos(turn) * 9, -12 + Math.sin(turn) * 13, 1.3), '#FFFFFF')
      }
    },
    { frames: 6, speed: 10, once: true },
  ),
  gorilla_ice1: icicle(3),
  gorilla_ice2: icicle(8),
  gorilla_ice3: icicle(21),
  // rolls
  snow_ball: painted(
    [66, 66],
    (pen, time) => {
      const ball = circle(0, 0, 15)
      fill(pen, circle(0, 0, 16.2), danger)
      fill(pen, ball, snow)
      inside(pen, ball, () => {
        fill(pen, circle(4, 6, 14), '#C9DDF2')
        fill(pen, circle(-2, -2, 12.6), snow)
        fill(pen, circle(-6, -7, 3), '#FFFFFF')
      })
      // The turn comes after the ball and its shading, so the light stays where it is and only the
      // specks go round. Wrapped in spinning, the shadow would roll too.
      pen.rotate(time * Math.PI * 2)
      for (const [x, y, size] of [
        [7, -5, 1.6],
        [3, 8, 1.2],
        [-8, 4, 1.4],
      ] as const)
        fill(pen, circle(x, y, size), '#9DB9D8')
    },
    { frames: 8, speed: 5 },
  ),
  // Laboratory
  plasma_ray: plasma('#7FD4FF'),
  plasma_ray_red: plasma('#FF6A5A'),
  // a plate
  lab_maid1_plate: shaped(outlines.maidsPlate, paper, {}, (pen, time) => {
    fill(pen, circle(0, 0, 26), '#E3EEF0')
    for (let i = 0; i < 12; i++) {
      // The dots move on by two places in a round because their colours alternate: at the end dot
      // 0 is where dot 2 was, in the same colour. A move of one place would make the colours
      // flicker.
      const turn = ((i + time * 2) / 12) * Math.PI * 2
      fill(pen, circle(Math.cos(turn) * 21.5, Math.sin(turn) * 21.5, 2.6), i % 2 ? '#7FD4FF' : '#4C9CC4')
    }
    fill(pen, circle(0, 0, 15.5), '#B5D0CF')
    fill(pen, circle(0, 0, 14), paper)
    fill(pen, circle(-4, -5, 5, 2.6, -0.6), '#FFFFFF')
  }),
  lab_wave: painted(
    [60, 604],
    (pen, time) => {
      fill(pen, box(-14, -149.5, 28, 299, 14), danger)
      fill(pen, box(-13, -148.5, 26, 297, 13), '#F5B942')
      inside(pen, box(-13, -148.5, 26, 297, 13), () => {
        // Bands go down by 25 in a round, which is also their distance. The one at -1 starts above
        // the top, at -173, and fills the gap that the others leave as they sink.
        for (let i = -1; i < 13; i++) {
          const y = -148 + (i + time) * 25
          fill(pen, polygon(-13, y, 4, y + 8, 13, y + 5, 13, y + 12, 4, y + 15, -13, y + 7), '#FFE9A8')
        }
        fill(pen, box(6, -150, 4, 300), '#FFFFFF')
      })
    },
    { frames: 4, speed: 3, outline: false },
  ),
  dizo_shadow: painted(
    [64, 120],
    (pen, time) => {
      const sway = wave(time) * 1.4
      const coat = '#3B2C55'
      pen.translate(0, 9)
      // Scaled after the shift, so the 9 stays whole: the feet at 27 land on 27 * 0.76 + 9, about
      // 29.5, just above the lower edge at 30.
      pen.scale(0.76, 0.76)
      // half of Dizo's hair is combed
      fill(pen, circle(0, -37, 11, 10), danger)
      // The sway is added to the hem and not to the shoulders, here and in the coat below, so the
      // rim keeps its width as the cloth moves.
      fill(pen, polygon(-8, -28, 8, -28, 13 + sway, 18, -13 + sway, 18), danger)
      fill(pen, circle(0, -37, 9.6, 8.6), night)
      fill(pen, polygon(-10, -40, -15, -34, -9, -32, -14, -27, -6, -29), night)
      fill(pen, polygon(-7, -28, 7, -28, 11.5 + sway, 17, -11.5 + sway, 17), coat)
      fill(pen, polygon(-7, -26, -14, -12, -11, -10, -5, -20), coat)
      fill(pen, polygon(7, -26, 14, -12, 11, -10, 5, -20), coat)
      fill(pen, polygon(-6, 17, -1, 17, -1, 27, -5, 27), night)
      fill(pen, polygon(1, 17, 6, 17, 5, 27, 1, 27), night)
      for (const x of [-3.4, 3.8]) fill(pen, circle(x, -36, 1.7, 2.2), lilac)
      fill(pen, polygon(0, -26, -3, -18, 3, -18), lilac)
    },
    { frames: 4, speed: 6, anchorY: 0.98 },
  ),
  zxc_energy: painted(
    [28, 28],
    (pen, time) => {
      const arm = 5.4 + wave(time) * 0.8
      // Tips and waists by turns. The sides curve in as long as twice the waist is less than the
      // reach, as with 5.2 against 6.4.
      const star = (reach: number, waist: number) =>
        polygon(
          [0, -reach],
          [waist, -waist],
          [reach, 0],
          [waist, waist],
          [0, reach],
          [-waist, waist],
          [-reach, 0],
          [-waist, -waist],
        )
      fill(pen, star(arm + 1, 2.6), rose)
      fill(pen, star(arm - 1.4, 1.5), paper)
    },
    { frames: 4, speed: 5, outline: false },
  ),
  // Beach
  volleyball: spinning(
    painted([148, 148], pen => {
      const ball = circle(0, 0, 35)
      put(pen, ball, paper)
      inside(pen, ball, () => {
        for (const [i, colour] of [rose, teal, gold].entries()) {
          const turn = (i / 3) * Math.PI * 2
          // Each wedge takes a sixth of the round and they start a third apart, which leaves paper
          // between them. The radius of 40 goes past the ball's 35, so the clip makes the edge.
          const wedge: Shape = path => {
            path.beginPath()
            path.moveTo(0, 0)
            path.arc(0, 0, 40, turn, turn + Math.PI / 3)
          }
          fill(pen, wedge, colour)
        }
        fill(pen, circle(0, 0, 6), light(gold, 0.4))
      })
      fill(pen, circle(-13, -17, 6, 4, -0.7), '#FFFFFF')
    }),
  ),
  // Race
  clinging_lightning: painted(
    [96, 128],
    (pen, time) => {
      // A seed for each moment: times 0, 0.25, 0.5 and 0.75 give 5, 7, 10 and 12, so the arcs jump
      // from frame to frame yet are the same in every round.
      const chance = dice(5 + Math.round(time * 9))
      for (let i = 0; i < 5; i++) {
        // One arc to each fifth of the round, shifted by chance within it, so they never bunch up
        // on one side.
        const turn = ((i + chance()) / 5) * Math.PI * 2
        const at = (share: number, side: number) =>
          [Math.cos(turn + side) * 20 * share, -31 + Math.sin(turn + side) * 28 * share] as const
        const arc: Shape = path => {
          path.beginPath()
          // The first lineTo on an empty path only sets the starting point. The shares 0.7, 1,
          // 0.72 and 1 make the line jump in and out.
          for (const point of [at(0.7, 0), at(1, 0.3), at(0.72, 0.5), at(1, 0.9)]) path.lineTo(...point)
        }
        draw(pen, arc, danger, 3)
        draw(pen, arc, '#FFFFFF', 1.4)
      }
    },
    { frames: 4, speed: 3, anchorY: 1 },
  ),
  cyclone: painted(
    [104, 184],
    (pen, time) => {
      const lean = wave(time) * 2
      // Mouth and foot are fixed; the lean moves the waist alone.
      const funnel = polygon(-25, -44, 25, -44, 12 + lean, 0, 5, 44, -5, 44, -12 + lean, 0)
      fill(pen, funnel, '#8FB4C4')
      inside(pen, funnel, () => {
        // bands that climb as it turns
        for (let i = -1; i < 7; i++) {
          // Bands climb by their own distance of 15 in a round. The one at -1 begins below the
          // foot, at 59, and comes in at 44 as the round ends.
          const y = 44 - (i + time) * 15
          draw(pen, curve(-28, y - 8, 0, y + 7, 28, y - 8), '#DDF0F2', 5)
          draw(pen, curve(-28, y - 4, 0, y + 11, 28, y - 4), '#6E94A8', 1.6)
        }
      })
      fill(pen, circle(0, -43, 25, 4.4), '#DDF0F2')
      fill(pen, circle(0, -43, 17, 2.4), '#6E94A8')
      for (let i = 0; i < 3; i++) {
        const turn = (time + i / 3) * Math.PI * 2
        fill(pen, circle(Math.cos(turn) * 18, 10 - i * 22 + Math.sin(turn) * 4, 2, 1.2, turn), leaf)
      }
    },
    { frames: 6, speed: 3, anchorY: 0.98 },
  ),
  // Barrier
  // shown three times as large, from its lower edge: then its middle is where it stands
  black_cell_swells: painted(
    [52, 52],
    (pen, time) => {
      // Undoes the enlarging, so the numbers below are sizes as they are seen.
      pen.scale(1 / 3, 1 / 3)
      const grown = 0.5 + time * 0.5
      pen.setLineDash([6, 4])
      // The ring keeps its 35 from the start, while the cell grows from 17 to 34 and so comes to
      // fill it.
      draw(pen, circle(0, 0, 35), time * 6 === Math.round(time * 6) ? danger : alarm, 2)
      pen.setLineDash([])
      fill(pen, circle(0, 0, 34 * grown), fade(dusk, 0.25))
      fill(pen, circle(0, 0, 16 * grown), fade(plague, 0.4))
      fill(pen, circle(2, 2, 7 * grown), fade(moss, 0.5))
    },
    { frames: 6, speed: 13, once: true, outline: false, largest: 3, anchorY: -0.5 },
  ),
  pathogens_spike: painted(
    [88, 36],
    (pen, time) => {
      const shape = polygon(-20, 0, -10, -5, 6, -5, 21, 0, 6, 5, -10, 5)
      // The hairs start on the middle line and are painted before the body, which covers their
      // roots. Of about 7 pixels, some 2 stick out where the body is 5 high.
      for (let i = 0; i < 4; i++) {
        const x = -12 + i * 7
        const long = 7 + wave(time, i / 4) * 0.8
        for (const side of [-1, 1]) {
          draw(pen, curve(x, 0, x, side * 4, x - 2, side * long), danger, 3)
          draw(pen, curve(x, 0, x, side * 4, x - 2, side * long), moss, 1.4)
          fill(pen, circle(x - 2, side * long, 1.6), wine)
        }
      }
      rimmed(pen, shape, plague)
      inside(pen, shape, () => fill(pen, polygon(-20, 1, 21, 1, 6, 6, -10, 6), moss))
      fill(pen, circle(10, -1, 1.4), line)
    },
    { frames: 4, speed: 5 },
  ),
  // the heroine's
  fire_cracker: painted(
    [36, 44],
    (pen, time) => {
      // Takes the paper rim kept for the heroine, in place of danger.
      put(pen, box(-5, -4, 10, 13, 2), rose, hers.rim)
      fill(pen, box(-5, -1, 10, 2), paper)
      fill(pen, box(-5, 5, 10, 2), paper)
      draw(pen, curve(0, -4, 1, -8, 4, -8), brass, 1.4)
      fill(pen, circle(4, -8, 1.6 + wave(time)), danger)
    },
    { frames: 4, speed: 4 },
  ),
  // Pond: a piece of Marigold's gaze
  orange_cat_bullet: orb(44, '#F59A42', {}, (pen, radius) => {
    // The ears reach 0.9 of the radius both sideways and upwards, about 1.27 from the middle. They
    // can stand out over the ball because orb paints its heart last and without a clip.
    for (const side of [-1, 1])
      fill(
        pen,
        polygon(
          [side * radius * 0.9, -radius * 0.9],
          [side * radius * 0.2, -radius * 0.7],
          [side * radius * 0.8, 0],
        ),
        brass,
      )
    fill(pen, circle(0, 0, radius * 0.16, radius * 0.6), line)
  }),
}
