import { Utils } from '../../engine/devices/Utils.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { MapScene } from '../../view/scenes/MapScene.ts'
import { Sprite_TouchUI } from './Sprite_TouchUI.ts'

/** A map that can be played with the fingers. */
export class TouchScene extends MapScene {
  /** Only on phones and tablets. */
  declare _touchUI: Sprite_TouchUI | null

  override initialize(): void {
    super.initialize()
    this._touchUI = null
  }

  override createButtons(): void {
    if (!Utils.isMobileDevice()) return
    this._touchUI = this.addChild(new Sprite_TouchUI())
    this.updateTouchUIVisible()
  }

  /** Keys and pads send the buttons away, and so does whoever tells a story. */
  override updateTouchUIVisible(): void {
    if (this._touchUI)
      this._touchUI.visible = Utils.isMobileDeviceTouchMode() && !$gameMap.isEventCurrentRunning()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._touchUI?.onLanguageChange()
  }
}
