import { $gamePlayer } from '../../../../engine/model/game.ts'
import type { GridLayout } from './Sprite_ItemBase.ts'
import { Sprite_Weapons } from './Sprite_Weapons.ts'

const layout: GridLayout = {
  category: 'stones',
  halo: 'menu_item_selected_back2',
  columns: 8,
  nudges: [0, 1, 0, -2, -3, -2, -3, -2],
  desc: { x: 39, y: 78, width: 470, height: 48 },
}

/** Ability stones. The heroine can wear any number of them at a time. */
export class Sprite_Stones extends Sprite_Weapons {
  constructor() {
    super(layout, f => $gamePlayer.actor().foldStones(f))
  }

  override isEquip(index: number): boolean {
    return $gamePlayer.actor().isStoneEquip(index)
  }

  override changeEquip(index: number): boolean {
    return $gamePlayer.actor().changeStone(index)
  }
}
