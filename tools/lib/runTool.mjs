/** What `tools/run.mjs` does. It works from a fresh clone: packages that are missing or older than the lock file come first. */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, readFileSync } from 'node:fs'
import { dirname, join, resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { alone } from '../../content/alone.mjs'

const project = dirname(dirname(import.meta.dirname))

function stop(message) {
  console.error(message)
  process.exit(1)
}

/** Who stops npm means all that it runs; npm takes only its shell along. */
function endWithNpm() {
  const parent = process.ppid
  const look = () => process.ppid !== parent && process.kill(process.pid, 'SIGTERM')
  if (process.env.npm_lifecycle_event) setInterval(look, 500).unref()
}

/** Native programs are optional, since each system has its own: a folder copied from another system lacks ours. */
const isNeeded = ({ optional, os, cpu, libc }) =>
  !optional || (os?.includes(process.platform) && cpu?.includes(process.arch) && !libc)

/** Compares versions, not dates: a checkout gives files new dates. A package may be listed and yet be missing. */
function isInstalled() {
  const packagesOf = file => JSON.parse(readFileSync(join(project, file), 'utf8')).packages
  try {
    const present = packagesOf('node_modules/.package-lock.json')
    return Object.entries(packagesOf('package-lock.json')).every(
      ([path, wanted]) =>
        path === '' ||
        !isNeeded(wanted) ||
        (present[path]?.version === wanted.version && existsSync(join(project, path, 'package.json'))),
    )
  } catch {
    return false
  }
}

/** From nothing: what an installation that was stopped has left would be taken for whole packages. */
async function install() {
  // whatever somebody has set for npm
  const all = ['--include=dev', '--include=optional', '--install-strategy=hoisted']
  const args = ['ci', ...all, '--no-audit', '--no-fund', '--loglevel=error']
  const viaNpm = process.env.npm_execpath?.endsWith('npm-cli.js')
  const [command, first] = viaNpm ? [process.execPath, [process.env.npm_execpath]] : ['npm', []]
  const npm = spawn(command, [...first, ...args], {
    cwd: project,
    stdio: 'inherit',
    shell: !viaNpm && process.platform === 'win32',
  })
  // by itself it would go on for a while, beside the next start
  process.once('exit', () => npm.kill('SIGKILL'))
  const [status] = await once(npm, 'close').catch(error => stop(`npm could not be started: ${error.message}`))
  if (status !== 0) stop('The packages could not be installed; what npm says above tells why.')
  // npm doesn't mind a full disk
  if (!isInstalled()) stop('Not all packages could be written. Is the disk full?')
}

endWithNpm()
// what bundles the game would take them for the end of the path
if (/[#?]/.test(project)) stop(`No game can be built in a folder with # or ? in its path: rename ${project}`)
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
