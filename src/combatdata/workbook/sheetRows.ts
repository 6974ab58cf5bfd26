import type { Sheet, Workbook } from '../../engine/model/data/workbook.ts'
import type { Columns } from './columns.ts'

const firstRow = 2

/** What a sheet says of one picture or skill. */
export class SheetRow<T> {
  /** What stands in column A. */
  readonly key: string
  /** With its standard values where the row has no cell. */
  readonly record: T
  private readonly sheetName: string
  private readonly sheet: Sheet
  private readonly row: number

  constructor(sheetName: string, sheet: Sheet, row: number, key: string, record: T) {
    this.key = key
    this.record = record
    this.sheetName = sheetName
    this.sheet = sheet
    this.row = row
  }

  /** Whether its cell there holds something. */
  has(column: string): boolean {
    return this.sheet.text(column, this.row) !== ''
  }

  read(columns: Columns<T>): void {
    for (const column of this.sheet.columns(this.row)) {
      const known = columns[column]
      if (!known) continue
      const text = this.sheet.text(column, this.row)
      // what a formula leaves empty
      if (!text) continue
      const value = known.read(text)
      if (value === undefined) this.reject(`column ${column} holds no list but "${text}"`)
      this.record[known.field] = value as T[keyof T]
    }
  }

  /** Ends the start of the game: the workbook can't be used as it is. */
  reject(reason: string): never {
    throw new Error(`iframe.xlsx, sheet "${this.sheetName}", row ${this.row}, "${this.key}": ${reason}`)
  }
}

/** Rows from the second down to the first without a key. A sheet that isn't there has none. */
export function sheetRows<T>(
  book: Workbook,
  name: string,
  columns: Columns<T>,
  standard: () => T,
): SheetRow<T>[] {
  const rows: SheetRow<T>[] = []
  if (!book.sheetNames.includes(name)) return rows
  const sheet = book.sheet(name)
  for (let row = firstRow; ; row++) {
    const key = sheet.text('A', row)
    if (!key) return rows
    const next = new SheetRow(name, sheet, row, key, standard())
    next.read(columns)
    rows.push(next)
  }
}
