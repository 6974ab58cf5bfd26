import { expect, it, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameVozi } from '../engine/model/game.ts'
import type { Game_Terrain } from '../model/Game_Terrain.ts'
import { Move } from '../physics/paths/PathFollower.ts'
import { beginYard, block, layGround } from '../physics/testing/yard.ts'
import { AiState } from './aiStates.ts'

const floor = () => block(-200, 960, 4000, 1152)
const wallLeft = () => block(880, 600, 940, 960)
const wallRight = () => block(1060, 600, 1100, 960)
const lid = () => block(800, 700, 1200, 800)

/** The heroine has come to x 1000. Answers where her companion is, seen from her. */
function arrive(ground: () => Game_Terrain[], y = 960, transferType = 0, mode = 0) {
  const run = beginYard()
  layGround(...ground())
  for (const body of [$gamePlayer, $gameVozi]) body.resetHitOffset()
  $gameVozi.setRemove(false)
  if (mode) $gameVozi.performDeathing(mode)
  $gamePlayer.placeAt(1000, y)
  $gamePlayer._vy = -30
  $gamePlayer.bringCompanion(transferType)
  return { run, place: [$gameVozi.px - 1000, $gameVozi.py - y] }
}

it.each<[string, Parameters<typeof arrive>, [x: number, y: number]]>([
  ['to her left', [() => [floor()]], [-96, 0]],
  ['to her right, beside a wall', [() => [floor(), wallLeft()]], [96, 0]],
  ['onto her head, between walls', [() => [floor(), wallLeft(), wallRight()]], [0, -88]],
  ['above her, in the air', [() => [floor()], 500], [0, -160]],
  ['onto her head, over an edge of the map', [() => [floor()], 960, 3], [0, -88]],
  ['higher, when she flies over it', [() => [floor()], 500, 4], [0, -136]],
  ['into her, where there is no room', [() => [floor(), wallLeft(), wallRight(), lid()]], [0, 0]],
  [
    'into her, in the air of a low passage',
    [() => [block(0, 300, 2000, 400), block(0, 560, 2000, 700)], 500],
    [0, 0],
  ],
  ['to the ground below her, worn out', [() => [floor()], 800, 0, 1], [0, 160]],
  ['nowhere else, worn out over an abyss', [() => [floor()], 500, 0, 2], [0, 0]],
])('the companion arrives %s', (_, how, place) => {
  expect(arrive(...how).place).toEqual(place)
})

test('she is thrown up a little faster than the heroine, keeps under her, and follows again on the ground', () => {
  const { run } = arrive(() => [floor()], 940, 1)
  expect([$gameVozi._vy, $gameVozi._aiState]).toEqual([-34, AiState.thrownUp])
  $gamePlayer.updateStatem = () => $gamePlayer.placeAt(1300, 300)
  run.steps(70)
  expect(Math.abs($gameVozi.px - 1300)).toBeLessThan(20)
  run.steps(250)
  expect([$gameVozi._aiState, $gameVozi.isGrounding()]).toEqual([AiState.usual, true])
  expect($gameMap.dynamicCharacters()).toContain($gameVozi)
})

test('thrown up where nothing falls, she follows at once', () => {
  const run = beginYard({ note: '<noGravity>' })
  $gameVozi.setRemove(false)
  $gameVozi.placeAt(1000, 500)
  $gameVozi.forUpTransfer(20)
  run.steps(2)
  expect($gameVozi._aiState).toBe(AiState.usual)
})

test('newly arrived, she sets out either way; once she has turned, she walks on for a moment', () => {
  arrive(() => [floor()])
  $gameVozi.setDirection(2)
  const wishes = [Move.left, Move.right, Move.left]
  const done = wishes.map(wish => {
    const move = $gameVozi.calmMove(wish)
    $gameVozi.setDirection(move === Move.left ? 4 : 6)
    return move
  })
  expect(done).toEqual([Move.left, Move.right, Move.right])
})
