/**
 * Runs a TypeScript tool: `node tools/run.mjs FILE [args]`. Everything that `npm run` starts comes through here, so
 * that it works from a fresh clone: packages that are missing or older than the lock file are installed first.
 */
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { dirname, join, resolve } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'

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

function install() {
  console.log('Installing packages; this takes a minute, and only when they have changed ...')
  const args = ['install', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error']
  const viaNpm = process.env.npm_execpath?.endsWith('npm-cli.js')
  const [command, first] = viaNpm ? [process.execPath, [process.env.npm_execpath]] : ['npm', []]
  const { status, error } = spawnSync(command, [...first, ...args], {
    cwd: project,
    stdio: 'inherit',
    shell: !viaNpm && process.platform === 'win32',
  })
  if (error) stop(`npm could not be started: ${error.message}`)
  if (status !== 0) stop('The packages could not be installed; what npm says above tells why.')
}

requireNode()
if (!isInstalled()) install()
const [file, ...rest] = process.argv.slice(2)
if (!file) stop('Which file? node tools/run.mjs FILE [args]')
const path = resolve(file)
process.argv.splice(1, Infinity, path, ...rest)
await import('tsx')
await import(pathToFileURL(path).href)
