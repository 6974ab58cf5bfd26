/*
 * Fills like the SP bar, but from zp, and lays an animation over it while the player has enough
 * for the move. That is asked of the player, not read from the filling, which may still be
 * running.
 */
import { $gamePlayer } from '../../../engine/model/game.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import type { BarOptions } from './Sprite_Bar.ts'
import { Sprite_KeyFrameAnimationEx } from './Sprite_KeyFrameAnimationEx.ts'
import { Sprite_SPBar } from './Sprite_SPBar.ts'

const effectPlace = { x: -16, y: -8 }

function zpOfHeroine(): number {
  const { zp, mzp } = $gamePlayer.battleObject()
  return zp / mzp
}

/** The energy for the heroine's special move. It gleams as long as there is enough of it. */
export class Sprite_ZPBar extends Sprite_SPBar {
  private readonly _maxEffect = this.addChild(
    new Sprite_KeyFrameAnimationEx('zxc_effect', 4, 'img/ui/', 24, 8),
  )

  constructor(options: BarOptions) {
    super(options, zpOfHeroine)
    this._maxEffect.position.copyFrom(effectPlace)
  }

  override update(): void {
    super.update()
    this.updateMaxEffect()
  }

  updateMaxEffect(): void {
    const isEnough = $gamePlayer.isZPEnoughForZXC()
    // The effect's own visibility serves as the last answer. Without this comparison the sound
    // would play again in every update.
    if (isEnough === this._maxEffect.visible) return
    this._maxEffect.visible = isEnough
    if (!isEnough) {
      this._maxEffect.stop()
      return
    }
    playNormalSe('zxc_max')
    this._maxEffect.start()
  }
}
