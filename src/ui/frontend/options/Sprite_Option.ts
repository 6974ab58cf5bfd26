import { Graphics as Shape } from 'pixi.js'
import { Window_Alert } from '../../../core/view/Window_Alert.ts'
import { Window_Confirm } from '../../../core/view/Window_Confirm.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { Utils } from '../../../engine/devices/Utils.ts'
import { buildSettings } from '../../../engine/model/buildSettings.ts'
import { isVantorRelease, platform } from '../../../engine/model/platform.ts'
import { view } from '../../../engine/model/ports.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { BASE_SCREEN_WIDTH, baseHalfWidth, standardWindowRect } from '../../../engine/view/screenSize.ts'
import { WindowLayer } from '../../../engine/view/windows/WindowLayer.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'
import { isRowShown, type OptionRow } from '../../../persist/settings/optionRows.ts'
import { Sprite_ScreenButtonConfig } from '../../touch/Sprite_ScreenButtonConfig.ts'
import { Sprite_MoveSign } from '../lists/Sprite_MoveSign.ts'
import { Sprite_CancelButton } from '../Sprite_CancelButton.ts'
import { Sprite_ButtonSelect } from './Sprite_ButtonSelect.ts'
import { type ControlParent, Sprite_ControlSetting } from './Sprite_ControlSetting.ts'
import { cellHeight, type Sprite_OptionBase } from './Sprite_OptionBase.ts'
import { Sprite_ProgressSelect } from './Sprite_ProgressSelect.ts'
import { Sprite_SingleSelect } from './Sprite_SingleSelect.ts'
import { Sprite_Switch } from './Sprite_Switch.ts'

/** The visible part of the list, and the rows that it shows. */
const frame = { top: 118, bottom: 590, cells: 7 }
const middle = BASE_SCREEN_WIDTH / 2
const slide = 25
const cancelPlace = 64

const makersForPublisher = [
  () => new Sprite_ButtonSelect('STATIC_TEXT_MORE_GAME', () => showPage(buildSettings.MORE_GAMES_PAGE)),
  () => new Sprite_ButtonSelect('STATIC_TEXT_GAME_FORUM', () => showPage(buildSettings.FORUM_PAGE)),
]
const showPage = (id: string) => platform.bridge?.commonNavigationVantorSDK?.(id)

/** Everything that a player can set. Whoever shows it closes it, and then the settings are stored. */
export class Sprite_Option extends Sprite implements ControlParent {
  pressCancel: () => void = () => {}
  private readonly _animation = new AnimationController()
  private readonly _cursorSprite: Sprite
  private readonly page: Sprite
  /** Made one after another while nobody sees the list: all at once would take several frames. */
  private readonly unmade = this.makers()
  private readonly items: Sprite_OptionBase[] = []
  /** Row at which each item begins. */
  private readonly cells: number[] = []
  private allCells = 0
  private readonly upSign: Sprite
  private readonly downSign: Sprite
  private readonly cancelSprite: Sprite_CancelButton
  private readonly tips = new Window_Alert(standardWindowRect(), '', { hasButton: true })
  private readonly confirm = new Window_Confirm(standardWindowRect(), '', {
    defaultSelected: 'no',
    canEscape: true,
  })
  /** Where the buttons of the touch screen lie; only on phones. */
  private readonly arrangement: Sprite_ScreenButtonConfig | null
  private isActive = false
  private ignoresInput = false
  private pageStart = 0
  private selected = 0
  private drag: { y: number; place: number } | null = null

  constructor() {
    super()
    this.x = baseHalfWidth()
    const back = this.addChild(new Sprite(ImageManager.loadUI('option_background')))
    back.anchor.x = 0.5
    back.x = middle
    this._cursorSprite = this.addChild(new Sprite(ImageManager.loadUI('option_cursor')))
    this._cursorSprite.anchor.set(0.5)
    this._cursorSprite.position.set(middle, frame.top + cellHeight / 2)
    const list = this.addChild(new Sprite())
    list.mask = this.addChild(
      new Shape().rect(-this.x, frame.top, view.width, frame.bottom - frame.top).fill(0xffffff),
    )
    this.page = list.addChild(new Sprite())
    this.upSign = this.addMoveSign(frame.top, 1)
    this.downSign = this.addMoveSign(frame.bottom, -1)
    this.cancelSprite = this.addChild(new Sprite_CancelButton())
    this.cancelSprite.position.set(cancelPlace - this.x, cancelPlace)
    this.arrangement = Utils.isMobileDevice() ? this.addArrangement() : null
    this.addWindows()
    ConfigManager.setDisplayModeErrorHandler(() => this.onFullScreenError())
  }

  private makers(): (() => Sprite_OptionBase)[] {
    return [
      ...ConfigManager.ui()
        .filter(isRowShown)
        .map(row => () => this.makeItem(row)),
      ...(isVantorRelease() ? makersForPublisher : []),
      () => new Sprite_ButtonSelect('STATIC_TEXT_RESET_CONFIG', () => this.resetAll()),
      () => new Sprite_ButtonSelect('STATIC_TEXT_EXIT', () => this.pressCancel()),
    ]
  }

  /** Answers whether one was missing. */
  makeNextItem(): boolean {
    const make = this.unmade.shift()
    if (!make) return false
    const item = this.page.addChild(make())
    item.y = frame.top + this.allCells * cellHeight
    this.items.push(item)
    this.cells.push(this.allCells)
    this.allCells += item.cellNum()
    if (this.unmade.length === 0) {
      this.select(ConfigManager.reloadSceneReason())
      ConfigManager.resetReloadSceneReason()
    }
    return true
  }

  private makeItem(row: OptionRow): Sprite_OptionBase {
    switch (row.type) {
      case 'single':
        return new Sprite_SingleSelect(row)
      case 'progress':
        return new Sprite_ProgressSelect(row)
      case 'switch':
        return new Sprite_Switch(row)
      case 'key':
        return new Sprite_ControlSetting(row.name, this)
      case 'screen_button_config':
        return new Sprite_ButtonSelect(row.name, () => this.openArrangement())
    }
  }

  private addMoveSign(edge: number, flip: 1 | -1): Sprite {
    const sign = this.addChild(new Sprite_MoveSign('option_move_sign'))
    sign.scale.y = flip
    sign.position.set(middle, edge - flip * sign.height)
    return sign
  }

  private addArrangement(): Sprite_ScreenButtonConfig {
    const arrangement = this.addChild(new Sprite_ScreenButtonConfig())
    arrangement.x = -this.x
    arrangement.visible = false
    const close = () => {
      arrangement.visible = false
      this.active()
    }
    arrangement.pressCancel = close
    arrangement.pressOk = () => {
      arrangement.applyChange()
      close()
    }
    return arrangement
  }

  private openArrangement(): void {
    this.deactive()
    this.arrangement!.open()
  }

  private addWindows(): void {
    const layer = this.addChild(new WindowLayer())
    layer.x = -this.x
    for (const window of [this.tips, this.confirm]) {
      window.openness = 0
      window.deactivate()
      layer.addChild(window)
    }
  }

  // ---- who has the keys

  /** From the next step on: the press that has opened the list isn't for it. */
  active(): void {
    while (this.makeNextItem());
    this.isActive = true
    this.ignoresInput = true
    this.refreshFocus()
  }

  deactive(): void {
    this.isActive = false
    this.refreshFocus()
  }

  controlActive(): void {
    this.active()
    this._cursorSprite.visible = true
  }

  controlDeactive(): void {
    this.deactive()
    this._cursorSprite.visible = false
    this.topPage()
  }

  /** The selected row comes to the top. */
  private topPage(): void {
    this.pageStart = this.cells[this.selected]!
    this.showPage()
  }

  tipsSave(message: string, callback: () => void): void {
    this.tips.pressOk = this.tips.pressCancel = callback
    this.show(this.tips, message)
  }

  confirmExit(message: string, ok: () => void, cancel: () => void): void {
    this.confirm.pressOk = ok
    this.confirm.pressCancel = cancel
    this.confirm.resetDefaultSelect()
    this.show(this.confirm, message)
  }

  private show(window: Window_Alert, message: string): void {
    window.setText(message)
    window.open()
    window.activate()
  }

  /** The page may take its time to refuse: nobody hears of it who has left the list by then. */
  private onFullScreenError(): void {
    if (!this.isActive) return
    this.controlDeactive()
    this.tipsSave('STATIC_TEXT_FULLSCREEN_ERROR', () => this.controlActive())
  }

  private refreshFocus(): void {
    for (const [i, item] of this.items.entries()) {
      if (this.isActive && i === this.selected) item.active()
      else item.deactive()
      if (this.isActive && this.isOnPage(i)) item.touchActive()
      else item.touchDeactive()
    }
  }

  private isOnPage(index: number): boolean {
    const cell = this.cells[index]!
    return this.pageStart <= cell && cell <= this.pageStart + frame.cells - 1
  }

  // ---- moving

  private select(index: number): void {
    this.selected = Math.min(Math.max(index, 0), this.items.length - 1)
    const cell = this.cells[this.selected]!
    this.pageStart = Math.max(Math.min(this.pageStart, cell), cell - frame.cells + 1)
    this.showPage()
  }

  private showPage(): void {
    const place = this.cells[this.selected]! - this.pageStart + 0.5
    this._animation.run(this.page, 'y', -this.pageStart * cellHeight, slide, 'easeOutQuart')
    this._animation.run(this._cursorSprite, 'y', frame.top + place * cellHeight, slide, 'easeOutQuart')
    this.upSign.visible = this.pageStart > 0
    this.downSign.visible = this.pageStart < this.allCells - frame.cells
    this.refreshFocus()
  }

  override update(): void {
    super.update()
    this.makeNextItem()
    if (this.isActive && !this.ignoresInput && !this.updateInput()) this.updateTouchInput()
    this.ignoresInput = false
    this._animation.update()
  }

  /** Answers whether a key did something. */
  private updateInput(): boolean {
    if (Input.isUITriggered('up')) this.move(-1)
    else if (Input.isUITriggered('down')) this.move(1)
    else if (Input.isUITriggered('cancel')) this.close()
    else return false
    return true
  }

  private move(delta: number): void {
    if (!(this.selected + delta in this.items)) return
    SoundManager.playCursor()
    this.select(this.selected + delta)
  }

  private close(): void {
    SoundManager.playCancel()
    this.pressCancel()
  }

  private updateTouchInput(): void {
    const isCancelled = this.cancelSprite.updateTouch()
    if (TouchInput.isPressed() && TouchInput.isMoved()) this.dragPage()
    else if (this.drag && !TouchInput.isPressed()) this.endDrag()
    else if (!TouchInput.isClicked()) return
    else if (isCancelled) this.close()
    else this.touchItem()
  }

  private dragPage(): void {
    this.drag ??= { y: this.page.y, place: this.cells[this.selected]! - this.pageStart }
    this._animation.clear(this.page)
    this.page.y = this.drag.y + TouchInput.y - TouchInput.startY
  }

  /** The nearest whole row comes to the top, and what lies where the cursor was is selected. */
  private endDrag(): void {
    const last = this.allCells - frame.cells
    this.pageStart = Math.min(Math.max(Math.round(-this.page.y / cellHeight), 0), last)
    const target = this.pageStart + this.drag!.place
    const onPage = [...this.items.keys()].filter(index => this.isOnPage(index))
    const distance = (index: number) => Math.abs(this.cells[index]! - target)
    this.selected = onPage.reduce(
      (best, index) => (distance(index) < distance(best) ? index : best),
      onPage[0] ?? 0,
    )
    this.drag = null
    this.showPage()
  }

  /** A click beside all rows is for the selected one. What doesn't begin on the page can't be selected. */
  private touchItem(): void {
    const touched = this.items.findIndex(item => item.isBeingTouched())
    const index = touched < 0 ? this.selected : touched
    if (!this.isOnPage(index)) return
    this.selected = index
    this.showPage()
    const item = this.items[index]
    if (!(item instanceof Sprite_ControlSetting)) return
    item.onTouchSelect()
    this.topPage()
  }

  // ---- values

  resetAll(): void {
    ConfigManager.resetAll()
    for (const item of this.items) item.reset()
  }

  onLanguageChange(): void {
    this.tips.onLanguageChange()
    this.confirm.onLanguageChange()
    this.arrangement?.onLanguageChange()
    for (const item of this.items) item.onLanguageChange()
  }

  override destroy(): void {
    super.destroy()
    ConfigManager.clearExternalChangeHandler()
    ConfigManager.setDisplayModeErrorHandler()
  }
}
