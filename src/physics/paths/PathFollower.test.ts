/*
 * Lets the companion run after a heroine who stands still, over small made-up terrains, and checks
 * her moves, the search result and where she ends up. `follow` builds the terrain, places both and
 * puts its own handler in place of the companion's `updateStatem`, which asks for a move, records
 * it and carries it out. One table holds courses that have to succeed with an exact number of
 * jumps, another those where the search has to fail. Two more tests put the same chase under
 * water.
 */
import { expect, it } from 'vitest'
import { $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import type { Game_Terrain } from '../../model/Game_Terrain.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { beginYard, block, join, layGround, plank, polygon } from '../testing/yard.ts'
import { Game_ProperPathFindContext } from './Game_ProperPathFindContext.ts'
import { Move } from './PathFollower.ts'

type Place = [x: number, y: number]

const floor = () => block(0, 960, 2880, 1152)
/**
 * The gap is 240 pixels wide, five steps of the search's lattice of 48.
 */
const gap = () => [block(0, 960, 960, 1152), block(1200, 960, 2880, 1152)]
const wall = () => block(1200, 500, 1240, 960)
const thorns = () => Object.assign(block(900, 992, 1188, 1056), { triggerDamage: { damage: 8 } })

/** The companion runs after the heroine, who stands still. Answers her moves, and what the last search found. */
function follow(ground: () => Game_Terrain[], from: Place, to: Place, steps: number, note = '') {
  const run = beginYard({ width: 30, height: 12, note })
  layGround(...ground())
  join($gamePlayer, ...to)
  join($gameVozi, ...from).setRemove(false)
  // Neither body may move by itself; the companion gets her real handler only after the first
  // step, so the search begins when physics has already run once.
  for (const body of [$gamePlayer, $gameVozi]) {
    body.resetHitOffset()
    body.updateStatem = () => {}
  }
  run.step()
  // One context has to serve all steps, as a search is spread over many of them and its result is
  // kept there.
  const members = { pathFinder: new Game_ProperPathFindContext(), jumpSimulate: false }
  const moves: number[] = []
  $gameVozi.updateStatem = () => {
    moves.push($gameVozi.followPlayer(members))
    $gameVozi.countTurnDelay()
    $gameVozi.processFinderResult(moves.at(-1)!)
  }
  run.steps(steps)
  // The result is null until a first search has ended, which takes 60 steps at most: `steps` has
  // to leave room for that.
  return { moves, result: members.pathFinder.bufferResult()! }
}

interface Course {
  ground: () => Game_Terrain[]
  from: Place
  to: Place
  jumps: number
}

// Places are where the feet are: a `y` equal to the top of a block means standing on it.
it.each<[string, Course]>([
  ['over a gap that takes a jump', { ground: gap, from: [720, 960], to: [1488, 960], jumps: 1 }],
  [
    'over a bridge above thorns',
    {
      // The plank lies level with the floor on both sides, and the thorns begin 32 pixels below
      // it.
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
      // The goal is straight below her, but the way down is the slope that begins at the roof's
      // left end and drops 160 pixels.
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
    'down to the heroine, through whom she falls',
    { ground: () => [floor(), block(0, 288, 385, 385)], from: [200, 288], to: [430, 960], jumps: 0 },
  ],
  [
    'down from a window, under a string of lanterns that a jump would take her back to',
    {
      // The lanterns hang 88 pixels above the window and end 77 pixels to its left.
      ground: () => [floor(), plank(952, 464, 1035), plank(300, 376, 875)],
      from: [980, 464],
      to: [500, 960],
      jumps: 1,
    },
  ],
  [
    'off the near end of a string of lanterns, and back far below it',
    { ground: () => [floor(), plank(300, 376, 1100)], from: [1060, 376], to: [600, 960], jumps: 0 },
  ],
  [
    'onto a shelf by its free end, with a jump from beside it',
    { ground: () => [floor(), block(1000, 760, 1300, 800)], from: [700, 960], to: [1040, 760], jumps: 1 },
  ],
  [
    'onto a roof that juts out a little over its post',
    {
      // On her side the post reaches 24 pixels beyond the roof, and its top is 24 pixels lower.
      ground: () => [floor(), block(800, 836, 1025, 865), block(1014, 860, 1049, 960)],
      from: [1121, 960],
      to: [952, 836],
      jumps: 1,
    },
  ],
])('she comes %s', (_, { ground, from, to, jumps }) => {
  const { moves, result } = follow(ground, from, to, 400)
  expect(result.success).toBe(true)
  // A goal is a box, not a point, so she may stop beside the heroine.
  expect(Math.abs($gameVozi.px - $gamePlayer.px)).toBeLessThan(110)
  expect([$gameVozi.py, $gameVozi.isGrounding()]).toEqual([$gamePlayer.py, true])
  // The count is exact: a needless hop fails the test as much as a missing jump.
  expect(moves.filter(move => move === Move.jump)).toHaveLength(jumps)
  // She has to have come to rest, not to sway around the goal.
  expect(new Set(moves.slice(-60))).toEqual(new Set([Move.none]))
})

it.each<[string, () => Game_Terrain[], Place]>([
  ['up a cliff', () => [floor(), block(1200, 300, 1400, 960)], [1300, 300]],
  ['over a gap, as there is a wall where she would land', () => [...gap(), wall()], [1300, 960]],
])('where no way leads %s, the search ends, and she waits as near as she gets', (_, ground, to) => {
  const { moves, result } = follow(ground, [720, 960], to, 1500)
  expect(result.success).toBe(false)
  // Both obstacles begin at x 1200. From 720 she has to have come at least 180 pixels closer
  // without getting past them.
  expect($gameVozi.px).toBeGreaterThan(900)
  expect($gameVozi.px).toBeLessThan(1200)
  expect(new Set(moves.slice(-600))).toEqual(new Set([Move.none]))
})

it('under water she jumps up to a ledge from where she sinks, without ground', () => {
  const ledge = () => [floor(), block(1200, 560, 1400, 960)]
  const { moves } = follow(ledge, [1000, 800], [1300, 560], 60, '<water>')
  expect(moves).toContain(Move.jump)
  // Reaching the ledge isn't enough: `_groundingY` has to be 0 still, or she has jumped from the
  // ground.
  const hasTakenOff = $gameVozi._groundingY !== 0
  expect([$gameVozi.py, hasTakenOff]).toEqual([560, false])
})

it('under water she sinks past a ledge to below it, and doesn’t swim up again to where the way turns round', () => {
  // The ledge spans x 900 to 1300, so from 960 she has to go round an end of it and then back
  // beneath it to 1100.
  follow(() => [floor(), block(900, 500, 1300, 560)], [960, 300], [1100, 960], 700, '<water>')
  expect($gameVozi.py).toBe(960)
})
