import { Container } from 'pixi.js'
import { $gameMap } from '../../engine/model/game.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import { getCurrentThumbnailCell, regionId } from '../../map/worldgrid/places.ts'
import type { ThumbnailCell } from '../../map/worldgrid/ThumbnailCell.ts'
import type { Area } from '../hud/areas.ts'
import { isUnder } from '../hud/isUnder.ts'
import { cellStep } from './cellLook.ts'
import { type Extent, Sprite_MapThumbnail } from './Sprite_MapThumbnail.ts'
import { isTaskGuideDue, TaskGuide } from './TaskGuide.ts'
import { TaskWatch } from './TaskWatch.ts'

const padding = 6
const slideDuration = 18
/** Steps that something has to be in the way before it leaves. */
const patience = 3

/** What lies around the heroine, in the upper right corner, as long as nothing else is going on. */
export class Sprite_SmallMap extends Sprite {
  private readonly _thumbnail = new Sprite_MapThumbnail()
  private readonly _animation = new AnimationController()
  private readonly _taskGuide: TaskGuide | null = null
  private readonly _extent: Extent
  private readonly _shownX: number
  private _hidden: boolean
  private _hideCounter = 0
  private _cell: ThumbnailCell | null = null
  private readonly tasks = new TaskWatch()

  /** `isThere`: it hasn't been away, something only lay over it. */
  constructor(isThere: boolean) {
    super(ImageManager.loadUI('map_thumbnail'))
    const { width, height } = this
    this._extent = {
      columns: Math.trunc(width / (2 * cellStep)),
      rows: Math.trunc(height / (2 * cellStep)) - 1,
    }
    this._shownX = Graphics.width - padding - width
    this._hidden = !isThere || this.isNeverShown()
    this.position.set(this._hidden ? Graphics.width : this._shownX, padding)
    const base = this.addChild(new Container())
    base.position.set(Math.trunc((width - cellStep) / 2), Math.trunc((height - cellStep) / 2))
    base.addChild(this._thumbnail)
    if (isTaskGuideDue())
      this._taskGuide = base.addChild(new TaskGuide(() => this._thumbnail.firstTaskSignatureSprite()))
    this.updatePosition()
  }

  override update(): void {
    super.update()
    this._thumbnail.update()
    this._taskGuide?.update()
    this.updatePosition()
    this.updateVisible()
    this.updateNewTask()
    this._animation.update()
  }

  private updatePosition(): void {
    const cell = getCurrentThumbnailCell() ?? null
    if (cell === this._cell) return
    this._cell = cell
    this._thumbnail.setCurrentCell(cell)
    this._thumbnail.buildPage(this._extent)
    this._thumbnail.insertTaskSignature()
  }

  /** And not on its way out of the picture. */
  isShown(): boolean {
    return !this._hidden
  }

  area(): Area {
    return { left: this._shownX, top: 0, right: Graphics.width, bottom: this.height + padding }
  }

  /** Before a boss, and where there is no map. */
  private isNeverShown(): boolean {
    return $gameMap.bossEvent() !== undefined || regionId() === 0
  }

  private isInTheWay(): boolean {
    return (
      $gameMap.isStoryTold() ||
      this.isNeverShown() ||
      isUnder(this._shownX, this.width, this.height + padding)
    )
  }

  private updateVisible(): void {
    this._hideCounter = this.isInTheWay() ? this._hideCounter + 1 : 0
    if (this._hideCounter === 0) this.updateHidden(false)
    else if (this._hideCounter >= patience) this.updateHidden(true)
  }

  private updateHidden(hidden: boolean): void {
    if (hidden === this._hidden) return
    this._hidden = hidden
    const to = hidden ? Graphics.width : this._shownX
    this._animation.clear(this)
    this._animation.run(this, 'x', to, slideDuration, 'easeOutQuart')
  }

  private updateNewTask(): void {
    if (this.tasks.hasChanged()) this._thumbnail.insertTaskSignature()
  }

  onLanguageChange(): void {
    this._taskGuide?.onLanguageChange()
  }
}
