import { read, type WorkBook, type WorkSheet } from '@e965/xlsx'
import { strToU8 } from 'fflate'
import type { Cell, ReadyCell, ReadyRow, ReadySheets } from './workbook.ts'

/** Of an xlsx file. Nothing when the bytes are none. */
export function readSheets(bytes: Uint8Array): ReadySheets | undefined {
  const book = parse(bytes)
  return book?.SheetNames.map(name => [name, readRows(book.Sheets[name]!)])
}

/** The same workbook without anything to unpack and parse. Nothing when the bytes are no xlsx file. */
export function makeReady(bytes: Uint8Array): Uint8Array | undefined {
  const sheets = readSheets(bytes)
  return sheets && strToU8(JSON.stringify(sheets))
}

function readRows(sheet: WorkSheet): ReadyRow[] {
  const rows: ReadyRow[] = []
  for (const address of Object.keys(sheet)) {
    const [, column, row] = /^([A-Z]+)(\d+)$/.exec(address) ?? []
    const cell = column && readCell(sheet, address)
    if (cell) (rows[Number(row)] ??= {})[column] = readyCell(cell)
  }
  return rows
}

function readyCell({ value, text }: Cell): ReadyCell {
  return typeof value !== 'boolean' && String(value) === text ? value : [value, text]
}

function parse(bytes: Uint8Array): WorkBook | undefined {
  const isZip = bytes[0] === 0x50 && bytes[1] === 0x4b
  if (!isZip) return undefined
  try {
    return read(bytes, { type: 'array', cellFormula: false, cellHTML: false })
  } catch {
    return undefined
  }
}

function readCell(sheet: WorkSheet, address: string): Cell | undefined {
  const cell = sheet[address]
  if (cell?.v === undefined || cell.t === 'e' || cell.t === 'z') return undefined
  return { value: cell.v, text: cell.w ?? String(cell.v) }
}
