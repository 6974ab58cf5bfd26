import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createCanvas, loadImage } from '@napi-rs/canvas'
import { expect, test } from 'vitest'
import { creatureFiles } from './creatures.ts'
import { imageFrames } from './frames.ts'
import { tasks } from './tasks.ts'

/** Frames in which something touches the left, right or upper edge: it would look cut off. */
async function cutOff(path: string, columns: number): Promise<number[]> {
  const image = await loadImage(path)
  const canvas = createCanvas(image.width, image.height)
  const pen = canvas.getContext('2d')
  pen.drawImage(image, 0, 0)
  const { data } = pen.getImageData(0, 0, image.width, image.height)
  const width = image.width / columns
  const isSeen = (x: number, y: number) => data[(y * image.width + x) * 4 + 3]! > 0
  const touches = (frame: number) => {
    const left = frame * width
    for (let x = left; x < left + width; x++) if (isSeen(x, 0)) return true
    for (let y = 0; y < image.height; y++) if (isSeen(left, y) || isSeen(left + width - 1, y)) return true
    return false
  }
  return [...Array(columns).keys()].filter(touches)
}

test('the sheets that are drawn are cut as the image-frame table says, and nothing is cut off', async () => {
  const out = await mkdtemp(join(tmpdir(), 'sheets-'))
  const rows = new Map(imageFrames.map(row => [row.key, row]))
  const drawn = tasks.filter(
    ({ name }) => ['tobrel', 'zozuz', 'things'].includes(name) || /^creatures/.test(name),
  )
  expect(drawn.length).toBe(creatureFiles.length + 3)
  const faults: string[] = []
  for (const task of drawn)
    for (const file of await task.run(out)) {
      const key = file.slice('img/characters/'.length, -'.png'.length)
      const row = rows.get(key)
      const { width } = await loadImage(join(out, file))
      const steps = row?.frameSpeedDetail?.length ?? row?.width
      if (!row || width % row.width !== 0 || steps !== row.width) faults.push(`${key}: ${width} wide`)
      // things may fill their frames
      else if (task.name !== 'things')
        for (const frame of await cutOff(join(out, file), row.width))
          faults.push(`${key}: frame ${frame} is cut off`)
    }
  expect(faults).toEqual([])
  await rm(out, { recursive: true })
})
