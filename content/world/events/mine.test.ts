import { expect, test } from 'vitest'
import { Game_BigIronBall } from '../../../src/behaviors/hazards/Game_BigIronBall.ts'
import type { Cannon } from '../../../src/behaviors/mechanisms/Cannon.ts'
import type { GasVent } from '../../../src/behaviors/mechanisms/vents.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { switches } from '../switches.ts'
import { Walker } from './testing/Walker.ts'

const [mine, yard] = [11, 9]
const [vent, cart, lever, cannon] = [7, 8, 14, 40]
const event = (id: number) => $gameMap.event(id) as Game_Event

test('she goes through the mine: over the seesaw, on the cart, along the belt, by cannon', async () => {
  const walker = await Walker.begin(mine, 1, 9)
  walker.walkTo(9.5)
  walker.jumpTo(11.6)
  walker.jumpTo(14.5)
  walker.jumpTo(18)
  walker.walkTo(24.6)
  walker.until(() => (event(vent).statemBehavior() as GasVent).state < 20)
  walker.jumpTo(27.4)
  walker.step('left')
  walker.step('attack')
  const followsCart = () => walker.step(...walker.side(event(cart).px / 96))
  walker.go(() => event(cart).px >= 34.8 * 96, followsCart)
  walker.jumpTo(39.6, 'twice')

  walker.jumpTo(41.6)
  walker.jumpTo(43.3)
  // the belt turns, then the pot breaks that holds the spike up
  walker.strike()
  walker.walkTo(44.4)
  for (let i = 0; i < 16; i++) walker.step('jump')
  walker.strike('up')
  walker.wait(60)
  walker.jumpTo(46.8)
  walker.walkTo(47.2)
  walker.step('up')
  for (let i = 0; i < 60; i++) walker.step('left')
  const { strength, strengthRollDirection } = event(cannon).statemBehavior() as Cannon
  expect([strength > 0, Math.abs(strengthRollDirection)]).toEqual([true, 1])
  walker.until(() => (event(cannon).statemBehavior() as Cannon).strength > 0.5)
  walker.step('attack')
  walker.until(() => $gamePlayer.isGrounding())
  expect([$gamePlayer.px > 56 * 96, $gamePlayer.py]).toEqual([true, 480])
})

test('whoever strikes past the lever of the cart is still told to strike it', async () => {
  const walker = await Walker.begin(mine, 24, 8)
  walker.jumpTo(27.3)
  const isTold = (side: 'left' | 'right') => {
    walker.walkTo(27.3)
    walker.step(side)
    walker.strike()
    walker.wait(30)
    // what any key of the tip does
    $gameSystem.setGuideCompleted()
    return $gameSystem.softGuide().message?.endsWith('TIP_CART') && !$gameSystem.softGuide().isClosing
  }
  expect([isTold('right'), isTold('left')]).toEqual([true, false])
})

test('who comes to the place of the cart while Zozuz has sent it off is still told about its lever', async () => {
  const walker = await Walker.begin(mine, 24, 8)
  event(lever).beHit(false, 0, $gamePlayer)
  walker.wait(60)
  walker.jumpTo(27.4)
  walker.wait(60)
  const { message, isClosing } = $gameSystem.softGuide()
  expect([$gamePlayer.py, message, isClosing]).toEqual([10 * 96, '~TIP_CART', undefined])
})

test('the cart comes back past whoever stands in its place, and stays there', async () => {
  const walker = await Walker.begin(mine, 24, 8)
  const home = [event(cart).px, event(cart).py]
  event(lever).beHit(false, 0, $gamePlayer)
  walker.wait(150)
  $gamePlayer.locate(27, 9)
  walker.until(() => event(cart).px === home[0])
  walker.wait(60)
  for (let i = 0; i < 30; i++) walker.step('right')
  expect([event(cart).px, event(cart).py]).toEqual(home)
})

async function bringZozuzToCart(): Promise<Walker> {
  const walker = await Walker.begin(mine, 24, 8)
  $gameSwitches.set(switches.zozuzJoined, true)
  $gameVozi.setRemove(false)
  walker.wait(10)
  walker.until(() => !$gameMap.isEventBusy())
  return walker
}

test('Zozuz, told to wait in the place of the cart, hops onto it, so that it carries', async () => {
  const walker = await bringZozuzToCart()
  $gameVozi.placeAt(event(cart).px + 115, event(cart).py)
  walker.play.press('cfish2', true)
  walker.until(() => $gameVozi.py < event(cart).py && $gameVozi.isGrounding())
  walker.jumpTo(27.4)
  const { py } = event(cart)
  expect([$gamePlayer.py, $gameVozi.py]).toEqual([py - 100, py - 100])
})

test('who has waited with Zozuz in the place of the cart jumps onto it', async () => {
  const walker = await bringZozuzToCart()
  const { px, py } = event(cart)
  $gamePlayer.placeAt(px, py)
  $gameVozi.placeAt(px - 20, py)
  // as it comes back
  event(cart).requestTemporaryPhysicsFlag1()
  walker.wait(1)
  for (let i = 0; i < 16; i++) walker.step('jump')
  walker.wait(60)
  expect($gamePlayer.py).toBe(py - 100)
})

test('nothing stands before the muzzle', async () => {
  const walker = await Walker.begin(mine, 47, 8)
  walker.walkTo(47.2)
  walker.step('up')
  walker.until(() => (event(cannon).statemBehavior() as Cannon).strength === 1)
  walker.step('attack')
  walker.wait(12)
  expect($gamePlayer.px).toBeGreaterThan(55 * 96)
  // and the strongest shot needs no key to end at the door
  walker.until(() => $gamePlayer.isGrounding())
  expect($gamePlayer.py).toBe(5 * 96)
})

test('in the cannon only her head is seen; whoever goes home from there is herself again', async () => {
  const walker = await Walker.begin(mine, 47, 8)
  walker.walkTo(47.2)
  walker.step('up')
  walker.wait(60)
  expect($gamePlayer.characterName()).toContain('in_cannon')
  $gamePlayer.reserveTransfer(yard, 28, 9, 6, 0)
  walker.until(() => $gameMap.mapId() === yard)
  walker.wait(10)
  expect($gamePlayer.characterName()).not.toContain('in_cannon')
})

test('and back, over the boards, into the well', async () => {
  const walker = await Walker.begin(mine, 57, 4)
  walker.walkTo(56.3)
  walker.jumpTo(49)
  walker.jumpTo(49.5, 'twice')
  walker.jumpTo(46.5, 'twice')
  walker.go(
    () => $gamePlayer.px <= 40 * 96,
    () => walker.strike('left'),
  )
  walker.walkTo(39.3)
  for (const board of [37.5, 35.5, 33.3]) walker.jumpTo(board)
  walker.walkTo(31.3)
  for (const board of [29.5, 27.4]) walker.jumpTo(board)
  walker.walkTo(17.4)
  walker.jumpTo(14.5)
  walker.jumpTo(11.5, 'twice')
  walker.jumpTo(9, 'twice')
  walker.until(() => $gameMap.mapId() !== mine, 'left')
  expect($gameMap.mapId()).toBe(4)
})

test('Zozuz holds up an iron ball over whoever has hidden from it in a pit, until she is told to wait', async () => {
  const walker = await Walker.begin(mine, 10, 4)
  $gameSwitches.set(switches.zozuzJoined, true)
  $gameVozi.setRemove(false)
  const isBallPast = (x: number) => () =>
    $gameMap.dynamicCharacters().some(body => body instanceof Game_BigIronBall && body.px > x * 96)
  walker.until(isBallPast(9))
  $gameVozi.placeAt(11.4 * 96, 4 * 96)
  walker.until(() => $gameVozi.floatingGuide() === 'STATIC_TEXT_VOZI_AI')
  expect(isBallPast(13)()).toBe(false)
  walker.play.press('cfish2', true)
  walker.until(isBallPast(13))
  expect($gameVozi.floatingGuide()).toBe('')
})
