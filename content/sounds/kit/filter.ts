export type FilterKind = 'low' | 'high' | 'band'

/** A second-order filter whose frequency may move while it runs. `band` keeps the strength at its centre. */
export class Filter {
  private readonly kind: FilterKind
  private readonly rate: number
  private readonly quality: number
  private b0 = 0
  private b1 = 0
  private b2 = 0
  private a1 = 0
  private a2 = 0
  private x1 = 0
  private x2 = 0
  private y1 = 0
  private y2 = 0

  constructor(kind: FilterKind, rate: number, frequency: number, quality = Math.SQRT1_2) {
    this.kind = kind
    this.rate = rate
    this.quality = quality
    this.tune(frequency)
  }

  tune(frequency: number): void {
    const angle = 2 * Math.PI * Math.min(frequency / this.rate, 0.49)
    const cos = Math.cos(angle)
    const alpha = Math.sin(angle) / (2 * this.quality)
    const scale = 1 / (1 + alpha)
    if (this.kind === 'band') {
      this.b0 = alpha * scale
      this.b1 = 0
      this.b2 = -alpha * scale
    } else {
      const side = this.kind === 'low' ? 1 - cos : 1 + cos
      this.b0 = (side / 2) * scale
      this.b1 = (this.kind === 'low' ? side : -side) * scale
      this.b2 = this.b0
    }
    this.a1 = -2 * cos * scale
    this.a2 = (1 - alpha) * scale
  }

  step(input: number): number {
    const output =
      this.b0 * input + this.b1 * this.x1 + this.b2 * this.x2 - this.a1 * this.y1 - this.a2 * this.y2
    this.x2 = this.x1
    this.x1 = input
    this.y2 = this.y1
    this.y1 = output
    return output
  }
}

export function filtered(samples: Float32Array, filter: Filter): Float32Array {
  return samples.map(sample => filter.step(sample))
}
