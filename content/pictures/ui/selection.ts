import type { Look } from './looks.ts'
import { ears } from './shapes.ts'

/** Lies over the middle of a chosen button: ears on its upper edge, nothing on its text. */
const buttonEars: Look = (pen, width, height) => ears(pen, 0, height / 2 - 24, width, 11)

export const selectionLooks: [names: string, look: Look][] = [['button_cursor', buttonEars]]
