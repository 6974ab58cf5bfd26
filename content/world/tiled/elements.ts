import { element, type XmlElement } from './xml.ts'

export type Properties = Record<string, string | number | boolean>

export function propertiesElement(properties: Properties): XmlElement[] {
  const entries = Object.entries(properties)
  if (entries.length === 0) return []
  const typeOf = (value: Properties[string]) =>
    typeof value === 'boolean'
      ? 'bool'
      : typeof value === 'string'
        ? undefined
        : Number.isInteger(value)
          ? 'int'
          : 'float'
  return [
    element(
      'properties',
      {},
      entries.map(([name, value]) => element('property', { name, type: typeOf(value), value: `${value}` })),
    ),
  ]
}

/** Cells as the Tiled editor writes them: one line a row. */
export function cellsElement(cells: ArrayLike<number>, width: number): XmlElement {
  const rows = Array.from({ length: cells.length / width }, (_, y) =>
    Array.prototype.slice.call(cells, y * width, (y + 1) * width).join(','),
  )
  return element('data', { encoding: 'csv' }, `\n${rows.join(',\n')}\n`)
}

export const polygonElement = (points: readonly (readonly [number, number])[]): XmlElement =>
  element('polygon', { points: points.map(point => point.join(',')).join(' ') })
