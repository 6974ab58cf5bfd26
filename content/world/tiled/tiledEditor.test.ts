import { spawnSync } from 'node:child_process'
import { mkdtemp, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { places } from '../events/maps.ts'
import { tiledFile, tiledSource } from '../files.ts'
import { gameMap } from './gameMap.ts'
import { readGameMap } from './solids.ts'

/** Without a window. */
const tiled = (...args: string[]) =>
  spawnSync('tiled', args, { env: { ...process.env, QT_QPA_PLATFORM: 'offscreen' }, encoding: 'utf8' })

test.skipIf(tiled('--version').status !== 0)(
  'maps come out of the Tiled editor as the same game',
  async () => {
    const folder = await mkdtemp(join(tmpdir(), 'tiled-'))
    onTestFinished(() => rm(folder, { recursive: true }))
    for (const id of Object.keys(places)) {
      const saved = join(folder, `${id}.tmx`)
      const { status, stderr } = tiled('--export-map', 'tmx', tiledFile(id), saved)
      expect(status, stderr).toBe(0)
      const played = (source: string) => readGameMap(gameMap(source))
      expect(played(await readFile(saved, 'utf8')), `map ${id}`).toEqual(played(await tiledSource(id)))
    }
  },
)
