import { $dataLanguageSystem } from '../../model/data.ts'

const punctuation = '。.，！？；：·`,!?:'
/** They close the words before them, or are half of a sound: no line begins with them either. */
const closing = '、…」』）》”ーぁぃぅぇぉっゃゅょァィゥェォッャュョ'

export function isPunctuation(character: string): boolean {
  return character !== '' && punctuation.includes(character)
}

/** No line starts with punctuation, and the last word keeps what follows it. */
export function checkPunctuationNewLineWaiting(text: string, index: number): boolean {
  if (isPunctuation(text.charAt(index))) return true
  for (let i = index + 1; i < text.length; i++) if (!isPunctuation(text.charAt(i))) return false
  return true
}

/** Whether the language of the texts breaks its lines at spaces only. */
export function isSpacingNewLineLanguage(): boolean {
  return Number($dataLanguageSystem.get('WAIT_SPACE_NEW_LINE') ?? 0) !== 0
}

/** Whether a line that is full must go on, since no new one may begin at this character. */
export function shouldWaitForSpaceNewLine(text: string, index: number): boolean {
  const next = text.charAt(index)
  if (isSpacingNewLineLanguage() && next !== ' ') return true
  if (next !== '' && closing.includes(next)) return true
  return checkPunctuationNewLineWaiting(text, index)
}

/** Breaks a text into lines; each ends at the first place that allows it after it has grown beyond the width. */
export function wrapText(text: string, maxWidth: number, widthOf: (text: string) => number): string[] {
  const lines: string[] = []
  for (let start = 0; start < text.length; ) {
    const newLine = text.indexOf('\n', start)
    const end = newLine < 0 ? text.length : newLine
    let stop = fullAt(start, end, place => widthOf(text.slice(start, place)) > maxWidth)
    while (stop < end && shouldWaitForSpaceNewLine(text, stop)) stop++
    lines.push(text.slice(start, stop))
    start = stop === newLine ? stop + 1 : stop
  }
  return lines
}

/** The first place at which the line is too wide; its end when it never is. Measuring takes long, so few places are tried. */
function fullAt(start: number, end: number, isTooWide: (place: number) => boolean): number {
  if (end - start < 2 || !isTooWide(end - 1)) return end
  let [fits, full] = [start, end - 1]
  while (full - fits > 1) {
    const middle = (fits + full) >> 1
    if (isTooWide(middle)) full = middle
    else fits = middle
  }
  return full
}

const kana = /[ぁ-ヿ]/
const newClause = /^[、。，！？：；…]/
/**
 * What a Japanese phrase begins with, after what one ends with: particles and endings follow the word that they belong to.
 * Left out are syllables that rather go on: お風呂, 飛び立つ, 干し魚.
 */
const newPhrase =
  /^[」』）あいうかがくぐさざすずそただつづてでとどなにぬのはばぱひふぶへぼまむもやゆよらるろわをん](?:[^ぁ-ん]|お[一-龠])/

/** Whether a line that begins here might cut a word in two. Where no spaces tell, Chinese is only sure after a pause. */
function cutsWord(text: string, index: number): boolean {
  const place = text.slice(index - 1, index + 2)
  return !isSpacingNewLineLanguage() && !newClause.test(place) && !(kana.test(text) && newPhrase.test(place))
}

interface Line {
  text: string
  width: number
}

/** What only stands in one line together. `mayCut`: words can be cut in two. */
function piecesOf(text: string, mayCut: boolean): string[] {
  const pieces: string[] = []
  const isTogether = (at: number) => shouldWaitForSpaceNewLine(text, at) || (!mayCut && cutsWord(text, at))
  for (let start = 0, end = 1; start < text.length; start = end++) {
    while (end < text.length && isTogether(end)) end++
    pieces.push(text.slice(start, end))
  }
  return pieces
}

/** As much as there is room for in each line. */
function fill(pieces: readonly Line[], room: number): Line[] {
  const lines: Line[] = []
  for (const { text, width } of pieces) {
    const line = lines.at(-1)
    if (!line || line.width + width > room) lines.push({ text, width })
    else {
      line.text += text
      line.width += width
    }
  }
  return lines
}

const widest = (lines: readonly Line[]) => Math.max(...lines.map(({ width }) => width))

/** As few lines as it takes, all about as long as each other. */
function fillEvenly(pieces: readonly Line[], room: number): Line[] {
  let lines = fill(pieces, room)
  for (;;) {
    const shorter = fill(pieces, widest(lines) - 1)
    if (shorter.length > lines.length || widest(shorter) >= widest(lines)) return lines
    lines = shorter
  }
}

/** Breaks a text for the middle of its room: between words, as long as there is room for that. */
export function wrapInside(
  text: string,
  room: { width: number; lines: number },
  widthOf: (text: string) => number,
): string[] {
  const isOneLine = !text.includes('\n')
  if (isOneLine && widthOf(text) <= room.width) return [text]
  for (const mayCut of isOneLine ? [false, true] : []) {
    const pieces = piecesOf(text, mayCut).map(piece => ({ text: piece, width: widthOf(piece) }))
    const lines = fillEvenly(pieces, room.width)
    if (lines.length <= room.lines && widest(lines) <= room.width) return lines.map(line => line.text.trim())
  }
  // a line as wide as its room is full
  return wrapText(text, room.width - 1, widthOf).map(line => line.trim())
}
