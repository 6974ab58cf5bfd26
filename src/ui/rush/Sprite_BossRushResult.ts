/*
 * Puts together a panel in one go: a background picture around the sprite's own origin, then the
 * star count and the time as text pictures on top. Score and time are read from the map during
 * construction, so the map must still hold them then, and later changes don't show.
 */
import { textPicture } from '../../core/view/textPicture.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { twoDigits } from '../../engine/model/playTime.ts'
import type { TextAlign } from '../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

export interface BossRushResultOptions {
  backName: string
  timeTextSize: number
  starTextSize: number
  textColor: string
  /** From the panel's middle to the upper left corner of a text. */
  timeOffset: { x: number; y: number }
  starOffset: { x: number; y: number }
}

const width = { star: 200, time: 320 } as const

/** Stars and time of the rush, as they were when the panel was made. */
export class Sprite_BossRushResult extends Sprite {
  private readonly options: BossRushResultOptions

  constructor(options: BossRushResultOptions) {
    super()
    this.options = options
    // Comes after the options are stored, because all the parts read them.
    this.createAllItems()
  }

  createAllItems(): void {
    this.createBackground()
    this.createStarText()
    this.createTimeText()
  }

  createBackground(): void {
    this.addChild(new Sprite(ImageManager.loadUI(this.options.backName))).anchor.set(0.5)
  }

  createStarText(): void {
    const { starTextSize, starOffset } = this.options
    this.write(`× ${twoDigits($gameMap.bossRushScore())}`, width.star, starTextSize, starOffset, 'left')
  }

  createTimeText(): void {
    const { timeTextSize, timeOffset } = this.options
    // With the scene's x offset of -160, a picture 320 wide lies evenly about the panel's middle.
    this.write($gameMap.bossRushTimeStr(), width.time, timeTextSize, timeOffset, 'center')
  }

  private write(
    text: string,
    width: number,
    fontSize: number,
    place: { x: number; y: number },
    align: TextAlign,
  ): void {
    const style = { fontSize, textColor: this.options.textColor }
    // The font size serves as the height of the picture too, so a larger font needs no other
    // change here.
    this.addChild(new Sprite(textPicture(text, width, fontSize, style, align))).position.copyFrom(place)
  }
}
