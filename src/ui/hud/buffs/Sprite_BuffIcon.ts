/*
 * Draws one buff's icon and its remaining time, and decides when it goes. Each update reads the
 * time from the buff itself, redraws the plate if the seconds differ, and starts the removal once
 * little enough is left. The icon only reports its end through `_onRemove`; taking it out of the
 * row and destroying it is left to whoever made it.
 */
import type { Buff } from '../../../combatdata/BuffedObject.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { buffIcons, buffTypeNum } from './buffIcons.ts'

/** Written larger than it is shown: on phones the signs are enlarged, and small letters would blur. */
const sharpness = 2
const textStyle = { fontSize: 12 * sharpness, textColor: '#8e350f', outlineWidth: 0 }
/** Between the icon and its plate. */
const gap = 2
/** Steps. Whatever lasts at least `unlimited` lasts until it is taken away. */
const unlimited = 1000000
/**
 * A buff with so short a span would show a plate that says one second all the time, so it counts
 * as unlimited.
 */
const renewedEachStep = 2
const fadeSteps = 60

const isUnlimitTimeBuff = ({ time, maxTime }: Buff) => time >= unlimited || maxTime <= renewedEachStep

/** A buff, with the seconds that it still lasts on a plate below. */
export class Sprite_BuffIcon extends Sprite {
  readonly buff: Buff
  private readonly _onRemove: (icon: Sprite_BuffIcon) => void
  /**
   * Kept from the beginning, because the time of such a buff may be small by the end, and it
   * should still go at once and not fade.
   */
  private readonly _isUnlimitBuffInStart: boolean
  private readonly _animation = new AnimationController()
  /** Holds all parts, so that they fade as one. */
  private readonly _baseSprite = this.addChild(new Sprite())
  private readonly _plate: Sprite
  private readonly _time: Bitmap
  private _seconds = ''
  private _removed = false

  constructor(buff: Buff, onRemove: (icon: Sprite_BuffIcon) => void) {
    super()
    this.buff = buff
    this._onRemove = onRemove
    this._isUnlimitBuffInStart = isUnlimitTimeBuff(buff)

    const atlas = ImageManager.loadUI('buff_icons')
    // The atlas is one row of equally wide cells, so its width has to be known by now.
    const cell = atlas.width / buffTypeNum
    this._plate = this._baseSprite.addChild(new Sprite(ImageManager.loadUI('buff_status')))
    const { width, height } = this._plate
    // The plate ends `gap` below the icon: both are raised by the plate's height, and the icon's
    // lower edge is at `atlas.height - height`.
    this._plate.position.set((cell - width) / 2, atlas.height + gap - height)
    this._time = new Bitmap(width * sharpness, height * sharpness)
    Object.assign(this._time, textStyle)
    this._plate.addChild(new Sprite(this._time)).scale.set(1 / sharpness)
    const icon = this._baseSprite.addChild(new Sprite(atlas))
    // The name has to be in `buffIcons`; the group checks that before it makes an icon.
    icon.showPart(buffIcons[buff.name]! * cell, 0, cell, atlas.height)
    icon.y = -height
    this.updateTime()
  }

  override update(): void {
    super.update()
    this._animation.update()
    this.updateTime()
    // A limited buff begins to fade 60 steps before its end, an unlimited one goes when nothing is
    // left.
    if (!this._removed && this.buff.time <= (this._isUnlimitBuffInStart ? 0 : fadeSteps)) this.remove()
  }

  updateTime(): void {
    this._plate.visible = !isUnlimitTimeBuff(this.buff)
    // Begun seconds count in full: 61 steps show as 002, 60 as 001. More than 999 wouldn't fit
    // three digits.
    const seconds = String(Math.min(999, Math.ceil(this.buff.time / 60))).padStart(3, '0')
    if (!this._plate.visible || seconds === this._seconds) return
    this._seconds = seconds
    const { width, height } = this._time
    this._time.clear()
    this._time.drawText(seconds, 0, 0, width, height, 'center')
  }

  private remove(): void {
    // The time stays below the limit from now on, and without this mark each update would start
    // the removal again.
    this._removed = true
    if (this._isUnlimitBuffInStart) this.completeRemoveFade()
    else {
      // Steps turned into updates: with a delta of 1 the fade takes 61 of them, with 2 it takes
      // 30.5.
      const duration = (fadeSteps + 1) / $gameMap.deltaTime()
      this._animation.run(this._baseSprite, 'alpha', 0, duration, 'linear', () => this.completeRemoveFade())
    }
  }

  completeRemoveFade(): void {
    this._onRemove(this)
  }

  override destroy(): void {
    super.destroy()
    // This bitmap was made for this icon alone, so it goes with it; the loaded pictures are left
    // to `ImageManager`.
    this._time.destroy()
  }
}
