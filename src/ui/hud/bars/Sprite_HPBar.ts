import { $gamePlayer } from '../../../engine/model/game.ts'
import type { Sprite } from '../../../engine/view/base/Sprite.ts'
import { type BarOptions, fromLeft, Sprite_Bar } from './Sprite_Bar.ts'

export interface HPBarOptions extends BarOptions {
  /** Picture of the trail. */
  rollName: string
  /** How much of the bar the trail rolls in a step. */
  rollSpeed: number
  /** Steps without a further loss before it rolls. */
  rollInterval: number
}

const Roll = { idle: 0, pending: 1, rolling: 2 } as const

export function hpOfHeroine(): number {
  const { hp, mhp } = $gamePlayer.battleObject()
  return Math.max(0, hp / mhp)
}

/** What has been lost stays as a trail for a while, then rolls away. Unless told otherwise, it shows the heroine's HP. */
export class Sprite_HPBar extends Sprite_Bar {
  declare protected readonly options: HPBarOptions
  private readonly _trail: Sprite
  _rollProgress: number
  private _rollState: number = Roll.idle
  private _rollReadyCounter = 0
  /** The least that was shown since the wait began. */
  private _rollProgressCompare: number

  constructor(options: HPBarOptions, live = hpOfHeroine, orientation = fromLeft) {
    super(options, live, orientation)
    this._rollProgress = this._progress
    this._rollProgressCompare = this._progress
    this._trail = this.addLayer(options.rollName)
    this.setChildIndex(this._trail, 1)
    this.updateMask()
  }

  override sync(value: number): void {
    super.sync(value)
    this._rollProgress = this._progress
  }

  override update(): void {
    super.update()
    this.updateProgress()
    this._animation.update()
    this.updateRoll()
    this.updateMask()
  }

  updateRoll(): void {
    if (this._rollState === Roll.rolling) this.roll()
    else if (this._rollState === Roll.pending) this.awaitRoll()
    else if (this._rollProgress !== this._progress) {
      this._rollState = Roll.pending
      this._rollReadyCounter = 0
      this._rollProgressCompare = this._progress
    }
  }

  private awaitRoll(): void {
    if (this._rollProgress < this._progress) this.endRoll()
    if (this._rollProgressCompare > this._progress) {
      this._rollProgressCompare = this._progress
      this._rollReadyCounter = 0
    }
    if (this._rollReadyCounter < this.options.rollInterval && this._progress !== 0) this._rollReadyCounter++
    else this._rollState = Roll.rolling
  }

  private roll(): void {
    const direction = this._progress > this._rollProgress ? 1 : -1
    this._rollProgress += this.options.rollSpeed * direction
    const hasArrived = (this._progress > this._rollProgress ? 1 : -1) !== direction
    if (hasArrived || this._progress === this._rollProgress) this.endRoll()
  }

  private endRoll(): void {
    this._rollProgress = this._progress
    this._rollState = Roll.idle
  }

  updateMask(): void {
    this.cut(this._trail, this.wholePixels(this._trail, this._rollProgress))
    this.cut(this._fill, this.wholePixels(this._fill, this._progress))
  }

  /** However little is left, one sees it. */
  private wholePixels({ bitmap }: Sprite, share: number): number {
    if (!bitmap) return share
    const length = this.orientation()[0] ? bitmap.width : bitmap.height
    return Math.ceil(length * share) / length
  }
}
