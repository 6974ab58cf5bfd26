import { readFile } from 'node:fs/promises'
import { together } from '../../content/together.ts'
import { toWebP } from './webP.ts'

const pngs = process.argv.slice(2)
let done = 0

setInterval(() => console.log(`${done} of ${pngs.length} large pictures`), 5000).unref()
// not all at once: the first would be there only with the last, and lost when the build is stopped
await together(pngs, async png => {
  await toWebP(await readFile(png))
  done++
})
