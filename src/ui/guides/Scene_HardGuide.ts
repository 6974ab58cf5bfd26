import { $gameSystem } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { cards } from './cards.ts'
import { Sprite_HardGuide } from './Sprite_HardGuide.ts'

/** The game stands still while the player reads a tutorial card. */
export class Scene_HardGuide extends Scene_Base {
  /** None when the game's data ask for a card that isn't there. */
  declare _guide: Sprite_HardGuide | null

  override create(): void {
    super.create()
    this.addChild(SceneManager.backGroundSprite())
    const name = $gameSystem.hardGuide()
    const card = cards.get(name)
    this._guide = card ? this.addChild(new Sprite_HardGuide(card)) : null
    if (!this._guide) {
      warnOnce(`There is no tutorial card "${name}"`)
      return
    }
    this._guide.position.set(view.width / 2, view.height / 2)
    this._guide.pressOk = () => this.leave()
  }

  override start(): void {
    super.start()
    if (this._guide) playNormalSe('guide')
    else this.leave()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._guide?.onLanguageChange()
  }

  override terminate(): void {
    super.terminate()
    $gameSystem.clearHardGuide()
  }
}
