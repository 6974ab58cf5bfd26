import { SoundManager } from '../../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../../engine/devices/input/TouchInput.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import type { Rect } from '../../../../engine/view/windows/Window.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import { Sprite_MenuBase } from '../Sprite_MenuBase.ts'
import { Sprite_MenuBookAchievement } from './Sprite_MenuBookAchievement.ts'
import { Sprite_MenuBookBuff } from './Sprite_MenuBookBuff.ts'
import { Sprite_MenuBookCommand } from './Sprite_MenuBookCommand.ts'
import { Sprite_MenuBookMap } from './Sprite_MenuBookMap.ts'
import type { Sprite_MenuBookPanelBase } from './Sprite_MenuBookPanelBase.ts'
import { Sprite_MenuBookScore } from './Sprite_MenuBookScore.ts'

/** Before each. */
const tabMargin = 10
/** The tabs reach so far behind the page; the chosen one a little farther. */
const overlap = 12
const selectShiftY = 4
const pages = [
  { name: 'STATIC_TEXT_BOOK_BOSS_SCORE', Page: Sprite_MenuBookScore },
  { name: 'STATIC_TEXT_BOOK_BUFF', Page: Sprite_MenuBookBuff },
  { name: 'STATIC_TEXT_BOOK_MAP_INFO', Page: Sprite_MenuBookMap },
  { name: 'STATIC_TEXT_BOOK_ACHIEVEMENT', Page: Sprite_MenuBookAchievement },
]

/** What the player has met, seen and achieved, as it was when the menu opened. */
export class Sprite_MenuBook extends Sprite_MenuBase {
  private readonly tabs: readonly Sprite_MenuBookCommand[]
  private readonly pages: readonly Sprite_MenuBookPanelBase[]
  /** Stays as it is while the keys are elsewhere. */
  private _panelSelectIndex = 0

  constructor(rect: Rect) {
    super(rect)
    const paper = ImageManager.loadUI('menu_book_back')
    const tab = ImageManager.loadUI('menu_book_command_unselect')
    const x = Math.round(this.centerX() - paper.width / 2)
    const y = Math.round(this.centerY() - (tab.height + paper.height - overlap) / 2)
    this.tabs = pages.map(({ name }, i) => {
      const command = new Sprite_MenuBookCommand({
        selectName: 'menu_book_command_select',
        unselectName: 'menu_book_command_unselect',
        desc: name,
        shiftY: 0,
        selectShiftY,
        textSize: 24,
        textColor: textInk,
      })
      command.position.set(x + tabMargin + (tabMargin + tab.width) * i, y)
      return this.content.addChild(command)
    })
    const back = this.content.addChild(new Sprite(paper))
    back.position.set(x, y + tab.height - overlap)
    const { width, height } = paper
    const options = { width, height, moveSignName: 'option_move_sign' }
    this.pages = pages.map(({ Page }) => back.addChild(new Page(options)))
    this.updateSelect()
  }

  override selectable(): boolean {
    return true
  }

  override active(): void {
    super.active()
    this.updateSelect()
  }

  override deactive(): void {
    super.deactive()
    this.updateSelect()
  }

  /** Only who has the keys shows a chosen tab. */
  updateSelect(): void {
    for (const [i, page] of this.pages.entries()) {
      const isShown = i === this._panelSelectIndex
      page.visible = isShown
      if (isShown && this._active) {
        this.tabs[i]!.select()
        page.active()
      } else {
        this.tabs[i]!.unselect()
        page.deactive()
      }
    }
  }

  private turnTo(index: number): void {
    this._panelSelectIndex = (index + this.pages.length) % this.pages.length
    this.updateSelect()
  }

  override updateInput(): void {
    super.updateInput()
    if (!this._active) return
    const step = Number(Input.isUITriggered('right')) - Number(Input.isUITriggered('left'))
    if (step === 0) return
    SoundManager.playCursor()
    this.turnTo(this._panelSelectIndex + step)
  }

  /** A touch on a tab turns to its page, and gives the book the keys. */
  override updateTouchInput(): void {
    const isTap = TouchInput.isClicked()
    if (!isTap && !(TouchInput.isPressed() && TouchInput.isMoved())) return
    const touched = this.tabs.findIndex(tab => tab.isBeingTouched())
    if (touched < 0) return
    if (isTap) SoundManager.playCursor()
    if (touched !== this._panelSelectIndex) this.turnTo(touched)
    if (this._active) return
    this.active()
    this.commandDeactive()
  }

  override onLanguageChange(): void {
    for (const part of [...this.tabs, ...this.pages]) part.onLanguageChange()
  }
}
