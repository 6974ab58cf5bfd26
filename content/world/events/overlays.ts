/** What a map's note lays over or under its scenery; every key is told in `src/visuals/MapLayer.ts`. */
export function layer(values: Record<string, string | number>): string {
  const keys = Object.entries(values).map(([key, value]) => `${key}:${value}`)
  return `<layer ${keys.join(',')}>`
}

/** Drawn at half their size, like all scenery. */
const drawn = { scale: 2, scaleMode: 0 } as const
/** Between a sky whose layer has z -3 and the hills. */
const behind = { ...drawn, type: 'tiling_h', z: -1 } as const
/** Before everybody, as light as air. */
const before = { ...drawn, type: 'tiling', z: 8 } as const
const tumbling = { ...before, maxFrame: 6, frameSpeed: 9 } as const
/** Along the ground. */
const low = { ...drawn, type: 'tiling_h', z: 8 } as const

export const bubblesRise = 440

/** To add to a map's note: `note: '<water>' + overlays.shafts`. */
export const overlays = {
  slowClouds: layer({
    ...behind,
    name: 'clouds',
    scrollX: 0.2,
    scrollY: 0.3,
    offsetY: 150,
    originX: 0.06,
    nightBlend: 1,
  }),
  leaves: layer({ ...tumbling, name: 'leaves', originX: -0.35, originY: 0.3 }),
  petals: layer({ ...tumbling, name: 'petals', originX: 0.25, originY: 0.35 }),
  pages: layer({ ...tumbling, name: 'pages', originX: -0.2, originY: -0.25, alpha: 0.4 }),
  dust: layer({ ...before, name: 'dust', maxFrame: 3, frameSpeed: 40, originX: 0.05, originY: -0.04 }),
  /** Before everybody and the walls of hollows: light that ends at one would give it away. */
  shafts: layer({
    ...behind,
    name: 'shafts',
    z: 3.8,
    blendMode: 1,
    scrollX: 0.6,
    scaleMode: 1,
    alpha: 0.8,
    alphaAnimation: 0,
    originX: 0.04,
  }),
  bubbles: layer({ name: 'bubbles rise', type: 'effect', res: bubblesRise, z: 2.5 }),
  farClouds: layer({
    ...behind,
    name: 'far clouds',
    res: 'clouds_far',
    type: 'tiling',
    z: -2,
    scrollX: 0.2,
    scrollY: 0.2,
    originX: 0.04,
  }),
  nearClouds: layer({
    ...behind,
    name: 'near clouds',
    res: 'clouds_near',
    type: 'tiling',
    scrollX: 0.5,
    scrollY: 0.5,
    originX: 0.09,
  }),
  stars: layer({
    ...behind,
    name: 'stars',
    type: 'tiling',
    z: -2,
    scrollX: 0.2,
    scrollY: 0.2,
    maxFrame: 2,
    frameSpeed: 50,
  }),
  /** They hang so many pixels below the upper edge of whoever looks from up there. */
  screens: (below: number) =>
    layer({
      ...behind,
      name: `screens at ${below}`,
      res: 'screens',
      scrollX: 0.6,
      scrollY: 0.8,
      offsetY: below,
      maxFrame: 3,
      frameSpeed: 14,
    }),
  /** Between the moon and the window of a hall, until the count has had enough. */
  moonMask: layer({ ...drawn, name: 'dracula_moon_mask', z: -3, offsetX: 480, offsetY: 10 }),
  /** For ground that begins with this row. */
  fog: (ground: number) =>
    [
      layer({ ...low, name: 'fog', scrollX: 0.8, offsetY: ground * 96 - 240, originX: 0.12, alpha: 0.6 }),
      layer({
        ...low,
        name: 'fog before it',
        res: 'fog',
        offsetY: ground * 96 - 170,
        originX: -0.2,
        alpha: 0.6,
      }),
    ].join(''),
  nightFog: (ground: number) =>
    layer({
      ...low,
      name: 'night fog',
      res: 'night_fog',
      night: 1,
      scrollX: 0.8,
      offsetY: ground * 96 - 200,
      originX: 0.12,
      alpha: 0.75,
    }),
  /** It breathes, and darkness falls on it, too. It lies over walls that hide a hollow: nothing gives them away. */
  haze: (ground: number) =>
    layer({
      ...low,
      name: 'haze',
      z: 3.8,
      scrollX: 0.8,
      offsetY: ground * 96 - 260,
      originX: 0.08,
      alphaAnimation: 240,
    }),
}
