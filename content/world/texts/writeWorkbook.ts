import { type CellObject, utils, type WorkSheet, write } from '@e965/xlsx'

export type CellValue = string | number | undefined

export function writeWorkbook(
  sheets: { name: string; cells: readonly (readonly CellValue[])[] }[],
): Uint8Array {
  const book = utils.book_new()
  for (const { name, cells } of sheets) utils.book_append_sheet(book, sheetOf(cells), name)
  return write(book, { type: 'buffer', compression: true })
}

/** Empty cells are left out: the game takes their absence for an answer. */
function sheetOf(rows: readonly (readonly CellValue[])[]): WorkSheet {
  const sheet: WorkSheet = {}
  let last = { c: 0, r: 0 }
  rows.forEach((row, r) => {
    row.forEach((value, c) => {
      if (value === undefined || value === '') return
      sheet[utils.encode_cell({ c, r })] = {
        t: typeof value === 'number' ? 'n' : 's',
        v: value,
      } as CellObject
      last = { c: Math.max(last.c, c), r }
    })
  })
  sheet['!ref'] = utils.encode_range({ s: { c: 0, r: 0 }, e: last })
  return sheet
}
