/*
 * Supplies the paper that story scenes are made of, and the surface they are painted on. The stage
 * function runs a painter on a fresh canvas and then coarsens its colours; the other functions are
 * called by such painters. Nearly everything solid ends in sheet, which gives it a shadow: a hill
 * works out its crest and hands it to torn, which lays two sheets of different colour. Houses and
 * trees move the pen and put it back, so they can be called in any order that suits the depth.
 */
import { dice, type Painter, type Pen, type Picture, soft } from '../../kit/canvas.ts'
import { fade, light, mix, night, paper, shade } from '../../kit/palette.ts'
import { fillShape, type Shape } from '../../portraits/parts.ts'

/** As wide as the widest screen. */
export const stageWidth = 1760
export const stageHeight = 720

/** A sheet of coloured paper in front of others: it throws a soft shadow on them. */
export function sheet(pen: Pen, shape: Shape, colour: string | CanvasGradient, depth = 1) {
  // Saving keeps shadow and colour from spreading to later strokes. The canvas does not scale
  // shadows with the pen, so a house at half size throws one as wide as a full one; depth is what
  // changes it.
  pen.save()
  pen.shadowColor = fade(night, 0.4)
  pen.shadowBlur = 14 * depth
  pen.shadowOffsetX = 4 * depth
  pen.shadowOffsetY = 5 * depth
  shape(pen)
  pen.fillStyle = colour as string
  pen.fill()
  pen.restore()
}

/** Torn by hand: what shows at the edge is the inside of the paper. */
export function torn(pen: Pen, points: [number, number][], colour: string, seed: number, depth = 1) {
  const chance = dice(seed)
  const edge = points.flatMap(([x, y], i): [number, number][] => {
    const next = points[i + 1]
    if (!next) return [[x, y]]
    // A side gets a point about every 22: one of 40 is cut into 2 steps, a very short one still
    // has 1.
    const steps = Math.max(1, Math.round(Math.hypot(next[0] - x, next[1] - y) / 22))
    return Array.from({ length: steps }, (_, n) => {
      const share = n / steps
      // The given points stay where they are; only those between them move, by up to 4.5 up or
      // down and 1.8 sideways.
      const jag = n === 0 ? 0 : (chance() - 0.5) * 9
      return [x + (next[0] - x) * share + jag * 0.4, y + (next[1] - y) * share + jag]
    })
  })
  // Both layers use the same torn edge. The coloured one lies 4 to 11 lower at each point, and so
  // the pale one below it shows along the top.
  const shape =
    (inside: () => number): Shape =>
    p => {
      p.beginPath()
      for (const [x, y] of edge) p.lineTo(x, y + inside())
      p.closePath()
    }
  sheet(
    pen,
    shape(() => 0),
    mix(colour, paper, 0.72),
    depth,
  )
  fillShape(
    pen,
    shape(() => 4 + chance() * 7),
    colour,
  )
}

/** Light in rings of paper, from the middle outward. */
export function rings(pen: Pen, x: number, y: number, inner: string, outer: string, count = 7, reach = 1500) {
  pen.fillStyle = outer
  pen.fillRect(-100, -100, stageWidth + 200, stageHeight + 200)
  // The largest ring goes first, or it would cover the smaller ones.
  for (let i = count - 1; i >= 0; i--) {
    // The exponent makes the rings wider outward: with 7 rings and a reach of 1500 the radii begin
    // at about 108, 276 and 478.
    const radius = reach * ((i + 1) / count) ** 1.35
    sheet(
      pen,
      p => {
        p.beginPath()
        for (let step = 0; step < 60; step++) {
          const angle = (step / 60) * Math.PI * 2
          // Nine whole waves fit the round, so the edge closes without a jump. The part with i
          // shifts them, and the waves of neighbouring rings do not line up.
          const wave = radius * (1 + Math.sin(angle * 9 + i * 1.7) * 0.012)
          p.lineTo(x + Math.cos(angle) * wave, y + Math.sin(angle) * wave)
        }
        p.closePath()
      },
      mix(inner, outer, (i + 0.4) / count),
      0.9,
    )
  }
}

/** Hills from one edge to the other, told by their crests. */
export function hill(
  pen: Pen,
  crest: number[],
  colour: string,
  seed: number,
  width = stageWidth,
  height = stageHeight,
) {
  const points: [number, number][] = [[-40, height + 60]]
  for (let x = -40; x <= width + 40; x += 40) {
    // Spreads the crest evenly over the width plus 40 on each side. With 7 values on 1760, x 880
    // gives 920 / 1840 × 6 = 3, exactly the fourth value.
    const place = ((x + 40) / (width + 80)) * (crest.length - 1)
    // At the right end place equals the last index; the limit keeps i + 1 within the list, and
    // share is then 1. A crest needs at least two values.
    const i = Math.min(Math.floor(place), crest.length - 2)
    // Half a cosine wave runs level at both ends, so the crest is smooth at each given height.
    const share = (1 - Math.cos((place - i) * Math.PI)) / 2
    points.push([x, crest[i]! + (crest[i + 1]! - crest[i]!) * share])
  }
  points.push([width + 40, height + 60])
  torn(pen, points, colour, seed)
}

/** Fibres of the paper, and the lamp beside the book. */
export function lamplight(pen: Pen, strength = 1, width = stageWidth, height = stageHeight) {
  const chance = dice(7)
  pen.lineWidth = 1
  for (let i = 0; i < 420; i++) {
    const [x, y, angle] = [chance() * width, chance() * height, chance() * 3]
    pen.strokeStyle = fade(i % 2 ? paper : night, 0.1)
    pen.beginPath()
    pen.moveTo(x, y)
    pen.lineTo(x + Math.cos(angle) * 16, y + Math.sin(angle) * 16)
    pen.stroke()
  }
  // Width and height have to be those of the sheet, as the light is placed by them. Warm light
  // fades out halfway, a clear band follows from 0.5 to 0.62, and the dark grows from there to the
  // rim. Strength changes both but not the fibres.
  const shine = pen.createRadialGradient(width * 0.36, 0, 80, width * 0.42, height * 0.2, width * 0.66)
  shine.addColorStop(0, fade('#FFE6A8', 0.3 * strength))
  shine.addColorStop(0.5, fade('#FFE6A8', 0))
  shine.addColorStop(0.62, fade(night, 0))
  shine.addColorStop(1, fade(night, 0.5 * strength))
  pen.fillStyle = shine
  pen.fillRect(0, 0, width, height)
}

const tones = 4

/** A large picture, with a quarter of all tones: its file is half as large. */
export function stage(paint: Painter, width = stageWidth, height = stageHeight): Picture {
  const picture = soft(width, height, pen => {
    pen.lineCap = 'round'
    pen.lineJoin = 'round'
    paint(pen)
  })
  const pen = picture.getContext('2d')
  const image = pen.getImageData(0, 0, width, height)
  // Rounds red, green and blue to multiples of 4 and leaves each fourth value, the opacity, alone.
  // 129 becomes 128, 130 becomes 132; 255 would give 256, which the clamped array holds at 255.
  for (let i = 0; i < image.data.length; i++)
    if (i % 4 < 3) image.data[i] = Math.round(image.data[i]! / tones) * tones
  pen.putImageData(image, 0, 0)
  return picture
}

/** A house of Purrow: its gables have ears. */
export function house(
  pen: Pen,
  x: number,
  ground: number,
  size: number,
  wall: string,
  roof: string,
  lit: string,
) {
  pen.save()
  pen.translate(x, ground)
  pen.scale(size, size)
  const box: Shape = p => {
    p.beginPath()
    // The wall reaches 10 below the ground line, so that the house does not seem to float on an
    // uneven hill.
    p.rect(-50, -80, 100, 90)
  }
  sheet(pen, box, wall, 0.6)
  sheet(
    pen,
    p => {
      p.beginPath()
      for (const [px, py] of [
        [-66, -76],
        [-58, -150],
        [-34, -122],
        [34, -122],
        [58, -150],
        [66, -76],
      ] as const)
        p.lineTo(px, py)
      p.closePath()
    },
    roof,
    0.6,
  )
  pen.fillStyle = lit
  for (const side of [-22, 22]) {
    pen.beginPath()
    // An angle of 7 is more than a full turn, so the circle closes.
    pen.arc(side, -46, 12, 0, 7)
    pen.fill()
  }
  pen.fillStyle = shade(wall)
  pen.beginPath()
  pen.roundRect(-12, -26, 24, 36, [12, 12, 0, 0])
  pen.fill()
  pen.restore()
}

/** Round heads on short trunks. */
export function tree(pen: Pen, x: number, ground: number, size: number, colour: string, trunk: string) {
  pen.save()
  pen.translate(x, ground)
  pen.scale(size, size)
  sheet(
    pen,
    p => {
      p.beginPath()
      p.roundRect(-9, -80, 18, 90, 6)
    },
    trunk,
    0.6,
  )
  // The top of the tree comes last and is the lightest, over a dark left and a plain right one.
  for (const [dx, dy, radius, tone] of [
    [-34, -92, 36, shade(colour)],
    [32, -98, 38, colour],
    [0, -134, 46, light(colour, 0.12)],
  ] as const)
    sheet(
      pen,
      p => {
        p.beginPath()
        p.arc(dx, dy, radius, 0, 7)
      },
      tone,
      0.7,
    )
  pen.restore()
}

/** Heaps of circles with a flat foot. */
export function cloud(pen: Pen, x: number, y: number, size: number, colour: string) {
  sheet(
    pen,
    p => {
      p.beginPath()
      for (const [dx, dy, radius] of [
        [-92, -18, 34],
        [-46, -40, 48],
        [14, -54, 58],
        [70, -32, 44],
        [106, -14, 28],
      ] as const) {
        // Moving to where the arc begins keeps lines from being drawn between the circles. All of
        // them belong to one path, so the cloud throws a single shadow.
        p.moveTo(x + (dx + radius) * size, y + dy * size)
        p.arc(x + dx * size, y + dy * size, radius * size, 0, 7)
      }
      p.moveTo(x - 126 * size, y)
      p.roundRect(x - 126 * size, y - 30 * size, 262 * size, 38 * size, 19 * size)
    },
    colour,
    0.7,
  )
}
