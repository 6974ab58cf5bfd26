import { copyFile, mkdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Task } from '../task.ts'
import { licences, mainFont, numberFont } from './files.ts'

export const tasks: Task[] = [
  {
    name: 'fonts',
    sources: ['fonts'],
    async run(out) {
      const { default: subsetFont } = await import('subset-font')
      const { usualCharacters } = await import('./characters.ts')
      const main = 'fonts/main.woff2'
      const copies = {
        'fonts/number.woff2': numberFont,
        'fonts/main-LICENSE.txt': licences.main,
        'fonts/number-LICENSE.txt': licences.number,
      }
      await mkdir(join(out, 'fonts'), { recursive: true })
      for (const [file, source] of Object.entries(copies)) await copyFile(source, join(out, file))
      const characters = [...usualCharacters()].join('')
      await writeFile(
        join(out, main),
        await subsetFont(await readFile(mainFont), characters, { targetFormat: 'woff2' }),
      )
      return [main, ...Object.keys(copies)]
    },
  },
]
