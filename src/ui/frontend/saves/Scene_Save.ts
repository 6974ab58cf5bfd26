/*
 * Slides in the grid of saves and writes the game into the chosen slot. An empty slot is saved at
 * once, an occupied one after the overwrite question, and the autosave slot is refused without a
 * word. Focus is entered and left in pairs: saving enters nobody, so that no key reaches the grid
 * while the save is under way, and both outcomes leave that state again.
 */
import { Window_Confirm } from '../../../core/view/Window_Confirm.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { $gameSystem } from '../../../engine/model/game.ts'
import { standardWindowRect } from '../../../engine/view/screenSize.ts'
import { Sprite_AutoSave } from '../../notices/Sprite_AutoSave.ts'
import { type Control, nobody } from '../FocusStack.ts'
import { SavesScene } from '../SavesScene.ts'
import { autosave, Sprite_SaveLoad } from './Sprite_SaveLoad.ts'

const slide = 30

/** The player chooses a slot, and the game is saved there. */
export class Scene_Save extends SavesScene {
  declare _save: Sprite_SaveLoad
  declare _confirmOverwrite: Window_Confirm

  override control(): Control {
    return this._save
  }

  override create(): void {
    super.create()
    this.createBackground()
    this._save = this.addChild(new Sprite_SaveLoad('save'))
    // Starts just above the screen, higher by its own height, and comes down to popUpPositionY.
    this._save.y = -this._save.pageHeight()
    this._save.pressOk = () => this.pressSaveOk()
    this._save.pressCancel = () => this.pressSaveCancel()
    this._save.active()
    this.readSlotsAnew(this._save)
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
    this._confirmOverwrite.pressCancel = () => this._focus.leave()
    this._confirmOverwrite.pressOk = () => {
      // The question is left first; executeSave then enters nobody from the grid, and the single
      // leave after saving gives the keys back to the grid.
      this._focus.leave()
      this.executeSave()
    }
    this.putWindow(this._confirmOverwrite)
    this.addChild(new Sprite_AutoSave())
  }

  /** The game's own slot is for nobody else. */
  pressSaveOk(): void {
    const slot = this._save.selectIndex()
    if (slot === autosave) return
    if (DataManager.isSaveFileExist(slot)) {
      this._confirmOverwrite.resetDefaultSelect()
      this.showWindow(this._confirmOverwrite)
    } else {
      SoundManager.playOk()
      this.executeSave()
    }
  }

  executeSave(): void {
    const slot = this._save.selectIndex()
    this._focus.enter(nobody)
    $gameSystem.onBeforeSave()
    // Both handlers go to one then, so an error thrown in onSaveSuccess isn't reported as a failed
    // save.
    DataManager.saveGame(slot).then(
      () => this.onSaveSuccess(),
      () => this.onSaveFailure(),
    )
  }

  /** The mark of the newest goes from the slot that had it. */
  onSaveSuccess(): void {
    this._save.refreshAllItems()
    this._focus.leave()
  }

  onSaveFailure(): void {
    this._focus.leave()
    this.showConfirm('STATIC_TEXT_SAVE_FAILURE')
  }

  pressSaveCancel(): void {
    // Nothing here leaves this state again: the scene is on its way out and takes no more keys.
    this._focus.enter(nobody)
    this.leave()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._save.onLanguageChange()
    this._confirmOverwrite.onLanguageChange()
  }
}
