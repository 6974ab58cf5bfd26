/** What a fight sets loose, by the names that saves use. */
export { Game_EnemyDeathBoom, Game_OrnamentBackBoom } from './charmBlasts.ts'
export { Game_CureCatBirdBoom } from './Game_CureCatBirdBoom.ts'
export { Game_FireCracker } from './Game_FireCracker.ts'
export { Game_Mucus } from './Game_Mucus.ts'
export { Game_SmallBomb } from './Game_SmallBomb.ts'
export { Game_ZXC2Object } from './Game_ZXC2Object.ts'
