import { switches } from '../switches.ts'
import {
  depth,
  lamp,
  moved,
  playSound,
  range,
  setOwnSwitch,
  setSwitch,
  story,
  transfer,
  wait,
} from './commands.ts'
import { games, tidyUp } from './fair.ts'
import { gorilla, groundhog, snowLion, snowman } from './kinds/enemies.ts'
import { coinHeap, hare } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  alone,
  byMorning,
  chest,
  companionCatchesUp,
  doorWithNotice,
  hiddenCoins,
  neighbour,
  newsComes,
  newsWaits,
  saveBell,
  travelStone,
  wallOfHollow,
} from './things.ts'

const hollowWall = 40

const [bell, rest] = saveBell([30, 13])
const sign = (name: string, x: number, y: number, text: number) =>
  event(name, [x, y], page({}, [moved(48), range({ tips: 'READ' }), story(text)]))

export const pass = map({
  name: 'Snow Pass',
  note: `<snow><ambient_light type:lower,r:0.55,g:0.55,b:0.85,night>${overlays.fog(20)}`,
  music: 'ice_world',
  background: 'wind',
  events: {
    1: event(
      'Purrow falls asleep',
      [0, 0],
      page({ trigger: 'auto' }, [newsWaits, wait(50), story(296001), newsComes, setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }),
    ),

    // along the valley: alone, on a hill, and together
    2: alone('Hare', 7, 18, hare),
    3: alone('Gorilla', 8, 18, gorilla),
    4: alone('Snow lion', 23, 16, snowLion),
    5: alone('Snowman', 28, 18, snowman),
    6: alone('Snowman', 34, 18, snowman),
    7: alone('Hare', 27, 18, hare),
    // inside the mountain, where they have a ceiling to hang from
    20: alone('Groundhog', 17, 11, groundhog),
    21: alone('Groundhog', 10, 11, groundhog),
    // along the ridge
    22: alone('Snow lion', 16, 3, snowLion),
    23: alone('Snowman', 32, 5, snowman),

    // the refuge
    10: travelStone([25, 13], 296002),
    11: bell,
    12: rest,
    13: event(
      'Knitted ears',
      [28, 13],
      page({}, [range({ tips: 'TAKE' }), story(296010), setSwitch(switches.refuge, true)]),
      page({ when: { switches: [switches.refuge] } }, [range({ tips: 'LOOK' }), story(296011)]),
    ),
    14: event(
      'Stove',
      [32, 13],
      page({}, [
        moved(70),
        range({ tips: 'LOOK' }),
        byMorning(296012, 296019),
        lamp({ radius: 420, night: true, cycle: 50, swing: 12, glow: 0.3 }),
      ]),
    ),
    15: event(
      'Cellar',
      [35, 13],
      page({}, [moved(48), range({ tips: 'READ' }), story(296013)]),
      page({ when: { switches: [switches.storyOver] } }, [moved(48), range({ tips: 'READ' }), story(296016)]),
    ),
    16: companionCatchesUp(),
    // whoever is caught lands in the valley, far from the cellar
    38: event(
      'Caught',
      [0, 0],
      page({}),
      page({ trigger: 'auto', when: { switches: [switches.catsRun, switches.gameLost] } }, [
        tidyUp(games.cats),
        story(296017),
      ]),
    ),

    30: event('Back door of the laboratory', [1, 18], ...doorWithNotice(296030, transfer(21, 37, 9, 'left'))),
    31: event('Door of the ice parlour', [37, 5], ...doorWithNotice(296020, transfer(22, 1, 10, 'right'))),
    36: event(
      'Sledge to the tower',
      [34, 5],
      page({}),
      page({ image: ';delivery_sledge', when: { switches: [switches.heartBeaten] } }, [
        depth(2),
        range({ tips: 'READ' }),
        story(296022),
        setOwnSwitch('A', true),
      ]),
      page({ image: ';delivery_sledge', when: { switches: [switches.heartBeaten], ownSwitch: 'A' } }, [
        depth(2),
        range({ tips: 'BOARD' }),
        playSound('roll'),
        transfer(182, 12, 3, 'right'),
      ]),
    ),
    32: sign('Sign', 13, 18, 296021),
    37: sign('Sign on the ridge', 20, 4, 296023),
    33: event('The Author', [25, 2], ...neighbour(';author', 296040, { facing: 'left' })),
    34: alone('Lamp of the laboratory', 1, 17, [lamp({ radius: 260, night: true, glow: 0.5 })]),
    35: alone('Lamp of the ice parlour', 36, 4, [lamp({ radius: 340, night: true, glow: 0.5 })]),

    ...wallOfHollow(hollowWall, [37, 18]),
    41: event('Chest in the hollow', [38, 18], ...chest({ type: 'skillst' })),
    42: event('Chest in the fake hollow', [21, 18], ...chest({ type: 'skillst' })),
    43: event('Chest in the ice', [13, 11], ...chest({ type: 'ornaments', idx: 24 })),
    44: event('Chest over the gap', [2, 5], ...chest({ type: 'joycoin' })),
    45: event('Chest on the ridge', [28, 5], ...chest({ type: 'hpst', num: 3 })),
    46: alone('Coin heap', 1, 9, coinHeap),
    47: alone('Coin heap', 38, 16, coinHeap),
    48: event('Under the sledge', [28, 18], ...hiddenCoins(240)),
  },
})
