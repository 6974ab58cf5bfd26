/*
 * Paints the indoor backgrounds of a story, along with one cut-out of furniture and small things
 * to set before them. A room is built from back to front: the wall or the rings of light, then
 * what hangs or stands there, the floor, and lamplight over all of it. Most pieces are sheets,
 * whose shadows make the layers, so moving a call changes what lies on top. Code that shifts,
 * turns or clips the pen puts it back before the next piece, since the rest of the room is
 * measured from the same corner.
 */
import type { Picture } from '../../kit/canvas.ts'
import {
  blush,
  brass,
  fade,
  gold,
  leaf,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  paperShade,
  rose,
  slate,
  stone,
  teal,
  wine,
} from '../../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../../portraits/parts.ts'
import { star } from '../../ui/shapes.ts'
import { button } from './animals.ts'
import { cutOut } from './cutOut.ts'
import { limb } from './doll.ts'
import { hill, house, lamplight, rings, sheet, stage } from './stage.ts'

/** Larger than the screen: it is seen in a blur. */
export const home = (): Picture =>
  stage(
    pen => {
      // The sheet is 1760 × 720 with 60 more on each side. Moving the origin by 60 keeps the
      // furniture in screen coordinates; the wall has to start at -60 to reach the corner.
      pen.translate(60, 60)
      const wall = '#8C4A58'
      pen.fillStyle = wall
      pen.fillRect(-60, -60, 1880, 840)
      for (let x = -80; x < 1840; x += 80) {
        pen.fillStyle = light(wall, 0.08)
        pen.fillRect(x, -60, 40, 620)
        // Each second stripe starts its flowers 60 lower, half of the 120 between two of them. At
        // x 0 the first is at y 40, at x 80 the remainder is not zero and it is at 100.
        for (let y = 40 + (x % 160 ? 60 : 0); y < 520; y += 120) {
          fillShape(pen, oval(x + 20, y, 6), light(wall, 0.2))
          for (const dx of [-7, 0, 7]) fillShape(pen, oval(x + 20 + dx, y - 10, 2.6), light(wall, 0.2))
        }
      }
      // the window
      sheet(pen, oval(770, 210, 118), paper)
      // The pane is 14 smaller than the paper below it, and that ring is the window frame.
      fillShape(pen, oval(770, 210, 104), '#463A78')
      // What is seen through the window is clipped to the pane. The houses stand at y 320 and 326,
      // below the pane's lower end at 314, so without the clip their walls would run over the
      // frame.
      pen.save()
      oval(770, 210, 104)(pen)
      pen.clip()
      fillShape(pen, oval(812, 160, 26), '#FFE9A8')
      for (const [x, y] of [
        [720, 150],
        [750, 190],
        [700, 220],
        [830, 230],
      ] as const)
        star(pen, x, y, 6, paper, fade(paper, 0.2))
      house(pen, 740, 320, 0.6, '#5C4C8C', '#3A2E66', '#FFD98A')
      house(pen, 820, 326, 0.5, '#5C4C8C', '#3A2E66', '#FFD98A')
      pen.restore()
      // The bars come after the restore, over the view outside; they run exactly from edge to edge
      // of the pane, 210 ± 104 and 770 ± 104.
      stroke(pen, paper, 10, 770, 106, 770, 314)
      stroke(pen, paper, 10, 666, 210, 874, 210)
      // floor
      hill(pen, [560, 556, 560, 557, 560], '#B9745A', 23, 1840, 840)
      for (let x = -60; x < 1920; x += 170) stroke(pen, '#9C5C4C', 4, x, 574, x - 100, 790)
      // a bed
      sheet(
        pen,
        p => {
          // The post of the bed comes first, then the blanket with its stripes, and the pillow
          // last, so that it rests on both.
          p.beginPath()
          p.roundRect(320, 350, 40, 240, 16)
        },
        brass,
      )
      sheet(pen, blob(350, 470, 420, 440, 560, 446, 640, 470, 650, 590, 500, 600, 350, 594), rose, 0.8)
      for (const x of [420, 500, 580]) stroke(pen, light(rose, 0.4), 10, x, 452, x + 12, 520, x + 4, 590)
      sheet(pen, blob(352, 470, 360, 430, 420, 424, 450, 446, 440, 480, 380, 488), paper, 0.6)
      // the one lamp
      stroke(pen, line, 5, 990, -60, 990, 86)
      // The glow is laid over wall, floor and bed, but before the shade, the table and the shelf,
      // which therefore keep their full colours.
      const shine = pen.createRadialGradient(990, 150, 20, 990, 190, 560)
      shine.addColorStop(0, fade('#FFE6A0', 0.66))
      shine.addColorStop(1, fade('#FFE6A0', 0))
      pen.fillStyle = shine
      // The glow ends at 990 ± 560, that is at 430 and 1550. The rectangle is wider, so the light
      // has faded to nothing before its sides and no edge shows.
      pen.fillRect(300, -60, 1400, 840)
      sheet(pen, blob(930, 146, 952, 88, 990, 78, 1028, 88, 1050, 146, 990, 150), teal)
      fillShape(pen, oval(990, 148, 40, 9), '#FFF6CE')
      // the table
      for (const x of [1060, 1210])
        sheet(
          pen,
          p => {
            // The legs start at 500, behind the table top that reaches from 484 to 508 and is
            // painted after them.
            p.beginPath()
            p.rect(x, 500, 18, 100)
          },
          '#8A5A44',
          0.6,
        )
      sheet(
        pen,
        p => {
          p.beginPath()
          p.roundRect(1030, 484, 230, 24, 10)
        },
        '#C48A62',
      )
      // shelf with everything that one may need for a rabbit
      sheet(
        pen,
        p => {
          p.beginPath()
          p.rect(1230, 300, 260, 16)
        },
        '#8A5A44',
        0.7,
      )
      // Whatever is taken off the height is added to the top, so each piece stands on the shelf at
      // 300. For i = 1 the remainder is 29: top 253, height 47. For i = 2 it is 28: top 252,
      // height 48.
      for (const [i, colour] of [teal, gold, lilac, blush, leaf, paperShade].entries())
        sheet(
          pen,
          p => {
            p.beginPath()
            p.roundRect(1246 + i * 38, 224 + ((i * 29) % 30), 28, 76 - ((i * 29) % 30), 3)
          },
          mix(colour, wall, 0.2),
          0.4,
        )
      // Back to the corner of the sheet, because lamplight counts from 0 and gets the full size of
      // 1880 × 840.
      pen.translate(-60, -60)
      lamplight(pen, 0.9, 1880, 840)
    },
    1880,
    840,
  )

export const workshop = (): Picture =>
  stage(pen => {
    const wall = '#4C4070'
    rings(pen, 880, 120, '#A98BC0', wall, 6, 1150)
    // patterns on the wall
    for (const [x, y, turn] of [
      [250, 150, -0.1],
      [1480, 170, 0.12],
      [640, 130, 0.06],
    ] as const) {
      // With the origin moved to the middle of the pattern, it turns round itself; a turn without
      // the move would swing it round the corner of the room.
      pen.save()
      pen.translate(x, y)
      pen.rotate(turn)
      sheet(
        pen,
        p => {
          p.beginPath()
          p.rect(-70, -84, 140, 168)
        },
        paperShade,
        0.7,
      )
      // The dashes are for the seam of the pattern only. They are taken off again before the next
      // stroke.
      pen.setLineDash([10, 8])
      pen.strokeStyle = wine
      pen.lineWidth = 3
      blob(-30, -50, 30, -50, 44, 40, 0, 62, -44, 40)(pen)
      pen.stroke()
      pen.setLineDash([])
      pen.restore()
    }
    // reels on a rail
    stroke(pen, '#2E2650', 12, 900, 96, 1360, 96)
    // Seven reels, 66 apart, have their middles from 930 to 1326, within the rail from 900 to
    // 1360. An eighth would stand at 1392, past its end.
    for (const [i, colour] of [rose, gold, teal, wine, leaf, lilac, blush].entries()) {
      const x = 930 + i * 66
      sheet(
        pen,
        p => {
          p.beginPath()
          p.roundRect(x - 20, 108, 40, 56, 8)
        },
        colour,
        0.6,
      )
      pen.fillStyle = brass
      pen.fillRect(x - 25, 104, 50, 9)
      pen.fillRect(x - 25, 160, 50, 9)
      // The thread hangs lower with each reel, so the ends do not form a straight line: 236 for
      // the first, 308 for the seventh.
      stroke(pen, colour, 3, x + 14, 164, x + 20, 210 + i * 9, x + 8, 236 + i * 12)
    }
    hill(pen, [566, 562, 566, 563, 566], '#6E5A86', 53)
    for (let x = -100; x < 1800; x += 130)
      for (let row = 0; row < 2; row++) {
        pen.fillStyle = fade((x / 130 + row) % 2 ? paper : night, 0.08)
        pen.beginPath()
        pen.moveTo(x + row * 65, 590 + row * 62)
        pen.lineTo(x + 65 + row * 65, 590 + row * 62)
        pen.lineTo(x + 50 + row * 60, 652 + row * 62)
        pen.lineTo(x - 20 + row * 60, 652 + row * 62)
        pen.fill()
      }
    lamplight(pen)
  })

/** Two stools, and all that lies round them. */
export const stuff = (): Picture =>
  cutOut(1240, 200, pen => {
    // Each stool is told by its middle. Its legs spread from 42 to 60 on either side and come
    // before the seat, which covers their tops at 70.
    for (const middle of [180, 1060]) {
      for (const dx of [-60, 60])
        limb(pen, '#8A5A44', 12, [
          [middle + dx * 0.7, 70],
          [middle + dx, 176],
        ])
      part(
        pen,
        p => {
          p.beginPath()
          p.roundRect(middle - 100, 48, 200, 30, 14)
        },
        wine,
        (_, bright) => stroke(pen, bright, 6, middle - 84, 56, middle + 84, 56),
      )
    }
    // the tin of eyes is empty
    part(pen, blob(860, 176, 858, 130, 930, 130, 928, 176), stone, (_, bright) =>
      stroke(pen, bright, 5, 870, 140, 870, 170),
    )
    // The dark opening lies on the upper edge of the tin and the lid beside it; nothing is painted
    // inside.
    part(pen, oval(894, 130, 36, 9), slate)
    part(pen, oval(800, 168, 34, 12, 0.1), stone)
    for (const [x, y, colour] of [
      [340, 170, gold],
      [372, 176, teal],
      [720, 174, rose],
    ] as const)
      button(pen, x, y, 11, colour)
    // scissors
    for (const side of [-1, 1]) {
      limb(pen, stone, 6, [
        [470, 172 + side * 4],
        [560, 164 - side * 12],
      ])
      // One path is stroked twice, since a stroke does not use it up: the dark line of 11 first,
      // then rose of 5 on it, which leaves 3 of outline on either side.
      oval(452, 172 + side * 12, 15, 10)(pen)
      pen.strokeStyle = line
      pen.lineWidth = 11
      pen.stroke()
      pen.strokeStyle = rose
      pen.lineWidth = 5
      pen.stroke()
    }
  })

export const stageOfHearts = (): Picture =>
  stage(pen => {
    rings(pen, 880, 330, '#FFE0D2', '#C8567A', 9, 1250)
    for (const side of [-1, 1])
      for (let i = 3; i >= 0; i--) {
        const x = 880 + side * (520 + i * 110)
        sheet(
          pen,
          blob(
            [x + side * 420, -60],
            [x, -60],
            [x + side * 40, 240],
            [x - side * 30, 480],
            [x + side * 60, 780],
            [x + side * 420, 780],
          ),
          mix(wine, '#C8567A', i / 6),
        )
      }
    // The floor covers the curtains below its crest, as they hang down to 780, beyond the lower
    // edge.
    hill(pen, [590, 584, 580, 584, 590], '#A33C5C', 59)
    lamplight(pen, 0.8)
  })

export const darkRoom = (): Picture =>
  stage(pen => {
    rings(pen, 880, 300, '#6A4A94', '#1E1740', 8, 1250)
    hill(pen, [520, 512, 516, 510, 520], '#3A2C62', 61)
    // Boards seen in perspective: the far end lies at 0.7 of the near end's distance from the
    // middle, 880. The line that ends at x -200 starts at 880 - 756 = 124. They begin at 530, just
    // under the crest of the floor.
    for (let x = -200; x < 2000; x += 150) stroke(pen, '#2C2150', 5, 880 + (x - 880) * 0.7, 530, x, 720)
    lamplight(pen)
  })

export const hall = (): Picture =>
  stage(pen => {
    rings(pen, 880, 330, '#A390E8', '#241C52', 9, 1200)
    // Columns are mirrored about the middle of the stage. Farther out they are taller and darker:
    // their shoulders lie at 150, 110 and 70, so the hall seems to open toward the viewer.
    for (const side of [-1, 1])
      for (const [i, x] of [330, 520, 730].entries())
        sheet(
          pen,
          p => {
            p.beginPath()
            p.moveTo(880 + side * x - 46, 760)
            p.lineTo(880 + side * x - 38, 150 - i * 40)
            p.quadraticCurveTo(880 + side * x, 90 - i * 40, 880 + side * x + 38, 150 - i * 40)
            p.lineTo(880 + side * x + 46, 760)
            p.closePath()
          },
          mix('#4B3F8E', '#2C2460', i / 3),
        )
    // Painted after the columns, whose feet reach 760, so that they seem to stand behind the edge
    // of the floor.
    hill(pen, [596, 590, 586, 590, 596], '#372D70', 107)
    lamplight(pen, 0.9)
  })
