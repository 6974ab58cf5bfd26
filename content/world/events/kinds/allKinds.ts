import type { Kind } from '../commands.ts'
import * as bosses from './bosses.ts'
import * as enemies from './enemies.ts'
import * as parts from './parts.ts'
import * as things from './things.ts'

export const allKinds: readonly Kind[] = [enemies, things, parts, bosses].flatMap(table =>
  Object.values<Kind | Kind[]>(table).flat(),
)
