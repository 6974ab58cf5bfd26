import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import { numberOf, type ParsedObjectLayer, type Properties } from '../tiled/parsedMap.ts'
import { Drift } from './drift.ts'
import type { TileLayer } from './TileLayer.ts'

/** One thing that a layer does in every step. It adds to the place that the camera has given, and to the others' fades. */
export interface LayerEffect {
  update(layer: TileLayer): void
}

/** In the order in which they act. */
const effects: [wanted: (properties: Properties) => unknown, make: (layer: TileLayer) => LayerEffect][] = [
  [p => p.bezier, layer => new Drift(layer)],
  [p => p.rotation, layer => new Turning(layer)],
  [p => p.fake, layer => new FakeWall(layer)],
  [p => p.linearMoveAnimation, () => new BackAndForth()],
  [p => p.alphaAnimation, layer => new Pulse(layer)],
  [p => p.eyeLookRadius, () => eyeLook],
  [p => p.parallaxX || p.parallaxY, () => parallax],
  [p => p.collisionSwitchId, layer => new ShownBySwitch(layer)],
  [p => p.syncEventAlpha, () => new EventAlpha()],
  [p => p.syncEventDeath, () => new EventDeath()],
  [p => p.syncEventShake, () => eventShake],
]

export function effectsOf(layer: TileLayer): LayerEffect[] {
  return effects.filter(([wanted]) => wanted(layer.properties)).map(([, make]) => make(layer))
}

/** Turns about a point of its own without leaving its place. */
class Turning implements LayerEffect {
  constructor(layer: TileLayer) {
    const x = numberOf(layer.properties, 'cx')
    const y = numberOf(layer.properties, 'cy')
    layer.pivot.set(x, y)
    layer.offsetx += x
    layer.offsety += y
  }

  update(layer: TileLayer): void {
    layer.rotation += numberOf(layer.properties, 'v')
  }
}

const FAKE_WALL_STEP = 0.05

/** A wall that isn't one: it thins out while the heroine is behind it. */
class FakeWall implements LayerEffect {
  private readonly minimum: number
  private readonly shapes: ParsedObjectLayer | null
  private alpha: number

  constructor(layer: TileLayer) {
    const shapes = $gameMap.getLayerByName(String(layer.properties.fake))
    this.shapes = shapes?.type === 'object' ? shapes : null
    this.minimum = numberOf(layer.properties, 'fakeMinAlpha')
    this.alpha = this.isPlayerBehind() ? this.minimum : 1
    layer.fade(this.alpha)
  }

  update(layer: TileLayer): void {
    const step = this.isPlayerBehind() ? -FAKE_WALL_STEP : FAKE_WALL_STEP
    this.alpha = Math.min(Math.max(this.alpha + step, this.minimum), 1)
    layer.fade(this.alpha)
  }

  private isPlayerBehind(): boolean {
    return this.shapes !== null && $gameMap.isPlayerWithin(this.shapes)
  }
}

/** A value that runs from 0 to 1 and back, each way in as many steps as the layer's `t` says. */
class Swing {
  private steps = 0
  private isReturning: boolean

  constructor(isReturning: boolean) {
    this.isReturning = isReturning
  }

  next({ properties }: TileLayer): number {
    const length = Math.max(1, numberOf(properties, 't'))
    this.steps++
    const share = this.isReturning ? (length - this.steps) / length : this.steps / length
    if (this.steps >= length) {
      this.isReturning = !this.isReturning
      this.steps = 0
    }
    return share
  }
}

class BackAndForth implements LayerEffect {
  private readonly swing = new Swing(false)

  update(layer: TileLayer): void {
    const { properties } = layer
    const share = this.swing.next(layer)
    layer.move(numberOf(properties, 'x') * share, numberOf(properties, 'y') * share)
  }
}

class Pulse implements LayerEffect {
  private readonly swing: Swing

  constructor(layer: TileLayer) {
    this.swing = new Swing(!layer.properties.d)
  }

  update(layer: TileLayer): void {
    layer.fade(this.swing.next(layer))
  }
}

/** How far the layer goes along with the camera, in pixels of the map. */
function parallaxShiftX({ properties }: TileLayer): number {
  const way = $gameMap.displayX() - numberOf(properties, 'parallaxCenterX')
  return way * $gameMap.tileWidth() * numberOf(properties, 'parallaxX')
}

function parallaxShiftY({ properties }: TileLayer): number {
  const way = $gameMap.displayY() - numberOf(properties, 'parallaxCenterY')
  return way * $gameMap.tileHeight() * numberOf(properties, 'parallaxY')
}

const parallax: LayerEffect = {
  update(layer) {
    layer.move(parallaxShiftX(layer), parallaxShiftY(layer))
  },
}

/** A pupil that follows the heroine around. */
const eyeLook: LayerEffect = {
  update(layer) {
    const { properties } = layer
    const eyeX =
      numberOf(properties, 'eyeLookCenterGridX') * $gameMap.tileWidth() +
      layer.offsetx * Graphics.scaleX +
      parallaxShiftX(layer)
    const eyeY =
      numberOf(properties, 'eyeLookCenterGridY') * $gameMap.tileHeight() +
      layer.offsety * Graphics.scaleY +
      parallaxShiftY(layer)
    const { px, py } = $gamePlayer
    const x = px + ($gamePlayer.hitOffsetR() - $gamePlayer.hitOffsetL()) / 2 - eyeX
    const y = py + ($gamePlayer.hitOffsetB() - $gamePlayer.hitOffsetT()) / 2 - eyeY
    const distance = Math.hypot(x, y)
    const radius = numberOf(properties, 'eyeLookRadius')
    if (distance > 0) layer.move(Math.round((x / distance) * radius), Math.round((y / distance) * radius))
  },
}

class ShownBySwitch implements LayerEffect {
  constructor(layer: TileLayer) {
    this.update(layer)
  }

  update(layer: TileLayer): void {
    const state = $gameMap.switchLayers().of(layer.layer)
    if (!state) return
    if (!state.visible) layer.hide()
    layer.fade(state.alpha)
  }
}

/** Once gone with its event, the layer stays away. */
class EventAlpha implements LayerEffect {
  private isGone = false

  update(layer: TileLayer): void {
    const opacity = $gameMap.event(numberOf(layer.properties, 'syncEventAlpha'))?.opacity() ?? 0
    this.isGone ||= opacity === 0
    if (this.isGone) layer.hide()
    layer.fade(opacity / 255)
  }
}

class EventDeath implements LayerEffect {
  private isDead = false

  update(layer: TileLayer): void {
    const event = $gameMap.event(numberOf(layer.properties, 'syncEventDeath'))
    if (event) this.isDead = event.isDeath()
    if (this.isDead) layer.hide()
  }
}

const eventShake: LayerEffect = {
  update(layer) {
    const event = $gameMap.event(numberOf(layer.properties, 'syncEventShake'))
    if (event) layer.move(event.shakeX(), event.shakeY())
  },
}
