import { Window_Confirm } from '../../../core/view/Window_Confirm.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { standardWindowRect } from '../../../engine/view/screenSize.ts'
import { updateThumbnailCache } from '../../../persist/view/thumbnailCache.ts'
import { type Control, LoadingScene } from '../LoadingScene.ts'
import { autosave, Sprite_SaveLoad } from './Sprite_SaveLoad.ts'

const slide = 30

/** Where the game is written down: at a bell, say. */
export class Scene_Save extends LoadingScene {
  declare _save: Sprite_SaveLoad
  declare _confirmOverwrite: Window_Confirm

  override control(): Control {
    return this._save
  }

  override create(): void {
    super.create()
    this.createBackground()
    this._save = this.addChild(new Sprite_SaveLoad('save'))
    this._save.y = -this._save.pageHeight()
    this._save.pressOk = () => this.pressSaveOk()
    this._save.pressCancel = () => this.pressSaveCancel()
    this._save.active()
    this._animation.run(this._save, 'y', Sprite_SaveLoad.popUpPositionY, slide, 'easeOutQuart')
    this.createConfirmWindow()
    const options = { defaultSelected: 'no', canEscape: true } as const
    this._confirmOverwrite = new Window_Confirm(
      standardWindowRect(),
      'STATIC_TEXT_CONFIRM_OVERWRITE',
      options,
    )
    this._confirmOverwrite.openness = 0
    this._confirmOverwrite.deactivate()
    this._confirmOverwrite.pressOk = () => this.executeSave()
    this._confirmOverwrite.pressCancel = () => this._save.active()
    this.putWindow(this._confirmOverwrite)
  }

  /** The game's own slot is for nobody else. */
  pressSaveOk(): void {
    const slot = this._save.selectIndex()
    if (slot === autosave) return
    this._save.deactive()
    if (DataManager.isSaveFileExist(slot)) {
      this._confirmOverwrite.resetDefaultSelect()
      this._confirmOverwrite.open()
      this._confirmOverwrite.activate()
    } else {
      SoundManager.playOk()
      this.executeSave()
    }
  }

  executeSave(): void {
    const slot = this._save.selectIndex()
    DataManager.saveGame(slot).then(
      () => this.onSaveSuccess(slot),
      () => this.onSaveFailure(),
    )
  }

  /** The mark of the newest goes from the slot that had it. */
  onSaveSuccess(slot: number): void {
    updateThumbnailCache(slot)
    this._save.refreshAllItems()
    this._save.active()
  }

  onSaveFailure(): void {
    this.showConfirm('STATIC_TEXT_SAVE_FAILURE', this._save)
  }

  pressSaveCancel(): void {
    this._save.deactive()
    this.leave()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._save.onLanguageChange()
    this._confirmOverwrite.onLanguageChange()
  }
}
