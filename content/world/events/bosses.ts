import type { PageRecord } from '../../../src/engine/model/records.ts'
import { switches } from '../switches.ts'
import {
  type Commands,
  completeTask,
  fadeMusic,
  findsSeen,
  jingle,
  type Kind,
  looksAt,
  music,
  numbers,
  script,
  setOwnSwitch,
  setSwitch,
  show,
  story,
  trigger,
  wait,
  when,
  who,
} from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { type EventSource, event, type PageOptions, page } from './records.ts'
import { afterRematch } from './rematches.ts'
import { neighbour } from './things.ts'

/** What the events of a fight have to know of a boss. */
export interface Boss extends Kind {
  music: string
  /** Turned on, it lets her begin. */
  gate: number
  /** Her behaviour stands still until its `start` is called. */
  waits?: true
  /** What she can't do yet when that is called, and for how many steps. */
  notYet?: readonly [skill: string, steps: number]
}

/** From where to where in pixels, if it isn't the whole map. */
type Arena = [left: number, right: number]

interface Fight {
  arena?: Arena
  /** The event that belongs to her, if she has one; and others, as her behaviour counts them. */
  helper?: number
  parts?: number[]
  /** What else her page sets. */
  settings?: Commands
  /** Where she stands, if not just on her tile: by `moved`. */
  stands?: Commands
  /** What follows when she is beaten, and only the heroine still stands. */
  beaten: Commands
}

const firstBell = (id: number, boss: Boss): Commands => [
  music(boss.music),
  script(`$gamePlayer.startRecordBossScore(); $gameMap.setBossEvent(${id})`),
]

const letGo = (id: number, { notYet }: Boss): Commands => [
  script(`const her = $gameMap.event(${id}); her.statemBehavior().start(her)`),
  notYet ? script(`$gameMap.event(${id}).setCD('${notYet[0]}', ${notYet[1]})`) : [],
]

/** Whoever nods off in the fight wakes up right before it, and has her strength back. */
export const deepBreath: Commands = [
  script('const tobrel = $gamePlayer.battleObject(); tobrel.addHp(tobrel.mhp); $gameTemp.requestAutoSave()'),
  wait(1),
]

/** The story lets her begin. `id`: her event. */
export const beginFight = (id: number, boss: Boss): Commands => [
  deepBreath,
  firstBell(id, boss),
  setSwitch(boss.gate, true),
  // by then she has her page
  boss.waits ? [wait(2), letGo(id, boss)] : [],
]

const fighting = (
  boss: Boss,
  { arena, helper, parts, settings = [], stands = [], beaten }: Fight,
): Commands => [
  // before she has a body: it is counted from her tile
  stands,
  boss,
  (arena ?? parts) ? numbers('factorB', (arena ?? parts)!) : [],
  helper ? numbers('factorA', helper) : [],
  settings,
  trigger('enableExecuteAfterDeath'),
  // who falls together with her has lost
  when('!$gamePlayer.isDeath()', [
    fadeMusic(1),
    script(`$gamePlayer.endRecordBossScore(${boss.template})`),
    beaten,
  ]),
]

/** Her page from the gate on. It comes after those on which she waits, and before those that follow the fight. */
export const fightPage = (boss: Boss, fight: Fight): PageRecord =>
  page(
    { when: { switches: [boss.gate] }, facing: 'left' },
    // the small map comes back
    fighting(boss, { ...fight, beaten: [fight.beaten, script('$gameMap.clearBossEvent()')] }),
  )

/** What she says in the fight, the largest share of her HP first. */
type Remarks = readonly [upToHp: number, story: number][]

/**
 * A page of another event, beside the fight: her remarks; and when the heroine comes back after she has lost, the fight
 * hasn't begun. `id`: the boss's event.
 */
export const besideFight = (id: number, { gate }: Boss, remarks: Remarks = []): PageRecord =>
  page({ trigger: 'parallel', when: { switches: [gate] } }, [
    when(
      '$gameMap.bossEvent()',
      [
        script(
          `const her = $gameMap.event(${id}); her.statemBehavior().remark?.(her, ${JSON.stringify(remarks)})`,
        ),
      ],
      [setSwitch(gate, false)],
    ),
  ])

/** As soon as she is there, by this script's answer, the story leads to the fight. `since`: a switch that comes first. */
export const onceThere = (isThere: string, leadsToFight: Commands, since?: number): PageRecord[] => {
  const switches: [number] | undefined = since === undefined ? undefined : [since]
  return [
    page({ trigger: 'parallel', when: { switches } }, [when(isThere, [setOwnSwitch('B', true)])]),
    page({ trigger: 'auto', when: { switches, ownSwitch: 'B' } }, [leadsToFight, setOwnSwitch('B', false)]),
  ]
}

/** The picture shows the room from wall to wall, so that nobody fights outside it; but no smaller than `least`. */
export const wholeRoom = (least = 0): Commands => [
  script(`
    const fromWallToWall = ($gameMap.scale() * $gameMap.screenTileX()) / $gameMap.width()
    const zoom = Math.max(${least}, fromWallToWall)
    if (Math.abs(zoom - $gameMap.scale()) > 0.001) {
      $gameMap.setScale(zoom)
      $gameMap.syncCamera()
    }`),
]

const inRoom: PageOptions = { when: { switches: [switches.bossRoom] } }
const secondInRoom: PageOptions = { when: { switches: [switches.bossRoom, switches.secondInRoom] } }

/** What only the story has isn't there in the boss room. */
export const awayInBossRoom = page(inRoom)
/** In the boss room, while the second who waits on this map fights. */
export const awayForNeighbour = page(secondInRoom)

/** `inRooms`: its pages in the boss room. */
const partOfFight =
  (inRooms: (list: Commands) => PageRecord[]) =>
  (name: string, place: [x: number, y: number], { gate }: Boss, over: number, list: Commands): EventSource =>
    event(
      name,
      place,
      page({}),
      page({ when: { switches: [gate] } }, list),
      page({ when: { switches: [over] } }),
      ...inRooms(list),
    )

/** Somebody or something that is there for the fight alone. `over`: the switch that ends it. */
export const forTheFight = partOfFight(list => [page(inRoom, list)])
/** The same where two bosses wait on one map: for the first of them, and for the second. */
export const forTheFirstFight = partOfFight(list => [page(inRoom, list), awayForNeighbour])
export const forTheSecondFight = partOfFight(list => [awayInBossRoom, page(secondInRoom, list)])

/** What somebody has let loose goes when the fight is over. */
export const goesToo = (...templates: number[]) =>
  script(
    `for (const body of $gameMap.dynamicCharacters()) if ([${templates}].includes(body.battleObject()?.templateId())) body.battleObject().hp = 0`,
  )

/** The words before a fight, with their `last` ones. Whoever has lost hears others when she comes again. */
export const toldOnce = (first: number, again: Commands, last: Commands = []): Commands => [
  when({ selfSwitchValid: true, selfSwitchCh: 'A' }, again, [story(first), last, setOwnSwitch('A', true)]),
]

/** Who is beaten is shown where she fell. Her own event has gone: another, `stand`, is her from then on. */
export const liesBeaten = (stand: number, boss: number, floor: number, image: string): Commands => [
  wait(70),
  script(
    `const [her, place] = [this.findEventById(${stand}), this.findEventById(${boss})]; her.placeAt(place.px, ${floor}); her.setDirection(place.px > $gamePlayer.px ? 4 : 6)`,
  ),
  show(stand, image),
]

/** The same, and she sleeps. */
export const nodsOff = (...beaten: Parameters<typeof liesBeaten>): Commands => [
  liesBeaten(...beaten),
  jingle('good_night'),
]

export const tobrelLooksAt = (id: number) => looksAt(who.tobrel, id)

/** As `nodsOff`, while Tobrel looks on. */
export const nodsOffWatched = (...sleep: Parameters<typeof nodsOff>): Commands => [
  nodsOff(...sleep),
  tobrelLooksAt(sleep[0]),
  wait(110),
]

/**
 * Pages of who stands where she fell, with something to say, until Tobrel has gone out: from then on she is in the square.
 * `since`: the switch of her defeat.
 */
export const lingers = (image: string, first: number, since: number): PageRecord[] => [
  ...neighbour(image, first, { since }),
  page({ when: { ownSwitch: 'B' } }),
  awayInBossRoom,
]

/** After the way out of the room in which she `lingers`, as event `stand`. */
export const lingersNoMore = (map: number, stand: number, since: number) =>
  script(`$gameSelfSwitches.set([${map}, ${stand}, 'B'], $gameSwitches.value(${since}))`)

/** From where she has slept, Zozuz comes along. */
export const zozuzComesAlong = (stand: number) =>
  script(
    `const her = this.findEventById(${stand}); $gameVozi.setRemove(false); $gameVozi.placeAt(her.px, her.py)`,
  )

/** Her last page: in the boss room she fights again, without a word. `turn`: the switch of who isn't the first there. */
export const rematchPage = (boss: Boss, fight: Omit<Fight, 'beaten'> = {}, turn?: number): PageRecord =>
  page(
    { when: { switches: [switches.bossRoom, turn] }, facing: 'left' },
    fighting(boss, { ...fight, beaten: afterRematch(boss.template) }),
  )

/** The last page of another event: in the boss room a fight begins with the arrival. `id`: the boss's event. */
export const rematchBegins = (id: number, boss: Boss, turn?: number, before: Commands = []): PageRecord =>
  page({ trigger: 'parallel', when: { switches: [switches.bossRoom, turn] } }, [
    when('!$gameMap.bossEvent()', [before, firstBell(id, boss), boss.waits ? letGo(id, boss) : []]),
  ])

// ---- Zozuz with her pan

export const firstZozuz: Boss = {
  ...bosses.firstZozuz,
  music: 'boss_battle_vozi',
  gate: switches.zozuzFights,
}

/** Under water, with her fan. */
export const seaZozuz: Boss = {
  ...bosses.seaZozuz,
  music: 'boss_battle_vozi',
  gate: switches.courtFight,
  waits: true,
}

/** One of the two below is settled. After the other as well, the way up is free; before, `other` tells where it is. */
export const settle = (which: number, other: number): Commands => [
  setSwitch(which, true),
  when(
    `$gameSwitches.value(${switches.courtSettled}) && $gameSwitches.value(${switches.marigoldBeaten})`,
    [setSwitch(switches.cloudsOpen, true), setSwitch(switches.leavesOverHole, false), completeTask(4)],
    [findsSeen, story(other)],
  ),
]

/** What covers her on the hardest difficulty. It must be event 6 of the map. `id`: her own event. */
export const zozuzShield = (id: number, place: [x: number, y: number]): EventSource =>
  forTheFight('Shield', place, firstZozuz, switches.zozuzJoined, [bosses.zozuzShield, numbers('factorA', id)])
