import { Texture, TextureSource } from 'pixi.js'

/** A picture that scenes are drawn into. Destroying it always frees its memory. */
export class ScreenTexture extends Texture {
  constructor(width: number, height: number) {
    super({ source: new TextureSource({ width, height, resolution: 1 }) })
  }

  override destroy(): void {
    super.destroy(true)
  }
}
