import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Game_Player } from '../../../model/Game_Player.ts'
import type { BarOptions } from '../bars/Sprite_Bar.ts'
import { Sprite_SpecProgress } from '../Sprite_SpecProgress.ts'
import { placeOverhead } from './placeOverhead.ts'

const smallProgress: BarOptions = {
  backName: 'spec_progress_small_back',
  progressName: 'spec_progress_small',
  progressOffset: { x: 9, y: 9 },
}
const aboveBody = { heroine: 60, others: 48 }
const depth = 7

/** How far a mechanism of one character has come. */
export class Sprite_SmallSpecProgress extends Sprite_SpecProgress {
  override z = depth
  private readonly _character: Game_CharacterBase

  constructor(character: Game_CharacterBase) {
    super(
      smallProgress,
      () => character.specProgress(),
      () => character.specProgressVisible() && !character.isDeath(),
    )
    this._character = character
  }

  override update(): void {
    super.update()
    if (this.visible) this.updatePosition()
  }

  updatePosition(): void {
    const distance = this._character instanceof Game_Player ? aboveBody.heroine : aboveBody.others
    placeOverhead(this, this._character, distance)
    this.x -= this.allWidth() / 2
    this.y += (this.allHeight() / 2) * (this._character.isReverseBarUpToDown() ? 1 : -1)
  }

  override updateProgressType(): void {}
}
