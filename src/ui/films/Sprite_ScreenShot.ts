import { AlphaFilter } from 'pixi.js'
import { OutlineFilter } from 'pixi-filters'
import { view } from '../../engine/model/ports.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import type { ScreenShot } from './credits.ts'

const borderWidth = 8

/** A photograph with a white border, not to be seen yet. */
export class Sprite_ScreenShot extends Sprite {
  private readonly veil = new AlphaFilter({ alpha: 0 })

  constructor({ name, rotation, x, y }: ScreenShot) {
    super(ImageManager.screenPicture(name))
    this.anchor.set(0.5)
    this.rotation = rotation
    this.position.set(view.width / 2 + x, y)
    this.filters = [new OutlineFilter({ thickness: borderWidth, color: 0xffffff }), this.veil]
  }

  /** 0 to 1, border and all. With the sprite's own alpha, the white beneath would shine through. */
  get presence(): number {
    return this.veil.alpha
  }

  set presence(presence: number) {
    this.veil.alpha = presence
  }
}
