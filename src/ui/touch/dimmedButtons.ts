import { $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import { Sprite_ScreenButtonBase } from './Sprite_ScreenButtonBase.ts'

/** Pale while there is nothing for it to do. Fingers can press it all the same. */
abstract class DimmedButton extends Sprite_ScreenButtonBase {
  abstract isOfUse(): boolean

  override update(): void {
    super.update()
    this._baseSprite.alpha = this.isOfUse() ? 1 : 0.35
  }
}

export class Sprite_ScreenButtonConsumable extends DimmedButton {
  override isOfUse(): boolean {
    return $gamePlayer.actor().hasAnyConsumable()
  }
}

/** Lets the companion rest. */
export class Sprite_ScreenButtonSleep extends DimmedButton {
  override isOfUse(): boolean {
    return !$gameVozi.isRemove()
  }
}
