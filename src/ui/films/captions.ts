/** A line of the tale, from one step of the film to another. */
export interface Caption {
  from: number
  to: number
  text: string
}

/** Each line stays until shortly before the next; the last one, and those before a pause, say themselves how long. */
const lines = (stem: string, rows: readonly (readonly [from: number, to?: number])[]): readonly Caption[] =>
  rows.map(([from, to], i) => ({
    from,
    to: to ?? rows[i + 1]![0] - 10,
    text: `STATIC_TEXT_${stem}_${i + 1}`,
  }))

export const firstCaptions = lines('RABBIT', [
  [150],
  [340, 520],
  [620],
  [885, 1150],
  [1225],
  [1485, 1600],
  [1650],
  [1880, 1990],
  [2110, 2330],
  [2420],
  [2740],
  [2965],
  [3300],
  [3480, 3740],
  [3840],
  [4040],
  [4190, 4360],
  [4420, 4592],
  [4625, 4870],
])

export const laterCaptions = lines('DOOR', [
  [110],
  [330],
  [715, 835],
  [860],
  [1045, 1235],
  [1265],
  [1375, 1645],
  [1715],
  [1880, 2030],
  [2090],
  [2265],
  [2410, 2560],
])
