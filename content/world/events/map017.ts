import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  forTheFight,
  goesToo,
  onceThere,
  rematchBegins,
  rematchPage,
  toldOnce,
} from './bosses.ts'
import {
  type Commands,
  completeTask,
  depth,
  erase,
  fadeMusic,
  give,
  jingle,
  lamp,
  music,
  numbers,
  playSound,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  shake,
  shines,
  story,
  transfer,
  turn,
  wait,
  when,
  who,
} from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { event, map, page } from './records.ts'

const theWall: Boss = {
  ...bosses.wallsEye,
  music: 'boss_plague_wall',
  gate: switches.wallFights,
}

/** Their events. Zozuz knows the eye by its number. */
const part = { wall: 21, eye: 22, sprouts: 23, horns: 24, front: 25, lamp: 26, pillar: 27, pile: 28 } as const
const remains = 29

/** Pixels. It comes from beyond the edge, and the eye goes up and down between two heights. */
const wallAt = 1560
const eyeBetween = [1080, 870] as const

/** Its template, and its place: it grows on a street lamp, and sends Zozuz's bombs back. */
const flowerOnLamp = 126
const flowerAt = [584, 796] as const
/** Template of a bomb, and what she says once the flower has sent one back. */
const dumpling = 37
const complaint = 281
/** Templates of what the eye has sent out: a ball, and its halves. */
const balls = [124, 125]
const rats = 118

/** Tiles. */
const streetLamps = [6, 14] as const

const comes: [number, number] = [22, 11]

const isThere = '$gamePlayer.px > 1060 && $gamePlayer.isGrounding()'

const behavior = (id: number) => `$gameMap.event(${id}).statemBehavior()`

const onMap = (template: number) =>
  `$gameMap.dynamicCharacters().find(body => body.battleObject()?.templateId() === ${template})`

/** Zozuz says it as soon as Tobrel is near enough to hear it. */
const complains: Commands = [
  when(`${onMap(flowerOnLamp)}?._state === 0`, [
    when(`${onMap(dumpling)}?._vx < 0`, [setOwnSwitch('A', true)]),
    when({ selfSwitchValid: true, selfSwitchCh: 'A' }, [
      script(`$gameVozi.triggerUniqueFloatMessage(${complaint})`),
    ]),
  ]),
]

/** First it slides in; as soon as it stands, all of it wakes up. */
const awakes: Commands = [
  when(
    `${behavior(part.wall)}.movingComplete`,
    [
      when(`!${behavior(part.eye)}.isStarted`, [
        script(`${behavior(part.eye)}.isStarted = ${behavior(part.lamp)}.isStarted = true`),
        script('if (!$gameVozi.isRemove()) $gameVozi.startWallFight()'),
        script(
          `const flower = create('Game_WallPurpleFlower'); flower.placeAt(${flowerAt}); flower.setBossEventId(${part.eye}); $gameMap.createCharacter(flower)`,
        ),
      ]),
    ],
    [script(`${behavior(part.wall)}.startMoving = true`)],
  ),
  complains,
  when(`$gameMap.event(${part.eye}).isDeath()`, [script('$gameVozi.endWallFight()')]),
]

const begins: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  fadeMusic(1),
  playSound('Earthquake3'),
  shake(2, 18, 50, true),
  toldOnce(17001, [story(17002)]),
  beginFight(part.eye, theWall),
]

const beaten: Commands = [
  goesToo(flowerOnLamp, rats, ...balls),
  setSwitch(switches.wallBeaten, true),
  setSwitch(switches.wallFights, false),
  // wherever she stands, everybody watches it begin to sink
  script(`$gameMap.setDisplayControlPos($gameMap.furthestX(), $gameMap.displayY(), 60, 'easeOutCubic')`),
  wait(240),
  script('$gameMap.clearDisplayControllPos()'),
]

/** It was the first one in the old town to nod off. */
const hasSunk: Commands = [
  wait(30),
  jingle('good_night'),
  wait(110),
  story(17003),
  give({ type: 'stones', idx: Stone.upDash }),
  give({ type: 'bell' }),
  completeTask(6),
  setOwnSwitch('B', true),
]

/** A part of the wall, there as long as it fights. */
const piece = (name: string, settings: Commands, place: [number, number] = comes) =>
  forTheFight(name, place, theWall, switches.wallBeaten, settings)

const eye: Commands = [
  numbers('factorA', part.wall),
  numbers('factorB', [part.pillar, ...eyeBetween]),
  depth(2.2),
  lamp({ radius: 240, cycle: 120, swing: 12, glow: 0.2 }),
]

export const townWall = map({
  name: 'The Wall',
  note: '<always_reset><ambient_light type:lower,r:0.74,g:0.68,b:0.9>',
  music: 'lost_world_inner',
  events: {
    1: event(
      'The wall comes',
      [0, 0],
      ...onceThere(isThere, begins),
      besideFight(part.eye, theWall),
      // from then on one hears it
      page({ trigger: 'parallel', when: { switches: [switches.wallBeaten] } }, [
        music('lost_world_degenerate'),
        erase(),
      ]),
      rematchBegins(part.eye, theWall),
    ),
    2: event(
      'It wakes up',
      [0, 0],
      page({}),
      page({ trigger: 'parallel', when: { switches: [theWall.gate] } }, awakes),
      page({ when: { switches: [switches.wallBeaten] } }),
      page({ trigger: 'parallel', when: { switches: [switches.bossRoom] } }, awakes),
    ),
    3: event(
      'Door to the street',
      [2, 11],
      page({}, [range({ tips: 'OUT' }), playSound('aopen3'), transfer(16, 38, 9, 'left')]),
      page({ when: { switches: [theWall.gate] } }),
      awayInBossRoom,
    ),
    4: event(
      'Door to the tower',
      [17, 11],
      page({}),
      page({ when: { switches: [switches.wallBeaten] } }, [
        range({ tips: 'READ' }),
        story(17010),
        setOwnSwitch('A', true),
      ]),
      page({ when: { switches: [switches.wallBeaten], ownSwitch: 'A' } }, [
        range({ tips: 'IN' }),
        playSound('aopen3'),
        transfer(182, 1, 34, 'right'),
      ]),
      awayInBossRoom,
    ),
    [part.wall]: piece('The wall', [
      bosses.stoneWall,
      depth(1.5),
      numbers('factorA', wallAt),
      numbers('factorB', [part.eye]),
    ]),
    [part.eye]: event(
      'Its eye',
      [22, 9],
      page({}),
      fightPage(theWall, { settings: eye, beaten }),
      page({ when: { switches: [switches.wallBeaten] } }),
      rematchPage(theWall, { settings: eye }),
    ),
    [part.sprouts]: piece('Behind the eye', [bosses.wallSprouts, numbers('factorA', part.eye), depth(2.1)]),
    [part.horns]: piece('Its horns', [bosses.wallHorns, numbers('factorA', part.wall), depth(2.4)]),
    [part.front]: piece('Its front', [bosses.wallFront, numbers('factorA', part.wall)]),
    [part.lamp]: piece(
      'Lamp on legs',
      [
        bosses.walkingLamp,
        numbers('factorA', part.pillar),
        numbers('factorB', [part.eye, 240, 406, 60]),
        lamp({ radius: 260 }),
      ],
      [7, 11],
    ),
    [part.pillar]: piece('Its light', [bosses.lightPillar, shines()], [7, 10]),
    [part.pile]: piece('Flower that bites', [bosses.flowerPile, numbers('factorA', 88)], [8, 11]),
    ...Object.fromEntries(
      streetLamps.map((x, i) => [
        40 + i,
        event('Street lamp', [x, 9], page({}, [lamp({ radius: 330, cycle: 170 + 20 * i, swing: 14 })])),
      ]),
    ),
    [remains]: event(
      'What is left',
      comes,
      page({}),
      page({ when: { switches: [switches.wallBeaten] } }, [
        bosses.wallRemains,
        depth(1.5),
        numbers('factorA', 405),
        numbers('factorB', [part.wall]),
      ]),
      page({ trigger: 'auto', when: { ownSwitch: 'A' } }, hasSunk),
      page({ when: { ownSwitch: 'B' } }),
      awayInBossRoom,
    ),
  },
})
