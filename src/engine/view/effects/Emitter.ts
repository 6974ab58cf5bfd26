import { DEG_TO_RAD } from 'pixi.js'
import { type EmitterDescription, SHAPES } from './description.ts'
import type { ParticleBatch } from './ParticleBatch.ts'

/** Chance for all effects: same place in the list, same particle. So an effect needs no memory of its particles. */
const CHANCES = Float32Array.from({ length: 1024 }, (_, i) => {
  const x = Math.sin(i * 12.9898 + 78.233) * 43758.5453
  return x - Math.floor(x)
})

function chance(seed: number): number {
  return CHANCES[seed & 1023]!
}

/** Where a particle stands is reckoned from its age alone: pausing, speed and replay cost nothing. */
export class Emitter {
  readonly shape: number
  readonly life: number
  readonly from: number
  readonly number: number
  readonly interval: number
  readonly additive: boolean
  private readonly size: [number, number]
  private readonly alpha: [number, number]
  private readonly colour: [number[], number[]]
  private readonly core: number[]
  private readonly place: [number, number]
  private readonly area: [number, number]
  private readonly radius: number
  private readonly orbit: number
  private readonly speed: number
  private readonly brake: number
  private readonly direction: number
  private readonly spread: number
  private readonly gravity: number
  private readonly stretch: number
  private readonly turn: number
  private readonly spin: number
  private readonly along: boolean
  private readonly age: [number, number]

  constructor(from: EmitterDescription) {
    this.shape = SHAPES.indexOf(from.shape)
    this.life = from.life
    this.from = from.from ?? 0
    this.number = from.number ?? 1
    this.interval = from.interval ?? 0
    this.additive = from.blend === 'add'
    this.size = from.size
    this.alpha = from.alpha ?? [1, 1]
    this.colour = [channels(from.colour[0]), channels(from.colour[1])]
    this.core = channels(from.core ?? from.colour[0])
    this.place = from.place ?? [0, 0]
    this.area = from.area ?? [0, 0]
    this.radius = from.radius ?? 0
    this.orbit = (from.orbit ?? 0) * DEG_TO_RAD
    this.speed = from.speed ?? 0
    this.brake = from.brake ?? 0
    this.direction = (from.direction ?? 0) * DEG_TO_RAD
    this.spread = (from.spread ?? 0) * DEG_TO_RAD
    this.gravity = from.gravity ?? 0
    this.stretch = from.stretch ?? 1
    this.turn = (from.turn ?? 0) * DEG_TO_RAD
    this.spin = (from.spin ?? 0) * DEG_TO_RAD
    this.along = from.along ?? false
    this.age = from.age ?? [0, 1]
  }

  /** The step after which the last particle is gone. */
  get end(): number {
    return this.from + (this.number - 1) * this.interval + this.life
  }

  /** Adds the particles alive at `time`. `loop` is the length of a round, 0 for an effect that runs once. */
  draw(batch: ParticleBatch, time: number, loop: number, seed: number): void {
    for (let i = 0; i < this.number; i++) {
      let age = time - this.from - i * this.interval
      if (age < 0) continue
      let round = 0
      if (loop > 0) {
        round = Math.floor(age / loop)
        age -= round * loop
      }
      if (age < this.life && !batch.isFull) this.drawOne(batch, i, age, seed + i * 7 + round * 131)
    }
  }

  private drawOne(batch: ParticleBatch, index: number, age: number, seed: number): void {
    const progress = age / this.life
    const heading =
      this.direction + this.orbit * age + this.spread * ((index + chance(seed)) / this.number - 0.5)
    const way =
      this.radius + this.speed * (0.6 + 0.4 * chance(seed + 1)) * age * (1 - (this.brake * progress) / 2)
    const x = this.place[0] + (chance(seed + 2) - 0.5) * this.area[0] + Math.cos(heading) * way
    const y =
      this.place[1] +
      (chance(seed + 3) - 0.5) * this.area[1] +
      Math.sin(heading) * way +
      (this.gravity * age * age) / 2
    const size = (between(this.size, progress) * (this.number > 1 ? 0.75 + 0.25 * chance(seed + 4) : 1)) / 2
    const angle = this.turn + this.spin * age + (this.along ? heading : 0)
    const dx = Math.cos(angle) * size
    const dy = Math.sin(angle) * size
    const [r, g, b] = this.colour[0] as [number, number, number]
    const [r2, g2, b2] = this.colour[1] as [number, number, number]
    batch.place(x, y, dx * this.stretch, dy * this.stretch, -dy, dx)
    batch.paint(
      this.shape,
      between(this.age, progress),
      r + (r2 - r) * progress,
      g + (g2 - g) * progress,
      b + (b2 - b) * progress,
      between(this.alpha, progress),
      this.core,
      this.additive,
    )
  }
}

function between(span: [number, number], progress: number): number {
  return span[0] + (span[1] - span[0]) * progress
}

function channels(colour: string): number[] {
  const value = Number.parseInt(colour.slice(1), 16)
  return [value >> 16, (value >> 8) & 255, value & 255]
}
