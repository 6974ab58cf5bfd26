import { Container, Sprite as PixiSprite, Rectangle, type Texture } from 'pixi.js'
import { view } from '../../engine/model/ports.ts'
import { createOffsetCircleMaskFilterEx } from '../../engine/view/base/filters/maskFilters.ts'
import { diagonal, type Hole } from './openings.ts'

/** The picture of the last place, in which holes open on the next one. */
export class Sprite_LastPlace extends Container {
  private readonly holes: readonly Hole[]
  private readonly looks: ReturnType<typeof createOffsetCircleMaskFilterEx>[]
  private readonly duration: number
  private age = 0

  constructor(picture: Texture, holes: readonly Hole[], softness: number) {
    super()
    this.holes = holes
    this.duration = Math.max(...holes.map(({ delay, time }) => delay + time))
    this.looks = holes.map(({ x, y }) =>
      Object.assign(createOffsetCircleMaskFilterEx(), {
        centerX: x / view.width,
        centerY: y / view.height,
        width: softness,
      }),
    )
    this.filters = this.looks
    this.filterArea = new Rectangle(0, 0, view.width, view.height)
    this.addChild(new PixiSprite(picture))
    this.draw()
  }

  /** One step. Wide open, it goes away. */
  update(): void {
    if (++this.age < this.duration) this.draw()
    else this.destroy()
  }

  private draw(): void {
    for (const [i, { delay, time }] of this.holes.entries())
      this.looks[i]!.radius = (Math.min(1, (this.age - delay) / time) * diagonal()) / view.width
  }

  /** With the picture, which nobody else shows. */
  override destroy(): void {
    if (this.destroyed) return
    super.destroy({ children: true, texture: true })
    for (const look of this.looks) look.destroy()
  }
}
