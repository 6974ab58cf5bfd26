import { AlphaFilter, BlurFilter, ColorMatrixFilter, type Filter, NoiseFilter } from 'pixi.js'
import {
  AdvancedBloomFilter,
  BevelFilter,
  GlowFilter,
  KawaseBlurFilter,
  MotionBlurFilter,
  OutlineFilter,
  ZoomBlurFilter,
} from 'pixi-filters'
import { ColorMultiplyFilter } from './ColorMultiplyFilter.ts'
import { CloseEyeFilter } from './maskFilters.ts'

interface FilterKind {
  make(): Filter
  /** What may be written into it: names come from saves and maps. */
  parameters: readonly string[]
}

const kind = (make: () => Filter, parameters: string): FilterKind => ({
  make,
  parameters: parameters.split(' '),
})

/** A blurred picture shows no more at its full size, and would take a slow machine four times as long. */
const halfSize = { resolution: 0.5 }
const blur = () => Object.assign(new BlurFilter({ ...halfSize, quality: 2 }), { repeatEdgePixels: true })
/** Without a speed of its own, it would share one with all others. */
const motionBlur = () => new MotionBlurFilter({ velocity: { x: 0, y: 0 } })
const kawaseBlur = () => Object.assign(new KawaseBlurFilter({ clamp: true }), halfSize)

/** The renderer's own kinds, asked for with any namespace but "". */
const collection: Record<string, FilterKind> = {
  AlphaFilter: kind(() => new AlphaFilter(), 'alpha'),
  ColorMatrixFilter: kind(() => new ColorMatrixFilter(), 'matrix alpha'),
  BlurFilter: kind(blur, 'strength strengthX strengthY quality'),
  KawaseBlurFilter: kind(kawaseBlur, 'strength quality pixelSizeX pixelSizeY'),
  AdvancedBloomFilter: kind(() => new AdvancedBloomFilter(), 'threshold bloomScale brightness blur quality'),
  ZoomBlurFilter: kind(() => new ZoomBlurFilter(), 'strength centerX centerY innerRadius radius'),
  OutlineFilter: kind(() => new OutlineFilter(), 'thickness color alpha'),
  GlowFilter: kind(() => new GlowFilter(), 'distance innerStrength outerStrength color alpha'),
  NoiseFilter: kind(() => new NoiseFilter(), 'noise seed'),
  BevelFilter: kind(
    () => new BevelFilter(),
    'rotation thickness lightColor lightAlpha shadowColor shadowAlpha',
  ),
  MotionBlurFilter: kind(motionBlur, 'velocityX velocityY kernelSize offset'),
}

/** The game's own kinds. */
const own: Record<string, FilterKind> = {
  CloseEyeFilter: kind(CloseEyeFilter, 'height progress'),
  ColorMultiplyFilter: kind(() => new ColorMultiplyFilter(), 'blendColor'),
}

const kinds = new WeakMap<Filter, FilterKind>()

/** A filter with its default parameters, as maps and saves name them; null for an unknown name. */
export function filterByName(name: string, namespace: string): Filter | null {
  const table = namespace === '' ? own : collection
  if (!Object.hasOwn(table, name)) return null
  const found = table[name]!
  const filter = found.make()
  kinds.set(filter, found)
  return filter
}

/** One of each kind. */
export const allFilters = (): Filter[] =>
  [collection, own].flatMap(table => Object.values(table).map(({ make }) => make()))

/** Writes those values that the kind of the filter knows. */
export function setFilterValues(filter: Filter, values: Record<string, unknown>): void {
  for (const name of kinds.get(filter)?.parameters ?? [])
    if (name in values) (filter as unknown as Record<string, unknown>)[name] = values[name]
}
