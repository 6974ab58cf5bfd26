import { expect, test } from 'vitest'
import {
  $gameMap,
  $gamePlayer,
  $gameScreen,
  $gameSwitches,
  $gameVariables,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import { travelTo } from '../../../src/map/worldgrid/journey.ts'
import { getCurrentThumbnailCell, getThumbnailCell, taskCell } from '../../../src/map/worldgrid/places.ts'
import { pointerCell } from '../../../src/map/worldgrid/wayToTask.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { switches } from '../switches.ts'
import { StoryWalk } from './testing/StoryWalk.ts'

const isOn = (id: number) => () => $gameSwitches.value(id)
const chatter = 6
const ending = 27

/** One fight of the story, and what lies round it. */
interface Chapter {
  /** From here she goes, and comes again after she has lost. */
  from: number
  /** To the fight. */
  way(she: StoryWalk): void
  /** What she does there to begin it. */
  begin?(she: StoryWalk): void
  won: number
  /** If there is more to it than blows. */
  fight?(she: StoryWalk): void
  /** Zozuz is somewhere else then. */
  isAlone?: true
  /** On to where the next one begins. */
  onwards?(she: StoryWalk): void
  /** What has come of it: her task, her bells, what Zozuz talks about; and what is heard, unless the next one begins. */
  leaves: [task: number, bells: number, chatter: number, music?: string]
}

const [square, lane, camp] = [5, 6, 339]

/** Once its floor has gone, a step down from the door. */
function toHall(she: StoryWalk): void {
  if ($gameMap.mapId() === 18) return
  she.through(56, 18)
  she.goTo(6, 8)
}

/** Down the garden, and too far from the fountain. */
function intoMirror(she: StoryWalk): void {
  she.goTo(35, 10)
  she.until(isOn(switches.dreamFolds))
  she.goTo(30, 10)
  she.untilMap(20)
}

function toMeasuringRoom(she: StoryWalk): void {
  if ($gameMap.mapId() !== 304) she.through(57, 304)
  she.goTo(10, 9)
}

function toLanding(she: StoryWalk): void {
  if ($gameMap.mapId() === 349) return
  she.over(23, 15, 'right', 342)
  if (!$gameSwitches.value(switches.zozuzGotUp)) {
    she.goTo(32, 6)
    she.strikeDown([30, 31], isOn(switches.zozuzGotUp))
  }
  she.through(34, 349)
  if ($gameSwitches.value(switches.firstIsSettled)) return
  she.goTo(7, 13)
  she.untilMap(326)
  she.until(isOn(switches.blocksFall))
  she.strikeDown([2], isOn(switches.firstIsSettled))
}

function toDode(she: StoryWalk): void {
  toLanding(she)
  she.through(6, 348)
}

const wakeDode = (she: StoryWalk) => she.walk('right', isOn(switches.dodeFights))

/** Who goes back to the camp from one of the last three begins with the first of them again. */
function toSuvika(she: StoryWalk): void {
  if ($gameMap.mapId() === 350) return
  if (!$gameSwitches.value(switches.dodeAsleep)) {
    toDode(she)
    wakeDode(she)
    she.beat(isOn(switches.dodeAsleep))
  }
  if ($gameMap.mapId() !== 349) she.through(5, 349)
  she.through(7, 350)
  she.goTo(7, 11)
}

/** Three memories, and what is left of her. */
function unpick(she: StoryWalk): void {
  she.until(() => $gameMap.bossEvent() !== undefined)
  for (const memory of [359, 360, 361]) {
    she.beat(() => $gameMap.mapId() === memory)
    she.wanderTo(350)
  }
  she.beat(isOn(switches.suvikaSits))
}

const chapters: Chapter[] = [
  {
    from: lane,
    way: she => {
      she.over(23, 10, 'right', 7)
      she.goTo(44, 10)
    },
    won: switches.zozuzJoined,
    leaves: [4, 0, 1, 'black_forest'],
    onwards: she => {
      she.over(1, 10, 'left', lane)
      she.over(1, 10, 'left', square)
      she.over(1, 10, 'left', 9)
      she.over(30, 9, 'down', 4)
      she.over(19, 21, 'right', 11)
    },
  },
  {
    from: 11,
    way: she => {
      she.through(30, 13)
      she.goTo(14, 8)
    },
    won: switches.marigoldBeaten,
    leaves: [4, 1, 1, 'cave'],
    onwards: she => {
      she.through(8, 11)
      she.over(1, 10, 'left', 4)
      she.over(10, 1, 'jump', 9)
      she.over(4, 10, 'down', 3)
      // as the frogs sing it
      for (const shell of [1, 3, 2, 4, 3, 1]) {
        $gameMap.event(33 + shell)!.beHit(false, 0, $gamePlayer)
        she.play.step(2)
      }
      she.until(isOn(switches.pondGate))
    },
  },
  {
    from: 3,
    way: she => she.through(19, 10),
    won: switches.courtSettled,
    leaves: [5, 2, 1, 'lake'],
    onwards: she => {
      she.through(4, 3)
      she.over(24, 3, 'jump', 9)
      she.over(39, 10, 'right', square)
      she.over(27, 10, 'right', lane)
      she.over(23, 10, 'right', 7)
      she.over(29.5, 2, 'jump', 14)
    },
  },
  {
    from: 14,
    way: she => {
      she.through(50, 15)
      she.goTo(12, 8)
    },
    won: switches.volmiraBeaten,
    leaves: [6, 3, 2, 'black_forest'],
    onwards: she => {
      she.through(8, 14)
      she.over(7, 26, 'right', 7)
      she.over(59, 10, 'right', 16)
    },
  },
  {
    from: 16,
    way: she => {
      she.through(34, 17)
      she.goTo(13, 12)
    },
    won: switches.wallBeaten,
    fight: she => {
      she.beat(isOn(switches.wallBeaten))
      // it waits with sinking until somebody sees it
      she.through(3, 16)
      she.through(34, 17)
      she.until(() => $gamePlayer.actor().isTaskCompleted(6))
      she.listen()
    },
    leaves: [7, 4, 2, 'lost_world_degenerate'],
    onwards: she => {
      she.through(3, 16)
      she.through(34, 17)
      she.through(4, 182)
      she.through(57, 17)
      she.through(4, 182)
      she.goTo(11, 21)
    },
  },
  {
    from: 182,
    way: she => {
      she.through(56, 18)
      she.goTo(8, 7)
    },
    won: switches.durodBeaten,
    leaves: [7, 4, 3],
  },
  { from: 182, way: toHall, won: switches.butlerBeaten, leaves: [7, 4, 3] },
  {
    from: 182,
    way: toHall,
    won: switches.countBeaten,
    leaves: [8, 5, 3, ''],
    onwards: she => she.untilMap(196),
  },
  {
    from: 196,
    way: she => {
      intoMirror(she)
      she.goTo(9, 9)
    },
    won: switches.otherSelfBeaten,
    leaves: [8, 5, 3, 'memory'],
    isAlone: true,
  },
  {
    from: 196,
    way: she => {
      intoMirror(she)
      she.goTo(7, 9)
    },
    won: switches.nightmareBeaten,
    leaves: [9, 5, 4, 'laboratory'],
  },
  { from: 21, way: toMeasuringRoom, won: switches.dollBeaten, leaves: [9, 5, 4] },
  {
    from: 21,
    way: toMeasuringRoom,
    won: switches.dizoBeaten,
    leaves: [9, 5, 4, 'laboratory'],
    onwards: she => {
      she.use(3, () => $gamePlayer.actor().isTaskCompleted(9))
      she.through(6, 21)
      she.through(7, 296)
      she.through(30, 21)
      she.through(7, 296)
      she.use(13, isOn(switches.refuge))
    },
  },
  {
    from: 296,
    way: she => {
      she.through(31, 22)
      she.goTo(7, 10)
    },
    won: switches.heartBeaten,
    leaves: [10, 5, 4, 'ice_world'],
    onwards: she => {
      she.through(3, 296)
      she.through(36, 182)
      she.through(5, camp)
    },
  },
  {
    from: camp,
    way: toDode,
    begin: wakeDode,
    won: switches.dodeAsleep,
    leaves: [10, 5, 5, 'before_black_death'],
    isAlone: true,
    onwards: she => {
      she.through(5, 349)
      she.through(11, 342)
      she.through(34, 349)
    },
  },
  {
    from: camp,
    way: toSuvika,
    won: switches.suvikaSits,
    fight: unpick,
    leaves: [10, 5, 5, 'suvika'],
    isAlone: true,
  },
  {
    from: camp,
    way: she => {
      toSuvika(she)
      if (!$gameSwitches.value(switches.suvikaSits)) unpick(she)
      she.through(5, 349)
      she.through(8, 358)
      she.goTo(7, 11)
    },
    won: switches.storyOver,
    fight: she => {
      she.beat(() => ($gameMap.event(3) as Game_Event).triggerRange !== null)
      she.through(3, 361)
      she.strikeDown([3], isOn(switches.rabbitIsFree))
      she.through(9, 358)
      she.beat(isOn(switches.storyOver))
    },
    leaves: [0, 5, 5, 'memory'],
  },
]

/** From the sheet of the map that she is on, the balloon of her task can be followed. */
function mapShowsWay(): boolean {
  const [here, there] = [getCurrentThumbnailCell(), taskCell($gamePlayer.actor().tasks()[0]!)]
  return here !== undefined && there !== undefined && pointerCell(here, there) !== null
}

/** By the stone in the square, after a night at home. */
function travelFromLane(she: StoryWalk, map: number): void {
  she.over(1, 10, 'left', square)
  travel(she, map)
}

function travel(she: StoryWalk, map: number): void {
  she.use(10, () => travelTo(getThumbnailCell(0, 0, map)!.regionId))
  she.untilMap(map)
}

test.each([
  ['who loses every fight twice, and is glad of each save', true],
  ['who never loses', false],
])('from a new game to the morning after: %s', async (_, stumbles) => {
  const she = await StoryWalk.begin()
  const isMet = () => $gameMap.bossEvent() !== undefined && !$gameMap.isEventBusy()
  she.until(isOn(switches.eveningBegan))
  she.over(39, 10, 'right', square)
  she.goTo(16, 9)
  she.until(isOn(switches.knowsSquare))
  she.over(27, 10, 'right', lane)
  she.goTo(9, 10)
  she.until(isOn(switches.knowsWhoTookTheBells))

  for (const { from, way, begin, won, fight, leaves, isAlone, onwards } of chapters) {
    const meets = () => {
      begin?.(she)
      she.until(isMet)
    }
    expect([won, mapShowsWay()]).toEqual([won, true])
    way(she)
    meets()
    if (stumbles) {
      she.play.step(100)
      await she.tryAgain()
      meets()
      await she.sleepOverIt()
      she.play.step(60)
      she.fall()
      expect([from, $gameMap.mapId()]).toEqual([from, [296, camp].includes(from) ? from : lane])
      if (from !== $gameMap.mapId()) travelFromLane(she, from)
      await she.sleepOverIt()
      way(she)
      meets()
    }
    if (fight) fight(she)
    else she.beat(isOn(won))
    const [task = 0] = $gamePlayer.actor().tasks()
    const music = she.play.game.ports.sound.saveBgm().name
    const left = [task, $gamePlayer.actor().bellNum(), $gameVariables.value(chatter), music]
    expect([won, ...left.slice(0, leaves.length)]).toEqual([won, ...leaves])
    const isLongNight =
      $gameSwitches.value(switches.volmiraBeaten) && !$gameSwitches.value(switches.nightmareBeaten)
    expect([$gameMap.isNight(), $gameVozi.isRemove()]).toEqual([isLongNight, isAlone ?? false])
    if (stumbles) await she.sleepOverIt()
    onwards?.(she)
    // too soon for the stone there
    if (stumbles && won === switches.countBeaten) {
      she.fall()
      travelFromLane(she, 182)
      toHall(she)
      she.untilMap(196)
      expect([$gameVozi.isTobrelMode(), $gameVozi.isRemove()]).toEqual([true, false])
    }
  }
  she.play.step(60)
  expect([
    $gameVariables.value(ending),
    $gameMap.mapId(),
    $gameScreen.brightness(),
    $gameVozi.isRemove(),
  ]).toEqual([1, 196, 255, false])
  await she.tryAgain()
  expect([$gameSwitches.value(switches.storyOver), $gameMap.mapId()]).toEqual([true, 196])
  // play goes on, and all ways are open
  she.through(8, square)
  travel(she, camp)
  she.through(3, 182)
})
