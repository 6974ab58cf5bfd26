/*
 * Builds the gallery pictures as one record from key to picture. Each scene is a function that
 * paints on a plane of 1760 by 720, and whole supplies the canvas, the scale and the round line
 * ends before calling it. Scenes work from back to front: ground, distant things, figures, then
 * whatever must cover the figures' lower parts. Several helpers rely on the pen's current path or
 * transform, so save, clip and restore have to stay paired and in order.
 */
import { dice, type Pen, type Picture, soft } from '../kit/canvas.ts'
import {
  blush,
  brass,
  danger,
  fade,
  gold,
  light,
  lilac,
  line,
  mix,
  night,
  paper,
  regions,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { grannyPortrait } from '../portraits/granny.ts'
import { blob, fillShape, oval, type Portrait, part, stroke } from '../portraits/parts.ts'
import { tobrelPortrait } from '../portraits/tobrel.ts'
import { zozuzPortrait } from '../portraits/zozuz.ts'
import { catHead, star } from '../ui/shapes.ts'
import { storyBook } from './book.ts'
import { lastFlavour, lastPage, lookingGlass, thunderBath, warmBell, warmMilk } from './laterMoments.ts'
import { glow, put } from './moment.ts'
import { quilt } from './quilt.ts'
import { titleTobrel, titleZozuz } from './titleFigures.ts'

/** Each picture of the gallery is a moment that the player has been in. */
const width = 1760
const height = 720

/** Granny Brine turns the page, and there is none. */
function noLastPage(pen: Pen) {
  const wall = mix(night, wine, 0.42)
  pen.fillStyle = wall
  pen.fillRect(0, 0, width, height)
  pen.fillStyle = light(wall, 0.07)
  for (let x = 20; x < width; x += 88) pen.fillRect(x, 0, 40, height)
  // the window, and a town that is awake as well
  part(pen, oval(1300, 196, 150), brass)
  // The clip holds sky, stars and roofs inside the glass, 18 short of the brass disc's rim.
  // Without the restore further down, the rest of the room would be cut to this circle as well.
  pen.save()
  oval(1300, 196, 132)(pen)
  pen.clip()
  pen.fillStyle = night
  pen.fillRect(1100, 0, 400, 400)
  fillShape(pen, oval(1354, 140, 36), paper)
  for (const [x, y] of [
    [1220, 110],
    [1270, 160],
    [1290, 92],
    [1400, 210],
    [1240, 200],
  ] as const)
    star(pen, x, y, 5, paper, fade(paper, 0.2))
  for (const [x, y] of [
    [1170, 262],
    [1250, 280],
    [1330, 258],
    [1404, 274],
  ] as const) {
    pen.fillStyle = '#46376F'
    pen.beginPath()
    for (const [dx, dy] of [
      [0, 120],
      [0, 20],
      [8, -14],
      [24, 4],
      [46, 4],
      [62, -14],
      [70, 20],
      [70, 120],
    ] as const)
      pen.lineTo(x + dx, y + dy)
    pen.fill()
    fillShape(pen, oval(x + 35, y + 34, 9), '#FFD98A')
  }
  pen.restore()
  // The bars come after the restore so that they can reach 136 from the centre, 4 past the glass
  // and onto the frame.
  stroke(pen, brass, 12, 1300, 60, 1300, 332)
  stroke(pen, brass, 12, 1164, 196, 1436, 196)
  // shelf
  pen.fillStyle = shade(brass)
  pen.fillRect(330, 240, 290, 14)
  // The same remainder lowers the top of a book and shortens it, so all of them stand at y = 238.
  // The second, for example, starts at 159 and is 79 high.
  for (const [i, colour] of [rose, teal, gold, lilac, paper, water, blush].entries())
    part(
      pen,
      p => {
        p.beginPath()
        p.roundRect(346 + i * 36, 156 + ((i * 29) % 26), 26, 82 - ((i * 29) % 26), 3)
      },
      mix(colour, wall, 0.35),
    )
  // the one lamp
  stroke(pen, line, 6, 880, 0, 880, 74)
  part(pen, blob(822, 128, 846, 76, 880, 66, 914, 76, 938, 128, 880, 140), rose)
  fillShape(pen, oval(880, 138, 38, 10), '#FFF3C4')
  glow(pen, 880, 190, 640, '#FFD98A', 0.52)
  put(pen, grannyPortrait, 'startled', 600, 380, 1.02)
  put(pen, tobrelPortrait, 'startled', 1130, 400, 1.02)
  for (const [x, y, size, fur, mood] of [
    [316, 540, 128, '#F0A050', 'awake'],
    [444, 552, 100, lilac, 'awake'],
    [1364, 544, 128, slate, 'awake'],
    [1488, 556, 98, paper, 'asleep'],
  ] as const)
    catHead(pen, x, y, size, fur, mood)
  // all of them under a patchwork quilt
  const cover = blob(-40, 760, -40, 600, 300, 560, 880, 590, 1460, 560, 1800, 600, 1800, 760)
  // cover just traces the outline, and the stroke below uses that path, so no other path may be
  // begun in between. Figures and cats are already painted, which lets the quilt hide where they
  // end.
  cover(pen)
  pen.lineWidth = 10
  pen.strokeStyle = line
  pen.stroke()
  quilt(pen, cover, { x: -20, y: 540, columns: 20, rows: 3, width: 92, height: 76, shade: [wine, 0.16] })
  const book = storyBook(true)
  glow(pen, 880, 560, 420, paper, 0.4)
  // The height follows from the picture's own proportions, so the book is not stretched whatever
  // resolution it was made in. At 880 by 470 it comes to about 310 and ends near y = 708.
  pen.drawImage(book, 880 - 290, 398, 580, (580 * book.height) / book.width)
}

/** The arrest. */
function twoSides(pen: Pen) {
  const middle = 1080
  // Fills a span with one colour and lays rays over it. Its clip adds to one already set by the
  // caller, which is how the second call, though given the full width, colours just the part right
  // of the crack.
  const side = (from: number, to: number, colour: string, ray: string) => {
    pen.save()
    pen.beginPath()
    pen.rect(from, 0, to - from, height)
    pen.clip()
    pen.fillStyle = colour
    pen.fillRect(from, 0, to - from, height)
    pen.fillStyle = ray
    // Going up by 2 of 24 leaves out every other wedge, so rays and gaps are equally wide, about
    // 0.26 each. The length of 1900 carries them past the farthest corner, some 1150 away.
    for (let i = 0; i < 24; i += 2) {
      const angle = (i / 24) * Math.PI * 2
      pen.beginPath()
      pen.moveTo(middle, 330)
      pen.lineTo(middle + Math.cos(angle) * 1900, 330 + Math.sin(angle) * 1900)
      pen.lineTo(middle + Math.cos(angle + 0.26) * 1900, 330 + Math.sin(angle + 0.26) * 1900)
      pen.fill()
    }
    pen.restore()
  }
  side(0, width, mix(rose, paper, 0.15), blush)
  pen.save()
  pen.beginPath()
  // The inner corners of this edge appear again in the crack below and must stay the same there,
  // or the crack will no longer hide the seam between the colours.
  for (const [dx, y] of [
    [60, 0],
    [-30, 150],
    [34, 190],
    [-44, 380],
    [30, 420],
    [-60, 720],
  ] as const)
    pen.lineTo(middle + dx, y)
  pen.lineTo(width, height)
  pen.lineTo(width, 0)
  pen.closePath()
  pen.clip()
  side(0, width, mix(teal, paper, 0.3), mix(teal, paper, 0.5))
  pen.restore()
  put(pen, titleZozuz, 'cross', 1380, 500, 1.3, -4)
  put(pen, titleTobrel, 'sly', 760, 500, 1.3, 4)
  pen.lineJoin = 'round'
  // The ends lie 10 outside the picture so that the round caps do not show. Stroking keeps the
  // path, so the same line is drawn 34 wide and then 16, leaving 9 of dark on either side.
  pen.beginPath()
  for (const [dx, y] of [
    [60, -10],
    [-30, 150],
    [34, 190],
    [-44, 380],
    [30, 420],
    [-60, 730],
  ] as const)
    pen.lineTo(middle + dx, y)
  pen.strokeStyle = line
  pen.lineWidth = 34
  pen.stroke()
  pen.strokeStyle = danger
  pen.lineWidth = 16
  pen.stroke()
  for (const [x, y, size] of [
    [960, 90, 26],
    [1190, 640, 30],
    [420, 160, 22],
    [1640, 600, 24],
    [560, 640, 18],
  ] as const)
    star(pen, x, y, size, gold)
}

const bubbles = (pen: Pen, x: number, y: number, count: number, seed: number) => {
  // A fixed seed gives a column the same bubbles each time. Going up by 44 per bubble, a count of
  // 9 from y = 690 ends at 338.
  const chance = dice(seed)
  for (let i = 0; i < count; i++) {
    const radius = 5 + chance() * 20
    const [bx, by] = [x + (chance() - 0.5) * 130, y - i * 44]
    fillShape(pen, oval(bx, by, radius), fade(paper, 0.22))
    // The stroke below has no path of its own: it outlines the oval just filled, so nothing that
    // starts a new path may come before it.
    pen.strokeStyle = fade(paper, 0.85)
    pen.lineWidth = 3
    pen.stroke()
    fillShape(pen, oval(bx - radius * 0.35, by - radius * 0.35, radius * 0.22), paper)
  }
}

function pondFish(pen: Pen, x: number, y: number, size: number, colour: string, side: 1 | -1) {
  pen.save()
  pen.translate(x, y)
  // Drawn facing right; a side of -1 makes the x scale negative and turns the fish round. Tail
  // before body, so that the body covers the joint.
  pen.scale(size * side, size)
  part(pen, blob(-52, 0, -92, -30, -80, 0, -92, 30), shade(colour))
  part(pen, oval(0, 0, 62, 38), colour, (dark, bright) => {
    fillShape(pen, oval(6, 26, 52, 20), bright)
    for (const dx of [-30, -10]) stroke(pen, dark, 6, dx, -26, dx + 10, 0, dx, 26)
  })
  fillShape(pen, oval(32, -8, 12), paper)
  fillShape(pen, oval(36, -8, 7), line)
  stroke(pen, line, 4, 46, 14, 54, 10, 58, 4)
  pen.restore()
}

/** The heroine's first dive. The pond's people see the fish on her back. */
function firstDive(pen: Pen) {
  const { skyTop, skyBottom, far, dark, odd } = regions.pond
  const depth = pen.createLinearGradient(0, 0, 0, height)
  depth.addColorStop(0, skyTop)
  depth.addColorStop(0.45, mix(skyTop, skyBottom, 0.6))
  depth.addColorStop(1, far)
  pen.fillStyle = depth
  pen.fillRect(0, 0, width, height)
  for (const [x, wide] of [
    [420, 90],
    [700, 150],
    [1040, 110],
    [1330, 80],
  ] as const) {
    // The shafts widen and lean left on the way down. The first is 90 wide at the top, from 420 to
    // 510, and 296 at the bottom, from 80 to 376.
    pen.fillStyle = fade(paper, 0.15)
    pen.beginPath()
    pen.moveTo(x, 0)
    pen.lineTo(x + wide, 0)
    pen.lineTo(x + wide * 2.4 - 260, height)
    pen.lineTo(x - 340, height)
    pen.fill()
  }
  // lilies from below
  for (const [x, size, flower] of [
    [180, 130, 1],
    [470, 90, 0],
    [1250, 120, 1],
    [1500, 150, 0],
    [1010, 70, 0],
  ] as const) {
    stroke(pen, mix(dark, far, 0.4), 9, x, 10, x - 40, 320, x + 30, 740)
    part(pen, oval(x, 2, size, 26), regions.pond.lit)
    if (flower) for (const turn of [-0.8, 0, 0.8]) part(pen, oval(x + turn * 46, 34, 22, 34, turn), odd)
  }
  for (const [x, tall] of [
    [40, 300],
    [92, 210],
    [168, 250],
    [300, 190],
    [1430, 230],
    [1500, 300],
    [1584, 200],
    [1700, 320],
  ] as const) {
    pen.beginPath()
    // x also serves as the phase of the sine, so the weeds do not all bend alike. They start at
    // the bottom edge and rise in steps of 10.
    for (let up = 0; up <= tall; up += 10) pen.lineTo(x + Math.sin(up / 34 + x) * 15, height - up)
    pen.strokeStyle = mix(dark, '#1C3A4E', 0.3)
    pen.lineWidth = 24
    pen.stroke()
  }
  pondFish(pen, 392, 300, 1.1, odd, 1)
  pondFish(pen, 300, 500, 0.74, gold, 1)
  pondFish(pen, 540, 610, 0.62, lilac, 1)
  pondFish(pen, 1330, 260, 0.95, gold, -1)
  pondFish(pen, 1440, 450, 1.2, '#F26D5B', -1)
  pondFish(pen, 1230, 620, 0.7, odd, -1)
  put(pen, tobrelPortrait, 'startled', 880, 400, 1.12, -13)
  bubbles(pen, 960, 300, 6, 5)
  bubbles(pen, 640, 690, 9, 9)
  bubbles(pen, 1130, 690, 8, 12)
  // Painted last, the ground covers the feet of the weeds and the lower rim of the scene.
  for (const [x, wide] of [
    [200, 420],
    [900, 560],
    [1600, 460],
  ] as const)
    fillShape(pen, oval(x, 742, wide, 56), mix(dark, '#1C3A4E', 0.45))
}

/**
 * Kept apart from the front so that somebody can be painted between the two.
 */
function bucketInside(pen: Pen) {
  part(pen, oval(0, -44, 54, 14), shade(brass, 2))
}

function bucketFront(pen: Pen) {
  const staves = (p: Pen) => {
    p.beginPath()
    // In the middle this curve dips to -30, just where the oval of the inside has its lowest
    // point, so the two meet along the rim.
    p.moveTo(-54, -44)
    p.quadraticCurveTo(0, -16, 54, -44)
    p.lineTo(42, 50)
    p.quadraticCurveTo(0, 66, -42, 50)
    p.closePath()
  }
  part(pen, staves, brass, (dark, bright) => {
    for (const dx of [-22, 6, 30]) stroke(pen, dark, 3, dx, -50, dx * 0.8, 60)
    stroke(pen, bright, 4, -41, -26, -35, 34)
    stroke(pen, stone, 8, -60, 8, 0, 26, 60, 8)
  })
}

function bucket(pen: Pen, x: number, y: number, size: number, degrees: number) {
  pen.save()
  pen.translate(x, y)
  pen.rotate((degrees * Math.PI) / 180)
  pen.scale(size, size)
  bucketInside(pen)
  bucketFront(pen)
  pen.restore()
}

/** Somebody in a bucket that is a little too small. */
function inBucket(
  pen: Pen,
  who: Portrait,
  mood: string,
  x: number,
  y: number,
  size: number,
  degrees: number,
) {
  // Takes the same place, turn and size as the figure, then moves down by 236 in the figure's own
  // measure. Because the turn comes first, the bucket stays under the body at any tilt: at size
  // 0.86 it sits about 203 away along the tilted axis.
  const paintBucket = (paint: (pen: Pen) => void) => {
    pen.save()
    pen.translate(x, y)
    pen.rotate((degrees * Math.PI) / 180)
    pen.scale(size, size)
    pen.translate(0, 236)
    pen.scale(2.7, 2.7)
    paint(pen)
    pen.restore()
  }
  paintBucket(bucketInside)
  put(pen, who, mood, x, y, size, degrees)
  paintBucket(bucketFront)
}

/** Two in buckets, adrift in the well. `calm`: they have got used to it. */
function downTheWell(pen: Pen, calm: boolean) {
  const { skyBottom } = regions.well
  pen.fillStyle = skyBottom
  pen.fillRect(0, 0, width, height)
  const middle = { x: 880, y: 300 }
  // rings of masonry, up to the evening
  for (let ring = 9; ring > 0; ring--) {
    // Larger discs go first and smaller ones cover their middle. The power makes the rings broader
    // outwards: the first has a radius of 122, the ninth about 996, which just takes in the
    // farthest corner of the picture.
    const radius = 92 + ring ** 1.55 * 30
    const colour = mix('#9C7C8E', skyBottom, ring / 10)
    fillShape(pen, oval(middle.x, middle.y, radius, radius * 0.92), colour)
    const stones = 14 + ring
    for (let i = 0; i < stones; i++) {
      const angle = ((i + (ring % 2) / 2) / stones) * Math.PI * 2
      // This is the radius of the next smaller ring, so the joints run across the visible band.
      // For ring 1 it is 92, the edge of the opening.
      const inner = 92 + (ring - 1) ** 1.55 * 30
      stroke(
        pen,
        shade(colour),
        3 + ring * 0.7,
        middle.x + Math.cos(angle) * inner,
        middle.y + Math.sin(angle) * inner * 0.92,
        middle.x + Math.cos(angle) * radius,
        middle.y + Math.sin(angle) * radius * 0.92,
      )
    }
    pen.lineWidth = 3 + ring * 0.7
    pen.strokeStyle = shade(colour)
    // The joints have replaced the current path, so the ring has to be traced again before it can
    // be stroked.
    oval(middle.x, middle.y, radius, radius * 0.92)(pen)
    pen.stroke()
  }
  fillShape(pen, oval(middle.x, middle.y, 92, 85), '#FFC9A8')
  fillShape(pen, oval(middle.x + 20, middle.y - 14, 34), '#FFF3D2')
  glow(pen, middle.x, middle.y, 520, '#FFD9A8', 0.42)
  bucket(pen, 520, 130, 0.7, 40)
  bucket(pen, 1400, 590, 0.9, -28)
  bucket(pen, 940, 88, 0.5, 160)
  for (const [x, y, degrees] of [
    [690, 84, 20],
    [1440, 250, -30],
    [330, 560, 50],
  ] as const) {
    pen.save()
    pen.translate(x, y)
    pen.rotate((degrees * Math.PI) / 180)
    part(pen, oval(0, 0, 17), gold)
    fillShape(pen, oval(-4, -4, 5), paper)
    pen.restore()
  }
  // Tilts tell the moods apart: 16 degrees either way when calm, against 152 and -62 when
  // startled, the first of them nearly upside down.
  if (calm) {
    inBucket(pen, zozuzPortrait, 'happy', 1130, 320, 0.86, 16)
    inBucket(pen, tobrelPortrait, 'happy', 620, 350, 0.9, -16)
  } else {
    inBucket(pen, zozuzPortrait, 'startled', 1200, 330, 0.86, 152)
    inBucket(pen, tobrelPortrait, 'startled', 560, 400, 0.9, -62)
  }
  if (calm)
    for (const [x, y, size] of [
      [880, 560, 16],
      [470, 330, 12],
      [1330, 300, 14],
    ] as const)
      star(pen, x, y, size, paper, fade(gold, 0.6))
}

const whole = (paint: (pen: Pen) => void, times = 1): Picture =>
  soft(width * times, height * times, pen => {
    // Scaling here lets scenes keep to 1760 by 720 whatever times is. With 2 the canvas is 3520 by
    // 1440.
    pen.scale(times, times)
    pen.lineCap = 'round'
    paint(pen)
  })

/**
 * A function, so the pictures are made anew on each call and not when the module loads.
 */
export const album = (): Record<string, Picture> => ({
  'pictures/cg1': whole(noLastPage),
  'pictures/cg2': whole(twoSides),
  // kept at twice the screen's size
  'pictures/cg3': whole(firstDive, 2),
  'pictures/cg41': whole(pen => downTheWell(pen, false)),
  'pictures/cg42': whole(pen => downTheWell(pen, true)),
  'pictures/cg5': whole(warmBell),
  'pictures/cg6': whole(thunderBath),
  'pictures/cg7': whole(warmMilk),
  'pictures/cg8': whole(lookingGlass, 2),
  'pictures/cg9': whole(lastFlavour),
  'pictures/cg10': whole(lastPage),
})
