/** Builds the game's content below `build/content/`; see `content/README.md`. */
import { createHash } from 'node:crypto'
import { existsSync, writeFileSync } from 'node:fs'
import { mkdir, readdir, readFile, rm, stat, writeFile } from 'node:fs/promises'
import { dirname, join, relative, sep } from 'node:path'
import { argv } from 'node:process'
import { fileURLToPath } from 'node:url'
import { alone } from './alone.mjs'
import { programFiles } from './imports.ts'
import { picturesInMaps } from './names/picturesInMaps.ts'
import { picturesInTemplates } from './names/picturesInTemplates.ts'
import type { PictureName } from './pictures/standIns.ts'
import { madeOnce } from './shared.ts'
import { editorFolder } from './task.ts'
import { type Listed, listTasks, runTask } from './tasksApart.ts'
import { together } from './together.ts'

const self = fileURLToPath(import.meta.url)
const here = dirname(self)

/** What tasks complained of, each in lines of its own. */
export class ContentError extends Error {}

export interface BuildOptions {
  /** The folder that holds the areas; `content/` unless a test brings its own. */
  from?: string
  /** Where the content goes; `build/content/` unless said. */
  out?: string
  /** Runs every task, changed or not. */
  force?: boolean
  report?: (line: string) => void
  /** The pictures that have to exist; those that templates name unless said. */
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

const standInKey = 'pictures/stand-ins'
const indexKey = 'indexes'
const indexes = ['data/pictures.json', 'data/resources.json'] as const
const pictureFile = (path: string) => `img/${path}.png`

/** Two builds of one folder would sweep away each other's files: the second waits for the first. */
export function buildContent(options: BuildOptions = {}): Promise<Summary> {
  const out = options.out ?? join(dirname(here), 'build', 'content')
  return alone(`${out}.lock`, () => new Build(out, options).run())
}

class Build {
  private readonly out: string
  private readonly traces: string
  private readonly options: BuildOptions
  private before: Record<string, Trace> = {}
  private readonly after: Record<string, Trace> = {}
  private readonly failures: string[] = []
  private taskCount = 0
  private readonly summary: Summary = { ran: [], kept: [], removed: [], files: 0, standIns: [] }

  constructor(out: string, options: BuildOptions) {
    this.out = out
    this.traces = `${out}.json`
    this.options = options
  }

  async run(): Promise<Summary> {
    const { out, traces, summary, failures } = this
    const from = this.options.from ?? here
    const tasks = await listTasks(from)
    this.taskCount = tasks.length
    try {
      this.before = JSON.parse(await readFile(traces, 'utf8'))
    } catch {
      // none yet, or one that a full disk or a power cut has spoilt
      this.options.report?.(`First build of the content: ${tasks.length} tasks, a few minutes`)
    }
    await mkdir(out, { recursive: true })
    await together(tasks, task => this.runTask(from, task))
    await this.drawStandIns()
    await this.removeOthers()
    await this.writeIndexes()
    await writeFile(traces, JSON.stringify(this.after))
    if (failures.length > 0) throw new ContentError(`Content tasks failed:\n${failures.join('\n\n')}`)
    return summary
  }

  private async runTask(from: string, task: Listed): Promise<void> {
    const key = `${task.area}/${task.name}`
    // what it made last time stays, so that one broken task does not take the others' ground away
    const unmade = { hash: '', files: this.before[key]?.files ?? [] }
    try {
      const hash = await hashOf(from, task.sources)
      if (this.isUpToDate(key, hash)) {
        this.after[key] = this.before[key]!
        this.summary.kept.push(key)
        return
      }
      const started = performance.now()
      this.note(key, unmade)
      const make = () => runTask(from, task, this.out)
      const isAlone = this.options.force || this.options.from
      const files = isAlone ? await make() : await madeOnce(key, hash, this.out, make)
      this.note(key, { hash, files })
      this.summary.ran.push(key)
      const done = this.summary.ran.length + this.summary.kept.length + this.failures.length
      this.options.report?.(
        `${done} of ${this.taskCount}: ${key}, ${files.length} files, ${secondsSince(started)} s`,
      )
    } catch (error) {
      this.after[key] = unmade
      const { stderr, message } = error as Error & { stderr?: string }
      this.failures.push(`${key}: ${stderr?.trim() || message}`)
    }
  }

  /** Written down at once: a build that is stopped goes on from there, and trusts no file that it was about to make. */
  private note(key: string, trace: Trace): void {
    this.after[key] = trace
    writeFileSync(this.traces, JSON.stringify({ ...this.before, ...this.after }))
  }

  private isUpToDate(key: string, hash: string): boolean {
    const old = this.before[key]
    return !this.options.force && old?.hash === hash && old.files.every(file => this.exists(file))
  }

  private exists(file: string): boolean {
    return existsSync(join(this.out, file))
  }

  private made(): Set<string> {
    return new Set(Object.values(this.after).flatMap(({ files }) => files))
  }

  private async drawStandIns(): Promise<void> {
    const drawn = this.made()
    const named = this.options.pictures ?? picturesInTemplates()
    const wanted = [...named, ...(await picturesInMaps(this.out, drawn))]
    const missing = wanted.filter(({ path }) => !drawn.has(pictureFile(path)))
    const hash = createHash('sha1').update(JSON.stringify(missing)).digest('hex')
    if (missing.length > 0 && !this.isUpToDate(standInKey, hash)) {
      const { drawStandIns } = await import('./pictures/standIns.ts')
      await drawStandIns(this.out, missing)
      this.summary.ran.push(standInKey)
    }
    this.after[standInKey] = { hash, files: missing.map(({ path }) => pictureFile(path)) }
    this.summary.standIns = [...new Set(missing.map(({ path }) => path))].sort()
  }

  private async removeOthers(): Promise<void> {
    const made = new Set([...indexes, ...this.made()])
    this.summary.files = made.size
    for (const file of await filesBelow(this.out)) {
      if (made.has(file)) continue
      await rm(join(this.out, file))
      this.summary.removed.push(file)
    }
  }

  /** The sizes of all pictures, and the list of all files. */
  private async writeIndexes(): Promise<void> {
    const hash = createHash('sha1')
      .update(JSON.stringify(Object.entries(this.after).sort()))
      .digest('hex')
    if (this.isUpToDate(indexKey, hash)) {
      this.after[indexKey] = this.before[indexKey]!
      return
    }
    const present = [...this.made()]
      .filter(file => this.exists(file) && !file.startsWith(editorFolder))
      .sort()
    const [sizes, list] = indexes.map(file => join(this.out, file)) as [string, string]
    await mkdir(dirname(sizes), { recursive: true })
    await writeFile(sizes, JSON.stringify(await pictureSizes(this.out, present)))
    await writeFile(list, JSON.stringify([...present, ...indexes].sort(), null, 1))
    this.after[indexKey] = { hash, files: [...indexes] }
  }
}

async function hashOf(from: string, sources: string[]): Promise<string> {
  const hash = createHash('sha1')
  const files = new Set<string>()
  for (const source of sources) {
    const path = join(from, source)
    if (!existsSync(path)) throw new Error(`source "${source}" does not exist`)
    if ((await stat(path)).isDirectory())
      for (const name of await filesBelow(path)) files.add(join(path, name))
    else if (path.endsWith('.ts')) programFiles(path, files)
    else files.add(path)
  }
  for (const file of [...files].filter(name => !name.endsWith('.test.ts')).sort())
    hash.update(`\n${relative(from, file)}\n`).update(await readFile(file))
  return hash.digest('hex')
}

/** All files below a folder, sorted, with "/" between folders. */
async function filesBelow(folder: string): Promise<string[]> {
  const entries = await readdir(folder, { recursive: true, withFileTypes: true })
  return entries
    .filter(entry => entry.isFile())
    .map(entry => relative(folder, join(entry.parentPath, entry.name)).split(sep).join('/'))
    .sort()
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

const secondsSince = (started: number) => ((performance.now() - started) / 1000).toFixed(1)

async function command(args: string[]): Promise<void> {
  const started = performance.now()
  const summary = await buildContent({ force: args.includes('--force'), report: line => console.log(line) })
  if (args.includes('--list')) for (const path of summary.standIns) console.log(`not drawn yet: ${path}`)
  console.log(
    `Content: ${summary.files} files, ${summary.ran.length} tasks run, ${summary.kept.length} unchanged, ` +
      `${summary.standIns.length} pictures not drawn yet; ${secondsSince(started)} s`,
  )
}

if (argv[1] === self)
  command(argv.slice(2)).catch(error => {
    console.error(error.message)
    process.exitCode = 1
  })
