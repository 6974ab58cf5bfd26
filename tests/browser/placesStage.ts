/** Runs in the game's page: goes from place to place as a player does, and tells what the page's own thread had to do. */
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer } from '../../src/engine/model/game.ts'
import { stepsPerSecond, stepTime } from '../../src/engine/model/playTime.ts'
import { ScenePictures } from '../../src/engine/view/base/ScenePictures.ts'
import { StoredPicture } from '../../src/engine/view/base/StoredPicture.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { prepareShaders } from '../../src/ui/frontend/boot/shaderSamples.ts'
import { rehearse } from '../../src/view/rehearsal.ts'
import { leaveOutPixels } from './pixels.ts'

export interface Visit {
  /** Milliseconds of the frame in which the place is seen first. */
  first: number
  /** Pictures that were decoded as they were drawn. */
  latePictures: string[]
  lateShaders: number
}

const latePictures: string[] = []
let lateShaders = 0

export function watch(): void {
  // as for players
  ScenePictures.waits = true
  Array.from(prepareShaders())
  Array.from(rehearse())
  const { read } = StoredPicture.prototype
  StoredPicture.prototype.read = function () {
    latePictures.push(this.path)
    return read.call(this)
  }
  leaveOutPixels()
  const { gl } = Graphics.renderer
  const link = gl.linkProgram
  gl.linkProgram = (program: WebGLProgram) => {
    lateShaders++
    link.call(gl, program)
  }
}

export const places = () => DataManager.cachedMapIds().filter(id => id > 1)

/** To the middle of a map; then the heroine runs to and fro, jumps and strikes. */
export async function visit(map: number, frames: number): Promise<Visit> {
  const { width, height } = DataManager.getCachedData(map)!
  $gamePlayer.reserveTransfer(map, width >> 1, height >> 1, 2, 0)
  let first = 0
  while ($gameMap.mapId() !== map || !SceneManager.isSceneReady()) {
    latePictures.length = lateShaders = 0
    const start = performance.now()
    frame()
    first = performance.now() - start
    await pause()
  }
  for (let i = 0; i < frames; i++) {
    pressKeys(i)
    frame()
    // pictures that were asked for come in between
    if (i % 4 === 0) await pause()
  }
  return { first, latePictures: [...latePictures], lateShaders }
}

/** She does the same, and each frame is called by a timer: so `timesOfCalls` sees it. */
export function playApart(frames: number): Promise<void> {
  return new Promise(resolve => {
    let i = 0
    const frameApart = () => {
      pressKeys(i)
      frame()
      if (++i < frames) setTimeout(frameApart)
      else resolve()
    }
    setTimeout(frameApart)
  })
}

/** A frame has one step, as at 60 Hz: a machine that is busy with something else would make it two or four. */
export function keepPace(): void {
  const { tick } = SceneManager
  SceneManager.tick = () => tick(stepTime)
}

/** In a game that runs by itself. Nobody is ever beaten, but the event `breaks` is every eight seconds. */
export function playFor({ seconds, breaks }: { seconds: number; breaks?: number }): Promise<void> {
  const start = performance.now()
  let broken = 0
  return new Promise(resolve => {
    const timer = setInterval(() => {
      const time = (performance.now() - start) / 1000
      pressKeys(Math.floor(time * stepsPerSecond))
      for (const fighter of [$gamePlayer, ...$gameMap.events()]) {
        const body = fighter.battleObject()
        if (body && body.hp > 0) body.hp = body.mhp
      }
      if (breaks && time > 8 * (broken + 1)) {
        broken++
        $gameMap.event(breaks)!.battleObject()!.hp = 0
      }
      if (time < seconds) return
      clearInterval(timer)
      resolve()
    }, stepTime)
  })
}

function frame(): void {
  SceneManager.updateMain()
  SceneManager.draw()
}

const pause = () => new Promise(resolve => setTimeout(resolve, 1))

function pressKeys(step: number): void {
  const { game } = window
  game.press('right', step % 160 < 70)
  game.press('left', step % 160 >= 90)
  game.press('jump', step % 70 < 20)
  game.press('attack', step % 12 < 4)
  game.press('zxc', step % 200 > 190)
}
