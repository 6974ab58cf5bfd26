/** Runs in the game's page: the yard on a busy evening. */

import { $gameMap } from '../../src/engine/model/game.ts'
import { view } from '../../src/engine/model/ports.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { Game_CharacterDynamicCreate } from '../../src/model/Game_CharacterDynamicCreate.ts'
import { block, join, layGround } from '../../src/physics/testing/yard.ts'
import { medianTime } from '../../tools/bench/Benchmark.ts'

const roles = ['granny', 'resident1', 'resident2', 'resident3', 'resident4', 'resident5', 'resident6']
/** Where the grass grows, in pixels. */
export const ground = 960
const framesInRun = 20

/** Walks to and fro between the edges of the screen. */
class Stroller extends Game_CharacterDynamicCreate {
  pace = 0

  override updateStatem(): void {
    if (this.screenX() < 40) this.pace = Math.abs(this.pace)
    if (this.screenX() > view.width - 40) this.pace = -Math.abs(this.pace)
    this._vx = this.pace
    this.setMirrorLR(this.pace < 0)
  }
}

/** Level, from one end of the map to the other. */
export function layLawn(): void {
  layGround(block(0, ground, $gameMap.width() * $gameMap.tileWidth(), ground + 96))
}

export function gather(count: number): void {
  layLawn()
  const left = $gameMap.displayLeft()
  for (let i = 0; i < count; i++) {
    const stroller = join(new Stroller(), left + ((i + 0.5) * view.width) / count, ground - 10)
    stroller.setImage(`;${roles[i % roles.length]}_move`)
    stroller.pace = (i % 2 ? 1 : -1) * (1 + (i % 3))
  }
}

/**
 * Orders to the graphics driver that answer nothing: leaving them out changes nothing else. What a small picture for the
 * saves still reads back then has no buffer any more, and isn't looked at.
 */
const driverOrders =
  /^(active|bind|blend|buffer|clear|color|cull|depth|disable|draw|enable|front|getBufferSub|scissor|stencil|tex|uniform|use|vertex|viewport)/

function silenceDriver(): void {
  const gl = Graphics.renderer.gl as unknown as Record<string, unknown>
  for (const name in gl) if (driverOrders.test(name) && typeof gl[name] === 'function') gl[name] = () => {}
}

function runFrames(): void {
  for (let i = 0; i < framesInRun; i++) {
    SceneManager.updateMain()
    SceneManager.draw()
  }
}

/** Milliseconds of a step and of drawing it, without what the graphics driver takes. */
export function timeOfFrame(): number {
  // where no graphics card helps, these take a hundred times as long as the others
  runFrames()
  silenceDriver()
  medianTime(20, runFrames)
  return medianTime(100, runFrames) / framesInRun
}
