import { drawnShape, inAir, moved, numbers, remember, setOwnSwitch, when } from './commands.ts'
import { bristlingBall, yawn } from './kinds/enemies.ts'
import { placed } from './kinds/kind.ts'
import * as parts from './kinds/parts.ts'
import { coinHeap, crate, floatingBucket, roundStone } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import { alone, chest, does, hiddenCoins, lesson, wallOfHollow } from './things.ts'

const bucket = (x: number, y: number) =>
  alone('Floating bucket', x, y, [floatingBucket, numbers('factorB', [24, 0.4])])

/** What a lion blows, as far as its shape goes. */
const wind = (lion: number, facing: 'left' | 'right', speed: number, shape: number) => [
  placed(parts.jetZone, { facing }),
  numbers('factorA', lion),
  numbers('factorB', [speed, 441]),
  drawnShape(shape),
]

/** On a ledge, before its ore; and over the way on. */
const [lion, lionOverWay] = [20, 27]
const blows = (lion: number) => `this.findEventById(${lion}).statemBehavior().isOn === true`
/** Slower than the heroine runs, and faster than she dashes. */
const [breeze, storm] = [3, 12]

const hollowWall = 70

export const well = map({
  name: 'The Well',
  note: `<noGravity><autosaveoff>${overlays.dust}`,
  music: 'cave',
  events: {
    1: event(
      'To remember',
      [0, 0],
      page({ trigger: 'auto' }, [remember('cg41'), setOwnSwitch('A', true)]),
      page({ trigger: 'parallel', when: { ownSwitch: 'A' } }, [
        when('$gamePlayer.py > 1800', [remember('cg42'), setOwnSwitch('B', true)]),
      ]),
      page({ when: { ownSwitch: 'B' } }),
    ),
    4: alone('Crate', 8, 18, placed(crate, inAir)),
    6: event(
      'How to sink',
      [10, 7],
      ...lesson('TIP_SINK', 3, { deed: `${does('up_normal')} && $gamePlayer.vy > 0` }),
    ),
    8: event('Chest on the ledge', [6, 10], ...chest({ type: 'ornaments', idx: 20 }, [48, 0])),
    7: event('How to rise', [10, 20], ...lesson('TIP_RISE', 3, { deed: '$gamePlayer.py < 1700' })),
    9: bucket(5, 6),
    10: bucket(6, 6),
    11: bucket(7, 6),
    12: bucket(13, 7),
    13: bucket(14, 7),
    14: alone('Round stone', 12, 10, roundStone),
    [lion]: alone("Lion's head", 6, 15, [placed(parts.jetHead, { facing: 'right' }), moved(48, -66)]),
    21: alone('Wind', 9, 15, wind(lion, 'right', breeze, 1)),
    // nobody gets on while it blows
    [lionOverWay]: alone("Lion's head", 16, 18, [placed(parts.jetHead, { facing: 'left' }), moved(-8, 86)]),
    28: alone('Wind', 17, 21, wind(lionOverWay, 'left', storm, 2)),
    29: event(
      'How to get past a lion',
      [16, 21],
      ...lesson('TIP_LION', 2, { needs: blows(lionOverWay), deed: `!(${blows(lionOverWay)})` }),
    ),
    22: alone('Yawn', 4, 18, yawn),
    23: alone('Yawn', 15, 18, yawn),
    24: alone('Bristling ball', 6, 19, bristlingBall),
    25: alone('Bristling ball', 13, 17, bristlingBall),
    26: alone('Coin heap behind the lion', 5, 15, coinHeap),
    60: event('In the mud', [5, 21], ...hiddenCoins(100)),
    ...wallOfHollow(hollowWall, [2, 21]),
    71: event('Chest in the hollow', [1, 21], ...chest({ coins: 150 })),
    72: event('Chest in the fake hollow', [18, 11], ...chest({ type: 'consumables', idx: 4 })),
  },
})
