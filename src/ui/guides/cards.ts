import type { Sprite } from '../../engine/view/base/Sprite.ts'
import { Sprite_HardGuideMapThumbnail } from './Sprite_HardGuideMapThumbnail.ts'

/** What a tutorial card teaches, drawn from its upper left corner. */
export type CardClass = new (width: number, height: number) => Sprite

const all = { Sprite_HardGuideMapThumbnail } satisfies Record<string, CardClass>

export type CardName = keyof typeof all

/** By the names that events ask for. */
export const cards: ReadonlyMap<string, CardClass> = new Map<string, CardClass>(Object.entries(all))
