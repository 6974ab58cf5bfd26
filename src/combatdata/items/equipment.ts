import { consumables } from './consumables.ts'
import type { EquipmentType, ItemRecord } from './Item.ts'
import { ornaments } from './ornaments.ts'
import { stones } from './stones.ts'
import { weapons } from './weapons.ts'

/** All that has a place of its own in the bag. */
export const equipment: Readonly<Record<EquipmentType, readonly ItemRecord[]>> = {
  weapons,
  consumables,
  stones,
  ornaments,
}
