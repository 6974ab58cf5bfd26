import { switches } from '../switches.ts'
import {
  behaves,
  completeTask,
  effect,
  fadeMusic,
  hurts,
  lamp,
  music,
  numbers,
  playSound,
  range,
  remember,
  script,
  setSwitch,
  shake,
  show,
  story,
  turn,
  wait,
  who,
} from './commands.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import { boulder, chest, coinHeap, firefly, saveBell, scene, travelStone } from './things.ts'

const zozuz = 2
const hollowWall = 30
const hit = 1

/** Until the two can fight it out, it is over in a blink. */
const theArrest = [
  turn(who.tobrel, 'right'),
  fadeMusic(1),
  story(7001),
  music('black_forest', { pitch: 130 }),
  show(zozuz, ';vozi_pan_attack'),
  playSound('vozi_pan_attack'),
  wait(24),
  effect(zozuz, hit),
  playSound('pan_hit1'),
  shake(5, 9, 30),
  show(zozuz, ';vozi_lose'),
  wait(50),
  fadeMusic(1),
  story(7002),
  music('black_forest'),
  setSwitch(switches.zozuzJoined, true),
  remember('cg2'),
  script('$gameVozi.setRemove(false); $gameVozi.locate(49, 9); $gameMap.setupStaticCharacters()'),
  completeTask(3),
]

const [bell, rest] = saveBell([39, 9])

const bubbleCat = (...place: [number, number]) => event('Bubble cat', place, page({}, [behaves(2, 2)]))
const thornBush = (...place: [number, number]) =>
  event('Thorn bush', place, page({}, [behaves(15, 20), hurts(8)]))

export const wood = map({
  name: 'Tangle Wood',
  note: `<ambient_light type:lower,r:0.55,g:0.55,b:0.85,night>${overlays.leaves}${overlays.nightFog(12)}`,
  music: 'black_forest',
  background: 'wind',
  events: {
    1: event('A thief with a fish', [0, 0], ...scene('$gamePlayer.px > 4300', theArrest)),
    [zozuz]: event(
      'Zozuz',
      [49, 9],
      page({ image: ';vozi_standing', facing: 'left' }),
      page({ when: { switches: [switches.zozuzJoined] } }),
    ),
    // 6 is her shield, once they fight

    // the ground: somebody who spits, somebody who rolls down, somebody who draws her into thorns
    3: bubbleCat(8, 9),
    4: event('Rolling cat', [12, 7], page({}, [behaves(3, 3)])),
    5: event('Plump cat', [19, 9], page({}, [behaves(22, 42)])),
    31: thornBush(17, 9),
    32: event('Boulder', [29, 5], boulder()),
    33: event('Mushroom', [31, 6], page({}, [behaves(16, 28)])),
    34: event('Heavy cat', [36, 9], page({}, [behaves(21, 41)])),
    35: bubbleCat(17, 9),

    // the leaves
    36: event(
      'Big mushroom',
      [4, 9],
      page({}, [behaves(14, 89, { fix: true }), numbers('jumpStrength', -25)]),
    ),
    37: event('Black cat', [18, 3], page({}, [behaves(9, 15)])),
    38: bubbleCat(12, 2),
    39: bubbleCat(26, 3),
    40: event('Flower-face cat', [35, 3], page({}, [behaves(17, 29)])),
    41: event('Flying cat', [38, 2], page({}, [behaves(20, 40, { skipSmoothfloor: true })])),

    // the cellar under the old tree
    42: event('Poison flower', [28, 10], page({}, [behaves(67, 116)])),
    44: event(
      'Mushroom out of the cellar',
      [30, 10],
      page({}, [behaves(7, 13, { fix: true }), numbers('jumpStrength', -22)]),
    ),

    7: event('Chest in the leaves', [35, 3], ...chest({ type: 'ornaments', idx: 17 })),
    8: event('Chest in the hollow', [12, 9], ...chest({ type: 'skillst' })),
    16: event('Chest in the cellar', [31, 10], ...chest({ type: 'skillst' })),
    17: event('Chest behind the wall', [25, 10], ...chest({ type: 'hpst' })),
    [hollowWall]: event(
      'Wall of the hollow',
      [11, 9],
      page({}, [
        behaves(61, 561, { fix: true, skipSmoothfloor: true }),
        numbers('factorB', [144, 96, 144, 0]),
      ]),
    ),
    9: event('Sign', [6, 9], page({}, [range({ tips: 'READ' }), story(7010)])),
    10: travelStone([2, 9], 5080),
    11: bell,
    12: rest,
    13: event('Coin heap', [7, 3], coinHeap()),
    14: event('Coin heap', [28, 10], coinHeap()),
    20: event('Lantern', [3, 5], page({}, [lamp({ radius: 280, night: true, cycle: 150, swing: 16 })])),
    21: event('Firefly', [12, 6], firefly([-300, -150, 300, 150])),
    22: event('Firefly', [24, 6], firefly([-300, -150, 300, 150])),
    23: event('Firefly', [36, 6], firefly([-300, -150, 300, 150])),
    24: event('Firefly', [48, 6], firefly([-300, -150, 300, 150])),
    25: event('Firefly', [55, 7], firefly([-300, -150, 300, 100])),
  },
})
