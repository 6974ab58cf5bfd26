import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { Sprite_GuideButtonBase } from './Sprite_GuideButtonBase.ts'

const edge = 10
const style: TextStyle = { fontSize: 18, textColor: textInk }

/** Something that a finger taps, as it looks on the map: a sign, and a word to the right of it. */
abstract class Sprite_GuideSign extends Sprite_GuideButtonBase {
  constructor(picture: string, textKey: string, signWidth: number) {
    super()
    this.bitmap = ImageManager.loadUI(picture)
    this.anchor.y = 0.5
    const { width, height } = this
    const word = this.addChild(new DrawnSprite())
    word.redraw(textPicture(textOf(textKey), width - signWidth - edge, height, style))
    word.position.set(signWidth, -height / 2)
  }

  override allWidth(): number {
    return this.width
  }

  override allHeight(): number {
    return this.height
  }
}

/** Opens the menu. */
export class Sprite_GuideMenuButton extends Sprite_GuideSign {
  constructor() {
    super('menu_unpressed', 'STATIC_TEXT_MENU', 42)
  }

  override checkButtonPressed(): boolean {
    return TouchInput.isScreenButtonTriggered('menu')
  }
}

/** Hangs over the heroine where there is somebody to talk to. */
export class Sprite_GuideInteractButton extends Sprite_GuideSign {
  constructor() {
    super('interact_touch', 'TALK', 52)
  }

  override checkButtonPressed(): boolean {
    return $gamePlayer.isInteractSignClicked()
  }
}
