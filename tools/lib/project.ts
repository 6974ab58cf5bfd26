import { spawn } from 'node:child_process'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const projectFolder = dirname(dirname(dirname(fileURLToPath(import.meta.url))))

const inProject = (path: string) => join(projectFolder, path)

/** JavaScript that `node` runs: the same on every system, without a shell in between. */
export const commands = {
  tsc: inProject('node_modules/typescript/bin/tsc'),
  biome: inProject('node_modules/@biomejs/biome/bin/biome'),
  vite: inProject('node_modules/vite/bin/vite.js'),
  vitest: inProject('node_modules/vitest/vitest.mjs'),
  tool: inProject('tools/run.mjs'),
}

/** Runs a JavaScript command in the project's folder and answers what it printed. */
export function capture(command: string, args: string[]): Promise<{ status: number; output: string }> {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [command, ...args], {
      cwd: projectFolder,
      stdio: ['ignore', 'pipe', 'pipe'],
    })
    let output = ''
    const add = (text: string) => {
      output += text
    }
    child.stdout.setEncoding('utf8').on('data', add)
    child.stderr.setEncoding('utf8').on('data', add)
    child.on('error', reject)
    child.on('close', status => resolve({ status: status ?? 1, output }))
  })
}

/**
 * Runs a tool or a JavaScript command in the project's folder, until npm is stopped; what it prints, everybody sees.
 * Answers its exit status.
 */
export function run(file: string, args: string[] = [], environment = {}): Promise<number> {
  return new Promise((resolve, reject) => {
    const env = { ...process.env, ...environment }
    const all = [commands.tool, file, ...args]
    const child = spawn(process.execPath, all, { cwd: projectFolder, stdio: 'inherit', env })
    child.on('error', reject)
    child.on('close', status => resolve(status ?? 1))
  })
}
