import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import {
  addTask,
  balloon,
  effect,
  fadeIn,
  flash,
  lamp,
  moved,
  movePicture,
  music,
  pageHint,
  picture,
  playSound,
  range,
  remark,
  remember,
  removePicture,
  setOwnSwitch,
  setSwitch,
  shake,
  show,
  story,
  tip,
  tone,
  turn,
  wait,
  when,
  who,
} from './commands.ts'
import { games, stall } from './fair.ts'
import { crate, dummy, grannyBrine, handcart, springMushroom } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  abilityStone,
  alone,
  behindPeople,
  buriedChest,
  byMorning,
  film,
  hiddenCoins,
  lesson,
  lift,
  sittingCrow,
  wallOfHollow,
} from './things.ts'
import { villager } from './villagers.ts'

const granny = 2
const yawn = 400
const hollowWall = 70
const isAtGate = '$gamePlayer.px > 3600 && $gamePlayer.px < 3780'
/** On the bridge, or past the brambles under it. */
const hasRoomToDash = `($gameSwitches.value(${switches.yardBridge}) || $gamePlayer.px > 3460)`

/** Granny reads until the last page, which isn't there. */
const theEveningBegins = [
  // before anything else: nobody may fall into the well
  setSwitch(switches.wellLid, true),
  setSwitch(switches.leavesOverHole, true),
  show(who.tobrel, ';quarn_standing'),
  turn(who.tobrel, 'right'),
  wait(30),
  tip('TIP_READ', 'talk'),
  story(9001),
  tone([-40, -60, -20, 0], 60, true),
  picture(1, 'yard_book', 640, 250, 0, 96),
  movePicture(1, { opacity: 255, scale: 100 }, 40, true),
  playSound('book1'),
  wait(40),
  story(9007),
  // where no words lie on it; it goes as the film begins
  tip('TIP_FILM', 'interact'),
  wait(100),
  // into its picture
  movePicture(1, { x: 1170, y: 373, scale: 260 }, 40),
  film('Scene_Story'),
  picture(1, 'yard_book', 640, 250),
  fadeIn(40, true),
  story(9008),
  story(9002),
  playSound('book1'),
  flash([255, 244, 214, 160], 30),
  picture(1, 'yard_book_torn', 640, 250),
  wait(70),
  movePicture(1, { opacity: 0, scale: 96 }, 30, true),
  removePicture(1),
  tone([0, 0, 0, 0], 60),
  balloon(granny, 1, true),
  story(9003),
  // all of Purrow yawns at once
  effect(who.tobrel, yawn),
  effect(granny, yawn),
  shake(4, 6, 70, true),
  story(9004),
  remember('cg1'),
  music('meow_town'),
  setSwitch(switches.eveningBegan, true),
  addTask(1),
]

/** Whoever falls in is heard, and whoever comes out. */
const splash = (where: string) =>
  page({ trigger: 'parallel' }, [when(`$gamePlayer.py > 1060 && ${where}`, [playSound('Water1'), wait(60)])])

const stands = (name: string, place: [number, number], image: string) =>
  event(name, place, page({ image }, [behindPeople]))

const [blocksStall, blocksBack] = stall(games.blocks)
const [ballStall, ballBack] = stall(games.ball)
const [raceStall, raceBack] = stall(games.race)
const [catsStall, catsBack] = stall(games.cats)

export const yard = map({
  name: 'The Yard',
  note: `<ambient_light type:lower,r:0.55,g:0.55,b:0.85,night>${overlays.slowClouds}`,
  music: 'meow_town',
  nightMusic: 'meow_town_n',
  background: 'crickets',
  events: {
    1: event(
      'The bell that did not ring',
      [0, 0],
      page({ trigger: 'auto' }, theEveningBegins),
      page({ when: { switches: [switches.eveningBegan] } }),
    ),
    2: event(
      'Granny Brine',
      [10, 9],
      ...villager(';granny_standing', 9010, { facing: 'left', settings: [grannyBrine] }),
    ),
    3: event(
      'Gatepost',
      [38, 9],
      // nobody gets past it without having chosen, not even with a jump; later one has to ask
      page({ trigger: 'parallel' }, [when(isAtGate, [setOwnSwitch('B', true)])]),
      page({ trigger: 'auto', when: { ownSwitch: 'B' } }, [byMorning(9020, 9029), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }, [range({ tips: 'TALK' }), story(9030)]),
    ),
    4: event(
      'Lever of the bridge',
      [32, 9],
      page({ image: ';lever_off' }, [
        behindPeople,
        range({ tips: 'PULL' }),
        pageHint('TIP_LEVER', 'down'),
        playSound('switch_on'),
        setSwitch(switches.yardBridge, true),
        setOwnSwitch('A', true),
      ]),
      // ten seconds; the last three can be heard
      page({ image: ';lever_on', trigger: 'parallel', when: { ownSwitch: 'A' } }, [
        behindPeople,
        wait(420),
        ...[100, 112, 126].flatMap(pitch => [playSound('cursor', { pitch }), wait(60)]),
        playSound('switch_on', { pitch: 80 }),
        setSwitch(switches.yardBridge, false),
        setOwnSwitch('A', false),
      ]),
    ),
    5: event('Water hole', [4, 9], splash('$gamePlayer.px < 600')),
    6: event(
      'The well opens',
      [30, 9],
      page({}),
      page({ when: { switches: [switches.wellLid] } }, [
        range({ tips: 'LOOK', top: 2 }),
        remark('WELL_SHUT'),
      ]),
      page({ trigger: 'auto', when: { switches: [switches.zozuzJoined, switches.wellLid] } }, [
        playSound('stone_move'),
        shake(2, 8, 40),
        setSwitch(switches.wellLid, false),
      ]),
    ),
    7: alone('Dummy', 11, 9, dummy),
    8: alone('Dummy', 12, 9, dummy),
    9: event(
      'Handcart',
      [14, 9],
      // a push away from the stones that keep it off the hill: there it would lie on whoever pushes it
      page({ image: ';cart' }, [handcart, moved(34)]),
      // since the fair it stands against them: before it there is room for two who come back from a game
      page({ image: ';cart', when: { switches: [switches.cloudsOpen] } }, [handcart, moved(116)]),
    ),
    10: alone('Crate', 26, 7, crate),
    11: alone('Crate', 26, 6, crate),
    12: event('Spring mushroom', [25, 7], page({ image: ';mushroom' }, [springMushroom])),
    13: event('Lift to the barn roof', [19, 6], lift([19.08, 6.29], [19.08, 3.58])),
    15: event('Board over the green', [14, 6], lift([12.52, 6.19], [17.1, 6.19])),
    14: stands('Nosy cat', [36, 9], ';cat2_stand'),
    16: event('Stone in the hay', [24, 9], ...abilityStone(Stone.crawl)),
    18: event(
      'Lamp over the door',
      [7, 8],
      page({}, [lamp({ radius: 250, night: true, cycle: 150, swing: 16 })]),
    ),
    19: event('Lantern at the gate', [37, 8], page({}, [lamp({ radius: 230, night: true })])),
    17: event('Well', [30, 9], splash('$gamePlayer.px > 2800')),
    40: sittingCrow([38, 7], [0, 6]),
    // the fair
    30: blocksStall,
    31: blocksBack,
    32: ballStall,
    33: ballBack,
    34: raceStall,
    35: raceBack,
    36: catsStall,
    37: catsBack,
    // what a newcomer needs, where it is needed first
    20: event('How to walk', [8, 9], ...lesson('TIP_WALK')),
    21: event('How to talk', [10, 9], ...lesson('~interact~TIP_TALK')),
    22: event('How to strike', [12, 9], ...lesson('TIP_STRIKE', 0.4)),
    // from where the dummies stop whoever pushes them
    23: event(
      'How to jump',
      [16, 9],
      ...lesson('TIP_JUMP', 4, { needs: "$gameSelfSwitches.value([9, 22, 'A'])" }),
    ),
    24: event(
      'How to jump higher',
      [23, 9],
      ...lesson('TIP_JUMP_AGAIN', 1, { deed: '$gamePlayer.hasUsedDoubleJump()' }),
    ),
    25: event('How to dash', [34, 9], ...lesson('TIP_DASH', 4, { needs: hasRoomToDash })),
    60: event('In the hedge', [2, 9], ...hiddenCoins(60)),
    ...wallOfHollow(hollowWall, [1, 10]),
    71: event('Chest in the hollow', [1, 10], ...buriedChest({ type: 'consumables', idx: 1 })),
  },
})
