export type EquipmentType = 'consumables' | 'weapons' | 'stones' | 'ornaments'
export type ItemType = EquipmentType | 'bell' | 'joycoin' | 'skillst' | 'hpst' | 'revert_step'

/** Something that can be found or bought. `idx` is its row in the table of its type, 0 where there is only one. */
export interface Item {
  type: ItemType
  idx: number
}
