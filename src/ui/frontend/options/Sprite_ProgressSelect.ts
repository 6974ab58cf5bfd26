/*
 * Lets the player set an option row to a number from 0 to 1 by keys or by dragging along a bar.
 * The bar's progress is the working copy of the value: sync fills it from row.init(), set clamps
 * it and passes it to row.callback, and update places the knob by it. Keys go through change,
 * which redraws the number at once; touch calls set while the press lasts and redraws at its end.
 */
import { Sprite_Progress } from '../../../core/view/Sprite_Progress.ts'
import { textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { touchPlace } from '../../../engine/view/base/touch.ts'
import type { OptionRow } from '../../../persist/settings/optionRows.ts'
import { cellHeight, Sprite_OptionBase, valueStyle } from './Sprite_OptionBase.ts'

const barX = 460
/** The knob's way over the bar. */
const knob = { offset: 22, indent: -26 }
const textMargin = 20
const step = 0.05

/** A slider from nothing to all. */
export class Sprite_ProgressSelect extends Sprite_OptionBase {
  private readonly row: OptionRow
  private readonly bar = this.controls.addChild(
    new Sprite_Progress({
      lowerNames: ['preload_bar_lower'],
      upperNames: [],
      progressName: 'preload_bar_content',
      tilingName: 'preload_bar_tiling',
    }),
  )
  private readonly knob = this.controls.addChild(new Sprite(ImageManager.loadUI('option_progress_cursor')))
  private readonly text = this.controls.addChild(new DrawnSprite())
  /** The value before the press that sets it now. */
  private valueBefore: number | null = null

  constructor(row: OptionRow) {
    super(row.name)
    this.row = row
    this.bar.position.set(barX, Math.round((cellHeight - this.bar.progressHeight()) / 2))
    this.knob.anchor.set(0.5)
    this.knob.y = cellHeight / 2
    this.text.x = barX + this.bar.progressWidth() + textMargin
    this.sync()
  }

  override sync(): void {
    this.bar.progress = Number(this.row.init())
    this.refreshProgressText()
  }

  private refreshProgressText(): void {
    const percent = Math.round(this.bar.progress * 100)
    // The row may word the percentage itself; without a callback, or when it gives null or
    // undefined, 0.35 reads 35%.
    const text = this.row.progressTextCallback?.(percent) ?? `${percent}%`
    this.text.redraw(textPicture(text, 120, Math.floor(cellHeight), valueStyle, 'left'))
  }

  private set(value: number): void {
    // Callers may overshoot: 0.98 + 0.05 comes in as 1.03 and is kept as 1, and a finger left of
    // the bar gives a negative number that becomes 0.
    this.bar.progress = Math.min(Math.max(value, 0), 1)
    this.row.callback(this.bar.progress)
  }

  override update(): void {
    super.update()
    // At 0 the knob stands at 460 + 22 = 482; at 1 it is 4 short of the bar's right end.
    this.knob.x = barX + knob.offset + this.bar.progress * (this.bar.progressWidth() + knob.indent)
  }

  override updateInput(): void {
    const value = this.bar.progress
    if (Input.isUITriggered('ok')) this.change(value === 1 ? 0 : value + step)
    else if (Input.isTriggered('left') || (Input.isLongPressed('left') && value > 0))
      this.change(value - step)
    else if (Input.isTriggered('right') || (Input.isLongPressed('right') && value < 1))
      this.change(value + step)
  }

  private change(value: number): void {
    SoundManager.playCursor()
    this.set(value)
    this.refreshProgressText()
  }

  /** A press sets it at once, and the number follows in the end; but whoever only scrolls the list changes nothing. */
  override updateTouchInput(): void {
    // The press has to begin on the bar; from then on a set valueBefore keeps it going, even when
    // the finger leaves the bar.
    if (TouchInput.isTriggered() && this.bar.isBeingTouched()) this.valueBefore = this.bar.progress
    if (this.valueBefore === null) return
    const scrolls = TouchInput.moved && Math.abs(TouchInput.moveDeltaY) > Math.abs(TouchInput.moveDeltaX)
    const touched = (touchPlace(this.bar).x - this.bar.progressSprite.x) / this.bar.progressWidth()
    this.set(scrolls ? this.valueBefore : touched)
    // A scroll ends the press here with the finger still down, so later movement can't set the
    // value again.
    if (!scrolls && TouchInput.isPressed()) return
    this.valueBefore = null
    this.refreshProgressText()
  }
}
