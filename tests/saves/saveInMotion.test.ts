import { expect, test } from 'vitest'
import { switches } from '../../content/world/switches.ts'
import { SeededRandom } from '../../src/engine/model/headless/SeededRandom.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../src/model/globals.ts'
import { HeadlessGame } from '../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../tools/play/PlayScript.ts'

const keys = ['left', 'right', 'jump', 'down', 'up']

test('a save from the middle of a run through the yard goes on like the game beside it, for 600 steps', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{"map": 9}'))
  for (const id of [switches.eveningBegan, switches.wellLid]) $gameSwitches.set(id, true)
  // she looks for her way anew after a load
  $gameVozi.setRemove(true)

  /** Nothing is held when it begins: keys are no part of a save. */
  const course = (seed: number) => {
    const random = new SeededRandom(seed)
    play.game.ports.random.state = seed
    for (const key of keys) play.press(key, false)
    return Array.from({ length: 600 }, (_, step) => {
      if (step % 15 === 0) play.press(keys[Math.floor(random.next() * keys.length)]!, random.next() < 0.6)
      play.step(1)
      const everybody = [$gamePlayer, ...$gameMap.events()]
      return [
        $gameMap.mapId(),
        $gameMap.displayX(),
        ...everybody.flatMap(({ px, py, vx, vy }) => [px, py, vx, vy]),
      ]
    })
  }
  for (let seed = 1; seed <= 15; seed++) {
    for (const key of keys) play.press(key, false)
    play.step(1)
    const save = await play.save()
    const beside = course(seed)
    for (const key of keys) play.press(key, false)
    play.step(1)
    await play.load(save)
    const loaded = course(seed)
    expect(
      loaded.findIndex((places, step) => String(places) !== String(beside[step])),
      `the first step in which save ${seed} differs`,
    ).toBe(-1)
  }
})
