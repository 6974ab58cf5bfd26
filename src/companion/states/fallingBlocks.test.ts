import { expect, it, test } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import type { BlockGame } from '../../behaviors/blocks/BlockGame.ts'
import { Game_TumbloxCabbage } from '../../behaviors/blocks/cells.ts'
import { $gameMap, $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'
import { duelBlows } from './blockSkills.ts'

const floor = 1920
const stands = { fix: true, skipSmoothfloor: true }
const skills = [...duelBlows.hunting, ...duelBlows.onTop].map(({ skill }) => skill)

/** She stands in the lower left corner of the empty board. */
function begin() {
  learn(skills)
  const events = [behaves(171, 671, stands), behaves(172, 672, stands)].map(settings => ({
    pages: [page([settings])],
  }))
  const run = beginMadeUpGame([madeUpMap(events, { width: 36, height: 22 })])
  layGround(block(0, floor, 3456, floor + 192))
  $gamePlayer.placeAt(2400, floor)
  $gameVozi.setRemove(false)
  run.steps(2)
  $gameVozi.placeAt(1296, floor)
  $gameVozi.startTumblox()
  run.step()
  return { run, game: ($gameMap.event(1) as Game_Event).statemBehavior() as BlockGame }
}

it.each<[string, [x: number, y: number], skill: string, pieceRow?: number, cooling?: string]>([
  ['close by', [90, 0], 'pan_attack'],
  ['close by, without her pan', [90, 0], 'fan_normal', 0, 'vozi_pan_attack'],
  ['a leap away', [200, -60], 'pan_jump_attack'],
  ['far away', [800, 0], 'fan'],
  ['somewhere between', [500, 0], 'zxc_tumblox'],
  ['on her head, while the piece comes down', [10, -80], 'nightmare_rotate_attack', 15],
])('she strikes at who is %s', (_, [x, y], skill, pieceRow = 0, cooling = '') => {
  const { game } = begin()
  $gameVozi.endBodyAttack(false)
  $gameVozi.clearCd()
  game.activeItemOffset.y = pieceRow
  if (cooling) $gameVozi.setCD(cooling, 100)
  $gamePlayer.placeAt($gameVozi.px + x, floor + y)
  $gamePlayer._groundHitObj = x < 48 ? $gameVozi : null
  $gameVozi.playerControl()
  expect($gameVozi.fightState._bodyAttacking).toBe(`vozi_${skill}`)
})

test('she runs for what has come out of a row, but not for ever; it heals her in the game', () => {
  const { run } = begin()
  for (const skill of skills) $gameVozi.setCD(skill, 9999)
  const put = (x: number, y: number) => {
    const cabbage = new Game_TumbloxCabbage()
    cabbage.placeAt(x, y)
    $gameMap.createCharacter(cabbage)
    run.steps(3)
    return cabbage
  }
  const hp = ($gameMap.event(2) as Game_Event).battleObject()!
  hp._hp = 50
  const cabbage = put(1700, floor)
  run.steps(110)
  expect([cabbage.isRemove(), hp.hp]).toEqual([true, 450])
  const outOfReach = put(600, floor - 900)
  outOfReach.suspendGravity()
  run.steps(290)
  expect($gameVozi.px).toBeLessThan(1000)
  run.steps(260)
  expect($gameVozi.px).toBeGreaterThan(2000)
})

test('what hits her takes from her HP in the game, and no more once they are gone', () => {
  const { run } = begin()
  const event = $gameMap.event(2) as Game_Event
  $gameVozi.beHit(true, 0, $gamePlayer, 0, 0, false, 12)
  expect(event.battleObject()!.hp).toBe(488)
  $gameVozi.tumbloxAddHp(-2000)
  run.step()
  $gameVozi.tumbloxAddHp(400)
  expect([event.isDeath(), $gameVozi.isDeath()]).toEqual([true, false])
  $gameVozi.resetAIState()
  $gameVozi.beHit(true, 0, $gamePlayer, 0, 0, false, 12)
  expect([$gameVozi.battleTeam(), $gameVozi.isMiniGameState()]).toEqual([0, false])
})
