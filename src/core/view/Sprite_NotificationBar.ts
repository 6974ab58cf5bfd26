import { view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import type { Point } from '../UtilsGeometry.ts'
import { type TextStyle, textPicture } from './textPicture.ts'

/** `x`: how far right of the bar's middle that of a text lies. */
export interface NotificationOptions {
  backName: string
  y: number
  /** Steps that it stays; usually 240. */
  stay?: number
  main: Point & { style: TextStyle & { fontSize: number } }
  sub: Point & { style: TextStyle & { fontSize: number } }
}

const slide = 30
const usualStay = 240

/** News that comes in from the right, stays a while, and goes. */
export class Sprite_NotificationBar extends Sprite {
  private readonly options: NotificationOptions
  private readonly _animation = new AnimationController()
  private readonly mainText = this.addChild(new DrawnSprite())
  private readonly subText = this.addChild(new DrawnSprite())
  /** What it says, or said last. */
  texts: readonly string[] = []
  /** Out of sight, and goes on later. */
  isHeld = false
  private running = false
  private isIn = false
  private showingTime = 0

  constructor(options: NotificationOptions) {
    super(ImageManager.loadUI(options.backName))
    this.options = options
    const { main, sub } = options
    this.mainText.position.set(2 * main.x, main.y)
    this.subText.position.set(2 * sub.x, sub.y)
    this.position.set(view.width, options.y)
    this.visible = false
  }

  setText(main: string, sub = ''): void {
    const draw = (text: string, { x, style }: NotificationOptions['main']) =>
      textPicture(text, this.width - 2 * x, style.fontSize + 6, style)
    this.texts = [main, sub]
    this.mainText.redraw(draw(main, this.options.main))
    this.subText.redraw(draw(sub, this.options.sub))
  }

  isRunning(): boolean {
    return this.running
  }

  /** What it covers when it is in. */
  area(): { left: number; top: number; right: number; bottom: number } {
    return { left: view.width - this.width, top: this.y, right: view.width, bottom: this.y + this.height }
  }

  /** Steps for which it has been wholly in the picture. */
  shownFor(): number {
    return this.showingTime
  }

  /** Comes in anew, also while it is there with older news. */
  run(): void {
    this.x = view.width
    this.running = true
    this.visible = true
    this.isIn = false
    this.showingTime = 0
    this._animation.run(this, 'x', view.width - this.width, slide, 'easeOutQuart', () => {
      this.isIn = true
    })
  }

  override update(): void {
    super.update()
    this.visible = this.running && !this.isHeld
    if (this.isHeld) return
    this._animation.update()
    if (!this.isIn || ++this.showingTime <= (this.options.stay ?? usualStay)) return
    this.isIn = false
    this._animation.run(this, 'x', view.width, slide, 'easeOutQuart', () => {
      this.running = false
      this.visible = false
    })
  }
}
