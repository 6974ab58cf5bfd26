import { approach, approachAll } from './approach.ts'

/** What of a picture can change evenly over some steps. */
export interface PictureLook {
  x: number
  y: number
  /** Percent. */
  scale: number
  opacity: number
  /** Degrees. */
  angle: number
  /** Red, green, blue -255 to 255, grey 0 to 255. */
  tone: number[]
}

export interface PictureChange extends Partial<PictureLook> {
  /** 0 top left, 1 centre: at once. */
  origin?: number
  /** At once. */
  blendMode?: number
}

/** Some members of the look on their way to new values. */
interface PictureMove {
  target: Partial<PictureLook>
  stepsLeft: number
}

/** A picture that stands on the screen, above the map. */
export class PictureState {
  declare _name: string
  declare _origin: number
  declare _blendMode: number
  declare _look: PictureLook
  declare _moves: PictureMove[]

  constructor(name = '', change: PictureChange = {}) {
    this.initialize(name, change)
  }

  initialize(name: string, change: PictureChange): void {
    this._name = name
    this._origin = 0
    this._blendMode = 0
    this._look = { x: 0, y: 0, scale: 100, opacity: 255, angle: 0, tone: [0, 0, 0, 0] }
    this._moves = []
    this.move(change)
  }

  name(): string {
    return this._name
  }

  origin(): number {
    return this._origin
  }

  blendMode(): number {
    return this._blendMode
  }

  look(): Readonly<PictureLook> {
    return this._look
  }

  /** What an earlier move still changes goes on, as far as this one doesn't name it. */
  move(change: PictureChange, steps = 0): void {
    const { origin = this._origin, blendMode = this._blendMode, ...target } = change
    this._origin = origin
    this._blendMode = blendMode
    for (const move of this._moves) for (const member of membersOf(target)) delete move.target[member]
    const move = { target, stepsLeft: steps }
    if (steps > 0) this._moves.push(move)
    else advance(this._look, move)
  }

  setAngle(angle: number): void {
    this.move({ angle })
  }

  update(): void {
    if (this._moves.length === 0) return
    for (const move of this._moves) {
      advance(this._look, move)
      move.stepsLeft--
    }
    this._moves = this._moves.filter(({ stepsLeft }) => stepsLeft > 0)
  }
}

function membersOf<T extends object>(record: T): (keyof T)[] {
  return Object.keys(record) as (keyof T)[]
}

function advance(look: PictureLook, { target: { tone, ...numbers }, stepsLeft }: PictureMove): void {
  for (const member of membersOf(numbers)) look[member] = approach(look[member], numbers[member]!, stepsLeft)
  if (tone) approachAll(look.tone, tone, stepsLeft)
}
