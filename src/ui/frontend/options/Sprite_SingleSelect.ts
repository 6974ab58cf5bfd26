/*
 * Shows the items of an option row as buttons with labels and marks the one whose para equals the
 * row's value. Choices and items run in parallel: the same index means the same choice in both,
 * and selected is that index, or -1 when no item matches. A choice goes to row.callback first, and
 * sync then reads row.init() again, so the mark follows the stored value and not the press.
 */
import { textOf, textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { OptionRow } from '../../../persist/settings/optionRows.ts'
import { cellHeight, Sprite_OptionBase, valueStyle } from './Sprite_OptionBase.ts'

const area = { left: 486, right: 1146 }
const textMargin = 10
const pictures = { chosen: 'option_single_selected', other: 'option_single_unselected' } as const

interface Choice {
  button: Sprite
  label: DrawnSprite
}

/** One of a few, side by side. */
export class Sprite_SingleSelect extends Sprite_OptionBase {
  private readonly row: OptionRow
  private readonly choices: Choice[]
  private selected = -1

  constructor(row: OptionRow) {
    super(row.name)
    this.row = row
    this.choices = this.items().map(() => this.addChoice())
    this.drawLabels()
    this.sync()
    // the choice shows what has really become of the wish
    row.externalChangeHandler?.(() => this.sync())
  }

  private items(): NonNullable<OptionRow['items']> {
    return this.row.items ?? []
  }

  private addChoice(): Choice {
    const button = this.controls.addChild(new Sprite())
    return { button, label: this.controls.addChild(new DrawnSprite()) }
  }

  private drawLabels(): void {
    const items = this.items()
    // The 660 between the edges is shared out evenly: three items get 220 each and start at 486,
    // 706 and 926.
    const width = (area.right - area.left) / items.length
    // The chosen picture gives the measure for both states, so nothing moves when the mark does.
    const button = ImageManager.loadUI(pictures.chosen)
    for (const [i, { name, para }] of items.entries()) {
      const { button: sprite, label } = this.choices[i]!
      sprite.position.set(area.left + i * width, Math.round((cellHeight - button.height) / 2))
      const room = width - button.width - textMargin
      label.redraw(
        textPicture(name ? textOf(name) : String(para), room, Math.floor(cellHeight), valueStyle, 'left'),
      )
      label.x = sprite.x + button.width + textMargin
    }
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this.drawLabels()
  }

  override sync(): void {
    const value = this.row.init()
    this.selected = this.items().findIndex(({ para }) => para === value)
    for (const [i, { button }] of this.choices.entries())
      button.bitmap = ImageManager.loadUI(i === this.selected ? pictures.chosen : pictures.other)
  }

  /** What has changed is carried out: the window gets its usual width. */
  override reset(): void {
    // The mark is compared before and after reading the row anew; the callback runs only when
    // another item is now the current one.
    const before = this.selected
    this.sync()
    if (this.selected !== before) this.row.callback(this.items()[this.selected]!.para)
  }

  private choose(index: number): void {
    // Choosing the marked item again does nothing, except in a row with an external change
    // handler, where the callback runs once more.
    if (index === this.selected && !this.row.externalChangeHandler) return
    this.row.callback(this.items()[index]!.para)
    this.sync()
  }

  override updateInput(): void {
    const last = this.choices.length - 1
    // Left and right stop at the ends, while ok goes round from the last to the first. With items
    // but none marked (-1), right and ok both lead to item 0.
    if (Input.isUITriggered('left') && this.selected > 0) {
      SoundManager.playCursor()
      this.choose(this.selected - 1)
    } else if (Input.isUITriggered('right') && this.selected < last) {
      SoundManager.playCursor()
      this.choose(this.selected + 1)
    } else if (Input.isUITriggered('ok')) {
      SoundManager.playOk()
      this.choose(this.selected < last ? this.selected + 1 : 0)
    }
  }

  override updateTouchInput(): void {
    if (!TouchInput.isClicked()) return
    const touched = this.choices.findIndex(
      ({ button, label }) => button.isBeingTouched(false) || label.isBeingTouched(false),
    )
    if (touched < 0) return
    SoundManager.playCursor()
    this.choose(touched)
  }
}
