import { Container, Graphics as Shape } from 'pixi.js'
import { view } from '../../engine/model/ports.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { catPicture, type DarkFade, largestCat } from './openings.ts'

/** Pixels that the cat's head rises, and the size from which on it does. */
const catRise = { pixels: 900, from: 0.6 } as const

/** Lies over a place and opens on it; or closes, and then stays. */
export class Sprite_Dark extends Container {
  private readonly fade: DarkFade
  private readonly closes: boolean
  private readonly duration: number
  private readonly opening: Shape | Sprite
  private age = 0

  /** `hold`: steps that it is closed at the end, before anybody may leave. */
  constructor(fade: DarkFade, closes = false, hold = 0) {
    super()
    this.fade = fade
    this.closes = closes
    this.duration = fade.time + hold
    this.opening = this.addChild(fade.shape === 'cat' ? catsHead() : new Shape())
    this.addChild(new Shape().rect(0, 0, view.width, view.height).fill(0x000000)).setMask({
      mask: this.opening,
      inverse: true,
      channel: 'alpha',
    })
    this.draw()
  }

  /** One step. Wide open, it goes away. */
  update(): void {
    this.age++
    if (this.closes || this.age < this.duration) this.draw()
    else this.destroy()
  }

  isRunning(): boolean {
    return this.age < this.duration
  }

  private draw(): void {
    const { fade, age, opening } = this
    const steps = this.closes ? Math.max(0, fade.time - 1 - age) : age + 1
    const size = steps * fade.speed
    if (opening instanceof Shape) drawOpening(opening.clear(), fade.shape, size).fill(0xffffff)
    else placeCat(opening, size / 1000)
  }

  override destroy(): void {
    if (!this.destroyed) super.destroy({ children: true, context: true })
  }
}

function drawOpening(opening: Shape, shape: DarkFade['shape'], size: number): Shape {
  const { width, height } = view
  if (shape === 'circle') return opening.circle(width / 2, height / 2, size)
  if (shape === 'left') return opening.rect(0, 0, size, height)
  if (shape === 'right') return opening.rect(width - size, 0, size, height)
  if (shape === 'top') return opening.rect(0, 0, width, size)
  return opening.rect(0, height - size, width, size)
}

function catsHead(): Sprite {
  const bitmap = ImageManager.screenPicture(catPicture)
  bitmap.smooth = false
  const cat = new Sprite(bitmap)
  cat.anchor.set(0.5)
  return cat
}

/** It grows slowly at first, and rises as it grows. */
function placeCat(cat: Sprite, size: number): void {
  const rise = (Math.max(catRise.from, size) / largestCat()) * catRise.pixels
  cat.position.set(view.width / 2, view.height / 2 - rise)
  cat.scale.set(size ** 3)
}
