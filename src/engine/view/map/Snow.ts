import { $gameMap, $gameScreen } from '../../model/game.ts'
import { view } from '../../model/ports.ts'
import { SHAPES } from '../effects/description.ts'
import { EffectView } from '../effects/EffectView.ts'
import type { ParticleBatch } from '../effects/ParticleBatch.ts'

/** Over a thousand pixels of the screen's width: it snows as thickly on any screen. */
const FLAKES_PER_POWER = 22
const FLAKE = SHAPES.indexOf('burst')
const TINT = [255, 255, 255, 255]
const CORE = [255, 255, 255]
/** Flakes come back on the other side only when they are out of sight. */
const EDGE = 16

/** Snow over the map, as dense as the weather is strong. */
export class Snow extends EffectView {
  private time = 0

  update(): void {
    this.time++
    this.visible = $gameScreen.weatherType() === 'snow'
    // it falls over the whole screen, however large the map is shown
    this.scale.set(1 / $gameMap.scale())
  }

  override drawInto(batch: ParticleBatch): void {
    const count = ($gameScreen.weatherPower() * FLAKES_PER_POWER * view.width) / 1000
    const [cameraX, cameraY] = [$gameMap.displayLeft(), $gameMap.displayTop()]
    batch.begin(this.groupTransform, TINT)
    for (let i = 0; i < count && !batch.isFull; i++) {
      // Near flakes are large and fast, and fewer than far ones.
      const near = 0.35 + 0.65 * ((i * 0.618) % 1) ** 2
      const sway = Math.sin(this.time / 40 + i) * 14
      const x = wrap(i * 397.3 - this.time * 0.9 * near + sway - cameraX * near, view.width)
      const y = wrap(i * 211.7 + this.time * 2.6 * near - cameraY * near, view.height)
      const size = 3 + 5 * near
      batch.place(x, y, size, 0, 0, size)
      batch.paint(FLAKE, 0, 216, 230, 250, Math.min(1, count - i) * (0.5 + near / 2), CORE, false)
    }
  }
}

function wrap(place: number, size: number): number {
  const room = size + 2 * EDGE
  return (((place % room) + room) % room) - EDGE
}
