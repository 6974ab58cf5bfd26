/*
 * Makes the two figures of the title screen from their usual portraits. Each portrait is copied
 * and some parts get another painter, found by the part's name: one figure gets a new body and a
 * book right after it, the other a new body and a pan in place of her load. All other parts stay
 * as they are, and the portraits themselves aren't changed. If 'body' or 'load' were renamed
 * there, nothing would fail, but the usual picture would come back.
 */
import type { Pen } from '../kit/canvas.ts'
import { deep, gold, light, mix, paper, paperShade, skin, slate, stone, teal, wine } from '../kit/palette.ts'
import { blob, fillShape, oval, type Part, type Portrait, part, stroke } from '../portraits/parts.ts'
import { tobrelPortrait } from '../portraits/tobrel.ts'
import { coat, zozuzPortrait } from '../portraits/zozuz.ts'
import { star } from '../ui/shapes.ts'

/** The story book, in both arms. */
function paintBook(pen: Pen) {
  // Sleeves first, then the book, then the hands, so that the book lies between them.
  part(pen, blob(142, 372, 108, 430, 98, 500, 128, 524, 168, 506, 172, 440), deep, dark =>
    fillShape(pen, blob(84, 420, 116, 420, 122, 540, 84, 540), dark),
  )
  part(pen, blob(298, 372, 330, 430, 342, 500, 312, 524, 272, 506, 268, 440), deep)
  pen.save()
  pen.translate(220, 462)
  pen.rotate(-0.07)
  // The block of pages is set 6 right and 4 down from the cover, so it shows 8 wide at the right
  // and 4 at the bottom.
  part(
    pen,
    p => {
      p.beginPath()
      p.roundRect(-82, -66, 170, 132, 10)
    },
    paperShade,
  )
  part(
    pen,
    p => {
      p.beginPath()
      p.roundRect(-88, -70, 168, 132, 12)
    },
    wine,
    dark => {
      pen.fillStyle = dark
      pen.fillRect(-88, -70, 22, 132)
    },
  )
  pen.strokeStyle = gold
  pen.lineWidth = 4
  pen.beginPath()
  pen.roundRect(-54, -56, 120, 104, 8)
  pen.stroke()
  fillShape(pen, oval(4, -4, 32), gold)
  // A disc in the cover's colour, moved right and up, leaves a crescent of the gold one.
  fillShape(pen, oval(16, -10, 27), wine)
  star(pen, 26, -14, 9, paper, wine)
  pen.restore()
  for (const [x, y] of [
    [136, 486],
    [306, 474],
  ] as const)
    part(pen, oval(x, y, 23, 19), skin)
}

const book: Part = { name: 'book', pivot: [220, 620], parent: 'body', paint: paintBook }

function tobrelBody(pen: Pen) {
  part(
    pen,
    blob(168, 344, 272, 344, 298, 400, 316, 540, 330, 660, 110, 660, 124, 540, 144, 400),
    deep,
    dark => fillShape(pen, blob(100, 340, 158, 350, 146, 660, 90, 660), dark),
  )
  part(pen, blob(186, 378, 262, 378, 274, 440, 300, 540, 306, 660, 144, 660, 146, 540, 172, 440), paper, () =>
    fillShape(pen, blob(140, 380, 186, 380, 170, 660, 120, 660), paperShade),
  )
}

/** With the book that has no end. */
export const titleTobrel: Portrait = {
  ...tobrelPortrait,
  parts: tobrelPortrait.parts.flatMap(each =>
    each.name === 'body' ? [{ ...each, paint: tobrelBody }, book] : [each],
  ),
}

const cloth = '#FFFBEF'
const clothShade = mix(paperShade, '#B79BE0', 0.25)

/** Her pan, held up. */
function paintPan(pen: Pen) {
  part(pen, blob(418, 208, 432, 204, 448, 120, 440, 104, 426, 108, 408, 196), '#B97A2E')
  part(pen, oval(440, 34, 82, 86, 0.2), slate, () => {
    fillShape(pen, oval(430, 24, 58, 62, 0.2), stone)
    stroke(pen, light(stone, 0.5), 9, 390, 30, 398, -12, 432, -26)
  })
  part(pen, blob(270, 380, 320, 420, 380, 360, 440, 262, 436, 226, 396, 216, 350, 280, 300, 340), cloth, () =>
    stroke(pen, clothShade, 16, 300, 420, 380, 384, 446, 270),
  )
  part(pen, blob(392, 214, 444, 232, 450, 258, 420, 262, 384, 240), teal)
  // The hand comes last, so it closes over both handle and cuff.
  part(pen, oval(420, 206, 25, 22), skin)
}

function zozuzBody(pen: Pen) {
  part(pen, blob(146, 366, 112, 420, 70, 480, 76, 520, 128, 560, 176, 556, 164, 470), cloth, () =>
    fillShape(pen, blob(60, 460, 100, 440, 110, 560, 60, 560), clothShade),
  )
  coat(pen, cloth, clothShade, teal)
}

/**
 * The pan reaches to about x 522, which the width has to hold.
 */
export const titleZozuz: Portrait = {
  ...zozuzPortrait,
  width: 560,
  parts: zozuzPortrait.parts.map(each =>
    each.name === 'load'
      ? { ...each, pivot: [300, 380], paint: paintPan }
      : each.name === 'body'
        ? { ...each, paint: zozuzBody }
        : each,
  ),
}
