import { $gameMap } from '../../engine/model/game.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import type { Area } from '../hud/areas.ts'
import { Sprite_FloatingSoftGuide } from './Sprite_FloatingSoftGuide.ts'

/** A box for every character that has a hint. */
export class Sprite_FloatingSoftGuideGroup extends Sprite {
  private readonly bars: () => readonly Area[]

  constructor(bars: () => readonly Area[]) {
    super()
    this.bars = bars
  }

  private boxes(): Sprite_FloatingSoftGuide[] {
    return this.children as Sprite_FloatingSoftGuide[]
  }

  override update(): void {
    super.update()
    for (const id of $gameMap.floatingGuideEvents()) {
      const character = $gameMap.event(id)
      if (!character?.floatingGuide()) continue
      if (this.boxes().every(box => box.character() !== character))
        this.addChild(new Sprite_FloatingSoftGuide(character, this.bars))
    }
  }
}
