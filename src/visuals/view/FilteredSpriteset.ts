import { type Filter, Rectangle } from 'pixi.js'
import { $gameMap } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { filterByName, setFilterValues } from '../../engine/view/base/filters/filterByName.ts'
import { dissolve, type MapFilter } from '../MapFilters.ts'
import { BulletSpriteset } from './BulletSpriteset.ts'
import { Sprite_CharacterShattered } from './Sprite_CharacterShattered.ts'

interface ShownFilter {
  /** None where there is no such kind. */
  filter: Filter | null
  revision: number
}

/** Shows the filters that scripts put over the map, and characters that come apart. */
export abstract class FilteredSpriteset extends BulletSpriteset {
  declare _gameFilters: Map<MapFilter, ShownFilter>
  declare _dissolve: Sprite_CharacterShattered | null
  declare _dissolves: ReturnType<typeof dissolve.reader>

  override initialize(): void {
    this._gameFilters = new Map()
    this._dissolves = dissolve.reader()
    this._dissolve = null
    super.initialize()
  }

  override updateGameFilters(): void {
    const records = $gameMap.filters()
    for (const [record, { filter }] of this._gameFilters)
      if (!records.includes(record)) this.dropGameFilter(record, filter)
    for (const record of records) {
      const shown = this._gameFilters.get(record) ?? this.createGameFilter(record)
      if (shown.revision !== record.revision) this.updateGameFilterModify(record, shown)
    }
    if (records.length > 0) this.updateFilterArea()
  }

  /** The screen, as it lies now. Measuring all that is on the map would take longer than the filters do. */
  private updateFilterArea(): void {
    const { x, y, scale } = this
    this.filterArea = new Rectangle(-x / scale.x, -y / scale.y, view.width / scale.x, view.height / scale.y)
  }

  createGameFilter(record: MapFilter): ShownFilter {
    const filter = filterByName(record.constructor, record.namespace)
    if (filter) this.filters = [...(this.filters ?? []), filter]
    else warnOnce(`There is no filter "${record.constructor}" in "${record.namespace}"`)
    const shown = { filter, revision: 0 }
    this._gameFilters.set(record, shown)
    return shown
  }

  updateGameFilterModify(record: MapFilter, shown: ShownFilter): void {
    shown.revision = record.revision
    if (!shown.filter) return
    setFilterValues(shown.filter, record.uniforms)
    setFilterValues(shown.filter, record.properties)
  }

  private dropGameFilter(record: MapFilter, filter: Filter | null): void {
    this._gameFilters.delete(record)
    if (!filter) return
    this.filters = (this.filters ?? []).filter(other => other !== filter)
    filter.destroy()
  }

  /** One at a time: what is asked for meanwhile never shows. */
  override updateShatteredCharacter(): void {
    const asked = this._dissolves.take().at(-1)
    if (this._dissolve?.shouldRemove()) {
      this._dissolve.destroy()
      this._dissolve = null
    } else if (asked && !this._dissolve)
      this._dissolve = this._tilemap.addChild(new Sprite_CharacterShattered(asked))
  }
}
