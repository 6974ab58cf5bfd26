import { Graphics as Shape } from 'pixi.js'
import { textPicture } from '../../core/view/textPicture.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { type Colour, Sprite } from '../../engine/view/base/Sprite.ts'
import { cellBorder, cellLook, regionColor, upperColor } from './cellLook.ts'

const { side, inner, round } = cellLook
const white = 0xffffff
const blink = { steps: 36, most: 196 } as const
const turn = 0.06

export function drawCell(shape: Shape, x: number, y: number, regionId: number): void {
  const colour = regionColor(regionId)
  shape
    .roundRect(x, y, side, side, round)
    .fill(colour)
    .rect(x + cellBorder, y + cellBorder, inner, inner)
    .fill(upperColor(colour, 2))
}

/** Two arrow heads, one behind the other, towards the sheet that lies on that side. */
const gates = {
  pt: [10, 3, 3, 10, 17, 10, 10, 10, 3, 17, 17, 17],
  pl: [3, 10, 10, 3, 10, 17, 10, 10, 17, 17, 17, 3],
  pr: [17, 10, 10, 3, 10, 17, 10, 10, 3, 3, 3, 17],
  pb: [10, 17, 3, 10, 17, 10, 10, 10, 17, 3, 3, 3],
} as const

export type Gate = keyof typeof gates

export function drawGate(shape: Shape, x: number, y: number, gate: Gate): void {
  const points = gates[gate].map((value, index) => value + (index % 2 ? y : x))
  shape.poly(points.slice(0, 6)).fill(white).poly(points.slice(6)).fill(white)
}

/** Blinks over the cell where the heroine is. */
export class CellHighlight extends Sprite {
  private strength = 0
  private direction = 1

  constructor() {
    super()
    this.alpha = 0
    this.addChild(new Shape().roundRect(0, 0, side, side, round).fill(white))
  }

  override update(): void {
    super.update()
    this.strength += (this.direction * blink.most) / blink.steps
    if (this.strength < 0) this.direction = 1
    else if (this.strength > blink.most) this.direction = -1
    this.alpha = Math.max(0, this.strength) / 255
  }
}

/** Turns where something is to be done. */
export class TaskPointer extends Sprite {
  constructor(colour: Colour) {
    super(ImageManager.loadUI('task_signature'))
    this.anchor.set(0.5)
    this.blendColor = colour
  }

  override update(): void {
    super.update()
    this.rotation += turn
  }
}

/** For maps that lie on paper. */
export const darkPointer: Colour = [64, 64, 64, 255]

export function letterMark(letter: string): Sprite {
  const mark = new DrawnSprite(textPicture(letter, side, side, { fontSize: inner, textColor: '#ffffff' }))
  mark.anchor.set(0.5)
  return mark
}

/** Everything on the cell has been found. */
export function completeMark(): Sprite {
  const mark = new Sprite(ImageManager.loadUI('collection_complete'))
  mark.anchor.set(0.5)
  return mark
}
