import { expect, it, test } from 'vitest'
import { behaves, numbers, range } from '../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Command } from '../../engine/model/records.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, type MadeUpEvent, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import type { BounceString } from './BounceString.ts'
import { calcChaskoFloor } from './floors.ts'
import { Game_CatMouseWave } from './Game_CatMouseWave.ts'

const fixed = { fix: true, skipSmoothfloor: true }
const [upper, lower] = [1248, 1536]
const hole = 1248

const at = (x: number, y: number, ...settings: Command[]): MadeUpEvent => ({ x, y, pages: [page(settings)] })
const string = (closed = 0) => at(12, 16, behaves(167, 667, fixed), numbers('factorA', closed))
const door = (isLoud = 0) =>
  at(5, 12, behaves(168, 668, { ...fixed, facing: 'right' }), numbers('factorA', isLoud))
const bell = () => at(5, 11, behaves(170, 670, { skipSmoothfloor: true }))
const cat = (x: number, y = 12, ...rest: Command[]) =>
  at(x, y, behaves(169, 669), numbers('factorB', [1, 2, 3]), ...rest)
const giant = (x: number) => cat(x, 12, numbers('factorA', 1))

/** Two floors with a hole of two tiles between them, and events on them. */
function begin(...events: MadeUpEvent[]): HeadlessRun {
  const run = beginMadeUpGame([madeUpMap(events, { width: 26, height: 18 })])
  layGround(
    ...[upper, lower].flatMap(y => [block(0, y, 1152, y + 96), block(1344, y, 2496, y + 96)]),
    block(0, 768, 2496, 960),
  )
  $gameVozi.setRemove(true)
  $gamePlayer.placeAt(2300, lower)
  run.steps(2)
  return run
}

const event = (id: number) => $gameMap.event(id) as Game_Event
const strike = (id: number) => event(id).fightState._beHitNum++
const hold = (run: HeadlessRun, ...keys: string[]) => {
  for (const key of ['left', 'right']) run.ports.input.hold(key, keys.includes(key))
}

test('a string bears the heroine three times in a row, and breaks under her the fourth time', () => {
  const run = begin(string())
  const { breakNum } = event(1).statemBehavior() as BounceString
  $gamePlayer.placeAt(hole + 60, upper)
  const colours = new Set<string>()
  for (let step = 0; step < 1500 && !$gamePlayer.isDeath(); step++) {
    run.step()
    colours.add(event(1).characterName())
  }
  expect([breakNum, [...colours], $gameSwitches.value(202)]).toEqual([
    0,
    [';string_green', ';string_blue', ';string_white', ';string_red', ''],
    true,
  ])
})

test.each([
  ['left', 0, ['left'], -1],
  ['right, whoever holds both keys', 0, ['left', 'right'], 1],
  ['not to the left where that is closed', 1, ['left'], 0],
  ['not to the right where that is closed', 2, ['right'], 0],
])('she gets off on her way up: %s', (_, closed, keys, side) => {
  const run = begin(string(closed))
  $gamePlayer.placeAt(hole, upper)
  run.steps(50)
  hold(run, ...keys)
  for (let step = 0; step < 90 && Math.abs($gamePlayer.px - hole) < 130; step++) run.step()
  hold(run)
  run.steps(30)
  const battleObject = $gamePlayer.battleObject()
  expect([
    Math.abs($gamePlayer.px - hole) > 100 ? Math.sign($gamePlayer.px - hole) : 0,
    battleObject.moveStrength > 0,
    event(1).characterName() === ';string_green',
    $gamePlayer._vx,
  ]).toEqual([side, side !== 0, side !== 0, 0])

  // the round is over: whoever still bounces can walk again
  $gameSwitches.set(178, true)
  run.steps(2)
  expect([battleObject.moveStrength > 0, battleObject.maxMoveSpeed]).toEqual([true, 6])
})

test('who is called away from a string can walk on the next map', () => {
  const run = begin(string())
  $gamePlayer.placeAt(hole, upper)
  run.steps(50)
  expect($gamePlayer.battleObject().moveStrength).toBe(0)
  $gameMap.setup($gameMap.mapId())
  expect([$gamePlayer.battleObject().moveStrength > 0, $gamePlayer._physicsFlag]).toEqual([true, 0])
})

test('each blow opens or shuts a door, in the face of whoever stands before it; a loud one sweeps the floor once', () => {
  const run = begin(door(1), cat(6), giant(7))
  const waves = () => $gameMap.madeOf(Game_CatMouseWave).length
  const [small, large] = [event(2), event(3)]
  large.placeAt(small.px, upper)
  strike(1)
  run.steps(2)
  expect([event(1)._physicsFlag, waves(), small.isStagger(), large.isStagger()]).toEqual([5, 1, true, false])
  run.steps(40)
  expect([small._physicsFlag, large._physicsFlag]).toEqual([3, 5])
  run.steps(250)
  expect([small.py > lower, waves()]).toEqual([true, 0])

  strike(1)
  run.steps(2)
  expect([event(1)._physicsFlag, event(1).characterName()]).toEqual([5, ';cat_mouse_door1_off'])
  run.steps(8)
  expect(event(1)._physicsFlag).toBe(6)
  const before = waves()
  strike(1)
  run.steps(2)
  expect([event(1)._physicsFlag, waves()]).toEqual([5, before])
})

test('a bell falls when it is struck, and on every small cat once', () => {
  const run = begin(bell(), cat(5), giant(5))
  for (const id of [2, 3]) event(id).placeAt(event(1).px, upper)
  run.steps(5)
  expect([event(1).py, event(2).isStagger()]).toEqual([1152, false])
  strike(1)
  run.steps(20)
  expect([event(1).py, event(2).isStagger(), event(3).isStagger()]).toEqual([upper, true, false])
  run.steps(240)
  event(2).placeAt(event(1).px, upper)
  run.steps(2)
  expect(event(2).isStagger()).toBe(false)
})

test('a cat opens ordinary doors, and turns round at a loud one', () => {
  for (const isLoud of [0, 1]) {
    const run = begin(door(isLoud), cat(3))
    run.steps(120)
    expect([event(1)._physicsFlag, event(2).px > event(1).px]).toEqual(isLoud ? [6, false] : [5, true])
  }
})

test.each([
  ['on a floor', 1000, cat, true],
  ['in a hole', hole, cat, false],
  ['in a hole, by the giant', hole, giant, true],
])('a cat catches her %s', (_, x, kind, isCaught) => {
  const run = begin(string(), kind(3))
  $gamePlayer.placeAt(x, upper)
  run.steps(2)
  event(2).placeAt($gamePlayer.px, $gamePlayer.py)
  run.step()
  expect($gamePlayer.isDeath()).toBe(isCaught)
})

test.each<[string, her: [number, number], other: [number, number], chance: number]>([
  ['on her floor', [2000, lower], [300, upper], 1],
  ['on her floor, with another cat nearer to her', [2000, lower], [1700, lower], 0],
  ['on another floor', [2000, upper], [300, upper], 0],
  ['on another floor, with a cat on hers', [2000, upper], [1700, upper], 0.5],
  ['while she bounces elsewhere', [300, upper], [300, upper], 0.25],
])('how likely a cat gets off: %s', (_, her, other, chance) => {
  const getsOff = (random: number) => {
    const run = begin(string(), cat(3), cat(4))
    const [rising, walking] = [event(2), event(3)]
    rising.placeAt(hole, lower - 60)
    walking.requestStagger(9999)
    ports.random.next = () => random
    for (let step = 0; step < 300 && (rising.vy >= 0 || rising.py > lower + 20); step++) {
      run.step()
      $gamePlayer.placeAt(...her)
      walking.placeAt(...other)
      if (chance === 0.25) $gamePlayer.battleObject().moveStrength = 0
    }
    run.steps(20)
    return Math.abs(rising.px - hole) > 60
  }
  expect([getsOff(Math.max(0, chance - 0.01)), getsOff(chance)]).toEqual([chance > 0, false])
})

test('Zozuz hides behind what the heroine wants, catches nobody meanwhile, and sulks when it is gone', () => {
  const cheese = page([range({})])
  const run = begin({ x: 5, y: 12, pages: [cheese], note: '<catchitem>' })
  $gameVozi.setRemove(false)
  $gameVozi.placeAt(700, upper)
  $gameVozi.startCatchMouse()
  run.steps(30)
  const { px } = $gameVozi
  const seen = () => [$gameVozi.characterName(), $gameVozi.px, $gamePlayer.isDeath()]
  $gamePlayer.placeAt(px, upper)
  run.steps(10)
  expect(seen()).toEqual([';vozi_catch_mouse_hidden', px, false])

  event(1).erase()
  run.steps(10)
  expect(seen()).toEqual([';vozi_catch_mouse_hidden_1000', px, false])
  run.steps(180)
  expect($gamePlayer.isDeath()).toBe(true)
})

test('Zozuz catches the heroine before she has ever hidden', () => {
  const run = begin()
  $gameVozi.setRemove(false)
  $gameVozi.placeAt(700, upper)
  $gameVozi.startCatchMouse()
  run.steps(5)
  $gamePlayer.placeAt($gameVozi.px, upper)
  run.steps(3)
  expect($gamePlayer.isDeath()).toBe(true)
})

it('floors are counted from the lowest', () => {
  begin()
  const height = 18 * 96
  expect([364, 365, height - 569, height - 570, height - 282, height - 281].map(calcChaskoFloor)).toEqual([
    6, 4, 1, 2, 1, 0,
  ])
})
