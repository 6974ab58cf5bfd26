import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { $gamePlayer } from '../../model/globals.ts'
import { Sprite_GuideButtonBase } from './Sprite_GuideButtonBase.ts'

/** Something that a finger taps, as it looks on the map. */
abstract class Sprite_GuideSign extends Sprite_GuideButtonBase {
  constructor(picture: string) {
    super()
    this.bitmap = ImageManager.loadUI(picture)
    this.anchor.y = 0.5
  }

  override allWidth(): number {
    return this.width
  }

  override allHeight(): number {
    return this.height
  }
}

export class Sprite_GuideMenuButton extends Sprite_GuideSign {
  constructor() {
    super('menu_unpressed')
  }

  override checkButtonPressed(): boolean {
    return TouchInput.isScreenButtonTriggered('menu')
  }
}

const word: TextStyle = { fontSize: 18, textColor: textInk }
const wordWidth = 58

/** What hangs over the heroine where there is somebody to talk to. */
export class Sprite_GuideInteractButton extends Sprite_GuideSign {
  constructor() {
    super('interact')
    const label = this.addChild(new DrawnSprite())
    label.redraw(textPicture(textOf('TALK'), wordWidth, this.height, word))
    label.position.set(this.width - wordWidth - 8, -this.height / 2)
  }

  override checkButtonPressed(): boolean {
    return $gamePlayer.isInteractSignClicked()
  }
}
