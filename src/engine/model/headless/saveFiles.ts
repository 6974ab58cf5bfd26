import { DataManager } from '../data/DataManager.ts'
import { StorageManager } from '../data/StorageManager.ts'
import { $gameSystem } from '../game.ts'
import { ports } from '../ports.ts'

const slot = 1

/** The running game as the bytes of a save file: page and headless run write and read the same ones. */
export async function writeSaveFile(): Promise<Uint8Array> {
  $gameSystem.onBeforeSave()
  await DataManager.saveGame(slot)
  return ports.storage.read(StorageManager.slotName(slot))
}

/** Whoever calls then enters the map. */
export async function readSaveFile(bytes: Uint8Array): Promise<void> {
  await ports.storage.write(StorageManager.slotName(slot), bytes)
  await DataManager.loadGame(slot)
  // or music of the same name would play on from where it is
  ports.sound.stopBgm()
  ports.sound.stopBgs()
  $gameSystem.onAfterLoad()
}
