import type { Cell } from '../engine/model/data/workbook.ts'
import { round } from './UtilsNumbers.ts'
import { randomInt } from './UtilsRandom.ts'

/** The number at the beginning of a text, 0 when there is none; the default is only for empty texts. */
export function tryParseNumber(text: string | undefined, defaultValue = 0): number {
  if (!text) return defaultValue
  const number = Number.parseFloat(text)
  return Number.isFinite(number) ? number : 0
}

export function tryParseInt(text: string | undefined, defaultValue = 0): number {
  return round(tryParseNumber(text, defaultValue))
}

/** "3~5" is one of 3, 4 and 5, another one each time. */
export function tryParseIntEx(text: string | undefined, defaultValue = 0): number {
  if (!text?.includes('~')) return tryParseInt(text, defaultValue)
  const [from, to] = text.split('~')
  return randomInt(Math.trunc(tryParseNumber(from)), Math.trunc(tryParseNumber(to)))
}

export function tryParseBoolean(text: string | undefined, defaultValue = false): boolean {
  return text ? ['true', 'TRUE', '1'].includes(text) : defaultValue
}

export function tryParseSheet(cell: Cell | undefined, defaultValue = ''): string {
  return cell?.text ?? defaultValue
}

/** A list in JSON; what isn't one is an error for the caller. */
export function tryParseIntArray(text: string | undefined): number[] {
  return text ? JSON.parse(text) : []
}

/** "#FF8000" as red, green and blue; null for what doesn't begin like that. */
export function cssColorRGB2ArrayRGB(text: string): [red: number, green: number, blue: number] | null {
  const digits = /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})/i.exec(text)
  if (!digits) return null
  const [red, green, blue] = digits.slice(1).map(part => Number.parseInt(part, 16))
  return [red!, green!, blue!]
}

/** "img/ui/abc.png" is "abc". */
export function baseName(path: string): string {
  const name = path.slice(path.lastIndexOf('/') + 1)
  const dot = name.lastIndexOf('.')
  return dot < 0 ? name : name.slice(0, dot)
}
