import { expect, it } from 'vitest'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import type { Game_Terrain } from '../../model/Game_Terrain.ts'
import { $gamePlayer, $gameVozi } from '../../model/globals.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { beginYard, block, join, layGround, plank, polygon } from '../testing/yard.ts'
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

type Place = [x: number, y: number]
const floor = () => block(0, 960, 2880, 1152)
const thorns = () => Object.assign(block(900, 992, 1188, 1056), { triggerDamage: { damage: 8 } })

interface Course {
  ground: () => Game_Terrain[]
  from: Place
  to: Place
  jumps: number
}

it.each<[string, Course]>([
  [
    'over a bridge above thorns',
    {
      ground: () => [thorns(), plank(900, 960, 1188), block(0, 960, 900, 1152), block(1188, 960, 2880, 1152)],
      from: [720, 960],
      to: [1488, 960],
      jumps: 0,
    },
  ],
  [
    'through a tunnel that she just fits into',
    { ground: () => [floor(), block(900, 500, 1100, 872)], from: [720, 960], to: [1300, 960], jumps: 0 },
  ],
  [
    'up a step right beside her',
    { ground: () => [floor(), block(0, 930, 700, 960)], from: [728, 960], to: [400, 930], jumps: 1 },
  ],
  [
    'from a roof, which nobody falls through, to below it',
    {
      ground: () => [
        floor(),
        plank(800, 600, 1200),
        polygon(TerrainType.plank, [600, 760], [799, 600], [799, 760]),
      ],
      from: [1000, 600],
      to: [1000, 960],
      jumps: 0,
    },
  ],
  [
    'off a ledge, and back below it',
    { ground: () => [floor(), block(900, 700, 1300, 790)], from: [1000, 700], to: [940, 960], jumps: 0 },
  ],
  [
    'off the very edge of a ledge, where a point of her way lies beside her feet',
    { ground: () => [floor(), block(0, 288, 385, 385)], from: [100, 288], to: [450, 960], jumps: 0 },
  ],
  [
    "off the heroine's head, onto which she has fallen",
    { ground: () => [floor(), block(0, 288, 385, 385)], from: [200, 288], to: [430, 960], jumps: 0 },
  ],
  [
    'onto a shelf by its free end, with a jump from beside it',
    { ground: () => [floor(), block(1000, 760, 1300, 800)], from: [700, 960], to: [1040, 760], jumps: 1 },
  ],
  [
    'onto a roof that juts out a little over its post',
    {
      ground: () => [floor(), block(800, 836, 1025, 865), block(1014, 860, 1049, 960)],
      from: [1121, 960],
      to: [952, 836],
      jumps: 1,
    },
  ],
])('she comes %s', (_, { ground, from, to, jumps }) => {
  const run = beginYard({ width: 30, height: 12 })
  layGround(...ground())
  join($gamePlayer, ...to)
  join($gameVozi, ...from).setRemove(false)
  for (const body of [$gamePlayer, $gameVozi]) body.resetHitOffset()
  $gameVozi.updateStatem = () => {}
  run.step()
  const { moves } = follow(run, 400)
  expect(Math.abs($gameVozi.px - $gamePlayer.px)).toBeLessThan(130)
  expect([$gameVozi.py, $gameVozi.isGrounding()]).toEqual([$gamePlayer.py, true])
  expect(moves.filter(move => move === Move.jump)).toHaveLength(jumps)
  expect(new Set(moves.slice(-60))).toEqual(new Set([Move.none]))
})

it.each<[string, () => Game_Terrain[], Place]>([
  ['up a cliff', () => [floor(), block(1200, 300, 1400, 960)], [1300, 300]],
  [
    'over a gap, as the heroine stands where she would land',
    () => [block(0, 960, 960, 1152), block(1200, 960, 2880, 1152)],
    [1240, 960],
  ],
])('where no way leads %s, the search ends, and she waits as near as she gets', (_, ground, to) => {
  const run = beginYard({ width: 30, height: 12 })
  layGround(...ground())
  join($gamePlayer, ...to)
  join($gameVozi, 720, 960).setRemove(false)
  for (const body of [$gamePlayer, $gameVozi]) body.resetHitOffset()
  const { moves, result } = follow(run, 1500)
  expect(result.success).toBe(false)
  expect($gameVozi.px).toBeGreaterThan(900)
  expect($gameVozi.px).toBeLessThan(1200)
  expect(new Set(moves.slice(-600))).toEqual(new Set([Move.none]))
})
