import { DataManager } from '../../engine/model/data/DataManager.ts'
import { ImageFrame, type ImageFrameData } from '../../engine/model/data/ImageFrame.ts'
import { readWorkbook, type Workbook } from '../../engine/model/data/workbook.ts'
import { AttackFrame } from '../skills/AttackFrame.ts'
import { imageFrameColumns } from './columns.ts'
import { readAttackFrames } from './readAttackFrames.ts'
import { sheetRows } from './sheetRows.ts'

let isLoaded = false

/** How pictures move and how skills run: the workbook beside the database. */
export async function loadIFrame(): Promise<void> {
  const book = await readWorkbook(await DataManager.read('data/iframe.xlsx'))
  if (!book) throw new Error('iframe.xlsx loading error.')
  readIFrame(book)
  isLoaded = true
}

/** Both tables change together, or, when a sheet can't be read, not at all. */
export function readIFrame(book: Workbook): void {
  const imageRows = sheetRows<Partial<ImageFrameData>>(book, 'ImageFrame', imageFrameColumns, () => ({}))
  AttackFrame.data = readAttackFrames(book)
  ImageFrame.load(imageRows.map(({ key, record }) => [key, record]))
}

export function isIFrameLoaded(): boolean {
  return isLoaded
}
