/*
 * Adds a cover and two turning sparks to the round button, driven by the player's zp. At each
 * update the base first shows whether the button is pressed, then updateEnergy sets the cover's
 * height, the sparks and the pair of pictures to use.
 */
import { $gamePlayer } from '../../engine/model/game.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Sprite_ScreenButtonBase } from './Sprite_ScreenButtonBase.ts'

const cover = 'screen_button_progress'
const turn = 0.06
const restingAlpha = 0.5

/** For the special move. Energy fills it from below; two sparks run around it as soon as there is enough. */
export class Sprite_ScreenButtonZXC extends Sprite_ScreenButtonBase {
  /** Over the part that is still empty. */
  declare _progressSprite: Sprite
  /**
   * Only declared: a real field would be set up after the base constructor had run createAllItems,
   * and lose the sprite made there.
   */
  declare _energySprite: Sprite

  override createAllItems(): void {
    super.createAllItems()
    const { width, height } = ImageManager.loadUI(cover)
    this._progressSprite = this._baseSprite.addChild(new Sprite(ImageManager.loadUI(cover)))
    // The upper edge stays fixed, so a lower height uncovers the button from below.
    this._progressSprite.position.set(-width / 2, -height / 2)
    this._energySprite = this._baseSprite.addChild(new Sprite())
    for (const rotation of [0, Math.PI]) {
      const spark = this._energySprite.addChild(new Sprite(ImageManager.loadUI('screen_button_energy')))
      spark.anchor.set(0.5)
      spark.rotation = rotation
      spark.blendMode = 'add'
    }
    this.updateEnergy()
  }

  override update(): void {
    super.update()
    this.updateEnergy()
  }

  updateEnergy(): void {
    const { zp, mzp } = $gamePlayer.battleObject()
    // With 30 of 120 zp the cover keeps 0.75 of its height, at 120 none.
    this._progressSprite.height = Math.round(ImageManager.loadUI(cover).height * (1 - zp / mzp))
    const isEnough = $gamePlayer.isZPEnoughForZXC()
    this._energySprite.visible = isEnough
    if (isEnough) this.updateEnergyEffect()
    const look = isEnough ? '2' : ''
    this._pressedSprite.bitmap = ImageManager.loadUI(this.pressedName() + look)
    this._unpressedSprite.bitmap = ImageManager.loadUI(this.unpressedName() + look)
  }

  updateEnergyEffect(): void {
    for (const spark of this._energySprite.children) spark.rotation += turn
  }

  /**
   * The base constructor calls this as well, after createAllItems, so both sprites exist by then.
   */
  override doPress(isPressed: boolean): void {
    super.doPress(isPressed)
    this._progressSprite.visible = !isPressed
    this._energySprite.alpha = isPressed ? 1 : restingAlpha
  }
}
