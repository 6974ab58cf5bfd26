import { ViewContainer } from 'pixi.js'
import './EffectPipe.ts'
import type { ParticleBatch } from './ParticleBatch.ts'
import type { ParticleEffect } from './ParticleEffect.ts'

const tinted: [number, number, number, number] = [0, 0, 0, 0]

/** A playing effect in the display tree. */
export class EffectView extends ViewContainer {
  override readonly renderPipeId = 'effect'
  override readonly batched = false
  effect: ParticleEffect | null = null

  constructor() {
    super({})
  }

  /** Particles may fly anywhere, and nobody asks how far. */
  protected override updateBounds(): void {
    this._bounds.set(0, 0, 0, 0)
  }

  drawInto(batch: ParticleBatch): void {
    const effect = this.effect
    if (!effect?.exists) return
    const [r, g, b, a] = effect.colour
    tinted[0] = r
    tinted[1] = g
    tinted[2] = b
    tinted[3] = a * this.groupAlpha
    batch.begin(this.groupTransform, tinted)
    effect.draw(batch)
  }
}
