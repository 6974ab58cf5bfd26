import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { $gameMap } from '../../src/engine/model/game.ts'
import { readSaveFile, writeSaveFile } from '../../src/engine/model/headless/saveFiles.ts'
import { evaluateMapScript, runMapScript } from '../../src/engine/model/interpreter/mapScripts.ts'
import { view } from '../../src/engine/model/ports.ts'
import { startOnMap } from '../../src/engine/model/startOnMap.ts'
import { GameRun, type Patience } from '../../src/model/GameRun.ts'
import { PreloadManager } from '../../src/startup/preload/PreloadManager.ts'
import '../../src/model/savedClasses.ts'
import '../../src/model/scriptWords.ts'
import { contentFolder } from '../lib/build.ts'
import type { PlayScript } from './PlayScript.ts'
import type { Playable } from './play.ts'

/** The whole world, read by the first play of this process: plays write only into the game, never into its tables. */
let world: Promise<void> | null = null

/** The model alone, in this process. */
export class HeadlessGame implements Playable {
  readonly game: GameRun
  readonly seed: number
  private begun = 0

  private constructor(seed: number) {
    this.seed = seed
    this.game = new GameRun(seed)
  }

  static async begin({ seed, width, map, x, y }: PlayScript): Promise<HeadlessGame> {
    const played = new HeadlessGame(seed)
    view.width = width
    DataManager.setReader(path => readFile(join(contentFolder, path)))
    await (world ??= PreloadManager.start())
    played.game.requireLatest()
    DataManager.prepareNewGame()
    if (map !== undefined) startOnMap(map, x, y)
    played.game.session.start()
    return played
  }

  step(count: number): void {
    for (let i = 0; i < count; i++) {
      this.begun++
      this.game.step()
    }
  }

  /** Plays until it is so, and answers how many steps that took. */
  until(isDone: () => boolean, patience?: Patience): number {
    return this.game.until(isDone, { move: () => this.step(1), ...patience })
  }

  stepsBegun(): number {
    return this.begun
  }

  press(action: string, held: boolean): void {
    this.game.ports.input.hold(action, held)
  }

  /** Holds a key for so many steps, and lets go. */
  tap(action: string, steps = 4): void {
    this.press(action, true)
    this.step(steps)
    this.press(action, false)
  }

  run(script: string): void {
    runMapScript(script, $gameMap.interpreter())
  }

  look(expression: string): unknown {
    return evaluateMapScript(expression, $gameMap.interpreter())
  }

  save(): Promise<Uint8Array> {
    return writeSaveFile()
  }

  async load(bytes: Uint8Array): Promise<void> {
    this.game.requireLatest()
    await readSaveFile(bytes)
    this.game.ports.random.state = this.seed
    // also out of the title
    this.game.ports.scenes.goTo('Scene_Map')
    this.game.ports.scenes.change()
    this.game.session.start()
  }
}
