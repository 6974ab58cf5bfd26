import { beforeEach, describe, expect, it, vi } from 'vitest'
import { $gameMap, $gamePlayer, $gameSystem, $gameVozi } from '../engine/model/game.ts'
import type { HeadlessRun } from '../engine/model/headless/HeadlessRun.ts'
import { ports } from '../engine/model/ports.ts'
import { Code, SettingsPlugin } from '../engine/model/records.ts'
import { Game_Event } from '../model/Game_Event.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../model/testing/madeUpGame.ts'

const enemy = {
  pages: [
    page([command(Code.plugin, SettingsPlugin.behavior, 'ai', '', { type: '103', battleObject: '144' })]),
  ],
}

let run: HeadlessRun

beforeEach(() => {
  vi.spyOn(Game_Event.prototype, 'isDeath').mockImplementation(function (this: Game_Event) {
    return this.battleObject()?.hp === 0
  })
  vi.spyOn(Game_Event.prototype, 'initToDeath').mockImplementation(function (this: Game_Event) {
    this.battleObject()!.hp = 0
  })
  const maps = [
    madeUpMap([enemy, enemy]),
    madeUpMap(),
    madeUpMap(),
    madeUpMap([enemy], { note: '<always_reset>' }),
  ]
  run = beginMadeUpGame(maps)
  run.step()
})

describe('who fell', () => {
  const dead = () => $gameMap.currentDeathStatus().death

  function travel(...maps: number[]): void {
    for (const map of maps) {
      $gamePlayer.reserveTransfer(map, 3, 5)
      run.step()
    }
  }

  function strikeDown(id: number): void {
    $gameMap.mapEvent(id)!.battleObject()!.hp = 0
  }

  it.each([
    ['lies there after one map', [2, 1], [2]],
    ['is up again after two', [2, 3, 1], []],
  ])('%s', (_, way, expected) => {
    strikeDown(2)
    travel(...way)
    expect(dead()).toEqual(expected)
  })

  it('is always up where the map says so', () => {
    travel(4)
    strikeDown(1)
    travel(2, 4)
    expect(dead()).toEqual([])
  })

  it('a monster sleeps through a silent night', () => {
    const event = $gameMap.mapEvent(1)!
    event.battleObject()!.isMonster = true
    vi.spyOn($gameMap, 'isNightSilent').mockReturnValue(true)
    expect([$gameMap.applyDeathStatus(null), event.isDeath(), dead()]).toEqual([true, true, [1]])
  })
})

it('the first map after the story has gone on tells her that she can grow, and only that one', () => {
  const toldOn = (map: number) => {
    $gameSystem.clearSoftGuide()
    $gamePlayer.reserveTransfer(map, 3, 5)
    run.step()
    return $gameSystem.softGuide().message
  }
  const before = toldOn(2)
  vi.spyOn($gameSystem, 'numericalStep').mockReturnValue(1)
  expect([before, toldOn(4), toldOn(3)]).toEqual([undefined, '~STATIC_TEXT_ST_NEW', undefined])
})

describe('damage numbers', () => {
  const types = () => $gameMap.damageDigit().map(({ type, damage }) => [type, damage])

  it('jump off the heroine, hover over others and rise; the option hides what hurts', () => {
    $gameMap.addDamageDigit($gamePlayer, 30)
    $gameMap.addDamageDigit($gamePlayer, -20)
    $gameMap.addDamageDigit($gameVozi, 0)
    vi.spyOn(ports.settings, 'damageVisible', 'get').mockReturnValue(false)
    $gameMap.addDamageDigit($gamePlayer, 30)
    expect(types()).toEqual([
      ['player', 30],
      ['enemy', -20],
      ['player', 0],
    ])
    const hovering = $gameMap.damageDigit()[1]!
    const { y } = hovering
    run.steps(15)
    expect(hovering.y).toBe(y)
    run.steps(10)
    expect(hovering.y).toBe(y - 30)
    run.steps(80)
    expect(types()).toHaveLength(3)
    run.step()
    expect(types()).toEqual([])
  })
})

it('a boss has another hint after each defeat', () => {
  $gameMap.setBossEvent(1)
  expect($gameMap.checkBossHint()).toBe(0)
  $gameMap.bossEvent()!.battleObject()!.hint = [4, 5]
  expect([1, 2, 3].map(() => $gameMap.checkBossHint())).toEqual([4, 5, 4])
  $gameMap.setBossEvent(0)
  expect($gameMap.bossEvent()).toBe($gamePlayer)
})

it('what waits to be told is told once: things in the order of finding, achievements the newest first', () => {
  for (const idx of [2, 1, 2]) $gameSystem.setLastObtainItem({ type: 'stones', idx })
  expect([1, 2, 3].map(() => $gameSystem.lastObtainItem()?.idx)).toEqual([2, 1, undefined])
  $gameSystem.addShowingAchievement('A')
  $gameSystem.addShowingAchievement('B')
  expect([1, 2, 3].map(() => $gameSystem.getShowingAchievement())).toEqual(['B', 'A', undefined])
})

it('a tip is completed by its own word only', () => {
  $gameSystem.setupSoftGuide('~talk~ Press [ok]')
  expect($gameSystem.softGuide().message).toBe('~ Press [ok]')
  $gameSystem.setGuideCompleted()
  $gameSystem.setGuideCompleted('interact')
  expect($gameSystem.softGuide().isClosing).toBeUndefined()
  $gameSystem.setGuideCompleted('talk')
  expect($gameSystem.softGuide().isClosing).toBe(true)
  $gameSystem.clearSoftGuide()
  expect($gameSystem.softGuide().message).toBeUndefined()
  // a lesson waits for its place, lasts until it is obeyed, and then is learnt
  const teach = (isDue: boolean) => $gameSystem.teach('~talk~ Talk', isDue)
  expect([teach(false), $gameSystem.softGuide().message]).toEqual([false, undefined])
  expect([teach(true), teach(false), $gameSystem.softGuide().message]).toEqual([false, false, '~ Talk'])
  // what is done elsewhere closes another lesson alone
  expect([$gameSystem.teach('~deed~Dash', false, true), teach(false)]).toEqual([false, false])
  $gameSystem.setGuideCompleted('talk')
  expect(teach(false)).toBe(true)
})
