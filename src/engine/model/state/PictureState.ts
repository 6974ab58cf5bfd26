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

/** A picture that stands on the screen, above the map. */
export class PictureState {
  declare _name: string
  declare _origin: number
  declare _blendMode: number
  declare _look: PictureLook
  declare _target: PictureLook
  declare _stepsLeft: number

  constructor(name: string, change: PictureChange) {
    this.initialize(name, change)
  }

  initialize(name: string, change: PictureChange): void {
    this._name = name
    this._origin = 0
    this._blendMode = 0
    this._look = { x: 0, y: 0, scale: 100, opacity: 255, angle: 0, tone: [0, 0, 0, 0] }
    this.move(change, 0)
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

  move(change: PictureChange, steps = 0): void {
    const { origin = this._origin, blendMode = this._blendMode, ...look } = change
    this._origin = origin
    this._blendMode = blendMode
    const target = { ...this._look, ...look }
    this._target = { ...target, tone: [...target.tone] }
    this._stepsLeft = Math.max(steps, 0)
    if (this._stepsLeft === 0) this.arrive()
  }

  setAngle(angle: number): void {
    this._look.angle = angle
    this._target.angle = angle
  }

  update(): void {
    if (this._stepsLeft === 0) return
    const { _look: look, _target: target, _stepsLeft: steps } = this
    look.x = approach(look.x, target.x, steps)
    look.y = approach(look.y, target.y, steps)
    look.scale = approach(look.scale, target.scale, steps)
    look.opacity = approach(look.opacity, target.opacity, steps)
    look.angle = approach(look.angle, target.angle, steps)
    approachAll(look.tone, target.tone, steps)
    this._stepsLeft--
  }

  arrive(): void {
    this._look = { ...this._target, tone: [...this._target.tone] }
  }
}
