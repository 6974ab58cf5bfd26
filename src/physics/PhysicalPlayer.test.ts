import { describe, expect, it } from 'vitest'
import { $gameMap, $gamePlayer, $gameVozi } from '../engine/model/game.ts'
import type { Game_Terrain } from '../model/Game_Terrain.ts'
import { TerrainType } from './body/collisionClasses.ts'
import { readDamage } from './body/DamageRecord.ts'
import { beginYard, block, box, drive, join, layGround, plank } from './testing/yard.ts'

const floor = () => block(0, 500, 3000, 600)
const place = () => [$gamePlayer.px, $gamePlayer.py]

/** The heroine stands on the floor, with these pieces around her, and goes for one step. */
function goOn(pieces: () => Game_Terrain[], [x, y]: [number, number], [vx, vy]: [number, number]): number[] {
  const run = beginYard({ note: '<noGravity>' })
  layGround(floor(), ...pieces())
  join($gamePlayer, x, y)
  drive($gamePlayer, vx, vy)
  run.step()
  return place()
}

describe('the heroine is helped', () => {
  const step = (height: number) => () => [block(320, 500 - height, 400, 500)]
  it.each<[string, () => Game_Terrain[], [number, number], [number, number], number[]]>([
    ['over a step of 10', step(10), [298, 500], [6, 0], [304, 490]],
    ['over a step of 24', step(24), [298, 500], [6, 0], [304, 476]],
    ['not over one of 30', step(30), [298, 500], [6, 0], [300, 500]],
    ['over a lip while she rises slowly', () => [block(320, 400, 400, 420)], [298, 410], [6, -3], [300, 400]],
    ['not while she jumps', () => [block(320, 400, 400, 420)], [298, 410], [6, -6], [300, 404]],
    ['past the corner of a ceiling', () => [block(310, 300, 500, 400)], [300, 482], [0, -6], [290, 476]],
    ['past it on the other side', () => [block(100, 300, 290, 400)], [300, 482], [0, -6], [310, 476]],
    ['not where nothing is in her way, however fast she runs', () => [], [300, 500], [50, 0], [350, 500]],
    [
      'not where there is no way past',
      () => [block(310, 300, 500, 400), block(100, 300, 290, 400)],
      [300, 482],
      [0, -6],
      [300, 480],
    ],
    [
      'not into a wall beside her',
      () => [block(310, 300, 500, 400), block(100, 440, 275, 500)],
      [300, 482],
      [0, -6],
      [300, 480],
    ],
  ])('%s', (_, pieces, from, speed, to) => {
    expect(goOn(pieces, from, speed)).toEqual(to)
  })

  it('over no living being', () => {
    const run = beginYard()
    layGround(floor())
    join($gamePlayer, 298, 500)
    box(340, 500).setHitRect({ l: 20, t: 10, r: 20, b: 0 })
    drive($gamePlayer, 6, 0)
    run.step()
    expect(place()).toEqual([300, 500])
  })
})

it('ground is good for a jump a little above it, unless it hurts', () => {
  const run = beginYard({ note: '<noGravity>' })
  const spikes = block(1000, 500, 2000, 600)
  spikes.triggerDamage = readDamage(
    () => 1,
    () => false,
  )
  layGround(block(0, 500, 1000, 600), spikes)
  const above = (x: number, gap: number) => {
    join($gamePlayer, x, 500 - gap)
    run.step()
    return [$gamePlayer.isJumpGrounding(), $gamePlayer.isGrounding()]
  }
  expect([0, 1, 4, 5].map(gap => above(300, gap))).toEqual([
    [true, true],
    [true, false],
    [true, false],
    [false, false],
  ])
  expect([0, 3].map(gap => above(1500, gap))).toEqual([
    [true, true],
    [false, false],
  ])
})

describe('the safe place', () => {
  it('is where she arrived, then where she landed last on good ground', () => {
    const run = beginYard()
    layGround(floor(), plank(600, 300, 700))
    $gamePlayer.setHitRect({ l: 20, t: 80, r: 20, b: 0 })
    const safe = () => [$gamePlayer._terrainGroundingX, $gamePlayer._terrainGroundingY]
    join($gamePlayer, 300, 500)
    $gamePlayer.initTerrainGrounding()
    run.step()
    $gamePlayer.shift(5, 0)
    run.step()
    expect(safe()).toEqual([300, 500])
    join($gamePlayer, 650, 250)
    const heights = Array.from({ length: 30 }, () => {
      run.step()
      return $gamePlayer.py
    })
    expect([heights.at(-1), ...safe()]).toEqual([300, 650, heights.findLast(height => height < 300)])
  })

  it('moves up by half tiles when something has come to stand there', () => {
    const run = beginYard()
    layGround(floor(), plank(200, 480, 400))
    join($gamePlayer, 300, 500)
    $gamePlayer.initTerrainGrounding()
    const crate = box(300, 500, { fix: true })
    join($gamePlayer, 900, 900, { _vy: 5 })
    run.step()
    $gamePlayer.revertToLastGroundingPos()
    expect([...place(), $gamePlayer.vy]).toEqual([300, 404, 0])
    crate.setHitRect({ l: 20, t: 480, r: 20, b: 0 })
    join($gamePlayer, 900, 900)
    run.step()
    $gamePlayer.revertToLastGroundingPos()
    expect(place()).toEqual([300, 500])
  })

  it.each([
    { where: 'beside a wall, if she was narrower there', left: 310, top: 0, y: 500, free: [252, 500] },
    { where: 'below a ceiling, if she was upside down there', left: 0, top: -200, y: 300, free: [300, 396] },
  ])('is $where', ({ left, top, y, free }) => {
    const run = beginYard()
    layGround(floor(), block(left, top, 700, y))
    join($gamePlayer, 300, y)
    $gamePlayer.initTerrainGrounding()
    join($gamePlayer, 900, 400)
    run.step()
    $gamePlayer.revertToLastGroundingPos()
    expect(place()).toEqual(free)
  })
})

it('she turns back in a tunnel through her companion, whom others still stop', () => {
  const run = beginYard()
  layGround(floor(), block(0, 0, 3000, 410))
  $gameVozi.setRemove(false)
  join($gameVozi, 300, 500)
  join($gamePlayer, 200, 500)
  box(500, 500, { fix: true })
  const places = [
    [0, 6],
    [6, -6],
  ].map(([hers, mine]) => {
    drive($gameVozi, hers!)
    drive($gamePlayer, mine!)
    run.steps(50)
    return [$gameVozi.px, $gamePlayer.px]
  })
  expect(places).toEqual([
    [300, 460],
    [460, 160],
  ])
})

it('who plays against her is in her way', () => {
  const run = beginYard()
  layGround(floor())
  $gameVozi.setRemove(false)
  $gameVozi.startShortRace()
  drive(join($gameVozi, 300, 500), 0)
  drive(join($gamePlayer, 200, 500), 6)
  run.steps(50)
  expect($gamePlayer.px).toBe(260)
})

it('who falls off the map as her companion comes back to her', () => {
  const run = beginYard({ height: 5 })
  layGround(block(0, 300, 1000, 400))
  join($gamePlayer, 300, 200)
  join($gameVozi, 1500, 300).setRemove(false)
  $gameVozi.playerControl = () => {}
  run.steps(120)
  expect([$gameVozi.px, $gameVozi.py]).toEqual([300, 300])
})

it('the kill floor is no ground for a jump', () => {
  const run = beginYard({ height: 5 })
  join($gamePlayer, 300, 96 * 8)
  run.step()
  expect([$gamePlayer.isJumpGrounding(), $gameMap._terrain._allMembers.at(-1)!.type]).toEqual([
    false,
    TerrainType.killFloor,
  ])
})
