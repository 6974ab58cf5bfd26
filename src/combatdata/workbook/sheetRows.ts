import type { Workbook } from '../../engine/model/data/workbook.ts'
import type { Columns } from './columns.ts'

const firstRow = 2

export interface SheetRow<T> {
  /** What stands in column A. */
  key: string
  /** With its standard values where the row has no cell. */
  record: T
  /** Those whose cell holds something. */
  columns: readonly string[]
  /** Ends the start of the game: the workbook can't be used as it is. */
  reject(reason: string): never
}

/** Rows from the second down to the first without a key. A sheet that isn't there has none. */
export function* sheetRows<T>(
  book: Workbook,
  name: string,
  columns: Columns<T>,
  standard: () => T,
): Generator<SheetRow<T>> {
  if (!book.sheetNames.includes(name)) return
  const sheet = book.sheet(name)
  for (let row = firstRow; ; row++) {
    const key = sheet.cell('A', row)?.text
    if (!key) return
    const reject = (reason: string): never => {
      throw new Error(`iframe.xlsx, sheet "${name}", row ${row}, "${key}": ${reason}`)
    }
    const record = standard()
    const filled: string[] = []
    for (const column of sheet.columns(row)) {
      const { text } = sheet.cell(column, row)!
      // what a formula leaves empty
      if (!text) continue
      filled.push(column)
      if (!columns[column]) continue
      const [field, kind] = columns[column]
      const value = kind(text)
      if (value === undefined) reject(`column ${column} holds no list but "${text}"`)
      record[field] = value as T[keyof T]
    }
    yield { key, record, columns: filled, reject }
  }
}
