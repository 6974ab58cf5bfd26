import type { AnimationRecord, Table } from '../../src/engine/model/records.ts'
import type { EffectDescription } from '../../src/engine/view/effects/description.ts'
import { bosses } from './bosses.ts'
import { descriptionOf, recordOf } from './effect.ts'
import { fighting } from './fighting.ts'
import { places } from './places.ts'
import { things } from './things.ts'

/** Every effect of the game. Ids below 400 are spoken for, 400 and up are free. */
const effects = [...fighting, ...things, ...bosses, ...places]

/** What stands in "data/effects.json". */
export function effectTable(): Table<AnimationRecord> {
  const table: Table<AnimationRecord> = [null]
  const free = 1 + Math.max(...effects.flatMap(({ ids }) => ids))
  for (const row of effects) {
    for (const id of row.ids) {
      if (table[id]) throw new Error(`Effect ${id} is described twice: ${free} is free`)
      table[id] = recordOf(row)
    }
  }
  return Array.from(table, record => record ?? null)
}

/** What stands in "effects/effects.json". */
export function effectDescriptions(): Record<string, EffectDescription> {
  return Object.fromEntries(effects.map(row => [row.name, descriptionOf(row)]))
}
