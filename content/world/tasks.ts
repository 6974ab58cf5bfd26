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

const tiles = ['pictures/tiles.ts', 'pictures/tilesets']

export const tasks: Task[] = [
  {
    name: 'maps',
    sources: ['world', ...tiles],
    run: async out => save(out, await (await import('./files.ts')).mapFiles()),
  },
  {
    name: 'database',
    sources: ['world', 'effects'],
    run: async out => save(out, (await import('./files.ts')).databaseFiles()),
  },
  {
    name: 'texts',
    sources: ['world/texts', 'names/texts.ts'],
    run: async out => save(out, (await import('./texts/files.ts')).textFiles()),
  },
]
