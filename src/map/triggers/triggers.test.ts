import { expect, test } from 'vitest'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { Code, type Command, type PageRecord, SettingsPlugin, Trigger } from '../../engine/model/records.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../model/globals.ts'
import { command, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { beginYard, block, layGround } from '../../physics/testing/yard.ts'

const ground = 960

const setting = (name: string, values: Record<string, string>) =>
  command(Code.plugin, SettingsPlugin.trigger, name, '', values)
const range = (rest: Record<string, string> = {}) =>
  setting('range', { l: '1', t: '0.5', r: '1', b: '0', tips: 'TALK', ...rest })

/** Turns the switch of its own number on, once it runs. */
const turnsOn = (id: number, settings: Command[], rest: Partial<PageRecord> = {}): PageRecord =>
  page([...settings, command('switch', id, true)], rest)

function begin(...events: { x: number; page: PageRecord }[]): HeadlessRun {
  const run = beginYard(madeUpMap(events.map(({ x, page }) => ({ x, y: 9, pages: [page] }))))
  layGround(block(-500, ground, 5000, ground + 200))
  return run
}

const on = () => [1, 2, 3].filter(id => $gameSwitches.value(id))

test('signs tell of the nearest events, and their keys start them', () => {
  const run = begin(
    { x: 4, page: turnsOn(1, [range({ tips: 'FAR' })]) },
    { x: 5, page: turnsOn(2, [range({ tips: 'NEAR' })]) },
    { x: 5, page: turnsOn(3, [range({ tips: 'DOWN', dir: 'true' })]) },
  )
  const press = (key: string) => {
    run.ports.input.hold(key, true)
    run.steps(3)
    run.ports.input.hold(key, false)
    run.steps(3)
  }
  $gamePlayer.placeAt(5 * 96 + 48, ground)
  run.steps(5)
  expect([$gamePlayer.interactSign(), $gamePlayer.interactSignDown()]).toEqual(['NEAR', 'DOWN'])
  press('down')
  expect(on()).toEqual([3])
  press('up')
  expect(on()).toEqual([2, 3])

  // a lone Down is one for Up
  $gamePlayer.placeAt(20 * 96, ground)
  run.steps(3)
  expect([$gamePlayer.interactSign(), $gamePlayer.interactSignDown()]).toEqual(['', ''])
})

test('an event that waits to be touched begins in its range, and one that leads up only for who rises', () => {
  const run = begin(
    { x: 10, page: turnsOn(1, [range()], { trigger: Trigger.EventTouch }) },
    { x: 20, page: turnsOn(2, [range()], { trigger: Trigger.EventTouch }) },
  )
  $gameMap.mapEvent(2)!.triggerRange!.hold = 1
  $gamePlayer.placeAt(20 * 96 + 48, ground)
  run.steps(5)
  expect(on()).toEqual([])
  $gamePlayer._vy = -5
  run.steps(3)
  expect(on()).toEqual([2])
  $gamePlayer.placeAt(10 * 96 + 48, ground)
  run.steps(3)
  expect(on()).toEqual([1, 2])
})

test('one event follows another, and goes when its cover falls', () => {
  const run = begin(
    { x: 4, page: page() },
    { x: 8, page: page([setting('sync', { evid: '1' })]) },
    { x: 12, page: page() },
  )
  const [leader, follower, covered] = $gameMap.events()
  leader!.placeAt(700, 500)
  covered!._syncDeathEventId = 1
  run.steps(1)
  expect([follower!.px, follower!.py]).toEqual([700, 500])
  leader!.isDeath = () => true
  run.steps(1)
  expect(covered!.isErased()).toBe(true)
})
