import type { EquipmentType } from '../../../../combatdata/items/Item.ts'
import { textBlock, textOf, textPicture, textWidth } from '../../../../core/view/textPicture.ts'
import { SoundManager } from '../../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../../engine/devices/input/TouchInput.ts'
import { TextManager } from '../../../../engine/model/data/TextManager.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import type { Rect } from '../../../../engine/view/windows/Window.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import { RockingCat } from '../../../guides/RockingCat.ts'
import { Sprite_ItemIcon } from '../../../notices/Sprite_ItemIcon.ts'
import { Sprite_MenuPart } from '../Sprite_MenuPart.ts'

/** Something that has its place in a grid, whether the heroine has it or not. */
export interface GridItem {
  /** Key of the text that tells what it is good for. */
  desc: string
  num: number
}

export interface GridLayout {
  category: EquipmentType
  /** The picture that shines from behind while it is chosen. */
  halo: string
  columns: number
  /** Pixels that each column lies beside the even pitch. */
  nudges: readonly number[]
  /** Where the chosen item is described. */
  desc: Rect
}

/** Middles of the first cell, and from cell to cell. */
const first = { x: 44, y: 44 }
const pitch = { x: 67, y: 60 }
/** From the middle of a cell. */
const cursorShift = { x: -1, y: 2 }
const glide = 14
const titleFoot = 16
const titleStyle = { fontSize: 24, textColor: '#ff9bb7', outlineColor: '#ffffff', outlineWidth: 5 }
const chosenTitleStyle = { ...titleStyle, fontSize: 32, textColor: textInk }
const cat = { name: 'menu_item_cat', gap: 31, beat: 30 }
export const descStyle = { fontSize: 18, textColor: textInk }

/** Things of one kind in rows, and a word on the chosen one. */
export abstract class Sprite_ItemBase extends Sprite_MenuPart {
  pressCancel: () => void = () => {}
  protected readonly items: readonly GridItem[]
  protected readonly icons: readonly Sprite_ItemIcon[]
  private readonly layout: GridLayout
  private readonly halo: Sprite
  private readonly back: Sprite
  private readonly frame: Sprite
  private readonly desc: DrawnSprite
  private readonly title: DrawnSprite
  private readonly cats: readonly RockingCat[]
  private index = 0

  constructor(layout: GridLayout, items: readonly GridItem[]) {
    super()
    const { category, halo, desc } = layout
    this.layout = layout
    this.items = items
    this.halo = this.addChild(new Sprite(ImageManager.loadUI(halo)))
    this.back = this.addChild(new Sprite(ImageManager.loadUI(`menu_item_${category}`)))
    this.halo.anchor.set(0.5)
    this.halo.position.set(this.back.width / 2, this.back.height / 2)
    for (const i of items.keys()) this.addToCell(new Sprite(ImageManager.loadUI('menu_item_slot')), i)
    this.frame = this.addToCell(new Sprite(ImageManager.loadUI('menu_item_cursor')), 0)
    this.placeCursor()
    this.icons = items.map(({ num }, i) => {
      const icon = this.addToCell(new Sprite_ItemIcon(category, i), i)
      icon.visible = num > 0
      return icon
    })
    this.desc = this.addChild(new DrawnSprite())
    this.desc.position.set(desc.x, desc.y)
    this.title = this.addChild(new DrawnSprite())
    this.title.anchor.set(0.5, 1)
    this.title.position.set(this.back.width / 2, titleFoot)
    this.cats = this.addCats()
    this.frame.visible = false
    this.unselected()
  }

  /** They stay where they are, whatever the title reads later. */
  private addCats(): readonly RockingCat[] {
    const distance = textWidth(this.titleText(), chosenTitleStyle) / 2 + cat.gap
    const left = new RockingCat(cat.name, [-0.2, 0], cat.beat)
    const right = new RockingCat(cat.name, [0, -0.2], cat.beat)
    right.rotation = 0.2
    for (const [i, head] of [left, right].entries())
      this.addChild(head).position.set(this.title.x + (2 * i - 1) * distance, titleFoot - head.height / 2)
    return [left, right]
  }

  private titleText(): string {
    return textOf(`STATIC_TEXT_MENU_ITEM_${this.layout.category.toUpperCase()}`)
  }

  private addToCell<T extends Sprite>(sprite: T, index: number): T {
    sprite.anchor.set(0.5)
    sprite.position.set(this.itemX(index), this.itemY(index))
    return this.addChild(sprite)
  }

  private itemX(index: number): number {
    const column = index % this.layout.columns
    return first.x + column * pitch.x + this.layout.nudges[column]!
  }

  private itemY(index: number): number {
    return first.y + Math.trunc(index / this.layout.columns) * pitch.y
  }

  private cursorPlace(index: number): { x: number; y: number } {
    return { x: this.itemX(index) + cursorShift.x, y: this.itemY(index) + cursorShift.y }
  }

  get backWidth(): number {
    return this.back.width
  }

  get backHeight(): number {
    return this.back.height
  }

  selectIndex(): number {
    return this.index
  }

  // ---- looks

  /** This grid has the keys, or gets them with the next press. */
  selected(): void {
    this.showTitle(true)
  }

  unselected(): void {
    this.showTitle(false)
  }

  private showTitle(isChosen: boolean): void {
    const text = this.titleText()
    const style = isChosen ? chosenTitleStyle : titleStyle
    const width = textWidth(text, style)
    const rim = 2 * style.outlineWidth
    this.title.redraw(textPicture(text, width + rim, style.fontSize + rim, style))
    this.halo.visible = isChosen
    for (const head of this.cats) head.visible = isChosen
  }

  onLanguageChange(): void {
    this.showTitle(this.halo.visible)
    this.updateDesc()
  }

  updateDesc(): void {
    const { desc, num } = this.items[this.index]!
    const { width, height } = this.layout.desc
    const text = this._active && num > 0 ? (TextManager.get(desc) ?? '') : ''
    this.desc.redraw(textBlock(text, width, height, descStyle))
  }

  override active(): void {
    super.active()
    this.frame.visible = true
    this.updateDesc()
  }

  override deactive(): void {
    super.deactive()
    this.frame.visible = false
    this.updateDesc()
  }

  // ---- keys and touches

  /** Uses what is chosen. */
  abstract pressOk(index: number): void

  override updateInput(): void {
    const { columns } = this.layout
    const row = Math.trunc(this.index / columns) * columns
    const column = this.index - row
    if (Input.isUITriggered('up')) this.step(this.index - columns)
    if (Input.isUITriggered('left')) this.step(row + ((column + columns - 1) % columns))
    if (Input.isUITriggered('down')) this.step(this.index + columns)
    if (Input.isUITriggered('right')) this.step(row + ((column + 1) % columns))
    if (Input.isUITriggered('cancel')) {
      SoundManager.playCancel()
      this.deactive()
      this.pressCancel()
    } else if (Input.isUITriggered('ok')) this.pressOk(this.index)
  }

  private step(index: number): void {
    if (!(index in this.items)) return
    SoundManager.playCursor()
    this.moveCursor(index)
  }

  private moveCursor(index: number): void {
    this.index = index
    const { x, y } = this.cursorPlace(index)
    this._animation.run(this.frame, 'x', x, glide, 'easeOutQuart')
    this._animation.run(this.frame, 'y', y, glide, 'easeOutQuart')
    this.updateDesc()
  }

  /** At once. */
  private placeCursor(): void {
    this._animation.clear(this.frame)
    this.frame.position.copyFrom(this.cursorPlace(this.index))
  }

  isGridTouched(): boolean {
    return this.back.isBeingTouched()
  }

  /** A finger chooses whatever it comes over; a tap on what is chosen already uses it. */
  touchItem(): void {
    const isNew = !this._active
    if (isNew) this.active()
    const index = this.touchedItem()
    if (index === this.index && TouchInput.isClicked()) this.pressOk(index)
    else if (index !== this.index && index in this.items) this.moveCursor(index)
    if (isNew) this.placeCursor()
  }

  /** -1 beside the icons. */
  private touchedItem(): number {
    return this.icons.findIndex(icon => icon.isBeingTouched())
  }
}
