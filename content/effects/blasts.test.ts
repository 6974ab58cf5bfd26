import { expect, test, vi } from 'vitest'
import * as spawned from '../../src/behaviors/spawned.ts'
import type { EffectDescription } from '../../src/engine/view/effects/description.ts'
import { Game_CommonBoom } from '../../src/spawned/Game_CommonBoom.ts'
import { beginArena, join } from '../../src/statem/testing/arena.ts'
import { effectDescriptions, effectTable } from './table.ts'

type Blast = new () => Game_CommonBoom
const blasts = Object.entries(spawned).filter(([, { prototype }]) => prototype instanceof Game_CommonBoom)
const [records, descriptions] = [effectTable(), effectDescriptions()]

/** The radius of the largest ring at this step; 0 if there is none. */
function widestRing({ emitters }: EffectDescription, step: number): number {
  const radii = emitters
    .filter(({ shape, from = 0, life }) => shape === 'ring' && step >= from && step < from + life)
    .map(({ from = 0, life, size: [start, end] }) => (start + ((end - start) * (step - from)) / life) / 2)
  return Math.max(0, ...radii)
}

test.each(blasts)('the rim of %s is as wide as it strikes, in every step', (_name, Kind) => {
  const run = beginArena()
  const blast = join(new (Kind as Blast)(), 1000, 500)
  const shows = vi.spyOn(blast, 'requestAnimation')
  const strikes = vi.spyOn(blast, 'bodyAttackHit')
  const struck: number[] = []
  const drawn: number[] = []
  for (let step = 1; !blast.isRemove(); step++) {
    strikes.mockClear()
    run.step()
    if (strikes.mock.calls.length === 0) continue
    const [id, { scale = 1 } = {}] = shows.mock.calls[0]!
    struck.push(Math.max(...blast.vertices!.map(({ x, y }) => Math.hypot(x, y))))
    drawn.push(widestRing(descriptions[records[id]!.effectName]!, step) * scale)
  }
  const nearEnough = 0.12 * Math.max(...struck)
  expect(struck.length).toBeGreaterThan(5)
  expect(struck.filter((radius, i) => Math.abs(radius - drawn[i]!) > nearEnough)).toEqual([])
})
