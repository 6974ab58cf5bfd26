import { $gameMessage, $gameSystem } from '../../model/game.ts'
import { mainFontFace } from '../base/fonts.ts'
import { baseHalfWidth } from '../screenSize.ts'
import { shouldWaitForSpaceNewLine } from './lineBreaks.ts'
import type { TextState } from './TextState.ts'
import type { Rect } from './Window.ts'
import { textInk, Window_Base } from './Window_Base.ts'

/** Positions of a message. */
export const narration = 1
export const dialogue = 2

const faceWidth = 144
/** Kept free beneath the last line. */
const bottomMargin = 20

/** Where the lines of a message begin and break, and when a page is full. */
export class MessagePage extends Window_Base {
  /** The text that shows, until the player has left it. */
  declare _textState: TextState | null
  /** Lines break by themselves; not while a text is only measured. */
  declare _mutiline: boolean

  override initialize(rect: Rect): void {
    super.initialize(rect)
    this._textState = null
    this._mutiline = true
  }

  override updatePadding(): void {
    this.padding = 0
  }

  override resetFontSettings(): void {
    const { contents } = this
    contents.fontFace = mainFontFace
    contents.fontSize = $gameSystem.mainTextSize()
    const isDialogue = $gameMessage.position() === dialogue
    contents.textColor = isDialogue ? textInk : '#ffffff'
    contents.outlineWidth = isDialogue ? 0 : 3
    contents.outlineBelow = true
  }

  textStartX(): number {
    return 280 + baseHalfWidth()
  }

  textStartY(): number {
    if ($gameMessage.position() === dialogue) return 40
    return Math.round((this.height - this.lineHeight()) / 2)
  }

  lineMargin(): number {
    return 0
  }

  maxLineWidth(): number {
    return this.width - 2 * this.textStartX()
  }

  newPage(state: TextState): void {
    this.contents.clear()
    state.y = state.startY = this.textStartY()
    state.height = this.textLineHeight(state)
    this.beginLine(state)
  }

  pageFull(state: TextState): boolean {
    return state.y > this.textStartY() && state.y + state.height > this.height - bottomMargin
  }

  /** A centred text stands in the middle while what is left of it fits on one line. */
  override newLineX(state: TextState): number {
    const margin = $gameMessage.faceName() ? faceWidth + 20 : this.textStartX()
    if ($gameMessage.center()) {
      this._mutiline = false
      const { width } = this.measureCoded(state.text.slice(state.index))
      this._mutiline = true
      if (width <= this.maxLineWidth()) return Math.round((this.innerWidth - width) / 2)
    }
    return state.rtl ? this.innerWidth - margin : margin
  }

  override newLine(state: TextState): void {
    super.newLine(state)
    if (state === this._textState) this.beginLine(state)
  }

  private beginLine(state: TextState): void {
    state.x = state.startX = this.newLineX(state)
    state.outputWidth = 0
  }

  override flushTextState(state: TextState): void {
    super.flushTextState(state)
    if (!this._mutiline || state !== this._textState || state.outputWidth <= this.maxLineWidth()) return
    if (this.shouldWaitForSpacingNewLine()) return
    state.y += state.height + this.lineMargin()
    this.beginLine(state)
  }

  /** Whether the line must go on, though it is full. */
  shouldWaitForSpacingNewLine(): boolean {
    const { text, index } = this._textState!
    return text[index] === '\n' || shouldWaitForSpaceNewLine(text, index)
  }
}
