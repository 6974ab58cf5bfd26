import { type EmitterDescription, SHAPES } from './description.ts'
import type { ParticleBatch } from './ParticleBatch.ts'

const RADIANS = Math.PI / 180

/** Chance for all effects: same place in the list, same particle. So an effect needs no memory of its particles. */
const CHANCES = Float32Array.from({ length: 1024 }, (_, i) => {
  const x = Math.sin(i * 12.9898 + 78.233) * 43758.5453
  return x - Math.floor(x)
})

function chance(seed: number): number {
  return CHANCES[seed & 1023]!
}

/**
 * What a description may leave out. The rest stands here only so that all emitters have their members in one order:
 * drawing them is ten times as quick.
 */
const usual: Required<EmitterDescription> = {
  shape: 'ring',
  life: 0,
  size: [0, 0],
  colour: ['', ''],
  core: '',
  alpha: [1, 1],
  blend: 'normal',
  from: 0,
  number: 1,
  interval: 0,
  place: [0, 0],
  area: [0, 0],
  radius: 0,
  orbit: 0,
  speed: 0,
  brake: 0,
  direction: 0,
  spread: 0,
  gravity: 0,
  stretch: 1,
  turn: 0,
  spin: 0,
  along: false,
  age: [0, 1],
}

/** Where a particle stands is reckoned from its age alone: pausing, speed and replay cost nothing. */
export class Emitter {
  private readonly traits: Required<EmitterDescription>
  private readonly shape: number
  private readonly colour: [number[], number[]]
  private readonly core: number[]

  constructor(description: EmitterDescription) {
    const { shape, colour, core = colour[0] } = description
    this.traits = { ...usual, ...description }
    this.shape = SHAPES.indexOf(shape)
    this.colour = [channels(colour[0]), channels(colour[1])]
    this.core = channels(core)
  }

  /** The step after which the last particle is gone. */
  get end(): number {
    const { from, number, interval, life } = this.traits
    return from + (number - 1) * interval + life
  }

  /** Adds the particles alive at `time`. `loop` is the length of a round, 0 for an effect that runs once. */
  draw(batch: ParticleBatch, time: number, loop: number, seed: number): void {
    const { from, number, interval, life } = this.traits
    for (let i = 0; i < number; i++) {
      let age = time - from - i * interval
      if (age < 0) continue
      let round = 0
      if (loop > 0) {
        round = Math.floor(age / loop)
        age -= round * loop
      }
      if (age < life && !batch.isFull) this.drawOne(batch, i, age, seed + i * 7 + round * 131)
    }
  }

  private drawOne(batch: ParticleBatch, index: number, age: number, seed: number): void {
    const { traits } = this
    const progress = age / traits.life
    const spread = traits.spread * ((index + chance(seed)) / traits.number - 0.5)
    const heading = (traits.direction + traits.orbit * age + spread) * RADIANS
    const speed = traits.speed * (0.6 + 0.4 * chance(seed + 1))
    const way = traits.radius + speed * age * (1 - (traits.brake * progress) / 2)
    const x = traits.place[0] + (chance(seed + 2) - 0.5) * traits.area[0] + Math.cos(heading) * way
    const fall = (traits.gravity * age * age) / 2
    const y = traits.place[1] + (chance(seed + 3) - 0.5) * traits.area[1] + Math.sin(heading) * way + fall
    const share = traits.number > 1 ? 0.75 + 0.25 * chance(seed + 4) : 1
    const size = (between(traits.size, progress) * share) / 2
    const angle = (traits.turn + traits.spin * age) * RADIANS + (traits.along ? heading : 0)
    const dx = Math.cos(angle) * size
    const dy = Math.sin(angle) * size
    const [r, g, b] = this.colour[0] as [number, number, number]
    const [r2, g2, b2] = this.colour[1] as [number, number, number]
    batch.place(x, y, dx * traits.stretch, dy * traits.stretch, -dy, dx)
    batch.paint(
      this.shape,
      between(traits.age, progress),
      r + (r2 - r) * progress,
      g + (g2 - g) * progress,
      b + (b2 - b) * progress,
      between(traits.alpha, progress),
      this.core,
      traits.blend === 'add',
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
