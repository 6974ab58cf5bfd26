import { switches } from '../switches.ts'
import {
  behaves,
  completeTask,
  effect,
  fadeMusic,
  lamp,
  music,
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
import { chest, firefly, saveBell, scene, travelStone } from './things.ts'

const zozuz = 2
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

const [bell, rest] = saveBell([42, 9])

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
    3: event('Bubble cat', [16, 9], page({}, [behaves(2, 2)])),
    4: event('Rolling cat', [22, 9], page({}, [behaves(3, 3)])),
    5: event('Plump cat', [33, 9], page({}, [behaves(22, 42)])),
    // 6 is her shield, once they fight
    7: event('Chest in the old tree', [28, 2], ...chest({ type: 'ornaments', idx: 17 })),
    8: event('Chest on the ledge', [20, 6], ...chest({ coins: 40 })),
    9: event('Sign', [8, 9], page({}, [range({ tips: 'READ' }), story(7010)])),
    10: travelStone([24, 9], 5080),
    11: bell,
    12: rest,
    20: event('Lantern', [3, 5], page({}, [lamp({ radius: 280, night: true, cycle: 150, swing: 16 })])),
    21: event('Firefly', [12, 6], firefly([-300, -150, 300, 150])),
    22: event('Firefly', [24, 6], firefly([-300, -150, 300, 150])),
    23: event('Firefly', [36, 6], firefly([-300, -150, 300, 150])),
    24: event('Firefly', [48, 6], firefly([-300, -150, 300, 150])),
    25: event('Firefly', [55, 7], firefly([-300, -150, 300, 100])),
  },
})
