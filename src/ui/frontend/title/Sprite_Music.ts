import { Graphics as Shape } from 'pixi.js'
import { GlowFilter } from 'pixi-filters'
import { Sprite_QT } from '../../../core/view/Sprite_QT.ts'
import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { ports } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'
import { type GridOptions, Sprite_PagedGrid } from '../grid/Sprite_PagedGrid.ts'

const rows: GridOptions = {
  cursorName: 'music_cursor',
  cursorOffset: { x: 0, y: 0 },
  lockName: 'music_item',
  margin: { width: 0, height: 10 },
  pageMax: { x: 1, y: 4 },
}
const nameX = 146
const signPlace = { x: 34, y: 21 }
const cat = { x: 799, y: 33, hop: 6, duration: 25, scaleDuration: 12, minScaleY: 0.75 }
const plainStyle: TextStyle = { fontSize: 24, textColor: '#ffffff' }
const chosenStyle: TextStyle = {
  fontSize: 24,
  textColor: '#ff9bb7',
  outlineColor: '#ffffff',
  outlineWidth: 3,
  shadowColor: '#ff9bb7',
  shadowBlur: 12,
}
const none = -1

/** The music that the player has heard, four pieces to a page. One of them may play. */
export class Sprite_Music extends Sprite_PagedGrid {
  private readonly names: string[]
  private readonly signs: Sprite[]
  private readonly _catSprite: Sprite_QT
  /** Shows the bright names as far as the cursor lies over them. */
  private readonly _textMask: Shape
  private _playIndex = none

  constructor() {
    const names = ConfigManager._allBgm.filter(name => ConfigManager.isBgmUnlock(name))
    super(names.length, rows)
    this.names = names
    const brightNames = this.base.addChild(new Sprite())
    const { width, height } = ImageManager.loadUI('music_item')
    for (const [i, name] of names.entries()) {
      const write = (style: TextStyle) =>
        new DrawnSprite(textPicture(textOf(name), width - nameX, height, style, 'left'))
      this.lower[i]!.addChild(write(plainStyle)).x = nameX
      const { x, y } = this.upper[i]!
      brightNames.addChild(write(chosenStyle)).position.set(x + nameX - chosenStyle.outlineWidth!, y)
    }
    const cursor = this._cursorSprite
    this._textMask = this.base.addChild(new Shape().rect(0, 0, cursor.width, cursor.height).fill(0xffffff))
    brightNames.mask = this._textMask
    this.signs = this.upper.map(item => item.addChild(new Sprite(ImageManager.loadUI('music_play'))))
    for (const sign of this.signs) sign.position.copyFrom(signPlace)

    const picture = ImageManager.loadUI('title_load_cursor_cat')
    const y = cat.y + picture.height
    this._catSprite = new Sprite_QT(picture, { ...cat, y, minY: y - cat.hop, maxY: y + cat.hop })
    this._catSprite.filters = [new GlowFilter()]
  }

  playIndex(): number {
    return this._playIndex
  }

  /** The selected piece begins, or stops if it is the one that plays. */
  toggle(): void {
    const selected = this.selectIndex()
    if (selected === this._playIndex) {
      ports.sound.stopBgm()
      this.setPlayIndex(none)
    } else {
      ports.sound.playBgm({ name: this.names[selected]!, volume: 100, pitch: 100, pan: 0, pos: 0 })
      this.setPlayIndex(selected)
    }
  }

  private setPlayIndex(index: number): void {
    this._playIndex = index
    for (const [i, sign] of this.signs.entries())
      sign.bitmap = ImageManager.loadUI(i === index ? 'music_pause' : 'music_play')
    if (index === none) this._catSprite.removeFromParent()
    else this.upper[index]!.addChild(this._catSprite)
  }

  override update(): void {
    super.update()
    this._textMask.position.copyFrom(this._cursorSprite)
  }

  override destroy(): void {
    this._catSprite.destroy()
    super.destroy()
  }
}
