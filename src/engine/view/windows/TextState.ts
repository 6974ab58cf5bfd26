/** Where a text stands while it is drawn or typed. */
export interface TextState {
  text: string
  /** The next character. */
  index: number
  x: number
  y: number
  startX: number
  startY: number
  /** The room that the text was given. */
  width: number
  /** Of the current line. */
  height: number
  /** Taken, but not drawn yet. */
  buffer: string
  /** Written from right to left. */
  rtl: boolean
  /** False while a text is only measured. */
  drawing: boolean
  /** The widest line so far, and the height of all. */
  outputWidth: number
  outputHeight: number
}

const rightToLeft = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufeff]/

export function makeTextState(text: string, x: number, y: number, width: number): TextState {
  const rtl = rightToLeft.test(text)
  const startX = rtl ? x + width : x
  return {
    text,
    index: 0,
    x: startX,
    y,
    startX,
    startY: y,
    width,
    height: 0,
    buffer: '',
    rtl,
    drawing: true,
    outputWidth: 0,
    outputHeight: 0,
  }
}
