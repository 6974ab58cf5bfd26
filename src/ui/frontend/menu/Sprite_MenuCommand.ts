import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Sprite_MenuBase } from './Sprite_MenuBase.ts'
import { Sprite_MenuPart } from './Sprite_MenuPart.ts'

export interface MenuCommand {
  /** Text key. */
  name: string
  panel: Sprite_MenuBase
}

const rowGap = 8
/** `up`: how far above the middle of its row it stands, before it is turned. */
const text = { x: 65, up: 10, width: 120, rotation: -0.45 }
const plainStyle: TextStyle = { fontSize: 26, textColor: '#ffffff' }
const selectedStyle: TextStyle = {
  fontSize: 32,
  textColor: '#ff9bb7',
  outlineColor: '#ffffff',
  outlineWidth: 3,
}
const bob = { height: 10, duration: 75 }
const slide = 20

interface Look {
  picture: Sprite
  text: DrawnSprite
}

/** The commands of the pause menu. Each slides its page in from the right. */
export class Sprite_MenuCommand extends Sprite_MenuPart {
  pressCancel: () => void = () => {}
  private readonly rows: { selected: Look; plain: Look }[]
  readonly _items: readonly MenuCommand[]
  private _selectedIndex = 0

  /** `room`: pixels from the first of them to the lower edge of the screen. More than five move together for it. */
  constructor(items: readonly MenuCommand[], room: number) {
    super()
    this._items = items
    this.active()
    this.touchActive()
    const { height } = ImageManager.loadUI('menu_command_cursor_selected')
    const pitch = Math.min(height + rowGap, (room - height - bob.height) / (items.length - 1))
    this.rows = items.map((_, i) => this.addRow(Math.round(i * pitch)))
    for (const { panel } of items) {
      panel.commandDeactive = () => this.deactive()
      panel.x = view.width
    }
    this.refreshItemText()
    this.showPanel()
  }

  private addRow(y: number): { selected: Look; plain: Look } {
    const row = this.addChild(new Sprite())
    row.y = y
    const addLook = (name: string): Look => {
      const picture = row.addChild(new Sprite(ImageManager.loadUI(name)))
      const caption = row.addChild(new DrawnSprite())
      caption.x = text.x
      caption.pivot.y = text.up
      caption.rotation = text.rotation
      return { picture, text: caption }
    }
    const plain = addLook('menu_command_cursor_unselected')
    const selected = addLook('menu_command_cursor_selected')
    const move = { property: 'y', duration: bob.duration, easingType: 'linear' } as const
    this._animation.add(selected.picture, {
      loop: true,
      data: [
        { ...move, to: bob.height },
        { ...move, to: 0 },
      ],
    })
    return { selected, plain }
  }

  refreshItemText(): void {
    for (const [i, { selected, plain }] of this.rows.entries()) {
      const { height } = plain.picture
      const name = textOf(this._items[i]!.name)
      selected.text.redraw(textPicture(name, text.width, height, selectedStyle, 'left'))
      plain.text.redraw(textPicture(name, text.width, height, plainStyle, 'left'))
    }
  }

  onLanguageChange(): void {
    this.refreshItemText()
  }

  selectedItem(): MenuCommand {
    return this._items[this._selectedIndex]!
  }

  // ---- selection

  moveSelected(delta: number): void {
    const count = this._items.length
    this.moveSelectedDirect((this._selectedIndex + delta + count) % count)
  }

  moveSelectedDirect(index: number): void {
    const { panel } = this.selectedItem()
    panel.touchDeactive()
    this._animation.run(panel, 'x', view.width, slide, 'easeOutQuad', () => {
      panel.visible = false
    })
    this._selectedIndex = index
    this.showPanel()
  }

  private showPanel(): void {
    const { panel } = this.selectedItem()
    panel.visible = true
    panel.touchActive()
    this._animation.run(panel, 'x', 0, slide, 'easeOutQuad')
    this.updateCursor()
  }

  updateCursor(): void {
    for (const [i, { selected, plain }] of this.rows.entries()) {
      const isSelected = i === this._selectedIndex
      selected.picture.visible = selected.text.visible = isSelected
      plain.picture.visible = plain.text.visible = !isSelected
    }
  }

  override updateInput(): void {
    const { panel } = this.selectedItem()
    if (Input.isUITriggered('ok')) {
      if (!panel.selectable()) return
      SoundManager.playOk()
      panel.active()
      this.deactive()
    } else if (Input.isUITriggered('up')) this.step(-1)
    else if (Input.isUITriggered('down')) this.step(1)
    else if (Input.isUITriggered('cancel') && !Input.isPressed('cfish2')) {
      SoundManager.playCancel()
      this.pressCancel()
    }
  }

  private step(delta: number): void {
    SoundManager.playCursor()
    this.moveSelected(delta)
  }

  override updateTouchInput(): void {
    if (!TouchInput.isClicked() && !(TouchInput.isPressed() && TouchInput.isMoved())) return
    const touched = this.rows.findIndex(({ selected, plain }) =>
      [selected, plain].some(({ picture, text }) => picture.isBeingTouched() || text.isBeingTouched()),
    )
    if (touched < 0 || touched === this._selectedIndex) return
    SoundManager.playCursor()
    if (!this._active) {
      const { panel } = this.selectedItem()
      panel.deactive()
      panel.pressCancel?.()
    }
    this.moveSelectedDirect(touched)
  }
}
