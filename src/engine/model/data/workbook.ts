import { read, type WorkBook, type WorkSheet } from '@e965/xlsx'
import { strFromU8, strToU8 } from 'fflate'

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

/** What a release keeps of a workbook: its cells, each as one text where value and text are the same. */
type ReadySheets = Record<string, Record<string, string | [value: Cell['value'], text: string]>>

const brace = 0x7b

/** Of an xlsx file, or of what `makeReady` has made of one. Nothing when the bytes are neither. */
export function readWorkbook(bytes: Uint8Array): Workbook | undefined {
  if (bytes[0] === brace) return readReady(bytes)
  const book = parse(bytes)
  return (
    book && {
      sheetNames: book.SheetNames,
      sheet: name => ({ cell: address => readCell(book.Sheets[name], address) }),
    }
  )
}

/** The same workbook without anything to unpack and parse. Nothing when the bytes are no xlsx file. */
export function makeReady(bytes: Uint8Array): Uint8Array | undefined {
  const book = parse(bytes)
  if (!book) return undefined
  const sheets: ReadySheets = {}
  for (const name of book.SheetNames) {
    const cells: ReadySheets[string] = {}
    for (const address of Object.keys(book.Sheets[name]!)) {
      const cell = address.startsWith('!') ? undefined : readCell(book.Sheets[name]!, address)
      if (cell) cells[address] = cell.value === cell.text ? cell.text : [cell.value, cell.text]
    }
    sheets[name] = cells
  }
  return strToU8(JSON.stringify(sheets))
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
    sheet: name => ({
      cell(address) {
        const cell = sheets[name]?.[address]
        if (cell === undefined) return undefined
        return typeof cell === 'string' ? { value: cell, text: cell } : { value: cell[0], text: cell[1] }
      },
    }),
  }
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
