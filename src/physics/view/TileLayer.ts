import { Bounds, Container, type Filter, Rectangle } from 'pixi.js'
import { KawaseBlurFilter } from 'pixi-filters'
import { baseName } from '../../core/UtilsText.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { blendModes } from '../../engine/view/base/blendModes.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { nextSpriteId } from '../../engine/view/base/Sprite.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import { isOnScreen } from '../../engine/view/map/isOnScreen.ts'
import { cellTable, type PackedCells, readCells } from '../tiled/packedCells.ts'
import { numberOf, type ParsedTileLayer, type ParsedTileSet, type Properties } from '../tiled/parsedMap.ts'
import { effectsOf, type LayerEffect } from './layerEffects.ts'
import { batchTiles, FLOATS_PER_TILE } from './TileBatch.ts'
import { createTileClock, type TileClock, TileMesh, tick } from './TileMesh.ts'

const UPPER = 4
const CHARACTERS = 3

/** Shade by the number in the layer's `darker`. */
const SHADES: Record<number, number> = {
  1: 0xacacac,
  2: 0xacacac,
  3: 0xacacac,
  4: 0xc4c4c4,
  5: 0xc4c4c4,
  6: 0x000000,
}

/** The steps that animated tiles of all layers share, unless a layer runs by itself. */
const sharedClock = createTileClock()

export function tickSharedClock(): void {
  tick(sharedClock)
}

/** One layer of scenery with all that moves, fades or shades it. */
export class TileLayer extends Container {
  readonly spriteId = nextSpriteId()
  readonly layer: ParsedTileLayer
  readonly properties: Properties
  readonly z: number
  readonly zx: number
  readonly zy: number
  readonly zk: number
  /** Tiled pixels. Drifts and turns change them. */
  offsetx: number
  offsety: number
  /** What the effects leave of the layer, day and night aside. */
  private isShown = true
  private effectAlpha = 1
  private isInSeason = true
  private readonly ownClock: TileClock | null
  /** Where its tiles lie, in pixels of the map's pictures. */
  private readonly tileArea = new Bounds()
  private readonly layerEffects: LayerEffect[]

  constructor(layer: ParsedTileLayer) {
    super()
    const { properties } = layer
    this.layer = layer
    this.label = layer.name
    this.properties = properties
    this.z = properties.upper ? UPPER : properties.normalUpper ? CHARACTERS : numberOf(properties, 'z')
    this.zx = numberOf(properties, 'zx')
    this.zy = numberOf(properties, 'zy')
    this.zk = numberOf(properties, 'zk')
    this.offsetx = layer.offsetx
    this.offsety = layer.offsety
    this.scale.set(Graphics.scaleX, Graphics.scaleY)
    this.alpha = layer.opacity
    this.blendMode = blendModes[numberOf(properties, 'blendMode')] ?? 'normal'
    this.ownClock = properties.animationAlign ? null : createTileClock(randomPhase(), randomPhase())
    this.layerEffects = effectsOf(this)
    this.addTiles()
    this.filters = this.createFilters()
    this.refreshDayNight()
  }

  private addTiles(): void {
    const { tileWidth, tileHeight, width, height } = this.layer.map
    const clock = this.ownClock ?? sharedClock
    for (const [tileSet, tiles] of batchTiles(this.layer, packedCellsOf)) {
      this.addChild(new TileMesh(tiles, sheetOf(tileSet).texture.source, tileWidth, tileHeight, clock))
      for (let i = 0; i < tiles.length; i += FLOATS_PER_TILE) {
        const [left, top] = [tiles[i]!, tiles[i + 1]!]
        this.tileArea.addFrame(left, top, left + tileWidth, top + tileHeight)
      }
    }
    this.boundsArea = new Rectangle(0, 0, width * tileWidth, height * tileHeight)
  }

  private createFilters(): Filter[] {
    const strength = numberOf(this.properties, 'kawaseBlur')
    if (!strength) return []
    const blur = new KawaseBlurFilter({ strength })
    blur.blendMode = this.blendMode
    return [blur]
  }

  /** Leaves this share of it, 0 to 1, for one step. On a layer with a blend mode of its own fades don't show. */
  fade(share: number): void {
    this.effectAlpha *= share
    if (this.blendMode === 'normal') this.alpha = this.layer.opacity * this.effectAlpha
  }

  /** For one step. */
  hide(): void {
    this.isShown = false
  }

  refreshDayNight(): void {
    const { day, night, darker, nightHSLOrDarker } = this.properties
    const isNight = $gameMap.isNight()
    this.isInSeason = !(isNight ? day : night)
    this.tint = darker && (isNight || !nightHSLOrDarker) ? (SHADES[Number(darker)] ?? 0xffffff) : 0xffffff
  }

  /** One step. `x`, `y`: where the map's corner lies on the screen. */
  updateLayer(x: number, y: number): void {
    if (this.ownClock) tick(this.ownClock)
    this.setPos(x, y)
    this.isShown = true
    this.effectAlpha = 1
    for (const effect of this.layerEffects) effect.update(this)
    // between two pixels some columns of a picture would come out wider than others
    this.position.set(Math.round(this.x), Math.round(this.y))
    this.visible = this.isShown && this.isInSeason
  }

  /** Draws nothing while none of its tiles is on the screen. */
  restBeyondScreen(): void {
    if (!this.visible || this.rotation !== 0) return
    const { minX, minY, maxX, maxY } = this.tileArea
    const left = this.x - this.pivot.x * this.scale.x
    const top = this.y - this.pivot.y * this.scale.y
    this.visible = isOnScreen(
      left + minX * this.scale.x,
      top + minY * this.scale.y,
      left + maxX * this.scale.x,
      top + maxY * this.scale.y,
    )
  }

  setPos(x: number, y: number): void {
    const leader = $gameMap.event(numberOf(this.properties, 'posOffsetEventId'))
    this.position.set(
      x + this.offsetx * Graphics.scaleX + (leader ? leader.px : 0),
      y + this.offsety * Graphics.scaleY + (leader ? leader.py : 0),
    )
  }

  move(x: number, y: number): void {
    this.position.set(this.x + x, this.y + y)
  }

  override destroy(): void {
    super.destroy({ children: true })
  }
}

const sheetOf = ({ image }: ParsedTileSet) => ImageManager.loadBitmap('img/tilesets/', baseName(image.source))

function packedCellsOf(tileSet: ParsedTileSet): PackedCells | null {
  const table = sheetOf(tileSet).stored?.chunk(cellTable)
  return table ? readCells(table) : null
}

function randomPhase(): number {
  return Math.floor(Math.random() * 61)
}
