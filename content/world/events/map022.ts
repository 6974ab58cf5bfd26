import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  nodsOffWatched,
  onceThere,
  rematchBegins,
  rematchPage,
  toldOnce,
} from './bosses.ts'
import {
  balloon,
  type Commands,
  fadeMusic,
  findsSeen,
  give,
  lamp,
  moved,
  music,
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
import { event, map, page } from './records.ts'
import { twoStories } from './things.ts'

const heart: Boss = {
  ...bosses.heart,
  music: 'boss_devod',
  gate: switches.heartFights,
  waits: true,
}

const her = 2
const beaten = 5
const floor = 1056
const atCounter: [number, number] = [12, 10]
const isThere = '$gamePlayer.px > 620 && $gamePlayer.isGrounding()'

/** One of the two always stands on the field. */
const zozuzHelps = script('if (!$gameVozi.isRemove()) $gameVozi.startIceHeartFight()')
/** Whoever is alone has to be on the field and strike, too: then one good stroke is enough. */
const brittleAlone = script(`
  const ball = $gameMap.dynamicCharacters().find(body => body.battleObject()?.templateId() === 281)?.battleObject()
  if (ball && $gameVozi.isRemove()) ball.hp = Math.min(ball.hp, 25)`)

/** Where one stands to the left and to the right of her ice. */
const besideIce: [left: number, right: number] = [824, 1089]
/** Whoever stands in the middle as it closes, or ends a dash there, finds herself beside it. */
const nobodyInIce = script(`
  const ice = $gameMap.dynamicCharacters().find(body => body.characterName() === ';heart_frozen_ice')
  const [left, right] = ${JSON.stringify(besideIce)}
  if (ice && !ice.isDeath() && !$gamePlayer.isBodyAttacking() && ice.baseHitTest($gamePlayer))
    $gamePlayer.placeAt($gamePlayer.px < ice.px ? left : right, $gamePlayer.py)`)

const firstOrder: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  toldOnce(22001, [balloon(her, 1), story(22002)]),
  fadeMusic(1),
  beginFight(her, heart),
  zozuzHelps,
]

/** Somebody has asked for a spoon. */
const soldOut: Commands = [
  nodsOffWatched(beaten, her, floor, ';heart_asleep'),
  show(beaten, ';heart_standing'),
  story(22003),
  give({ type: 'consumables', idx: 4 }),
  remember('cg9'),
  findsSeen,
  story(22004),
  show(beaten, ';heart_nod'),
  setSwitch(switches.heartBeaten, true),
  setSwitch(switches.heartFights, false),
  music('ice_world'),
]

export const iceParlour = map({
  name: 'Ice Parlour',
  note: '<always_reset><ambient_light type:lower,r:0.86,g:0.88,b:1>',
  music: 'ice_world',
  events: {
    1: event(
      'A customer',
      [0, 0],
      ...onceThere(isThere, firstOrder),
      besideFight(her, heart, [
        [1, 22010],
        [0.95, 22014],
        [0.8, 22011],
        [0.6, 22012],
        [0.3, 22013],
      ]),
      page({ when: { switches: [switches.heartBeaten] } }),
      // her magic circle lies on the floor on which she has landed
      rematchBegins(her, heart, undefined, [zozuzHelps, wait(2)]),
    ),
    [her]: event(
      'Heart',
      atCounter,
      page({ image: ';heart_standing', facing: 'left' }),
      fightPage(heart, { beaten: soldOut }),
      page({ when: { switches: [switches.heartBeaten] } }),
      rematchPage(heart),
    ),
    3: event(
      'Door to the ridge',
      [1, 10],
      page({}, [moved(48), range({ tips: 'OUT' }), playSound('aopen3'), transfer(296, 37, 5, 'left')]),
      page({ when: { switches: [heart.gate] } }),
      awayInBossRoom,
    ),
    [beaten]: event(
      'Heart, beaten',
      atCounter,
      page({}),
      ...twoStories(';heart_nod', 22030, 'A', { facing: 'left', since: switches.heartBeaten }),
      page({ when: { switches: [switches.storyOver] } }),
      awayInBossRoom,
    ),
    6: event(
      'List of flavours',
      [5, 10],
      page({}, [range({ tips: 'READ' }), story(22020), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }, [range({ tips: 'READ' }), story(22021)]),
      page({ when: { switches: [heart.gate] } }),
      awayInBossRoom,
    ),
    7: event('Lamp', [6, 4], page({}, [lamp({ radius: 340, cycle: 160, swing: 10 })])),
    8: event('Lamp', [16, 4], page({}, [lamp({ radius: 340, cycle: 180, swing: 10 })])),
    9: event('Ice', [0, 0], page({ trigger: 'parallel' }, [nobodyInIce, brittleAlone])),
  },
})
