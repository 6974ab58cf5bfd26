/*
 * Runs the game without a screen and measures, in pixels, how the view moves while keys are held
 * or a script directs it. Each test starts with the heroine on level ground and the view already
 * centred on her. `follow` records the way of the view step by step, so that the tests can judge
 * its smoothness and not just where it ends.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { beginYard, block, join, layGround } from '../testing/yard.ts'

let run: HeadlessRun

const view = () => ({ x: $gameMap.displayX() * 96, y: $gameMap.displayY() * 96 })
const hold = (key: string, held = true) => run.ports.input.hold(key, held)

/** How far the view goes in each step. */
function follow(steps: number): { x: number[]; y: number[] } {
  const ways = { x: [] as number[], y: [] as number[] }
  for (let i = 0; i < steps; i++) {
    const before = view()
    run.step()
    ways.x.push(view().x - before.x)
    ways.y.push(view().y - before.y)
  }
  return ways
}

/** How often the view turns round while it moves. */
const turns = (ways: number[]) => {
  // Steps at rest are left out, so 3, 0, -2 is one turn and 2, 0, 1 is none.
  const moving = ways.filter(way => way !== 0).map(Math.sign)
  return moving.filter((way, i) => i > 0 && way !== moving[i - 1]).length
}

beforeEach(() => {
  run = beginYard({ width: 60, height: 20 })
  layGround(block(-1000, 1000, 7000, 1920))
  join($gamePlayer, 3000, 1000)
  $gameMap.syncCamera()
})

describe('the view', () => {
  it('stands on the heroine, and follows her smoothly however she runs, jumps, lands and turns', () => {
    expect(view()).toEqual({ x: 3000 - 640, y: 1000 - 44 - 360 })
    hold('right')
    const runs = follow(60)
    // The view covers 0.15 of its gap in a step, so it keeps up with 6 pixels a step once it
    // trails by some 40.
    expect(runs.x.slice(-30)).toEqual(Array(30).fill(6))
    hold('jump')
    const jumps = follow(80)
    hold('jump', false)
    hold('right', false)
    hold('left')
    const turning = follow(60)
    hold('left', false)
    const stops = follow(60)
    const x = [runs, jumps, turning, stops].flatMap(ways => ways.x)
    const y = [runs, jumps, turning, stops].flatMap(ways => ways.y)
    // along with her to the right and back, up and down, and never to and fro
    expect([turns(x), turns(y)]).toEqual([1, 1])
    for (const ways of [x, y])
      for (let i = 1; i < ways.length; i++) {
        expect(Number.isInteger(ways[i])).toBe(true)
        expect(Math.abs(ways[i]! - ways[i - 1]!)).toBeLessThanOrEqual(2)
      }
    // A gap of 3 pixels asks for a step of 0.45, which rounds to nothing; so the view may rest
    // that far off.
    expect(Math.abs(view().x + 640 - $gamePlayer.px)).toBeLessThanOrEqual(3)
  })

  it('looks five tiles ahead within a second, at an edge of the map at once, and back', () => {
    hold('s-right')
    follow(120)
    // Five tiles of 96 pixels are 480. The precision of -1 allows less than 5 pixels of
    // difference.
    expect(view().x).toBeCloseTo(3000 - 640 + 480, -1)
    hold('s-right', false)
    follow(120)
    expect(view().x).toBeCloseTo(3000 - 640, -1)
    join($gamePlayer, 100, 1000)
    follow(120)
    expect(view().x).toBeLessThanOrEqual(3)
    hold('s-right')
    // Centring her at 100 would put the view at -540, and 480 more would still be off the map.
    // Looking therefore has to count from the edge.
    expect(follow(5).x.at(-1)).toBeGreaterThan(5)
  })

  it('goes where a script sends it, waits there, and goes back or home', () => {
    const start = $gameMap.displayX()
    $gameMap.setDisplayControlPos(10, 5, 40, 'linear')
    follow(39)
    expect([$gameMap.cameraMoves(), $gameMap.displayX()]).not.toEqual([false, 10])
    follow(30)
    expect([$gameMap.cameraMoves(), $gameMap.displayX(), $gameMap.displayY()]).toEqual([false, 10, 5])
    // 0 keeps the 40 steps of the move out.
    $gameMap.revertDisplayControlPos(0)
    follow(40)
    expect($gameMap.displayX()).toBeCloseTo(start)
    // Even after the way back the script holds the view; without this, running would not move it.
    $gameMap.clearDisplayControllPos()
    hold('right')
    expect(follow(20).x.at(-1)).toBeGreaterThan(0)
  })
})
