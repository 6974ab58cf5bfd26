/** What Vozi sends out, by the names that saves use. */
export { Game_VoziBomb } from './Game_VoziBomb.ts'
export { Game_VoziBombOrnament } from './Game_VoziBombOrnament.ts'
export { Game_VoziBombPartner } from './Game_VoziBombPartner.ts'
export { Game_VoziBubble } from './Game_VoziBubble.ts'
export { Game_VoziPan } from './Game_VoziPan.ts'
export { Game_VoziProp, Game_VoziPropPartner } from './Game_VoziProp.ts'
export { Game_VoziSeaBomb, Game_VoziSeaBombPartner } from './Game_VoziSeaBomb.ts'
export { Game_NightMareVoziBomb, Game_NightMareVoziPan, Game_NightMareVoziProp } from './nightmareWeapons.ts'
