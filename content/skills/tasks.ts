/*
 * Defines the task that writes frames and skills into one workbook.
 */
import type { Task } from '../task.ts'

export const tasks: Task[] = [
  {
    name: 'pictures and skills',
    sources: ['skills/skills.ts', 'skills/workbook.ts', 'pictures/creatures'],
    async run(out) {
      const { mkdir, writeFile } = await import('node:fs/promises')
      // Loaded only on running, so a skill name clash fails this task, not the import of the list.
      const { frames, skills } = await import('./skills.ts')
      const { iframeWorkbook } = await import('./workbook.ts')
      await mkdir(`${out}/data`, { recursive: true })
      await writeFile(`${out}/data/iframe.xlsx`, iframeWorkbook(frames, skills))
      return ['data/iframe.xlsx']
    },
  },
]
