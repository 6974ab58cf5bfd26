import type { AnimationRecord } from '../../src/engine/model/records.ts'
import type { EffectDescription } from '../../src/engine/view/effects/description.ts'
import type { Part } from './shapes.ts'

export interface EffectRow {
  /** One file may serve several ids. */
  ids: number[]
  name: string
  /** In steps; scripts wait as long. */
  length: number
  parts: Part[]
  more: Partial<AnimationRecord>
}

export function once(
  ids: number | number[],
  name: string,
  length: number,
  parts: Part[],
  more: Partial<AnimationRecord> = {},
): EffectRow {
  return { ids: [ids].flat(), name, length, parts, more }
}

/** What is heard with it, so many steps after it began. */
export const heard = (name: string, pitch = 100, frame = 0): Partial<AnimationRecord> => ({
  soundTimings: [{ frame, se: { name, volume: 90, pitch, pan: 0 } }],
})

export function loops(
  ids: number | number[],
  name: string,
  length: number,
  parts: Part[],
  more: Partial<AnimationRecord> = {},
): EffectRow {
  return once(ids, name, length, parts, { ...more, loop: true })
}

export function descriptionOf({ length, parts, more }: EffectRow): EffectDescription {
  const loop = more.loop ?? false
  return { length, ...(loop && { loop }), emitters: parts.map(part => part(length, loop)) }
}

export function recordOf({ name, length, more }: EffectRow): AnimationRecord {
  return {
    effectName: name,
    scale: 100,
    speed: 100,
    soundTimings: [],
    rotation: [0, 0, 0],
    offset: [0, 0],
    flashes: [],
    frames: length,
    ...more,
  }
}
