import { beforeEach, expect, it } from 'vitest'
import { behaves } from '../../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { Game_DizoDollLaser, Game_DizoTurningBall, Game_MechineNeedlesBall } from './missiles.ts'

const floor = 864
let run: HeadlessRun

beforeEach(() => {
  run = beginMadeUpGame([
    madeUpMap([{ x: 9, y: 8, pages: [page([behaves(155, 655)])] }], { width: 20, height: 10 }),
  ])
  layGround(
    block(0, floor, 1920, 960),
    block(0, 0, 1920, 72),
    block(0, 0, 24, floor),
    block(1896, 0, 1920, floor),
  )
  $gamePlayer.placeAt(960, floor)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
})

it('a line comes down, stays low for a moment, and goes up again', () => {
  const line = new Game_DizoDollLaser(false, 60)
  line.initPosition(792, 960, 162)
  $gameMap.createCharacter(line)
  run.steps(55)
  expect([line.py, line.characterName()]).toEqual([162, ';warning'])
  let low = 0
  let steps = 0
  for (; !line.isRemove() && steps < 300; steps++) {
    run.step()
    if (line.py > 770) low++
  }
  expect(Math.abs(steps - 125)).toBeLessThan(5)
  expect(low).toBeGreaterThan(40)
  expect(low).toBeLessThan(80)
})

it.each([
  [-1, 3],
  [0, 4],
  [1, 5],
])('at difficulty %d a spool turns %d times, and then leaves', (difficulty, turns) => {
  $gameSystem._difficulty = difficulty
  const spool = new Game_DizoTurningBall(turns, 1, 0)
  spool.placeAt(600, 780)
  $gameMap.createCharacter(spool)
  let way = ''
  let changes = -1
  for (let i = 0; i < 3000 && !spool.isRemove(); i++) {
    run.step()
    const now = `${spool._dirX} ${spool._dirY}`
    if (now !== way) changes++
    way = now
  }
  expect([changes, spool.isRemove()]).toEqual([turns, true])
})

it('a pincushion rolls along all four walls', () => {
  const ball = new Game_MechineNeedlesBall(-1, 0)
  ball.initPosition(1, 960, floor - 48)
  $gameMap.createCharacter(ball)
  const ways: string[] = []
  for (let i = 0; i < 1700; i++) {
    run.step()
    const way = `${ball._directionX} ${ball._directionY}`
    if (way !== ways.at(-1)) ways.push(way)
  }
  expect(ways.slice(0, 5)).toEqual(['-1 0', '0 -1', '1 0', '0 1', '-1 0'])
})
