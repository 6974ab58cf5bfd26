/** Worktrees of one checkout share what tasks have made: what one of them has drawn, the others copy. */
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { cp, mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { pid } from 'node:process'
import { fileURLToPath } from 'node:url'

const project = dirname(dirname(fileURLToPath(import.meta.url)))
const folder = sharedFolder()

/** Below the checkout that the worktrees belong to; none when there are no worktrees. */
function sharedFolder(): string | undefined {
  const git = join(project, '.git')
  if (!existsSync(git)) return
  if (statSync(git).isFile()) {
    const own = readFileSync(git, 'utf8').slice('gitdir: '.length).trim()
    return join(own, '../../../build/shared')
  }
  return existsSync(join(git, 'worktrees')) ? join(project, 'build/shared') : undefined
}

/** `sources`: the hash of all that the task is made from. Answers the files below `out`. */
export async function madeOnce(
  task: string,
  sources: string,
  out: string,
  make: () => Promise<string[]>,
): Promise<string[]> {
  if (!folder) return make()
  const store = join(folder, createHash('sha1').update(`${task} ${sources}`).digest('hex'))
  const list = join(store, 'files.json')
  if (existsSync(list)) {
    const files: string[] = JSON.parse(await readFile(list, 'utf8'))
    await copy(files, join(store, 'out'), out)
    return files
  }
  const files = await make()
  const fresh = `${store}.${pid}`
  try {
    await copy(files, out, join(fresh, 'out'))
    await writeFile(join(fresh, 'files.json'), JSON.stringify(files))
    await rename(fresh, store)
  } catch {
    // another worktree was quicker, or this one stands alone, as in a container
    await rm(fresh, { recursive: true, force: true })
  }
  return files
}

async function copy(files: string[], from: string, to: string): Promise<void> {
  for (const file of files) {
    await mkdir(dirname(join(to, file)), { recursive: true })
    await cp(join(from, file), join(to, file))
  }
}
