import { expect, it } from 'vitest'
import { $gamePlayer } from '../../engine/model/game.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { beginYard, block, drive, join, layGround, polygon } from '../testing/yard.ts'
import { gapOverSlope } from './gapOverSlope.ts'

it('over a hill, feet keep to the ground without a jolt', () => {
  const run = beginYard({ width: 20, height: 12 })
  layGround(
    block(0, 960, 1920, 1152),
    polygon(TerrainType.solid, [400, 960], [600, 860], [600, 960]),
    block(600, 860, 800, 960),
    polygon(TerrainType.solid, [1000, 960], [800, 860], [800, 960]),
  )
  drive(join($gamePlayer, 300, 960), 4)
  run.step()
  const surface = (x: number) => 960 - Math.max(0, Math.min(100, (x - 400) / 2, (1000 - x) / 2))
  for (let step = 0; step < 200; step++) {
    run.step()
    const { px, py } = $gamePlayer
    expect([px, Math.abs(py + gapOverSlope($gamePlayer) - surface(px)) <= 2]).toEqual([px, true])
  }
  expect($gamePlayer.px).toBeGreaterThan(1100)
})
