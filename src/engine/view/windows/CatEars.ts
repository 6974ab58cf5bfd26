/*
 * Draws one ear on a small canvas at first use and shows it twice, mirrored, near the two ends of
 * a given width. All instances share that bitmap.
 */
import { Bitmap } from '../base/Bitmap.ts'
import { Sprite } from '../base/Sprite.ts'

const earWidth = 32
const earHeight = 22

let ear: Bitmap | null = null

function drawEar(): Bitmap {
  const bitmap = new Bitmap(earWidth, earHeight)
  const { context } = bitmap
  // The path stays open at the base: fill closes it by itself, while stroke leaves the lower edge
  // without a line.
  const triangle = (left: number, tipX: number, tipY: number, right: number) => {
    context.beginPath()
    context.moveTo(left, earHeight)
    context.lineTo(tipX, tipY)
    context.lineTo(right, earHeight)
  }
  context.lineWidth = 3
  context.lineJoin = 'round'
  context.strokeStyle = '#551717'
  context.fillStyle = '#ff9bb7'
  triangle(3, 11, 3, 29)
  context.fill()
  context.stroke()
  context.fillStyle = '#fec1d2'
  triangle(10, 13, 11, 21)
  context.fill()
  bitmap.changed()
  return bitmap
}

/** Grow on the upper edge of what is chosen; their place is that edge's left end. */
export class CatEars extends Sprite {
  constructor(width: number) {
    super()
    ear ??= drawEar()
    for (const side of [1, -1]) {
      const sprite = this.addChild(new Sprite(ear))
      sprite.anchor.y = 1
      sprite.scale.x = side
      // At a width of 200 the ears are placed at 22 and 178, their feet 2 pixels below the edge.
      sprite.position.set(side === 1 ? 22 : width - 22, 2)
    }
  }
}
