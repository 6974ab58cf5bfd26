import type { Task } from '../task.ts'

const folder = 'data'

/** Files of this area stand in "data/"; lists and records as JSON. */
async function save(out: string, files: Record<string, unknown>): Promise<string[]> {
  const { mkdir, writeFile } = await import('node:fs/promises')
  await mkdir(`${out}/${folder}`, { recursive: true })
  return Promise.all(
    Object.entries(files).map(async ([name, content]) => {
      const plain = typeof content === 'string' || content instanceof Uint8Array
      await writeFile(`${out}/${folder}/${name}`, plain ? content : JSON.stringify(content))
      return `${folder}/${name}`
    }),
  )
}

export const tasks: Task[] = [
  {
    name: 'maps',
    sources: ['world/files.ts', 'world/maps'],
    run: async out => save(out, await (await import('./files.ts')).mapFiles()),
  },
  {
    name: 'database',
    sources: ['world/files.ts', 'world/texts/actor.tsv'],
    run: async out => save(out, (await import('./files.ts')).databaseFiles()),
  },
  {
    name: 'texts',
    sources: ['world/texts/files.ts', 'world/texts'],
    run: async out => save(out, (await import('./texts/files.ts')).textFiles()),
  },
]
