import { type Pen, type Picture, soft } from '../kit/canvas.ts'

/** Fills a picture of any size. */
export type Look = (pen: Pen, width: number, height: number) => void

/** Pictures below "ui/" by name, painted when they are asked for. */
export type Looks = Readonly<Record<string, () => Picture>>

export const sized = (width: number, height: number, look: Look) => (): Picture =>
  soft(width, height, pen => look(pen, width, height))
