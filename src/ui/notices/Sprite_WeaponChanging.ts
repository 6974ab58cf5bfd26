/*
 * Asks the player at each update whether her weapon has changed, and if so shows its icon under
 * her at full strength before it fades. Alpha doubles as the state: at 0 nothing is on show, and
 * the sprite needn't follow her.
 */
import { $gamePlayer } from '../../engine/model/game.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { onScreen } from '../hud/onScreen.ts'
import { Sprite_ItemIcon } from './Sprite_ItemIcon.ts'

const showing = { steps: 100, fade: 60 } as const
const below = 12

/** Shows under the heroine, for a moment, which weapon she has just taken. */
export class Sprite_WeaponChanging extends Sprite {
  private readonly _animation = new AnimationController()
  private readonly icon: Sprite_ItemIcon

  constructor() {
    super(ImageManager.loadUI('map_player_status_back'))
    this.anchor.set(0.5)
    this.icon = this.addChild(new Sprite_ItemIcon('weapons'))
    this.icon.anchor.set(0.5)
    this.alpha = 0
  }

  override update(): void {
    super.update()
    this._animation.update()
    if ($gamePlayer.pollWeaponChange()) {
      const { steps: delay, fade: duration } = showing
      this.icon.refreshIdx($gamePlayer.actor().currentWeapon())
      this.alpha = 1
      // A fade left from the change before would go on pulling down the alpha that was just set to
      // 1.
      this._animation.clear(this)
      // Stays full for 100 steps, then fades over 60.
      this._animation.add(this, {
        data: [{ property: 'alpha', to: 0, duration, delay, easingType: 'linear' }],
      })
    }
    if (this.alpha === 0) return
    const { x, y } = onScreen($gamePlayer.px, $gamePlayer.py)
    this.position.set(x, y + this.height / 2 + below)
  }
}
