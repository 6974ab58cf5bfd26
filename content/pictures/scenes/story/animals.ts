/*
 * Paints two sewn animals and a cat that is coloured only in part, each sitting or walking on the
 * origin with negative y upwards. The order of calls is the order of layers: whatever comes later
 * covers what is already there, so a changed order changes what lies in front. The sewn ones are
 * finished with buttons and thread. Both cats hand their outlines to one helper, which colours
 * them on one side of an upright line and sketches them on the other.
 */
import type { Pen } from '../../kit/canvas.ts'
import { blush, fade, gold, light, line, mix, paper, rose, shade, teal, wine } from '../../kit/palette.ts'
import { blob, fillShape, oval, part, type Shape, stroke } from '../../portraits/parts.ts'

const cloth = '#F7EBDD'
const cotton = mix(line, paper, 0.25)

/** A cross of thread, where something was or will be. */
export const stitch = (pen: Pen, x: number, y: number, size = 9) => {
  stroke(pen, cotton, 5, x - size, y - size, x + size, y + size)
  stroke(pen, cotton, 5, x + size, y - size, x - size, y + size)
}

/**
 * The highlight sits up and to the left, and the two holes follow so that they lie on top.
 * Everything is a share of the radius: at 14 the holes are 3.92 either side of the middle.
 */
export const button = (pen: Pen, x: number, y: number, radius: number, colour = '#7E4F3E') => {
  part(pen, oval(x, y, radius), colour, (_, bright) =>
    fillShape(pen, oval(x - radius * 0.35, y - radius * 0.4, radius * 0.35), bright),
  )
  for (const dx of [-1, 1])
    fillShape(pen, oval(x + dx * radius * 0.28, y + radius * 0.1, radius * 0.14), paper)
}

/** Sewn out of a sleeve. Sits on the origin, 300 high; `eyes` says which of them it has. */
export function rabbit(pen: Pen, eyes: 0 | 1 | 2, ears = 0) {
  // The second number is how far the tip stands from the root. A larger `ears` spreads both: 10
  // turns -22 and 20 into -32 and 30, which puts the tips at -66 and 64.
  for (const [x, lean] of [
    [-34, -22 - ears],
    [34, 20 + ears],
  ] as const)
    part(
      pen,
      blob(x - 18, -196, x + lean * 0.7 - 24, -262, x + lean, -318, x + lean * 0.7 + 24, -262, x + 18, -196),
      cloth,
      () =>
        fillShape(
          pen,
          blob(
            [x - 6, -206],
            [x + lean * 0.6 - 10, -256],
            [x + lean * 0.9, -294],
            [x + lean * 0.6 + 10, -256],
            [x + 6, -206],
          ),
          rose,
        ),
    )
  for (const side of [-1, 1])
    part(pen, blob(side * 44, -92, side * 84, -70, side * 82, -44, side * 50, -52), cloth)
  // Comes after the arms, so that it covers their inner ends.
  part(pen, blob(-62, -14, -66, -84, 0, -118, 66, -84, 62, -14, 0, -2), cloth, dark => {
    fillShape(pen, blob(-80, -110, -38, -100, -42, 0, -80, 0), dark)
    // the sleeve's stripes
    for (const y of [-80, -56, -32]) stroke(pen, teal, 8, -70, y, 0, y + 12, 70, y)
  })
  part(pen, oval(0, -154, 76, 64), cloth, dark => {
    stroke(pen, dark, 12, -68, -130, -40, -100, 0, -94)
    stroke(pen, mix(dark, cloth, 0.4), 4, 0, -216, 0, -176)
    for (const y of [-208, -196, -184]) stroke(pen, cotton, 4, -7, y, 7, y)
  })
  part(pen, blob(-10, -148, 0, -152, 10, -148, 0, -138), rose)
  stroke(pen, line, 5, -14, -122, 0, -116, 14, -122)
  for (const side of [-1, 1]) {
    // The limit is 0 for the left button and 1 for the right, so one eye means the left one, two
    // mean both and 0 leaves the face bare.
    if (eyes > (side === -1 ? 0 : 1)) button(pen, side * 34, -160, 14)
    part(pen, oval(side * 34, -6, 28, 16), cloth)
  }
  for (const side of [-1, 1]) fillShape(pen, oval(side * 50, -130, 12, 7), blush)
}

const fur = '#B97B52'

/** Large, round and asleep; cloth bears can't shut their eyes. Sits on the origin, 400 high. */
export function bear(pen: Pen, hasEye: boolean) {
  for (const side of [-1, 1])
    part(pen, oval(side * 82, -348, 36), fur, (_, bright) =>
      fillShape(pen, oval(side * 82, -344, 18), bright),
    )
  part(pen, blob(-124, -20, -136, -150, 0, -236, 136, -150, 124, -20, 0, 0), fur, (dark, bright) => {
    fillShape(pen, blob(-150, -220, -84, -200, -90, 0, -160, 0), dark)
    fillShape(pen, oval(8, -92, 74, 78), bright)
    for (const y of [-140, -112, -84, -56]) stroke(pen, cotton, 5, -2, y, 18, y + 4)
  })
  for (const side of [-1, 1]) {
    // Unlike the rabbit's, these arms come after the body and lie on it.
    part(pen, blob(side * 98, -182, side * 158, -120, side * 140, -78, side * 92, -110), fur)
    part(pen, oval(side * 78, -22, 50, 34), fur, (_, bright) =>
      fillShape(pen, oval(side * 78, -18, 28, 18), bright),
    )
  }
  part(pen, oval(0, -278, 116, 94), fur, (dark, bright) => {
    stroke(pen, dark, 18, -104, -240, -70, -196, 0, -186)
    stroke(pen, bright, 10, 40, -352, 74, -336, 92, -306)
  })
  part(pen, oval(0, -244, 48, 36), light(fur, 0.5))
  part(pen, oval(0, -262, 18, 12), wine)
  stroke(pen, line, 6, -14, -230, 0, -222, 14, -230)
  // This side is stitched whatever `hasEye` says; the flag decides about the right side alone.
  stitch(pen, -54, -292, 10)
  // the thread on which the first one hung
  stroke(pen, cotton, 4, -54, -284, -66, -262, -52, -248)
  if (hasEye) button(pen, 54, -292, 18, '#4A2E2A')
  else {
    stitch(pen, 54, -292, 10)
    stroke(pen, cotton, 4, 54, -284, 66, -262, 56, -244)
  }
  fillShape(pen, oval(-80, -248, 16, 9), mix(rose, fur, 0.3))
  fillShape(pen, oval(80, -248, 16, 9), mix(rose, fur, 0.3))
}

/**
 * Shared by both cats and by the sketch lines, which are this colour mixed with paper.
 */
const coat = '#6E5FA8'

/** Paints a shape as far as somebody got with it: behind `from` there is only the sketch. */
function halfDone(pen: Pen, from: number, paint: (pen: Pen) => void, sketch: Shape[]) {
  pen.save()
  pen.beginPath()
  // Ends exactly at `from`: with 16 it starts at -400, is 416 wide and stops at 16.
  pen.rect(-400, -500, 400 + from, 700)
  pen.clip()
  paint(pen)
  pen.restore()
  pen.save()
  pen.beginPath()
  // Begins where the coloured half stopped. The restore in between is needed, because a second
  // clip only narrows the first, and these two have no area in common.
  pen.rect(from, -500, 400, 700)
  pen.clip()
  // Each outline is filled with nearly opaque paper before its dashes are drawn, so it hides most
  // of the lines beneath it. The list therefore has to run from back to front, as the colouring
  // does.
  for (const shape of sketch) {
    shape(pen)
    pen.fillStyle = fade(paper, 0.86)
    pen.fill()
    pen.strokeStyle = mix(coat, paper, 0.25)
    pen.lineWidth = 4
    pen.setLineDash([13, 10])
    pen.stroke()
  }
  pen.restore()
  // The restore has already brought back the caller's dash; after this the pen draws solid lines,
  // whatever it had before.
  pen.setLineDash([])
}

/**
 * The point given lies midway between the eyes. It has to be far enough left of the pencil's line:
 * at -34 the right eye ends at 7, short of 16.
 */
const catFace = (pen: Pen, x: number, y: number) => {
  for (const dx of [-26, 26]) {
    part(pen, oval(x + dx, y, 15, 17), gold)
    fillShape(pen, oval(x + dx, y, 4, 12), line)
  }
  part(pen, blob(x - 8, y + 20, x, y + 17, x + 8, y + 20, x, y + 28), rose)
  stroke(pen, line, 4, x - 14, y + 36, x - 5, y + 38, x, y + 29)
  stroke(pen, line, 4, x, y + 29, x + 5, y + 38, x + 14, y + 36)
}

/** The cat that nobody had finished drawing. Sits on the origin, 260 high, and looks to the left. */
export function glimmerCat(pen: Pen) {
  const tail = blob(56, -20, 120, -22, 150, -86, 124, -130, 112, -112, 126, -84, 104, -52, 60, -56)
  const body = blob(-52, -6, -58, -96, -10, -150, 48, -120, 80, -50, 74, -6, 10, 0)
  const head = blob([
    -98, -196, -90, -226, -92, -278, -50, -252, -10, -252, 32, -278, 30, -226, 38, -196, 12, -150, -30, -140,
    -74, -150,
  ])
  halfDone(
    pen,
    16,
    p => {
      part(p, tail, coat)
      part(p, body, coat, (dark, bright) => {
        fillShape(p, blob(-70, -110, -34, -120, -36, 0, -70, 0), dark)
        fillShape(p, oval(-8, -60, 24, 40), bright)
      })
      // The paws are not in the sketch list, so the right one, which would reach 28, is cut off at
      // 16.
      for (const x of [-34, 6]) part(p, oval(x, -8, 22, 13), coat)
      part(p, head, coat, dark => {
        for (const x of [-44, -30, -16]) stroke(p, dark, 6, x, -250, x + 2, -228)
      })
      catFace(p, -34, -196)
    },
    [tail, body, head],
  )
  // the eye that fell on the far side of the pencil
  stroke(pen, line, 4, -110, -176, -74, -178)
  stroke(pen, line, 4, -108, -160, -74, -168)
}

/** The same on its way to the left, with a short step and a long one. */
export function walkingCat(pen: Pen, step: 0 | 1) {
  // The long step lowers the tip of the tail by 16, as y grows downwards.
  const tail = blob(88, -100, 128, -140, 150, -200 + step * 16, 168, -190 + step * 16, 156, -130, 112, -78)
  const body = blob(-92, -70, -70, -126, 10, -132, 90, -124, 106, -76, 80, -44, -60, -44)
  const head = blob([
    -154, -146, -146, -176, -148, -222, -108, -200, -74, -200, -36, -222, -36, -176, -28, -146, -54, -104,
    -90, -96, -130, -104,
  ])
  // Moves neighbouring feet in opposite directions: the short step puts them at -62, -32, 52 and
  // 84, the long one at -80, -14, 34 and 102. The tops are shifted back by 0.4 of the stride, so
  // the legs slant.
  const stride = step ? 22 : 4
  const legs = [-58 - stride, -36 + stride, 56 - stride, 80 + stride].map(
    (x, i): Shape =>
      blob(
        [x - 14 + (i % 2 ? -stride : stride) * 0.4, -70],
        [x + 14 + (i % 2 ? -stride : stride) * 0.4, -70],
        [x + 14, -4],
        [x - 18, -4],
      ),
  )
  halfDone(
    pen,
    22,
    p => {
      part(p, tail, coat)
      // Darker than the body, which follows and covers their tops.
      for (const leg of legs) part(p, leg, shade(coat))
      part(p, body, coat, (_, bright) => fillShape(p, oval(0, -52, 80, 16), bright))
      part(p, head, coat, dark => {
        for (const x of [-104, -92, -80]) stroke(p, dark, 6, x, -198, x + 2, -178)
      })
      catFace(p, -94, -148)
    },
    [tail, ...legs, body, head],
  )
}
