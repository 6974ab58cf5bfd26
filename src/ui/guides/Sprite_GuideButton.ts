import { type TextStyle, textPicture, textWidth } from '../../core/view/textPicture.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { ConfigManager } from '../../persist/settings/ConfigManager.ts'
import { SlicedPlate } from './SlicedPlate.ts'
import { Sprite_GuideButtonBase } from './Sprite_GuideButtonBase.ts'

const picture = 'guide_button_back'
const edge = 14
/** The key's face is higher than its middle. */
const faceY = -10
const style: TextStyle = { fontSize: 24, textColor: '#ff9bb7', outlineColor: '#ffffff', outlineWidth: 4 }

/** A key, or a button of the pad, with what is written on it. Long names make it wider. */
export class Sprite_GuideButton extends Sprite_GuideButtonBase {
  private readonly _buttonName: string
  private readonly _uiTriggered: boolean
  private readonly plate: SlicedPlate

  constructor(buttonName: string, uiTriggered = false) {
    super()
    this._buttonName = buttonName
    this._uiTriggered = uiTriggered
    const { width, height } = ImageManager.loadUI(picture)
    const label = this.addChild(new DrawnSprite())
    const name = ConfigManager.getInputName(buttonName)
    const capWidth = Math.max(width, textWidth(name, style) + 2 * edge)
    this.plate = this.addChildAt(new SlicedPlate(picture, edge, capWidth), 0)
    this.plate.y = -height / 2
    label.redraw(textPicture(name, capWidth, height, style))
    label.y = faceY - height / 2
  }

  override allWidth(): number {
    return this.plate.width
  }

  override allHeight(): number {
    return this.plate.height
  }

  override checkButtonPressed(): boolean {
    const name = this._buttonName
    return this._uiTriggered ? Input.isUITriggered(name) : Input.isPressed(name) || Input.isTriggered(name)
  }
}
