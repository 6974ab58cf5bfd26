import { copyFile, mkdir } from 'node:fs/promises'
import { join } from 'node:path'
import type { Task } from '../task.ts'
import { licences, mainFont, numberFont } from './files.ts'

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
      return Object.keys(copies)
    },
  },
]
