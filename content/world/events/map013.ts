import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  forTheFight,
  lingers,
  lingersNoMore,
  nodsOffWatched,
  onceThere,
  rematchBegins,
  rematchPage,
  settle,
  toldOnce,
} from './bosses.ts'
import {
  balloon,
  type Commands,
  depth,
  fadeMusic,
  give,
  lamp,
  moved,
  music,
  numbers,
  playSound,
  range,
  remember,
  script,
  setOwnSwitch,
  setSwitch,
  show,
  story,
  transfer,
  turn,
  wait,
  who,
} from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import { behindPeople } from './things.ts'

const marigold: Boss = {
  ...bosses.marigold,
  music: 'boss_battle_piebald_cat',
  gate: switches.marigoldFights,
}

const her = 2
const cushions = [3, 4, 5]
const beaten = 6
const bell: [number, number] = [17, 7]
const isThere = '$gamePlayer.px > 1180 && $gamePlayer.isGrounding()'

/** They aren't there until she calls them. */
const cushionsWait: Commands = [script(`for (const id of [${cushions}]) $gameMap.event(id).initToDeath()`)]

/** One last look at her: she begins at once. */
const theRent: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  toldOnce(13001, [balloon(her, 1), story(13002)]),
  fadeMusic(1),
  wait(60),
  beginFight(her, marigold),
  wait(1),
  cushionsWait,
  // by then she stands on the floor
  wait(1),
]

/** She nods off, and wakes up in a better mood. */
const shakenOut: Commands = [
  nodsOffWatched(beaten, her, 768, ';orange_cat_sleep'),
  show(beaten, ';orange_cat_stand'),
  story(13003),
  give({ type: 'stones', idx: Stone.wall }),
  give({ type: 'bell' }),
  remember('cg5'),
  settle(switches.marigoldBeaten, 13004),
  setSwitch(switches.marigoldFights, false),
  music('cave'),
]

/** One of her cushions, which she calls on the hardest difficulty. It goes so many steps each way. */
const clone = (x: number, steps: number) =>
  forTheFight('Cushion', [x, 7], marigold, switches.marigoldBeaten, [
    bosses.marigoldsClone,
    numbers('factorA', steps),
  ])

export const parlour = map({
  name: "Marigold's Parlour",
  note: `<always_reset><ambient_light type:lower,r:0.94,g:0.88,b:0.94>${overlays.dust}`,
  music: 'cave',
  events: {
    1: event(
      'The rent',
      [0, 0],
      ...onceThere(isThere, theRent),
      besideFight(her, marigold, [
        [0.75, 13011],
        [0.5, 13012],
        [0.25, 13013],
      ]),
      page({ when: { switches: [switches.marigoldBeaten] } }),
      rematchBegins(her, marigold, undefined, cushionsWait),
    ),
    [her]: event(
      'Marigold',
      bell,
      page({ image: ';orange_cat_loaf', facing: 'left' }, [moved(0, -84)]),
      fightPage(marigold, { settings: [depth(2.9)], beaten: shakenOut }),
      page({ when: { switches: [switches.marigoldBeaten] } }),
      rematchPage(marigold, { settings: [depth(2.9)] }),
    ),
    // named by the skill that calls them
    3: clone(5, 110),
    4: clone(12, 140),
    5: clone(19, 110),
    [beaten]: event(
      'Marigold, beaten',
      bell,
      ...lingers(';orange_cat_stand', 13030, switches.marigoldBeaten),
    ),

    7: event(
      'The bell',
      bell,
      page({ image: ';town_bell' }, [behindPeople]),
      page({ when: { switches: [switches.marigoldBeaten] } }),
      awayInBossRoom,
    ),
    8: event(
      'Door to the mine',
      [2, 7],
      page({}, [
        range({ tips: 'OUT' }),
        playSound('aopen3'),
        transfer(11, 57, 4, 'left'),
        lingersNoMore(13, beaten, switches.marigoldBeaten),
      ]),
      page({ when: { switches: [switches.marigoldFights] } }),
      awayInBossRoom,
    ),
    9: event(
      'Marks on the wall',
      [13, 7],
      page({}),
      page({ when: { switches: [switches.marigoldBeaten] } }, [
        range({ tips: 'LOOK' }),
        story(13020),
        setOwnSwitch('A', true),
      ]),
      page({ when: { switches: [switches.marigoldBeaten], ownSwitch: 'A' } }, [
        range({ tips: 'LOOK' }),
        story(13021),
      ]),
    ),

    20: event('Lantern', [4, 2], page({}, [lamp({ radius: 300, cycle: 150, swing: 12 })])),
    21: event('Lantern', [13, 2], page({}, [lamp({ radius: 300, cycle: 170, swing: 12 })])),
    22: event('Stove', [21, 6], page({}, [lamp({ radius: 330, cycle: 40, swing: 10 })])),
  },
})
