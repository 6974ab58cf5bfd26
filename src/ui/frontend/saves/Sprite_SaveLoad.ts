/*
 * Shows one cell per save, the autosave in cell 0, so that a cell's index is also the save's id.
 * Owners set pressOk and pressCancel and read selectIndex; the grid itself neither saves nor
 * loads. Cells are redrawn when their save or the newest mark has changed. In load mode with an
 * autosave present, a banner above the grid stands for it and goes through the owner's pressOk. A
 * click is offered to the banner first, then to the cloud buttons, then to the cells.
 */
import { Sprite_QT } from '../../../core/view/Sprite_QT.ts'
import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { Utils } from '../../../engine/devices/Utils.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { type SlotInfo, SlotList } from '../../../engine/model/data/SlotList.ts'
import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { isVantorRelease } from '../../../engine/model/platform.ts'
import { view } from '../../../engine/model/ports.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'
import { vantorCloud } from '../../../persist/view/phoneShell.ts'
import { currentThumbnail } from '../../../persist/view/thumbnailCache.ts'
import { type GridOptions, Sprite_PagedGrid } from '../grid/Sprite_PagedGrid.ts'
import { CloudButtons } from '../publisher/CloudButtons.ts'

/** The game saves itself there. */
export const autosave = 0

const slots: GridOptions = {
  cursorName: 'achieve_cursor',
  cursorOffset: { x: -1, y: -1 },
  lockName: 'achieve_item',
  margin: { width: 18, height: 14 },
  pageMax: { x: 2, y: 2 },
}
const thumbnail = { x: 26, y: 28 }
const info = { x: 322, y: 46, pitch: 31, height: 18, width: 200 }
const newest = { right: 515, y: 25, width: 66, height: 28, textHeight: 22 }
const infoStyle: TextStyle = { fontSize: 18, textColor: textInk }
const emptyStyle: TextStyle = { fontSize: 42, textColor: textInk }
/** One over the other: a light shadow, and the word. */
const markLayers = [
  { x: -2, y: 2, style: { textColor: '#ffffff', outlineColor: '#da8e8e', outlineWidth: 1 } },
  { x: 0, y: 0, style: { textColor: '#be0a0a', outlineWidth: 0 } },
]
const cat = { x: 472, y: 140, hop: 6, duration: 25, scaleDuration: 12, minScaleY: 0.75 }
const quickLoad = { key: 'cfish2', cats: 39, catY: 23 }
const bannerStyle: TextStyle = { fontSize: 24, textColor: textInk }

/** All places for a save, four to a page. What is done with them is up to the owner. */
export class Sprite_SaveLoad extends Sprite_PagedGrid {
  static readonly popUpPositionY = 140
  /** There is a save that the game made itself, and loading is what the grid is for. */
  private readonly banner: Sprite | null
  private readonly bannerText: DrawnSprite | null
  private readonly cloudButtons: CloudButtons | null
  /** One picture for all empty places: most of them are. */
  private readonly noData: Bitmap
  /** Which save each place shows, and whether as the newest. */
  private readonly drawn: string[] = []

  constructor(mode: 'load' | 'save') {
    // One cell more than maxSavefiles, for the autosave. An id below 0 for the latest save is
    // raised to 0, so the cursor has a cell to start on.
    super(DataManager.maxSavefiles() + 1, slots, Math.max(autosave, DataManager.latestSavefileId()))
    const { width, height } = this.lower[0]!
    this.noData = textPicture(textOf('STATIC_TEXT_SAVELOAD_NO_DATA'), width, height, emptyStyle)
    this.refreshAllItems()
    const picture = ImageManager.loadUI('title_load_cursor_cat')
    const y = cat.y + picture.height
    // The y after the spread replaces the one in cat: a picture 50 high gives y 190 and a hop
    // between 184 and 196.
    this._cursorSprite.addChild(new Sprite_QT(picture, { ...cat, y, minY: y - cat.hop, maxY: y + cat.hop }))
    // Decided once, here; where it is null, the key, the touch and the text of the banner are all
    // passed over.
    this.banner = mode === 'load' && DataManager.isSaveFileExist(autosave) ? this.addBanner() : null
    this.bannerText = this.banner?.addChild(new DrawnSprite()) ?? null
    this.refreshAutoLoadText()
    this.cloudButtons =
      vantorCloud && isVantorRelease()
        ? this.addChild(new CloudButtons(this, vantorCloud, Sprite_SaveLoad.popUpPositionY))
        : null
  }

  // ---- slots

  /** Draws what has changed. All else keeps its language. */
  refreshAllItems(): void {
    for (const slot of this.upper.keys()) {
      // A cell's looks read like "12 true". When the newest save moves from slot 1 to slot 3, the
      // strings of both change and these two cells are redrawn; on the first call drawn is empty,
      // so each cell is.
      const looks = `${SlotList.info(slot)?.number} ${slot === DataManager.latestSavefileId()}`
      if (looks !== this.drawn[slot]) this.refreshItem(slot)
      this.drawn[slot] = looks
    }
  }

  override destroy(): void {
    super.destroy()
    // Shared by the empty cells, so it is freed once, after the base has taken down the grid.
    this.noData.destroy()
  }

  refreshItem(slot: number): void {
    const sprite = this.upper[slot]!
    // Walks a copy, as destroying a child can take it out of the list.
    for (const old of [...sprite.children]) old.destroy()
    const saved = SlotList.info(slot)
    if (!saved) {
      sprite.addChild(new Sprite(this.noData))
      return
    }
    sprite.addChild(new Sprite(currentThumbnail(slot))).position.copyFrom(thumbnail)
    for (const [line, picture] of this.infoLines(slot, saved).entries())
      sprite.addChild(new DrawnSprite(picture)).position.set(info.x, info.y + line * info.pitch)
    if (slot === DataManager.latestSavefileId()) this.addNewestMark(sprite)
  }

  private infoLines(slot: number, { hp, playtime, coin }: SlotInfo): Bitmap[] {
    const draw = (text: string, style = infoStyle) =>
      textPicture(text, info.width, info.height + 4, style, 'left')
    const named = (key: string, value: string | number) =>
      draw(` ${textOf(`STATIC_TEXT_SAVELOAD_${key}`)}:${value}`)
    // The four lines stand at 46, 77, 108 and 139, counted from the top of the cell; a save
    // without a coin value shows 0.
    return [
      named('HP', hp),
      named('PLAYTIME', playtime),
      named('COIN', coin ?? 0),
      draw(
        ` ${this.saveFileNumber(slot)}`,
        slot === autosave ? { ...infoStyle, textColor: '#be0a0a' } : infoStyle,
      ),
    ]
  }

  saveFileNumber(slot: number): string {
    // Slot 7 becomes 007, while slot 0 is named in words.
    return slot === autosave ? textOf('STATIC_TEXT_SAVELOAD_AUTO_SAVE') : String(slot).padStart(3, '0')
  }

  private addNewestMark(slot: Sprite): void {
    const { right, width, height, textHeight } = newest
    const picture = new Bitmap(width, height)
    for (const { x, y, style } of markLayers) {
      Object.assign(picture, { fontSize: 24, ...style })
      picture.drawText(textOf('STATIC_TEXT_SAVELOAD_NEWEST'), x, y, width, textHeight, 'right')
    }
    // The mark begins at 515 - 66 = 449, and its word is drawn right-aligned, so it ends near 515
    // however long the translation is.
    slot.addChild(new DrawnSprite(picture)).position.set(right - width, newest.y)
  }

  onLanguageChange(): void {
    this.refreshAutoLoadText()
  }

  // ---- the save that the game made itself, at one press

  private addBanner(): Sprite {
    const banner = this.addChild(new Sprite(ImageManager.loadUI('soft_guide_back')))
    banner.position.set(Math.round((view.width - banner.width) / 2), -banner.height)
    for (const [x, side] of [
      [quickLoad.cats, 1],
      [banner.width - quickLoad.cats, -1],
    ] as const) {
      const sign = banner.addChild(new Sprite(ImageManager.loadUI('soft_guide_cat')))
      // Centred, so that the scale of -1 mirrors the right cat on the spot instead of throwing it
      // to the other side of its x.
      sign.anchor.set(0.5)
      sign.scale.x = side
      sign.position.set(x, quickLoad.catY)
    }
    return banner
  }

  refreshAutoLoadText(): void {
    if (!this.banner) return
    const text = Utils.isMobileDeviceTouchMode()
      ? textOf('STATIC_TEXT_TOUCH_AUTO_LOAD')
      : TextManager.format(textOf('STATIC_TEXT_PRESS_LOAD_AUTO'), ConfigManager.getInputName(quickLoad.key))
    this.bannerText?.redraw(textPicture(text, this.banner.width, this.banner.height, bannerStyle))
  }

  /** The owner sees the autosave selected; the cursor stays. */
  pressAutoLoad(): void {
    // The owner's pressOk has to read selectIndex during the call: right after it the former
    // selection is back, and a later read would give the wrong slot.
    const selected = this.selectIndex()
    this.select(autosave)
    this.pressOk()
    this.select(selected)
  }

  override updateInput(): boolean {
    // The grid takes its keys first; the result tells the caller whether the input has been used
    // up.
    if (super.updateInput()) return true
    if (!this.banner || !Input.isUITriggered(quickLoad.key)) return false
    this.pressAutoLoad()
    return true
  }

  override updateTouchInput(): void {
    // Without cloud buttons, or when they report no hit, the touch goes on to the cells.
    if (TouchInput.isClicked() && this.banner?.isBeingTouched()) this.pressAutoLoad()
    else if (!this.cloudButtons?.updateTouchInput()) super.updateTouchInput()
  }
}
