import { Graphics as Shape } from 'pixi.js'
import { Input } from '../../engine/devices/input/Input.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { view } from '../../engine/model/ports.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { getCurrentThumbnailCell } from '../../map/worldgrid/places.ts'
import type { ThumbnailCell } from '../../map/worldgrid/ThumbnailCell.ts'
import { MapLegend } from './MapLegend.ts'
import { Sprite_MapThumbnail } from './Sprite_MapThumbnail.ts'
import { TaskWatch } from './TaskWatch.ts'

const darkness = 0.3
const legendMargin = { right: 48, bottom: 60 }
/** As that of the small map: cells on bare scenery are lost in it. */
const plateLook = {
  margin: 40,
  corner: 14,
  fill: { color: 0x3a1520, alpha: 0.72 },
  edge: { color: 0xfff4d6, alpha: 0.6, width: 2 },
} as const

/** The whole sheet of the map where the heroine is, over everything, as long as its key is held. */
export class Sprite_MapThumbnailBig extends Sprite {
  private readonly _thumbnail: Sprite_MapThumbnail
  /** Made when it is first wanted: many visits to a map never ask for it. */
  private legend: MapLegend | null = null
  private readonly plate = new Shape()
  private readonly tasks = new TaskWatch()
  private cell: ThumbnailCell | null = null

  constructor() {
    super()
    this.addChild(new Shape().rect(0, 0, view.width, view.height).fill({ color: 0, alpha: darkness }))
    this.addChild(this.plate)
    this._thumbnail = this.addChild(new Sprite_MapThumbnail())
    this.visible = false
  }

  private addLegend(): MapLegend {
    const legend = this.addChild(new MapLegend())
    legend.position.set(
      view.width - legend.allWidth() - legendMargin.right,
      view.height - legend.allHeight() - legendMargin.bottom,
    )
    return legend
  }

  override update(): void {
    super.update()
    this.visible = Input.isPressed('map') || TouchInput.isScreenButtonPressed('map')
    if (!this.visible) return
    this.legend ??= this.addLegend()
    this.updatePosition()
    if (this.tasks.hasChanged()) this._thumbnail.insertTaskSignature()
  }

  private updatePosition(): void {
    const cell = getCurrentThumbnailCell() ?? null
    if (cell === this.cell) return
    this.cell = cell
    this._thumbnail.setCurrentCell(cell)
    this._thumbnail.buildPage()
    this._thumbnail.insertTaskSignature()
    this._thumbnail.centerIn(view.width, view.height)
    const { margin, corner, fill, edge } = plateLook
    const { x, y } = this._thumbnail
    const [width, height] = [this._thumbnail.allWidth(), this._thumbnail.allHeight()]
    this.plate
      .clear()
      .roundRect(x - margin, y - margin, width + 2 * margin, height + 2 * margin, corner)
      .fill(fill)
      .stroke(edge)
  }

  onLanguageChange(): void {
    this.legend?.refresh()
  }
}
