import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { type Browser, type BrowserServer, chromium } from 'playwright-core'
import { findHeadlessChromium } from '../../shell/findChromium.ts'

/** The browser that tests and tools drive. On Debian and its kin it is installed when there is none. */
export function requireChromium(): string {
  const present = findHeadlessChromium()
  if (present) return present
  if (existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium for the tests in the browser ...')
    installPackage('chromium-headless-shell') || installPackage('chromium')
    const installed = findHeadlessChromium()
    if (installed) return installed
  }
  throw new Error(
    'The tests need a browser of the Chromium family. Install one, or name it: CHROMIUM=/path/to/chromium npm test',
  )
}

/** Draws without a graphics card, alike on every machine. */
const args = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist']

export function launchBrowser(): Promise<Browser> {
  return chromium.launch({ executablePath: requireChromium(), args })
}

/** A browser that other processes connect with. */
export function startSharedBrowser(): Promise<BrowserServer> {
  return chromium.launchServer({ executablePath: requireChromium(), args })
}

function installPackage(name: string): boolean {
  const isRoot = process.getuid?.() === 0
  // without a terminal nobody could type a password
  const asRoot = isRoot ? [] : process.stdin.isTTY ? ['sudo'] : ['sudo', '-n']
  const run = (...args: string[]) => {
    const words = [...asRoot, 'env', 'DEBIAN_FRONTEND=noninteractive', 'apt-get', '-q', '-y', ...args]
    return spawnSync(words[0]!, words.slice(1), { stdio: 'inherit' }).status === 0
  }
  return run('update') && run('install', '--no-install-recommends', name)
}
