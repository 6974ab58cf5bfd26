import { expect, test } from 'vitest'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { $gameMap, $gameSelfSwitches, $gameSwitches } from '../../../src/model/globals.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'

const [square, watchman] = [5, 2]

test('Purrow in the evening, in the night that stays, asleep, and on the morning after', async () => {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${square}}`))
  const says = () => {
    play.step(2)
    const event = $gameMap.event(watchman) as Game_Event
    const line = event.list().find(({ code }) => code === 'story')
    return [line?.parameters[0], event.characterName()]
  }
  const [awake, asleep] = [';resident5_standing', ';resident5_nod']
  const phases = [
    [0, 'A', 5010, awake],
    [switches.volmiraBeaten, 'B', 5012, awake],
    [switches.snows, '', 5014, asleep],
    [switches.storyOver, 'C', 5015, awake],
  ] as const
  for (const [since, letter, first, look] of phases) {
    $gameSwitches.set(since, true)
    expect(says()).toEqual([first, look])
    if (letter === '') continue
    $gameSelfSwitches.set([square, watchman, letter], true)
    expect(says()).toEqual([first + 1, look])
  }
})
