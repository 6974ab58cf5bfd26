import { StorageManager } from '../../../../src/engine/model/data/StorageManager.ts'
import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import { ports } from '../../../../src/engine/model/ports.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../../tools/play/PlayScript.ts'

const tile = 96
/** From one look at a door to the next, and back to it, if somebody has struck her away. */
const [look, comeBack] = [20, 80]

/** "Continue": from where the game has saved itself. */
export async function goOn(play: HeadlessGame): Promise<void> {
  const slot = StorageManager.slotName(0)
  // it may still be writing
  await StorageManager.loadBeginning(slot)
  await play.load(await ports.storage.read(slot))
}

/** Goes from one event of the story to the next: put down before each, she does the rest by keys. */
export class StoryWalk {
  readonly play: HeadlessGame
  /** Whatever strikes her, she stays awake. */
  isStrong = true

  private constructor(play: HeadlessGame) {
    this.play = play
  }

  static async begin(): Promise<StoryWalk> {
    return new StoryWalk(await HeadlessGame.begin(parsePlayScript('{}')))
  }

  /** `press`: keys that change with the steps. */
  until(isDone: () => boolean, press?: (step: number) => void): void {
    const move = (step: number) => {
      press?.(step)
      const body = $gamePlayer.battleObject()
      if (this.isStrong) body.hp = body.mhp
      this.play.step(1)
    }
    this.play.until(isDone, { move })
  }

  untilMap(id: number): void {
    this.until(() => $gameMap.mapId() === id)
    this.listen()
  }

  /** Whatever is being told has been told. */
  listen(): void {
    let quiet = 0
    this.until(() => {
      quiet = $gameMap.isEventBusy() ? 0 : quiet + 1
      return quiet > 10
    })
  }

  /** Tiles; she falls to the floor there. */
  goTo(x: number, y: number): void {
    this.listen()
    $gamePlayer.placeAt(x * tile, y * tile)
    this.play.step(30)
    this.listen()
  }

  /** Over the edge of a map, from there. */
  over(x: number, y: number, key: 'left' | 'right' | 'jump' | 'down', map: number): void {
    this.goTo(x, y)
    this.until(
      () => $gameMap.mapId() === map,
      // one stroke after the other takes her up through water
      step => this.play.press(key, key !== 'jump' || step % 40 < 30),
    )
    this.play.press(key, false)
    this.listen()
  }

  /** Goes to an event, and asks for what it offers until something has come of it. */
  use(id: number, isDone: () => boolean): void {
    this.listen()
    const { px, py } = $gameMap.event(id)!
    this.until(isDone, step => {
      if (step % comeBack === 0 && !$gameMap.isEventBusy()) $gamePlayer.placeAt(px, py)
      this.play.press('up', step % look > 15)
    })
    this.play.press('up', false)
    this.listen()
  }

  through(door: number, map: number): void {
    this.use(door, () => $gameMap.mapId() === map)
  }

  /** To the left, looking at everything on the way. */
  wanderTo(map: number): void {
    this.play.press('left', true)
    this.until(
      () => $gameMap.mapId() === map,
      step => this.play.press('up', step % look < 4),
    )
    for (const key of ['left', 'up']) this.play.press(key, false)
    this.listen()
  }

  walk(key: 'left' | 'right', isDone: () => boolean): void {
    this.play.press(key, true)
    this.until(isDone)
    this.play.press(key, false)
  }

  /** Each blow leaves nothing of her, whatever she has to say in between. */
  beat(isOver: () => boolean): void {
    this.until(() => {
      const boss = $gameMap.bossEvent() as Game_Event | undefined
      if (boss?.battleObject() && !boss.isDeath()) boss.requestDamage(9999)
      return isOver()
    })
    this.listen()
  }

  strikeDown(ids: readonly number[], isOver: () => boolean): void {
    this.until(() => {
      for (const id of ids) $gameMap.event(id)!.requestDamage(60)
      return isOver()
    })
    this.listen()
  }

  /** Falls asleep, and wakes up elsewhere. */
  fall(): void {
    const map = $gameMap.mapId()
    this.isStrong = false
    $gamePlayer.battleObject().hp = 0
    this.until(() => $gameMap.mapId() !== map)
    this.isStrong = true
    this.listen()
  }

  /** From where the game has last saved itself. */
  tryAgain(): Promise<void> {
    return goOn(this.play)
  }

  /** A save, and a load of it. */
  async sleepOverIt(): Promise<void> {
    await this.play.load(await this.play.save())
  }
}
