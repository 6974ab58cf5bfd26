import type { MoveInput, SampleImage } from '../../../../combatdata/items/stones.ts'
import { type TextStyle, textPicture } from '../../../../core/view/textPicture.ts'
import { Utils } from '../../../../engine/devices/Utils.ts'
import { ImageFrame } from '../../../../engine/model/data/ImageFrame.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import { ConfigManager } from '../../../../persist/settings/ConfigManager.ts'
import { screenButtonOf } from '../../../guides/guideButtons.ts'
import { isDirection } from '../../../guides/Sprite_GuideJoystick.ts'

/** One way to do a move, and what it looks like. */
export interface MoveCard {
  step: readonly MoveInput[]
  sampleImage: readonly SampleImage[]
}

/** After everything in the row. */
const padding = 12
/** Every card has room for so many inputs, so that the equals signs stand below each other. */
const maxButtonNum = 3
const turns = { up: 0, right: Math.PI / 2, down: Math.PI, left: -Math.PI / 2 }
const labelStyle: TextStyle = { fontSize: 18, textColor: textInk }
/** Both edges of a key, which long names keep off. */
const keyEdges = 12
/** Of the buttons of the touch screen. */
const screenButtonScale = 0.4

/** Keys, pad buttons or screen buttons in a row, whatever is in hand, and Tobrel doing what they do. */
export class Sprite_SkillControl extends Sprite {
  private readonly isTouch = Utils.isMobileDeviceTouchMode()
  private readonly slot = this.isTouch
    ? ImageManager.loadUI('screen_button_unpressed').width * screenButtonScale
    : ImageManager.loadUI('menu_skill_button').width

  /** `gap`: between the equals sign and Tobrel. */
  constructor({ step, sampleImage }: MoveCard, gap: number) {
    super()
    const plus = ImageManager.loadUI('menu_skill_plus').width
    const pitch = this.slot + plus + 2 * padding
    for (const [i, input] of step.entries()) {
      if (i > 0) this.addSign('menu_skill_plus', i * pitch - padding - plus / 2)
      const middle = i * pitch + this.slot / 2
      if (isDirection(input.name)) this.addSign('menu_skill_arrow', middle).rotation = turns[input.name]
      else this.addButton(input, middle)
    }
    const equal = ImageManager.loadUI('menu_skill_equal').width
    let x = maxButtonNum * pitch - padding - plus
    this.addSign('menu_skill_equal', x + equal / 2)
    x += equal + padding + gap
    for (const sample of sampleImage) x += this.addSample(sample, x)
  }

  /** Only fingers see whether it is to be held. */
  private addButton({ name, type }: MoveInput, x: number): void {
    if (!this.isTouch) {
      const { width, height } = this.addSign('menu_skill_button', x)
      const label = textPicture(ConfigManager.getInputName(name), width - keyEdges, height, labelStyle)
      const words = this.addChild(new DrawnSprite(label))
      words.anchor.set(0.5)
      words.x = x
      return
    }
    const look = type === 'hold' ? 'screen_button_pressed' : 'screen_button_unpressed'
    for (const picture of [look, screenButtonOf(name)]) this.addSign(picture, x).scale.set(screenButtonScale)
  }

  private addSign(name: string, x: number): Sprite {
    const sign = this.addChild(new Sprite(ImageManager.loadUI(name)))
    sign.anchor.set(0.5)
    sign.x = x
    return sign
  }

  /** Answers how wide it is. */
  private addSample({ name, index }: SampleImage, x: number): number {
    const figure = this.addChild(new Sprite(ImageManager.characterPicture(name)))
    const { width: columns, height: rows } = ImageFrame.info(name)
    const [width, height] = [figure.width / columns, figure.height / rows]
    figure.showPart((index % columns) * width, Math.trunc(index / columns) * height, width, height)
    figure.anchor.y = 0.5
    figure.x = x
    return width
  }
}
