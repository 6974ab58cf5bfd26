import type { Sheet } from '../engine/model/data/workbook.ts'

const firstRow = 2

/** How the cells of one column become the field of a record. An empty cell leaves the record's standard value. */
export type CellKind = (text: string) => unknown

/** Rows from the second down to the first without a key in column A. */
export function* sheetRows(sheet: Sheet): Generator<{ key: string; row: number }> {
  for (let row = firstRow; ; row++) {
    const key = sheet.cell(`A${row}`)?.text
    if (!key) return
    yield { key, row }
  }
}

/** Field by field as the columns tell; a cell that can't be read names its place. */
export function readFields<T>(
  sheet: Sheet,
  row: number,
  columns: Record<string, [field: keyof T, kind: CellKind]>,
): Partial<T> {
  const record: Partial<T> = {}
  for (const [column, [field, kind]] of Object.entries(columns)) {
    const cell = sheet.cell(`${column}${row}`)
    if (!cell) continue
    try {
      record[field] = kind(cell.text) as T[keyof T]
    } catch {
      throw new Error(`iframe.xlsx, cell ${column}${row}: "${cell.text}" is no list`)
    }
  }
  return record
}
