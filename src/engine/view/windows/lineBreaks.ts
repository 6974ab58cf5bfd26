import { $dataLanguageSystem } from '../../model/data.ts'

const punctuation = '。.，！？；：·`,!?:'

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
  if (isSpacingNewLineLanguage() && text.charAt(index) !== ' ') return true
  return checkPunctuationNewLineWaiting(text, index)
}

/** Breaks a text into lines; each ends at the first place that allows it after it has grown beyond the width. */
export function wrapText(text: string, maxWidth: number, widthOf: (text: string) => number): string[] {
  const lines: string[] = []
  let line = ''
  for (let i = 0; i < text.length; i++) {
    const character = text.charAt(i)
    if (character === '\n') {
      lines.push(line)
      line = ''
      continue
    }
    if (widthOf(line) > maxWidth && !shouldWaitForSpaceNewLine(text, i)) {
      lines.push(line)
      line = ''
    }
    line += character
  }
  if (line) lines.push(line)
  return lines
}

const tries = 16

/** The same, but earlier, so that no line is wider than its room: for as long as it has room for so many lines. */
export function wrapInside(
  text: string,
  room: { width: number; lines: number },
  widthOf: (text: string) => number,
): string[] {
  const wrapAt = (width: number) => wrapText(text, width, widthOf).map(line => line.trim())
  // a line as wide as its room is full
  const widest = room.width - 1
  for (let i = 0; i < tries; i++) {
    const lines = wrapAt(widest * (1 - i / tries / 2))
    if (lines.length > room.lines) break
    if (lines.every(line => widthOf(line) <= room.width)) return lines
  }
  return wrapAt(widest)
}
