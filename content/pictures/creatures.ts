/** Each file in `creatures/` holds a creature, or a few that belong together: whatever it exports. */
import { readdirSync } from 'node:fs'
import type { CreatureSheet } from './creatures/kits/creature.ts'

/**
 * Read once, when this module loads, from the folder beside it and not from the working directory.
 * The filter also drops the folder `kits`, and sorting makes the order independent of the file
 * system.
 */
export const creatureFiles = readdirSync(new URL('creatures/', import.meta.url))
  .filter(file => file.endsWith('.ts'))
  .map(file => file.replace('.ts', ''))
  .sort()

/**
 * Flattens every export into pairs of name and sheet, so a creature file must export nothing but
 * such records. An exported colour string would be split into its characters and fail later at
 * `draw`; that is why colours and helpers there stay unexported.
 */
export async function creaturesOf(file: string): Promise<[name: string, sheet: CreatureSheet][]> {
  const creatures: Record<string, Record<string, CreatureSheet>> = await import(`./creatures/${file}.ts`)
  return Object.values(creatures).flatMap(Object.entries)
}

/**
 * The canvas is loaded on call, so listing the files alone doesn't load it. All sheets of the file
 * are drawn before any is saved, and names must differ within a file, since they become keys of
 * one object.
 */
export async function drawCreatures(out: string, file: string): Promise<string[]> {
  const { save } = await import('./kit/canvas.ts')
  const sheets = await creaturesOf(file)
  return save(out, Object.fromEntries(sheets.map(([name, sheet]) => [`characters/;${name}`, sheet.draw()])))
}
