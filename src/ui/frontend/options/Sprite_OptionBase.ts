import { type TextStyle, textOf, textPicture, textWidth } from '../../../core/view/textPicture.ts'
import { view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

/** Height of a row. */
export const cellHeight = (590 - 118) / 7 - 5

const nameX = 197
const fontSize = 24
export const valueStyle: TextStyle = { fontSize, textColor: '#ffffff' }
const chosenStyle: TextStyle = {
  fontSize,
  textColor: '#ff9bb7',
  outlineWidth: 2,
  outlineColor: '#ffffff',
}

/** Room for the outline of a name, to either side. */
const rim = 4

/** A row of the options: its name, and on the right what can be set. */
export abstract class Sprite_OptionBase extends Sprite {
  protected readonly nameKey: string
  protected readonly controls = this.addChild(new Sprite())
  private readonly activeSprite = this.addChild(new DrawnSprite())
  private readonly deactiveSprite = this.addChild(new DrawnSprite())
  /** Keys are for it. */
  private _active = false
  /** It lies on the page: touches may be for it. */
  private _touchActive = false

  constructor(nameKey: string) {
    super()
    this.nameKey = nameKey
    this.activeSprite.x = this.deactiveSprite.x = nameX
    this.refreshName()
  }

  private refreshName(): void {
    const name = textOf(this.nameKey)
    const width = textWidth(name, chosenStyle) + 2 * rim
    const draw = (style: TextStyle) => textPicture(name, width, Math.floor(cellHeight), style, 'left')
    this.activeSprite.redraw(draw(chosenStyle))
    this.deactiveSprite.redraw(draw(valueStyle))
    this.showFocus()
  }

  private showFocus(): void {
    this.activeSprite.visible = this._active
    this.deactiveSprite.visible = !this._active
  }

  onLanguageChange(): void {
    this.refreshName()
  }

  /** Shows what holds by now. */
  sync(): void {}

  /** All settings have their usual values again. */
  reset(): void {
    this.sync()
  }

  active(): void {
    this._active = true
    this.showFocus()
  }

  deactive(): void {
    this._active = false
    this.showFocus()
  }

  touchActive(): void {
    this._touchActive = true
  }

  touchDeactive(): void {
    this._touchActive = false
  }

  /** Rows that it takes up. */
  cellNum(): number {
    return 1
  }

  override hitTestWidth(): number {
    return view.width
  }

  override hitTestHeight(): number {
    return cellHeight * this.cellNum()
  }

  override update(): void {
    super.update()
    if (this._active) this.updateInput()
    if (this._touchActive) this.updateTouchInput()
  }

  updateInput(): void {}
  updateTouchInput(): void {}
}
