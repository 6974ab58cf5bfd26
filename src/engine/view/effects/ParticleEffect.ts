import type { EffectDescription } from './description.ts'
import { Emitter } from './Emitter.ts'
import type { ParticleBatch } from './ParticleBatch.ts'

/** An effect file, ready to be played any number of times. */
export class EffectFile {
  readonly emitters: Emitter[]
  /** Length of a round; 0 for an effect that ends by itself. */
  readonly loop: number
  readonly end: number

  constructor(description: EffectDescription) {
    this.emitters = description.emitters.map(emitter => new Emitter(emitter))
    this.loop = description.loop ? description.length : 0
    this.end = Math.max(...this.emitters.map(emitter => emitter.end))
  }
}

let played = 0

/** One playing effect: the handle by which its owner steers it. */
export class ParticleEffect {
  exists = true
  paused = false
  speed = 1
  /** Four channels, 0 to 255. */
  colour: [number, number, number, number] = [255, 255, 255, 255]
  private time = 0
  private readonly file: EffectFile
  private readonly seed = played++ * 37

  constructor(file: EffectFile) {
    this.file = file
  }

  step(): void {
    if (this.paused) return
    this.time += this.speed
    if (this.file.loop === 0 && this.time >= this.file.end) this.exists = false
  }

  stop(): void {
    this.exists = false
  }

  draw(batch: ParticleBatch): void {
    const { emitters, loop } = this.file
    for (const emitter of emitters) emitter.draw(batch, this.time, loop, this.seed)
  }
}
