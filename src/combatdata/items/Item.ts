export type EquipmentType = 'consumables' | 'weapons' | 'stones' | 'ornaments'
export type ItemType = EquipmentType | 'bell' | 'joycoin' | 'skillst' | 'hpst' | 'revert_step'

/** Something that can be found or bought. `idx` is its row in the table of its type, 0 where there is only one. */
export interface Item {
  type: ItemType
  idx: number
}

/** What menus and the shop tell of an item. */
export interface ItemRecord {
  /** Keys of texts. */
  name: string
  desc: string
  /** The task after which the shop has it: 0 always, -1 never. */
  openTask: number
  price?: number
}

export const alwaysSold = 0
export const neverSold = -1

/** The texts of one row of a table. */
export const rowTexts = (type: EquipmentType, idx: number) => textsOf(type.toUpperCase(), `_${idx}`)

export const textsOf = (item: string, row = '') => ({
  name: `STATIC_TEXT_${item}_NAME${row}`,
  desc: `STATIC_TEXT_${item}_DESC${row}`,
})
