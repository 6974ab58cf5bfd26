import { $gameVozi } from '../../../../src/engine/model/game.ts'
import type { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'

const tip = 'STATIC_TEXT_VOZI_AI'
/** Pixels between the two, so that she isn't in the way again at once. */
const past = 130

/** Whoever has read the tip over Zozuz has her wait until she is out of the way. */
export class TipReader {
  private hasZozuzWait = false
  private isPressing = false

  /** Once in each step. */
  act(play: HeadlessGame): void {
    const isTold = $gameVozi.floatingGuide() === tip
    const isPast = this.hasZozuzWait && $gameVozi._isStopAI && $gameVozi.pixelDistanceToPlayer() > past
    if (this.isPressing) play.press('cfish2', false)
    this.isPressing = !this.isPressing && (isTold || isPast)
    if (this.isPressing) play.press('cfish2', true)
    this.hasZozuzWait = isTold || (this.hasZozuzWait && $gameVozi._isStopAI)
  }
}
