import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { cp, mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { projectFolder } from './lib/project.ts'

test('what an installation that was stopped has left is not taken for whole packages', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'run-'))
  try {
    for (const file of ['tools/run.mjs', 'content/alone.mjs'])
      await cp(join(projectFolder, file), join(folder, file))
    await writeFile(join(folder, 'package.json'), '{}')
    await writeFile(join(folder, 'package-lock.json'), '{ "lockfileVersion": 3, "packages": { "": {} } }')
    const half = join(folder, 'node_modules/.half')
    await mkdir(half, { recursive: true })
    spawnSync(process.execPath, [join(folder, 'tools/run.mjs'), 'any.ts'])
    expect(existsSync(half)).toBe(false)
  } finally {
    await rm(folder, { recursive: true })
  }
})
