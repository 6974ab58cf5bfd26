import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import { drops, lamp, moved, numbers, range, script, story, transfer, wears } from './commands.ts'
import {
  bombCat,
  catBird,
  crawlingCloud,
  darkCloud,
  discLion,
  healingOwl,
  hornedCat,
} from './kinds/enemies.ts'
import { placed } from './kinds/kind.ts'
import {
  balloon,
  bigSpringMushroom,
  blueBalloon,
  bouncyCloud,
  coinHeap,
  gravityZone,
  hyperDashPoint,
  hyperJumpPoint,
  setOffCloud,
  strokeCloud,
  toggleCloud,
} from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  abilityStone,
  alone,
  chatsFrom,
  chest,
  companionCatchesUp,
  doorWithNotice,
  hiddenCoins,
  neighbour,
  saveBell,
  scene,
  travelStone,
  wallOfHollow,
} from './things.ts'

const mushroom = 3
const firstCat = 10
const words = { over: 4, aside: 5 }
const hollowWall = 40

const [bell, rest] = saveBell([15, 5])

export const clouds = map({
  name: 'Cloud Stairs',
  note: `<ambient_light type:lower,r:0.55,g:0.55,b:0.85,night>${overlays.farClouds}${overlays.nearClouds}`,
  music: 'skytop',
  background: 'wind',
  events: {
    1: event('Sign', [7, 25], page({}, [range({ tips: 'READ' }), story(14010)])),

    2: event(
      'Higher than eggs',
      [0, 0],
      ...scene('!$gameVozi.isRemove() && $gamePlayer.isGrounding()', [story(14001), chatsFrom(2)]),
    ),
    7: event('The Author', [4, 17], ...neighbour(';author', 14030, { facing: 'right' })),
    8: event('Warm pipe', [2, 2], page({}, [lamp({ radius: 300, night: true, cycle: 140, swing: 14 })])),
    9: event('Warm pipe', [9, 15], page({}, [lamp({ radius: 300, night: true, cycle: 170, swing: 14 })])),
    19: event('Lamp of the baths', [18, 3], page({}, [lamp({ radius: 340, night: true })])),

    // the big mushroom: up over the rungs, to the left, and on it
    [mushroom]: alone('Big mushroom', 14, 24, bigSpringMushroom),
    [words.over]: event('What to do with it', [14, 23], page({})),
    [words.aside]: event('How to begin anew', [11, 25], page({})),
    6: event(
      'Guide',
      [0, 0],
      page({ trigger: 'parallel' }, [
        script(
          `Utils.checkMushroomGuide(this.findEventById(${words.over}), this.findEventById(${words.aside}))`,
        ),
        // or Zozuz bombs him from below, and what is said of her bombs lies on this
        script(`this.findEventById(${firstCat}).battleObject()?.addBuff('unvisible_invincible', 2, 1)`),
      ]),
      page({ when: { switches: [switches.mushroomPassed] } }),
    ),

    // the first one has a floor to himself
    [firstCat]: alone('Horned cat', 11, 17, hornedCat),
    // above the chimney: who throws, and who is thrown at
    11: alone('Disc lion', 11, 11, discLion),
    12: alone('Bomb cat', 8, 11, bombCat),
    13: alone('Launch point', 6, 10, hyperJumpPoint),

    // clouds, each of its own mind
    20: alone('Bouncy cloud', 13, 10, bouncyCloud),
    21: alone('Cloud that comes and goes', 11, 9, toggleCloud),
    22: alone('Cloud that comes and goes', 8, 9, [toggleCloud, numbers('factorA', 1)]),
    23: alone('Cloud to strike', 4, 8, strokeCloud),
    24: alone('Cloud that sets off', 2, 11, [setOffCloud, numbers('factorB', [0, -2, 240, 560])]),
    29: alone('Cat bird', 5, 7, catBird),
    30: alone('Healing owl', 7, 7, healingOwl),

    // over the widest gap
    25: alone('Launch point', 9, 3, hyperDashPoint),
    26: alone('Balloon', 6, 6, balloon),
    27: alone('Balloon', 9, 5, blueBalloon),
    28: alone('Balloon', 12, 6, balloon),
    31: alone('Dark cloud', 8, 0, darkCloud),
    // along the ceiling, down the wall, and back over the floor
    32: alone('Crawling cloud', 7, 13, placed(crawlingCloud, { facing: 'right' })),

    // light air over the last ledge, and above it what nobody jumps to elsewhere
    33: alone('Light air', 16, 5, [gravityZone, moved(-48), numbers('factorB', [-0.24, -8]), wears(443)]),
    34: alone('Balloon with coins', 15, 0, [balloon, moved(20, -10), drops(4, 5)]),
    35: alone('Balloon with coins', 16, 0, [blueBalloon, moved(-20, -30), drops(4, 5)]),

    14: event('Ability stone', [1, 4], ...abilityStone(Stone.glide)),
    15: travelStone([14, 5], 14002),
    16: bell,
    17: rest,
    18: companionCatchesUp(),
    ...wallOfHollow(hollowWall, [13, 14]),
    41: event('Chest in the hollow', [14, 14], ...chest({ type: 'skillst' })),
    42: event('Chest in the fake hollow', [18, 17], ...chest({ type: 'skillst' })),
    43: event('Chest over the stone', [0, 1], ...chest({ type: 'ornaments', idx: 21 }, [48, 0])),
    44: event('Chest among clouds', [10, 7], ...chest({ type: 'joycoin' })),
    45: event('Chest at the foot', [1, 25], ...chest({ type: 'hpst', num: 2 })),
    46: alone('Coin heap', 18, 25, [coinHeap, moved(-30)]),
    47: alone('Coin heap', 14, 11, coinHeap),
    50: event('Door of the baths', [17, 5], ...doorWithNotice(14020, transfer(15, 3, 7, 'right'))),
    48: event('Behind the leaves', [4, 25], ...hiddenCoins(160)),
  },
})
