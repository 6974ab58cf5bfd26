/*
 * Runs a game server of its own over a temporary folder and checks what a page gets from it with
 * and without the secret in its address. The server takes its modules from the address of a page
 * opened first, so that page is opened before the server is made. The test is one long chain:
 * files, a broken connection, a stranger, a reload and at last quitting, which ends the life that
 * server and test share.
 */
import { mkdtemp, readFile, rm } from 'node:fs/promises'
import type { Server } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { GameFolder } from '../../shell/GameFolder.ts'
import { Life } from '../../shell/Life.ts'
import { createGameServer, type Handler, listen } from '../../shell/server.ts'
import type * as Shell from '../../src/engine/devices/shell/DesktopShell.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'

const life = new Life()
let place: string
let server: Server
let address: string

beforeAll(async () => {
  place = await mkdtemp(join(tmpdir(), 'shell-'))
  const modules = (await openPage('tests/browser/empty.html')).url()
  const files: Handler = async (request, response) => {
    // A request carries only path and query, so it is resolved against the module page's address,
    // whose host then answers.
    const answer = await fetch(new URL(request.url!, modules))
    response.writeHead(answer.status, { 'Content-Type': answer.headers.get('content-type') ?? '' })
    response.end(await answer.text())
  }
  const about = { arguments: ['speedrun'], platform: 'linux', mainPath: '/game' }
  server = createGameServer(files, { secret: 'secret', life, folder: await GameFolder.open(place), about })
  address = `${await listen(server, 0, false)}tests/browser/empty.html`
})

afterAll(async () => {
  server.close()
  // close() only stops new connections; those still open have to be cut before the folder goes.
  server.closeAllConnections()
  await rm(place, { recursive: true })
})

const inShell = inModule<typeof Shell>('/src/engine/devices/shell/DesktopShell.ts')

test('the page in the window has files and can quit; one that anybody opens has neither', async () => {
  const page = await openPage(`${address}#shell=secret`)
  const read = await inShell(page, async ({ DesktopShell }) => {
    const shell = (await DesktopShell.connect())!
    await shell.makeFolder('save')
    await shell.write('save/slot1.save', new TextEncoder().encode('first'))
    const there = await shell.read('save/slot1.save')
    return [shell.arguments, new TextDecoder().decode(there!), await shell.read('save/slot2.save')]
  })
  expect(read).toEqual([['speedrun'], 'first', null])
  expect(await readFile(join(place, 'save/slot1.save'), 'utf8')).toBe('first')
  expect(page.url()).toBe(address)

  // a computer that falls asleep breaks the connection off
  const failures = vi.fn()
  page.on('pageerror', failures)
  // Spied on before the cut, so that no sign of life after it is missed. The spy still calls the
  // real method.
  const stay = vi.spyOn(life, 'stay')
  server.closeAllConnections()
  await vi.waitFor(() => expect(stay).toHaveBeenCalled(), 300_000)
  expect(failures).not.toHaveBeenCalled()

  const stranger = await openPage(address)
  expect(await inShell(stranger, ({ DesktopShell }) => DesktopShell.connect())).toBeNull()

  await page.reload()
  await inShell(page, async ({ DesktopShell }) => {
    const shell = await DesktopShell.connect()
    // Put off by a timer so that the evaluation can answer first; quitting sends the page to
    // about:blank.
    setTimeout(() => shell!.quit())
  })
  await life.over
  await page.waitForURL('about:blank')
})
