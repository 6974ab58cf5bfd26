import { type PictureChange, PictureState } from '../engine/model/state/PictureState.ts'

/** A soft edge that uncovers a picture. Lengths are shares of the picture's; without a width nothing moves. */
export interface Wipe {
  width: number
  progress: number
  /** In a step. */
  speed: number
}

const still = (): Wipe => ({ width: 0, progress: 0, speed: 0 })

/** A picture that can appear from left to right, or from its corners to its middle. */
export class WipedPicture extends PictureState {
  declare _curtainEffect: Wipe
  declare _circleEffect: Wipe

  override initialize(name: string, change: PictureChange): void {
    super.initialize(name, change)
    this.initCurtainEffect()
    this.initCircleEffect()
  }

  initCurtainEffect(): void {
    this._curtainEffect = still()
  }

  initCircleEffect(): void {
    this._circleEffect = still()
  }

  curtainEffect(): Readonly<Wipe> {
    return this._curtainEffect
  }

  circleEffect(): Readonly<Wipe> {
    return this._circleEffect
  }

  setCurtainEffect(width: number, speed: number): void {
    this._curtainEffect = { width, progress: -width / 2, speed }
  }

  setCircleEffect(width: number, speed: number): void {
    this._circleEffect = { width, progress: 0, speed }
  }

  override update(): void {
    super.update()
    this.updateCurtainEffect()
    this.updateCircleEffect()
  }

  updateCurtainEffect(): void {
    advance(this._curtainEffect, 1 + this._curtainEffect.width / 2)
  }

  updateCircleEffect(): void {
    advance(this._circleEffect, 1)
  }
}

/** Sums of fractions end a little before or behind the whole. */
const tolerance = 1e-9

function advance(wipe: Wipe, end: number): void {
  if (wipe.width <= 0) return
  if (wipe.progress < end - tolerance) wipe.progress += wipe.speed
  else wipe.width = 0
}
