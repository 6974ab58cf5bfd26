/*
 * Adds to a panel scene a list of saves that slides in, and the loading of the slot picked there.
 * Opening the list also starts a fresh look at the stored saves, which redraws the items when it
 * is done. While a slot loads, `nobody` has the keys; success fades out towards the map, failure
 * gives the keys back and tells so in the shared message window. A flag set on success makes
 * `terminate` run the after-load step.
 */
import { Window_Alert } from '../../core/view/Window_Alert.ts'
import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $gameSystem, $gameTemp } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import { standardWindowRect } from '../../engine/view/screenSize.ts'
import { nobody } from './FocusStack.ts'
import { PanelScene } from './PanelScene.ts'
import { Sprite_SaveLoad } from './saves/Sprite_SaveLoad.ts'

/** A scene over which the saves can be opened. */
export abstract class SavesScene extends PanelScene {
  declare _load: Sprite_SaveLoad
  declare _confirm: Window_Alert
  declare _loadSuccess: boolean

  override initialize(): void {
    super.initialize()
    this._loadSuccess = false
  }

  createLoad(): void {
    this._load = this.addChild(new Sprite_SaveLoad('load'))
    this._load.pressOk = () => this.pressLoadOk()
    this._load.pressCancel = () => this.pressLoadCancel()
    this.hideAbove(this._load, this._load.pageHeight())
  }

  createConfirmWindow(): void {
    this.createWindowLayer()
    this._confirm = this.addWindow(new Window_Alert(standardWindowRect(), '', { hasButton: true }))
  }

  showConfirm(message: string): void {
    this._confirm.pressOk = this._confirm.pressCancel = () => this._focus.leave()
    this._confirm.setText(message)
    this.showWindow(this._confirm)
  }

  /** Another window of the game may have saved in the meantime. */
  readSlotsAnew(list: Sprite_SaveLoad): void {
    // Nobody waits for this, so the scene may be gone when it ends; a destroyed list is left
    // alone. If the look fails, the list keeps the items it had.
    DataManager.findNewestSave().then(
      () => list.destroyed || list.refreshAllItems(),
      () => {},
    )
  }

  openLoad(): void {
    this.readSlotsAnew(this._load)
    this.openPanel(this._load, Sprite_SaveLoad.popUpPositionY)
    this.optionDimmer.visible = true
  }

  pressLoadCancel(): void {
    this.closePanel(this._load, this._load.pageHeight())
    // The dimmer goes at once, while the panel is still sliding out.
    this.optionDimmer.visible = false
  }

  // ---- going on with a save

  pressLoadOk(): void {
    this.loadSlot(this._load.selectIndex())
  }

  /** An empty slot does nothing. */
  loadSlot(slot: number): void {
    // Returns before the stack is touched, so the list keeps the keys.
    if (!DataManager.isSaveFileExist(slot)) return
    this._focus.enter(nobody)
    DataManager.backupEquip()
    DataManager.loadGame(slot).then(
      () => {
        this.onLoadSuccess()
        DataManager.restoreBackupEquip(slot)
      },
      () => this.onLoadFailure(),
    )
  }

  onLoadFailure(): void {
    // Must come before the message: entered above `nobody`, the window would give the keys back to
    // `nobody` when answered, and the scene would stop responding.
    this._focus.leave()
    this.showConfirm('STATIC_TEXT_LOAD_FAILURE')
  }

  onLoadSuccess(): void {
    // Nothing leaves the stack here, so `nobody` keeps the keys through the fade.
    this._loadSuccess = true
    this.fadeOutAll()
    $gameTemp.requestMapFadeIn()
    SoundManager.playLoad()
    ports.scenes.goTo('Scene_Map')
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._load?.onLanguageChange()
    this._confirm?.onLanguageChange()
  }

  override onKeyConfigChange(): void {
    super.onKeyConfigChange()
    this._load?.refreshAutoLoadText()
  }

  override terminate(): void {
    super.terminate()
    // Leaving the scene in any other way must not run the after-load step.
    if (this._loadSuccess) $gameSystem.onAfterLoad()
  }
}
