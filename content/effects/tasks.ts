import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Task } from '../task.ts'
import { descriptionOf } from './effect.ts'
import { effects } from './table.ts'

export const tasks: Task[] = [
  {
    name: 'effects',
    sources: ['effects/table.ts'],
    async run(out) {
      await mkdir(join(out, 'effects'), { recursive: true })
      return Promise.all(
        effects.map(async row => {
          const file = `effects/${row.name}.json`
          await writeFile(join(out, file), JSON.stringify(descriptionOf(row)))
          return file
        }),
      )
    },
  },
]
