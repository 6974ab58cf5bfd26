import { FilteredSpriteset } from './FilteredSpriteset.ts'
import { LightingZLayer } from './LightingZLayer.ts'

/** Depths: the lower light falls on characters and what is behind them, the upper one on everything. */
const layers = [
  { z: 3.99, isUpper: false, isGlow: false },
  { z: 99, isUpper: true, isGlow: false },
  { z: 3.999, isUpper: false, isGlow: true },
  { z: 99.9, isUpper: true, isGlow: true },
] as const

/** Lays darkness and light over the map. */
export abstract class LitSpriteset extends FilteredSpriteset {
  override createLightLayers(): void {
    for (const { z, isUpper, isGlow } of layers)
      this._tilemap.addChild(new LightingZLayer(z, isUpper, isGlow))
  }
}
