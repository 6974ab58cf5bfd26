import { spawn } from 'node:child_process'
import { existsSync } from 'node:fs'
import { mkdir, rm, writeFile } from 'node:fs/promises'
import { homedir } from 'node:os'
import { basename, join } from 'node:path'
import { pathToFileURL } from 'node:url'
import open from 'open'
import { findChromium } from './findChromium.ts'

export interface GameWindow {
  /** Settles when the browser that was started for the game alone has ended, or none could be opened. */
  closed: Promise<void>
  close(): Promise<void>
}

/**
 * The page learns its secret from a file that only this user can read: what stands on a command line, all may see.
 */
async function writeStartPage(folder: string, address: string, secret: string): Promise<string> {
  const path = join(folder, 'start.html')
  const target = JSON.stringify(`${address}#shell=${secret}`)
  const page = `<!doctype html><title>Tobrel</title><style>html{background:#000}</style><script>location.replace(${target})</script>`
  await rm(path, { force: true })
  await writeFile(path, page, { mode: 0o600, flag: 'wx' })
  return path
}

/** A browser from the snap store reads and writes nowhere but in a folder of its own. */
function browserFolder(browser: string | null, usual: string): string {
  // without one that we know, it may well be Firefox that opens the page
  const snap = browser === null ? 'firefox' : isSnap(browser) ? 'chromium' : null
  const common = join(homedir(), `snap/${snap}/common`)
  return snap && existsSync(common) ? join(common, 'tobrel') : usual
}

function isSnap(browser: string): boolean {
  const isStub = basename(browser) === 'chromium-browser' && existsSync('/snap/bin/chromium')
  return browser.startsWith('/snap/') || isStub
}

/** Opens the game in a window without address bar, or where no such browser is installed, in the usual one. */
export async function openWindow(address: string, secret: string, usualFolder: string): Promise<GameWindow> {
  const browser = findChromium()
  // two games at once need a browser each: the one that ends takes its browser along
  const folder = join(browserFolder(browser, usualFolder), `window${new URL(address).port}`)
  await mkdir(folder, { recursive: true, mode: 0o700 })
  const startPage = await writeStartPage(folder, address, secret)
  const removeStartPage = () => rm(startPage, { force: true })
  if (!browser) {
    const opener = await open(startPage)
    // it ends at once, and well, as soon as some browser has the page
    const failed = new Promise<void>(resolve => opener.on('exit', status => status !== 0 && resolve()))
    return { closed: failed, close: removeStartPage }
  }
  const child = spawn(browser, windowOptions(folder, startPage), { stdio: 'ignore' })
  const closed = new Promise<void>(resolve => {
    child.on('exit', () => resolve())
    child.on('error', error => {
      console.error(`${browser} could not be started: ${error.message}`)
      resolve()
    })
  })
  return {
    closed,
    async close() {
      child.kill()
      await removeStartPage()
    },
  }
}

function windowOptions(folder: string, startPage: string): string[] {
  const options = [
    `--app=${pathToFileURL(startPage).href}`,
    `--user-data-dir=${join(folder, 'profile')}`,
    '--window-size=1280,760',
    '--no-first-run',
    '--no-default-browser-check',
    '--autoplay-policy=no-user-gesture-required',
    '--disable-features=Translate',
    // without a graphics card the game is slow, but it runs
    '--enable-unsafe-swiftshader',
    '--hide-crash-restore-bubble',
    // the game goes on in a minimised window, which would else wake once a second
    '--disable-background-timer-throttling',
  ]
  // Chromium's own cage does not work for root
  return process.getuid?.() === 0 ? [...options, '--no-sandbox'] : options
}
