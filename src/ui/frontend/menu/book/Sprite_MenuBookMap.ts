import { Sprite_Progress } from '../../../../core/view/Sprite_Progress.ts'
import { textOf, textPicture } from '../../../../core/view/textPicture.ts'
import { $gameSystem } from '../../../../engine/model/game.ts'
import { device } from '../../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import type { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import {
  type Explored,
  getRegionExploreItem,
  getRegionThumbnailExplore,
} from '../../../../map/worldgrid/explored.ts'
import { $dataRegion } from '../../../../persist/story/tables.ts'
import { Sprite_MenuBookGrid } from './Sprite_MenuBookGrid.ts'
import type { BookPageOptions } from './Sprite_MenuBookPanelBase.ts'

const grid = { itemNumPerRow: 2, itemNumPerColumn: 7, itemPadding: 18 }
const name = { width: 148, height: 25 }
const label = { width: 48, height: 23 }
const gap = 8
const nameStyle = { fontSize: 21, textColor: textInk }
const labelStyle = () => ({ fontSize: device.phone ? 18 : 11, textColor: textInk })

const share = ({ has, all }: Explored) => (all === 0 ? 1 : has / all)

/** The regions where the heroine has been: how much she has found there, and how much she has seen of it. */
export class Sprite_MenuBookMap extends Sprite_MenuBookGrid {
  private readonly regions: readonly number[]
  private readonly names: readonly DrawnSprite[]
  private readonly labels: readonly { item: DrawnSprite; map: DrawnSprite }[]

  constructor(options: BookPageOptions) {
    const regions = $gameSystem.achieveUnlockRegion()
    super(options, regions.length, grid)
    this.regions = regions
    this.names = regions.map(() => new DrawnSprite())
    this.labels = regions.map(() => ({ item: new DrawnSprite(), map: new DrawnSprite() }))
    for (const i of regions.keys()) this.addRegion(i)
    this.refreshText()
  }

  private addRegion(index: number): void {
    const region = this.regions[index]!
    const bar = (explored: Explored) => {
      const progress = new Sprite_Progress({
        lowerNames: [],
        upperNames: ['menu_map_status_progress_back'],
        progressName: 'menu_map_status_progress',
      })
      progress.progress = share(explored)
      return progress
    }
    const items = bar(getRegionExploreItem(region))
    const cells = bar(getRegionThumbnailExplore(region))
    const { item, map } = this.labels[index]!
    const width = name.width + label.width + items.getLocalBounds().width + 2 * gap
    const left = Math.round(this.itemX(index) - width / 2)
    const middle = Math.round(this.itemY(index))
    const add = (sprite: Sprite, x: number, y: number) =>
      this._baseSprite.addChild(sprite).position.set(left + x, middle + y)
    add(this.names[index]!, 0, -Math.round(name.height / 2))
    const labelX = name.width + gap
    add(item, labelX, -label.height)
    add(map, labelX, 0)
    const barX = labelX + label.width + gap
    add(items, barX, -items.progressHeight() - 12)
    add(cells, barX, 2)
  }

  refreshText(): void {
    for (const [i, region] of this.regions.entries()) {
      const { item, map } = this.labels[i]!
      const regionName = $dataRegion.get(region)?.name ?? ''
      this.names[i]!.redraw(textPicture(regionName, name.width, name.height, nameStyle))
      const word = (key: string) => textPicture(textOf(key), label.width, label.height, labelStyle())
      item.redraw(word('STATIC_TEXT_MENU_BOOK_ITEM'))
      map.redraw(word('STATIC_TEXT_MENU_BOOK_MAP'))
    }
  }

  override onLanguageChange(): void {
    this.refreshText()
  }
}
