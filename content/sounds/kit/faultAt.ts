import { readFileSync } from 'node:fs'
import { relative } from 'node:path'
import { fileURLToPath } from 'node:url'

/**
 * An error that begins with the place in the file that called `maker`: the line with the words that the error quotes,
 * or else the line of the call.
 */
export function faultAt({ message }: Error, maker: (...given: never[]) => unknown): Error {
  const place = new Error()
  Error.captureStackTrace(place, maker)
  const [, address, called] = /(?:\(|at )((?:file:)?\S+):(\d+):\d+/.exec(place.stack!)!
  const file = address!.startsWith('file:') ? fileURLToPath(address!) : address!
  const lines = readFileSync(file, 'utf8').split('\n')
  const [, quoted] = /"(.+)"/.exec(message) ?? []
  const after = (start: number) => lines.findIndex((line, index) => index >= start && line.includes(quoted!))
  const line = quoted ? [after(Number(called) - 1), after(0)].find(index => index >= 0) : undefined
  return new Error(`${relative('', file)}:${line === undefined ? called : line + 1}: ${message}`)
}
