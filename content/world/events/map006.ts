import { switches } from '../switches.ts'
import {
  addTask,
  type Commands,
  completeTask,
  effect,
  erase,
  fadeBy,
  fadeIn,
  fadeMusic,
  fadeOut,
  give,
  jingle,
  lamp,
  moved,
  openShop,
  playSound,
  portraitsLeave,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  transfer,
  turn,
  wait,
  when,
  who,
} from './commands.ts'
import { coinHeap } from './kinds/things.ts'
import { otherHour } from './longNight.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  alone,
  buriedChest,
  chest,
  companionCatchesUp,
  firefly,
  hiddenCoins,
  scene,
  sittingCrow,
  wallOfHollow,
} from './things.ts'
import { villager } from './villagers.ts'
import { litWindows } from './windows.ts'

const here = 6
const tabby = 2
const hollowWall = 80
const anotherShape = 401

/** How Penny turns customers down: early in the evening, in the long night, on the morning after. */
const herMood = script(
  `$gameVariables.set(12, [${switches.volmiraBeaten}, ${switches.storyOver}].filter(id => $gameSwitches.value(id)).length)`,
)

/** For the end of the world, as soon as one knows that there is one. */
const delivery = 13
const parcel = when(
  `$gameSwitches.value(${switches.wallBeaten}) && !$gamePlayer.actor().hasTask(${delivery}) && !$gamePlayer.actor().isTaskCompleted(${delivery})`,
  [story(6018), addTask(delivery)],
)

/** Half the night, or half the day; or ten minutes. */
const sleep: Commands = [
  range({ tips: 'SLEEP' }),
  story(6030),
  fadeMusic(1),
  fadeOut(50, true),
  otherHour,
  script('const body = $gamePlayer.battleObject(); body.hp = body.mhp'),
  jingle('good_night'),
  wait(150),
  fadeIn(50, true),
  script('$gameMap.autoplay()'),
]

const filmsToSee = when(
  'ConfigManager.hasCompleteGame',
  [story(6043)],
  [when(`$gameSwitches.value(${switches.dodesFilmSeen})`, [story(6042)], [story(6041)])],
)

/** On the street, or about to leave: elsewhere nobody would give her her legs back, or tell her who took the bells. */
const isOffRoofs = `(($gamePlayer.isGrounding() && $gamePlayer.py > 900)
  || Math.min($gamePlayer.px, $gameMap.pixelWidth() - $gamePlayer.px) < 48)`

const asCat = (type: number) => [
  effect(who.tobrel, anotherShape),
  playSound('meow'),
  script(`$gamePlayer.setAngoraCat(${type})`),
]

/** She has nodded off in the yard, and woken up here: nobody has told her yet why she has come. */
const mustAskFirst = '$gamePlayer.actor().hasTask(1)'

export const lane = map({
  name: 'Cat Lane',
  note: `<ambient_light type:lower,r:0.55,g:0.55,b:0.85,night><vozi_not_attack>${overlays.slowClouds}`,
  music: 'meow_town',
  nightMusic: 'meow_town_n',
  background: 'crickets',
  events: {
    1: event(
      'Who took the bells',
      [0, 0],
      ...scene(
        `!${mustAskFirst} && $gamePlayer.px > 820 && ${isOffRoofs}`,
        [
          when(`$gamePlayer.px > $gameMap.event(${tabby}).px`, [turn(tabby, 'right')], [turn(tabby, 'left')]),
          story(6001),
          completeTask(2),
          setSwitch(switches.knowsWhoTookTheBells, true),
        ],
        // off the last roof
        { inAir: true },
      ),
    ),
    11: event(
      'Past the square in her sleep',
      [0, 0],
      page({ trigger: 'auto' }, [
        when(mustAskFirst, [wait(40), story(6070), transfer(5, 12, 8, 'right')]),
        erase(),
      ]),
    ),
    [tabby]: event(
      'A cat',
      [10, 9],
      ...villager(';tabby_standing', 6002, { asleep: ';tabby_sleep', facing: 'left' }),
    ),
    3: event('Penny', [2, 9], ...villager(';penny_standing', 6010, { after: [parcel, herMood, openShop()] })),
    4: event(
      'Bed of the inn',
      [14, 9],
      page({}, sleep),
      page({ when: { switches: [switches.snows] } }, [range({ tips: 'SLEEP' }), story(6031)]),
      page({ when: { switches: [switches.storyOver] } }, sleep),
    ),
    5: event(
      'Picture box',
      [6, 9],
      page({}, [
        range({ tips: 'LOOK', right: 1 }),
        story(6040),
        portraitsLeave,
        setOwnSwitch('A', true),
        filmsToSee,
      ]),
      page({ when: { ownSwitch: 'A' } }, [range({ tips: 'LOOK', right: 1 }), filmsToSee]),
    ),
    // to all whom she has beaten
    6: event(
      'Side door',
      [9, 9],
      page({}, [range({ tips: 'OPEN', left: 0.2, right: 0.2 }), story(6050)]),
      page({ when: { switches: [switches.zozuzJoined] } }, [
        range({ tips: 'IN', left: 0.2, right: 0.2 }),
        playSound('aopen3'),
        transfer(225, 4, 7, 'right'),
      ]),
    ),
    7: event(
      'The Author',
      [12, 2],
      ...villager(';author', 6020, { asleep: ';author_nod', facing: 'left', at: [66, -8] }),
    ),
    // only cats get through, and only on roofs does one stay a cat
    8: event(
      'Cat flap',
      [4, 9],
      page({}, [
        range({ tips: 'SQUEEZE', left: 0.2, right: 0.2 }),
        playSound('aopen3'),
        asCat(1),
        wait(30),
        fadeBy('circle'),
        transfer(here, 4, 2, 'right'),
      ]),
    ),
    9: event(
      'Two legs again',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when(`!$gameMap.isEventBusy() && $gamePlayer.isAngoraCat() && ${isOffRoofs}`, asCat(0)),
      ]),
    ),
    10: event(
      'Soot',
      [21, 2],
      page({ image: ';soot_standing', facing: 'left' }, [
        moved(0, -8),
        range({ tips: 'TALK' }),
        when('$gamePlayer.isAngoraCat()', [story(6061), give({ type: 'ornaments', idx: 22 })], [story(6060)]),
      ]),
      page({ image: ';soot_standing', facing: 'left', when: { ownSwitch: 'A' } }, [
        moved(0, -8),
        range({ tips: 'TALK' }),
        story(6062),
      ]),
    ),
    12: event('Chest on the shop', [2, 3], ...chest({ type: 'skillst' }, [0, -8])),
    20: event('Lamp', [0, 7], page({}, [lamp({ radius: 260, night: true })])),
    21: event('Lamp', [8, 7], page({}, [lamp({ radius: 260, night: true })])),
    22: event('Lamp', [18, 7], page({}, [lamp({ radius: 260, night: true })])),
    23: event(
      'Lamp over the bed',
      [15, 8],
      page({}, [lamp({ radius: 210, night: true, cycle: 150, swing: 10 })]),
    ),
    24: event('Lanterns', [8, 4], page({}, [lamp({ radius: 240, night: true, cycle: 170, swing: 14 })])),
    ...litWindows(70, ['shop', 1, 9], ['inn', 12, 9], ['narrowHouse', 19, 9]),
    30: event('Firefly', [9, 5], firefly([-200, -100, 200, 200])),
    31: event('Firefly', [21, 7], firefly([-200, -200, 200, 100])),
    32: sittingCrow([16, 2], [0, -8]),
    33: companionCatchesUp(),
    60: event('In the flowerpot', [22, 9], ...hiddenCoins(60)),
    61: alone('Coin heap', 14, 2, coinHeap),
    ...wallOfHollow(hollowWall, [11, 10]),
    81: event('Chest in the hollow', [11, 10], ...buriedChest({ coins: 150 })),
    82: event('Chest in the attic', [15, 3], ...chest({ type: 'consumables', idx: 5 }, [0, 28])),
  },
})
