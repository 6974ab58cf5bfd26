import type { OpenedScene } from '../../../src/engine/model/interpreter/mapScripts.ts'
import type { PageRecord } from '../../../src/engine/model/records.ts'
import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import {
  type Commands,
  common,
  depth,
  effect,
  type Find,
  fadeOut,
  give,
  type Kind,
  type Lamp,
  lamp,
  moved,
  numbers,
  openSaves,
  openScene,
  path,
  playSound,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  setVariable,
  story,
  tip,
  wait,
  when,
  who,
} from './commands.ts'
import { cover, coverDecoration } from './kinds/parts.ts'
import * as kinds from './kinds/things.ts'
import { type EventSource, event, type PageOptions, page } from './records.ts'

// Pages of things that stand on many maps, and need more than their settings in `kinds/`.

/**
 * A film of the story book. The screen is dark before and after it, and there is no music: `fadeIn` and `music` follow.
 * The names of those who made it come last in the story, so only the picture box shows them like this.
 */
export const film = (scene: Extract<OpenedScene, `Scene_Story${string}` | 'Scene_StaffAgain'>): Commands => [
  fadeOut(40, true),
  script(`SceneManager.push(${scene})`),
  // what comes next waits until she is back
  wait(2),
  scene === 'Scene_Story2' ? setSwitch(switches.dodesFilmSeen, true) : [],
]

/** Pixels on the map. */
export const tile = 96
/** How far a lift's plate hangs above its anchor. */
const plateAbove = { short: 114, tall: 266 }

type Tiles = [x: number, y: number][]

const route = (tiles: Tiles, above: number) =>
  path(
    ...tiles.map(([x, y]): [number, number] => [
      Math.round((x + 0.5) * tile),
      Math.round((y + 1) * tile) + above,
    ]),
  )

/** Goes from tile to tile, fractions allowed, and round again. Who stands on it stands on those tiles' lower edges. */
export const lift = (...tiles: Tiles): PageRecord =>
  page({ image: ';moving_platform' }, [kinds.lift, route(tiles, plateAbove.short)])

/** The same, two tiles wide. */
export const tallLift = (...tiles: Tiles): PageRecord =>
  page({ image: ';moving_platform_upper' }, [kinds.tallLift, route(tiles, plateAbove.tall)])

interface Lesson {
  /** What must hold besides. */
  needs?: string
  /** Holds while she does it, where one of the keys alone does something else. */
  deed?: string
}

/**
 * Teaches something when she comes within so many tiles, until the player has done it once. `text`: as for `tip`. While
 * somebody speaks it is gone: it would lie on the words.
 */
export const lesson = (
  text: string,
  tiles = 1,
  { needs = 'true', deed }: Lesson = {},
): [PageRecord, PageRecord] => {
  const message = deed ? `~deed~${text}` : text
  const shown = text.slice(text.lastIndexOf('~') + 1)
  const isNear = `$gameMap.distancePixel($gamePlayer, this.findEventById(0)) < ${tiles * tile} && (${needs})`
  return [
    page({ trigger: 'parallel' }, [
      when(`$gameSystem.teach('${message}', !$gameMap.isEventBusy() && ${isNear}, ${deed ?? false})`, [
        setOwnSwitch('A', true),
      ]),
      when(`$gameMessage.isBusy() && $gameSystem.softGuide().message?.endsWith('${shown}')`, [
        script('$gameSystem.dropSoftGuide()'),
      ]),
    ]),
    page({ when: { ownSwitch: 'A' } }),
  ]
}

/** That Granny Brine has something new to teach is told by itself on the map after a chapter. Not now, then. */
export const newsWaits = script('$gameSystem.dropSoftGuide()')
export const newsComes = tip('STATIC_TEXT_ST_NEW', 'interact')

/** For `lesson`: she does the skill, or one whose name has it in it: the same while crouching, say. */
export const does = (skill: string) => `$gamePlayer.fightState._bodyAttacking.includes('${skill}')`

/** For `lesson`: she has the ability that it teaches. */
export const hasStone = (stone: keyof typeof Stone) => `$gamePlayer.actor().isStoneEquip(${Stone[stone]})`

export interface Neighbour {
  facing?: 'left' | 'right'
  /** Pixels beside the tile. */
  at?: [x: number, y: number]
  /** What makes a body of them. */
  settings?: Commands
  /** From how far they can be asked, as for `range`. */
  reach?: Parameters<typeof range>[0]
  /** Before and after each talk. */
  before?: Commands
  after?: Commands
  /** They come with this switch. */
  since?: number
  /** Or with both. */
  also?: number
}

/** Whoever comes to talk to somebody is seen, also by those who are smaller. */
const behindGuests = depth(2.5)

/** Somebody who stands there and can be asked; what they say follows. */
export const beginsTalk = ({ at, settings = [], reach, before = [] }: Neighbour): Commands => [
  behindGuests,
  settings,
  at ? moved(...at) : [],
  range({ tips: 'TALK', ...reach }),
  before,
]

/** Two pages: a story, and the next one whenever they are asked again. `letter`: the own switch between them. */
export function twoStories(
  image: string,
  first: number,
  letter: 'A' | 'B' | 'C',
  who: Neighbour,
): PageRecord[] {
  const { facing, after = [], since, also } = who
  const talks = beginsTalk(who)
  const when: PageOptions['when'] = since === undefined ? {} : { switches: [since, also] }
  return [
    page({ image, facing, when }, [...talks, story(first), setOwnSwitch(letter, true), after]),
    page({ image, facing, when: { ...when, ownSwitch: letter } }, [...talks, story(first + 1), after]),
  ]
}

/** The same thing tells something else once everybody has slept. */
export const byMorning = (night: number, morning: number): Commands => [
  when(`$gameSwitches.value(${switches.storyOver})`, [story(morning)], [story(night)]),
]

/** Has something to say, and the next story whenever they are asked again. */
export const neighbour = (image: string, first: number, who: Neighbour = {}): PageRecord[] => [
  ...(who.since === undefined ? [] : [page({})]),
  ...twoStories(image, first, 'A', who),
]

/** Whoever jumps in front of it is seen. */
export const behindPeople = depth(2)

/** Gives what is in it once. `reach`: from how far it opens, as for `range`. */
export const chest = (
  find: Find,
  [x, y]: [x: number, y: number] = [0, 0],
  reach: Parameters<typeof range>[0] = {},
): PageRecord[] => [
  page({ image: ';chest' }, [
    moved(x, y),
    behindPeople,
    range({ tips: 'OPEN', ...reach }),
    playSound('aopen3'),
    give(find),
  ]),
  page({ image: ';chest_open', when: { ownSwitch: 'A' } }, [moved(x, y), behindPeople]),
]

/** In the ground: it doesn't open to who stands above it. */
export const buriedChest = (find: Find): PageRecord[] => chest(find, [0, 0], { top: 0 })

/** Teaches her a move: one of `src/statem/player/stones.ts`. */
export const abilityStone = (idx: number): PageRecord[] => [
  page({ image: ';ability_stone' }, [behindPeople, range({ tips: 'TAKE' }), give({ type: 'stones', idx })]),
  page({ when: { ownSwitch: 'A' } }),
]

/** Nothing shows them: they are for whoever looks there. */
export const hiddenCoins = (coins: number): PageRecord[] => [
  page({}, [range({ tips: 'LOOK', left: 0, right: 0 }), give({ coins })]),
  page({ when: { ownSwitch: 'A' } }),
]

/** Whoever has read what hangs on it goes in. `inside`: a transfer; `stands`: by `moved`. */
export const doorWithNotice = (
  notice: number,
  inside: Commands[number],
  stands: Commands[number] = moved(48),
): PageRecord[] => [
  page({}, [stands, range({ tips: 'READ' }), story(notice), setOwnSwitch('A', true)]),
  page({ when: { ownSwitch: 'A' } }, [stands, range({ tips: 'IN' }), playSound('aopen3'), inside]),
]

/** Nothing but what its settings make of it: an enemy, a trap, a platform. */
export const alone = (name: string, x: number, y: number, settings: Kind | Commands): EventSource =>
  event(name, [x, y], page({}, 'behavior' in settings ? [settings] : settings))

const sleeper = 99

/**
 * The wall of a hollow, so many tiles wide, its place in the middle. It falls to her strokes for good, and with it the
 * sketch's layer that follows it, and the snail that sleeps on it wherever a wall is none: event 99.
 */
export const wallOfHollow = (
  id: number,
  place: [x: number, y: number],
  width = 1,
): Record<number, EventSource> => {
  const aside = (width * tile) / 2
  const wall = `this.findEventById(${id})`
  return {
    [id]: event('Wall of the hollow', place, page({}, [cover, numbers('factorB', [aside, tile, aside, 0])])),
    [sleeper]: event(
      'Snail',
      place,
      page({ image: ';sleeping_snail', trigger: 'parallel' }, [
        coverDecoration,
        numbers('factorA', id),
        moved(0, -30),
        depth(6),
        // it fades away first
        when(`${wall}.isDeath()`, [wait(30), setOwnSwitch('A', true)]),
      ]),
      page({ trigger: 'parallel', when: { ownSwitch: 'A' } }, [
        when(`!${wall}.isDeath()`, [script(`${wall}.initToDeath()`)]),
      ]),
    ),
  }
}

/** Its ring of light would hide who talks there, and go on for ever round who is whole. */
const needsRest =
  '!$gameMap.isEventBusy() && ($gamePlayer.battleObject().hp < $gamePlayer.battleObject().mhp || $gamePlayer._matrixCrystalDisable)'
const isSafe = "$gamePlayer.battleObject().addBuff('unvisible_invincible', 4)"
/** From wherever it can be rung: half of the bell, of her, and a step between them. */
const besideBell = 1.26 * tile

/**
 * Where the game can be saved, and saves itself whenever she comes; it does good to whoever stands there, and nothing
 * strikes her. Two events.
 */
export function saveBell(place: [x: number, y: number]): [bell: EventSource, rest: EventSource] {
  const distance = `Math.hypot($gamePlayer.px - ${(place[0] + 0.5) * tile}, $gamePlayer.py - ${(place[1] + 1) * tile})`
  const isThere = `${distance} < ${besideBell}`
  return [
    event(
      'Save bell',
      place,
      page({ image: ';save_bell' }, [
        behindPeople,
        range({ tips: 'REST' }),
        script("$gameSystem.setGuideCompleted('rest')"),
        openSaves(),
      ]),
    ),
    event(
      'Rest at the bell',
      place,
      page({ trigger: 'parallel' }, [
        when(isThere, [script('$gameTemp.requestAutoSave()'), setOwnSwitch('A', true)]),
      ]),
      page({ trigger: 'parallel', when: { ownSwitch: 'A' } }, [
        when(isThere, [script(isSafe)]),
        when(`${isThere} && ${needsRest}`, [script('$gamePlayer.savePointRecover()')]),
        when(`${distance} > ${4 * tile}`, [setOwnSwitch('A', false)]),
      ]),
    ),
  ]
}

/** What Zozuz thinks of going home now. */
const notNow = 117

/** Two tiles above the ground for the game's lists, though it stands there as any stone. She remarks on it once. */
export const travelStone = ([x, y]: [x: number, y: number], remark: number): EventSource => {
  const stands = [moved(0, 2 * tile), behindPeople, range({ tips: 'LOOK' })]
  const travel = when(
    `$gameSwitches.value(${switches.barrier}) && !$gameSwitches.value(${switches.storyOver})`,
    [common(notNow)],
    [openScene('Scene_Transport')],
  )
  return {
    ...event(
      'Travel stone',
      [x, y - 2],
      // whoever reads on once too often shouldn't be off to the first place of the list
      page({ image: ';travel_stone' }, [stands, story(remark), setOwnSwitch('A', true), wait(30), travel]),
      page({ image: ';travel_stone', when: { ownSwitch: 'A' } }, [stands, travel]),
    ),
    note: '<transport>',
  }
}

/** Light round a place, in tiles, fractions allowed. */
export const lightAt = (name: string, x: number, y: number, settings: Lamp): EventSource =>
  event(
    name,
    [Math.floor(x), Math.floor(y)],
    page({}, [moved((x % 1) * tile - tile / 2, (y % 1) * tile - tile / 2), lamp(settings)]),
  )

/** What Miss Margin wants to know: how many crows sit about. */
export const crowCount = 14

/** Sits there until she comes near. `beside`: pixels from the tile. */
export const sittingCrow = (place: [x: number, y: number], beside: [x: number, y: number] = [0, 0]) =>
  event(
    'Crow',
    place,
    page({ trigger: 'parallel' }, [
      kinds.sittingCrow,
      moved(...beside),
      when(
        `$gamePlayer.actor().hasTask(${crowCount}) && this.findEventById(0).statemBehavior().state === 1`,
        [
          when(
            { selfSwitchValid: true, selfSwitchCh: 'A' },
            [],
            [
              script(`$gamePlayer.actor().triggerTask('event_death', ${kinds.sittingCrow.template})`),
              setOwnSwitch('A', true),
            ],
          ),
        ],
      ),
    ]),
  )

/** Wanders by night in a box: pixels from its tile. */
export const firefly = (box: [left: number, top: number, right: number, bottom: number]): PageRecord =>
  page({}, [kinds.firefly, numbers('factorB', box), lamp({ radius: 70, night: true, upper: true })])

/** Plays once, as soon as this script's answer is yes and the heroine stands somewhere. `inAir`: also while she jumps. */
export const scene = (begins: string, list: Commands, { inAir = false } = {}): PageRecord[] => [
  page({ trigger: 'parallel' }, [
    when(inAir ? begins : `(${begins}) && $gamePlayer.isGrounding()`, [setOwnSwitch('A', true)]),
  ]),
  page({ trigger: 'auto', when: { ownSwitch: 'A' } }, [
    // who fell before its end comes again from somewhere else
    when(begins, [list, setOwnSwitch('B', true)], [setOwnSwitch('A', false)]),
  ]),
  page({ when: { ownSwitch: 'B' } }),
]

const blur = (strength: number) =>
  script(`$gameMap.modifyFilter('BlurFilter', 'renderer', false, 'strength', ${strength})`)

/** Where they have just closed, or somewhere else. */
export const opensHerEyes: Commands = [
  script("$gameMap.addFilter('BlurFilter', 'renderer')"),
  ...[9, 9, 7, 8, 5, 6, 3, 2, 1].flatMap(strength => [blur(strength), wait(9)]),
  script("$gameMap.removeFilter('BlurFilter', 'renderer')"),
]

const storyStage = 6

/** What Zozuz says by the way: the further the story has come, from 1 to 5, the more she knows. */
export const chatsFrom = (stage: number): Commands =>
  when(`$gameVariables.value(${storyStage}) < ${stage}`, [setVariable(storyStage, stage)])

/** For places where she goes ways that Zozuz can't: whoever has been left behind turns up beside her. */
export const companionCatchesUp = (): EventSource => {
  const isFree = '!$gameVozi.isRemove() && !$gameVozi.isMiniGameState()'
  const isWanted = `${isFree} && !$gameVozi._isStopAI && $gameVozi.lifeMode() === 0`
  const isLeft = `${isWanted} && $gameVozi.pixelDistanceToPlayer() > ($gameVozi.hasFoundWay() ? 1000 : 420)`
  return event(
    'Zozuz catches up',
    [0, 0],
    page({ trigger: 'parallel', when: { switches: [switches.zozuzJoined] } }, [
      wait(60),
      when(isLeft, [wait(120), when(isLeft, [setOwnSwitch('A', true)])]),
    ]),
    page({ trigger: 'parallel', when: { ownSwitch: 'A' } }, [
      when('$gamePlayer.isGrounding()', [
        script('$gameVozi.adjustPlayerTransfer(0); $gameVozi.nonFollowUpTransfer(6, 0, 0)'),
        effect(who.zozuz, 401),
        setOwnSwitch('A', false),
      ]),
    ]),
  )
}
