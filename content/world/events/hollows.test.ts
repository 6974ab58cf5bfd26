import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSelfSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import { switches } from '../switches.ts'
import { Witness } from './testing/Witness.ts'

const [pond, well, square, lane, yard] = [3, 4, 5, 6, 9]

async function arrives(map: number, x: number, y: number) {
  const she = await Witness.at(map, x, y)
  // nobody stops her to talk
  she.run(`$gameSwitches.set(${switches.eveningBegan}, true)
    $gameSelfSwitches.set([${map}, 1, 'B'], true)
    $gameVozi.setRemove(false)`)
  she.wait(60)
  const open = (chest: number) => {
    she.step('up')
    she.wait(60)
    return $gameSelfSwitches.value([map, chest, 'A'])
  }
  return { she, open }
}

test.each([
  ['square', square, 3, 80],
  ['lane', lane, 11, 80],
  ['yard', yard, 1, 70],
])('in the %s she digs for a chest, and she and Zozuz get out of the hole', async (_, map, x, wall) => {
  const { she, open } = await arrives(map, x, 9)
  const chest = wall + 1
  she.walkTo(x + 0.5)
  expect(open(chest), 'through the ground').toBe(false)
  she.go(
    () => !!$gameMap.event(wall)?.isDeath(),
    () => {
      const strikes = $gamePlayer.vy > 0 && $gamePlayer.py > 890
      she.step(...($gamePlayer.isGrounding() ? ['jump'] : strikes ? ['down', 'attack'] : []))
    },
  )
  she.until(() => $gamePlayer.isGrounding() && $gamePlayer.py > 1000)
  expect(open(chest)).toBe(true)
  she.wait(60)
  she.jumpTo(x + 1.6)
  she.until(() => $gamePlayer.isGrounding() && $gameVozi.isGrounding() && $gameVozi.py <= 960)
  expect($gamePlayer.py).toBeLessThanOrEqual(960)
})

test.each([
  ['pond', pond, 15.5, 4, 13.9],
  ['well', well, 3.6, 22, 1.8],
])('in the %s a wall falls to her strokes, and stays down', async (_, map, x, floor, inside) => {
  const { she, open } = await arrives(map, x, floor - 1)
  // whoever has sunk swims up first, or she would pass below
  const swims = (step: number) => ($gamePlayer.py <= floor * 96 ? ['left'] : step % 14 < 4 ? ['jump'] : [])
  const to = (isDone: () => boolean, ...strikes: string[]) =>
    she.go(isDone, step => she.step(...swims(step), ...(step % 16 ? [] : strikes)))
  to(() => !!$gameMap.event(70)?.isDeath(), 'attack')
  to(() => $gamePlayer.px <= inside * 96)
  she.until(() => $gamePlayer.isGrounding())
  expect(open(71)).toBe(true)
  for (const [next, column, row] of [
    [yard, 8, 9],
    [lane, 8, 9],
    [square, 8, 9],
    [map, x, floor - 1],
  ] as const) {
    she.run(`$gamePlayer.reserveTransfer(${next}, ${Math.floor(column)}, ${row})`)
    she.until(() => $gameMap.mapId() === next)
  }
  she.wait(2)
  expect([$gameMap.event(70)!.isDeath(), $gameMap.event(99)!.characterName()]).toEqual([true, ''])
})

test.each([
  ['behind the window of the tower', square, 17, 8, [[17, 'twice']], 16.5],
  [
    'under the roof of the inn',
    lane,
    20,
    9,
    [
      [20.2, 'twice'],
      [17.2, 'twice'],
      [16.6, 'high'],
    ],
    15.5,
  ],
] as const)('whoever jumps there stands in a room %s', async (_, map, x, y, jumps, place) => {
  const { she, open } = await arrives(map, x, y)
  for (const [to, height] of jumps) she.jumpTo(to, height)
  she.walkTo(place)
  expect(open(82)).toBe(true)
})
