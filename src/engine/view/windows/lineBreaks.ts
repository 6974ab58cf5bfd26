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
