import type { Practice } from '../../../combatdata/growth/practice.ts'
import { upgradeLines } from '../../../combatdata/growth/upgradeLines.ts'
import { type TextStyle, textOf, textPicture, textWidth } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { view } from '../../../engine/model/ports.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { twoCats } from '../../guides/RockingCat.ts'
import { Sprite_HPSt, Sprite_SkillSt } from '../menu/items/Sprite_Bell.ts'
import { Sprite_CancelButton } from '../Sprite_CancelButton.ts'
import { Sprite_SkillStItem } from './Sprite_SkillStItem.ts'

const title = { y: 39, width: 240, height: 48 }
const titleStyle: TextStyle = {
  fontSize: 32,
  textColor: '#822626',
  outlineWidth: 3,
  outlineColor: '#ffffff',
}
/** `margin`: between its middle and the title. */
const cat = { margin: 42, turn: -0.2, beat: 50 }
/** Of what the heroine has; `right`: from the edge of the screen. */
const counters = { right: 100, y: 34, gap: 40 }
/** Middle of the first row that is seen. */
const firstRowY = 46
const rowGap = 56
const cancelPlace = { x: 96, y: 48 }
const slide = 12
const blink = { times: 3, steps: 4, least: 0.2 }

/** All that can be practised, and what the heroine has to pay with. */
export class Sprite_SkillStPanel extends Sprite {
  pressOk: () => void = () => {}
  pressCancel: () => void = () => {}
  private readonly _animation = new AnimationController()
  private readonly _pageSprite = this.addChild(new Sprite())
  /** In the order that they are seen in: what can't be practised comes last. */
  private readonly rows: readonly Sprite_SkillStItem[]
  private readonly skillSt: Sprite
  private readonly hpSt: Sprite
  private readonly _cancelSprite: Sprite_CancelButton
  private _selectIndex = 0
  private _active = true
  private _moveBaseSelectY: number | null = null

  constructor() {
    super()
    const all = upgradeLines.map((_, id) => new Sprite_SkillStItem(id))
    this.rows = [...all.filter(row => !row.shouldDisable()), ...all.filter(row => row.shouldDisable())]
    for (const [i, row] of this.rows.entries())
      this._pageSprite.addChild(row).position.set(view.width / 2, this.step() * i)
    this.rows[0]!.select()
    this._pageSprite.y = this.pageY()

    const top = this.addChild(new Sprite(ImageManager.loadUI('skillst_panel_top')))
    top.x = (view.width - top.width) / 2
    this.skillSt = this.addChild(new Sprite_SkillSt())
    this.skillSt.position.set(view.width - counters.right, counters.y)
    this.hpSt = this.addChild(new Sprite_HPSt())
    this.hpSt.position.set(this.skillSt.x - this.skillSt.width - counters.gap, counters.y)
    this.createTitle()
    this._cancelSprite = this.addChild(new Sprite_CancelButton())
    this._cancelSprite.position.copyFrom(cancelPlace)
  }

  private createTitle(): void {
    const text = textOf('STATIC_TEXT_UPGRADE_NAME')
    const words = this.addChild(new DrawnSprite(textPicture(text, title.width, title.height, titleStyle)))
    words.anchor.set(0.5)
    words.position.set(view.width / 2, title.y)
    const distance = Math.round(textWidth(text, titleStyle) / 2) + cat.margin
    for (const [i, head] of twoCats('skillst_panel_cat', cat.turn, cat.beat).entries())
      this.addChild(head).position.set(view.width / 2 + (2 * i - 1) * distance, title.y)
  }

  active(): void {
    this._active = true
  }

  deactive(): void {
    this._active = false
    this._moveBaseSelectY = null
  }

  // ---- the chosen lesson

  private selected(): Sprite_SkillStItem {
    return this.rows[this._selectIndex]!
  }

  checkCanExecute(): Practice {
    return this.selected().checkCanExecute()
  }

  execute(): void {
    this.selected().execute()
  }

  /** Tells that there are too few of these. */
  flashSkillSt(): void {
    this.flashSprite(this.skillSt)
  }

  flashHpSt(): void {
    this.flashSprite(this.hpSt)
  }

  flashSprite(sprite: Sprite): void {
    const fade = { property: 'alpha', duration: blink.steps, easingType: 'linear' } as const
    const once = [
      { ...fade, to: blink.least },
      { ...fade, to: 1 },
    ]
    this._animation.clear(sprite)
    this._animation.add(sprite, {
      data: Array.from({ length: blink.times }, () => once)
        .flat()
        .map(step => ({ ...step })),
    })
  }

  // ---- moving through them

  private step(): number {
    return this.rows[0]!.allHeight() + rowGap
  }

  /** The chosen row is the second that is seen. */
  private pageY(): number {
    return firstRowY - (this._selectIndex - 1) * this.step()
  }

  private pageY2SelectIndex(y: number): number {
    const nearest = Math.round((firstRowY - y) / this.step()) + 1
    return Math.max(0, Math.min(nearest, this.rows.length - 1))
  }

  select(index: number): void {
    this.selected().unselect()
    this._selectIndex = index
    this.selected().select()
    this.syncPagePosition()
  }

  private syncPagePosition(): void {
    this._animation.run(this._pageSprite, 'y', this.pageY(), slide, 'easeOutQuart')
  }

  override update(): void {
    super.update()
    this._animation.update()
    if (this._active && !this.updateInput()) this.updateTouchInput()
  }

  /** Answers whether a key did something. */
  updateInput(): boolean {
    if (Input.isUITriggered('ok')) this.pressOk()
    else if (Input.isUITriggered('up')) this.move(-1)
    else if (Input.isUITriggered('down')) this.move(1)
    else if (Input.isUITriggered('cancel')) this.cancel()
    else return false
    return true
  }

  private move(delta: number): void {
    SoundManager.playCursor()
    this.select((this._selectIndex + delta + this.rows.length) % this.rows.length)
  }

  private cancel(): void {
    SoundManager.playCancel()
    this.pressCancel()
  }

  updateTouchInput(): void {
    if (this._cancelSprite.updateTouch()) this.cancel()
    else if (TouchInput.isClicked()) this.tap()
    else if (TouchInput.isDraged()) this.dragScroll()
    else if (this._moveBaseSelectY !== null) this.endDragScroll()
  }

  /** The first tap chooses, the second asks for a lesson. */
  private tap(): void {
    this._moveBaseSelectY = null
    const touched = this.rows.findIndex(row => row.isBeingTouched())
    if (touched < 0) this.syncPagePosition()
    else if (touched === this._selectIndex) this.pressOk()
    else this.select(touched)
  }

  private dragScroll(): void {
    this._moveBaseSelectY ??= this._pageSprite.y
    this._animation.clear(this._pageSprite)
    this._pageSprite.y = this._moveBaseSelectY + TouchInput.moveDeltaY
  }

  private endDragScroll(): void {
    this._moveBaseSelectY = null
    this.select(this.pageY2SelectIndex(this._pageSprite.y))
  }
}
