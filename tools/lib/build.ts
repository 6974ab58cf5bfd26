import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { BuildSettings } from '../../src/engine/model/buildSettings.ts'
import { commands, projectFolder, run } from './project.ts'

/** The bundled program, and the content as loose files; `release.ts` makes the game of both. */
export const programFolder = join(projectFolder, 'build/program')
export const contentFolder = join(projectFolder, 'build/content')

/** What the last build of the program was made from. */
const stamp = `${programFolder}.hash`

/** Tells whether anything in these folders, or in what else makes a program of them, has changed. */
export async function hashOfSources(...folders: string[]): Promise<string> {
  const files: string[] = []
  for (const folder of folders)
    for (const entry of await readdir(join(projectFolder, folder), { recursive: true, withFileTypes: true }))
      if (entry.isFile() && !entry.name.endsWith('.test.ts')) files.push(join(entry.parentPath, entry.name))
  files.push(...['index.html', 'vite.config.ts', 'package-lock.json'].map(name => join(projectFolder, name)))
  const hash = createHash('sha1')
  for (const file of files.sort()) hash.update(`\n${file}\n`).update(await readFile(file))
  return hash.digest('hex')
}

/** Answers an exit status. */
export async function buildProgram(settings: Partial<BuildSettings> = {}): Promise<number> {
  const told = JSON.stringify(settings)
  const hash = `${await hashOfSources('src')} ${told}`
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === hash) return 0
  console.log('Building the program ...')
  const started = performance.now()
  await rm(stamp, { force: true })
  // whatever the surroundings say of development
  const surroundings = { BUILD_SETTINGS: told, NODE_ENV: 'production' }
  // read as it is, its settings need no file of their own among packages that may be somebody else's
  const status = await run(
    commands.vite,
    ['build', '--configLoader', 'native', '--outDir', programFolder, '--logLevel', 'warn'],
    surroundings,
  )
  if (status !== 0) return status
  await writeFile(stamp, hash)
  console.log(`Program built; ${((performance.now() - started) / 1000).toFixed(1)} s`)
  return 0
}

/** In a process of its own, which sees the workshop as it is now. Answers an exit status. */
export function buildContentApart(): Promise<number> {
  return run('content/build.ts')
}
