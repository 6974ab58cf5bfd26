import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { ModelFile, ModelLayer, Motion } from '../../../src/engine/view/layered/LayeredModel.ts'
import { type Picture, save, soft } from '../kit/canvas.ts'
import type { Part, Portrait } from './parts.ts'

/** The whole portrait in one picture, with the layers that may change as given. */
export function flatten(
  { width, height, above, parts }: Portrait,
  scale = 1,
  faces: ReadonlyMap<string, boolean> = new Map(),
): Picture {
  const hidden = new Set<string>()
  for (const { name, parent = '', hidden: rests } of parts)
    if (hidden.has(parent) || !(faces.get(name) ?? !rests)) hidden.add(name)
  return soft(width * scale, height * scale, pen => {
    pen.scale(scale, scale)
    pen.translate(0, above)
    for (const part of parts) if (!hidden.has(part.name)) part.paint?.(pen)
  })
}

/** The smallest box that holds a layer. */
function bounds(picture: Picture) {
  const { width, height } = picture
  const pixels = new Uint32Array(picture.getContext('2d').getImageData(0, 0, width, height).data.buffer)
  let left = width
  let top = height
  let right = 0
  let bottom = 0
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      if (pixels[y * width + x] === 0) continue
      left = Math.min(left, x)
      right = Math.max(right, x + 1)
      top = Math.min(top, y)
      bottom = Math.max(bottom, y + 1)
    }
  return { left, top, width: right - left, height: bottom - top }
}

const whole = (value: number) => Math.round(value * 100) / 100

/** Without the layers that this figure lacks. */
const fitting = ({ length, tracks }: Motion, parts: Part[]): Motion => ({
  length,
  tracks: tracks.filter(({ layer }) => parts.some(({ name }) => name === layer)),
})

/** Writes a layered figure: its pictures, and how they lie and move. */
export async function saveModel(
  out: string,
  name: string,
  { width, height, above, parts }: Portrait,
  scale: number,
  motions: Record<string, Motion>,
): Promise<string[]> {
  const folder = `live2d/${name}`
  const pictures: Record<string, Picture> = {}
  const layers = parts.map(({ name: layer, parent, hidden, pivot: [pivotX, pivotY], paint }): ModelLayer => {
    const pivot: [number, number] = [whole(pivotX * scale), whole((pivotY + above) * scale)]
    const more = { ...(parent && { on: parent }), ...(hidden && { hidden }) }
    if (!paint) return { name: layer, picture: '', x: pivot[0], y: pivot[1], ...more }
    const all = soft(width * scale, height * scale, pen => {
      pen.scale(scale, scale)
      pen.translate(0, above)
      paint(pen)
    })
    const box = bounds(all)
    pictures[`${folder}/${layer}`] = soft(box.width, box.height, pen =>
      pen.drawImage(all, -box.left, -box.top),
    )
    return { name: layer, picture: layer, x: box.left, y: box.top, pivot, ...more }
  })
  const model: ModelFile = {
    width: whole(width * scale),
    height: whole(height * scale),
    layers,
    Motions: Object.keys(motions),
  }
  const files: Record<string, object> = { [`img/${folder}/${name}.model3.json`]: model }
  for (const [motion, record] of Object.entries(motions))
    files[`img/${folder}/${motion}.motion3.json`] = fitting(record, parts)
  await mkdir(join(out, 'img', folder), { recursive: true })
  for (const [file, content] of Object.entries(files))
    await writeFile(join(out, file), JSON.stringify(content))
  return [...Object.keys(files), ...(await save(out, pictures))]
}
