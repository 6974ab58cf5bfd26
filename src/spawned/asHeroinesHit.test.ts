import { expect, test, vi } from 'vitest'
import { Ornament } from '../combatdata/items/ornaments.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import { beginArena, fighter } from '../statem/testing/arena.ts'
import { Game_EnemyDeathBoom } from './charmBlasts.ts'

test('of her charms only one has a say in a blast; she wears them all again after it, even if it fails', () => {
  beginArena()
  const { _ornaments } = $gamePlayer.actor()
  _ornaments._equip = [Ornament.firecracker, Ornament.betterClash]
  const boom = new Game_EnemyDeathBoom()
  const during: number[][] = []
  vi.spyOn($gamePlayer, 'simulateBulletHit').mockImplementation(() => {
    during.push(_ornaments._equip)
    throw new Error('there is no such effect')
  })
  expect(() => boom.onAttackHit(boom._ownHit!.onHit, fighter(500, 1), { x: 0, y: 0 } as never)).toThrow()
  expect([during, _ornaments._equip]).toEqual([
    [[Ornament.betterClash]],
    [Ornament.firecracker, Ornament.betterClash],
  ])
})
