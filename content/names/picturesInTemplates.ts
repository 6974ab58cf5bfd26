/*
 * Derives picture names and sizes from the battle templates instead of from a list kept by hand.
 * For one template it gathers looks, fragments and faces, and the looks get their size from the
 * hit rectangle. The lists of all templates then run into one table by path, where the first entry
 * wins. The order of templates, and of the three groups within one, therefore decides the size of
 * a picture that is named more than once.
 */
import { battleObjects } from '../../src/combatdata/battleObjects.ts'
import type { BattleObjectTemplate } from '../../src/combatdata/templates/template.ts'
import type { PictureName } from '../pictures/standIns.ts'

/**
 * Tested against field names, not values: a new template field ending in "Image" is picked up
 * without a change here.
 */
const imageField = /Image$/
const face = { width: 100, height: 104 }
const piece = { width: 12, height: 12 }
const unknown = { width: 48, height: 48 }

/** What fighters, things and shots look like, none twice. They are drawn at half of the size that they have on the map. */
export function picturesInTemplates(): PictureName[] {
  const found = new Map<string, PictureName>()
  // Two templates may share a picture but differ in `hitRect`, so a later one must not overwrite
  // the size already found.
  for (const template of battleObjects.values())
    for (const picture of picturesOf(template)) if (!found.has(picture.path)) found.set(picture.path, picture)
  return [...found.values()]
}

export function picturesOf(template: BattleObjectTemplate): PictureName[] {
  // The four numbers are distances from a point inside the rectangle, so width is l + r and height
  // is t + b, not a difference.
  const { l, t, r, b } = template.hitRect ?? { l: 0, t: 0, r: 0, b: 0 }
  // Rounded up to whole pixels: l 20, r 21, t 50 and b 10 give 21 by 30. Without a rectangle, or
  // with one of no width, the size is that of `unknown`.
  const body = l + r > 0 ? { width: Math.ceil((l + r) / 2), height: Math.ceil((t + b) / 2) } : unknown
  const looks = Object.entries(template).flatMap(([field, value]) =>
    imageField.test(field) && value ? [{ path: `characters/${value}`, ...body }] : [],
  )
  const pieces = (template.hitCreateFragment ?? []).map(({ name }) => ({
    path: `characters/${name}`,
    ...piece,
  }))
  const faces = [template.faceName, template.dangerFaceName].flatMap(name =>
    name ? [{ path: `ui/${name}`, ...face }] : [],
  )
  // Looks come first, so a path that is also a fragment keeps the size of the body.
  return [...looks, ...pieces, ...faces]
}
