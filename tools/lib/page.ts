import type { Server } from 'node:http'
import type { Browser, Page } from 'playwright-core'
import { createGameServer, folders, type Handler, listen } from '../../shell/server.ts'
import { contentFolder } from './build.ts'
import { launchBrowser } from './chromium.ts'
import { type Files, gatheredFiles } from './gatheredFiles.ts'
import { buildPageProgram } from './pageProgram.ts'

/** Where pages come from. Tests put in place here what they have in common. */
export const origin = { program: buildPageProgram, browser: launchBrowser }

let browser: Promise<Browser> | null = null
let game: Promise<Handler> | null = null
let address: Promise<string> | null = null
const servers: Server[] = []

async function serve(files: Handler): Promise<string> {
  const server = createGameServer(files, null)
  servers.push(server)
  return await listen(server, 0, false)
}

/** The game with these files in place of its own. */
function serveWith(files: Files, own: Handler): Promise<string> {
  const gathered = gatheredFiles(files)
  return serve((request, response, next) => {
    const path = decodeURI(new URL(request.url!, 'http://game').pathname).slice(1)
    const body = files[path]
    if (body === undefined) gathered(request, response, () => own(request, response, next))
    else if (body === null) next()
    else response.end(body)
  })
}

interface PageOptions {
  size?: { width: number; height: number }
  files?: Files
}

/** A page of the game, `openPage('?manual&map=9')`, or any other: `tests/browser/empty.html` has nothing in it. */
export async function openPage(path = '', { size, files }: PageOptions = {}): Promise<Page> {
  browser ??= origin.browser()
  game ??= origin.program().then(program => folders([program, contentFolder]))
  const own = await game
  address ??= serveWith({}, own)
  const root = await (files ? serveWith(files, own) : address)
  const page = await (await browser).newPage({ viewport: size ?? { width: 1280, height: 720 } })
  page.setDefaultTimeout(600_000)
  await page.goto(new URL(path, root).href)
  return page
}

/**
 * Answers a function that runs work inside a page, on one of the project's modules:
 *
 *     const inBitmap = inModule<typeof import('...')>('/src/engine/view/base/Bitmap.ts')
 *     const width = await inBitmap(page, ({ Bitmap }) => new Bitmap(2, 2).width)
 *
 * The work sees nothing of the test around it but the value that comes third; its answer must be plain data.
 */
export function inModule<M>(path: string) {
  const built = path.replace(/\.ts$/, '.js')
  return async <R, V = undefined>(
    page: Page,
    work: (module: M, value: V) => R,
    value?: V,
  ): Promise<Awaited<R>> => {
    // As text: the test runner rewrites the imports of its own files.
    const given = JSON.stringify(value) ?? 'undefined'
    return await page.evaluate(`import(${JSON.stringify(built)}).then(module => (${work})(module, ${given}))`)
  }
}

/** For tools, at their end; tests do it by themselves. */
export async function closePages(): Promise<void> {
  await (await browser)?.close()
  for (const server of servers.splice(0)) {
    server.close()
    server.closeAllConnections()
  }
  browser = null
  game = null
  address = null
}
