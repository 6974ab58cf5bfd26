import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { commands, projectFolder, run } from './project.ts'

export const gameFolder = join(projectFolder, 'build/game')
export const contentFolder = join(projectFolder, 'build/content')

/** What the last build of the game was made from. */
const stamp = `${gameFolder}.hash`

async function hashOfSources(): Promise<string> {
  const below = await readdir(join(projectFolder, 'src'), { recursive: true, withFileTypes: true })
  const files = below
    .filter(entry => entry.isFile() && !entry.name.endsWith('.test.ts'))
    .map(entry => join(entry.parentPath, entry.name))
  files.push(...['index.html', 'vite.config.ts', 'package-lock.json'].map(name => join(projectFolder, name)))
  const hash = createHash('sha1')
  for (const file of files.sort()) hash.update(`\n${file}\n`).update(await readFile(file))
  return hash.digest('hex')
}

async function buildGame(): Promise<number> {
  const hash = await hashOfSources()
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === hash) return 0
  console.log('Building the game ...')
  const started = performance.now()
  await rm(stamp, { force: true })
  const status = await run(commands.vite, ['build', '--logLevel', 'warn'])
  if (status !== 0) return status
  await writeFile(stamp, hash)
  console.log(`Game built; ${((performance.now() - started) / 1000).toFixed(1)} s`)
  return 0
}

export function buildContent(): Promise<number> {
  return run(commands.tool, ['content/build.ts'])
}

/** Builds what has changed since the last time, game and content side by side. Answers whether both stand. */
export async function buildAll(): Promise<boolean> {
  const statuses = await Promise.all([buildGame(), buildContent()])
  return statuses.every(status => status === 0)
}
