import { expect, test, vi } from 'vitest'
import { $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import { beginArena, fighter, ground, join } from '../../../statem/testing/arena.ts'
import {
  Game_BallLighting,
  Game_VolmiraShieldRecover,
  Game_VolmiraSmallBomb,
  Game_VolmiraStone,
} from './missiles.ts'

test.each([
  [-1, 75],
  [0, 60],
  [0.5, 45],
])('at difficulty %d marks wait for %d steps, then stone and bomb come from above', (difficulty, steps) => {
  const run = beginArena()
  $gameSystem._difficulty = difficulty
  $gamePlayer.placeAt(3000, ground)
  const falling = [join(new Game_VolmiraStone(), 500, 700), join(new Game_VolmiraSmallBomb(), 900, 700)]
  run.steps(steps - 1)
  expect(falling.map(body => [body.py, body.isInvincible()])).toEqual([
    [700, true],
    [700, true],
  ])
  run.steps(2)
  for (const body of falling) {
    expect(body.py).toBeLessThan(60)
    expect(body.isInvincible()).toBe(false)
  }
  // the stone goes on through the floor, the bomb goes off on it
  run.steps(150)
  expect(falling[0]!.py).toBeGreaterThan(ground + 100)
  expect(falling[1]!.isRemove() || falling[1]!.py <= ground).toBe(true)
})

test('a stone that comes down from high above is heard as well as one beside her', () => {
  const run = beginArena()
  const playSe = vi.spyOn(run.ports.sound, 'playSe')
  $gamePlayer.placeAt(500, ground)
  join(new Game_VolmiraStone(), 500, ground)
  run.steps(62)
  expect(playSe.mock.calls.map(([{ name, volume }]) => [name, volume])).toEqual([['stone_fall', 90]])
})

test.each([
  ['down', [0, 5], [0, 1]],
  ['up', [0, -5], [0, -1]],
  ['to the right', [5, 0], [1, 0]],
] as const)('lightning that comes down and is struck %s goes there', (_, [fx, fy], signs) => {
  beginArena()
  const ball = join(new Game_BallLighting(), 500, 300)
  ball.requestAttackForce(fx, fy, $gamePlayer)
  expect([ball._runningSignX, ball._runningSignY]).toEqual(signs)
  ball.requestAttackForce(-fx, -fy, $gamePlayer)
  expect([ball._runningSignX, ball._runningSignY]).toEqual(signs.map(sign => -sign + 0))
})

test('lightning has its hint from its first step until it grounds', () => {
  const run = beginArena()
  const ball = join(new Game_BallLighting(), 500, 0)
  run.step()
  expect(ball.floatingGuide()).not.toBe('')
  run.until(() => ball._isMagnet)
  expect(ball.floatingGuide()).toBe('')
})

test('grounded lightning holds whoever is in its field for a while, and sets off the orb', () => {
  const run = beginArena()
  const boss = fighter(700, 1)
  const orb = join(new Game_VolmiraShieldRecover(), 500, ground)
  orb.setupBossId(boss.eventId())
  $gamePlayer.placeAt(620, ground)
  const ball = join(new Game_BallLighting(), 560, ground - 40)
  run.steps(20)
  expect([ball._isMagnet, ball.shouldPlaySe(), orb._isBreak, $gamePlayer.isStagger()]).toEqual([
    true,
    true,
    true,
    true,
  ])
  run.steps(200)
  expect([ball.isRemove(), orb.isRemove(), $gamePlayer.isStagger()]).toEqual([true, true, false])
})
