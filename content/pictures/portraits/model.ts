import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { type Picture, save, soft } from '../kit/canvas.ts'
import type { Part, Portrait } from './parts.ts'

/** Values over time, in steps: [step, value]. Shifts, turns (radians) and sizes are added to how the layer rests. */
export type Track = [step: number, value: number][]
export type Property = 'x' | 'y' | 'rotation' | 'scaleX' | 'scaleY' | 'alpha'
export interface Motion {
  duration: number
  loop: boolean
  layers: Record<string, Partial<Record<Property, Track>>>
}

/** The whole portrait as it rests, for places that show a plain picture. */
export function flatten(portrait: Portrait, scale = 1, hide: string[] = [], show: string[] = []): Picture {
  const { width, height, above, parts } = portrait
  return soft(width * scale, height * scale, pen => {
    pen.scale(scale, scale)
    pen.translate(0, above)
    for (const part of parts)
      if ((!part.hidden || show.includes(part.name)) && !hide.includes(part.name)) part.paint(pen)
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

const round = (value: number) => Math.round(value * 1000) / 1000

/**
 * Writes a layered model: its pictures, its description and its motions. A layer's anchor stands at (x, y) in the model,
 * or from its parent's anchor; it moves with its parent. Later layers lie over earlier ones.
 */
export async function saveModel(
  out: string,
  name: string,
  { width, height, above, parts }: Portrait,
  scale: number,
  motions: Record<string, Motion>,
): Promise<string[]> {
  const folder = `live2d/${name}`
  const files: string[] = []
  const byName = new Map(parts.map(part => [part.name, part]))
  const pivotOf = (part?: Part): [number, number] => [part!.pivot[0], part!.pivot[1] + above]
  const layers = []
  for (const part of parts) {
    const whole = soft(width * scale, height * scale, pen => {
      pen.scale(scale, scale)
      pen.translate(0, above)
      part.paint(pen)
    })
    const box = bounds(whole)
    const picture = soft(box.width, box.height, pen => pen.drawImage(whole, -box.left, -box.top))
    files.push(...(await save(out, { [`${folder}/${part.name}`]: picture })))
    const [x, y] = pivotOf(part)
    const [fromX, fromY] = part.parent ? pivotOf(byName.get(part.parent)) : [0, 0]
    layers.push({
      name: part.name,
      picture: `${part.name}.png`,
      x: round((x - fromX) * scale),
      y: round((y - fromY) * scale),
      anchorX: round((x * scale - box.left) / box.width),
      anchorY: round((y * scale - box.top) / box.height),
      ...(part.parent ? { parent: part.parent } : {}),
      ...(part.hidden ? { alpha: 0 } : {}),
    })
  }
  const write = async (file: string, data: unknown) => {
    await writeFile(join(out, 'img', folder, file), JSON.stringify(data))
    files.push(`img/${folder}/${file}`)
  }
  await mkdir(join(out, 'img', folder), { recursive: true })
  await write(`${name}.model3.json`, {
    width: round(width * scale),
    height: round(height * scale),
    layers,
    Motions: Object.keys(motions),
  })
  for (const [motion, data] of Object.entries(motions)) await write(`${motion}.motion3.json`, data)
  return files
}
