/*
 * Shows a row with two states as a knob on a pad between two labels. The row holds the state and
 * no copy is kept here: keys and touch read row.init(), turn hands the new state to row.callback,
 * and sync reads it again to send the knob to its side. The movement advances in update, which
 * drives the animation.
 */
import { textOf, textPicture, textWidth } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { OptionRow } from '../../../persist/settings/optionRows.ts'
import { cellHeight, Sprite_OptionBase, valueStyle } from './Sprite_OptionBase.ts'

const startX = 713
const textMargin = 18
const slide = 9

/** On to the left, off to the right. */
export class Sprite_Switch extends Sprite_OptionBase {
  private readonly row: OptionRow
  private readonly _animation = new AnimationController()
  private readonly pad = this.controls.addChild(new Sprite(ImageManager.loadUI('option_switch_pad')))
  private readonly knob = this.pad.addChild(new Sprite(ImageManager.loadUI('option_switch_cursor')))
  private readonly onLabel = this.controls.addChild(new DrawnSprite())
  private readonly offLabel = this.controls.addChild(new DrawnSprite())

  constructor(row: OptionRow) {
    super(row.name)
    this.row = row
    const padY = Math.round((cellHeight - this.pad.height) / 2)
    this.pad.position.set(startX + this.drawLabels() + textMargin, padY)
    this.knob.y = Math.round((this.pad.height - this.knob.height) / 2)
    // Set directly, without the animation, so the knob doesn't slide when the switch first
    // appears.
    this.knob.x = this.knobX()
  }

  /** Answers how wide the left one is. The pad stays in its place when the language changes. */
  private drawLabels(): number {
    const draw = (label: DrawnSprite, key: string, x: number) => {
      const width = textWidth(textOf(key), valueStyle)
      label.redraw(textPicture(textOf(key), width, Math.floor(cellHeight), valueStyle, 'left'))
      label.x = x
      return width
    }
    const onWidth = draw(this.onLabel, this.row.onText!, startX)
    // With an on label 40 wide and a pad of 100, the label starts at 713, the pad at 771 and the
    // off label at 889, which leaves 18 free on either side of the pad.
    draw(this.offLabel, this.row.offText!, startX + onWidth + 2 * textMargin + this.pad.width)
    return onWidth
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this.drawLabels()
  }

  private knobX(): number {
    // The position is relative to the pad. Only a strict true counts as on; any other value puts
    // the knob at the right end.
    return this.row.init() === true ? 0 : this.pad.width - this.knob.width
  }

  override sync(): void {
    this._animation.run(this.knob, 'x', this.knobX(), slide)
  }

  private turn(on: boolean): void {
    SoundManager.playCursor()
    this.row.callback(on)
    this.sync()
  }

  override update(): void {
    super.update()
    this._animation.update()
  }

  override updateInput(): void {
    // Left and right each name a side, so they do nothing, not even a sound, when the knob is
    // already there; ok turns it over from either.
    const on = this.row.init() === true
    if (Input.isUITriggered('ok')) this.turn(!on)
    else if (Input.isUITriggered('left') && !on) this.turn(true)
    else if (Input.isUITriggered('right') && on) this.turn(false)
  }

  override updateTouchInput(): void {
    if (TouchInput.isClicked() && this.pad.isBeingTouched(false)) this.turn(this.row.init() !== true)
  }
}
