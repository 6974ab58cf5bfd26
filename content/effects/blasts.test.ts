import { expect, test, vi } from 'vitest'
import * as spawned from '../../src/behaviors/spawned.ts'
import { ParticleBatch, WORDS } from '../../src/engine/view/effects/ParticleBatch.ts'
import { EffectFile, ParticleEffect } from '../../src/engine/view/effects/ParticleEffect.ts'
import { Game_CommonBoom } from '../../src/spawned/Game_CommonBoom.ts'
import { beginArena, join } from '../../src/statem/testing/arena.ts'
import { effectDescriptions, effectTable } from './table.ts'

type Blast = new () => Game_CommonBoom
const blasts = Object.entries(spawned).filter(([, { prototype }]) => prototype instanceof Game_CommonBoom)
const [records, descriptions] = [effectTable(), effectDescriptions()]
const still = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 } as never

/** Half of the largest ring that the effect shows now. */
function widestRing(effect: ParticleEffect): number {
  const batch = new ParticleBatch()
  batch.begin(still, [255, 255, 255, 255])
  effect.draw(batch)
  const sizes = Array.from({ length: batch.count }, (_, i) => {
    const [, , x = 0, y = 0, , , shape = 0] = batch.floats.subarray(i * WORDS)
    return shape < 1 ? Math.hypot(x, y) : 0
  })
  return Math.max(0, ...sizes)
}

test.each(blasts)('%s strikes nobody whom its rim has not reached, in no step', (_name, Kind) => {
  const run = beginArena()
  const blast = join(new (Kind as Blast)(), 1000, 500)
  const shows = vi.spyOn(blast, 'requestAnimation')
  const strikes = vi.spyOn(blast, 'bodyAttackHit')
  const drawn: number[] = []
  const struck: number[] = []
  let effect: ParticleEffect | undefined
  while (!blast.isRemove()) {
    strikes.mockClear()
    run.step()
    const [id, { scale = 1 } = {}] = shows.mock.calls[0]!
    effect ??= new ParticleEffect(new EffectFile(descriptions[records[id]!.effectName]!))
    effect.step()
    if (strikes.mock.calls.length === 0) continue
    struck.push(Math.max(...blast.vertices!.map(({ x, y }) => Math.hypot(x, y))))
    drawn.push(effect.exists ? widestRing(effect) * scale : 0)
  }
  const nearEnough = 0.12 * Math.max(...struck)
  expect(struck.length).toBeGreaterThan(5)
  expect(struck.filter((radius, i) => Math.abs(radius - drawn[i]!) > nearEnough)).toEqual([])
})
