import { $gameSystem } from '../game.ts'

/**
 * What the scenes over the map do to the game while nobody looks at them: each comes and goes within a step. One that does
 * nothing needs no entry. Without it a scene that the game asks for until it has been shown would be asked for for ever.
 */
export const standIns = new Map<string, () => void>([
  ['Scene_HardGuide', () => $gameSystem.clearHardGuide()],
  ['Scene_ItemObtain', () => $gameSystem.lastObtainItem()],
])
