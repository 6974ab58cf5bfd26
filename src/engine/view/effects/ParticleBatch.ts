import type { Matrix } from 'pixi.js'
import { packBytes } from '../base/packBytes.ts'

/** 160 effects of 24 particles. */
const CAPACITY = 4096
/** Place, two axes, shape with age, colour, core. */
export const WORDS = 9

/** The particles of all effects that are drawn together, in the layout of the graphics card. */
export class ParticleBatch {
  count = 0
  readonly floats: Float32Array<ArrayBuffer> = new Float32Array(CAPACITY * WORDS)
  private readonly words = new Uint32Array(this.floats.buffer)
  private matrix!: Matrix
  private tint: readonly number[] = [255, 255, 255, 255]

  /** What follows is placed by `matrix` and multiplied by `tint` (four channels, 0 to 255). */
  begin(matrix: Matrix, tint: readonly number[]): void {
    this.matrix = matrix
    this.tint = tint
  }

  get isFull(): boolean {
    return this.count === CAPACITY
  }

  /** Centre and the two half axes of the next particle. */
  place(x: number, y: number, rightX: number, rightY: number, downX: number, downY: number): void {
    const { a, b, c, d, tx, ty } = this.matrix
    const floats = this.floats
    const at = this.count * WORDS
    floats[at] = a * x + c * y + tx
    floats[at + 1] = b * x + d * y + ty
    floats[at + 2] = a * rightX + c * rightY
    floats[at + 3] = b * rightX + d * rightY
    floats[at + 4] = a * downX + c * downY
    floats[at + 5] = b * downX + d * downY
  }

  paint(
    shape: number,
    age: number,
    r: number,
    g: number,
    b: number,
    alpha: number,
    core: readonly number[],
    additive: boolean,
  ): void {
    const at = this.count * WORDS
    const tint = this.tint
    this.floats[at + 6] = shape + Math.min(age, 0.999)
    this.words[at + 7] = packBytes(
      (r * tint[0]!) / 255,
      (g * tint[1]!) / 255,
      (b * tint[2]!) / 255,
      alpha * tint[3]!,
    )
    this.words[at + 8] = packBytes(
      (core[0]! * tint[0]!) / 255,
      (core[1]! * tint[1]!) / 255,
      (core[2]! * tint[2]!) / 255,
      additive ? 0 : 255,
    )
    this.count++
  }
}
