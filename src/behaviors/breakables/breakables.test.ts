import { expect, it } from 'vitest'
import { behaves, numbers } from '../../../content/world/events/commands.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSelfSwitches } from '../../engine/model/game.ts'
import type { Command } from '../../engine/model/records.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'

const floor = 960

function begin(...pages: Command[][]) {
  const events = pages.map((settings, i) => ({ x: 5 + i, y: 9, pages: [page(settings)] }))
  const run = beginMadeUpGame([madeUpMap(events)])
  layGround(block(0, floor, 3840, floor + 200))
  $gamePlayer.placeAt(3000, floor)
  return { run, event: $gameMap.event(1) as Game_Event }
}

const coins = () => $gameMap.dynamicCharacters().filter(body => nameOf(body) === 'Game_MapCoin').length

it('a pile of coins pays eight times, once a step, and stays as worn as it was', () => {
  const { run, event } = begin([behaves(60, 50)])
  const pictures: string[] = []
  event.beHit()
  for (let blow = 0; blow < 8; blow++) {
    event.beHit()
    run.step()
    pictures.push(event.characterName().slice(-1))
    if (blow === 0) expect(coins()).toBe(12)
  }
  expect(pictures.join('')).toBe('ABBBCCCD')
  expect([$gameSelfSwitches.value([1, 1, 'A']), event.isInvincible()]).toEqual([true, true])
  const paid = coins()
  event.setupPageSettings()
  run.steps(3)
  expect([event.characterName(), coins() <= paid]).toEqual([';coin_stoneD', true])
})

it('a cover is ground until it breaks, and takes with it what grows beside it', () => {
  const { run, event } = begin([behaves(61, 561), numbers('factorB', [48, 96, 48, 0])], [behaves(62, 562)])
  const flower = $gameMap.event(2)!
  $gamePlayer.placeAt(event.px, 700)
  run.steps(60)
  expect([$gamePlayer.py, flower.isDeath()]).toEqual([floor - 96, false])
  event.battleObject()!.hp = 0
  run.steps(60)
  expect([$gamePlayer.py, flower.isDeath()]).toEqual([floor, true])
})

it.each([
  ['wall', 113, 613, 'Game_Player', 29, false],
  ['wall', 113, 613, 'Game_Player', 30, true],
  ['wall', 113, 613, 'Game_Event', 40, false],
  ['wall', 113, 613, 'Game_FollowBulletBoom', 40, false],
  ['slab', 146, 646, 'Game_FollowBulletBoom', 30, true],
  ['sealed slab', 153, 653, 'Game_Player', 99, false],
  ['sealed slab', 153, 653, 'Game_FollowBulletBoom', 1, true],
])('a %s (%d) under a blow of %s with %d damage', (_, behavior, template, striker, damage, breaks) => {
  const { run, event } = begin([behaves(behavior, template)])
  run.step()
  event.fightState._beHitNum++
  event.fightState._latestBeHitDamage = damage
  event.fightState._latestHitObjectsConstructor.push(striker)
  run.step()
  expect(event.isDeath()).toBe(breaks)
})

it('a smoking board holds the heroine, breaks when she has left, grows back, and smokes while it is whole', () => {
  const { run, event } = begin([behaves(128, 628, { fix: true })])
  event.placeAt(event.px, 800)
  $gamePlayer.placeAt(event.px, 700)
  run.steps(200)
  expect($gamePlayer.py).toBeLessThan(800)
  $gamePlayer.placeAt(3000, floor)
  const seen = [7, 2, 182].map(steps => {
    run.steps(steps)
    return [event.fix, event._syncEffectId !== 0]
  })
  expect(seen).toEqual([
    [true, true],
    [false, false],
    [true, true],
  ])
})
