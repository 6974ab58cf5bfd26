import type { Point } from '../../../core/UtilsGeometry.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

export interface BarOptions {
  /** Picture of the frame. */
  backName: string
  progressName: string
  /** Of the filling, inside the frame. */
  progressOffset: Point
}

/** Whether the bar lies, and whether it fills from its start: from the left or from the top. */
export type Orientation = readonly [lies: 0 | 1, fromStart: 0 | 1]
export const fromLeft: Orientation = [1, 1]
export const fromRight: Orientation = [1, 0]

const usualDuration = 25

/** A frame and a filling that runs after the value it shows. */
export class Sprite_Bar extends Sprite {
  _progress: number
  protected readonly options: BarOptions
  protected readonly _animation = new AnimationController()
  protected readonly _back: Sprite
  protected readonly _fill: Sprite
  private readonly _orientation: Orientation
  private readonly _live: () => number
  /** The last value has been handed to a tween. */
  private _realState = 0
  private _realProgressBuffer: number

  constructor(options: BarOptions, live: () => number, orientation = fromLeft) {
    super()
    this.options = options
    this._live = live
    this._orientation = orientation
    this._progress = live()
    this._realProgressBuffer = this._progress
    this._back = this.addChild(new Sprite(ImageManager.loadUI(options.backName)))
    this._fill = this.addLayer(options.progressName)
    this.cut(this._fill, this._progress)
  }

  protected addLayer(name: string): Sprite {
    const layer = this.addChild(new Sprite(ImageManager.loadUI(name)))
    layer.position.copyFrom(this.options.progressOffset)
    return layer
  }

  /** The value to show, 0 to 1. */
  progress(): number {
    return this._live()
  }

  /** What is shown of it by now. */
  smoothProgress(): number {
    return this._progress
  }

  orientation(): Orientation {
    return this._orientation
  }

  allWidth(): number {
    return this._back.width
  }

  allHeight(): number {
    return this._back.height
  }

  /** Updates that the filling takes to a new value. */
  rollDuration(): number {
    return usualDuration
  }

  /** Shows a value at once, and runs to the live one from there. More than there can be shows as a full bar. */
  sync(value: number): void {
    this._animation.removeById(this, '_progress')
    this._progress = value || this.progress()
    this._realState = 1
    // no value is the same as this one
    this._realProgressBuffer = Number.NaN
  }

  updateProgress(): void {
    const target = this.progress()
    if (target !== this._realProgressBuffer) this._realState = 0
    if (this._progress === target || this._realState === 1) return
    this._animation.run(this, '_progress', target, this.rollDuration(), 'easeOutQuart')
    this._realState = 1
    this._realProgressBuffer = target
  }

  /** Shows no more of a layer than its share, where it lies in the whole picture. */
  protected cut(layer: Sprite, progress: number): void {
    const { bitmap } = layer
    if (!bitmap) return
    const share = Math.min(progress, 1)
    const [lies, fromStart] = this._orientation
    const { width, height } = bitmap
    const { x, y } = this.options.progressOffset
    const shown = lies ? { width: width * share, height } : { width, height: height * share }
    const left = fromStart ? 0 : width - shown.width
    const top = fromStart ? 0 : height - shown.height
    layer.showPart(left, top, shown.width, shown.height)
    layer.position.set(x + left, y + top)
  }
}
