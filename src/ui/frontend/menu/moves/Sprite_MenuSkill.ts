import { type MoveInput, type SampleImage, stones } from '../../../../combatdata/items/stones.ts'
import { $gamePlayer } from '../../../../engine/model/game.ts'
import type { Rect } from '../../../../engine/view/windows/Window.ts'
import { deviceInHand } from '../../../guides/guideButtons.ts'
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
const pitch = 94

/** How the heroine's moves are done: her own ones, and those of the stones that she has on. */
export class Sprite_MenuSkill extends Sprite_MenuBase {
  private device = ''

  constructor(rect: Rect) {
    super(rect)
    this.refresh()
  }

  private refresh(): void {
    this.device = deviceInHand()
    for (const old of this.content.removeChildren()) old.destroy()
    for (const [i, card] of [...ownMoves, ...this.stoneMoves()].entries()) {
      const control = this.content.addChild(new Sprite_SkillControl(card))
      const column = Math.trunc(i / rows)
      const { x, width } = this.rect
      control.position.set(
        Math.round(x + (width * (column + 0.5)) / 2 - control.width / 2),
        this.centerY() + ((i % rows) - (rows - 1) / 2) * pitch,
      )
    }
  }

  private stoneMoves(): MoveCard[] {
    const actor = $gamePlayer.actor()
    return stones
      .filter((_, idx) => actor.isStoneEquip(idx))
      .flatMap(({ step = [], sampleImage = [] }) =>
        step.map((inputs, i) => ({ step: inputs, sampleImage: sampleImage[i]! })),
      )
  }

  override update(): void {
    super.update()
    if (this.device !== deviceInHand()) this.refresh()
  }

  override onKeyConfigChange(): void {
    this.refresh()
  }
}
