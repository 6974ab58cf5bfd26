import { expect, it, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'
import { Game_VolleyBall } from './Game_VolleyBall.ts'

const net = 960
const floor = 768
const won = 178
const lost = 179

function serve(x: number, y = 300) {
  learn(['vozi_fan_dash_hard', 'vozi_fan_normal_easy', 'vozi_throw_bomb'])
  const run = beginMadeUpGame([madeUpMap([], { width: 20, height: 9 })])
  layGround(block(0, floor, 1920, floor + 96))
  $gamePlayer.placeAt(300, floor)
  const ball = new Game_VolleyBall()
  ball.initPosition(x, y)
  $gameMap.createCharacter(ball)
  run.steps(2)
  return { run, ball }
}

it.each<[string, x: number, fliesLeft: boolean, push: [number, number], returned: boolean]>([
  ['up, as it comes', 500, true, [0, -7], true],
  ['forward, as it comes', 500, true, [9, 0], true],
  ['back over her own line', 500, true, [-9, 0], false],
  ['after it has been returned', 500, false, [9, 0], false],
  ['on the other side', 1400, true, [9, 0], false],
  ['right over the net', net, true, [0, -7], false],
])('Tobrel strikes the ball %s', (_, x, fliesLeft, push, returned) => {
  const { ball } = serve(1400)
  ball.placeAt(x, 600)
  ball._isLeft = fliesLeft
  ball.requestAttackForce(...push, $gamePlayer)
  expect(ball._isLeft).toBe(returned ? !fliesLeft : fliesLeft)
  // the lower it is, the higher it goes
  if (returned) expect(ball._vy).toBe(-6)
})

it.each([
  ['vozi_fan_dash_hard', true],
  ['vozi_fan_normal_easy', false],
  ['vozi_throw_bomb', false],
])('Zozuz with %s, her back to the net: returned %s', (skill, returned) => {
  const { ball } = serve(1400)
  ball.placeAt(1400, 600)
  ball._isLeft = false
  $gameVozi.setDirection(6)
  $gameVozi.fightState._bodyAttacking = skill
  ball.beHit(true, 0, $gameVozi)
  expect(ball._isLeft).toBe(returned)
})

test('whoever lets it land has lost, and it lies still; so has she who falls', () => {
  for (const [x, winner, outcome] of [
    [1400, 1, won],
    [500, -1, lost],
  ] as const) {
    const { run, ball } = serve(1400)
    ball.placeAt(x, floor - 100)
    ball._vy = 0
    run.steps(60)
    expect([ball.winner(), ball.vx, $gameSwitches.value(outcome)]).toEqual([winner, 0, true])
  }
  const { run, ball } = serve(1400)
  $gamePlayer.battleObject().hp = 0
  run.steps(3)
  expect([ball.winner(), $gameSwitches.value(lost)]).toEqual([-1, false])
})
