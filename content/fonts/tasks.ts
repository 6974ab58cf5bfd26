import { copyFile, mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Task } from '../task.ts'
import { licences, mainFont, numberFont } from './files.ts'

/** What the page reads to load its fonts: one entry makes one FontFace. */
const faces = [
  { family: 'main', file: 'main.woff2', unicodeRange: 'U+0-10FFFF' },
  { family: 'number', file: 'number.woff2', unicodeRange: 'U+0-10FFFF' },
]

export const tasks: Task[] = [
  {
    name: 'fonts',
    sources: ['fonts'],
    async run(out) {
      const copies = {
        'fonts/main.woff2': mainFont,
        'fonts/number.woff2': numberFont,
        'fonts/main-LICENSE.txt': licences.main,
        'fonts/number-LICENSE.txt': licences.number,
      }
      await mkdir(join(out, 'fonts'), { recursive: true })
      for (const [file, source] of Object.entries(copies)) await copyFile(source, join(out, file))
      await writeFile(join(out, 'fonts/fonts.json'), JSON.stringify(faces, null, 1))
      return [...Object.keys(copies), 'fonts/fonts.json']
    },
  },
]
