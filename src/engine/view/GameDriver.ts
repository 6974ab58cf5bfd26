import { Input } from '../devices/input/Input.ts'
import { $gameMap } from '../model/game.ts'
import type { SeededRandom } from '../model/headless/SeededRandom.ts'
import { readSaveFile, writeSaveFile } from '../model/headless/saveFiles.ts'
import { evaluateMapScript, runMapScript } from '../model/interpreter/mapScripts.ts'
import { ports } from '../model/ports.ts'
import { FadingScene } from './FadingScene.ts'
import { SceneManager } from './SceneManager.ts'

/** How tools drive the page, as `window.game`. With `?manual` in the address, nothing else does. */
export class GameDriver {
  /** Resolves when all is loaded and the first scene stands; rejects when the game can't begin. */
  readonly ready: Promise<void>
  readonly random: SeededRandom
  readonly seed: number
  /** When `step` fails, the last one is to blame. */
  stepsBegun = 0

  constructor(ready: Promise<void>, random: SeededRandom) {
    this.ready = ready.then(() => attempt(() => SceneManager.enterScene()))
    this.random = random
    this.seed = random.state
  }

  /** Exactly so many steps, without the clock. */
  step(count = 1): void {
    for (let i = 0; i < count; i++) {
      this.stepsBegun++
      attempt(() => SceneManager.updateMain())
    }
  }

  draw(): void {
    attempt(() => SceneManager.draw())
  }

  /** Holds an action, such as "jump", or lets it go, from the next step on. */
  press(action: string, held = true): void {
    Input.set(action, held)
  }

  /** Runs a map script. */
  run(script: string): void {
    attempt(() => runMapScript(script, $gameMap.interpreter()))
  }

  /** The value of an expression in the words of map scripts: `look('$gamePlayer.x')`. */
  look(expression: string): unknown {
    return evaluateMapScript(expression, $gameMap.interpreter())
  }

  /** The running game as the bytes of a save file. */
  save(): Promise<Uint8Array> {
    return writeSaveFile()
  }

  /** Goes on from a save file; the next step is its first. */
  async load(bytes: Uint8Array): Promise<void> {
    attempt(() => {
      SceneManager.goTo(FadingScene)
      while (SceneManager.isChangePending()) SceneManager.updateMain()
    })
    await readSaveFile(bytes)
    this.random.state = this.seed
    ports.scenes.goTo('Scene_Map')
    attempt(() => SceneManager.enterScene())
  }
}

/** A failure ends the game, as in play, and is told to the tool as well. */
function attempt(work: () => void): void {
  if (SceneManager.hasCrashed) throw new Error('The game has crashed and takes no more steps')
  try {
    work()
  } catch (error) {
    SceneManager.catchNormalError(error)
    throw error
  }
}
