import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { Utils } from '../../../engine/devices/Utils.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'
import { KeyConfigItem } from './KeyConfigItem.ts'
import { cellHeight, Sprite_OptionBase } from './Sprite_OptionBase.ts'

/** What the list does for the grid: its windows, and its keys while somebody is in the grid. */
export interface ControlParent {
  controlActive(): void
  controlDeactive(): void
  confirmExit(message: string, ok: () => void, cancel: () => void): void
  tipsSave(message: string, callback: () => void): void
}

const columns = 2
const startX = 332
const itemWidth = 380
const itemMargin = 32
/** Lines are lower than rows of the list. */
const share = 0.65
const lineHeight = cellHeight * share
const cellStyle: TextStyle = { fontSize: 18, textColor: '#ffffff' }
const blink = 35
const slide = 12
const none = -1
/** Codes of a pad's right stick, which stays as it is. */
const rightStick = { from: 96, to: 99 }

const messages = {
  discard: 'STATIC_TEXT_CONTROL_SETTINGS_NOT_SAVE',
  duplicate: 'STATIC_TEXT_CONTROL_SETTINGS_DUPLICATED',
  notOnPad: 'STATIC_TEXT_CONTROL_SETTINGS_NOT_SUPPORT',
}

interface Cell {
  name: DrawnSprite
  code: DrawnSprite
}

/** The keys and buttons of all actions, to be bound anew. */
export class Sprite_ControlSetting extends Sprite_OptionBase {
  private readonly list: ControlParent
  private readonly items = KeyConfigItem.allItems()
  private readonly _animation = new AnimationController()
  private readonly _cursorSprite = this.controls.addChild(
    new Sprite(ImageManager.loadUI('option_control_cursor')),
  )
  private readonly cells: Cell[]
  private selected = 0
  /** Keys are for the grid. */
  private isInside = false
  /** The action that waits for its new key. */
  private capturing = none
  private flash = 0
  private mode = Input.getMode()

  constructor(nameKey: string, parent: ControlParent) {
    super(nameKey)
    this.list = parent
    this._cursorSprite.anchor.y = 0.5
    this._cursorSprite.position.set(this.cursorX(), this.cursorY())
    this._cursorSprite.visible = false
    this.cells = this.items.map((_, i) => this.addCell(i))
    this.refreshAllConfig()
  }

  private addCell(index: number): Cell {
    const cell = this.addChild(new Sprite())
    cell.position.set(itemX(index % columns), itemY(Math.trunc(index / columns)))
    return { name: cell.addChild(new DrawnSprite()), code: cell.addChild(new DrawnSprite()) }
  }

  override cellNum(): number {
    return Math.ceil(this.items.length / columns) * share + 1 - share
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this.refreshAllConfig()
  }

  override sync(): void {
    this.refreshAllConfig()
  }

  refreshAllConfig(): void {
    for (const index of this.items.keys()) this.refreshConfig(index)
  }

  private refreshConfig(index: number): void {
    const item = this.items[index]!
    const { name, code } = this.cells[index]!
    const height = Math.floor(lineHeight)
    name.redraw(textPicture(textOf(item.textKey()), this._cursorSprite.width, height, cellStyle))
    if (item.isCommand()) return
    const text = item.getCodeName()
    const picture = textPicture(text, itemWidth, height, cellStyle, 'right')
    const isUnderlined = index === this.capturing && Math.trunc(this.flash / blink) % 2 === 0
    if (isUnderlined) picture.drawText('_'.repeat(text.length), 0, 0, itemWidth, height, 'right')
    code.redraw(picture)
  }

  // ---- each step

  override update(): void {
    super.update()
    this._animation.update()
    this._cursorSprite.visible = this.isInside
    if (this.capturing !== none) this.updateKeyConfig()
    else if (this.isInside) this.updateCursor()
    if (this.mode === Input.getMode()) return
    this.mode = Input.getMode()
    this.refreshAllConfig()
  }

  override updateInput(): void {
    if (Input.isUITriggered('ok')) this.pressIn()
  }

  /** Fingers have no keys to bind. */
  onTouchSelect(): void {
    if (!Utils.isMobileDevice()) this.pressIn()
  }

  pressIn(): void {
    SoundManager.playOk()
    this.list.controlDeactive()
    this.isInside = true
    this.capturing = none
    ConfigManager.startRecordKeyConfig()
  }

  private updateCursor(): void {
    if (TouchInput.isClicked()) this.touchInside()
    else if (Input.isUITriggered('ok')) this.onPressOk()
    else if (Input.isUITriggered('cancel')) {
      SoundManager.playCancel()
      this.onNotSave()
    } else if (Input.isUITriggered('left')) this.selectDelta(-1)
    else if (Input.isUITriggered('right')) this.selectDelta(1)
    else if (Input.isUITriggered('up')) this.selectDelta(-columns)
    else if (Input.isUITriggered('down')) this.selectDelta(columns)
  }

  private selectDelta(delta: number): void {
    SoundManager.playCursor()
    const index = this.selected + delta
    if (index in this.items) this.select(index)
  }

  private select(index: number): void {
    this.selected = index
    this._animation.run(this._cursorSprite, 'x', this.cursorX(), slide, 'easeOutQuart')
    this._animation.run(this._cursorSprite, 'y', this.cursorY(), slide, 'easeOutQuart')
  }

  private cursorX(): number {
    return itemX(this.selected % columns)
  }

  private cursorY(): number {
    return itemY(Math.trunc(this.selected / columns)) + lineHeight / 2
  }

  private touchInside(): void {
    const touched = this.cells.findIndex(({ name, code }) => name.isBeingTouched() || code.isBeingTouched())
    if (touched === this.selected) this.onPressOk()
    else if (touched >= 0) this.select(touched)
    else if (!this.isBeingTouched()) this.onNotSave()
  }

  // ---- a new key

  onPressOk(): void {
    SoundManager.playOk()
    const item = this.items[this.selected]!
    if (item.name === 'save') this.onSave()
    else if (item.name === 'nsave') this.onNotSave()
    else if (item.notSupport()) this.inform(messages.notOnPad)
    else this.onSelectOk()
  }

  /** The press that has chosen the action isn't its new key. */
  onSelectOk(): void {
    this.capturing = this.selected
    this.flash = 0
    Input.setLatestButtonCodeTriggered()
    Input.setLatestGamepadCodeTriggered()
  }

  updateKeyConfig(): void {
    this.flash++
    const index = this.capturing
    const { name } = this.items[index]!
    const key = Input.latestButtonCodeTriggered()
    const button = key === null ? Input.latestGamepadCodeTriggered() : null
    if (key !== null) {
      ConfigManager.setKeyboard(key, name)
      this.capturing = none
      // a mouse button is no click as well
      TouchInput._moved = true
    } else if (button !== null && (button < rightStick.from || button > rightStick.to)) {
      ConfigManager.setGamepad(button, name)
      this.capturing = none
    }
    this.refreshConfig(index)
  }

  // ---- leaving

  onSave(): void {
    if (ConfigManager.checkDuplicate()) {
      this.inform(messages.duplicate)
      return
    }
    ConfigManager.applyRecordKeyConfig()
    this.leave()
  }

  onNotSave(): void {
    if (!ConfigManager.isAnyModify()) this.discard()
    else {
      this.isInside = false
      this.list.confirmExit(
        messages.discard,
        () => this.discard(),
        () => this.comeBack(),
      )
    }
  }

  private discard(): void {
    ConfigManager.endRecordKeyConfig()
    this.refreshAllConfig()
    this.leave()
  }

  private leave(): void {
    this.isInside = false
    this.list.controlActive()
  }

  private comeBack(): void {
    this.isInside = true
  }

  private inform(message: string): void {
    this.isInside = false
    this.list.tipsSave(message, () => this.comeBack())
  }
}

const itemX = (column: number) => startX + column * (itemWidth + itemMargin)
const itemY = (line: number) => lineHeight * (line + 1 - share)
