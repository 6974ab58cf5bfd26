import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { noteStorageTrouble, storageTexts } from '../../engine/model/data/storageTrouble.ts'
import { $gameSystem, $gameTemp } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'

/** A scene from which one goes on with a save. */
export abstract class LoadingScene extends Scene_Base {
  declare _loadSuccess: boolean

  override initialize(): void {
    super.initialize()
    this._loadSuccess = false
  }

  /** The control that asked for the save has the keys again. */
  abstract onLoadRefused(): void

  load(findSlot: () => number | Promise<number>): void {
    this.loadSlot(findSlot).then(
      () => this.onLoadSuccess(),
      () => this.onLoadFailure(),
    )
  }

  private async loadSlot(findSlot: () => number | Promise<number>): Promise<void> {
    const slot = await findSlot()
    DataManager.backupEquip()
    await DataManager.loadGame(slot)
    DataManager.restoreBackupEquip(slot)
  }

  onLoadSuccess(): void {
    this._loadSuccess = true
    this.fadeOutAll()
    $gameTemp.requestMapFadeIn()
    SoundManager.playLoad()
    ports.scenes.goTo('Scene_Map')
  }

  onLoadFailure(): void {
    SoundManager.playBuzzer()
    noteStorageTrouble(storageTexts.notLoaded)
    this.onLoadRefused()
  }

  override terminate(): void {
    super.terminate()
    if (this._loadSuccess) $gameSystem.onAfterLoad()
  }
}
