import { Game_BattleObject } from '../../../../combatdata/Game_BattleObject.ts'
import { ports } from '../../../../engine/model/ports.ts'
import { Sprite_MenuBookBossScoreStar } from './Sprite_MenuBookBossScoreStar.ts'
import { Sprite_MenuBookGrid } from './Sprite_MenuBookGrid.ts'
import type { BookPageOptions } from './Sprite_MenuBookPanelBase.ts'

const grid = { itemNumPerRow: 2, itemNumPerColumn: 7, itemPadding: 32 }

/** Templates of bosses that are in the book already, in another shape. */
const noBossId: readonly number[] = [221, 395, 418, 422]

export const bossesOfBook = (): number[] =>
  [...Game_BattleObject.template()].flatMap(([id, { isBoss }]) =>
    isBoss && !noBossId.includes(id) ? id : [],
  )

/** All bosses, and the stars that the heroine has earned with them. */
export class Sprite_MenuBookScore extends Sprite_MenuBookGrid {
  constructor(options: BookPageOptions) {
    const bosses = bossesOfBook()
    super(options, bosses.length, grid)
    for (const [i, id] of bosses.entries()) {
      const size = { width: this.cellWidth, height: this.cellHeight }
      const boss = new Sprite_MenuBookBossScoreStar(id, ports.settings.bossScore(id), size)
      boss.position.set(this.itemX(i), this.itemY(i))
      this._baseSprite.addChild(boss)
    }
  }
}
