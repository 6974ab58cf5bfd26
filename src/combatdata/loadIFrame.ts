import { DataManager } from '../engine/model/data/DataManager.ts'
import { readWorkbook, type Sheet } from '../engine/model/data/workbook.ts'
import { ImageFrame, type ImageFrameData } from './ImageFrame.ts'
import { flag, integer, list, number, readFields, sheetRows, text } from './sheetCells.ts'

const imageFrameColumns: Parameters<typeof readFields<ImageFrameData>>[2] = {
  B: ['width', integer],
  C: ['height', integer],
  D: ['anchorX', number],
  E: ['anchorY', number],
  F: ['frameSpeed', integer],
  G: ['rtl', flag],
  H: ['frameSpeedDetail', list],
  I: ['res', text],
  J: ['blendMode', integer],
  K: ['noCycle', flag],
  L: ['endOffset', integer],
  M: ['startOffset', integer],
}

const readers: Record<string, (sheet: Sheet) => void> = { ImageFrame: readImageFrames }

let isLoaded = false

/** How pictures move and, later, how skills run: the workbook beside the database. */
export async function loadIFrame(): Promise<void> {
  const workbook = readWorkbook(await DataManager.read('data/iframe.xlsx'))
  if (!workbook) throw new Error('iframe.xlsx loading error.')
  for (const name of workbook.sheetNames)
    if (Object.hasOwn(readers, name)) readers[name](workbook.sheet(name))
  isLoaded = true
}

export function isIFrameLoaded(): boolean {
  return isLoaded
}

export function readImageFrames(sheet: Sheet): void {
  const rows: [string, Partial<ImageFrameData>][] = []
  for (const { key, row } of sheetRows(sheet))
    rows.push([key, readFields<ImageFrameData>(sheet, row, imageFrameColumns)])
  ImageFrame.load(rows)
}
