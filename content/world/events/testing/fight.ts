import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { GrowthLine } from '../../../../src/statem/player/Growth.ts'
import { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../../tools/play/PlayScript.ts'
import { switches } from '../../switches.ts'
import type { Player } from './Player.ts'

export type PlayerClass = new (play: HeadlessGame, boss: Game_Event, reaction: number) => Player

export interface Room {
  map: number
  /** The boss's event. */
  boss?: number
  /** Switches that choose who fights, where several do. */
  choice?: readonly number[]
  careful: PlayerClass
  careless: PlayerClass
  /** Brings it to where one more blow is the last, if that takes more than blows at her. */
  nearsEnd?: () => void
  /** Zozuz has something to do in this fight. */
  withZozuz?: true
  /** Who doesn't fall, however beaten she is. */
  isBeaten?(boss: Game_Event): boolean
  /** What there is to do where she is sent in the midst of it, before she can come back. */
  elsewhere?(play: HeadlessGame): void
  /** Without it, she is tried as in the rematch hall, by a heroine who has learnt nothing yet. */
  story?: Story
}

/** How she is met for the first time. */
export interface Story {
  /** Where Tobrel stands when it begins, in tiles. */
  place: [map: number, x: number, y: number]
  /** The task of the story: the farther, the stronger are she and her enemies. In the snow it is 10. */
  beat: Beat
  /** Switches that are on by then, besides those that make enemies stronger. */
  on?: readonly number[]
  /** Zozuz comes in with her. */
  withZozuz?: true
  /** It begins when Tobrel comes near: on the right. */
  comesNear?: true
}

export interface Fight {
  play: HeadlessGame
  boss: Game_Event
}

export interface Result {
  isWon: boolean
  seconds: number
}

/** What an ordinary player has learnt by then: levels of her three strokes, and of her HP. */
const growth = {
  1: { strokes: 0, hp: 0 },
  2: { strokes: 1, hp: 4 },
  3: { strokes: 1, hp: 4 },
  4: { strokes: 2, hp: 8 },
  5: { strokes: 3, hp: 10 },
  6: { strokes: 4, hp: 12 },
  7: { strokes: 5, hp: 15 },
  8: { strokes: 6, hp: 18 },
  9: { strokes: 6, hp: 18 },
  10: { strokes: 9, hp: 25 },
} as const
export type Beat = keyof typeof growth
/** What makes enemies stronger, and the task with which that begins. */
const enemiesGrow: readonly (readonly [beat: number, since: number])[] = [
  [4, switches.zozuzJoined],
  [5, switches.cloudsOpen],
  [6, switches.volmiraBeaten],
  [7, switches.wallBeaten],
  [8, switches.countBeaten],
  [10, switches.snows],
]
const smallHeals = 6
/** Steps after which a fight counts as one without an end. */
const patience = 20_000

/** Makes the heroine as strong as she is by that task. */
export function grow(beat: Beat): void {
  const { strokes, hp } = growth[beat]
  const body = $gamePlayer.battleObject()
  $gamePlayer.skillStep()[GrowthLine.threeStrokes] = strokes
  body.step = hp
  body.hp = body.mhp
}

async function enter([map, x, y]: Story['place'], difficulty: number, seed: number): Promise<HeadlessGame> {
  const play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map, x, y, seed })))
  $gameSystem.setDifficulty(difficulty)
  $gamePlayer.actor().addItem({ type: 'consumables', idx: 0 }, false, false, smallHeals)
  return play
}

/** In her own room, as in the rematch hall: whatever the story needs, she begins at once. */
export async function meetAgain(room: Room, difficulty: number, seed: number): Promise<Fight> {
  const { map, boss = 2, choice = [], withZozuz } = room
  const play = await enter([map, 3 + seed, 7], difficulty, seed)
  for (const id of [...choice, switches.bossRoom]) $gameSwitches.set(id, true)
  if (withZozuz) {
    $gameVozi.setRemove(false)
    $gameVozi.placeAt($gamePlayer.px, $gamePlayer.py)
  }
  play.step(4)
  return { play, boss: $gameMap.event(boss) as Game_Event }
}

async function meetInStory(story: Story, boss: number, difficulty: number, seed: number): Promise<Fight> {
  const { place, beat, on = [], withZozuz = false, comesNear = false } = story
  const [map, x, y] = place
  const play = await enter([map, x + seed * 0.1, y], difficulty, seed)
  grow(beat)
  for (const [since, id] of enemiesGrow) $gameSwitches.set(id, since <= beat)
  for (const id of on) $gameSwitches.set(id, true)
  $gameVozi.setRemove(!withZozuz)
  const isOn = () => !!$gameMap.bossEvent()?.battleObject() && !$gameMap.isEventCurrentRunning()
  play.press('right', comesNear)
  play.until(isOn)
  play.press('right', false)
  return { play, boss: $gameMap.event(boss) as Game_Event }
}

export function meet(room: Room, difficulty: number, seed: number): Promise<Fight> {
  const { story, boss = 2 } = room
  return story ? meetInStory(story, boss, difficulty, seed) : meetAgain(room, difficulty, seed)
}

/** Who is sent elsewhere in the midst of it looks at everything there, all the way, and comes back. */
export function comeBack(play: HeadlessGame, map: number, way: 'left' | 'right' = 'left'): void {
  play.press(way, true)
  const lookAbout = (step: number) => {
    play.press('up', step % 20 < 4)
    play.step(1)
  }
  play.until(() => $gameMap.mapId() === map, { move: lookAbout })
  play.press('up', false)
  play.press(way, false)
}

/** One fight to the end. The seed decides where it begins, and how fast she reacts. */
export async function fight(
  room: Room,
  Player: PlayerClass,
  difficulty: number,
  seed: number,
): Promise<Result> {
  const { play, boss } = await meet(room, difficulty, seed)
  const here = $gameMap.mapId()
  const player = new Player(play, boss, 12 + (seed % 4))
  const isWon = () => room.isBeaten?.(boss) || boss.isDeath()
  const isOver = () => isWon() || $gamePlayer.isDeath()
  const fightOn = () => {
    if ($gameMap.mapId() === here) player.move()
    else {
      player.letGo()
      room.elsewhere?.(play)
      comeBack(play, here)
    }
  }
  play.until(isOver, { within: patience, move: fightOn })
  return { isWon: isWon(), seconds: player.step / 60 }
}
