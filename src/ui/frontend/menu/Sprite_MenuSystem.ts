import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { $gameSystem } from '../../../engine/model/game.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { Sprite_MenuBase } from './Sprite_MenuBase.ts'

export interface SystemCommand {
  /** Text key. */
  name: string
  callback: () => void
}

const rowGap = 16
const cursorOffset = { x: -4, y: -3 }
const slide = 18
const playTimeMargin = 18
const plainStyle: TextStyle = { fontSize: 26, textColor: textInk }
const selectedStyle: TextStyle = {
  fontSize: 32,
  textColor: '#ff9bb7',
  outlineColor: '#ffffff',
  outlineWidth: 3,
  shadowBlur: 16,
  shadowColor: '#ff9bb7',
}
const playTimeStyle: TextStyle = { fontSize: 22, textColor: '#ffffff' }

/** Home, title, load, options, exit; and how long one has played. */
export class Sprite_MenuSystem extends Sprite_MenuBase {
  private readonly items: readonly SystemCommand[]
  private readonly rows: Sprite[]
  private readonly plainTexts: DrawnSprite[]
  private readonly _cursorSprite: Sprite
  /** Seen only where the cursor is. */
  private readonly highlight: Sprite
  private readonly highlightTexts: DrawnSprite[]
  private readonly playTime: DrawnSprite
  private selected = 0
  private shownTime = ''

  constructor(rect: Rect, items: readonly SystemCommand[]) {
    super(rect)
    this.items = items
    const back = ImageManager.loadUI('menu_system_back')
    const pitch = back.height + rowGap
    const x = Math.round(this.centerX() - back.width / 2)
    const top = Math.round(this.centerY() - (items.length * pitch - rowGap) / 2)
    const place = (sprite: Sprite, row: number) => {
      sprite.position.set(x, top + row * pitch)
      return sprite
    }
    this.rows = items.map((_, i) => this.content.addChild(place(new Sprite(back), i)))
    this.plainTexts = this.rows.map(row => row.addChild(new DrawnSprite()))
    this._cursorSprite = this.addChild(new Sprite(ImageManager.loadUI('menu_system_cursor')))
    this.highlight = this.addChild(new Sprite())
    const mask = this._cursorSprite.addChild(new Sprite(ImageManager.loadUI('menu_system_cursor')))
    this.highlight.setMask({ mask, channel: 'alpha' })
    this.highlightTexts = items.map(
      (_, i) => this.highlight.addChild(place(new DrawnSprite(), i)) as DrawnSprite,
    )
    this._cursorSprite.position.set(x + cursorOffset.x, this.cursorY())

    const plate = this.content.addChild(new Sprite(ImageManager.loadUI('menu_system_playtime')))
    plate.position.set(
      x + (back.width - plate.width) / 2,
      top + items.length * pitch - rowGap + playTimeMargin,
    )
    this.playTime = plate.addChild(new DrawnSprite())
    this.refreshItemText()
    this.updatePlayTime()
  }

  override selectable(): boolean {
    return true
  }

  private cursorY(): number {
    return this.rows[this.selected]!.y + cursorOffset.y
  }

  refreshItemText(): void {
    const { width, height } = this.rows[0]!
    for (const [i, { name }] of this.items.entries()) {
      this.plainTexts[i]!.redraw(textPicture(textOf(name), width, height, plainStyle))
      this.highlightTexts[i]!.redraw(textPicture(textOf(name), width, height, selectedStyle))
    }
  }

  override onLanguageChange(): void {
    this.refreshItemText()
    this.shownTime = ''
  }

  updatePlayTime(): void {
    const time = textOf('STATIC_TEXT_MENU_SYSTEM_PLAY_TIME') + $gameSystem.playTime()
    if (time === this.shownTime) return
    this.shownTime = time
    const { width, height } = ImageManager.loadUI('menu_system_playtime')
    this.playTime.redraw(textPicture(time, width, height, playTimeStyle))
  }

  moveCursor(delta: number): void {
    if (this.selected + delta in this.items) this.moveCursorDirect(this.selected + delta)
  }

  moveCursorDirect(index: number): void {
    this.selected = index
    this._animation.run(this._cursorSprite, 'y', this.cursorY(), slide, 'easeOutQuart')
  }

  override update(): void {
    super.update()
    this.updatePlayTime()
    this._cursorSprite.visible = this.highlight.visible = this._active
  }

  override updateInput(): void {
    super.updateInput()
    if (!this._active) return
    if (Input.isUITriggered('ok')) this.press()
    else if (Input.isUITriggered('up')) this.step(-1)
    else if (Input.isUITriggered('down')) this.step(1)
  }

  private step(delta: number): void {
    SoundManager.playCursor()
    this.moveCursor(delta)
  }

  private press(): void {
    SoundManager.playOk()
    this.items[this.selected]!.callback()
  }

  override updateTouchInput(): void {
    const isTap = TouchInput.isClicked()
    if (!isTap && !(TouchInput.isPressed() && TouchInput.isMoved())) return
    const touched = this.rows.findIndex(row => row.isBeingTouched())
    if (touched < 0) return
    if (!this._active) {
      this.active()
      this.commandDeactive()
    }
    this.moveCursorDirect(touched)
    if (isTap) this.press()
  }
}
