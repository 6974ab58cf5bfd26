/*
 * Builds the table of moves for a figure whose chair hangs in her hair, and each cell settles
 * where that chair is. The hair drawing in dode.ts puts it at the end of the plait, unless the
 * pose has held or inChair; then the hair is drawn short, without a chair, and the chair belongs
 * in her hand or under her. So a cell here sets just one of plait, held and inChair, and held: 0
 * still counts as held, since the test is against undefined. Going from one to another between two
 * cells is how she takes up or lets go of the chair.
 */
import { arms, blow, deep, fading, half, legs, lunge, onHerHeels, stretched, tucked } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * Shared by every move here, the blows included, so it has to fit the widest of them. At a plait
 * of 90 the hair alone ends 42 to the side of her head, with the chair reaching on from there, and
 * swoops shows the same pose mirrored, so the space is needed on both sides.
 */
const room = [192, 170, 136] as const
/** The chair goes round her. */
const swung = { from: 250, to: 76, wide: 72, tall: 30, up: 24 }
/**
 * For swings_up, where the chair goes up past her instead of round. It runs from a low angle to a
 * high one, -80 to 170, while swung runs down from 250 to 76, so the two sweep in opposite
 * directions. The arm follows: -50 before the strike, 150 and 166 in the two smeared cells, and
 * 170, the end of the sweep, in the cell after.
 */
const over = { from: -80, to: 170, wide: 62, tall: 74, up: 44 }
/**
 * A whole turn of 360, for whirls. That move has three strike cells, where the other smeared blows
 * have two: the first two show this whole and the third shows it fading. Her arms change sides
 * from cell to cell meanwhile, 92, -90, 92, which makes her seem to spin although the smear stays
 * the same.
 */
const round = { from: -180, to: 180, wide: 80, tall: 40, up: 28 }

/**
 * The base of sways, beckons and yawns, and the pose in which gets_up ends. It must not get a
 * held: the hair would lose its chair in each cell that spreads it. In sways the head sinks from 6
 * over 8 and 14 to 18, then jerks up to -2 for the shortest time in that move, 5, as she catches
 * herself nodding off.
 */
const stands: Pose = { lean: 3, head: 6, legs: legs(-4, 2, 8, 4), arms: arms(6, -8), plait: 30, eyes: 'half' }
/**
 * Ends each blow here except combs_out, which finishes in the air. After cells with held it also
 * puts the chair back into her hair, because it takes the plait of 30 from stands and has no held:
 * swings goes from held 36 straight to this. Legs, arms and lean are those of stands, so only her
 * head and face move when she goes on to stand.
 */
const yawns: Pose = { ...stands, eyes: 'shut', mouth: 'open', head: -8 }
/**
 * With inChair the figure draws a larger chair behind her, at 1.34 where the one in her hair is
 * 0.8, and the hair returns before it uses plait, so a plait would move no hair here. The lift of
 * -5 is the only one below 0 in this table and sets her down onto the seat. gets_up drops this
 * pose from its third cell on, and with it both the chair under her and the lowering.
 */
const seated: Pose = { inChair: true, lean: -6, legs: legs(84, 70, 78, 66), arms: arms(46, 30, 20), lift: -5 }
/**
 * Breathing is the rise going between 0 and 1. The dozes move lets the head sink as well, 16, 18,
 * 20, and brings it back to 17, close to where the loop starts again; rests keeps it at 18 in its
 * three sleeping cells, so there only the rise changes. The move of the same name is a key in the
 * table and doesn't hide this function.
 */
const dozes = (rise: number, head: number): Pose => ({ ...seated, rise, head, eyes: 'shut' })

/** Her skill turns her; hair and chair are all round her. */
const curled: Pose = { legs: tucked, arms: arms(80, 60, 40), plait: 150, lift: 9, eyes: 'shut' }

/** Head first through the air, her chair behind her. */
const swoops = (plait: number, rest: Pose = {}): Pose => ({
  lean: 62,
  head: -20,
  legs: legs(-40, 20, -60, 10),
  arms: arms(120, 100, 10),
  plait,
  lift: 16,
  eyes: 'shut',
  ...rest,
})
/**
 * The plait flutters round 94 while the rest of the pose stays still. The arrow is needed, since
 * map also passes the index, and handing it swoops directly would put that index in rest. The move
 * takes these three as cells 0 to 2 and mirrored copies as 3 to 5, so a fourth plait here would
 * push the first mirrored cell to 4 and upset the numbers her skill relies on.
 */
const there = [94, 100, 88].map(plait => swoops(plait))

/**
 * One throw in three directions, with arm as the aim and lean as the tilt of her body. The arm is
 * 20 short of its aim in the second cell, reaches it in the third and keeps it through both strike
 * cells, so the aim is set before she lunges. For aims_up, with -14 and 172, the lean goes -22,
 * -24, -8, -10 and the arm 152, 172, 172, 172. The first cell and the last two use neither number,
 * so the three moves begin and end alike. There is no held: the chair stays in her hair, and the
 * plait flies from 16 to 70 at the strike.
 */
const aims = (lean: number, arm: number): Move =>
  blow(
    [3, 2, 2],
    [
      { ...stands, arms: arms(40, -10, 40) },
      { lean: lean - 8, legs: onHerHeels, arms: arms(arm - 20, -30, 20), plait: 20, eyes: 'half' },
      { lean: lean - 10, legs: onHerHeels, arms: arms(arm, -40, 0), plait: 16, eyes: 'open' },
      { lean: lean + 6, legs: lunge, arms: arms(arm, -60, 0), plait: 70, eyes: 'wide', mouth: 'open' },
      { lean: lean + 4, legs: lunge, arms: arms(arm, -56, 0), plait: 64, eyes: 'open', mouth: 'open' },
      { lean: 4, legs: half, arms: arms(60, -20, 20), plait: 40, eyes: 'half' },
      yawns,
    ],
    room,
  )

/** Dode's: half asleep, with a chair in her hair. */
export const dodesMoves = {
  sways: {
    frames: [
      stands,
      { ...stands, rise: 1, head: 8, plait: 31 },
      { ...stands, rise: 1, head: 14, eyes: 'shut', plait: 32 },
      { ...stands, head: 18, lean: 6, eyes: 'shut', plait: 31 },
      { ...stands, head: -2, eyes: 'open' },
      { ...stands, head: 4 },
    ],
    speed: [16, 14, 16, 22, 5, 12],
    size: room,
  },
  shuffles: {
    frames: [
      { legs: legs(22, 6, -18, 14), rise: 0 },
      { legs: legs(12, 12, -16, 34), rise: -1 },
      { legs: legs(-4, 6, 14, 40), rise: 0 },
      { legs: legs(-18, 14, 22, 6), rise: 0 },
      { legs: legs(-16, 34, 12, 12), rise: -1 },
      { legs: legs(14, 40, -4, 6), rise: 0 },
    ].map((step, i) => ({
      ...step,
      lean: 12,
      head: 8,
      arms: arms(70 + (i % 3) * 3, 62 - (i % 3) * 3, 0, 0),
      plait: 36 + (i % 2) * 3,
      eyes: 'half',
    })),
    speed: 7,
    size: room,
  },
  hurries: {
    frames: [
      { legs: legs(56, 30, -50, 30), rise: 0 },
      { legs: legs(20, 60, -10, 20), rise: 2 },
      { legs: legs(-50, 30, 56, 30), rise: 0 },
      { legs: legs(-10, 20, 20, 60), rise: 2 },
    ].map((step, i) => ({
      ...step,
      lean: 34,
      head: -14,
      arms: arms(96, 88, 0, 0),
      plait: 86 + (i % 2) * 8,
      eyes: 'open',
      mouth: 'open',
      lift: i % 2 ? 2 : 0,
    })),
    speed: 4,
    size: room,
  },
  is_lifted: {
    frames: [8, 14].map(plait => ({
      lean: 4,
      legs: legs(40, 60, -10, 20),
      arms: arms(20, -20),
      plait,
      lift: 3,
      eyes: 'half',
    })),
    speed: 6,
    size: room,
  },
  sinks_down: {
    frames: [140, 150].map(plait => ({
      lean: -4,
      legs: legs(15, 20, -15, 35),
      arms: arms(120, -114, 8),
      plait,
      lift: 2,
      eyes: 'half',
    })),
    speed: 6,
    size: room,
  },
  is_woken: {
    frames: [
      { lean: -24, legs: onHerHeels, arms: arms(80, 104), plait: 60, eyes: 'wide', mouth: 'open' },
      { lean: -20, legs: onHerHeels, arms: arms(70, 94), plait: 50, eyes: 'tight', mouth: 'wavy' },
    ],
    speed: 6,
    size: room,
  },
  dozes: {
    frames: [dozes(0, 16), dozes(1, 18), dozes(1, 20), dozes(0, 17)],
    speed: 26,
    size: room,
  },
  rests: {
    frames: [
      { ...seated, eyes: 'tight', mouth: 'open', head: -4 },
      { ...seated, eyes: 'half', head: 4 },
      { ...seated, eyes: 'shut', head: 14 },
      dozes(1, 18),
      dozes(0, 18),
      dozes(1, 18),
      { ...seated, eyes: 'half', head: 6 },
      { ...seated, eyes: 'wide', head: -4 },
      { ...seated, eyes: 'open', head: -6, lean: 6, arms: arms(70, 60, 20) },
    ],
    speed: [14, 16, 20, 36, 36, 36, 20, 16, 40],
    once: true,
    size: room,
  },
  gets_up: {
    frames: [
      { ...seated, eyes: 'half', head: 8 },
      { ...seated, lean: 16, arms: arms(64, 56, 20), eyes: 'half' },
      { lean: 18, legs: half, arms: arms(40, 30), plait: 34, eyes: 'half' },
      {
        lean: -8,
        legs: stretched,
        arms: arms(164, 152, 10),
        plait: 26,
        eyes: 'shut',
        mouth: 'open',
        rise: 1,
      },
      {
        lean: -10,
        legs: stretched,
        arms: arms(170, 158, 8),
        plait: 24,
        eyes: 'tight',
        mouth: 'open',
        rise: 1,
      },
      { lean: -4, legs: half, arms: arms(110, 96, 30), plait: 28, eyes: 'half', mouth: 'open' },
      stands,
    ],
    speed: [12, 12, 12, 16, 20, 10, 10],
    once: true,
    size: room,
  },

  // with the chair first
  drops_chair: blow(
    [4, 2, 3],
    [
      { lean: 20, legs: deep, arms: arms(30, 20), plait: 34, eyes: 'half' },
      { lean: 24, legs: deep, arms: arms(-50, -30), held: -30, eyes: 'half' },
      { lean: -6, legs: stretched, lift: 3, arms: arms(150, 130, 10), held: 30, eyes: 'half' },
      { lean: -14, legs: tucked, lift: 4, arms: arms(214, 180, 20), held: 50, eyes: 'shut' },
      { lean: 26, legs: tucked, lift: 6, arms: arms(70, 60, 0, 0), held: 10, smear: swung, mouth: 'open' },
      {
        lean: 28,
        legs: tucked,
        lift: 4,
        arms: arms(56, 50, 0, 0),
        held: 14,
        mouth: 'open',
        smear: fading(swung),
      },
      { lean: 30, legs: deep, arms: arms(48, 40), held: 30, eyes: 'tight' },
      { lean: 26, legs: deep, arms: arms(40, 30), held: 38, eyes: 'shut', head: 12 },
      yawns,
    ],
    room,
  ),
  // in the air, and what she combs out of her hair flies off by itself
  combs_out: blow(
    [2, 2, 2, 2, 2],
    [
      { lean: 6, legs: tucked, arms: arms(90, 70, 40), plait: 60, lift: 6, eyes: 'half' },
      { lean: 0, legs: tucked, arms: arms(70, 60, 90), plait: 40, lift: 8, eyes: 'shut' },
      { lean: -8, legs: legs(20, 30, -20, 40), arms: arms(120, -120, 6), plait: 170, lift: 6, mouth: 'open' },
      { lean: -8, legs: legs(20, 30, -20, 40), arms: arms(126, -126, 6), plait: 176, lift: 6, mouth: 'open' },
      { lean: 0, legs: tucked, arms: arms(90, 70, 60), plait: 120, lift: 7, eyes: 'half' },
      { lean: 0, legs: tucked, arms: arms(70, 60, 90), plait: 40, lift: 8, eyes: 'shut' },
      { lean: -8, legs: legs(20, 30, -20, 40), arms: arms(120, -120, 6), plait: 170, lift: 6, mouth: 'open' },
      { lean: -8, legs: legs(20, 30, -20, 40), arms: arms(126, -126, 6), plait: 176, lift: 6, mouth: 'open' },
      { lean: 2, legs: tucked, arms: arms(60, 40, 20), plait: 110, lift: 5, eyes: 'half' },
      { lean: -4, legs: legs(15, 20, -15, 35), arms: arms(100, -90, 8), plait: 130, lift: 3, eyes: 'half' },
    ],
    room,
  ),
  // points to where the blasts will be
  beckons: {
    frames: [
      { ...stands, arms: arms(60, -10, 60) },
      { ...stands, lean: -8, arms: arms(96, -20, 20), eyes: 'open' },
      { ...stands, lean: -4, arms: arms(88, -20, 0), eyes: 'open', mouth: 'open' },
      { ...stands, lean: -4, arms: arms(92, -20, 0), eyes: 'half', mouth: 'open' },
    ],
    speed: 9,
    size: room,
  },
  sleepwalks: blow(
    [3, 2, 2],
    [
      { lean: 20, legs: half, arms: arms(80, 74, 0, 0), plait: 40, eyes: 'half' },
      { lean: -12, legs: onHerHeels, arms: arms(86, 80, 0, 0), plait: 26, eyes: 'shut' },
      { lean: -18, legs: onHerHeels, arms: arms(88, 82, 0, 0), plait: 20, eyes: 'shut' },
      { lean: 40, head: -14, legs: lunge, arms: arms(96, 90, 0, 0), plait: 96, eyes: 'shut', wind: -90 },
      {
        lean: 42,
        head: -14,
        legs: legs(-46, 20, 60, 64),
        arms: arms(98, 92, 0, 0),
        plait: 88,
        eyes: 'shut',
        wind: -90,
      },
      { lean: -16, legs: onHerHeels, arms: arms(60, 40, 20), plait: 60, eyes: 'tight' },
      yawns,
    ],
    room,
  ),
  puts_down_chair: blow(
    [4, 2, 3],
    [
      { lean: 14, legs: half, arms: arms(20, 10), plait: 40, eyes: 'half' },
      { lean: 0, legs: half, arms: arms(90, 80, 10), held: 30, eyes: 'half' },
      { lean: -8, legs: stretched, arms: arms(160, 150, 8), held: 10, eyes: 'shut' },
      { lean: -12, legs: stretched, lift: 1, arms: arms(180, 170, 4), held: 4, eyes: 'wide' },
      { lean: 24, legs: deep, arms: arms(50, 44, 0, 0), held: 22, mouth: 'open', smear: swung },
      { lean: 26, legs: deep, arms: arms(48, 42, 0, 0), held: 26, mouth: 'open', smear: fading(swung) },
      { lean: 24, legs: deep, arms: arms(44, 38), held: 32, eyes: 'half' },
      { lean: 14, legs: half, arms: arms(30, 20), held: 46, eyes: 'shut', head: 12 },
      yawns,
    ],
    room,
  ),

  aims_up: aims(-14, 172),
  aims_aslant: aims(-6, 134),
  aims_ahead: aims(0, 92),
  whirls: blow(
    [3, 3, 3],
    [
      { lean: 16, legs: half, arms: arms(-20, -30), plait: 44, eyes: 'half' },
      { lean: 20, legs: deep, arms: arms(-60, -50), held: -10, eyes: 'open' },
      { lean: 22, legs: deep, arms: arms(-80, -60), held: -20, eyes: 'tight' },
      { lean: 6, legs: stretched, arms: arms(92, 80, 0, 0), held: 0, smear: round, mouth: 'open' },
      { lean: 0, legs: stretched, arms: arms(-90, -80, 0, 0), held: 0, smear: round, mouth: 'open' },
      { lean: 4, legs: stretched, arms: arms(92, 80, 0, 0), held: 0, smear: fading(round) },
      { lean: 12, legs: half, arms: arms(60, 40), held: 20, eyes: 'tight' },
      { lean: -14, legs: half, arms: arms(44, -20), held: 30, eyes: 'shut', mouth: 'wavy' },
      yawns,
    ],
    room,
  ),
  swings: blow(
    [3, 2, 3],
    [
      { lean: 8, legs: half, arms: arms(0, -10), plait: 44, eyes: 'half' },
      { lean: -14, legs: onHerHeels, arms: arms(-60, 20), held: -10, eyes: 'open' },
      { lean: -20, legs: onHerHeels, arms: arms(-96, 30), held: -20, eyes: 'tight' },
      { lean: 20, reach: 4, legs: lunge, arms: arms(84, -50, 0), held: 0, smear: swung, mouth: 'open' },
      {
        lean: 22,
        reach: 4,
        legs: lunge,
        arms: arms(74, -46, 0),
        held: 0,
        mouth: 'open',
        smear: fading(swung),
      },
      { lean: 20, legs: lunge, arms: arms(58, -30), held: 20, eyes: 'half' },
      { lean: 10, legs: half, arms: arms(40, -10), held: 36, eyes: 'shut', head: 10 },
      yawns,
    ],
    room,
  ),
  swings_up: blow(
    [3, 2, 3],
    [
      { lean: 14, legs: half, arms: arms(10, 0), plait: 40, eyes: 'half' },
      { lean: 26, legs: deep, arms: arms(-44, -20), held: -30, eyes: 'open', head: -16 },
      { lean: 30, legs: deep, arms: arms(-50, -20), held: -34, eyes: 'tight', head: -20 },
      { lean: -8, legs: stretched, arms: arms(150, -40, 0), held: 0, smear: over, mouth: 'open' },
      { lean: -10, legs: stretched, arms: arms(166, -40, 0), held: 0, mouth: 'open', smear: fading(over) },
      { lean: -8, legs: half, arms: arms(170, -20), held: 0, eyes: 'half' },
      { lean: 4, legs: half, arms: arms(100, 10), held: 10, eyes: 'shut' },
      yawns,
    ],
    room,
  ),
  // up to cell 2 she rises; cell 3 is turned by her skill
  tumbles: {
    frames: [
      { lean: 22, legs: deep, arms: arms(20, 10), plait: 34, eyes: 'half' },
      { lean: 26, legs: deep, arms: arms(-30, -40), plait: 30, eyes: 'shut' },
      { lean: -8, legs: stretched, arms: arms(160, 150, 8), plait: 10, lift: 3, eyes: 'shut' },
      curled,
    ],
    speed: [10, 20, 60, 5],
    once: true,
    size: room,
  },
  // three cells to the right, three to the left: her skill goes by these numbers
  swoops: {
    frames: [...there, ...there.map(pose => ({ ...pose, mirrored: true }))],
    speed: 4,
    size: room,
  },
  sits_down_hard: {
    frames: [
      { lean: 30, legs: deep, arms: arms(50, 40), plait: 120, eyes: 'tight' },
      { lean: 24, legs: deep, arms: arms(40, 30), plait: 60, eyes: 'tight', mouth: 'wavy' },
      { lean: 14, legs: half, arms: arms(30, 20), plait: 36, eyes: 'shut', head: 12 },
      { lean: 16, legs: half, arms: arms(30, 20), plait: 34, eyes: 'shut', head: 18 },
      yawns,
      { ...stands, eyes: 'half' },
    ],
    speed: [6, 14, 24, 30, 20, 16],
    once: true,
    size: room,
  },
} satisfies Record<string, Move>
