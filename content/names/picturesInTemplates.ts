import { battleObjects } from '../../src/combatdata/battleObjects.ts'
import type { PictureName } from '../pictures/standIns.ts'

const imageField = /Image$/
const face = { width: 100, height: 104 }
const piece = { width: 12, height: 12 }
const unknown = { width: 48, height: 48 }

/** What fighters, things and shots look like, none twice. They are drawn at half of the size that they have on the map. */
export function picturesInTemplates(): PictureName[] {
  const found = new Map<string, PictureName>()
  const note = (path: string, size: { width: number; height: number }) =>
    found.has(path) || found.set(path, { path, ...size })
  for (const template of battleObjects.values()) {
    const { l, t, r, b } = template.hitRect ?? { l: 0, t: 0, r: 0, b: 0 }
    const body = l + r > 0 ? { width: Math.ceil((l + r) / 2), height: Math.ceil((t + b) / 2) } : unknown
    for (const [field, value] of Object.entries(template))
      if (imageField.test(field) && value) note(`characters/${value}`, body)
    for (const { name } of template.hitCreateFragment ?? []) note(`characters/${name}`, piece)
    for (const name of [template.faceName, template.dangerFaceName]) if (name) note(`ui/${name}`, face)
  }
  return [...found.values()]
}
