import { $dataLanguageSystem } from '../../../persist/story/tables.ts'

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
