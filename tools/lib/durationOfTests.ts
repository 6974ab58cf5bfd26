import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { projectFolder } from './project.ts'

/** How many seconds the last `npm test` took that ran all tests and found no fault. */
const file = join(projectFolder, 'build/durationOfTests.json')

export const keepDuration = (seconds: number) => writeFile(file, JSON.stringify(seconds))

/** Nothing when there was no such run. */
export const readDuration = (): Promise<number | null> => readFile(file, 'utf8').then(JSON.parse, () => null)
