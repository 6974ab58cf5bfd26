/*
 * The table of weapons, whose row number is both the id that Game_Weapons keeps and the ending of
 * the text keys, so moving a row changes what stored ids mean.
 */
import { alwaysSold, type ItemRecord, neverSold, rowTexts } from './Item.ts'

export interface Weapon extends ItemRecord {
  /** The skill of its special move. */
  attackName: string
}

export const weapons: readonly Weapon[] = [
  { openTask: neverSold, attackName: 'zxc_fish1' },
  { openTask: alwaysSold, price: 1500, attackName: 'zxc_fish2' },
  { openTask: alwaysSold, price: 1500, attackName: 'zxc_fish3' },
  { openTask: alwaysSold, price: 1500, attackName: 'zxc_fish4' },
].map((row, idx) => ({ ...rowTexts('weapons', idx), ...row }))
