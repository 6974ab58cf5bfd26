/*
 * Reads the workbook of picture frames once its file has arrived and hands the rows to ImageFrame.
 * Each sheet goes to the reader registered under its name, which turns cells into fields by a
 * table of columns. A flag tells others when all this is done.
 */
import { tryParseBoolean, tryParseInt, tryParseIntArray, tryParseNumber } from '../core/UtilsText.ts'
import { DataManager } from '../engine/model/data/DataManager.ts'
import { ImageFrame, type ImageFrameData } from '../engine/model/data/ImageFrame.ts'
import { readWorkbook, type Sheet } from '../engine/model/data/workbook.ts'
import { readFields, sheetRows } from './sheetCells.ts'

/**
 * Column letter to field and the parser for its cell; a column that isn't listed here isn't asked
 * for.
 */
const imageFrameColumns: Parameters<typeof readFields<ImageFrameData>>[2] = {
  B: ['width', tryParseInt],
  C: ['height', tryParseInt],
  D: ['anchorX', tryParseNumber],
  E: ['anchorY', tryParseNumber],
  F: ['frameSpeed', tryParseInt],
  G: ['rtl', tryParseBoolean],
  H: ['frameSpeedDetail', tryParseIntArray],
  I: ['res', String],
  J: ['blendMode', tryParseInt],
  K: ['noCycle', tryParseBoolean],
  L: ['endOffset', tryParseInt],
  M: ['startOffset', tryParseInt],
}

const readers: Record<string, (sheet: Sheet) => void> = { ImageFrame: readImageFrames }

let isLoaded = false

/** How pictures move and, later, how skills run: the workbook beside the database. */
export async function loadIFrame(): Promise<void> {
  const workbook = readWorkbook(await DataManager.read('data/iframe.xlsx'))
  if (!workbook) throw new Error('iframe.xlsx loading error.')
  // Sheets without a reader are skipped, and hasOwn keeps a name such as "constructor" from
  // finding an inherited function.
  for (const name of workbook.sheetNames)
    if (Object.hasOwn(readers, name)) readers[name](workbook.sheet(name))
  // Set last, so a first load that throws leaves it false.
  isLoaded = true
}

export function isIFrameLoaded(): boolean {
  return isLoaded
}

function readImageFrames(sheet: Sheet): void {
  const rows: [string, Partial<ImageFrameData>][] = []
  for (const { key, row } of sheetRows(sheet))
    rows.push([key, readFields<ImageFrameData>(sheet, row, imageFrameColumns)])
  ImageFrame.load(rows)
}
