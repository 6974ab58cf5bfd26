/*
 * Paints one board chosen by name, puts pictures/ before each picture's key, and hands the whole
 * set to save along with out.
 */
import { save } from '../../kit/canvas.ts'
import { endings } from './endings.ts'
import { firstBoard } from './firstBoard.ts'
import { laterBoard } from './laterBoard.ts'

const boards = { firstBoard, laterBoard, endings }

export function drawFilm(out: string, name: keyof typeof boards): Promise<string[]> {
  const pictures = Object.entries(boards[name]())
  return save(out, Object.fromEntries(pictures.map(([file, picture]) => [`pictures/${file}`, picture])))
}
