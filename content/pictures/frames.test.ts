/*
 * Loads each drawn sheet and holds it against the image-frame table: its width must divide into
 * whole frames, a list of speeds must have one entry per frame, and figures must stay off the side
 * and upper edges. Faults are gathered, so one run names them all.
 */
import { fileURLToPath } from 'node:url'
import { createCanvas, loadImage } from '@napi-rs/canvas'
import { expect, test } from 'vitest'
import { buildContent } from '../build.ts'
import { things } from './figures/things.ts'
import { imageFrames } from './frames.ts'
import { shots } from './shots.ts'

const folder = fileURLToPath(new URL('../../build/content/img/characters/', import.meta.url))

/** What else may fill its frames to their edges. */
const fillsFrames = new Set([...Object.keys(things), ...Object.keys(shots)].map(name => `;${name}`))

test('sheets are cut as the image-frame table says, and nobody is cut off', async () => {
  const { standIns } = await buildContent()
  const missing = new Set(standIns.map(path => path.replace('characters/', '')))
  const drawn = imageFrames.filter(({ key }) => !missing.has(key))
  const faults: string[] = []
  for (const { key, width: columns, frameSpeedDetail } of drawn) {
    const image = await loadImage(`${folder}${key}.png`)
    const width = image.width / columns
    // A sheet that fails here is not searched for cut-off frames, since a wrong width would
    // misplace them.
    if (!Number.isInteger(width) || (frameSpeedDetail && frameSpeedDetail.length !== columns))
      faults.push(`${key}: ${columns} frames in ${image.width} pixels`)
    else if (!fillsFrames.has(key))
      for (let frame = 0; frame < columns; frame++)
        if (isCutOff(image, frame * width, width)) faults.push(`${key}: frame ${frame} is cut off`)
  }
  expect(faults).toEqual([])
  // Guards against passing because hardly any sheet was looked at.
  expect(drawn.length).toBeGreaterThan(300)
})

/** Whether something touches the left, right or upper edge of a frame. */
function isCutOff(image: Awaited<ReturnType<typeof loadImage>>, left: number, width: number): boolean {
  // Shifting the sheet by left brings the wanted frame to x = 0; its neighbours fall outside the
  // canvas.
  const canvas = createCanvas(width, image.height)
  const pen = canvas.getContext('2d')
  pen.drawImage(image, -left, 0)
  const isTouched = (x: number, width: number, height: number) =>
    pen.getImageData(x, 0, width, height).data.some((value, i) => i % 4 === 3 && value > 0)
  return isTouched(0, width, 1) || isTouched(0, 1, image.height) || isTouched(width - 1, 1, image.height)
}
