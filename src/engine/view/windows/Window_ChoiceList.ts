/*
 * Lets the player pick one of the choices pending in `$gameMessage`, by keys, wheel or pointer.
 * `start` sizes the window to them, draws the rows, selects the initial one and opens it for
 * input. While it is active, `update` scrolls first, then moves the cursor, then looks for an
 * answer, so each step sees the rows as they stand now. The answer goes back through
 * `$gameMessage.choose`, after the window has closed.
 */
import { SoundManager } from '../../devices/audio/SoundManager.ts'
import { Input } from '../../devices/input/Input.ts'
import { TouchInput } from '../../devices/input/TouchInput.ts'
import { $gameMessage } from '../../model/game.ts'
import { view } from '../../model/ports.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { Sprite } from '../base/Sprite.ts'
import { CatEars } from './CatEars.ts'
import { MoreSign } from './MoreSign.ts'
import type { Rect } from './Window.ts'
import { Window_Base } from './Window_Base.ts'

const rowHeight = 52
const rowGap = 12
const rowStep = rowHeight + rowGap

/** The answers a message offers, one above the other in the middle of the screen. Many of them scroll. */
export class Window_ChoiceList extends Window_Base {
  /**
   * `declare` emits no field, so nothing resets what `initialize` has assigned.
   */
  declare _index: number
  /** The first row that shows, now and when the press began. */
  declare _top: number
  declare _topAtPress: number
  declare _ears: CatEars
  declare _moreAbove: MoreSign
  declare _moreBelow: MoreSign
  declare _pointer: { x: number; y: number }

  constructor() {
    super({ x: 0, y: 0, width: view.width * 0.5, height: 0 })
  }

  override initialize(rect: Rect): void {
    this._index = -1
    this._top = this._topAtPress = 0
    this._pointer = { x: TouchInput.x, y: TouchInput.y }
    super.initialize(rect)
    this._ears = this._contentsSprite.addChild(new CatEars(this.innerWidth))
    this._moreAbove = this._contentsSprite.addChild(new MoreSign(-1))
    this._moreBelow = this._contentsSprite.addChild(new MoreSign(1))
    this.openness = 0
    this.visible = false
    this.deactivate()
  }

  /** Shows the pending choices and waits for an answer. */
  start(): void {
    // The number of choices sets the height, so the window is measured anew at each start, before
    // its contents are made.
    this.move(this.windowX(), this.windowY(), this.windowWidth(), this.windowHeight())
    this.backOpacity = $gameMessage.choiceStyle().background === 0 ? 255 : 0
    this.createContents()
    this._top = this._topAtPress = 0
    this.drawAllItems()
    // A negative initial index selects nothing: the cursor gets no width and the ears hide.
    this.select($gameMessage.choiceStyle().initial)
    // Taken afresh, or a pointer moved since the last question would count as moving now and
    // select the row under it.
    this._pointer = { x: TouchInput.x, y: TouchInput.y }
    this.open()
    this.activate()
  }

  override open(): void {
    super.open()
    this.visible = true
  }

  override close(): void {
    super.close()
    this.visible = false
  }

  windowWidth(): number {
    return view.width * 0.5
  }

  windowHeight(): number {
    // The last row has no gap below. Three rows with a padding of 12 make 3 * 64 - 12 + 24 = 204.
    return this.shownRows() * rowStep - rowGap + this.padding * 2
  }

  /** No more than leave the banner free, and the same room above. */
  shownRows(): number {
    const room = view.height - 2 * ImageManager.loadUI('message').height - this.padding * 2
    // The gap is added because the last row needs none: a room of 400 holds floor(412 / 64) = 6
    // rows, which take 372.
    return Math.min($gameMessage.choices().length, Math.floor((room + rowGap) / rowStep))
  }

  windowX(): number {
    const { position } = $gameMessage.choiceStyle()
    if (position === 1) return (view.width - this.windowWidth()) / 2
    return position === 2 ? view.width - this.windowWidth() : 0
  }

  windowY(): number {
    return Math.round((view.height - this.windowHeight()) / 2)
  }

  /** In the contents. */
  rowRect(index: number): Rect {
    return { x: 0, y: (index - this._top) * rowStep, width: this.innerWidth, height: rowHeight }
  }

  rowTextRect(index: number): Rect {
    const { y, width } = this.rowRect(index)
    const height = this.lineHeight()
    return { x: 8, y: Math.round(y + (rowHeight - height) / 2), width: width - 16, height }
  }

  drawAllItems(): void {
    // Runs over a copy, since destroying a child takes it out of the list. Only the backgrounds go
    // here; whoever calls this again on the same contents must clear the old text first.
    for (const child of [...this._contentsBackLayer.children]) child.destroy()
    const end = this._top + this.shownRows()
    for (let i = this._top; i < end; i++) {
      this.drawItemBackground(i)
      this.drawItem(i)
    }
    this._moreAbove.visible = this._top > 0
    this._moreAbove.position.set(this.innerWidth / 2, 2)
    this._moreBelow.visible = end < $gameMessage.choices().length
    this._moreBelow.position.set(this.innerWidth / 2, this.innerHeight - 6)
  }

  /** Shows the rows from this one on. The selected one stays among them. */
  scrollTo(top: number): void {
    const shown = this.shownRows()
    // With 10 choices and 6 rows the top stays within 0 to 4.
    const possible = Math.min(Math.max(top, 0), $gameMessage.choices().length - shown)
    // This also ends the mutual calls: `select` scrolls, `scrollTo` selects again, and the second
    // `scrollTo` finds the top unchanged.
    if (possible === this._top) return
    this._top = possible
    this.contents.clear()
    this.drawAllItems()
    if (this._index >= 0) this.select(Math.min(Math.max(this._index, possible), possible + shown - 1))
  }

  /** The selected row stays selected. */
  onLanguageChange(): void {
    if (!this.active) return
    this.contents.clear()
    this.drawAllItems()
  }

  /** A long answer is written smaller. */
  drawItem(index: number): void {
    const text = $gameMessage.choices()[index]!
    const { y, width } = this.rowTextRect(index)
    const { fontSize } = this.contents
    const wanted = this.measureCoded(text).width
    // A text 350 wide in a room of 300 goes from 28 down to floor(28 * 300 / 350) = 24. An empty
    // one divides by zero, and the minimum keeps 28.
    const size = Math.min(fontSize, Math.floor((fontSize * width) / wanted))
    this.contents.fontSize = size
    const x = Math.trunc(Math.max(0, width - wanted) / 2) + this.padding
    // Half of the lost size is added above, which keeps small text in the middle of the row: 2 for
    // 24 instead of 28.
    this.drawCoded(text, x, y + Math.round((fontSize - size) / 2))
    this.contents.fontSize = fontSize
  }

  drawItemBackground(index: number): void {
    // The label is the index of the choice, not its place on the screen; `clearItem` finds the
    // sprite by it.
    const name = String(index)
    let back = this._contentsBackLayer.getChildByLabel(name) as Sprite | null
    if (!back) {
      back = new Sprite()
      back.label = name
      this._contentsBackLayer.addChild(back)
    }
    const { x, y, width } = this.rowRect(index)
    back.bitmap = ImageManager.loadUI('choice_item')
    back.position.set(x, y)
    back.scale.x = width / back.width
  }

  clearItem(index: number): void {
    const { x, y, width, height } = this.rowRect(index)
    this.contents.context.clearRect(x, y, width, height)
    this.contents.changed()
    this._contentsBackLayer.getChildByLabel(String(index))?.destroy()
  }

  /** The chosen row doesn't blink. */
  override _makeCursorAlpha(): number {
    return this.contentsOpacity / 255
  }

  index(): number {
    return this._index
  }

  select(index: number): void {
    this._index = index
    // Scrolls only as far as needed. With 6 rows from top 0, index 9 gives top 4; from there index
    // 2 gives top 2.
    if (index >= 0) this.scrollTo(Math.min(Math.max(this._top, index - this.shownRows() + 1), index))
    const { x, y, width, height } = this.rowRect(index)
    // within the row's edge, which stays
    this.setCursorRect(x + 3, y + 3, index < 0 ? 0 : width - 6, height - 9)
    this._ears.visible = index >= 0
    this._ears.position.set(x, y)
  }

  override update(): void {
    super.update()
    if (!this.active) return
    if (!$gameMessage.isChoice()) {
      // the game has taken the question back
      this.deactivate()
      this.close()
      return
    }
    // Input waits until the window is open, while a question taken back closes it even before
    // that.
    if (!this.isOpen()) return
    this.updateScroll()
    this.updateCursor()
    this.updateAnswer()
  }

  /** By the wheel, or by a finger that pulls. */
  private updateScroll(): void {
    const { wheel, moved, moveDeltaY } = TouchInput
    if (wheel.y !== 0) this.scrollTo(this._top + Math.sign(wheel.y))
    if (TouchInput.isTriggered()) this._topAtPress = this._top
    // Counts from the top at the press, so the rounding doesn't add up from step to step. A pull
    // of -130 gives round(-130 / 64) = -2, two rows further down the list.
    if (TouchInput.isPressed() && moved) this.scrollTo(this._topAtPress - Math.round(moveDeltaY / rowStep))
  }

  private updateCursor(): void {
    const count = $gameMessage.choices().length
    const step = Number(Input.isUITriggered('down')) - Number(Input.isUITriggered('up'))
    if (step === 0) return
    SoundManager.playCursor()
    // Wraps at both ends: up from 0 among 4 choices gives (0 - 1 + 4) % 4 = 3. With nothing
    // selected, down starts at the first and up at the last.
    this.select(this._index < 0 ? (step > 0 ? 0 : count - 1) : (this._index + step + count) % count)
  }

  private updateAnswer(): void {
    // The signs come before the rows, and a page turn returns early, so a click on a sign can't
    // also answer the row beneath it.
    const page = Number(this.isClicked(this._moreBelow)) - Number(this.isClicked(this._moreAbove))
    if (page !== 0) {
      this.scrollTo(this._top + page * this.shownRows())
      return
    }
    const touched = this.touchedRow()
    if (touched >= 0 && touched !== this._index) {
      SoundManager.playCursor()
      this.select(touched)
    }
    // A negative value means the question can't be cancelled, and the key does nothing.
    const { cancel } = $gameMessage.choiceStyle()
    if (touched >= 0 && TouchInput.isClicked()) this.answer(touched)
    else if (Input.isUITriggered('ok')) this.confirm()
    else if (cancel >= 0 && Input.isUITriggered('cancel')) this.answer(cancel)
  }

  private isClicked(sign: MoreSign): boolean {
    return TouchInput.isClicked() && sign.isBeingTouched(false)
  }

  /** Whoever has chosen nothing yet is shown where the choice begins, and answers with the next press. */
  private confirm(): void {
    if (this._index >= 0) {
      this.answer(this._index)
      return
    }
    SoundManager.playBuzzer()
    this.select(this._top)
  }

  /** The row under a pointer that has just moved or pressed; one that rests leaves the choice to the keys. */
  private touchedRow(): number {
    const { x, y } = TouchInput
    const rests = x === this._pointer.x && y === this._pointer.y && !TouchInput.isInteract()
    // Remembered before the early return, so that each call compares with the one before.
    this._pointer = { x, y }
    if (rests) return -1
    const place = this._contentsSprite.toLocal(this._pointer)
    const end = this._top + this.shownRows()
    return $gameMessage.choices().findIndex((_, i) => {
      // `rowRect` gives places to scrolled-out rows too, so they are left out here. In the gaps
      // between rows nothing is hit, and the result is -1.
      if (i < this._top || i >= end) return false
      const row = this.rowRect(i)
      const inside = place.x >= row.x && place.x < row.x + row.width
      return inside && place.y >= row.y && place.y < row.y + row.height
    })
  }

  private answer(index: number): void {
    // The row that stands for cancelling sounds like it, even when it was clicked or confirmed.
    if (index === $gameMessage.choiceStyle().cancel) SoundManager.playCancel()
    else SoundManager.playOk()
    // Closed and inactive before the game hears the answer, so that whatever `choose` sets off
    // doesn't meet a list still taking input.
    this.deactivate()
    this.close()
    $gameMessage.choose(index)
  }
}
