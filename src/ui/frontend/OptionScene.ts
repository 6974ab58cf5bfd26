import { view } from '../../engine/model/ports.ts'
import { ConfigManager } from '../../persist/settings/ConfigManager.ts'
import { Sprite_Option } from './options/Sprite_Option.ts'
import { SavesScene } from './SavesScene.ts'

/** A scene over which the options can be opened. Closing them stores what was set. */
export abstract class OptionScene extends SavesScene {
  declare _option: Sprite_Option

  /** Over the dimmer, whenever it is made. */
  createOption(): void {
    this._option = this.addChildAt(new Sprite_Option(), this.getChildIndex(this.optionDimmer) + 1)
    this._option.pressCancel = () => this.pressOptionCancel()
    this.hideAbove(this._option, view.height)
  }

  pressOption(): void {
    this.openPanel(this._option, 0)
    this.optionDimmer.visible = true
  }

  pressOptionCancel(): void {
    this.closePanel(this._option, view.height)
    this.optionDimmer.visible = false
    void ConfigManager.save()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._option?.onLanguageChange()
  }
}
