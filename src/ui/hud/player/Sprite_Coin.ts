import type { Point } from '../../../core/UtilsGeometry.ts'
import { $gamePlayer } from '../../../engine/model/game.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

export interface CoinOptions {
  backName: string
  textColor: string
  textSize: number
  textOffset: Point
}

const countDuration = 90

/** Counts up and down to the coins that the heroine has. */
export class Sprite_Coin extends Sprite {
  _coin: number
  private readonly _animation = new AnimationController()
  private readonly _text: Bitmap
  /** What the counter runs to. */
  private _target: number
  private _drawCoin: number | null = null

  constructor({ backName, textColor, textSize, textOffset }: CoinOptions) {
    super(ImageManager.loadUI(backName))
    this._coin = this.coin()
    this._target = this._coin
    this._text = new Bitmap(this.width, this.height)
    Object.assign(this._text, { fontSize: textSize, textColor, outlineWidth: 0 })
    this.addChild(new Sprite(this._text)).position.copyFrom(textOffset)
    this.updateText()
  }

  coin(): number {
    return $gamePlayer.actor().coin()
  }

  override update(): void {
    super.update()
    this.updateCoin()
    this.updateText()
    this._animation.update()
  }

  updateCoin(): void {
    const coin = this.coin()
    if (coin === this._target) return
    this._target = coin
    this._animation.run(this, '_coin', coin, countDuration, 'easeOutQuart')
  }

  updateText(): void {
    const coin = Math.round(this._coin)
    if (coin === this._drawCoin) return
    this._drawCoin = coin
    const { width, height } = this._text
    this._text.clear()
    this._text.drawText(coin, 0, 0, width, height, 'center')
  }

  override destroy(): void {
    super.destroy()
    this._text.destroy()
  }
}
