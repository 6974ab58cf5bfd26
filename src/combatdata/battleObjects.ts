import * as bosses from './templates/bosses.ts'
import * as enemies from './templates/enemies.ts'
import { people } from './templates/people.ts'
import * as shots from './templates/shots.ts'
import type { BattleObjectTemplate, Templates } from './templates/template.ts'
import * as things from './templates/things.ts'

export const templateTables: readonly Templates[] = [
  people,
  ...[enemies, bosses, things, shots].flatMap(Object.values<Templates>),
]

/** All templates in the order of their ids. Own ones have 500 and the number of their behaviour. */
export const battleObjects: ReadonlyMap<number, BattleObjectTemplate> = new Map(
  templateTables
    .flatMap(table => Object.entries(table).map(([id, template]) => [Number(id), template] as const))
    .sort(([a], [b]) => a - b),
)

/** Ids of those that somebody sets loose, or that lie about. */
export const looseTemplates: readonly number[] = [things, shots]
  .flatMap(Object.values<Templates>)
  .flatMap(table => Object.keys(table).map(Number))
