import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { TilingSprite } from '../../engine/view/base/TilingSprite.ts'

export interface PadPictures {
  /** Its left end; the right one is the mirror. */
  edgeName: string
  innerName: string
}

/** A plate as wide as what stands on it, with its middle at its origin. */
export class PadPlate extends Sprite {
  constructor({ edgeName, innerName }: PadPictures, width: number) {
    super()
    const inner = ImageManager.loadUI(innerName)
    this.addChild(new TilingSprite(inner, width, inner.height)).position.set(-width / 2, -inner.height / 2)
    for (const side of [-1, 1]) {
      const edge = this.addChild(new Sprite(ImageManager.loadUI(edgeName)))
      edge.anchor.set(1, 0.5)
      edge.scale.x = -side
      edge.x = (side * width) / 2
    }
  }
}
