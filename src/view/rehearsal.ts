import { DataManager } from '../engine/model/data/DataManager.ts'
import { $dataMap, setData } from '../engine/model/data.ts'
import { $gameMap, $gamePlayer, $gameSwitches, currentGame, exchangeGame } from '../engine/model/game.ts'
import { beginStep } from '../engine/model/headless/headlessPorts.ts'
import { runApart } from '../engine/model/headless/runApart.ts'
import { MapSession } from '../engine/model/MapSession.ts'
import { startOnMap } from '../engine/model/startOnMap.ts'
import { ScenePictures } from '../engine/view/base/ScenePictures.ts'
import { makeHeadlessPorts } from '../model/headlessPorts.ts'
import { tryFractions } from './firstFractions.ts'
import { Scene_Map } from './Scene_Map.ts'

/** The room of an old fight. There it begins at once: nobody tells a story first. */
const room = { map: 13, x: 5, y: 7, isRematch: 173 } as const
const steps = 90
/** What may come over any map comes early: a slow machine doesn't get to the end. */
const words = { step: 5, remark: 130, hint: 'STATIC_TEXT_GUIDE_PHYSICS1' } as const

class UnsavedSession extends MapSession {
  override saveByItself(): void {}
}

class UnseenMap extends Scene_Map {
  override initialize(): void {
    super.initialize()
    this._session = new UnsavedSession()
  }

  override createDisplayObjects(): void {}
  override createSpriteset(): void {}
  /** What `create` leaves out: each takes long enough for a time of its own. */
  readonly furnish = [() => super.createSpriteset(), () => super.createDisplayObjects()]
}

/** A game beside the one that runs, which notices nothing of it. */
class GameApart {
  private readonly ports = makeHeadlessPorts()
  private game = DataManager.makeGameObjects()
  private map = $dataMap

  run(work: () => void): void {
    const running = { game: currentGame(), map: $dataMap }
    exchangeGame(this.game)
    setData({ map: this.map })
    try {
      runApart(() => ScenePictures.leavePacked(work), this.ports)
    } finally {
      this.game = currentGame()!
      this.map = $dataMap
      if (running.game) exchangeGame(running.game)
      setData({ map: running.map })
    }
  }

  /** The heroine runs to and fro, jumps and strikes. */
  pressKeys(step: number): void {
    const { input } = this.ports
    input.hold('right', step % 80 < 35)
    input.hold('left', step % 80 >= 45)
    input.hold('jump', step % 70 < 20)
    input.hold('attack', step % 12 < 4)
    beginStep(this.ports)
  }
}

function enterRoom(): UnseenMap {
  DataManager.prepareNewGame()
  $gameSwitches.set(room.isRematch, true)
  startOnMap(room.map, room.x, room.y)
  const scene = new UnseenMap()
  scene.create()
  return scene
}

function speak(): void {
  $gamePlayer.requestFloatMessage(words.remark)
  $gameMap.events()[0]!.setFloatingGuide(words.hint, 'down')
}

/**
 * Browsers run code fast only after some practice, and what runs for the first time can cost a slow machine several frames.
 * So a moment of a fight is played beforehand, of which nobody sees or hears.
 */
export function* rehearse(): Generator<void, void> {
  if (!DataManager.getCachedData(room.map)) return
  const apart = new GameApart()
  let scene: UnseenMap | undefined
  try {
    apart.run(() => {
      scene = enterRoom()
    })
    for (const furnish of scene!.furnish) {
      yield
      apart.run(furnish)
    }
    yield
    apart.run(() => scene!.start())
    yield
    apart.run(() => tryFractions(scene!))
    for (let step = 0; step < steps; step++) {
      yield
      apart.pressKeys(step)
      apart.run(() => {
        if (step === words.step) speak()
        scene!.update()
      })
    }
  } finally {
    apart.run(() => scene?.destroy())
  }
}

/** Between the frames, for as long as there is time. */
export async function rehearseMeanwhile(hasTime: () => boolean): Promise<void> {
  const pieces = rehearse()
  do await new Promise(resolve => setTimeout(resolve))
  while (hasTime() && !pieces.next().done)
  pieces.return()
}
