/** What a house is built like. */
export interface HousePlan {
  /** Share of its height that the roof takes. */
  roofed: number
  floors?: number
  /** Where its door is: share of its width. */
  doorAt?: number
  /** A shop's cloth over the door. */
  awning?: boolean
  /** Its lowest floor has no windows. */
  openBelow?: boolean
}

export const housePlans = {
  cottage: { roofed: 0.46 },
  house: { roofed: 0.33, floors: 2 },
  shop: { roofed: 0.4, awning: true },
  inn: { roofed: 0.3, floors: 2, doorAt: 0.82, openBelow: true },
  narrowHouse: { roofed: 0.3, floors: 2 },
} satisfies Record<string, HousePlan>

interface Place {
  x: number
  y: number
}

/** Parts of a house in pixels from its upper left corner. Painters draw them there, and people stand on them. */
export interface HouseParts {
  ridge: number
  eaves: number
  storey: number
  door: number
  windows: (Place & { radius: number; lit: boolean })[]
  /** Below the windows, with flowers. */
  boxes: (Place & { width: number })[]
  awning?: Place & { width: number }
}

const wall = 22

export function partsOf(plan: HousePlan, width: number, height: number): HouseParts {
  const { roofed, floors = 1, doorAt = 0.5, awning, openBelow } = plan
  const eaves = height * roofed
  const storey = (height - eaves) / floors
  const radius = Math.min(17, width * 0.06)
  const windows = Array.from({ length: openBelow ? floors - 1 : floors }, (_, floor) =>
    [0.27, 0.73].map(share => ({
      x: width * share,
      y: eaves + storey * floor + Math.min(storey * 0.45, 44),
      radius,
      // nobody is at home behind all of them
      lit: (floor + share) % 2 > 0.5,
    })),
  ).flat()
  return {
    ridge: 2 * wall,
    eaves,
    storey,
    door: width * doorAt,
    windows,
    boxes: windows.map(({ x, y }) => ({ x: x - radius - 6, y: y + radius + 10, width: radius * 2 + 12 })),
    ...(awning && { awning: { x: 28, y: height - 92, width: width - 56 } }),
  }
}
