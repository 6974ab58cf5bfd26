import type { Workbook } from '../../engine/model/data/workbook.ts'
import type { Columns } from './columns.ts'

const firstRow = 2

export interface SheetRow<T> {
  /** What stands in column A. */
  key: string
  fields: Partial<T>
  /** Ends the start of the game: the workbook can't be used as it is. */
  reject(reason: string): never
}

/** Rows from the second down to the first without a key. A sheet that isn't there has none. */
export function* sheetRows<T>(book: Workbook, name: string, columns: Columns<T>): Generator<SheetRow<T>> {
  if (!book.sheetNames.includes(name)) return
  const sheet = book.sheet(name)
  const entries = Object.entries(columns)
  for (let row = firstRow; ; row++) {
    const key = sheet.cell('A', row)?.text
    if (!key) return
    const reject = (reason: string): never => {
      throw new Error(`iframe.xlsx, sheet "${name}", row ${row}, "${key}": ${reason}`)
    }
    const fields: Partial<T> = {}
    for (const [column, [field, kind]] of entries) {
      const cell = sheet.cell(column, row)
      if (!cell) continue
      try {
        fields[field] = kind(cell.text) as T[keyof T]
      } catch {
        reject(`column ${column} holds no list but "${cell.text}"`)
      }
    }
    yield { key, fields, reject }
  }
}
