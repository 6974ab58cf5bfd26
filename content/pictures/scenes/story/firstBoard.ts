/*
 * Paints the pictures for the scenes story1 to story8 and returns them in one record, keyed by
 * name. Most of the entries are a look from the cast plus a pose, handed to a helper that makes
 * the cut-out; the few things that need drawing of their own, such as the tailor and what Morvent
 * holds, are made above the list. Those pieces are functions that take a pen, so that a figure or
 * a balloon can call them when it is ready for them.
 */
import type { Pen, Picture } from '../../kit/canvas.ts'
import { brass, gold, lilac, line, paper, rose, stone, wine } from '../../kit/palette.ts'
import { part, stroke } from '../../portraits/parts.ts'
import { star } from '../../ui/shapes.ts'
import { bear, glimmerCat, rabbit, walkingCat } from './animals.ts'
import { dode, morvent, vika, yuro } from './cast.ts'
import { cutOut } from './cutOut.ts'
import { bust, doll } from './doll.ts'
import { brokenHeart, heart, spill } from './jam.ts'
import { cloudStrip, dusk, meadow, moon, morning, nightSky, nightTree, reeds, sun } from './outdoors.ts'
import { person, standing, walk } from './people.ts'
import { darkRoom, home, stageOfHearts, stuff, workshop } from './rooms.ts'
import { magic, refusal, surprise, thought } from './signs.ts'

/**
 * Fixes the ears first and returns the painter that thought expects. The two pictures made from
 * it, with ears 0 and 12, differ in nothing else.
 */
const smallRabbit = (ears: number) => (pen: Pen) => {
  pen.translate(0, 62)
  pen.scale(0.42, 0.42)
  rabbit(pen, 0, ears)
}

/** The tailor hangs the stars back on their threads. */
const tailor = (): Picture =>
  cutOut(360, 420, pen => {
    // A broad pale stroke with a thin dark one on top makes each thread. They start at -10, above
    // the edge, so no end shows at the top.
    for (const x of [96, 264]) {
      stroke(pen, paper, 5, x, -10, x, 330)
      stroke(pen, line, 2, x, -10, x, 330)
    }
    pen.save()
    // Figure after threads, bobbin after figure: that order puts the threads behind her and the
    // bobbin in front.
    pen.translate(180, 396)
    pen.scale(0.56, 0.56)
    doll(pen, vika, {
      arms: [74, 120],
      bend: [34, 20],
      legs: [-4, 4],
      eyes: 'asleep',
      mouth: 'small',
      head: 8,
      // These painters must use the pen they are given, p, and count from its origin, where this
      // thread starts.
      inRight(p) {
        stroke(p, paper, 5, 0, 0, 40, -60, 60, -160)
        star(p, 14, -16, 34, gold, line)
      },
      inLeft(p) {
        // The needle: 12 wide in the line colour, then 6 in stone on top, which leaves an outline
        // of 3 on each side.
        stroke(p, line, 12, -30, -26, 30, 30)
        stroke(p, stone, 6, -30, -26, 30, 30)
      },
    })
    pen.restore()
    // a bobbin for a swing
    part(
      pen,
      p => {
        // It reaches from 80 to 280 and so takes in both threads, at 96 and 264. Its top at 322
        // hides their lower ends at 330.
        p.beginPath()
        p.roundRect(80, 322, 200, 24, 10)
      },
      brass,
      (_, bright) => stroke(pen, bright, 5, 92, 329, 268, 329),
    )
  })

/**
 * Things held in a hand turn, move and scale the pen. Saving and restoring around them keeps that
 * from reaching whatever is painted next with the same pen.
 */
const inHand = (paint: (pen: Pen) => void) => (pen: Pen) => {
  pen.save()
  paint(pen)
  pen.restore()
}
const ruler = inHand(pen => {
  pen.rotate(-0.5)
  part(
    pen,
    p => {
      p.beginPath()
      p.rect(-10, -190, 26, 220)
    },
    gold,
    dark => {
      // Eleven marks, from -176 to 4 in steps of 18. They begin at 8 on a ruler that runs from -10
      // to 16, so they sit along one edge.
      for (let y = -176; y < 20; y += 18) stroke(pen, dark, 4, 8, y, 20, y)
    },
  )
})
/** With the rabbit on its cover, and shut. */
const shutBook = inHand(pen => {
  pen.rotate(0.1)
  part(
    pen,
    p => {
      p.beginPath()
      p.roundRect(-74, -84, 140, 168, 10)
    },
    wine,
    dark => {
      // The spine, a darker band over the 20 nearest the left edge.
      pen.fillStyle = dark
      pen.fillRect(-74, -84, 20, 168)
    },
  )
  // Moved and then scaled, so 6, 62 is in the measure of the book and just above its lower edge at
  // 84. The rabbit has to follow the cover, or the cover would hide it.
  pen.translate(6, 62)
  pen.scale(0.34, 0.34)
  rabbit(pen, 0)
})

/**
 * Every picture is painted as soon as this is called. The keys end up in file names, so renaming
 * one renames its file. What walk returns is spread in among the others: should two entries ever
 * share a name, the later one silently replaces the earlier.
 */
export const firstBoard = (): Record<string, Picture> => ({
  story1_sky: morning(),
  story1_grass: meadow('#A9BE62', '#C4CC7C', [paper, rose, '#F6B8CC', lilac]),
  story1_cloud: cloudStrip(304, '#FFF6E0', 5),
  story1_sun: sun(),
  story1_yuro: person(yuro, { arms: [104, 40], bend: [56, 20], mouth: 'laugh' }, 1.3),
  story1_dode: person(dode, { arms: [12, 12], head: 12 }, 1.3),

  story2_ground: dusk(),
  story2_grass: reeds(),
  story2_cat: standing(240, 260, glimmerCat, 1.1),
  ...walk('story2_yuro', yuro),
  story2_yuro3: person(yuro, { turn: 0.7, eyes: 'wide', mouth: 'open', arms: [50, 50], bend: [30, 30] }),
  story2_surprise1: surprise(false),
  story2_surprise2: surprise(true),

  story3_home: home(),
  story3_yuro: person(yuro, { turn: 0.8, arms: [100, 120], bend: [30, 20], mouth: 'laugh' }),
  story3_dode: person(dode, { head: -14, mouth: 'yawn', arms: [4, 4] }),
  story3_dode_idea: person(dode, { arms: [10, 118], bend: [0, 56], mouth: 'smile' }),
  story3_dode_idea_icon1: thought(230, 220, smallRabbit(0)),
  story3_dode_idea_icon2: thought(230, 220, smallRabbit(12)),

  story4_yuro: person(yuro, { turn: 0.6, arms: [20, 20], bend: [60, 60], mouth: 'small' }),
  story4_cat1: standing(260, 200, pen => walkingCat(pen, 0)),
  story4_cat2: standing(260, 200, pen => walkingCat(pen, 1)),
  ...walk('story4_dode_walk', dode, { turn: -1, arms: [70, 10], bend: [30, 0], head: -6 }),
  story4_rabbit: standing(150, 230, pen => rabbit(pen, 0)),
  story4_rabbit_in_table: standing(150, 230, pen => rabbit(pen, 0, 14)),
  story4_dode_stand: person(dode, { turn: -0.6, head: -8, arms: [60, 12], bend: [20, 0], mouth: 'smile' }),

  story5_sky: nightSky(),
  story5_moon: moon(),
  story5_tailor: tailor(),
  story5_tree: nightTree(),
  ...walk('story5_yuro', yuro, { turn: -1, arms: [16, 60], bend: [0, 20] }),
  story5_rabbit: standing(150, 230, pen => rabbit(pen, 0)),

  story6_ground: workshop(),
  story6_stuff: stuff(),
  story6_bear_with_eye: standing(240, 300, pen => bear(pen, true)),
  story6_bear_without_eye: standing(240, 300, pen => bear(pen, false)),
  story6_rabbit_without_eye: standing(200, 260, pen => rabbit(pen, 0), 1.15),
  story6_rabbit_single_eye: standing(200, 260, pen => rabbit(pen, 1), 1.15),
  story6_rabbit_with_eye: standing(200, 260, pen => rabbit(pen, 2, 8), 1.15),
  ...walk('story6_vika_walk', vika, { eyes: 'narrow', arms: [20, 24], legs: [13, 13] }),
  story6_vika_back1: person(vika, { fromBehind: true, arms: [10, 40], bend: [0, 40] }),
  story6_vika_back2: person(vika, { fromBehind: true, arms: [10, 70], bend: [0, 12], lean: 9 }),
  story6_vika_front: person(vika, { eyes: 'glad', mouth: 'small', arms: [24, 24], bend: [-60, -60] }),
  story6_balloon: thought(300, 270, undefined, 1),
  story6_balloon_yuro: cutOut(170, 170, pen => {
    // The face for the balloon is a picture by itself, apart from the balloon. Its origin is 18
    // above the lower edge, in the middle of the width.
    pen.translate(85, 152)
    pen.scale(0.54, 0.54)
    bust(pen, yuro, { eyes: 'glad', mouth: 'laugh' })
  }),

  story7_ground: stageOfHearts(),
  story7_vika_heart: person(vika, {
    turn: 0.8,
    eyes: 'glad',
    mouth: 'smile',
    arms: [-50, 66],
    bend: [-30, 20],
    lean: 6,
  }),
  story7_vika_heart_break: person(vika, { turn: 0.5, eyes: 'sad', mouth: 'wavy', arms: [8, 8], head: 10 }),
  story7_yuro: person(yuro, { turn: -0.8, eyes: 'sad', mouth: 'sad', arms: [12, 12], bend: [-40, -40] }),
  story7_heart: heart(),
  story7_heart_break: brokenHeart(),
  story7_no: refusal(-1),

  story8_ground: darkRoom(),
  story8_blood: spill(),
  story8_magic: magic(),
  story8_vika: person(vika, { fromBehind: true, arms: [6, 6], head: 6 }, 1.7),
  story8_yuro: person(yuro, { eyes: 'wide', mouth: 'wavy', arms: [140, 140], bend: [20, 20] }),
  story8_cat: standing(240, 260, glimmerCat, 1.1),
  story8_morvent: person(
    morvent,
    { arms: [30, 40], bend: [-50, 90], inLeft: shutBook, inRight: ruler },
    1.35,
  ),
})
