import { textOf, textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { OptionRow } from '../../../persist/settings/optionRows.ts'
import { cellHeight, Sprite_OptionBase, valueStyle } from './Sprite_OptionBase.ts'

const padX = 790
const textWidth = 110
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
    this.pad.position.set(padX, Math.round((cellHeight - this.pad.height) / 2))
    this.knob.y = Math.round((this.pad.height - this.knob.height) / 2)
    this.onLabel.x = padX - textMargin - textWidth
    this.offLabel.x = padX + this.pad.width + textMargin
    this.drawLabels()
    this.knob.x = this.knobX()
  }

  private drawLabels(): void {
    const draw = (key = '', align: 'left' | 'right') =>
      textPicture(textOf(key), textWidth, Math.floor(cellHeight), valueStyle, align)
    this.onLabel.redraw(draw(this.row.onText, 'right'))
    this.offLabel.redraw(draw(this.row.offText, 'left'))
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this.drawLabels()
  }

  private knobX(): number {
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
    const on = this.row.init() === true
    if (Input.isUITriggered('ok')) this.turn(!on)
    else if (Input.isUITriggered('left') && !on) this.turn(true)
    else if (Input.isUITriggered('right') && on) this.turn(false)
  }

  override updateTouchInput(): void {
    if (TouchInput.isClicked() && this.pad.isBeingTouched(false)) this.turn(this.row.init() !== true)
  }
}
