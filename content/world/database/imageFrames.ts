import { imageFrames } from '../../pictures/frames.ts'
import { writeWorkbook } from '../texts/writeWorkbook.ts'

const columns = [
  'name',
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
]

const flag = (on: boolean) => (on ? 'true' : undefined)

/** How every character picture is cut into cells. */
export function imageFrameFile(): Record<string, Uint8Array> {
  const rows = imageFrames.map(row => [
    row.key,
    row.width,
    row.height,
    row.anchorX,
    row.anchorY,
    row.frameSpeed,
    flag(row.rtl),
    row.frameSpeedDetail && JSON.stringify(row.frameSpeedDetail),
    row.res,
    row.blendMode,
    flag(row.noCycle),
    row.endOffset,
    row.startOffset,
  ])
  return { 'iframe.xlsx': writeWorkbook([{ name: 'ImageFrame', cells: [columns, ...rows] }]) }
}
