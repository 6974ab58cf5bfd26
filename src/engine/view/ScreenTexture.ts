import { Texture, TextureSource } from 'pixi.js'

const living = new Set<ScreenTexture>()

/** A picture that scenes are drawn into. Destroying it always frees its memory. */
export class ScreenTexture extends Texture {
  /** A graphics card that is taken from the page, as in a phone's pocket, comes back without what was drawn there. */
  paintAgain: () => unknown = () => {}

  constructor(width: number, height: number) {
    super({ source: new TextureSource({ width, height, resolution: 1 }) })
    living.add(this)
  }

  static paintAllAgain(): void {
    for (const texture of living) texture.paintAgain()
  }

  override destroy(): void {
    living.delete(this)
    super.destroy(true)
  }
}
