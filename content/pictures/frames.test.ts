import { mkdtemp, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { imageFrames } from './frames.ts'
import { tasks } from './tasks.ts'

test('the sheets that are drawn are cut as the image-frame table says', async () => {
  const out = await mkdtemp(join(tmpdir(), 'sheets-'))
  const rows = new Map(imageFrames.map(row => [row.key, row]))
  const names = ['zozuz', 'cats', 'things']
  const files = (
    await Promise.all(tasks.filter(task => names.includes(task.name)).map(task => task.run(out)))
  ).flat()
  for (const file of files) {
    const key = file.slice('img/characters/'.length, -'.png'.length)
    const row = rows.get(key)
    expect(row, key).toBeDefined()
    const width = (await readFile(join(out, file))).readUInt32BE(16)
    expect(width % row!.width, key).toBe(0)
    if (row!.frameSpeedDetail) expect(row!.frameSpeedDetail, key).toHaveLength(row!.width)
  }
  expect(files.length).toBeGreaterThan(100)
  await rm(out, { recursive: true })
})
