import type { MoveInput, SampleImage } from '../../../../combatdata/items/stones.ts'
import { ImageFrame } from '../../../../engine/model/data/ImageFrame.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { makeGuideButton } from '../../../guides/guideButtons.ts'
import { isDirection } from '../../../guides/Sprite_GuideJoystick.ts'

/** One way to do a move, and what it looks like. */
export interface MoveCard {
  step: readonly MoveInput[]
  sampleImage: readonly SampleImage[]
}

const edge = 14
/** Every card has room for so many inputs, so that the equals signs stand below each other. */
const maxButtonNum = 3
const slot = 62
const plus = 22
const equalX = edge + maxButtonNum * (slot + plus) - plus + 14
const capHeight = 44
const holdY = 27
const turns = { up: 0, right: Math.PI / 2, down: Math.PI, left: -Math.PI / 2 }
/** Where the feet of the figures stand. */
const figures = { x: equalX + 66, pitch: 70, ground: 24 }

/** Keys, pad buttons or screen buttons in a row, whatever is in hand, and Tobrel doing what they do. */
export class Sprite_SkillControl extends Sprite {
  constructor({ step, sampleImage }: MoveCard) {
    super(ImageManager.loadUI('menu_skill_back'))
    this.anchor.y = 0.5
    for (const [i, input] of step.entries()) {
      const middle = edge + i * (slot + plus) + slot / 2
      this.addInput(input, middle)
      if (i > 0) this.addSign('menu_skill_plus', middle - (slot + plus) / 2)
    }
    this.addSign('menu_skill_equal', equalX)
    for (const [i, sample] of sampleImage.entries()) this.addSample(sample, figures.x + i * figures.pitch)
  }

  private addInput({ name, type }: MoveInput, x: number): void {
    if (isDirection(name)) this.addSign('menu_skill_arrow', x).rotation = turns[name]
    else this.addButton(name, x)
    if (type === 'hold') this.addSign('menu_skill_hold', x).y = holdY
  }

  private addButton(name: string, x: number): void {
    const button = this.addChild(makeGuideButton({ before: '', name, isPress: false }, false))
    const scale = Math.min(1, slot / button.allWidth(), capHeight / button.allHeight())
    button.scale.set(scale)
    button.x = x - (button.allWidth() * scale) / 2
  }

  private addSign(name: string, x: number): Sprite {
    const sign = this.addChild(new Sprite(ImageManager.loadUI(name)))
    sign.anchor.set(0.5)
    sign.x = x
    return sign
  }

  private addSample({ name, index }: SampleImage, x: number): void {
    const figure = this.addChild(new Sprite(ImageManager.characterPicture(name)))
    const { width: columns, height: rows, anchorX, anchorY } = ImageFrame.info(name)
    const [width, height] = [figure.width / columns, figure.height / rows]
    figure.showPart((index % columns) * width, Math.trunc(index / columns) * height, width, height)
    figure.anchor.set(anchorX, anchorY)
    figure.position.set(x, figures.ground)
  }
}
