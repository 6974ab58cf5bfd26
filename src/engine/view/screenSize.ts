import { Utils } from '../devices/Utils.ts'
import { platform } from '../model/platform.ts'
import { SCREEN_WIDTH_MAX, SCREEN_WIDTH_MIN, view } from '../model/ports.ts'

/** Every layout is made for this width and shifted by half the difference on others. */
export const BASE_SCREEN_WIDTH = 1280
export const SCREEN_HEIGHT = 720

/** The width of the game for a display, by its width divided by its height: 16:10 to 22:9. */
export function screenWidthFor(ratio: number): number {
  return clampWidth(Math.round(SCREEN_HEIGHT * ratio))
}

/** Phones fill their display; on a desktop `?width=1440` may ask for more or less than usual. */
export function launchScreenWidth(): number {
  const ratio = platform.bridge?.getScreenRatio?.()
  if (ratio) return screenWidthFor(ratio)
  const asked = Number.parseInt(Utils.option('width'), 10)
  return asked ? clampWidth(asked) : BASE_SCREEN_WIDTH
}

function clampWidth(width: number): number {
  return Math.min(Math.max(width, SCREEN_WIDTH_MIN), SCREEN_WIDTH_MAX)
}

/** What a layout made for the base width is shifted by. */
export function baseHalfWidth(): number {
  return (view.width - BASE_SCREEN_WIDTH) / 2
}

/** The place of the standard dialog. */
export function standardWindowRect(): { x: number; y: number; width: number; height: number } {
  const width = 580
  const height = 250
  return { x: (view.width - width) / 2, y: (view.height - height) / 2, width, height }
}
