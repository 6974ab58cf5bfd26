import { $gamePlayer } from '../../../engine/model/game.ts'
import { type BarOptions, Sprite_Bar } from './Sprite_Bar.ts'

function spOfHeroine(): number {
  const { sp, msp } = $gamePlayer.battleObject()
  return sp / msp
}

/** A filling and no trail. Unless told otherwise, it shows the heroine's SP. */
export class Sprite_SPBar extends Sprite_Bar {
  constructor(options: BarOptions, live = spOfHeroine) {
    super(options, live)
  }

  override update(): void {
    super.update()
    this.updateProgress()
    this._animation.update()
    this.updateMask()
  }

  updateMask(): void {
    this.cut(this._fill, this._progress)
  }
}
