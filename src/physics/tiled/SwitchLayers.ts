import { numberOf, type ParsedLayer, type ParsedTileLayer } from './parsedMap.ts'

const FADE = 0.02

type IsOn = (switchId: number) => boolean

/** Tile layers that a switch shows and hides. What they hold up goes at the first step of a fade. */
export class SwitchLayers {
  private readonly layers: Map<ParsedTileLayer, SwitchLayer>

  constructor(layers: readonly ParsedLayer[], isOn: IsOn) {
    this.layers = new Map()
    for (const layer of layers) {
      if (layer.type !== 'tile' || !layer.properties.collisionSwitchId) continue
      this.layers.set(layer, new SwitchLayer(layer, isOn))
    }
  }

  of(layer: ParsedTileLayer): SwitchLayer | undefined {
    return this.layers.get(layer)
  }

  /** One step. Answers whether the terrain has to be built anew. */
  update(isOn: IsOn): boolean {
    let terrainChanged = false
    for (const [layer, state] of this.layers) {
      if (state.update(isOn) && layer.properties.collision) terrainChanged = true
    }
    return terrainChanged
  }
}

export class SwitchLayer {
  visible: boolean
  /** Share of the layer's own opacity. */
  alpha = 1
  private isFading = false
  private readonly shownBy: number
  private readonly hiddenBy: number

  constructor({ properties }: ParsedTileLayer, isOn: IsOn) {
    this.shownBy = numberOf(properties, 'collisionSwitchId')
    this.hiddenBy = numberOf(properties, 'ncollisionSwitchId')
    this.visible = this.isWanted(isOn)
  }

  private isWanted(isOn: IsOn): boolean {
    return isOn(this.shownBy) && !(this.hiddenBy && isOn(this.hiddenBy))
  }

  /** Answers whether the layer has come, or has begun to go. */
  update(isOn: IsOn): boolean {
    const wanted = this.isWanted(isOn)
    if (wanted === this.visible && !(wanted && this.isFading)) return false
    return wanted ? this.show() : this.fade()
  }

  private show(): boolean {
    this.visible = true
    this.isFading = false
    this.alpha = 1
    return true
  }

  private fade(): boolean {
    const begins = !this.isFading
    this.isFading = true
    this.alpha = Math.max(0, this.alpha - FADE)
    if (this.alpha === 0) {
      this.visible = false
      this.isFading = false
    }
    return begins
  }
}
