import { $gamePlayer, $gameSwitches, $gameSystem, $gameVozi } from '../../../../src/engine/model/game.ts'
import { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../../tools/play/PlayScript.ts'
import { grow } from './fight.ts'
import { type Part, type Road, story } from './roads.ts'
import { Fall, Interruption, Rest, Traveller } from './Traveller.ts'

const tile = 96
const smallHeals = 2
/** So often a part of the way may fail. */
const tries = 6
/** Steps after which she has lost her way, and falls after which she gives up. */
const patience = { steps: 20_000, falls: 4 } as const

/** What became of her between two bells, or before the door. */
export interface Stage {
  falls: number
  /** The share of her HP that is left in the end. */
  hp: number
}

export interface Journey {
  isThere: boolean
  stages: Stage[]
  seconds: number
}

const begins = ({ at: [left, right, top, bottom] = [-99, 999, -99, 999], when }: Part) => {
  const [x, y] = [$gamePlayer.px / tile, $gamePlayer.py / tile]
  return x >= left && x <= right && y >= top && y <= bottom && (when?.() ?? true)
}

async function begin(road: Road, difficulty: number, seed: number): Promise<HeadlessGame> {
  const [map, x, y] = road.start
  const play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map, x: x + seed * 0.05, y, seed })))
  $gameSystem.setDifficulty(difficulty)
  const actor = $gamePlayer.actor()
  actor.addItem({ type: 'consumables', idx: 0 }, false, false, smallHeals)
  for (const stone of road.stones) actor.unlockStones(stone)
  grow(road.beat)
  for (const id of story.slice(0, story.indexOf(road.after) + 1)) $gameSwitches.set(id, true)
  $gameVozi.setRemove(road.isAlone === true)
  if (!road.isAlone) $gameVozi.placeAt($gamePlayer.px, $gamePlayer.py)
  return play
}

/** Goes a road to its end. Whoever falls begins again at the last bell. */
export async function travel(road: Road, difficulty: number, seed: number): Promise<Journey> {
  const play = await begin(road, difficulty, seed)
  const she = new Traveller(play, seed)
  she.moves = road.moves ?? 'walks'
  const stages: Stage[] = []
  let save = await play.save()
  let falls = 0
  let failures = 0
  const endStage = () => {
    stages.push({ falls, hp: she.hp })
    falls = 0
  }
  while (!road.isThere()) {
    try {
      road.parts.findLast(begins)!.go(she)
      she.wait(1)
      failures = 0
    } catch (error) {
      if (error instanceof Rest) {
        endStage()
        play.step(30)
        save = await play.save()
      } else if (error instanceof Fall) {
        falls++
        await play.load(save)
      } else if (!(error instanceof Interruption) && ++failures > tries) throw error
    }
    if (she.steps > patience.steps || falls >= patience.falls) break
  }
  endStage()
  return { isThere: road.isThere(), stages, seconds: she.steps / 60 }
}
