import { createHash } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { readdir, rename, rm, stat } from 'node:fs/promises'
import { join } from 'node:path'
import { alone } from '../../content/alone.mjs'
import { hashOfSources } from './build.ts'
import { commands, projectFolder, run } from './project.ts'

const folder = join(projectFolder, 'build/pages')
const anHour = 3_600_000

/** Modules that tests and tools work in name them as they stand in the project: '/src/engine/view/SceneManager.ts'. */
export function namedModules(): Record<string, string> {
  const readers = ['tests', 'tools'].flatMap(folder =>
    readdirSync(join(projectFolder, folder), { recursive: true, encoding: 'utf8' })
      .filter(name => name.endsWith('.ts'))
      .map(name => readFileSync(join(projectFolder, folder, name), 'utf8')),
  )
  const names = readers.flatMap(text => [...text.matchAll(/'\/((?:src|tests)\/[\w/.-]+)\.ts'/g)])
  return Object.fromEntries(names.map(([, name]) => [name!, join(projectFolder, `${name}.ts`)]))
}

/** Bundles the game as `pages.vite.ts` says, unless it is there as it is now. Answers its folder, which stays as it is. */
export function buildPageProgram(): Promise<string> {
  return alone(`${folder}.lock`, async () => {
    const sources = await hashOfSources('src', 'tests/browser', 'tools')
    const names = Object.keys(namedModules()).sort().join()
    const program = join(folder, createHash('sha1').update(`${sources} ${names}`).digest('hex'))
    if (await stat(program).catch(() => null)) return program
    await removeOld()
    const fresh = `${program}.new`
    const args = ['build', '--mode', 'development', '--config', 'tools/lib/pages.vite.ts']
    const output = ['--outDir', fresh, '--emptyOutDir', '--logLevel', 'warn']
    if ((await run(commands.vite, [...args, ...output], { NODE_ENV: 'development' })) !== 0)
      throw new Error('The game could not be built; what is printed above tells why.')
    await rename(fresh, program)
    return program
  })
}

/** Pages of another tool may still be at home in the younger ones. */
async function removeOld(): Promise<void> {
  for (const name of await readdir(folder).catch(() => [])) {
    const program = join(folder, name)
    if (Date.now() - (await stat(program)).mtimeMs > anHour) await rm(program, { recursive: true })
  }
}
