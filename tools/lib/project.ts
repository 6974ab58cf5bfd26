import { spawn } from 'node:child_process'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const projectFolder = dirname(dirname(dirname(fileURLToPath(import.meta.url))))

/** Where an installed package keeps its command, for `node`; no shell script lies in between on any system. */
export const commands = {
  tsc: join(projectFolder, 'node_modules/typescript/bin/tsc'),
  biome: join(projectFolder, 'node_modules/@biomejs/biome/bin/biome'),
  vitest: join(projectFolder, 'node_modules/vitest/vitest.mjs'),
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
