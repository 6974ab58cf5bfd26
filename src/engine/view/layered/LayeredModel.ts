/**
 * A figure of layered pictures: "img/live2d/NAME/NAME.json", with its pictures in the same folder. Lengths are pixels
 * of the pictures, angles degrees, times steps.
 */
export interface LayeredModel {
  width: number
  height: number
  /** From back to front. */
  layers: ModelLayer[]
  motions: Record<string, Motion>
}

export interface ModelLayer {
  name: string
  picture: string
  /** Left top corner in the figure. */
  x: number
  y: number
  /** The point in the figure about which the layer turns and grows. */
  pivot?: [number, number]
  /** Moves along with this layer, which stands before it in the list. */
  on?: string
}

export interface Motion {
  /** A motion runs again and again. */
  length: number
  tracks: Track[]
}

export interface Track {
  layer: string
  moves: 'x' | 'y' | 'rotation' | 'scaleX' | 'scaleY' | 'alpha'
  /** Step and value, with soft ways between them; the last goes over into the first. */
  keys: [number, number][]
}

/** Every layered figure by its name. Filled at start-up. */
export const layeredModels: Map<string, LayeredModel> = new Map()
