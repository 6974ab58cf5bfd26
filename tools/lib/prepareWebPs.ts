import { readFile } from 'node:fs/promises'
import { toWebP } from './webP.ts'

await Promise.all(process.argv.slice(2).map(async png => toWebP(await readFile(png))))
