import { rm } from 'node:fs/promises'
import { join } from 'node:path'
import type { Browser, Page } from 'playwright-core'
import { createServer, type ViteDevServer } from 'vite'
import { launchBrowser } from './chromium.ts'
import { projectFolder } from './project.ts'

// Test files run side by side: each has its own server, which must not rebuild another's packages.
const cacheDir = join(projectFolder, 'build', 'tests', String(process.pid))

let server: ViteDevServer | null = null
let browser: Browser | null = null

/** The address of a server that offers the project's modules as they are. */
async function address(): Promise<string> {
  server ??= await createServer({
    root: projectFolder,
    cacheDir,
    logLevel: 'error',
    server: { port: 0, host: '127.0.0.1', hmr: false, watch: null },
  })
  if (!server.httpServer?.listening) await server.listen()
  return server.resolvedUrls!.local[0]!
}

interface PageOptions {
  size?: { width: number; height: number }
  /** Served in place of the project's own, by path; null for a file that is missing. */
  files?: Record<string, string | Buffer | null>
}

/** A page of the game, `openPage('?manual&map=9')`, or any other of the project. */
export async function openPage(path = '', { size, files = {} }: PageOptions = {}): Promise<Page> {
  const root = await address()
  browser ??= await launchBrowser()
  const page = await browser.newPage({ viewport: size ?? { width: 1280, height: 720 } })
  for (const [name, body] of Object.entries(files))
    await page.route(new URL(name, root).href, route =>
      route.fulfill(body === null ? { status: 404 } : { body }),
    )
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
  return async <R, V = undefined>(
    page: Page,
    work: (module: M, value: V) => R,
    value?: V,
  ): Promise<Awaited<R>> => {
    // As text: the test runner rewrites the imports of its own files.
    const given = JSON.stringify(value) ?? 'undefined'
    return await page.evaluate(`import(${JSON.stringify(path)}).then(module => (${work})(module, ${given}))`)
  }
}

/** For `afterAll`. */
export async function closePages(): Promise<void> {
  await browser?.close()
  await server?.close()
  browser = null
  server = null
  // the server may still be writing packages that nobody waits for any more; `rmSync` would not look for them again
  await rm(cacheDir, { recursive: true, force: true, maxRetries: 10 })
}
