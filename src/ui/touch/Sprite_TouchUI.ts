import { textOf, textPicture } from '../../core/view/textPicture.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { $gameVozi } from '../../engine/model/game.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { Sprite_ScreenButtonConsumable, Sprite_ScreenButtonSleep } from './dimmedButtons.ts'
import { Sprite_ScreenButtonBase } from './Sprite_ScreenButtonBase.ts'
import { Sprite_ScreenButtonJoyStick } from './Sprite_ScreenButtonJoyStick.ts'
import { Sprite_ScreenButtonZXC } from './Sprite_ScreenButtonZXC.ts'

const none: readonly string[] = []

/** Buttons that are more than a picture on a disc. */
const special: Record<string, typeof Sprite_ScreenButtonBase> = {
  joystick: Sprite_ScreenButtonJoyStick,
  zxc: Sprite_ScreenButtonZXC,
  consumable: Sprite_ScreenButtonConsumable,
  zzz: Sprite_ScreenButtonSleep,
}

const menuPlace = { x: 474, y: 18 } as const
const menuStyle = { fontSize: 20, textColor: textInk } as const
/** Beside the sign on the button. */
const textOffsetX = 16

/** Stick and buttons over the map, where the player's settings have them, and the way to the menu. */
export class Sprite_TouchUI extends Sprite {
  readonly buttons: Sprite_ScreenButtonBase[]
  private readonly _menuButton: Sprite
  private readonly _menuButtonTextSprite: DrawnSprite

  constructor() {
    super()
    this.buttons = TouchInput.settings.screenButtons.map(({ name, x, y }) => {
      const button = this.addChild(new (special[name] ?? Sprite_ScreenButtonBase)(name))
      button.position.set(x, y)
      return button
    })
    this._menuButton = this.addChild(new Sprite(ImageManager.loadUI('menu_unpressed')))
    this._menuButton.position.copyFrom(menuPlace)
    this._menuButtonTextSprite = this._menuButton.addChild(new DrawnSprite())
    this._menuButtonTextSprite.x = textOffsetX
    this.refreshMenuButtonText()
  }

  refreshMenuButtonText(): void {
    const { width, height } = this._menuButton
    this._menuButtonTextSprite.redraw(textPicture(textOf('STATIC_TEXT_MENU'), width, height, menuStyle))
  }

  onLanguageChange(): void {
    this.refreshMenuButtonText()
  }

  override update(): void {
    super.update()
    this.updateButtonsAway()
    this.updateMenuButton()
  }

  private updateButtonsAway(): void {
    const { buttonsAway = none } = $gameVozi.aiState()
    TouchInput.buttonsAway = buttonsAway
    for (const button of this.buttons) button.visible = !buttonsAway.includes(button._buttonName)
  }

  updateMenuButton(): void {
    const isPressed = TouchInput.isPressed() && this._menuButton.isBeingTouched()
    this._menuButton.bitmap = ImageManager.loadUI(isPressed ? 'menu_pressed' : 'menu_unpressed')
    const click = TouchInput.playClick()
    if (click && this._menuButton.isAt(click)) TouchInput.tap('menu')
  }
}
