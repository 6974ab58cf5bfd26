import { expect, test } from 'vitest'
import { HeadlessGame } from '../../tools/play/HeadlessGame.ts'
import { PageGame } from '../../tools/play/PageGame.ts'
import { parsePlayScript } from '../../tools/play/PlayScript.ts'
import type { Playable } from '../../tools/play/play.ts'

const pond = parsePlayScript('{"map": 3, "seed": 7}')

/** All that moves and all that was said, as a save tells it; what a display adds to a save would show here. */
const state = `[
  $gamePlayer.px, $gamePlayer.py, $gamePlayer.vx, $gamePlayer.vy, $gameMap.displayX(), $gameMap.displayY(),
  $gameMap.events().map(event => [event.eventId(), event.px, event.py, event.pageIndex(), event.framePos()]),
  $gameSystem.playTime(), $gameScreen.tone()
]`

async function course(game: Playable): Promise<unknown[]> {
  const seen: unknown[] = []
  for (let steps = 0; steps < 600; steps += 60) {
    await game.press('right', steps % 240 < 120)
    await game.press('jump', steps % 180 === 60)
    await game.step(60)
    seen.push(await game.look(state))
  }
  return seen
}

/** What is told on arrival has to be read in a page; without one it reads itself. */
async function readArrival(game: Playable): Promise<void> {
  do {
    for (const held of [true, false]) {
      await game.press('ok', held)
      await game.step(10)
    }
  } while (await game.look('$gameMap.isEventBusy()'))
}

test('a save of the page goes on without one, and the other way round, alike for 600 steps', async () => {
  const games: Playable[] = [await PageGame.begin(pond), await HeadlessGame.begin(pond)]
  for (const writer of games) {
    await readArrival(writer)
    // without a page nobody reads how to swim, so nobody has read it in time
    await writer.look("$gameSelfSwitches.set([3, 2, 'A'], true)")
    const save = await writer.save()
    const courses: unknown[][] = []
    for (const reader of games) {
      await reader.load(save)
      courses.push(await course(reader))
    }
    expect(courses[0]).toEqual(courses[1])
  }
})
