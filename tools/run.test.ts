import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { cp, mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { projectFolder } from './lib/project.ts'

let folder: string
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'run-'))
  onTestFinished(() => rm(folder, { recursive: true }))
  for (const file of ['tools/run.mjs', 'tools/lib/runTool.mjs', 'content/alone.mjs'])
    await cp(join(projectFolder, file), join(folder, file))
  await mkdir(join(folder, 'node_modules'))
  await writeFile(join(folder, 'package.json'), '{}')
  await lock('package-lock.json', {})
})

const lock = (file: string, packages: object) =>
  writeFile(join(folder, file), JSON.stringify({ lockfileVersion: 3, packages: { '': {}, ...packages } }))

const start = () =>
  spawnSync(process.execPath, [join(folder, 'tools/run.mjs'), 'any.ts'], { encoding: 'utf8' })

test('what an installation that was stopped has left is not taken for whole packages', async () => {
  const half = join(folder, 'node_modules/.half')
  await mkdir(half)
  start()
  expect(existsSync(half)).toBe(false)
})

test('packages that were copied from another system are installed anew', async () => {
  const native = { version: '1.0.0', optional: true, os: [process.platform], cpu: [process.arch] }
  const foreign = { ...native, os: ['elsewhere'] }
  await lock('node_modules/.package-lock.json', {})
  await lock('package-lock.json', { 'node_modules/foreign': foreign })
  expect(start().stdout).toBe('')
  await lock('package-lock.json', { 'node_modules/foreign': foreign, 'node_modules/native': native })
  expect(start().stdout).toContain('Installing packages')
})
