import { type TextStyle, textPicture, textWidth } from '../../core/view/textPicture.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { makeGuideButton } from './guideButtons.ts'
import { readGuide } from './guideText.ts'
import type { Sprite_GuideButtonBase } from './Sprite_GuideButtonBase.ts'
import { Sprite_GuideJoystick } from './Sprite_GuideJoystick.ts'

interface RowOptions {
  textSize: number
  /** Of the buttons; smaller still where one would be higher than the row. */
  scale: number
  height: number
  /** On a touch screen, Up means talking to somebody, not the stick. */
  talks?: boolean
  /** Hears that the player does what the row says. */
  pressButton?: (() => void) | null
}

/** A guide in one line, words and buttons. It begins at its origin, on its middle line. */
export class Sprite_GuideRow extends Sprite {
  rowWidth = 0
  private readonly options: RowOptions
  private readonly style: TextStyle

  constructor(text: string, options: RowOptions) {
    super()
    this.options = options
    this.style = { fontSize: options.textSize, textColor: textInk }
    const { keys, after } = readGuide(text)
    const buttons: { before: string; button: Sprite_GuideButtonBase }[] = []
    for (const key of keys) {
      const button = makeGuideButton(key, options.talks === true)
      const last = buttons.at(-1)
      const isOneStick =
        last && button instanceof Sprite_GuideJoystick && button.setupSecondDirection(last.button)
      if (isOneStick) buttons.pop()!.button.destroy()
      buttons.push({ before: isOneStick ? last.before : key.before, button })
    }
    for (const { before, button } of buttons) {
      this.addText(before)
      this.addButton(button)
    }
    this.addText(after)
  }

  private addText(text: string): void {
    if (!text) return
    const { height } = this.options
    const width = textWidth(text, this.style)
    const sprite = this.addChild(new DrawnSprite())
    sprite.redraw(textPicture(text, width, height, this.style, 'left'))
    sprite.position.set(this.rowWidth, -height / 2)
    this.rowWidth += width
  }

  private addButton(button: Sprite_GuideButtonBase): void {
    const { height, pressButton } = this.options
    const scale = Math.min(this.options.scale, height / button.allHeight())
    button.scale.set(scale)
    button.pressButton = pressButton ?? null
    this.addChild(button).x = this.rowWidth
    this.rowWidth += Math.ceil(button.allWidth() * scale)
  }
}
