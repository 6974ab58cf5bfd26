/*
 * Plays small made-up maps in a headless run and checks which events begin, which signs show and
 * what follows what. Most events turn on the switch of their own number, so the list of switches
 * that are on tells which have run. The helpers build pages, set the heroine on a tile and press
 * keys; steps are run in between because signs and starts are worked out as the game updates.
 */
import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { Code, type Command, type PageRecord, SettingsPlugin, Trigger } from '../../engine/model/records.ts'
import { command, enterStories, type MadeUpEvent, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { beginYard, block, layGround, plank } from '../../physics/testing/yard.ts'

/**
 * The lower edge of row 9 with tiles of 96 pixels: 10 * 96.
 */
const ground = 960

const lawn = () => block(-500, ground, 5000, ground + 200)

/**
 * Gives the shape that buildEventTriggerInfo reads: the name as second parameter, the values as
 * fourth.
 */
const setting = (name: string, values: Record<string, string>) =>
  command(Code.plugin, SettingsPlugin.trigger, name, '', values)
const range = (rest: Record<string, string> = {}) =>
  setting('range', { l: '1', t: '0.5', r: '1', b: '0', tips: 'TALK', ...rest })

/** Turns the switch of its own number on, once it runs. */
const turnsOn = (id: number, settings: Command[], rest: Partial<PageRecord> = {}): PageRecord =>
  page([...settings, command('switch', id, true)], rest)

/**
 * Put on a later page, this makes that page take over once the switch is on.
 */
const isOn = (switch1Id: number) => ({ conditions: { switch1Valid: true, switch1Id } })

/**
 * Events get their ids from 1 in the order given, which the tests rely on when they name one by
 * number.
 */
function begin(...events: { x: number; page: PageRecord }[]): HeadlessRun {
  return beginWith(...events.map(({ x, page }) => ({ x, y: 9, pages: [page] })))
}

function beginWith(...events: MadeUpEvent[]): HeadlessRun {
  const run = beginYard(madeUpMap(events))
  layGround(lawn())
  return run
}

/**
 * The steps after the release let the next press count as a new one.
 */
function press(run: HeadlessRun, key: string): void {
  run.ports.input.hold(key, true)
  run.steps(3)
  run.ports.input.hold(key, false)
  run.steps(3)
}

function stand(run: HeadlessRun, x: number, y = ground): void {
  // The middle of the tile: 5 becomes 528.
  $gamePlayer.placeAt(x * 96 + 48, y)
  run.steps(5)
}

const on = () => [1, 2, 3].filter(id => $gameSwitches.value(id))

test('signs tell of the nearest events, and their keys start them', () => {
  // The heroine will stand at 528, the middle of tile 5. The event on tile 4 is centred 96 pixels
  // away, so its range reaches her too and nearness has to decide.
  const run = begin(
    { x: 4, page: turnsOn(1, [range({ tips: 'FAR' })]) },
    { x: 5, page: turnsOn(2, [range({ tips: 'NEAR' })]) },
    { x: 5, page: turnsOn(3, [range({ tips: 'DOWN', dir: 'true' })]) },
  )
  stand(run, 5)
  expect([$gamePlayer.interactSign(), $gamePlayer.interactSignDown()]).toEqual(['NEAR', 'DOWN'])
  press(run, 'down')
  expect(on()).toEqual([3])
  press(run, 'up')
  expect(on()).toEqual([2, 3])

  stand(run, 20)
  expect([$gamePlayer.interactSign(), $gamePlayer.interactSignDown()]).toEqual(['', ''])
})

test('of two signs one over the other she reads the one beside her, and none in a jump', () => {
  // Four tiles are 384 pixels, more than the 288 between the two floors, so each range covers both
  // places where she stands.
  const tall = { t: '4', b: '4' }
  const run = beginWith(
    { x: 5, y: 9, pages: [turnsOn(1, [range({ ...tall, tips: 'LOWER' })])] },
    { x: 5, y: 6, pages: [turnsOn(2, [range({ ...tall, tips: 'UPPER' })])] },
  )
  layGround(lawn(), plank(4 * 96, 7 * 96, 7 * 96))
  stand(run, 5, 7 * 96)
  expect($gamePlayer.interactSign()).toBe('UPPER')
  press(run, 'up')
  stand(run, 5)
  expect($gamePlayer.interactSign()).toBe('LOWER')
  run.ports.input.hold('jump', true)
  run.steps(10)
  expect([$gamePlayer.isGrounding(), $gamePlayer.interactSign()]).toEqual([false, ''])
  // The key does nothing while no sign shows, so switch 1 stays off.
  press(run, 'up')
  expect(on()).toEqual([2])
})

test('upside down, too, she pulls it with the key that the sign names', () => {
  // The ceiling's underside at 600 lies 360 pixels above the ground, just within the 384 that four
  // tiles reach up.
  const run = begin({ x: 5, page: turnsOn(1, [range({ t: '4' })]) })
  layGround(lawn(), block(0, 500, 2000, 600))
  $gamePlayer.setInvertMode(true)
  stand(run, 5, 600)
  expect($gamePlayer.interactSign()).toBe('TALK')
  press(run, 'down')
  expect(on()).toEqual([])
  press(run, 'up')
  expect(on()).toEqual([1])
})

test('before a boss, Up opens a door only for who stands before it', () => {
  const run = begin({ x: 5, page: turnsOn(1, [range()]) }, { x: 15, page: page() })
  $gameMap.setBossEvent(2)
  stand(run, 5)
  // in the air there is no sign
  $gamePlayer.placeAt($gamePlayer.px, ground - 20)
  run.steps(2)
  // This press comes in the air and must be lost; the steps after it let her land, and the same
  // key then works.
  press(run, 'up')
  run.steps(20)
  expect([$gamePlayer.interactSign(), on()]).toEqual(['TALK', []])
  press(run, 'up')
  run.steps(20)
  expect(on()).toEqual([1])
})

test('a lever that springs back can be pulled again in between, and then stays for the whole time', () => {
  // The switch goes off by itself after 60 steps, and a second pull must start that time afresh.
  const pull = [command('switch', 1, true), command('script', '$gameSwitches.setAutoRecover(1, 60)')]
  const pages = [page([range(), ...pull]), page([range({ tips: 'AGAIN' }), ...pull], isOn(1))]
  const run = beginWith({ x: 5, y: 9, pages })
  stand(run, 5)
  press(run, 'up')
  run.steps(50)
  expect([$gamePlayer.interactSign(), on()]).toEqual(['AGAIN', [1]])
  // About 56 steps have gone since the first pull. After 50 more the first 60 are long over, so a
  // switch still on shows that the second pull counted anew.
  press(run, 'up')
  run.steps(50)
  expect(on()).toEqual([1])
  run.steps(10)
  expect([$gamePlayer.interactSign(), on()]).toEqual(['TALK', []])
})

test('who reads on while the page changes reads the old one to its end, and the new one next time', () => {
  enterStories({ 1: ['one', 'two'], 2: ['three'] })
  const pages = [turnsOn(1, [range()]), page([range({ tips: 'NEW' }), command('story', 2)], isOn(1))]
  // These come after the command that turns switch 1 on, so they run when the second page already
  // applies. Switch 2 proves that the old list reached its end.
  pages[0]!.list.push(command('story', 1), command('switch', 2, true))
  const run = beginWith({ x: 5, y: 9, pages })
  stand(run, 5)
  press(run, 'up')
  expect([run.ports.message.said, on()]).toEqual([
    ['one', 'two'],
    [1, 2],
  ])
  expect($gamePlayer.interactSign()).toBe('NEW')
  press(run, 'up')
  expect(run.ports.message.said).toEqual(['one', 'two', 'three'])
})

test('an event that waits to be touched begins in its range, and one that leads up only for who rises', () => {
  const run = begin(
    { x: 10, page: turnsOn(1, [range()], { trigger: Trigger.EventTouch }) },
    { x: 20, page: turnsOn(2, [range()], { trigger: Trigger.EventTouch }) },
  )
  // Set by hand to movingUp, since tile 20 isn't given the setting that would derive it from the
  // map's edge.
  $gameMap.mapEvent(2)!.triggerRange!.hold = 1
  $gamePlayer.placeAt(20 * 96 + 48, ground)
  run.steps(5)
  expect(on()).toEqual([])
  // Negative is upward; standing in the range wasn't enough before.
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
  // Linked directly, so no cover with the hiding behaviour has to be built.
  covered!._syncDeathEventId = 1
  run.steps(1)
  expect([follower!.px, follower!.py]).toEqual([700, 500])
  // Only the answer is replaced: the covered event asks its cover in each step and erases itself.
  leader!.isDeath = () => true
  run.steps(1)
  expect(covered!.isErased()).toBe(true)
})
