import { Graphics as Shape } from 'pixi.js'
import type { Point } from '../../../core/UtilsGeometry.ts'
import { type TextStyle, textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { type Colour, Sprite } from '../../../engine/view/base/Sprite.ts'
import { Sprite_MoveSign } from './Sprite_MoveSign.ts'

export interface SelectOptions {
  /** Rows that are seen at a time. */
  pageNum: number
  /** Picture of a row, which gives all of them their size. */
  itemName: string
  /** Lies over the chosen row, below its text. */
  cursorName: string
  /** From the corner of that row. */
  cursorOffset?: Point
  /** Steps that cursor and pages take to another row. */
  slide?: number
  itemMargin: number
  /** Points up; the lower sign is the same, upside down. */
  moveSignName: string
  moveSignMargin: number
  textStartX: number
  textSize: number
  textColor: string
  noTaskTipsTextColor: string
  /** Pixels beyond the page in which its contents can still be seen. */
  overhang?: Partial<Record<'left' | 'top' | 'right' | 'bottom', number>>
  /** Also while something else has the keys. */
  isAlwaysSeen?: boolean
}

export interface SelectRow<Entry> {
  readonly dataId: Entry
  readonly back: Sprite
  /** Lies over the cursor, too, where nothing can be chosen. */
  readonly shade: Sprite
  readonly text: DrawnSprite
}

const usualSlide = 25
const grey: Colour = [128, 128, 128, 255]
const clear: Colour = [0, 0, 0, 0]
const shadeAlpha = 0.5
const tips = { stay: 135, fade: 35 } as const

/**
 * Rows one below the other, some of them seen at a time, for keys, taps and drags alike. Made for as long as its entries
 * stay the same ones; a subclass has `refreshAllItems` write them at the end of its constructor.
 */
export abstract class Sprite_SelectBase<Entry> extends Sprite {
  /** Answers whether the chosen row was accepted. Keys ask only for rows that are enabled, taps for any. */
  pressOk: (() => boolean) | null = null
  pressCancel: (() => void) | null = null
  /** Whatever made it move, or stay. */
  onCursorMove: () => void = () => {}
  protected readonly options: SelectOptions
  protected readonly _animation = new AnimationController()
  protected readonly rows: readonly SelectRow<Entry>[]
  protected readonly _cursorSprite: Sprite
  /** All that moves with the pages. */
  protected readonly content = this.addChild(new Sprite())
  private readonly noItems: DrawnSprite | null
  private readonly upperSign: Sprite
  private readonly lowerSign: Sprite
  _active = false
  private _preventInputForThisFrame = false
  private _selectIndex = 0
  /** The first row that is seen. */
  private _pageIndex = 0
  private drag: { startY: number; selectPageOffset: number } | null = null

  constructor(entries: readonly Entry[], options: SelectOptions) {
    super()
    this.options = options
    this.visible = options.isAlwaysSeen === true
    const [backs, cursor, shades, texts] = [new Sprite(), new Sprite(), new Sprite(), new Sprite()]
    for (const layer of [backs, cursor, shades, texts]) this.content.addChild(layer)
    this._cursorSprite = cursor.addChild(new Sprite(ImageManager.loadUI(options.cursorName)))
    this._cursorSprite.visible = entries.length > 0
    const { width, height } = this.itemSize()
    const place = <T extends Sprite>(layer: Sprite, index: number, sprite: T): T => {
      sprite.position.set(0, this.itemY(index))
      return layer.addChild(sprite)
    }
    this.rows = entries.map((dataId, i) => {
      const picture = ImageManager.loadUI(options.itemName)
      const back = place(backs, i, new Sprite(picture))
      const shade = place(shades, i, new Sprite(picture))
      shade.blendColor = grey
      shade.alpha = shadeAlpha
      const text = place(texts, i, new DrawnSprite(new Bitmap(width - options.textStartX, height)))
      text.x = options.textStartX
      Object.assign(text.bitmap!, this.textStyle())
      return { dataId, back, shade, text }
    })
    this.noItems = entries.length > 0 ? null : this.content.addChild(new DrawnSprite())
    this.upperSign = this.addMoveSign(0, 1)
    this.lowerSign = this.addMoveSign(this.allItemHeight(), -1)
    this.createItemMask()
    this.syncCursor()
    this.updateMoveSign()
  }

  private textStyle(): TextStyle {
    return { fontSize: this.options.textSize, textColor: this.options.textColor, outlineWidth: 0 }
  }

  private addMoveSign(edge: number, flip: 1 | -1): Sprite {
    const sign = this.addChild(new Sprite_MoveSign(this.options.moveSignName))
    sign.scale.y = flip
    sign.position.set(this.allItemWidth() / 2, edge - flip * (this.options.moveSignMargin + sign.height / 2))
    return sign
  }

  private createItemMask(): void {
    const { left = 0, top = 0, right = 0, bottom = 0 } = this.options.overhang ?? {}
    const width = left + this.allItemWidth() + right
    const height = top + this.allItemHeight() + bottom
    this.content.mask = this.addChild(new Shape().rect(-left, -top, width, height).fill(0xffffff))
  }

  // ---- measures

  private itemSize(): { width: number; height: number } {
    return ImageManager.loadUI(this.options.itemName)
  }

  itemY(index: number): number {
    return index * (this.itemSize().height + this.options.itemMargin)
  }

  allItemWidth(): number {
    return this.itemSize().width
  }

  allItemHeight(): number {
    const { pageNum, itemMargin } = this.options
    return pageNum * this.itemSize().height + (pageNum - 1) * itemMargin
  }

  allWidth(): number {
    return this.allItemWidth()
  }

  /** With both signs. */
  allHeight(): number {
    return this.allItemHeight() + 2 * this.signHeight()
  }

  private signHeight(): number {
    return this.upperSign.height + this.options.moveSignMargin
  }

  /** Puts it, with its signs, in the middle of what is left of a frame below this line. */
  centerBelow(top: number, frame: { width: number; height: number }): void {
    this.position.set(
      Math.round((frame.width - this.allWidth()) / 2),
      Math.round(top + (frame.height - top - this.allHeight()) / 2 + this.signHeight()),
    )
  }

  private cursorPlace(): Point {
    const { x, y } = this.options.cursorOffset ?? { x: 0, y: 0 }
    return { x, y: this.itemY(this._selectIndex) + y }
  }

  // ---- what stands in the rows

  /** Writes an entry on its empty picture. */
  abstract refreshItemText(entry: Entry, bitmap: Bitmap): void

  isItemEnabled(_entry: Entry): boolean {
    return true
  }

  disabledTextBlendColor(): Colour {
    return [255, 255, 255, 255]
  }

  /** Told in the row of whoever chooses it all the same. */
  disableItemText(): string {
    return ''
  }

  /** Stands there when there are no rows. */
  noItemTips(): string {
    return ''
  }

  itemNum(): number {
    return this.rows.length
  }

  selectIndex(): number {
    return this._selectIndex
  }

  /** Less than 0 for an entry that isn't there. */
  indexOf(entry: Entry): number {
    return this.rows.findIndex(({ dataId }) => dataId === entry)
  }

  /** The chosen entry; nothing in an empty list. */
  selectDataId(): Entry | undefined {
    return this.rows[this._selectIndex]?.dataId
  }

  refreshAllItems(): void {
    for (const row of this.rows) {
      this.refreshRowText(row)
      this.refreshRowEnable(row)
    }
    const { textSize, noTaskTipsTextColor } = this.options
    const style = { fontSize: textSize, textColor: noTaskTipsTextColor }
    this.noItems?.redraw(textPicture(this.noItemTips(), this.allWidth(), this.allItemHeight(), style))
  }

  private refreshRowText({ dataId, text }: SelectRow<Entry>): void {
    text.bitmap!.clear()
    this.refreshItemText(dataId, text.bitmap!)
  }

  private refreshRowEnable({ dataId, back, shade, text }: SelectRow<Entry>): void {
    const isEnabled = this.isItemEnabled(dataId)
    back.blendColor = isEnabled ? clear : grey
    text.blendColor = isEnabled ? clear : this.disabledTextBlendColor()
    shade.visible = !isEnabled
  }

  refreshSelectedItemText(): void {
    const row = this.rows[this._selectIndex]
    if (row) this.refreshRowText(row)
  }

  refreshSelectedItemEnable(): void {
    const row = this.rows[this._selectIndex]
    if (row) this.refreshRowEnable(row)
  }

  onLanguageChange(): void {
    this.refreshAllItems()
  }

  /** Tells for a while, in the row itself, why nothing happens. */
  pressDisabledItem(): void {
    const row = this.rows[this._selectIndex]!
    const { bitmap } = row.text
    const fade = { property: 'alpha', duration: tips.fade, easingType: 'linear' } as const
    bitmap!.clear()
    bitmap!.drawText(this.disableItemText(), 0, 0, bitmap!.width, bitmap!.height, 'left')
    row.text.alpha = 1
    this._animation.clear(row.text)
    this._animation.add(row.text, {
      data: [{ ...fade, to: 0, delay: tips.stay }],
      complete: () => {
        this.refreshRowText(row)
        this._animation.run(row.text, 'alpha', 1, tips.fade)
      },
    })
  }

  // ---- selection

  select(index: number): void {
    this._selectIndex = index
    this.calcPage()
    this.updateCursor()
    this.updatePage()
  }

  /** Pages go only as far as the chosen row asks for. */
  private calcPage(): void {
    const { pageNum } = this.options
    this._pageIndex = Math.min(this._pageIndex, this._selectIndex)
    this._pageIndex = Math.max(this._pageIndex, this._selectIndex - pageNum + 1)
  }

  updateCursor(): void {
    const { x, y } = this.cursorPlace()
    const { slide = usualSlide } = this.options
    this._animation.run(this._cursorSprite, 'x', x, slide, 'easeOutQuart')
    this._animation.run(this._cursorSprite, 'y', y, slide, 'easeOutQuart')
    this.onCursorMove()
  }

  syncCursor(): void {
    this._animation.clear(this._cursorSprite)
    this._cursorSprite.position.copyFrom(this.cursorPlace())
  }

  private lastPage(): number {
    return Math.max(0, this.itemNum() - this.options.pageNum)
  }

  private updatePage(): void {
    const { slide = usualSlide } = this.options
    this._animation.run(this.content, 'y', -this.itemY(this._pageIndex), slide, 'easeOutQuart')
    this.updateMoveSign()
  }

  private updateMoveSign(): void {
    this.upperSign.visible = this._pageIndex > 0
    this.lowerSign.visible = this._pageIndex < this.itemNum() - this.options.pageNum
  }

  // ---- keys and touches

  /** The key that brought them here does nothing here. */
  active(): void {
    this._active = true
    this._preventInputForThisFrame = true
  }

  /** It goes with its next update: whoever confirmed something still hears it answer. */
  deactive(): void {
    this._active = false
    if (this.drag) this.endDragScroll()
  }

  override update(): void {
    super.update()
    this._animation.update()
    if (this._active && !this._preventInputForThisFrame) {
      this.updateInput()
      if (this._active) this.updateTouchInput()
    }
    this._preventInputForThisFrame = false
    this.visible = this._active || this.options.isAlwaysSeen === true
  }

  updateInput(): void {
    if (this.itemNum() > 0) {
      if (Input.isUITriggered('up')) this.step(-1)
      else if (Input.isUITriggered('down')) this.step(1)
      else if (this.pressOk && Input.isUITriggered('ok')) this.confirm()
    }
    if (!this._active || !this.pressCancel || !Input.isUITriggered('cancel')) return
    SoundManager.playCancel()
    this.pressCancel()
  }

  private step(delta: number): void {
    SoundManager.playCursor()
    this.select((this._selectIndex + delta + this.itemNum()) % this.itemNum())
  }

  private confirm(): void {
    if (this.isItemEnabled(this.selectDataId()!)) this.press()
    else {
      this.pressDisabledItem()
      SoundManager.playBuzzer()
    }
  }

  protected press(): void {
    if (this.pressOk?.()) SoundManager.playOk()
    else SoundManager.playBuzzer()
  }

  /** A first tap only chooses, a second one confirms. */
  shouldUseTouchConfirm(): boolean {
    return false
  }

  /** The cursor keeps its place among the rows that are seen. */
  shouldMoveCursorAfterDrag(): boolean {
    return true
  }

  updateTouchInput(): void {
    if (TouchInput.isClicked()) this.updateTap()
    else if (TouchInput.isDraged()) this.updateDrag()
    else if (this.drag) this.endDragScroll()
  }

  private updateTap(): void {
    // a long press that never moved
    if (this.drag) this.updatePage()
    this.drag = null
    const touched = this.touchedIndex()
    if (touched < 0) return
    const isNew = touched !== this._selectIndex
    this._selectIndex = touched
    this.updateCursor()
    if (isNew && this.shouldUseTouchConfirm()) SoundManager.playCursor()
    else if (this.pressOk) this.press()
  }

  /** Of the rows that are seen; less than 0 for none. */
  touchedIndex(): number {
    const last = this._pageIndex + this.options.pageNum - 1
    return this.rows.findIndex(({ back }, i) => i >= this._pageIndex && i <= last && back.isBeingTouched())
  }

  private updateDrag(): void {
    this.drag ??= { startY: this.content.y, selectPageOffset: this._selectIndex - this._pageIndex }
    this._animation.clear(this.content)
    this.content.y = this.drag.startY + TouchInput.moveDeltaY
  }

  /** The row that lies nearest to the upper edge goes there. */
  private endDragScroll(): void {
    const { selectPageOffset } = this.drag!
    this.drag = null
    const nearest = Math.ceil(-this.content.y / this.itemY(1) - 0.5)
    this._pageIndex = Math.max(0, Math.min(nearest, this.lastPage()))
    if (this.shouldMoveCursorAfterDrag() && this.itemNum() > 0) {
      this._selectIndex = this._pageIndex + selectPageOffset
      this.updateCursor()
    }
    this.updatePage()
  }
}
