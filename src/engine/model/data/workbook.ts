import { read, type WorkSheet } from '@e965/xlsx'

export interface Cell {
  value: number | string | boolean
  /** As the workbook shows it: 2.9 without decimals reads "3". */
  text: string
}

export interface Sheet {
  /** By address, such as "B17"; nothing where the sheet is empty. */
  cell(address: string): Cell | undefined
}

export interface Workbook {
  sheetNames: readonly string[]
  sheet(name: string): Sheet
}

/** Nothing when the bytes are no xlsx file. */
export function readWorkbook(bytes: Uint8Array): Workbook | undefined {
  const isZip = bytes[0] === 0x50 && bytes[1] === 0x4b
  if (!isZip) return undefined
  try {
    const { SheetNames, Sheets } = read(bytes, { type: 'array', cellFormula: false, cellHTML: false })
    return { sheetNames: SheetNames, sheet: name => ({ cell: address => readCell(Sheets[name], address) }) }
  } catch {
    return undefined
  }
}

function readCell(sheet: WorkSheet, address: string): Cell | undefined {
  const cell = sheet[address]
  if (cell?.v === undefined || cell.t === 'e' || cell.t === 'z') return undefined
  return { value: cell.v, text: cell.w ?? String(cell.v) }
}
