import {
  type Commands,
  fadeBy,
  playSound,
  range,
  script,
  setOwnSwitch,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import { type EventSource, event, page } from './records.ts'
import { behindPeople } from './things.ts'

/** Whom she is in a memory: numbers of `src/statem/player/Transforming.ts`. */
export const form = { yuro: 2, onDunmoth: 3, cat: 4, withRabbit: 5 } as const

/** They are nowhere, so the world's map doesn't have them. */
export const memoryRooms: readonly number[] = [353, 359, 360, 361]
const grain = `'NoiseFilter', 'renderer'`

/** In every one of the rooms: what begins it, and the way out. */
const begins = 1
const exit = 9

/** On her arrival she is somebody else, and all is an old picture. */
export const becomes = (who: number): Commands => [
  script(`
    $gamePlayer.setAngoraCat(${who})
    $gameMap.addFilter(${grain})
    $gameMap.modifyFilter(${grain}, false, 'noise', 0.12)`),
  wait(50),
]

/** A memory can be had again: nothing of it lasts. */
const forgets = script(`
  $gamePlayer.setAngoraCat(0)
  $gameMap.removeFilter(${grain})
  for (const room of ${JSON.stringify(memoryRooms)}) {
    $gameSelfSwitches.set([room, ${begins}, 'A'], false)
    $gameSelfSwitches.set([room, ${exit}, 'A'], false)
  }`)

const backTo = (map: number, x: number, y: number): Commands => [
  playSound('aopen3'),
  fadeBy('circle'),
  transfer(map, x, y, 'right'),
  forgets,
]

export const backToSewingRoom = backTo(350, 4, 10)
export const backToBedside = backTo(358, 6, 10)

export const remembers = (who: number, first: number): EventSource =>
  event(
    'She remembers',
    [0, 0],
    page({ trigger: 'auto' }, [becomes(who), story(first), setOwnSwitch('A', true)]),
    page({ when: { ownSwitch: 'A' } }),
  )

/** The way out is. */
export const isOpen = `$gameSelfSwitches.value([$gameMap.mapId(), ${exit}, 'A'])`

/** Once told, with its `last` words, it lets her out; whoever asks again hears something else. */
export const toldAtLast = (first: number, again: Commands = [], last: Commands = []): Commands => [
  when(isOpen, again, [
    story(first),
    last,
    script(`$gameSelfSwitches.set([$gameMap.mapId(), ${exit}, 'A'], true)`),
  ]),
]

export const wayOut = (
  place: [x: number, y: number],
  out = backToSewingRoom,
): Record<number, EventSource> => ({
  [exit]: event(
    'Way out',
    place,
    page({}),
    page({ image: ';seam', when: { ownSwitch: 'A' } }, [behindPeople, range({ tips: 'OUT' }), out]),
  ),
})
