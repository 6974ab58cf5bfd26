import { Container } from 'pixi.js'
import { Bitmap } from '../base/Bitmap.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { Sprite } from '../base/Sprite.ts'

/** What lies behind a message: paper from edge to edge when somebody speaks, a breath of night for narration. */
export class MessageBanner extends Container {
  private readonly paper = new Container()
  private readonly night: Sprite

  constructor(width: number, height: number) {
    super()
    this.night = new Sprite(nightBand(height))
    this.night.scale.x = width
    this.addChild(this.night, this.paper)
    this.layPaper(width)
    this.narration = false
  }

  set narration(narration: boolean) {
    this.paper.visible = !narration
    this.night.visible = narration
  }

  /** From bottom to top. The middle is stretched between the two ends; the ornaments hang on the outer corners. */
  private layPaper(width: number): void {
    const rightEnd = this.picture('message_right', 0, 8)
    rightEnd.x = width - rightEnd.width
    const leftEnd = this.picture('message_left', 0, 8)
    const middle = this.picture('message', width / 2 - 2, 8)
    middle.anchor.x = 0.5
    middle.scale.x = (width - leftEnd.width - rightEnd.width) / middle.width
    const lowerOrnament = this.picture('message_rb', 0, 179)
    lowerOrnament.anchor.y = 1
    lowerOrnament.x = width - lowerOrnament.width
    this.picture('message_lt', 0, 20)
  }

  private picture(name: string, x: number, y: number): Sprite {
    const sprite = new Sprite(ImageManager.loadUI(name))
    sprite.position.set(x, y)
    return this.paper.addChild(sprite)
  }
}

let band: Bitmap | null = null

/** One column, stretched over the screen. */
function nightBand(height: number): Bitmap {
  if (band) return band
  const bitmap = new Bitmap(1, height)
  const colours = ['rgba(42, 35, 80, 0)', 'rgba(42, 35, 80, 0.75)', 'rgba(42, 35, 80, 0.9)']
  bitmap.fill(bitmap.gradient('down', ...colours))
  band = bitmap
  return bitmap
}
