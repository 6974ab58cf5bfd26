/*
 * Starts the real tool as a process of its own, reads from its output where the game is served,
 * fetches the page and its script from there, and asks it to stop.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { afterEach, expect, test } from 'vitest'
import { commands, projectFolder } from '../tools/lib/project.ts'

let child: ChildProcess
afterEach(() => child.kill('SIGKILL'))

/** Resolves with the first group of the pattern, once it has been printed. */
function printed(pattern: RegExp): Promise<string> {
  return new Promise((resolve, reject) => {
    let output = ''
    child.stdout!.setEncoding('utf8').on('data', text => {
      output += text
      const match = output.match(pattern)
      if (match) resolve(match[1]!)
    })
    // Ending early fails the test with what was printed, instead of leaving it to wait. Once the
    // promise has resolved, a later exit changes nothing.
    child.on('exit', () => reject(new Error(`It ended after printing:\n${output}`)))
  })
}

test('starting builds the game, serves it where it says, and stops when asked to', async () => {
  // Port 0 lets the system choose a free one, which is why the address has to be read from the
  // output.
  const args = [commands.tool, 'tools/start.ts', '--no-open', '--port', '0', 'width=1440']
  child = spawn(process.execPath, args, { cwd: projectFolder })
  const address = await printed(/^Tobrel is at (\S+)$/m)
  expect(address).toMatch(/^http:\/\/127\.0\.0\.1:\d+\/\?width=1440$/)
  const page = await fetch(address)
  expect(page.headers.get('content-type')).toContain('text/html')
  const [, script] = (await page.text()).match(/<script type="module"[^>]* src="([^"]+)"/)!
  expect((await fetch(new URL(script!, address))).status).toBe(200)
  // a game that is only served offers nothing of this machine
  expect((await fetch(new URL('/shell/about', address), { method: 'POST' })).status).toBe(404)

  // Listens before the signal is sent, so the exit can't be missed. A process that the signal
  // itself had killed would give null here, not 0.
  const status = new Promise(resolve => child.on('exit', resolve))
  child.kill('SIGINT')
  expect(await status).toBe(0)
})
