/*
 * Checks that a game loaded from a save made in mid-action moves exactly like the game that simply
 * went on. Each scene begins one headless game, and its seeds share it: a seed prepares the scene,
 * saves, plays a course of 600 steps, loads the save and plays the same course again. Both courses
 * record the places and speeds of everybody after each step, and the two records have to agree. A
 * second, short test looks up the place of a common event's command list.
 */
import { expect, test } from 'vitest'
import { guest, guestNumber } from '../../content/world/events/guests.ts'
import { switches } from '../../content/world/switches.ts'
import { placeOf } from '../../src/engine/model/data/commandLists.ts'
import { $commonEvents } from '../../src/engine/model/data.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameVariables,
  $gameVozi,
} from '../../src/engine/model/game.ts'
import { SeededRandom } from '../../src/engine/model/headless/SeededRandom.ts'
import { HeadlessGame } from '../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../tools/play/PlayScript.ts'

const running = ['left', 'right', 'jump', 'down', 'up']
const fighting = ['left', 'right', 'jump', 'down', 'attack', 'attack', 'bullet', 'zxc']

interface Scene {
  map: number
  keys: string[]
  /** Seeds, each with a save of its own. */
  saves: number
  prepare: (seed: number) => void
}

const scenes: Record<string, Scene> = {
  'a run through the yard': {
    map: 9,
    keys: running,
    saves: 15,
    prepare() {
      for (const id of [switches.eveningBegan, switches.wellLid]) $gameSwitches.set(id, true)
    },
  },
  'a walk through the town and out of it': {
    map: 5,
    keys: [...fighting, ...running],
    saves: 5,
    prepare() {
      for (const id of [switches.eveningBegan, switches.zozuzJoined]) $gameSwitches.set(id, true)
      $gamePlayer.battleObject().addBuff('hp_lock', 100000)
    },
  },
  'a fight': {
    map: 400,
    keys: fighting,
    saves: 12,
    /** Each seed brings another enemy, and nobody falls before the end. */
    prepare(seed) {
      const guests = [
        'bubbleCat',
        'rollingCat',
        'mushroomMonster',
        'heavyCat',
        'plumpCat',
        'tortoise',
      ] as const
      // Seeds count from 1, so seed 1 brings `rollingCat` and seed 6 wraps round to `bubbleCat`;
      // with 12 saves each of the six comes twice.
      $gameVariables.set(guest, guestNumber(guests[seed % guests.length]!))
      $gamePlayer.battleObject().addBuff('hp_lock', 100000)
    },
  },
}

test.each(Object.entries(scenes))(
  'a save from the middle of %s goes on like the game beside it, for 600 steps',
  async (_, scene) => {
    const play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map: scene.map, x: 12, y: 9 })))
    // she looks for her way anew after a load
    $gameVozi.setRemove(true)

    const releaseKeys = () => {
      for (const key of scene.keys) play.press(key, false)
    }
    /** Nothing is held when it begins: keys are no part of a save. */
    const course = (seed: number, isSaved = false) => {
      // The keys draw from a generator of their own, so choosing them takes nothing from the
      // game's random numbers. Both generators start from the seed again in each course; otherwise
      // the two would part without any fault of the save.
      const random = new SeededRandom(seed)
      play.game.ports.random.state = seed
      releaseKeys()
      return Array.from({ length: 600 }, (_, step) => {
        // A key changes at steps 0, 15, 30 and so on, 40 times in a course: one draw picks the
        // key, the next presses it in about six of ten cases and lets it go in the others.
        if (step % 15 === 0)
          play.press(scene.keys[Math.floor(random.next() * scene.keys.length)]!, random.next() < 0.6)
        // what the map holds back for a save, it has again afterwards
        if (isSaved && step % 20 === 0) $gameMap.completeSave($gameMap.readyForSave())
        play.step(1)
        const everybody = [$gamePlayer, ...$gameMap.allCharacters()]
        return [
          $gameMap.mapId(),
          $gameMap.displayX(),
          $gameMap.bullets().length,
          ...everybody.flatMap(body => [
            body.px,
            body.py,
            body.vx,
            body.vy,
            body._bodyAttacking,
            body.battleObject()?._hp,
          ]),
        ]
      })
    }
    for (let seed = 1; seed <= scene.saves; seed++) {
      scene.prepare(seed)
      play.press('attack', true)
      play.step(5)
      releaseKeys()
      play.step(1)
      const save = await play.save()
      // There is only one game, so the course beside has to be played and recorded before the load
      // puts the saved state in its place.
      const beside = course(seed, true)
      releaseKeys()
      play.step(1)
      await play.load(save)
      const loaded = course(seed)
      // Records are compared as text, in which an `undefined` or NaN equals its like. A character
      // too many or too few shows as well, since it changes the length. -1 means that no step
      // differs.
      expect(
        loaded.findIndex((places, step) => String(places) !== String(beside[step])),
        `the first step in which save ${seed} differs`,
      ).toBe(-1)
    }
  },
)

test('a save finds its place in a common event again', async () => {
  await HeadlessGame.begin(parsePlayScript('{ "map": 9 }'))
  const id = $commonEvents.findLastIndex(event => event !== null)
  expect(placeOf($commonEvents[id]!.list)).toBe(`common event ${id}`)
})
