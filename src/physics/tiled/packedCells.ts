/**
 * A sheet of tiles may lie packed in its picture: without its empty cells, and with those that are alike only once. Its
 * file then says under this name where each cell has gone. A sheet without a table lies there as Tiled counts it.
 */
export const cellTable = 'ceLL'

/** Cells of the packed picture by those of the sheet, counted row by row in both. */
export type PackedCells = Int16Array

export const EMPTY = -1

export const writeCells = (cells: PackedCells): Uint8Array => {
  const view = new DataView(new ArrayBuffer(cells.length * 2))
  for (const [i, cell] of cells.entries()) view.setInt16(i * 2, cell)
  return new Uint8Array(view.buffer)
}

export const readCells = ({ buffer, byteOffset, length }: Uint8Array): PackedCells => {
  const view = new DataView(buffer, byteOffset, length)
  return Int16Array.from({ length: length >> 1 }, (_, i) => view.getInt16(i * 2))
}
