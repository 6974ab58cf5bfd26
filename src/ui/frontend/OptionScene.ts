import { ports, view } from '../../engine/model/ports.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { ConfigManager } from '../../persist/settings/ConfigManager.ts'
import { nobody } from './FocusStack.ts'
import { Sprite_Option } from './options/Sprite_Option.ts'
import { SavesScene } from './SavesScene.ts'

/** A scene over which the options can be opened, and where the player can leave the game. Closing the options stores them. */
export abstract class OptionScene extends SavesScene {
  declare _option: Sprite_Option
  declare _exits: boolean

  override initialize(): void {
    super.initialize()
    this._exits = false
  }

  override update(): void {
    super.update()
    if (this._exits && !this.isBusy()) this.onExit()
  }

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

  pressExit(): void {
    this._focus.enter(nobody)
    this.fadeOutAll()
    this._exits = true
  }

  /** Once it is dark. A browser may keep its page open: then the title comes. */
  onExit(): void {
    this._exits = false
    SceneManager.terminate()
    ports.scenes.goTo('Scene_Title')
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._option?.onLanguageChange()
  }
}
