import { switches } from '../switches.ts'
import {
  addTask,
  card,
  completeTask,
  lamp,
  moved,
  numbers,
  openScene,
  path,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  turn,
  when,
  who,
} from './commands.ts'
import { Ending, hasAllBells, morningAfter } from './endings.ts'
import { bystander, coinHeap, grannyBrine, stroller } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  alone,
  buriedChest,
  byMorning,
  chest,
  companionCatchesUp,
  crowCount,
  firefly,
  hiddenCoins,
  lesson,
  saveBell,
  scene,
  sittingCrow,
  travelStone,
  twoStories,
  wallOfHollow,
} from './things.ts'
import { villager } from './villagers.ts'
import { litWindows } from './windows.ts'

const terrace = 864
const watchman = 2
const hollowWall = 80

/** To and fro between columns of the terrace. */
const strolls = (...columns: number[]) => [
  stroller,
  numbers('factorB', [0, 1]),
  path(...columns.map((column): [number, number, number] => [column * 96 + 48, terrace, 24])),
]

const [bell, rest] = saveBell([15, 8])

export const square = map({
  name: 'The Square',
  note: `<ambient_light type:lower,r:0.55,g:0.55,b:0.85,night><vozi_not_attack>${overlays.slowClouds}`,
  music: 'meow_town',
  nightMusic: 'meow_town_n',
  background: 'crickets',
  events: {
    1: event(
      'The tower has no bells',
      [0, 0],
      ...scene('$gamePlayer.px > 1440', [
        turn(watchman, 'left'),
        turn(who.tobrel, 'right'),
        story(5001),
        completeTask(1),
        card('Sprite_HardGuideMapThumbnail'),
        setSwitch(switches.knowsSquare, true),
      ]),
    ),
    [watchman]: event(
      'Watchman Nod',
      [18, 8],
      ...villager(';resident5_standing', 5010, { asleep: ';resident5_nod', facing: 'left' }),
    ),
    3: event('Missus Cod', [2, 9], ...villager(';resident4_standing', 5020, { asleep: ';resident4_nod' })),
    4: event(
      'Granny Brine',
      [5, 9],
      ...villager(';granny_standing', 5070, {
        facing: 'left',
        settings: [grannyBrine],
        after: [openScene('Scene_SkillSt')],
      }),
    ),
    5: event(
      'Mister Yeast',
      [24, 8],
      ...villager(';resident1_standing', 5030, {
        asleep: ';resident1_nod',
        facing: 'left',
        settings: [bystander],
      }),
    ),
    6: event(
      'Miss Margin',
      [21, 8],
      ...villager(';resident2_standing', 5040, { asleep: ';resident2_nod', facing: 'left' }),
    ),
    7: event(
      'Wick',
      [12, 8],
      ...villager(';resident3_standing', 5050, {
        asleep: ';resident3_nod',
        settings: strolls(9, 12, 17, 24),
        // he doesn't walk off in the middle of a talk
        before: [script('this.findEventById(0).pauseStatem()')],
        after: [script('this.findEventById(0).resumeStatem()')],
      }),
    ),
    8: event('Bluebell', [13, 8], ...villager(';resident6_standing', 5060, { asleep: ';resident6_nod' })),
    16: event(
      'Marigold',
      [22, 8],
      ...villager(';orange_cat_stand', 5100, {
        asleep: ';orange_cat_sleep',
        facing: 'left',
        at: [48, -42],
        since: switches.marigoldBeaten,
      }),
    ),
    17: event(
      'Volmira',
      [7, 9],
      // up on the slope
      ...villager(';volmira_standing', 5110, {
        asleep: ';volmira_nod',
        at: [0, -70],
        since: switches.volmiraBeaten,
      }),
    ),
    18: event(
      'Durod',
      // the heroine wakes up on the next tile
      [8, 8],
      ...villager(';durod_standing', 5120, { asleep: ';durod_nod', since: switches.durodBeaten }),
    ),
    19: event(
      'The butler',
      [26, 9],
      ...villager(';dracula_doll_stand', 5130, {
        asleep: ';dracula_doll_nod',
        facing: 'left',
        since: switches.nightmareBeaten,
      }),
    ),
    36: event(
      'Heart',
      [4, 9],
      page({}),
      ...twoStories(';heart_standing', 5145, 'A', { since: switches.storyOver, also: switches.heartBeaten }),
    ),
    9: event(
      'Board',
      [20, 8],
      page({}, [range({ tips: 'READ' }), byMorning(5090, 5093), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }, [
        range({ tips: 'READ' }),
        when(
          `$gamePlayer.actor().isTaskCompleted(${crowCount})`,
          [story(5092)],
          [story(5091), addTask(crowCount)],
        ),
      ]),
    ),
    38: event(
      'All eight bells',
      [16, 2],
      page({}),
      // some of them may have been bought since
      page({ trigger: 'parallel', when: { switches: [switches.storyOver] } }, [
        when(hasAllBells, [setOwnSwitch('A', true)]),
      ]),
      page({ image: ';eight_bells', when: { ownSwitch: 'A' } }, [moved(48, 8)]),
    ),
    37: morningAfter(Ending.beforeBreakfast, 5150),
    10: travelStone([10, 8], 5080),
    11: bell,
    14: rest,
    21: event(
      'What bells are for',
      [15, 8],
      ...lesson('~rest~TIP_BELL', 2, { needs: `$gameSwitches.value(${switches.knowsSquare})` }),
    ),
    12: event('Chest on the tower', [17, 0], ...chest({ type: 'ornaments', idx: 16 }, [-30, -24])),
    13: event('Chest on the roof', [21, 1], ...chest({ type: 'hpst', num: 2 }, [0, -8])),
    15: alone('Coin heap', 10, 1, coinHeap),
    20: event('Lamp', [8, 6], page({}, [lamp({ radius: 260, night: true })])),
    // no more than ten show in the widest picture: what hangs close together is one light
    22: event(
      'Lanterns',
      [3, 4],
      page({}, [moved(48), lamp({ radius: 330, night: true, cycle: 170, swing: 14 })]),
    ),
    24: event('Window of the tower', [16, 4], page({}, [moved(48), lamp({ radius: 250, night: true })])),
    25: event('Lanterns', [26, 4], page({}, [lamp({ radius: 230, night: true, cycle: 160, swing: 14 })])),
    ...litWindows(70, ['narrowHouse', 9, 8], ['house', 19, 8]),
    75: event('Lamp beside a window', [24, 6], page({}, [moved(-30), lamp({ radius: 290, night: true })])),
    30: event('Firefly', [12, 6], firefly([-200, -100, 200, 100])),
    31: event('Firefly', [19, 5], firefly([-200, -100, 200, 200])),
    32: event('Firefly', [4, 7], firefly([-200, -100, 200, 100])),
    33: sittingCrow([12, 1], [0, -8]),
    35: sittingCrow([17, 3], [30, -30]),
    34: companionCatchesUp(),
    60: event('Behind the last fence', [27, 9], ...hiddenCoins(60)),
    ...wallOfHollow(hollowWall, [3, 10]),
    81: event('Chest in the hollow', [3, 10], ...buriedChest({ type: 'consumables', idx: 0 })),
    82: event('Chest behind the window', [16, 5], ...chest({ coins: 150 }, [-6, -8])),
  },
})
