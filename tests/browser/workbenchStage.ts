/*
 * Gives the workbench a disk that is acted out: the reader draws small PNGs on demand, and the
 * shell notes what is written instead of keeping it. The cells helper turns a finished sheet back
 * into letters that a test can compare.
 */
import type { DesktopShell } from '../../src/engine/devices/shell/DesktopShell.ts'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import type { Bitmap } from '../../src/engine/view/base/Bitmap.ts'
import { Workbench } from '../../src/startup/workbench/view/Workbench.ts'

/** One colour for each cell of 48 pixels. */
async function png(...colours: string[]): Promise<Uint8Array> {
  const canvas = new OffscreenCanvas(48 * colours.length, 48)
  const pen = canvas.getContext('2d')!
  for (const [i, colour] of colours.entries()) {
    pen.fillStyle = colour
    pen.fillRect(i * 48, 0, 48, 48)
  }
  return new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer())
}

const files: Record<string, () => Promise<Uint8Array>> = {
  'data/resources.json': async () =>
    new TextEncoder().encode(JSON.stringify(['img/a/1.png', 'img/a/2.png', 'img/b/3.png'])),
  'img/a/1.png': () => png('red'),
  'img/a/2.png': () => png('lime', 'blue'),
  'sheet.png': () => png('red', 'lime', 'blue', 'white'),
}
// A path missing from files throws at once rather than giving an empty picture.
DataManager.setReader(path => files[path]!())

export const written: string[] = []
const shell = {
  makeFolder: async () => {},
  // Bytes 1 to 3 of a PNG file spell PNG; the path and these letters are all that is kept.
  write: async (path: string, bytes: Uint8Array) =>
    written.push(`${path} ${String.fromCharCode(...bytes.slice(1, 4))}`),
}
export const workbench = new Workbench(shell as unknown as DesktopShell)

/** First letters of the colours in a row of cells; "." for none. */
export function cells(bitmap: Bitmap, row = 0): string {
  const names: Record<string, string> = { '255,0,0': 'r', '0,255,0': 'l', '0,0,255': 'b', '255,255,255': 'w' }
  return Array.from({ length: bitmap.width / 48 }, (_, i) => {
    // Looks 20 pixels into the cell, clear of its edges: cell 1 of row 0 is read at (68, 20).
    const pixel = bitmap.context.getImageData(i * 48 + 20, row * 48 + 20, 1, 1).data
    // A clear pixel reads 0,0,0, which has no name here.
    return names[`${pixel.slice(0, 3)}`] ?? '.'
  }).join('')
}
