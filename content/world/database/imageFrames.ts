import { type ImageFrameRow, imageFrames } from '../../pictures/frames.ts'
import { type CellValue, writeWorkbook } from '../texts/writeWorkbook.ts'

const members = [
  'key',
  'width',
  'height',
  'anchorX',
  'anchorY',
  'frameSpeed',
  'rtl',
  'frameSpeedDetail',
  'res',
  'blendMode',
  'noCycle',
  'endOffset',
  'startOffset',
] as const satisfies (keyof ImageFrameRow)[]

/** What is off has an empty cell; lists are written as JSON. */
function cellOf(value: ImageFrameRow[keyof ImageFrameRow]): CellValue {
  if (value === false) return undefined
  return typeof value === 'boolean' || typeof value === 'object' ? JSON.stringify(value) : value
}

/** How every character picture is cut into cells. */
export function imageFrameFile(): Record<string, Uint8Array> {
  const head = members.map(member => (member === 'key' ? 'name' : member))
  const rows = imageFrames.map(row => members.map(member => cellOf(row[member])))
  return { 'iframe.xlsx': writeWorkbook([{ name: 'ImageFrame', cells: [head, ...rows] }]) }
}
