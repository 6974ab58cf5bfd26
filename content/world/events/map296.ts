import { switches } from '../switches.ts'
import { behaves, type Commands, range, setSwitch, story } from './commands.ts'
import { event, map, page } from './records.ts'
import { companionCatchesUp, saveBell, travelStone } from './things.ts'

const [bell, rest] = saveBell([29, 13])
const alone = (name: string, x: number, y: number, settings: Commands) =>
  event(name, [x, y], page({}, settings))

export const pass = map({
  name: 'Snow Pass',
  note: '<snow>',
  music: 'lake',
  background: 'wind',
  events: {
    1: event(
      'Purrow falls asleep',
      [0, 0],
      page({ trigger: 'auto' }, [setSwitch(switches.snows, true)]),
      page({ when: { switches: [switches.snows] } }),
    ),
    // along the valley: alone, with a hill, and together
    2: alone('Hare', 6, 18, [behaves(193, 693)]),
    3: alone('Snow lion', 11, 18, [behaves(134, 634)]),
    4: alone('Gorilla', 21, 16, [behaves(135, 635)]),
    5: alone('Snowman', 28, 18, [behaves(137, 637)]),
    6: alone('Snowman', 33, 18, [behaves(137, 637)]),

    10: travelStone([27, 13], 5080),
    11: bell,
    12: rest,
    13: event(
      'Knitted ears',
      [32, 13],
      page({}, [range({ tips: 'TAKE' }), story(296010), setSwitch(switches.refuge, true)]),
      page({ when: { switches: [switches.refuge] } }),
    ),
    14: companionCatchesUp(),

    20: alone('Groundhog', 17, 11, [behaves(136, 636)]),
    21: alone('Groundhog', 10, 11, [behaves(136, 636)]),
    22: alone('Snow lion', 15, 3, [behaves(134, 634)]),
    23: alone('Snowman', 33, 5, [behaves(137, 637)]),
    30: event('Door of the ice parlour', [38, 5], page({}, [range({ tips: 'READ' }), story(296020)])),
  },
})
