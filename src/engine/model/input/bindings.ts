/** Key or button code -> action. Codes run upwards when such a table is walked. */
export type CodeMap = Record<number, string>

/** Mouse buttons live among the keys, from this code on: left, middle, right. */
export const mouseCode = 10000

/** Codes that a pad's sticks add to its buttons; the left stick shares those of the directional pad. */
export const padCode = {
  up: 12,
  down: 13,
  left: 14,
  right: 15,
  lookUp: 96,
  lookDown: 97,
  lookLeft: 98,
  lookRight: 99,
  count: 100,
} as const

export const enterKey = 13

/** One row an action: key, then button of the pad. */
const gameActions: [action: string, key: number, button: number][] = [
  ['up', 38, padCode.up],
  ['down', 40, padCode.down],
  ['left', 37, padCode.left],
  ['right', 39, padCode.right],
  ['jump', 90, 0],
  ['attack', 88, 1],
  ['bullet', 67, 2],
  ['subattack', 86, 3],
  ['zxc', 65, 5],
  ['menu', 27, 4],
  ['map', 77, 8],
  ['item', 70, 9],
  ['cfish', 83, 6],
  ['cfish2', 68, 7],
  ['s-up', 73, padCode.lookUp],
  ['s-down', 75, padCode.lookDown],
  ['s-left', 74, padCode.lookLeft],
  ['s-right', 76, padCode.lookRight],
]

const menuActions: [action: string, key: number, button: number][] = [
  ['ok', 90, 0],
  ['cancel', 88, 1],
]

export const defaultBindings = {
  keyMapper: mapOf(gameActions, 1),
  uiKeyMapper: mapOf(menuActions, 1),
  gamepadMapper: mapOf(gameActions, 2),
  uiGamepadMapper: mapOf(menuActions, 2),
} as const satisfies Record<string, Readonly<CodeMap>>

function mapOf(actions: [string, number, number][], column: 1 | 2): Readonly<CodeMap> {
  return Object.fromEntries(actions.map(row => [row[column], row[0]]))
}
