import { baselineShare, type TextAlign } from '../base/Bitmap.ts'
import { mainFontFace } from '../base/fonts.ts'
import { makeTextState, type TextState } from './TextState.ts'
import { largestSize, readTextCode, type TextCode } from './textCodes.ts'
import { type Rect, Window } from './Window.ts'

export const textInk = '#551717'

/** What all windows of the game share: paper plate, wine-red text, escape codes. */
export class Window_Base extends Window {
  // biome-ignore lint/suspicious/noExplicitAny: subclasses type their own options
  override initialize(rect: Rect, ...options: any[]): void {
    super.initialize(rect, ...options)
    this.updatePadding()
    this.updateBackOpacity()
    this.arrange()
    this.createContents()
  }

  updatePadding(): void {
    this.padding = 12
  }

  updateBackOpacity(): void {
    this.backOpacity = 255
  }

  override createContents(): void {
    super.createContents()
    this.resetFontSettings()
  }

  resetFontSettings(): void {
    this.contents.fontFace = mainFontFace
    this.contents.fontSize = 28
    this.contents.outlineWidth = 0
    this.resetTextColor()
  }

  resetTextColor(): void {
    this.contents.textColor = textInk
  }

  lineHeight(): number {
    return this.contents.fontSize + 8
  }

  textWidth(text: string | number): number {
    return this.contents.textWidth(text)
  }

  drawText(text: string | number, x: number, y: number, maxWidth: number, align: TextAlign = 'left'): void {
    this.contents.drawText(text, x, y, maxWidth, this.lineHeight(), align)
  }

  makeTextState(text: string, x: number, y: number, width: number): TextState {
    const state = makeTextState(text, x, y, width)
    state.height = this.textLineHeight(state)
    return state
  }

  /** Of the line that begins where the text stands: as high as its largest letters ask for. */
  textLineHeight(state: TextState): number {
    const { fontSize } = this.contents
    return this.lineHeight() + largestSize(state.text, state.index, fontSize) - fontSize
  }

  atEnd(state: TextState): boolean {
    return state.index >= state.text.length
  }

  /** One step of a text: a plain character into the buffer, an escape code, or a new line. */
  takeCharacter(state: TextState): void {
    const character = String.fromCodePoint(state.text.codePointAt(state.index)!)
    const code = character === '\\' ? readTextCode(state.text, state.index) : null
    if (code) {
      state.index += code.length
      this.obeyTextCode(state, code)
      return
    }
    state.index += character.length
    if (character === '\n') {
      this.flushTextState(state)
      this.newLine(state)
    } else state.buffer += character
  }

  obeyTextCode(state: TextState, code: TextCode): void {
    if (code.colour || code.size) {
      // what stands before the code keeps its look
      if (state.buffer) this.flushTextState(state)
      if (code.colour) this.contents.textColor = code.colour
      if (code.size) this.contents.fontSize = code.size
    } else if (code.wait === undefined && !code.input) state.buffer += '\\'
  }

  newLineX(state: TextState): number {
    return state.startX
  }

  newLine(state: TextState): void {
    state.x = state.startX = this.newLineX(state)
    state.y += state.height
    state.height = this.textLineHeight(state)
  }

  /** Draws what has gathered in the buffer. */
  flushTextState(state: TextState): void {
    const width = this.textWidth(state.buffer)
    if (state.drawing) {
      const x = state.rtl ? state.x - width : state.x
      // small letters stand on one line with large ones
      const lower = (state.height - this.lineHeight()) * baselineShare
      this.contents.drawText(state.buffer, x, state.y + lower, width, state.height)
    }
    state.x += state.rtl ? -width : width
    state.buffer = ''
    state.outputWidth = Math.max(state.outputWidth, Math.abs(state.x - state.startX))
    state.outputHeight = state.y - state.startY + state.height
  }

  /** Draws a text with escape codes, in the style that the contents have now, and answers how wide it is. */
  drawCoded(text: string, x: number, y: number): number {
    return this.runCoded(text, x, y, true).outputWidth
  }

  /** Takes the same steps as `drawCoded`, without a trace. */
  measureCoded(text: string): { width: number; height: number } {
    const state = this.runCoded(text, 0, 0, false)
    return { width: state.outputWidth, height: state.outputHeight }
  }

  private runCoded(text: string, x: number, y: number, drawing: boolean): TextState {
    const { textColor, fontSize } = this.contents
    const state = this.makeTextState(text, x, y, this.innerWidth - x)
    state.drawing = drawing
    while (!this.atEnd(state)) this.takeCharacter(state)
    this.flushTextState(state)
    Object.assign(this.contents, { textColor, fontSize })
    return state
  }
}
