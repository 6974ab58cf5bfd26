/*
 * Gives a scene a stack of who has the keys, a tween runner for sliding panels, and the path from
 * a chosen save to the map. Opening a panel puts it on the stack and slides it in; closing pops
 * the stack first and hides the panel when its slide ends. Loading a slot hands the keys to
 * `nobody` until the promise settles: success leaves for the map, failure pops the stack and shows
 * a message. The dimmer, the load panel and the message window must have been created before any
 * of this is used.
 */
import { ColorMatrixFilter, Graphics as Shape } from 'pixi.js'
import { Window_Alert } from '../../core/view/Window_Alert.ts'
import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $gameSystem, $gameTemp } from '../../engine/model/game.ts'
import { ports, view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import type { Sprite } from '../../engine/view/base/Sprite.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { standardWindowRect } from '../../engine/view/screenSize.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'
import { type Control, FocusStack, nobody } from './FocusStack.ts'
import { Sprite_SaveLoad } from './saves/Sprite_SaveLoad.ts'

const slide = 30
/**
 * Used twice: as the brightness of the map and as the opacity of the black dimmer. With the dimmer
 * showing, the map is left with 0.5 * 0.5 = 0.25 of its brightness.
 */
const darkness = 0.5

/** A scene with panels that come down from above, one of them with the saves. */
export abstract class LoadingScene extends Scene_Base {
  declare _animation: AnimationController
  declare _focus: FocusStack
  declare _load: Sprite_SaveLoad
  declare _confirm: Window_Alert
  declare optionDimmer: Shape
  declare _loadSuccess: boolean

  override initialize(): void {
    super.initialize()
    this._animation = new AnimationController()
    // The control is asked for when something is entered on an empty stack, not here, so a
    // subclass may build it later, in `create`.
    this._focus = new FocusStack(() => this.control())
    this._loadSuccess = false
  }

  /** What has the keys while no panel lies over it. */
  abstract control(): Control

  override update(): void {
    this._animation.update()
    super.update()
  }

  /** The map as it was, darkened. */
  createBackground(): void {
    const filter = new ColorMatrixFilter()
    filter.brightness(darkness, false)
    this.addChild(SceneManager.backGroundSprite()).filters = [filter]
  }

  /**
   * Later children are drawn over earlier ones, so this has to run before the panels that should
   * stand out against it.
   */
  createDimmer(): void {
    const dimmer = new Shape().rect(0, 0, view.width, view.height).fill({ color: 0, alpha: darkness })
    this.optionDimmer = this.addChild(dimmer)
    this.optionDimmer.visible = false
  }

  createLoad(): void {
    this._load = this.addChild(new Sprite_SaveLoad('load'))
    this._load.pressOk = () => this.pressLoadOk()
    this._load.pressCancel = () => this.pressLoadCancel()
    this.hideAbove(this._load, this._load.pageHeight())
  }

  createConfirmWindow(): void {
    this.createWindowLayer()
    this._confirm = new Window_Alert(standardWindowRect(), '', { hasButton: true })
    this._confirm.openness = 0
    this._confirm.deactivate()
    this.putWindow(this._confirm)
  }

  /** Asks or tells something. Its answer gives the keys back before it does anything else. */
  showWindow(window: Window_Alert): void {
    this._focus.enter({
      active() {
        window.open()
        window.activate()
      },
      deactive() {},
    })
  }

  showConfirm(message: string): void {
    // Either answer just pops the window off the stack, and whoever had the keys before gets them
    // back.
    this._confirm.pressOk = this._confirm.pressCancel = () => this._focus.leave()
    this._confirm.setText(message)
    this.showWindow(this._confirm)
  }

  // ---- panels

  hideAbove(panel: Sprite, height: number): void {
    panel.y = -height
    panel.visible = false
  }

  openPanel(panel: Sprite & Control, y: number): void {
    // The panel has the keys from the start of its slide, not from its end.
    this._focus.enter(panel)
    panel.visible = true
    this._animation.run(panel, 'y', y, slide, 'easeOutQuart')
  }

  closePanel(panel: Sprite & Control, height: number): void {
    this._focus.leave()
    // Hidden only when the slide is over, or the panel would vanish instead of moving out. The
    // keys are already back beneath by then.
    this._animation.run(panel, 'y', -height, slide, 'easeOutQuart', () => {
      panel.visible = false
    })
  }

  openLoad(): void {
    this.openPanel(this._load, Sprite_SaveLoad.popUpPositionY)
    this.optionDimmer.visible = true
  }

  pressLoadCancel(): void {
    this.closePanel(this._load, this._load.pageHeight())
    this.optionDimmer.visible = false
  }

  // ---- going on with a save

  pressLoadOk(): void {
    this.loadSlot(this._load.selectIndex())
  }

  /** An empty slot does nothing. */
  loadSlot(slot: number): void {
    if (!DataManager.isSaveFileExist(slot)) return
    this._focus.enter(nobody)
    DataManager.backupEquip()
    // Both handlers go to one `then`, so an error thrown while handling success does not end up in
    // `onLoadFailure`. The equipment backup is restored only after a successful load.
    DataManager.loadGame(slot).then(
      () => {
        this.onLoadSuccess()
        DataManager.restoreBackupEquip(slot)
      },
      () => this.onLoadFailure(),
    )
  }

  onLoadFailure(): void {
    SoundManager.playBuzzer()
    // Takes `nobody` off before the message goes on. From the load panel the waiting list goes
    // from control, panel to control alone; the message then makes the panel wait again, and its
    // answer returns the keys there.
    this._focus.leave()
    this.showConfirm('STATIC_TEXT_LOAD_FAILURE')
  }

  onLoadSuccess(): void {
    this._loadSuccess = true
    this.fadeOutAll()
    $gameTemp.requestMapFadeIn()
    SoundManager.playLoad()
    ports.scenes.goTo('Scene_Map')
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    // The language may change before the panel and the window have been created.
    this._load?.onLanguageChange()
    this._confirm?.onLanguageChange()
  }

  override terminate(): void {
    super.terminate()
    if (this._loadSuccess) $gameSystem.onAfterLoad()
  }
}
