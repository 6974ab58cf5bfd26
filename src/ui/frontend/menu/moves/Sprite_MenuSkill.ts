import { type MoveInput, type SampleImage, stones } from '../../../../combatdata/items/stones.ts'
import { $gamePlayer } from '../../../../engine/model/game.ts'
import type { Rect } from '../../../../engine/view/windows/Window.ts'
import { SlicedPlate } from '../../../guides/SlicedPlate.ts'
import { Sprite_MenuBase } from '../Sprite_MenuBase.ts'
import { type MoveCard, Sprite_SkillControl } from './Sprite_SkillControl.ts'

const press = (name: MoveInput['name']): MoveInput => ({ name, type: 'press' })
const hold = (name: MoveInput['name']): MoveInput => ({ name, type: 'hold' })
const frame = (name: string, index: number): SampleImage => ({ name: `;quarn_${name}`, index })

/** What the heroine can do from the start. */
const ownMoves: readonly MoveCard[] = [
  {
    step: [press('attack'), press('attack'), press('attack')],
    sampleImage: [frame('attack1', 1), frame('attack3', 1)],
  },
  { step: [hold('down'), press('attack')], sampleImage: [frame('down_attack1', 1)] },
  { step: [hold('up'), press('attack')], sampleImage: [frame('up_attack1', 1)] },
  { step: [press('bullet')], sampleImage: [frame('dash', 1)] },
  { step: [press('bullet'), press('jump')], sampleImage: [frame('dash_jump_sample', 0)] },
]

const rows = 6
const padding = { width: 48, height: 78 }
/** Between the equals sign and the heroine, on all cards but the first. */
const gap = 24
/** `margin`: around a card's things, and between plates. `air`: on the right of a figure, in its picture. */
const plateLook = { name: 'menu_skill_back', edge: 16, margin: 12, air: 50 }

/** How the heroine's moves are done: her own ones, and those of the stones that she has on. */
export class Sprite_MenuSkill extends Sprite_MenuBase {
  constructor(rect: Rect) {
    super(rect)
    this.refresh()
  }

  private refresh(): void {
    for (const old of this.content.removeChildren()) old.destroy()
    for (const [i, card] of [...ownMoves, ...this.stoneMoves()].entries()) {
      const control = this.content.addChild(new Sprite_SkillControl(card, i > 0 ? gap : 0))
      const column = Math.trunc(i / rows)
      const { x, width, height } = this.rect
      control.position.set(
        Math.trunc(x + padding.width + (width / 2) * column),
        Math.trunc(padding.height + ((height - 2 * padding.height) / rows) * ((i % rows) + 0.5)),
      )
      this.addPlate(control)
    }
  }

  /** As far as the next column or the edge of the screen; on small screens, the longest card lies over its neighbour. */
  private addPlate(card: Sprite_SkillControl): void {
    const { name, edge, margin, air } = plateLook
    const { x, width } = this.rect
    const length = Math.max(width / 2 - margin, card.getLocalBounds().right - air)
    const plate = new SlicedPlate(name, edge, Math.min(length, x + width - card.x))
    this.content.addChildAt(plate, 0).position.set(card.x - margin, card.y - plate.height / 2)
  }

  private stoneMoves(): MoveCard[] {
    const actor = $gamePlayer.actor()
    return stones
      .filter((_, idx) => actor.isStoneEquip(idx))
      .flatMap(({ step = [], sampleImage = [] }) =>
        step.map((inputs, i) => ({ step: inputs, sampleImage: sampleImage[i]! })),
      )
  }

  override onKeyConfigChange(): void {
    this.refresh()
  }
}
