import { DataManager } from '../engine/model/data/DataManager.ts'
import type { Game } from '../engine/model/game.ts'
import './savedClasses.ts'

/** All objects of a game that has not begun. Pages, tools and tests start from here: it also brings the classes. */
export function makeGameObjects(): Game {
  return DataManager.makeGameObjects()
}
