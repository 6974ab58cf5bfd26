import { TextManager } from '../../engine/model/data/TextManager.ts'
import { Bitmap, type TextAlign } from '../../engine/view/base/Bitmap.ts'

export type TextStyle = Partial<
  Pick<
    Bitmap,
    'fontSize' | 'fontBold' | 'textColor' | 'outlineWidth' | 'outlineColor' | 'shadowBlur' | 'shadowColor'
  >
>

const plain: TextStyle = { outlineWidth: 0 }

/** One line in the middle of a picture of its own. */
export function textPicture(
  text: string | number,
  width: number,
  height: number,
  style: TextStyle,
  align: TextAlign = 'center',
): Bitmap {
  const bitmap = Object.assign(new Bitmap(width, height), plain, style)
  const margin = align === 'left' ? bitmap.outlineWidth : 0
  bitmap.drawText(text, margin, 0, width - margin, height, align)
  return bitmap
}

/** A text in the middle of a picture of its own, in as many lines as it takes. */
export function textBlock(text: string, width: number, height: number, style: TextStyle): Bitmap {
  const bitmap = Object.assign(new Bitmap(width, height), plain, style)
  bitmap.drawCenterTextMutiline(text)
  return bitmap
}

let ruler: Bitmap | null = null

/** How wide a line is, in whole pixels. */
export function textWidth(text: string, style: TextStyle): number {
  ruler ??= new Bitmap()
  return Math.ceil(Object.assign(ruler, style).textWidth(text))
}

/** The text of a key; the key itself where a language lacks it. */
export const textOf = (key: string): string => TextManager.get(key) ?? key
