import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

/** `from './kit.ts'`, `import './kit.ts'` and `import('./kit.ts')`; what only names types changes nothing. */
const imported = /^(?:import|export) (?!type )[^'"]*'(\.[^']+)'|\bimport\('(\.[^']+)'\)/gm

const directly = (file: string, text: string): string[] =>
  [...text.matchAll(imported)].map(([, first, second]) => join(dirname(file), (first ?? second)!))

/** A program's own file and all that it imports. */
export function programFiles(file: string, found = new Set<string>()): Set<string> {
  if (found.has(file)) return found
  found.add(file)
  for (const other of directly(file, readFileSync(file, 'utf8'))) programFiles(other, found)
  return found
}
