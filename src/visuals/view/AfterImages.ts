import { $gameMap } from '../../engine/model/game.ts'
import type { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { type Colour, Sprite } from '../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

const count = 3
/** Steps between two of them when the trail is at its longest. */
const widest = 5
const grows = 0.5
const shrinks = 0.4
const pale: Colour = [244, 244, 244, 95]

interface Trace {
  bitmap: Bitmap | null
  /** On the map. */
  x: number
  y: number
  frame: { x: number; y: number; width: number; height: number }
  scaleX: number
  scaleY: number
}

/** What a fast runner leaves behind for a moment. */
export class AfterImages extends Sprite {
  private interval = 0
  private traces: Trace[] = []
  private images: Sprite[] = []

  /** `on`: the trail grows, else it closes in. */
  show(on: boolean, character: Game_CharacterBase, sprite: Sprite, content: Sprite): void {
    this.interval = on ? Math.min(this.interval + grows, widest) : Math.max(this.interval - shrinks, 0)
    this.visible = this.interval > 0
    if (!this.visible) {
      this.traces = []
      return
    }
    this.trace(sprite, content)
    if (this.images.length === 0) this.makeImages()
    const side = character._mirrorLR ? -1 : 1
    const flip = character._invertMode ? -1 : 1
    const [sin, cos] = [Math.sin(sprite.rotation), Math.cos(sprite.rotation)]
    this.images.forEach((image, i) => {
      const age = Math.ceil((i + 1) * this.interval) - 1
      const { bitmap, x, y, frame, scaleX, scaleY } = this.traces[Math.min(this.traces.length - 1, age)]!
      image.bitmap = bitmap
      image.showPart(frame.x, frame.y, frame.width, frame.height)
      const dx = side * (x - ($gameMap.displayLeft() + sprite.x))
      const dy = flip * (y - ($gameMap.displayTop() + sprite.y))
      if (sprite.rotation === 0) image.position.set(dx, dy)
      else image.position.set(-Math.round(dx * cos - dy * sin), Math.round(dy * cos + dx * sin))
      image.scale.set(side * scaleX, scaleY)
    })
  }

  private trace(sprite: Sprite, content: Sprite): void {
    const { x, y, width, height } = content.texture.frame
    this.traces.unshift({
      bitmap: content.bitmap,
      x: sprite.x + $gameMap.displayLeft(),
      y: sprite.y + $gameMap.displayTop(),
      frame: { x, y, width, height },
      scaleX: sprite.scale.x * content.scale.x,
      scaleY: content.scale.y,
    })
    if (this.traces.length > count * widest) this.traces.pop()
  }

  private makeImages(): void {
    for (let i = 0; i < count; i++) {
      const image = this.addChild(new Sprite())
      image.anchor.set(0.5, 1)
      image.blendColor = pale
      image.alpha = 0.5
      this.images.push(image)
    }
  }
}
