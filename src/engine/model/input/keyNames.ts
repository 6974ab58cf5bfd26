/*
 * Turns a key code into the text to show for it, by ranges first and then by table. Meant for keys
 * and mouse only: a pad's codes overlap, as 13 is enter here but down there.
 */
import { mouseCode } from './bindings.ts'

const names: Record<number, string> = {
  8: 'backspace',
  9: 'tab',
  13: 'enter',
  16: 'shift',
  17: 'ctrl',
  18: 'alt',
  19: 'pause',
  20: 'caps lock',
  27: 'esc',
  32: 'space',
  33: 'page up',
  34: 'page down',
  35: 'end',
  36: 'home',
  37: 'left',
  38: 'up',
  39: 'right',
  40: 'down',
  44: 'print',
  45: 'insert',
  46: 'delete',
  59: ';',
  61: '=',
  91: 'meta',
  92: 'meta',
  93: 'menu',
  106: 'num *',
  107: 'num +',
  109: 'num -',
  110: 'num .',
  111: 'num /',
  144: 'num lock',
  145: 'scroll lock',
  173: '-',
  186: ';',
  187: '=',
  188: ',',
  189: '-',
  190: '.',
  191: '/',
  192: '`',
  219: '[',
  220: '\\',
  221: ']',
  222: "'",
  [mouseCode]: 'mouse left',
  [mouseCode + 1]: 'mouse middle',
  [mouseCode + 2]: 'mouse right',
}

/** What is written on the key, in lower case; nothing for a code that no key has. */
export function keyName(code: number): string {
  // These codes equal the character codes of digits and capitals: 90 is "Z", shown as "z".
  if ((code >= 48 && code <= 57) || (code >= 65 && code <= 90)) return String.fromCharCode(code).toLowerCase()
  if (code >= 96 && code <= 105) return `num ${code - 96}`
  // 112 gives "f1" and 135 gives "f24".
  if (code >= 112 && code <= 135) return `f${code - 111}`
  return names[code] ?? ''
}
