/*
 * Runs made-up stories in a headless game and checks what the player is told, which sounds play
 * and which stories count as read. A map with one event gets a story command for each id, and the
 * run is stepped until that event is over. The tests of skipping replace one message update with a
 * player who asks to skip, so that everything after it shows where skipping holds and where it
 * ends.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { $gameMap, $gameMessage } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import type { Command } from '../../engine/model/records.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import {
  beginMadeUpGame,
  command,
  storyLine as line,
  madeUpMap,
  page,
} from '../../model/testing/madeUpGame.ts'
import type { StoryLine, StoryRecord } from './storyRecords.ts'
import { setStories } from './tables.ts'

const wait = (para: number) => ({ name: 'wait', para })
const call = (para: number) => ({ name: 'call', para })
const choice = (...ids: number[]): StoryRecord => ({
  name: 'choice',
  choiceItem: ids.map(id => ({ id, contents: `to ${id}` })),
})
const book = [
  { name: 'book', para: [] },
  { name: 'add', para: ['4', 'face', '0', '0'] },
]

/**
 * Story 1 calls 2, and 3 branches to 4 or 5. The last two records of 5 have no effect: one is
 * named choice but has no choiceItem, and runCommand does not know Wait with a capital.
 */
const stories = new Map<string, StoryRecord[]>(
  Object.entries({
    1: [line('one', { extra: book }), wait(4), line('two'), call(2), line('three')],
    2: [line('called')],
    3: [line('left or right?', { extra: book }), choice(4, 5)],
    4: [line('left')],
    5: [line('right'), { name: 'choice', para: 3 }, { name: 'Wait', para: 99 }],
    6: [line('listen!', { skipModeDisabled: true })],
  }),
)

let run: HeadlessRun
beforeEach(() => setStories(stories))

function begin(...ids: number[]): void {
  const list: Command[] = ids.map(id => command('story', id))
  run = beginMadeUpGame([madeUpMap([{ pages: [page(list)] }])])
  ;($gameMap.event(1) as Game_Event).start()
}

/** Steps until the event has ended. */
function playOut(): number {
  let steps = 0
  // The cap of 100 steps ends the loop even if a story hangs.
  do {
    run.step()
    steps++
  } while ($gameMap.isEventCurrentRunning() && steps < 100)
  return steps
}

it('plays lines, waits and calls in order and notes what was read to its end', () => {
  begin(1, 3)
  const playSe = vi.spyOn(run.ports.sound, 'playSe')
  run.ports.message.answer(1)
  playOut()
  expect(run.ports.message.said).toEqual([
    'one',
    'two',
    'called',
    'three',
    'left or right?',
    '> to 5',
    'right',
  ])
  // Keys that look like whole numbers come out in ascending order, so this tells which stories
  // ended, not when. 4 is missing because its branch was not taken.
  expect(Object.keys(run.ports.settings._storyRead)).toEqual(['1', '2', '3', '5'])
  // The first line of story 3 has the book option too, but a line shown with a choice plays no
  // page turn.
  expect(playSe.mock.calls.map(([{ name }]) => name)).toEqual(['book1'])
})

/** The player asks to skip as soon as the first line shows. */
function playSkipping(...read: number[]): number {
  for (const id of read) run.ports.settings.recordStoryRead(id)
  vi.spyOn(run.ports.message, 'update').mockImplementationOnce(() => {
    expect($gameMessage.canUseSkipMode()).toBe(true)
    $gameMessage.updateSkipMode(true)
    $gameMessage.finish()
  })
  return playOut()
}

it('skips what was read, but no wait and no choice', () => {
  begin(1, 2, 3, 2)
  // The choice turns skipping off for good: 4 and the second 2 are shown although both were read.
  expect(playSkipping(1, 2, 3, 4)).toBe(9)
  expect(run.ports.message.said).toEqual(['left or right?', '> to 4', 'left', 'called'])
})

it.each([
  ['is new', 4, [1, 2]],
  ['must be heard', 6, [1, 2, 6]],
])('stops skipping at a story that %s', (_, id, read) => {
  // Story 2 was read, yet its line shows at the end, since skipping does not resume after the
  // story that stopped it.
  begin(1, id, 2)
  playSkipping(...read)
  expect(run.ports.message.said).toEqual([(stories.get(String(id))![0] as StoryLine).contents, 'called'])
})
