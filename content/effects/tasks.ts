import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Task } from '../task.ts'
import { effectDescriptions } from './table.ts'

export const tasks: Task[] = [
  {
    name: 'effects',
    sources: ['effects/table.ts'],
    async run(out) {
      await mkdir(join(out, 'effects'), { recursive: true })
      const file = 'effects/effects.json'
      await writeFile(join(out, file), JSON.stringify(effectDescriptions()))
      return [file]
    },
  },
]
