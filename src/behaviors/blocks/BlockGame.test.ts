/*
 * Plays the block game on a made-up map, from steering and falling to full rows and the end. The
 * cases start from begin(), which writes the resting rows straight into the board, gives them
 * bodies and hands out the run, the game and lock(). Calling lock() settles the piece wherever it
 * is, so a case needn't wait for it to fall. Results are read from the board, the characters and
 * the bodies on the map.
 */
import { expect, it } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import type { AttackFrameOnHitData } from '../../combatdata/skills/AttackFrameHitData.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { ownHit } from '../../spawned/ownHit.ts'
import type { BlockGame } from './BlockGame.ts'

/**
 * Twenty rows of 96 pixels: the bottom of the board lies exactly on the ground.
 */
const floor = 1920
const stands = { fix: true, skipSmoothfloor: true }

/** The rows that lie already, the last one at the bottom: "." is empty, digits are values of the board. */
function begin(...rows: string[]) {
  const events = [behaves(171, 671, stands), behaves(172, 672, stands)].map(settings => ({
    pages: [page([settings])],
  }))
  const run = beginMadeUpGame([madeUpMap(events, { width: 36, height: 22 })])
  layGround(block(0, floor, 3456, floor + 192))
  $gamePlayer.placeAt(300, floor)
  $gameVozi.setRemove(false)
  $gameVozi.placeAt(3100, floor)
  run.steps(2)
  const event = $gameMap.event(1) as Game_Event
  const game = event.statemBehavior() as BlockGame
  rows.forEach((row, i) => {
    game.dataMatrix[20 - rows.length + i] = [...row].map(cell => (cell === '.' ? 0 : Number(cell)))
  })
  // So far the rows are only numbers; this makes a body for each cell that isn't empty.
  game.syncItemTerrain()
  run.step()
  return { run, game, event, lock: () => game.flushActiveItem(event) }
}

const bodies = (name: string) => $gameMap.dynamicCharacters().filter(body => nameOf(body) === name)
const lying = (game: BlockGame) => game.dataMatrix.map(row => row.map(value => value || '.').join(''))

it('a blow steers the piece once, however many cells it meets', () => {
  const { run, game } = begin()
  const place = () => [game.activeItemOffset.x, game.activeItemRotationIdx, game.activeItemOffset.y]
  game.activeItemOffset.y = 5
  // nothing falls by itself any more, but blows still steer
  $gameSwitches.set(178, true)
  run.step()
  $gamePlayer.placeAt(1700, 700)
  // The corners run around the square in order: (-500, -500), (-500, 500), (500, 500), (500,
  // -500).
  const everywhere = [-500, 500].flatMap(x => (x < 0 ? [-500, 500] : [500, -500]).map(y => ({ x, y })))
  const strike = (push: Partial<AttackFrameOnHitData>) => {
    const hit = ownHit(push, everywhere)
    for (let step = 0; step < 20; step++) {
      // Once struck, the piece takes no blow for five more steps, so these six count once; the
      // other fourteen let that time run out.
      if (step < 6) $gamePlayer.bodyAttackHit(hit)
      run.step()
      $gamePlayer.placeAt(1700, 700)
    }
    return place()
  }
  const start = place()
  const moved = strike({ fx: 6 })
  expect(moved).toEqual([start[0]! + $gamePlayer.ahead(), start[1], start[2]])
  expect(strike({ fy: -7 })[1]).toBe(1)
  const before = place()
  // A push along both axes at once neither moves nor turns the piece.
  expect(strike({ fx: 6, fy: -7 })).toEqual(before)
  expect(strike({ fx: 6, staggerTime: 30 })).toEqual(before)
  expect(strike({ fy: 6 })[2]).toBe(before[2]! + 1)
})

it('falls by a row a second, lies for a moment, and makes room for the next, which stands in its box', () => {
  const { run, game } = begin()
  const steps: number[] = []
  for (let step = 1, row = 0; row < 3; step++) {
    run.step()
    if (game.activeItemOffset.y > row) steps.push(step)
    row = game.activeItemOffset.y
  }
  // The counter climbs to 60 in sixty steps, and the next one moves the piece. The first fall
  // isn't measured, as begin() has already used up a part of it.
  expect([steps[1]! - steps[0]!, steps[2]! - steps[1]!]).toEqual([61, 61])
  const kind = game.nextItemIdx
  while (!game.checkCurrentActiveItemCollide(0, 1)) game.activeItemOffset.y++
  // A lying piece has a limit of 60 * 1.5 = 90: ninety steps only fill the counter, the 91st
  // settles the piece.
  game.nextStepTime = 0
  run.steps(90)
  expect(bodies('Game_TumbloxTerrain')).toHaveLength(0)
  run.steps(6)
  expect([
    game.activeItemIdx,
    bodies('Game_TumbloxTerrain').length,
    bodies('Game_TumbloxCell').length,
  ]).toEqual([kind, 4, 4])
  for (const cell of bodies('Game_TumbloxNextCell')) {
    expect(cell.px).toBeGreaterThanOrEqual(24 * 96)
    expect(cell.px + 96).toBeLessThanOrEqual(28 * 96)
  }
})

it('every fourth piece has a bomb, and those between a pepper and a cabbage', () => {
  const { run, game, lock } = begin()
  const contents: number[] = []
  for (let piece = 0; piece < 8; piece++) {
    // At most one cell holds something, so the highest content is that of the piece.
    contents.push(Math.max(...[0, 1, 2, 3].map(cell => game.contentOf(cell))))
    game.dataMatrix = game.dataMatrix.map(row => row.map(() => 0))
    lock()
    run.steps(4)
  }
  // All counters start at 1. The pepper is due at 2, then the cabbage at 3, then the bomb at 4;
  // after that all three stand at 1 again and one piece comes empty.
  expect(contents).toEqual([0, 3, 2, 1, 0, 3, 2, 1])
})

it('full rows vanish together, and let go of what was in them', () => {
  const { run, game, lock } = begin('..1.......', '1111131111', '1114111111', '1111131111', '.111111111')
  lock()
  run.steps(3)
  // Rows 16 to 18 were full, so the single block from row 15 now lies in row 18.
  expect(lying(game).slice(-3)).toEqual(['..........', '..1.......', '.111111111'])
  const places = ['Game_TumbloxCabbage', 'Game_TumbloxPepper'].map(name => bodies(name).map(item => item.px))
  const column = (x: number) => (13 + x + 0.5) * 96
  expect(places).toEqual([[column(5), column(5) + 24], [column(3)]])
  // The bound leaves out the settled piece, which is still near the top: 1 + 9 cells remain below.
  expect(bodies('Game_TumbloxTerrain').filter(cell => cell.py > 1600)).toHaveLength(10)

  const body = $gamePlayer.battleObject()
  body._hp = body.mhp / 2
  $gamePlayer.placeAt(column(3), floor - 96)
  run.steps(60)
  expect([body.zp, bodies('Game_TumbloxPepper').length]).toEqual([body.mzp, 0])
})

it('a bomb in a full row strikes down whoever is near', () => {
  const { run, lock } = begin('2111111111')
  ImageFrame.load([[';vozi_bomb_boom', { width: 10, frameSpeed: 5 }]])
  $gameVozi.startTumblox()
  $gameVozi.requestStagger(100)
  $gameVozi.placeAt(1500, floor - 200)
  const body = $gamePlayer.battleObject()
  const before = body.hp
  lock()
  run.steps(20)
  expect([body.hp, ($gameMap.event(2) as Game_Event).isDeath()]).toEqual([before, true])
})

it('whoever is buried, or walled in, comes out on top', () => {
  const { run, game, lock } = begin('1111.11...', '1......1..', '11111111..')
  // She stands in row 18, column 4, and the gap above her in row 17 is her way out; the
  // companion's column is open. So the first lock() moves neither.
  $gamePlayer.placeAt(1248 + 96 * 4 + 48, floor - 96)
  $gameVozi.placeAt(1248 + 96 * 8 + 48, floor)
  game.activeItemOffset = { x: -3, y: 5 }
  lock()
  expect([$gamePlayer.py, $gameVozi.py]).toEqual([floor - 96, floor])
  // Now her gap is closed, and a block lies where the companion stands. Each comes out on the
  // highest block of the column: row 17 for her, row 19 for the companion.
  game.dataMatrix[17]![4] = 1
  game.dataMatrix[19]![8] = 1
  game.activeItemOffset = { x: -3, y: 2 }
  lock()
  expect([$gamePlayer.py, $gameVozi.py]).toEqual([floor - 3 * 96, floor - 96])
  run.steps(30)
  expect([$gamePlayer.isGrounding(), $gamePlayer.py]).toEqual([true, floor - 3 * 96])
})

it('a new piece without room ends it', () => {
  // Only row 0 is free, and the settled piece takes its place there, where the next one has to
  // start.
  const { lock } = begin(...Array.from({ length: 19 }, () => '...1111...'))
  lock()
  expect([$gamePlayer.isDeath(), $gameSwitches.value(205)]).toEqual([true, true])
})
