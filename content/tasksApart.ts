/**
 * Reads the lists of tasks and runs each task in a process of its own, which is this file again: so a process that
 * builds again and again sees them as they are now.
 */
import { execFile } from 'node:child_process'
import { existsSync } from 'node:fs'
import { readdir } from 'node:fs/promises'
import { join } from 'node:path'
import { argv, execPath } from 'node:process'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { promisify } from 'node:util'
import type { Task } from './task.ts'

const self = fileURLToPath(import.meta.url)
const execute = promisify(execFile)

/** A task as the other process lists it. */
export interface Listed {
  area: string
  name: string
  sources: string[]
}

/** The tasks of all areas below the folder `from`. */
export const listTasks = (from: string): Promise<Listed[]> => apart(from)

/** Answers the files that it has written below `out`. */
export const runTask = (from: string, { area, name }: Listed, out: string): Promise<string[]> =>
  apart(from, area, name, out)

async function apart<T>(...args: string[]): Promise<T> {
  const { stdout } = await execute(execPath, ['--import', 'tsx', self, ...args], {
    cwd: fileURLToPath(new URL('..', import.meta.url)),
    maxBuffer: 1 << 26,
  })
  return JSON.parse(stdout.slice(stdout.lastIndexOf('\n[') + 1))
}

async function tasksOf(from: string, area: string): Promise<Task[]> {
  return (await import(pathToFileURL(join(from, area, 'tasks.ts')).href)).tasks
}

async function allTasks(from: string): Promise<Listed[]> {
  const folders = await readdir(from)
  const areas = folders.filter(name => existsSync(join(from, name, 'tasks.ts'))).sort()
  const lists = await Promise.all(areas.map(area => tasksOf(from, area)))
  return lists.flatMap((tasks, i) => tasks.map(({ name, sources }) => ({ area: areas[i]!, name, sources })))
}

async function run(from: string, area: string, name: string, out: string): Promise<string[]> {
  const task = (await tasksOf(from, area)).find(task => task.name === name)
  if (!task) throw new Error(`no task "${name}" in "${area}"`)
  return task.run(out)
}

if (argv[1] === self) {
  const [from, ...task] = argv.slice(2) as [string, ...string[]]
  const work = task.length === 0 ? allTasks(from) : run(from, ...(task as [string, string, string]))
  work.then(
    // last, on a line of its own: tasks may print too
    answer => console.log(`\n${JSON.stringify(answer)}`),
    error => {
      // what the workshop itself finds wrong says all in its words; other errors need their stack
      console.error(error.constructor === Error ? error.message : error)
      process.exitCode = 1
    },
  )
}
