import type { Point } from '../../../core/UtilsGeometry.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { view } from '../../../engine/model/ports.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { Sprite_MoveSign } from '../lists/Sprite_MoveSign.ts'
import { Sprite_CancelButton } from '../Sprite_CancelButton.ts'

export interface GridOptions {
  cursorName: string
  cursorOffset: Point
  /** Picture of an item; all are as large. */
  lockName: string
  margin: { width: number; height: number }
  /** Columns and rows of a page. */
  pageMax: Point
}

const pageSlide = 30
const cursorSlide = 20
/** A finger that goes farther turns the page. */
const turnsPage = 360
const cancelPlace = { x: 96, y: -48 }

/** Items on pages, each as wide as the screen. They fill the columns from top to bottom. */
export abstract class Sprite_PagedGrid extends Sprite {
  pressOk: () => void = () => {}
  pressCancel: () => void = () => {}
  protected readonly options: GridOptions
  protected readonly _animation = new AnimationController()
  protected readonly _cursorSprite: Sprite
  /** Below and above the cursor. */
  protected readonly lower: Sprite[]
  protected readonly upper: Sprite[]
  protected readonly base = this.addChild(new Sprite())
  private readonly leftSign: Sprite
  private readonly rightSign: Sprite
  private readonly _cancelSprite: Sprite_CancelButton
  private _active = false
  private ignoresInput = false
  private index: number
  private dragFrom: number | null = null

  constructor(count: number, options: GridOptions, selected = 0) {
    super()
    this.options = options
    this.index = selected
    const all = Array.from({ length: count }, (_, i) => i)
    const picture = ImageManager.loadUI(options.lockName)
    const add = (sprite: Sprite, index: number) => {
      const { x, y } = this.itemPlace(index)
      sprite.position.set(x, y)
      return this.base.addChild(sprite)
    }
    this.lower = all.map(index => add(new Sprite(picture), index))
    this._cursorSprite = this.base.addChild(new Sprite(ImageManager.loadUI(options.cursorName)))
    this.upper = all.map(index => add(new Sprite(), index))
    this.leftSign = this.addMoveSign(this.pageMargin() / 2, 1)
    this.rightSign = this.addMoveSign(view.width - this.pageMargin() / 2, -1)
    this._cancelSprite = this.addChild(new Sprite_CancelButton())
    this._cancelSprite.position.set(cancelPlace.x, cancelPlace.y)
    this.base.x = this.showX()
    const { x, y } = this.cursorPlace()
    this._cursorSprite.position.set(x, y)
  }

  private addMoveSign(x: number, flip: 1 | -1): Sprite {
    const sign = this.addChild(new Sprite_MoveSign('title_move_sign'))
    sign.scale.x = flip
    sign.position.set(x, this.baseSpriteHeight() / 2)
    return sign
  }

  // ---- measures

  private itemSize(): { width: number; height: number } {
    return ImageManager.loadUI(this.options.lockName)
  }

  baseSpriteHeight(): number {
    const { pageMax, margin } = this.options
    return pageMax.y * this.itemSize().height + (pageMax.y - 1) * margin.height
  }

  /** Whoever hides the grid above the screen puts it so high. */
  pageHeight(): number {
    return this.baseSpriteHeight() + Math.abs(this._cursorSprite.height - this.itemSize().height)
  }

  private pageMargin(): number {
    const { pageMax, margin } = this.options
    return (view.width - this.itemSize().width * pageMax.x - margin.width * (pageMax.x - 1)) / 2
  }

  private itemPlace(index: number): Point {
    const { pageMax, margin } = this.options
    const { width, height } = this.itemSize()
    const column = Math.trunc(index / pageMax.y)
    const page = Math.trunc(column / pageMax.x)
    const x = view.width * page + this.pageMargin() + (column % pageMax.x) * (width + margin.width)
    return { x: Math.round(x), y: (index % pageMax.y) * (height + margin.height) }
  }

  private cursorPlace(): Point {
    const { x, y } = this.itemPlace(this.index)
    const { cursorOffset } = this.options
    const { width, height } = this.itemSize()
    return {
      x: x - (this._cursorSprite.width - width) / 2 + cursorOffset.x,
      y: y - (this._cursorSprite.height - height) / 2 + cursorOffset.y,
    }
  }

  private perPage(): number {
    return this.options.pageMax.x * this.options.pageMax.y
  }

  private page(): number {
    return Math.trunc(this.index / this.perPage())
  }

  private showX(): number {
    return -this.page() * view.width
  }

  // ---- selection

  selectIndex(): number {
    return this.index
  }

  select(index: number): void {
    this.index = index
    const { x, y } = this.cursorPlace()
    this._animation.run(this.base, 'x', this.showX(), pageSlide, 'easeOutExpo')
    this._animation.run(this._cursorSprite, 'x', x, cursorSlide, 'easeOutExpo')
    this._animation.run(this._cursorSprite, 'y', y, cursorSlide, 'easeOutExpo')
  }

  isActive(): boolean {
    return this._active
  }

  active(): void {
    this._active = true
    this.ignoresInput = true
  }

  deactive(): void {
    this._active = false
  }

  override update(): void {
    super.update()
    this._animation.update()
    this.leftSign.visible = this.page() > 0
    this.rightSign.visible = this.page() < Math.ceil(this.lower.length / this.perPage()) - 1
    if (this._active && !this.ignoresInput && !this.updateInput()) this.updateTouchInput()
    this.ignoresInput = false
  }

  /** Answers whether a key did something. */
  updateInput(): boolean {
    if (Input.isUITriggered('cancel')) this.cancel()
    else if (Input.isUITriggered('ok')) this.pressOk()
    else return this.updateMove()
    return true
  }

  private updateMove(): boolean {
    const way = (key: 'up' | 'down' | 'left' | 'right') => (Input.isUITriggered(key) ? 1 : 0)
    const { x: columns, y: rows } = this.options.pageMax
    const column = Math.trunc(this.index / rows)
    // to the side of a page lies the same side of the next one
    const left = column % columns === 0 ? columns : 1
    const right = column % columns === columns - 1 ? columns : 1
    const [dx, dy] = [way('right') * right - way('left') * left, way('down') - way('up')]
    if (dx === 0 && dy === 0) return false
    SoundManager.playCursor()
    this.move(column, this.index % rows, dx, dy)
    return true
  }

  /** Where there is no item, the cursor goes to the nearest one before it; but never backwards. */
  private move(column: number, row: number, dx: number, dy: number): void {
    const rows = this.options.pageMax.y
    let [x, y] = [column + dx, row + dy]
    const isThere = () => y >= 0 && y < rows && x * rows + y in this.lower
    while (x > column && !isThere()) x--
    while (y > row && !isThere()) y--
    if (isThere()) this.select(x * rows + y)
  }

  private cancel(): void {
    SoundManager.playCancel()
    this.pressCancel()
  }

  updateTouchInput(): void {
    const isCancelled = this._cancelSprite.updateTouch()
    if (TouchInput.isClicked()) this.touch(isCancelled)
    else if (TouchInput.isDraged()) {
      this.dragFrom ??= this.base.x
      this._animation.clear(this.base)
      this.base.x = this.dragFrom + TouchInput.moveDeltaX
    } else if (this.dragFrom !== null) this.endDragScroll()
  }

  private touch(isCancelled: boolean): void {
    this.dragFrom = null
    if (isCancelled) {
      this.cancel()
      return
    }
    const touched = this.lower.findIndex(item => item.isBeingTouched())
    if (touched < 0) return
    this.select(touched)
    this.pressOk()
  }

  /** A short way springs back, and so does one past the first page or the last. */
  private endDragScroll(): void {
    this.dragFrom = null
    const { x: columns, y: rows } = this.options.pageMax
    const way = Math.abs(TouchInput.moveDeltaX) > turnsPage ? -Math.sign(TouchInput.moveDeltaX) : 0
    const index = this.index + way * this.perPage()
    const column = Math.trunc(this.index / rows) + way * columns
    const first = (column - (column % columns)) * rows
    this.select([index, first].find(place => place in this.lower) ?? this.index)
  }
}
