import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import {
  beginFight,
  fightPage,
  firstZozuz,
  nodsOff,
  rematchBegins,
  rematchPage,
  tobrelLooksAt,
  toldOnce,
  zozuzComesAlong,
  zozuzShield,
} from './bosses.ts'
import {
  addTask,
  balloon,
  type Commands,
  completeTask,
  fadeMusic,
  give,
  lamp,
  moved,
  music,
  numbers,
  playSound,
  range,
  remark,
  remember,
  script,
  setOwnSwitch,
  setSwitch,
  shake,
  show,
  story,
  turn,
  wait,
  when,
  who,
} from './commands.ts'
import {
  blackCat,
  bubbleCat,
  flowerFaceCat,
  flyingCat,
  heavyCat,
  mushroomMonster,
  plumpCat,
  poisonFlower,
  rollingCat,
} from './kinds/enemies.ts'
import { placed } from './kinds/kind.ts'
import {
  bigStrongMushroom,
  coinHeap,
  fallingBoulder,
  rollingBoulder,
  springMushroom,
  strongMushroom,
  thornBush,
  wallMushroom,
} from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  alone,
  chatsFrom,
  chest,
  companionCatchesUp,
  does,
  firefly,
  hasStone,
  hiddenCoins,
  lesson,
  saveBell,
  scene,
  sittingCrow,
  travelStone,
  wallOfHollow,
} from './things.ts'

const zozuz = 2
const beaten = 18
const hollowWall = 30
const bubbleCats = 11

/** Between her cutlery and the vines. */
const clearing = { left: 3940, right: 5736, middle: 46 }
const isThere = `$gamePlayer.px > ${clearing.left + 200} && $gamePlayer.isGrounding()`
const hasLeft = `$gamePlayer.px < ${clearing.left - 100}`

/** Before the big mushroom can throw her up into the leaves, where nobody sees him. By night all his cats are asleep. */
const isInSightOfAuthor =
  '$gameMap.isDay() && $gamePlayer.px > 220 && $gamePlayer.px < 1000 && $gamePlayer.py > 900'

/** About to leap to the branch of the old tree: so the boulder is seen as it falls. */
const isInTheLeaves = '$gamePlayer.px > 1990 && $gamePlayer.px < 2450 && $gamePlayer.py < 480'

const guests = (does: string) =>
  script(`for (const guest of $gameMap.events()) if (guest.battleObject()?.isMonster) { ${does} }`)

const slam: Commands = [playSound('pan_hit1', { pitch: 70 }), shake(5, 9, 16), wait(16)]

/** Zozuz shuts the clearing, and says why. Whoever comes again has heard it. */
const theArrest = [
  turn(who.tobrel, 'right'),
  fadeMusic(1),
  script(
    `$gameMap.setDisplayControlPos(${clearing.middle} - $gameMap.screenTileX() / 2, $gameMap.height() - $gameMap.screenTileY(), 50, 'easeOutCubic')`,
  ),
  balloon(zozuz, 1),
  wait(30),
  // nobody else has a part in this
  guests(`if (guest.px > ${clearing.left}) guest.placeAt(${clearing.left} - 200, 900); guest.pauseStatem()`),
  slam,
  slam,
  slam,
  wait(20),
  toldOnce(7001, [story(7003)]),
  script('$gameMap.clearDisplayControllPos()'),
  beginFight(zozuz, firstZozuz),
]

/** She may have dropped off far from the heroine. */
const bothAreSeen = script(
  `const her = this.findEventById(${beaten}).px; const away = Math.min(550, Math.abs($gamePlayer.px - her) / 2);` +
    `const middle = (her + Math.sign($gamePlayer.px - her) * away) / $gameMap.tileWidth();` +
    `$gameMap.setDisplayControlPos(middle - $gameMap.screenTileX() / 2, $gameMap.height() - $gameMap.screenTileY(), 50, 'easeOutCubic')`,
)

/** She nods off, wakes up, sees it differently, and comes along. */
const theVictory = [
  guests('guest.resumeStatem()'),
  nodsOff(beaten, zozuz, 960, ';vozi_lose'),
  bothAreSeen,
  wait(90),
  tobrelLooksAt(beaten),
  story(7002),
  give({ type: 'stones', idx: Stone.dashAttack }),
  remember('cg2'),
  chatsFrom(1),
  setSwitch(switches.zozuzJoined, true),
  setSwitch(switches.clearingShut, false),
  setSwitch(switches.zozuzFights, false),
  zozuzComesAlong(beaten),
  script('$gameMap.clearDisplayControllPos()'),
  script('$gameVozi.requestAIControlGuide()'),
  show(beaten, ''),
  music('black_forest'),
  completeTask(3),
]

const [bell, rest] = saveBell([38, 9])

const fire = lamp({ radius: 330, night: true, cycle: 40, swing: 8 })

export const wood = map({
  name: 'Tangle Wood',
  note: `<ambient_light type:lower,r:0.55,g:0.55,b:0.85,night>${overlays.leaves}${overlays.nightFog(12)}`,
  music: 'black_forest',
  background: 'wind',
  events: {
    1: event(
      'A thief with a fish',
      [0, 0],
      page({ trigger: 'parallel' }, [when(isThere, [setSwitch(switches.clearingShut, true)])]),
      // who fell before it began comes again from the other end of the wood
      page({ trigger: 'auto', when: { switches: [switches.clearingShut] } }, [
        when(hasLeft, [setSwitch(switches.clearingShut, false)], theArrest),
      ]),
      // she has lost, and comes back from town
      page({ trigger: 'parallel', when: { switches: [switches.zozuzFights] } }, [
        when(hasLeft, [
          guests('guest.resumeStatem()'),
          setSwitch(switches.clearingShut, false),
          setSwitch(switches.zozuzFights, false),
        ]),
      ]),
      page({ when: { switches: [switches.zozuzJoined] } }),
      rematchBegins(zozuz, firstZozuz),
    ),
    [zozuz]: event(
      'Zozuz',
      [49, 9],
      page({ image: ';vozi_standing', facing: 'left' }),
      fightPage(firstZozuz, { arena: [clearing.left, clearing.right], beaten: theVictory }),
      page({ when: { switches: [switches.zozuzJoined] } }),
      rematchPage(firstZozuz, { arena: [clearing.left, clearing.right] }),
    ),
    6: zozuzShield(zozuz, [49, 9]),
    [beaten]: event('Zozuz, beaten', [49, 9], page({})),

    // along the ground: one who spits, one who rolls down, one who draws her into thorns, and what rolls down a hill
    3: alone('Bubble cat', 9, 9, bubbleCat),
    4: alone('Rolling cat', 12, 7, rollingCat),
    31: alone('Thorn bush', 17, 9, thornBush),
    5: alone('Plump cat', 19, 9, plumpCat),
    32: event('Boulder', [29, 5], page({ facing: 'left' }, [rollingBoulder])),
    35: alone('Bubble cat', 13, 7, bubbleCat),
    58: event(
      'How to use the special move',
      [17, 9],
      ...lesson('TIP_SPECIAL', 4, { needs: '$gamePlayer.isZPEnoughForZXC()', deed: does('zxc') }),
    ),
    33: alone('Mushroom', 31, 6, mushroomMonster),
    34: alone('Heavy cat', 34, 9, heavyCat),

    // through the leaves
    36: alone('Big mushroom', 3, 9, [bigStrongMushroom, numbers('jumpStrength', -23)]),
    // over the crown of the gate, whoever is taller than a cat
    56: alone('Mushroom on a trunk', 0, 2, [placed(wallMushroom, { facing: 'right' }), moved(-10, -56)]),
    38: alone('Bubble cat', 12, 2, bubbleCat),
    37: alone('Black cat', 18, 3, blackCat),
    39: alone('Bubble cat', 26, 3, bubbleCat),
    45: alone('Bubble cat', 14, 2, bubbleCat),
    // as long as the leaves over it are shut, it has nobody to throw
    51: event(
      'Mushroom in the top of the old tree',
      [29, 2],
      page({ image: ';mushroom' }),
      page({ when: { switches: [switches.cloudsOpen] } }, [springMushroom]),
    ),
    48: alone('Bubble cat', 1, 2, bubbleCat),
    43: alone('Bubble cat', 7, 3, bubbleCat),
    49: alone('Bubble cat', 20, 3, bubbleCat),
    40: alone('Flower-face cat', 35, 3, flowerFaceCat),
    // it comes down ahead of whoever takes this road, and is a step up to the old tree from then on
    57: event(
      'Boulder in the leaves',
      [27, 3],
      page({ trigger: 'parallel' }, [
        when(isInTheLeaves, [playSound('stone_fall'), shake(2, 6, 24), setOwnSwitch('A', true)]),
      ]),
      page({ when: { ownSwitch: 'A' } }, [fallingBoulder, moved(25, -300)]),
    ),
    41: alone('Flying cat', 47, 3, flyingCat),

    // in the cellar under the old tree
    42: alone('Poison flower', 28, 10, poisonFlower),
    44: alone('Way up', 30, 10, [strongMushroom, numbers('jumpStrength', -22)]),
    46: event('How to crawl', [33, 9], ...lesson('TIP_CRAWL', 1, { needs: hasStone('crawl') })),
    47: event('Too low', [33, 9], page({}, [range({ tips: 'LOOK', left: 0, right: 0 }), remark('TOO_LOW')])),

    7: event('Chest in the leaves', [35, 3], ...chest({ type: 'ornaments', idx: 17 }, [0, 0])),
    8: event('Chest in the hollow', [12, 9], ...chest({ type: 'skillst' })),
    16: event('Chest in the cellar', [31, 10], ...chest({ type: 'skillst' })),
    17: event('Chest behind the wall', [25, 10], ...chest({ type: 'hpst', num: 2 })),
    ...wallOfHollow(hollowWall, [11, 9], 3),
    13: alone('Coin heap', 7, 3, coinHeap),
    14: alone('Coin heap', 27, 10, [coinHeap, moved(30)]),

    50: event('Under the moss', [57, 9], ...hiddenCoins(120)),

    9: event('Sign', [5, 9], page({}, [range({ tips: 'READ' }), story(7010)])),
    10: travelStone([1, 9], 5080),
    11: bell,
    12: rest,
    15: event(
      'The Author',
      [7, 9],
      page({ image: ';author', facing: 'left' }, [
        range({ tips: 'TALK' }),
        when(
          `$gamePlayer.actor().isTaskCompleted(${bubbleCats})`,
          [story(7023)],
          [
            when(
              '$gameMap.isNight()',
              [story(7024)],
              [
                when(
                  { selfSwitchValid: true, selfSwitchCh: 'A' },
                  [story(7022), setOwnSwitch('A', false)],
                  [story(7021), setOwnSwitch('A', true)],
                ),
              ],
            ),
          ],
        ),
      ]),
    ),
    19: event('A typing error', [0, 0], ...scene(isInSightOfAuthor, [story(7020), addTask(bubbleCats)])),

    20: event('Lantern', [3, 5], page({}, [lamp({ radius: 280, night: true, cycle: 150, swing: 16 })])),
    21: event('Firefly', [12, 6], firefly([-300, -150, 300, 150])),
    22: event('Firefly', [24, 6], firefly([-300, -150, 300, 150])),
    23: event('Firefly', [36, 6], firefly([-300, -150, 300, 150])),
    24: event('Firefly', [48, 6], firefly([-300, -150, 300, 150])),
    25: event('Firefly', [55, 7], firefly([-300, -150, 300, 100])),
    52: event(
      'Vines over the road',
      [58, 9],
      page({ trigger: 'parallel' }, [setSwitch(switches.oldTownShut, true)]),
      // in a fight nobody looks at them
      page({ when: { switches: [switches.oldTownShut] } }),
      page({ when: { switches: [switches.oldTownShut, switches.zozuzJoined] } }, [
        // as far as she can go
        range({ tips: 'LOOK', right: 2 }),
        when(`$gameSwitches.value(${switches.cloudsOpen})`, [story(7032)], [story(7031)]),
      ]),
      page({ trigger: 'parallel', when: { switches: [switches.volmiraBeaten] } }, [
        when(`$gameSwitches.value(${switches.oldTownShut})`, [setSwitch(switches.oldTownShut, false)]),
      ]),
    ),
    53: sittingCrow([5, 7], [48, 38]),
    // one bowl, once its cook has nothing against it
    26: event(
      'Soup',
      [52, 8],
      page({}, [fire]),
      page({ when: { switches: [switches.zozuzJoined] } }, [
        fire,
        range({ tips: 'TAKE', bottom: 1 }),
        give({ type: 'consumables', idx: 2 }),
      ]),
      page({ when: { ownSwitch: 'A' } }, [fire]),
    ),
    27: event(
      'Glow in the cellar',
      [28, 10],
      page({}, [lamp({ radius: 260, night: true, cycle: 200, swing: 20 })]),
    ),
    55: companionCatchesUp(),
  },
})
