import type { Task } from '../task.ts'

export const tasks: Task[] = [
  {
    name: 'pictures and skills',
    sources: [
      'skills',
      'pictures/frames.ts',
      'pictures/figures',
      'names',
      'pictures/creatures.ts',
      'pictures/creatures',
      'pictures/shots.ts',
      'pictures/shots',
      'world/texts/writeWorkbook.ts',
      '../src/combatdata/workbook/columns.ts',
      '../src/combatdata/shapes.ts',
      '../src/combatdata/templates',
    ],
    async run(out) {
      const { mkdir, writeFile } = await import('node:fs/promises')
      const { imageFrames } = await import('../pictures/frames.ts')
      const { skills } = await import('./skills.ts')
      const { inStep } = await import('./inStep.ts')
      const { iframeWorkbook } = await import('./workbook.ts')
      const paced = inStep(imageFrames, skills)
      await mkdir(`${out}/data`, { recursive: true })
      await writeFile(`${out}/data/iframe.xlsx`, iframeWorkbook(paced.frames, paced.skills))
      return ['data/iframe.xlsx']
    },
  },
]
