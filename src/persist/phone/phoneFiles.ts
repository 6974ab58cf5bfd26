import type { PhoneBridge } from '../../engine/model/platform.ts'
import { fromBase64 } from './base64.ts'
import type { Files } from './cloudPack.ts'

/** None for an empty file, too: the shell can't remove any. */
export function readFile(bridge: PhoneBridge, name: string): Uint8Array | null {
  const text = bridge.readInternalFile?.(name)
  return text ? fromBase64(text) : null
}

/** Throws when the phone hasn't kept it whole: the shell itself never says so. */
export function writeFile(bridge: PhoneBridge, name: string, content: Uint8Array): void {
  if (!bridge.writeInternalFile) throw new Error('This phone keeps no files')
  bridge.writeInternalFile(name, content)
  if (!haveSameBytes(readFile(bridge, name) ?? new Uint8Array(), content))
    throw new Error(`The phone has not kept "${name}"`)
}

/** Puts all of these files in place; or, when the phone has no room for one, leaves everything as it was and throws. */
export function exchangeFiles(bridge: PhoneBridge, files: Files): void {
  const before: Files = new Map()
  for (const name of files.keys()) before.set(name, readFile(bridge, name) ?? new Uint8Array())
  try {
    for (const [name, content] of byGrowth(bridge, files)) writeFile(bridge, name, content)
  } catch (error) {
    for (const [name, content] of byGrowth(bridge, before)) bridge.writeInternalFile?.(name, content)
    throw error
  }
}

/** What shrinks comes first: so each finds room, if there is room for all in the end. */
function byGrowth(bridge: PhoneBridge, files: Files): [string, Uint8Array][] {
  const growth = new Map<string, number>()
  for (const [name, { length }] of files) growth.set(name, length - (readFile(bridge, name)?.length ?? 0))
  return [...files].sort(([a], [b]) => growth.get(a)! - growth.get(b)!)
}

function haveSameBytes(a: Uint8Array, b: Uint8Array): boolean {
  return a.length === b.length && a.every((byte, i) => byte === b[i])
}
