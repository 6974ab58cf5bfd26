/*
 * Slides a bar with two texts in from the right edge, holds it there and slides it out again.
 * setText draws the words and run starts the passage; from then on update has to be called each
 * step, as it drives both the tween and the count of the stay. The callbacks of the tweens lead
 * from one phase to the next.
 */
import type { Point } from '../../core/UtilsGeometry.ts'
import { type TextStyle, textPicture } from '../../core/view/textPicture.ts'
import { view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

export interface NotificationOptions {
  backName: string
  y: number
  main: Point & { style: TextStyle & { fontSize: number } }
  sub: Point & { style: TextStyle & { fontSize: number } }
}

const slide = 30
const stay = 240
const idle = -1

/** News that comes in from the right, stays a while, and goes. */
export class Sprite_NotificationBar extends Sprite {
  private readonly options: NotificationOptions
  private readonly _animation = new AnimationController()
  private readonly mainText = this.addChild(new DrawnSprite())
  private readonly subText = this.addChild(new DrawnSprite())
  private running = false
  private showingTime = idle

  constructor(options: NotificationOptions) {
    super(ImageManager.loadUI(options.backName))
    this.options = options
    this.mainText.position.copyFrom(options.main)
    this.subText.position.copyFrom(options.sub)
    this.position.set(view.width, options.y)
    this.visible = false
  }

  setText(main: string, sub = ''): void {
    // x counts twice to leave the same margin on the right: a bar 400 wide with x 20 has 360 for
    // its text.
    const draw = (text: string, { x, style }: NotificationOptions['main']) =>
      textPicture(text, this.width - 2 * x, style.fontSize + 6, style)
    this.mainText.redraw(draw(main, this.options.main))
    this.subText.redraw(draw(sub, this.options.sub))
  }

  isRunning(): boolean {
    return this.running
  }

  run(): void {
    this.running = true
    this.visible = true
    // Stops the count of an earlier run, which could otherwise send the bar out while it slides
    // in.
    this.showingTime = idle
    this._animation.run(this, 'x', view.width - this.width, slide, 'easeOutQuart', () => {
      this.showingTime = 0
    })
  }

  override update(): void {
    super.update()
    this._animation.update()
    // From 0, 240 steps end here and the next sends the bar out.
    if (this.showingTime === idle || ++this.showingTime <= stay) return
    this.showingTime = idle
    this._animation.run(this, 'x', view.width, slide, 'easeOutQuart', () => {
      this.running = false
      this.visible = false
    })
  }
}
