import { expect, it } from 'vitest'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { $gamePlayer, $gameVozi } from '../../model/globals.ts'
import { beginYard, block, join, layGround } from '../testing/yard.ts'
import { Game_ProperPathFindContext } from './Game_ProperPathFindContext.ts'
import { Move } from './PathFollower.ts'

/** The companion runs after the heroine, who stands still. Answers what the last search found. */
function follow(run: HeadlessRun, steps: number) {
  const members = { pathFinder: new Game_ProperPathFindContext(), jumpSimulate: false }
  const moves: number[] = []
  $gamePlayer.updateStatem = () => {}
  $gameVozi.isFlexibleGrounding = () => $gameVozi.isGrounding()
  $gameVozi.updateStatem = () => {
    moves.push($gameVozi.followPlayer(members))
    $gameVozi.processFinderResult(moves.at(-1)!)
  }
  run.steps(steps)
  return { moves, result: members.pathFinder.bufferResult()! }
}

it('a gap that takes a jump is jumped over, once', () => {
  const run = beginYard({ width: 30, height: 12 })
  layGround(block(0, 960, 960, 1152), block(1200, 960, 2880, 1152))
  join($gamePlayer, 1488, 960)
  join($gameVozi, 720, 960).setRemove(false)
  const { moves, result } = follow(run, 240)
  expect([$gameVozi.py, $gameVozi.isGrounding()]).toEqual([960, true])
  expect(Math.abs($gameVozi.px - $gamePlayer.px)).toBeLessThan(110)
  expect(moves.filter(move => move === Move.jump)).toHaveLength(1)
  expect(moves.at(-1)).toBe(Move.none)
  expect(result.success).toBe(true)
})

it('where no way leads, the search ends, and she waits as near as she gets', () => {
  const run = beginYard({ width: 30, height: 12 })
  // nobody jumps so high
  layGround(block(0, 960, 2880, 1152), block(1200, 300, 1400, 960))
  join($gamePlayer, 1300, 300)
  join($gameVozi, 720, 960).setRemove(false)
  const { moves, result } = follow(run, 1500)
  expect(result.success).toBe(false)
  expect($gameVozi.px).toBeGreaterThan(900)
  expect($gameVozi.px).toBeLessThan(1200)
  expect(new Set(moves.slice(-600))).toEqual(new Set([Move.none]))
})
