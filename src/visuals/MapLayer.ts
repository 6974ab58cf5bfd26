import { randomInt } from '../core/UtilsRandom.ts'
import { tryParseInt, tryParseIntEx, tryParseNumber } from '../core/UtilsText.ts'
import { $gameMap, $gameSystem } from '../engine/model/game.ts'
import { view } from '../engine/model/ports.ts'

/** A tag of a map's note: `<layer name:fog,type:tiling_h>`. */
export type Tag = Readonly<Record<string, string | true | undefined>>

/** A picture or an effect laid over or under a map. Scripts and bosses may change it at any time. */
export interface MapLayer {
  name: string
  /** The picture, without its number when there are several; of an effect its id. */
  res: string
  type: string
  /** Pictures that take turns, each for `frameSpeed` steps; 0 for one that stands still. */
  maxFrame: number
  frameSpeed: number
  currentFrame: number
  /** On the screen; they follow from the others in each step. */
  x: number
  y: number
  z: number
  /** How far it goes along with the map: 0 stays where it is on the screen. */
  scrollX: number
  scrollY: number
  offsetX: number
  offsetY: number
  align: string
  scale: number
  /** 0 keeps the picture's pixels sharp. */
  scaleMode: number
  blendMode: number
  alpha: number
  /** Steps from clear to opaque, and back again; 0 for none. */
  alphaAnimation: number
  alphaAnimationDirection: number
  /** Of a pattern: the point at its top left, and how far that drifts in a step. */
  origin: { x: number; y: number }
  originX: number
  originY: number
  /** What is taken off its area. */
  tilingIndentX: number
  tilingIndentY: number
  /** Degrees, then hundredths. */
  h: number
  s: number
  l: number
  /** Its colour at night, 1 to 3. */
  nightBlend: number
}

export const isTiling = ({ type }: MapLayer) => type.startsWith('tiling')

export function makeMapLayer(tag: Tag): MapLayer {
  const text = (key: string) => String(tag[key] ?? '')
  const number = (key: string, usual = 0) => tryParseNumber(text(key), usual)
  const integer = (key: string, usual = 0) => tryParseInt(text(key), usual)
  /** Where a pattern begins by chance, none is seen to begin twice at the same place. */
  const start = (key: string, isFree: boolean, size: number) =>
    text(key) === '' && isFree ? randomInt(0, size) : tryParseIntEx(text(key))
  const type = text('type') || 'normal'
  return {
    name: text('name') || text('res'),
    res: text('res') || text('name'),
    type,
    maxFrame: integer('maxFrame'),
    frameSpeed: Math.max(1, integer('frameSpeed', 8)),
    currentFrame: 0,
    x: 0,
    y: 0,
    z: number('z'),
    scrollX: number('scrollX', 1),
    scrollY: number('scrollY', 1),
    offsetX: tryParseIntEx(text('offsetX')),
    offsetY: tryParseIntEx(text('offsetY')),
    align: text('align'),
    scale: number('scale', 1) || 1,
    scaleMode: number('scaleMode', 1),
    blendMode: number('blendMode'),
    alpha: number('alpha', 1),
    alphaAnimation: number('alphaAnimation'),
    alphaAnimationDirection: 1,
    origin: {
      x: start('initOriginX', type === 'tiling_h', view.width),
      y: start('initOriginY', type === 'tiling_v', view.height),
    },
    originX: number('originX'),
    originY: number('originY'),
    tilingIndentX: integer('tilingIndentX'),
    tilingIndentY: integer('tilingIndentY'),
    h: integer('h'),
    s: integer('s'),
    l: integer('l'),
    nightBlend: integer('nightBlend'),
  }
}

/** One step. */
export function updateMapLayer(layer: MapLayer): void {
  placeLayer(layer)
  if (isTiling(layer)) {
    layer.origin.x -= layer.originX
    layer.origin.y -= layer.originY
  }
  if (layer.maxFrame > 0 && $gameSystem.frameCount() % layer.frameSpeed === 0)
    layer.currentFrame = (layer.currentFrame + 1) % layer.maxFrame
  if (layer.alphaAnimation !== 0) pulse(layer)
}

function placeLayer(layer: MapLayer): void {
  layer.x = layer.offsetX - $gameMap.displayLeft() * layer.scrollX
  layer.y = layer.offsetY - $gameMap.displayTop() * layer.scrollY
  if (layer.type === 'effect') {
    layer.x += $gameMap.centerX()
    layer.y += $gameMap.centerY()
  }
  const beside = view.width - $gameMap.width() * $gameMap.tileWidth()
  if (isTiling(layer) && beside > 0 && layer.tilingIndentX === 0) layer.x = beside / 2
  const share = layer.align === 'center' ? 0.5 : layer.align === 'right' ? 1 : 0
  layer.x += view.width * share
  layer.y += view.height * share
}

function pulse(layer: MapLayer): void {
  layer.alpha += layer.alphaAnimationDirection / layer.alphaAnimation
  if (layer.alpha > 0 && layer.alpha < 1) return
  const isFull = layer.alphaAnimationDirection > 0 && layer.alpha > 1
  const isGone = layer.alphaAnimationDirection < 0 && layer.alpha < 0
  if (!isFull && !isGone) return
  layer.alpha = isFull ? 1 : 0
  layer.alphaAnimationDirection *= -1
}
