import { emptyTable, type NameTable } from '../engine/model/data/nameTable.ts'
import { DisplayRequest } from '../engine/model/state/DisplayRequest.ts'

/** A filter over the whole picture of every map, with the values that scripts gave it. */
export interface MapFilter {
  /** The name of its kind. */
  constructor: string
  /** "" for the game's own kinds, anything else for the renderer's. */
  namespace: string
  uniforms: NameTable<unknown>
  properties: NameTable<unknown>
  /** Grows with every change. */
  revision: number
}

/** A picture of a character that comes apart. */
export interface Dissolve {
  characterName: string
  /** Where the character stands, in pixels of the map. */
  x: number
  y: number
  /** 0: into squares that turn to dust, 1: images of it rise one after another. */
  type: number
  /** Side of the squares, in pixels of the picture. */
  cellWidth: number
}

export const dissolve = new DisplayRequest<Dissolve>()

/** What scripts put over the picture of the map. It stays over transfers, menus and loads. */
export class MapFilters {
  declare _filters: MapFilter[]

  initFilters(): void {
    this._filters = []
  }

  filters(): readonly MapFilter[] {
    return this._filters
  }

  private findFilter(name: string, namespace: string): MapFilter | undefined {
    return this._filters.find(filter => filter.constructor === name && filter.namespace === namespace)
  }

  addFilter(name: string, namespace: string): void {
    if (this.findFilter(name, namespace)) return
    const values = { uniforms: emptyTable(), properties: emptyTable() }
    this._filters.push({ constructor: name, namespace, ...values, revision: 0 })
  }

  removeFilter(name: string, namespace: string): void {
    const filter = this.findFilter(name, namespace)
    this._filters = this._filters.filter(other => other !== filter)
  }

  modifyFilter(name: string, namespace: string, isUniform: boolean, parameter: string, value: unknown): void {
    const filter = this.findFilter(name, namespace)
    if (!filter) return
    const values = isUniform ? filter.uniforms : filter.properties
    values[parameter] = value
    filter.revision++
  }

  setCharacterShattered(cellWidth: number, characterName: string, x: number, y: number, type = 0): void {
    dissolve.ask({ characterName, x, y, type, cellWidth })
  }
}
