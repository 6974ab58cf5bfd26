import { read, type WorkBook, type WorkSheet } from '@e965/xlsx'
import { strToU8 } from 'fflate'
import type { Cell, ReadyCell, ReadySheets, Workbook } from './workbook.ts'

/** Of an xlsx file. Nothing when the bytes are none. */
export function readSpreadsheet(bytes: Uint8Array): Workbook | undefined {
  const book = parse(bytes)
  return (
    book && {
      sheetNames: book.SheetNames,
      sheet: name => ({ cell: (column, row) => readCell(book.Sheets[name], column + row) }),
    }
  )
}

/** The same workbook without anything to unpack and parse. Nothing when the bytes are no xlsx file. */
export function makeReady(bytes: Uint8Array): Uint8Array | undefined {
  const book = parse(bytes)
  if (!book) return undefined
  const sheets: ReadySheets = {}
  for (const name of book.SheetNames) {
    const columns: ReadySheets[string] = {}
    for (const address of Object.keys(book.Sheets[name]!)) {
      const [, column, row] = /^([A-Z]+)(\d+)$/.exec(address) ?? []
      const cell = column && readCell(book.Sheets[name]!, address)
      // rows without a cell become `null`
      if (cell) (columns[column] ??= [])[Number(row)] = readyCell(cell)
    }
    sheets[name] = columns
  }
  return strToU8(JSON.stringify(sheets))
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

function readCell(sheet: WorkSheet | undefined, address: string): Cell | undefined {
  const cell = sheet?.[address]
  if (cell?.v === undefined || cell.t === 'e' || cell.t === 'z') return undefined
  return { value: cell.v, text: cell.w ?? String(cell.v) }
}
