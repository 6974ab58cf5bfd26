import type { Container } from 'pixi.js'
import { $dataAnimations } from '../../engine/model/data.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { isEffectKept } from '../../engine/view/effects/keptEffects.ts'
import { isTiling, type MapLayer } from '../MapLayer.ts'
import { LitSpriteset } from './LitSpriteset.ts'
import { EffectOverlay, type Overlay, PictureOverlay, TilingOverlay } from './overlays.ts'

/** Above all that a map shows. */
const picturesInMap = 1000

/** Shows the layers that a map's note asks for, and screen pictures among them when a script wants that. */
export abstract class OverlaySpriteset extends LitSpriteset {
  declare _overlays: Map<string, Overlay & Container>

  override createOverlays(): void {
    this._overlays = new Map()
  }

  override updateOverlays(): void {
    const layers = $gameMap.layerInfo()
    for (const name of this._overlays.keys()) if (!Object.hasOwn(layers, name)) this.deleteOverlay(name)
    for (const layer of Object.values(layers)) {
      let overlay = this._overlays.get(layer.name)
      // an effect that has come to its end begins anew
      if (!overlay || overlay.destroyed) overlay = this.createOverlay(layer)
      overlay?.show(layer)
    }
  }

  createOverlay(layer: MapLayer): (Overlay & Container) | undefined {
    if (layer.type === 'effect') return this.createEffectLayer(layer)
    const overlay = isTiling(layer) ? new TilingOverlay(layer) : new PictureOverlay(layer)
    this._overlays.set(layer.name, overlay)
    return this._tilemap.addChild(overlay)
  }

  createEffectLayer({ name, res }: MapLayer): EffectOverlay | undefined {
    if (isEffectKept(name)) return undefined
    if (!$dataAnimations[Number(res)]) {
      warnOnce(`Map ${$gameMap.mapId()}: the layer "${name}" wants an effect "${res}", which isn't there`)
      return undefined
    }
    const overlay = new EffectOverlay()
    overlay.label = name
    overlay.setup(Number(res))
    this._effects.add(overlay)
    this._overlays.set(name, overlay)
    return this._tilemap.addChild(overlay)
  }

  deleteOverlay(name: string): void {
    const overlay = this._overlays.get(name)
    this._overlays.delete(name)
    if (!overlay || overlay.destroyed) return
    if (overlay instanceof EffectOverlay) this._effects.end(overlay)
    else overlay.destroy()
  }

  /** After a menu the layers' effects go on where they were. */
  override resumeAnimation(): void {
    super.resumeAnimation()
    for (const effect of this._effects.list())
      if (effect instanceof EffectOverlay) this._overlays.set(effect.label, effect)
  }

  override createPictures(): void {
    super.createPictures()
    if (!$gameMap.pictureContainerLowerMode()) return
    this._tilemap.addChild(Object.assign(this._pictureContainer, { z: picturesInMap }))
  }
}
