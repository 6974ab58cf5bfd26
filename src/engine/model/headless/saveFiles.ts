import { DataManager } from '../data/DataManager.ts'
import { $gameSystem } from '../game.ts'
import { ports } from '../ports.ts'

/**
 * The running game as the bytes of a save file: page and headless run write and read the same ones. The player's own saves stay
 * as they are.
 */
export async function writeSaveFile(): Promise<Uint8Array> {
  $gameSystem.onBeforeSave()
  return DataManager.packGame()
}

/** Whoever calls then enters the map. */
export async function readSaveFile(bytes: Uint8Array): Promise<void> {
  DataManager.unpackGame(bytes)
  // or music of the same name would play on from where it is
  ports.sound.stopBgm()
  ports.sound.stopBgs()
  $gameSystem.onAfterLoad()
}
