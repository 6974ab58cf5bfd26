/** What "effects/effects.json" says of each effect. Lengths in pixels of the map, times in steps, angles in degrees. */
export interface EffectDescription {
  /** Looping effects begin anew after this many steps. */
  length: number
  loop?: boolean
  emitters: EmitterDescription[]
}

/** Drawn by the particle shader, which knows them by their place in this list. */
export const SHAPES = [
  'ring',
  'burst',
  'slash',
  'spark',
  'puff',
  'petal',
  'bolt',
  'beam',
  'bubble',
  'z',
  'eye',
] as const

export type Shape = (typeof SHAPES)[number]

/** Two values: at birth and at the end of life. */
export type Span<T> = [T, T]

export interface EmitterDescription {
  shape: Shape
  life: number
  size: Span<number>
  /** "#rrggbb" */
  colour: Span<string>
  /** The lit middle of the shape. */
  core?: string
  alpha?: Span<number>
  /** Light adds itself to what lies behind. */
  blend?: 'normal' | 'add'
  /** First birth. */
  from?: number
  number?: number
  /** Steps between two births; 0: all at once. */
  interval?: number
  /** Where births happen, around the effect's place. */
  place?: [number, number]
  area?: [number, number]
  /** How far out on its way a particle starts; with a negative speed it comes in. */
  radius?: number
  /** Its way turns by this much in each step. */
  orbit?: number
  speed?: number
  /** Share of the speed that is lost by the end of life. */
  brake?: number
  /** 0 to the right, 90 down. */
  direction?: number
  spread?: number
  gravity?: number
  /** Length of the shape as a multiple of its size. */
  stretch?: number
  turn?: number
  spin?: number
  /** The shape points where it flies. */
  along?: boolean
  /** Shapes open, thin out and tear as they grow old, from 0 to 1. Two equal values hold them still. */
  age?: Span<number>
}
