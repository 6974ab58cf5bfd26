import { type BLEND_MODES, Texture } from 'pixi.js'
import { colorMatrixHSL, snapBaseTexture } from '../../core/view/UtilsPictures.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { blendModes } from '../../engine/view/base/blendModes.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { TilingSprite } from '../../engine/view/base/TilingSprite.ts'
import { Sprite_AnimationEx } from '../../engine/view/effects/Sprite_AnimationEx.ts'
import type { ScreenTexture } from '../../engine/view/ScreenTexture.ts'
import type { MapLayer } from '../MapLayer.ts'

/** What shows one layer of the map. */
export interface Overlay {
  show(layer: MapLayer): void
}

/** By the layer's number; what it is multiplied with. */
const nightColours: Readonly<Record<number, number>> = { 1: 0x3e679d, 2: 0x385e83, 3: 0x6c96c2 }

const anchors: Readonly<Record<string, number>> = { center: 0.5, right: 1 }

const isRecoloured = ({ h, s, l }: MapLayer) => h !== 0 || s !== 0 || l !== 0

const tintOf = (layer: MapLayer) =>
  $gameMap.isNight() && !isRecoloured(layer) ? (nightColours[layer.nightBlend] ?? 0xffffff) : 0xffffff

/** The pictures of a layer, in the colours that it wants: those of its own are painted once. */
class LayerPictures {
  private readonly painted = new Map<string, ScreenTexture>()
  private name = ''

  /** The next picture, if it isn't the one that is shown already. */
  next(layer: MapLayer): Texture | null {
    const name = layer.maxFrame > 0 ? `${layer.res}${layer.currentFrame}` : layer.res
    if (name === this.name) return null
    const bitmap = ImageManager.loadOverlay(name)
    if (bitmap.texture === Texture.EMPTY) return null
    this.name = name
    bitmap.smooth = layer.scaleMode !== 0
    if (!isRecoloured(layer)) return bitmap.texture
    let texture = this.painted.get(name)
    if (!texture) {
      texture = snapBaseTexture(bitmap, [colorMatrixHSL(layer.h, layer.s, layer.l)])
      texture.source.scaleMode = bitmap.smooth ? 'linear' : 'nearest'
      this.painted.set(name, texture)
    }
    return texture
  }

  destroy(): void {
    for (const texture of this.painted.values()) texture.destroy()
  }
}

interface Shown {
  position: { set(x: number, y: number): void }
  scale: { set(scale: number): void }
  z: number
  alpha: number
  blendMode: BLEND_MODES
}

function takeLook(sprite: Shown, layer: MapLayer): void {
  sprite.position.set(layer.x, layer.y)
  sprite.scale.set(layer.scale || 1)
  sprite.z = layer.z
  sprite.alpha = layer.alpha
  sprite.blendMode = blendModes[layer.blendMode] ?? 'normal'
}

export class PictureOverlay extends Sprite implements Overlay {
  private readonly pictures = new LayerPictures()

  constructor(layer: MapLayer) {
    super()
    this.anchor.set(anchors[layer.align] ?? 0)
    this.tint = tintOf(layer)
  }

  show(layer: MapLayer): void {
    takeLook(this, layer)
    const texture = this.pictures.next(layer)
    if (texture) this.texture = texture
  }

  override destroy(): void {
    super.destroy()
    this.pictures.destroy()
  }
}

/** A pattern over the whole map, or over its whole width or height. */
export class TilingOverlay extends TilingSprite implements Overlay {
  private readonly pictures = new LayerPictures()

  constructor(layer: MapLayer) {
    super()
    this.anchor.set(anchors[layer.align] ?? 0)
    this.tint = tintOf(layer)
  }

  show(layer: MapLayer): void {
    takeLook(this, layer)
    const texture = this.pictures.next(layer)
    if (texture) {
      this.texture = texture
      this.setSize(areaOf(layer, texture))
    }
    const { width, height } = this.texture
    this.tilePosition.set(-(layer.origin.x % width), -(layer.origin.y % height))
  }

  override destroy(): void {
    super.destroy()
    this.pictures.destroy()
  }
}

/** On a map that is narrower than the screen it ends where the map does. */
function areaOf(layer: MapLayer, picture: Texture): { width: number; height: number } {
  const { type, offsetX, offsetY, tilingIndentX, tilingIndentY } = layer
  const mapWidth = $gameMap.width() * $gameMap.tileWidth()
  const mapHeight = $gameMap.height() * $gameMap.tileHeight()
  const width = type === 'tiling_v' ? picture.width : mapWidth + Math.abs(offsetX)
  const height = type === 'tiling_h' ? picture.height : mapHeight + Math.abs(offsetY)
  const isNarrow = view.width > mapWidth && tilingIndentX === 0
  return {
    width: isNarrow ? mapWidth / (layer.scale || 1) : width - tilingIndentX,
    height: height - tilingIndentY,
  }
}

/** It plays by itself, wherever the layer is. */
export class EffectOverlay extends Sprite_AnimationEx implements Overlay {
  show(layer: MapLayer): void {
    this.externalTargetX = layer.x
    this.externalTargetY = layer.y
    this.z = layer.z
    this.alpha = layer.alpha
  }
}
