import { cells } from './events/map001.ts'

/** Of two cells in one place, only the later one can be entered: the way to the other would lead there, too. */
export function worldMapFaults(regions: ReadonlySet<number>): string[] {
  const taken = new Map<string, string>()
  return Object.entries(cells).flatMap(([id, { at, region }]) => {
    const first = taken.get(`${at}`)
    taken.set(`${at}`, id)
    return [
      ...(first ? [`events/map001.ts: cells ${first} and ${id} are both at (${at.join(', ')})`] : []),
      ...(regions.has(region)
        ? []
        : [`events/map001.ts: cell ${id} lies in region ${region}, which has no name`]),
    ]
  })
}
