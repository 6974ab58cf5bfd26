/**
 * Runs a TypeScript tool: `node tools/run.mjs FILE [args]`. Everything that `npm run` starts comes through here, so
 * that it works from a fresh clone: packages that are missing or older than the lock file are installed first.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, readFileSync } from 'node:fs'
import { dirname, join, resolve } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { alone } from '../content/alone.mjs'

const project = dirname(dirname(fileURLToPath(import.meta.url)))

function stop(message) {
  console.error(message)
  process.exit(1)
}

function requireNode() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major < 20 || (major === 20 && minor < 19))
    stop(`This needs Node.js 20.19 or later; here is ${process.versions.node}. See https://nodejs.org.`)
}

/** Compares versions, not dates: a checkout gives files new dates. Worktrees may share the list, but not the packages. */
function isInstalled() {
  const packagesOf = file => JSON.parse(readFileSync(join(project, file), 'utf8')).packages
  try {
    const present = packagesOf('node_modules/.package-lock.json')
    return Object.entries(packagesOf('package-lock.json')).every(
      ([path, { version, optional }]) =>
        path === '' ||
        optional ||
        (present[path]?.version === version && existsSync(join(project, path, 'package.json'))),
    )
  } catch {
    return false
  }
}

/** From nothing: what an installation that was stopped has left would be taken for whole packages. */
async function install() {
  const args = ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error']
  const viaNpm = process.env.npm_execpath?.endsWith('npm-cli.js')
  const [command, first] = viaNpm ? [process.execPath, [process.env.npm_execpath]] : ['npm', []]
  const npm = spawn(command, [...first, ...args], {
    cwd: project,
    stdio: 'inherit',
    shell: !viaNpm && process.platform === 'win32',
  })
  // by itself it would go on for a while, beside the next start
  const end = () => {
    npm.kill('SIGKILL')
    process.exit(1)
  }
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP']
  for (const signal of signals) process.on(signal, end)
  const [status] = await once(npm, 'close').catch(error => stop(`npm could not be started: ${error.message}`))
  for (const signal of signals) process.off(signal, end)
  if (status !== 0) stop('The packages could not be installed; what npm says above tells why.')
}

requireNode()
if (!isInstalled()) {
  console.log('Installing packages; this takes a minute, and only when they have changed ...')
  const lock = join(project, 'build/packages.lock')
  await alone(lock, async () => isInstalled() || install()).catch(error => stop(error.message))
}
const [file, ...rest] = process.argv.slice(2)
if (!file) stop('Which file? node tools/run.mjs FILE [args]')
const path = resolve(file)
process.argv.splice(1, Infinity, path, ...rest)
await import('tsx')
await import(pathToFileURL(path).href)
