/** Builds the game's content below `build/content/`; see `content/README.md`. */
import { execFile } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync } from 'node:fs'
import { mkdir, readdir, readFile, rm, stat, writeFile } from 'node:fs/promises'
import { availableParallelism } from 'node:os'
import { dirname, join, relative, sep } from 'node:path'
import { argv, execPath, kill, pid } from 'node:process'
import { setTimeout } from 'node:timers/promises'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { promisify } from 'node:util'
import { type PictureName, pictureNames, picturesNamedInData } from './names/pictures.ts'
import type { Task } from './task.ts'

const here = dirname(fileURLToPath(import.meta.url))
const self = fileURLToPath(import.meta.url)
const project = dirname(here)

export interface BuildOptions {
  /** The folder that holds the areas; `content/` unless a test brings its own. */
  from?: string
  /** Where the content goes; `build/content/` unless said. */
  out?: string
  /** Runs every task, changed or not. */
  force?: boolean
  report?: (line: string) => void
  /** The pictures that have to exist; those that code names unless said. */
  pictures?: PictureName[]
}

export interface Summary {
  /** Names of the tasks that ran, and of those that had nothing to do. */
  ran: string[]
  kept: string[]
  removed: string[]
  files: number
  /** Pictures that nobody has drawn yet: plain ones stand in for them. */
  standIns: string[]
}

/** What the last build made of a task. */
interface Trace {
  hash: string
  files: string[]
}

const execute = promisify(execFile)

/** All files below a folder, sorted, with "/" between folders. */
async function filesBelow(folder: string): Promise<string[]> {
  if (!existsSync(folder)) return []
  const entries = await readdir(folder, { recursive: true, withFileTypes: true })
  return entries
    .filter(entry => entry.isFile())
    .map(entry => relative(folder, join(entry.parentPath, entry.name)).split(sep).join('/'))
    .sort()
}

async function hashOf(from: string, sources: string[]): Promise<string> {
  const hash = createHash('sha1')
  for (const source of sources) {
    const path = join(from, source)
    if (!existsSync(path)) throw new Error(`source "${source}" does not exist`)
    const names = (await stat(path)).isDirectory() ? await filesBelow(path) : ['']
    for (const name of names.filter(name => !name.endsWith('.test.ts')))
      hash.update(`\n${source}/${name}\n`).update(await readFile(join(path, name)))
  }
  return hash.digest('hex')
}

async function tasksOf(from: string, area: string): Promise<Task[]> {
  return (await import(pathToFileURL(join(from, area, 'tasks.ts')).href)).tasks
}

async function areasOf(from: string): Promise<string[]> {
  const entries = await readdir(from, { withFileTypes: true })
  return entries
    .filter(entry => entry.isDirectory() && existsSync(join(from, entry.name, 'tasks.ts')))
    .map(entry => entry.name)
    .sort()
}

/**
 * Starts this file again in a process of its own and answers what it prints last. Task lists are read that way too:
 * a process that builds again and again sees them as they are now.
 */
async function apart<T>(...args: string[]): Promise<T> {
  const { stdout } = await execute(execPath, ['--import', 'tsx', self, ...args], {
    cwd: project,
    maxBuffer: 1 << 26,
  })
  return JSON.parse(stdout.slice(stdout.lastIndexOf('\n[') + 1))
}

/** A task as the other process lists it. */
interface Listed {
  area: string
  name: string
  sources: string[]
}

/** Works through a list with as many hands as there are processors. */
async function together<T>(items: T[], work: (item: T) => Promise<void>): Promise<void> {
  const queue = [...items]
  const hand = async () => {
    for (let item = queue.shift(); item !== undefined; item = queue.shift()) await work(item)
  }
  await Promise.all(Array.from({ length: Math.min(items.length, availableParallelism()) }, hand))
}

/** Width and height stand in the first chunk of every PNG. */
async function pictureSizes(out: string, files: string[]) {
  const sizes: Record<string, { width: number; height: number }> = {}
  for (const file of files) {
    if (!file.startsWith('img/') || !file.endsWith('.png')) continue
    const bytes = await readFile(join(out, file))
    sizes[file.slice(4, -4)] = { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) }
  }
  return sizes
}

async function readTraces(path: string): Promise<Record<string, Trace>> {
  return existsSync(path) ? JSON.parse(await readFile(path, 'utf8')) : {}
}

const hashText = (text: string) => createHash('sha1').update(text).digest('hex')
const pictureFile = (path: string) => `img/${path}.png`
const standInKey = 'pictures/stand-ins'
const isAlive = (pid: number) => {
  try {
    return kill(pid, 0)
  } catch {
    return false
  }
}

/** Two builds of one folder would sweep away each other's files: the second waits for the first. */
async function alone<T>(lock: string, work: () => Promise<T>): Promise<T> {
  await mkdir(dirname(lock), { recursive: true })
  for (;;) {
    try {
      await writeFile(lock, String(pid), { flag: 'wx' })
      break
    } catch {
      const holder = Number(await readFile(lock, 'utf8').catch(() => pid))
      if (holder && !isAlive(holder)) await rm(lock, { force: true })
      else await setTimeout(100)
    }
  }
  try {
    return await work()
  } finally {
    await rm(lock, { force: true })
  }
}

const indexes = ['data/pictures.json', 'data/resources.json']

export function buildContent(options: BuildOptions = {}): Promise<Summary> {
  const out = options.out ?? join(project, 'build', 'content')
  return alone(`${out}.lock`, () => build(out, options))
}

async function build(out: string, options: BuildOptions): Promise<Summary> {
  const from = options.from ?? here
  const report = options.report ?? (() => {})
  const tracePath = `${out}.json`
  const before = await readTraces(tracePath)
  const after: Record<string, Trace> = {}
  const summary: Summary = { ran: [], kept: [], removed: [], files: 0, standIns: [] }
  const failures: string[] = []
  await mkdir(out, { recursive: true })

  const run = async ({ area, name, sources }: Listed) => {
    const key = `${area}/${name}`
    const old = before[key]
    try {
      const hash = await hashOf(from, sources)
      if (!options.force && old?.hash === hash && old.files.every(file => existsSync(join(out, file)))) {
        after[key] = old
        summary.kept.push(key)
        return
      }
      const started = performance.now()
      const files = await apart<string[]>('--task', from, area, name, out)
      after[key] = { hash, files }
      summary.ran.push(key)
      report(`${key}: ${files.length} files, ${((performance.now() - started) / 1000).toFixed(1)} s`)
    } catch (error) {
      // what it made last time stays, so that one broken task does not take the others' ground away
      if (old) after[key] = { hash: '', files: old.files }
      const { stderr, message } = error as Error & { stderr?: string }
      failures.push(`${key}: ${stderr?.trim() || message}`)
    }
  }

  await together(await apart<Listed[]>('--tasks', from), run)

  const drawn = new Set(Object.values(after).flatMap(trace => trace.files))
  const wanted = [...(options.pictures ?? pictureNames), ...(await picturesNamedInData(out, drawn))]
  const missing = wanted.filter(({ path }) => !drawn.has(pictureFile(path)))
  const standIns = {
    hash: hashText(JSON.stringify(missing)),
    files: missing.map(({ path }) => pictureFile(path)),
  }
  const unchanged =
    !options.force &&
    before[standInKey]?.hash === standIns.hash &&
    standIns.files.every(file => existsSync(join(out, file)))
  if (!unchanged && missing.length > 0) {
    const { drawStandIns } = await import('./pictures/standIns.ts')
    await drawStandIns(out, missing)
    summary.ran.push(standInKey)
  }
  after[standInKey] = standIns
  summary.standIns = [...new Set(missing.map(({ path }) => path))].sort()

  const made = new Set([...indexes, ...Object.values(after).flatMap(trace => trace.files)])
  for (const file of await filesBelow(out)) {
    if (made.has(file)) continue
    await rm(join(out, file))
    summary.removed.push(file)
  }
  const files = [...made].filter(file => !indexes.includes(file)).sort()
  if (
    summary.ran.length + summary.removed.length > 0 ||
    !indexes.every(file => existsSync(join(out, file)))
  ) {
    await mkdir(join(out, 'data'), { recursive: true })
    const present = files.filter(file => existsSync(join(out, file)))
    await writeFile(join(out, indexes[0]!), JSON.stringify(await pictureSizes(out, present)))
    await writeFile(join(out, indexes[1]!), JSON.stringify([...present, ...indexes].sort(), null, 1))
  }
  await writeFile(tracePath, JSON.stringify(after))
  summary.files = made.size
  if (failures.length > 0) throw new Error(`Content tasks failed:\n${failures.join('\n\n')}`)
  return summary
}

async function command(args: string[]): Promise<void> {
  const started = performance.now()
  const summary = await buildContent({ force: args.includes('--force'), report: line => console.log(line) })
  if (args.includes('--list')) for (const path of summary.standIns) console.log(`not drawn yet: ${path}`)
  const seconds = ((performance.now() - started) / 1000).toFixed(1)
  console.log(
    `Content: ${summary.files} files, ${summary.ran.length} tasks run, ${summary.kept.length} unchanged, ` +
      `${summary.standIns.length} pictures not drawn yet; ${seconds} s`,
  )
}

/** The other end of `apart`: the answer comes last, on a line of its own. */
const answer = (list: unknown[]) => console.log(`\n${JSON.stringify(list)}`)

async function listTasks(from: string): Promise<void> {
  const list: Listed[] = []
  for (const area of await areasOf(from))
    for (const { name, sources } of await tasksOf(from, area)) list.push({ area, name, sources })
  answer(list)
}

async function runTask(from: string, area: string, name: string, out: string): Promise<void> {
  const task = (await tasksOf(from, area)).find(task => task.name === name)
  if (!task) throw new Error(`no task "${name}" in "${area}"`)
  answer(await task.run(out))
}

if (argv[1] === self) {
  const [mode, from, ...rest] = argv.slice(2)
  const inner = mode === '--task' || mode === '--tasks'
  const done =
    mode === '--tasks'
      ? listTasks(from!)
      : mode === '--task'
        ? runTask(from!, ...(rest as [string, string, string]))
        : command(argv.slice(2))
  done.catch(error => {
    console.error(inner ? error : error.message)
    process.exitCode = 1
  })
}
