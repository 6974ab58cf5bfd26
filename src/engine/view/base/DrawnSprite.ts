import type { Bitmap } from './Bitmap.ts'
import { Sprite } from './Sprite.ts'

/** Shows a picture that was drawn for it alone, and that goes when another takes its place or the sprite ends. */
export class DrawnSprite extends Sprite {
  redraw(bitmap: Bitmap): void {
    const old = this.bitmap
    this.bitmap = bitmap
    old?.destroy()
  }

  override destroy(): void {
    const own = this.bitmap
    super.destroy()
    own?.destroy()
  }
}
