import { strFromU8 } from 'fflate'

export interface Cell {
  value: number | string | boolean
  /** As the workbook shows it: 2.9 without decimals reads "3". */
  text: string
}

export interface Sheet {
  /** Column "B", row 17; nothing where the sheet is empty. */
  cell(column: string, row: number): Cell | undefined
  /** Of that cell; empty where the sheet is. */
  text(column: string, row: number): string
  /** Those that have a cell in this row. */
  columns(row: number): readonly string[]
}

export interface Workbook {
  sheetNames: readonly string[]
  sheet(name: string): Sheet
}

/** A cell whose text is nothing but its value needs no second entry. */
export type ReadyCell = string | number | [value: Cell['value'], text: string]

/** Cells by column. */
export type ReadyRow = Record<string, ReadyCell>

/** What a release keeps of a workbook: sheets in their order, with rows by their number. Those without a cell are `null`. */
export type ReadySheets = [name: string, rows: (ReadyRow | null)[]][]

const bracket = 0x5b

/** Of an xlsx file, or of what `makeReady` has made of one. Nothing when the bytes are neither. */
export async function readWorkbook(bytes: Uint8Array): Promise<Workbook | undefined> {
  const sheets = bytes[0] === bracket ? parseReady(bytes) : await parseSpreadsheet(bytes)
  return sheets && openWorkbook(sheets)
}

function parseReady(bytes: Uint8Array): ReadySheets | undefined {
  try {
    return JSON.parse(strFromU8(bytes))
  } catch {
    return undefined
  }
}

/** Players hardly ever need it. */
async function parseSpreadsheet(bytes: Uint8Array): Promise<ReadySheets | undefined> {
  const { readSheets } = await import('./spreadsheet.ts')
  return readSheets(bytes)
}

function openWorkbook(sheets: ReadySheets): Workbook {
  const rowsOf = new Map(sheets)
  return {
    sheetNames: [...rowsOf.keys()],
    sheet(name) {
      const rows = rowsOf.get(name) ?? []
      return {
        cell: (column, row) => cellOf(rows[row]?.[column]),
        text: (column, row) => textOf(rows[row]?.[column]),
        columns: row => Object.keys(rows[row] ?? {}),
      }
    },
  }
}

function cellOf(ready: ReadyCell | undefined): Cell | undefined {
  if (ready === undefined) return undefined
  return { value: typeof ready === 'object' ? ready[0] : ready, text: textOf(ready) }
}

function textOf(ready: ReadyCell | undefined): string {
  if (typeof ready === 'string') return ready
  if (ready === undefined) return ''
  return typeof ready === 'object' ? ready[1] : String(ready)
}
