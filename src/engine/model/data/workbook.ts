import { strFromU8 } from 'fflate'

export interface Cell {
  value: number | string | boolean
  /** As the workbook shows it: 2.9 without decimals reads "3". */
  text: string
}

export interface Sheet {
  /** Column "B", row 17; nothing where the sheet is empty. */
  cell(column: string, row: number): Cell | undefined
}

export interface Workbook {
  sheetNames: readonly string[]
  sheet(name: string): Sheet
}

/** A cell whose text is nothing but its value needs no second entry. */
export type ReadyCell = string | number | [value: Cell['value'], text: string]

/** What a release keeps of a workbook: the cells of each sheet by column, then by row. */
export type ReadySheets = Record<string, Record<string, (ReadyCell | null)[]>>

const brace = 0x7b

/** Of an xlsx file, or of what `makeReady` has made of one. Nothing when the bytes are neither. */
export async function readWorkbook(bytes: Uint8Array): Promise<Workbook | undefined> {
  if (bytes[0] === brace) return readReady(bytes)
  // players hardly ever need it
  const { readSpreadsheet } = await import('./spreadsheet.ts')
  return readSpreadsheet(bytes)
}

function readReady(bytes: Uint8Array): Workbook | undefined {
  let sheets: ReadySheets
  try {
    sheets = JSON.parse(strFromU8(bytes))
  } catch {
    return undefined
  }
  return {
    sheetNames: Object.keys(sheets),
    sheet: name => ({ cell: (column, row) => cellOf(sheets[name]?.[column]?.[row]) }),
  }
}

function cellOf(ready: ReadyCell | null | undefined): Cell | undefined {
  if (ready === undefined || ready === null) return undefined
  return typeof ready === 'object'
    ? { value: ready[0], text: ready[1] }
    : { value: ready, text: String(ready) }
}
