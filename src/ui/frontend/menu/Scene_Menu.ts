import { Sprite_QT } from '../../../core/view/Sprite_QT.ts'
import { Window_Confirm } from '../../../core/view/Window_Confirm.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { $gameTemp } from '../../../engine/model/game.ts'
import { ports, view } from '../../../engine/model/ports.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { SceneManager } from '../../../engine/view/SceneManager.ts'
import { standardWindowRect } from '../../../engine/view/screenSize.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'
import { backToTown, canGoBackToTown, whyNotToTown } from '../../../map/backToTown.ts'
import { Sprite_AutoSave } from '../../notices/Sprite_AutoSave.ts'
import { type Control, nobody } from '../FocusStack.ts'
import { OptionScene } from '../OptionScene.ts'
import { Sprite_CancelButton } from '../Sprite_CancelButton.ts'
import { autosave } from '../saves/Sprite_SaveLoad.ts'
import { Sprite_MenuBook } from './book/Sprite_MenuBook.ts'
import { Sprite_MenuSkill } from './moves/Sprite_MenuSkill.ts'
import { Sprite_Item } from './Sprite_Item.ts'
import { Sprite_MapInfo } from './Sprite_MapInfo.ts'
import { Sprite_MenuCommand } from './Sprite_MenuCommand.ts'
import { Sprite_MenuSystem } from './Sprite_MenuSystem.ts'

/** `settled`: from here on, nobody sees it move any more. */
const columnSlide = { from: -250, settled: -8, duration: 30 }
const commandPlace = { x: 13, y: 244 }
const cancelPlace = { x: 276, y: 54 }
const fish = { x: 47, y: 184, minY: 162, maxY: 206, duration: 30, scaleDuration: 12, minScaleY: 0.75 }
const stars = [
  [89, 212],
  [137, 193],
  [193, 163],
  [221, 114],
  [220, 52],
] as const
const turn = 60
/** A common event, in which somebody tells the heroine why she can't go back to town now. */
const homeIsFar = 117

/** The pause menu: commands on the left, and the page of the chosen one on the right. */
export class Scene_Menu extends OptionScene {
  declare _baseSprite: Sprite
  declare _cancelSprite: Sprite_CancelButton
  declare _menuCommand: Sprite_MenuCommand
  declare _systemPanel: Sprite_MenuSystem
  declare _question: Window_Confirm

  override initialize(): void {
    super.initialize()
    // a key that is still held from the map confirms nothing here
    Input.setLatestButtonCodeTriggered()
  }

  /** The commands or their page, whichever of them has the keys now; touches go to both. */
  override control(): Control {
    const command = this._menuCommand
    const { panel } = command.selectedItem()
    const holder = command._active ? command : panel
    return {
      active() {
        holder.active()
        panel.touchActive()
        command.touchActive()
      },
      deactive() {
        panel.deactive()
        panel.touchDeactive()
        command.deactive()
        command.touchDeactive()
      },
    }
  }

  override create(): void {
    super.create()
    this.createBackground()
    this._baseSprite = this.addChild(new Sprite())
    this._baseSprite.x = columnSlide.from
    this._animation.run(this._baseSprite, 'x', 0, columnSlide.duration, 'easeOutExpo')
    const panels = this.addChild(new Sprite())
    this._baseSprite.addChild(new Sprite(ImageManager.loadUI('menu_background')))
    this.createLogo()
    this._cancelSprite = this._baseSprite.addChild(new Sprite_CancelButton())
    this._cancelSprite.position.copyFrom(cancelPlace)
    this.createCommand(panels)
    this.createDimmer()
    this.createLoad()
    this.createConfirmWindow()
    this._question = this.addWindow(
      new Window_Confirm(standardWindowRect(), '', { defaultSelected: 'no', canEscape: true }),
    )
    this.addChild(new Sprite_AutoSave())
  }

  createLogo(): void {
    this._baseSprite.addChild(new Sprite_QT(ImageManager.loadUI('menu_logo_fish'), fish))
    for (const [i, [x, y]] of stars.entries()) {
      const star = this._baseSprite.addChild(new Sprite(ImageManager.loadUI(`menu_logo_star${i + 1}`)))
      star.anchor.set(0.5)
      star.position.set(x, y)
      this._animation.add(star, {
        loop: true,
        data: [{ property: 'rotation', from: 0, to: Math.PI * 2, duration: turn, easingType: 'linear' }],
      })
    }
  }

  panelRect(): Rect {
    const { width } = ImageManager.loadUI('menu_background')
    return { x: width, y: 0, width: view.width - width, height: view.height }
  }

  createCommand(panels: Sprite): void {
    const rect = this.panelRect()
    this._systemPanel = new Sprite_MenuSystem(rect, [
      { name: 'STATIC_TEXT_MENU_SYSTEM_BACK_TOWN', callback: () => this.onSystemPanelBackToTown() },
      { name: 'STATIC_TEXT_MENU_SYSTEM_RETURN_TO_TITLE', callback: () => this.onSystemPanelReturnToTitle() },
      { name: 'STATIC_TEXT_MENU_SYSTEM_RETURN_LOAD_GAME', callback: () => this.openLoad() },
      { name: 'STATIC_TEXT_MENU_SYSTEM_OPTIONS', callback: () => this.pressOption() },
      { name: 'STATIC_TEXT_MENU_SYSTEM_EXIT_GAME', callback: () => this.onSystemPanelExitGame() },
    ])
    const items = [
      { name: 'STATIC_TEXT_MENU_ITEM', panel: new Sprite_Item(rect, () => this.loadSlot(autosave)) },
      { name: 'STATIC_TEXT_MENU_SKILL', panel: new Sprite_MenuSkill(rect) },
      { name: 'STATIC_TEXT_MENU_MAP', panel: new Sprite_MapInfo(rect) },
      { name: 'STATIC_TEXT_MENU_BOOK', panel: new Sprite_MenuBook(rect) },
      { name: 'STATIC_TEXT_MENU_SYSTEM', panel: this._systemPanel },
    ]
    for (const { panel } of items) panels.addChild(panel).pressCancel = () => this._menuCommand.active()
    this._menuCommand = this._baseSprite.addChild(new Sprite_MenuCommand(items, view.height - commandPlace.y))
    this._menuCommand.position.copyFrom(commandPlace)
    this._menuCommand.pressCancel = () => this.leave()
  }

  /** If the screen has got another size meanwhile, the options, where that was set, open again. */
  override start(): void {
    super.start()
    if (ports.scenes.previousName() !== 'Scene_Popup') return
    this._menuCommand.moveSelectedDirect(this._menuCommand._items.length - 1)
    this._menuCommand.deactive()
    this._systemPanel.active()
    this.pressOption()
  }

  override update(): void {
    super.update()
    if (this._baseSprite.x > columnSlide.settled) this.needOption()
    if (!this.updateQuickAutoLoad()) this.updateCancelButton()
  }

  /** Their rows take as long to make as all else, and nobody sees them yet: so the menu comes up without them. */
  private needOption(): void {
    if (!this._option) this.createOption()
  }

  override pressOption(): void {
    this.needOption()
    super.pressOption()
  }

  isAnyPanelActive(): boolean {
    return this._menuCommand._active || this._menuCommand._items.some(({ panel }) => panel._active)
  }

  updateQuickAutoLoad(): boolean {
    if (!this.isAnyPanelActive() || !Input.isTriggered('cfish2')) return false
    this.loadSlot(autosave)
    return true
  }

  /** It also shines through from under the saves. */
  updateCancelButton(): void {
    const isCancelled = this._cancelSprite.updateTouch(this.isAnyPanelActive() || this._load.isActive())
    if (!isCancelled || SceneManager.isChangePending()) return
    SoundManager.playCancel()
    this.leave()
  }

  // ---- system commands

  ask(message: string, callback: () => void): void {
    this._question.pressCancel = () => this._focus.leave()
    this._question.pressOk = () => {
      this._focus.leave()
      callback()
    }
    this._question.setText(message)
    this.showWindow(this._question)
  }

  onSystemPanelBackToTown(): void {
    const refusal = whyNotToTown()
    if (refusal) this.showConfirm(refusal)
    else this.ask('STATIC_TEXT_MENU_SYSTEM_BACK_TOWN_CONFIRM', () => this.onSystemPanelBackToTownOk())
  }

  onSystemPanelBackToTownOk(): void {
    if (canGoBackToTown()) backToTown()
    else {
      $gameTemp.queueCommonEvent(homeIsFar)
      this.leave()
    }
  }

  onSystemPanelReturnToTitle(): void {
    this.ask('STATIC_TEXT_MENU_SYSTEM_RETURN_TO_TITLE_CONFIRM', () => this.returnToTitle())
  }

  private returnToTitle(): void {
    this._focus.enter(nobody)
    this.fadeOutAll()
    ports.scenes.goTo('Scene_Title')
  }

  /** A browser may keep its page open: then the title comes. */
  onSystemPanelExitGame(): void {
    this.ask('STATIC_TEXT_MENU_SYSTEM_EXIT_GAME_CONFIRM', () => {
      SceneManager.terminate()
      this.returnToTitle()
    })
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._question.onLanguageChange()
    this._menuCommand.onLanguageChange()
    for (const { panel } of this._menuCommand._items) panel.onLanguageChange()
  }

  override onKeyConfigChange(): void {
    super.onKeyConfigChange()
    for (const { panel } of this._menuCommand._items) panel.onKeyConfigChange()
  }
}
