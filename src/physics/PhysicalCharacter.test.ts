import { beforeEach, describe, expect, it } from 'vitest'
import type { BattleObjectSettings } from '../combatdata/BattleObjectSettings.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { pictureSizes } from '../engine/model/ports.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { applyForces } from './body/DrivenBody.ts'
import { beginYard, box } from './testing/yard.ts'

beforeEach(() => {
  beginYard()
})

describe('a body in free motion', () => {
  it.each([
    [0.4, [0, 0, 1, 0, 1]],
    [0.6, [1, 1, 0, 1, 0]],
    [-0.4, [0, 0, -1, 0, -1]],
    [2.5, [3, 2, 3, 2, 3]],
  ])('at %s pixels a step goes by whole ones and loses nothing', (speed, expected) => {
    const body = box(0, 0)
    body.vx = speed
    const ways = expected.map(() => {
      const before = body.px
      body.makeMomentum()
      body.flush()
      return body.px - before
    })
    expect(ways).toEqual(expected)
  })

  it('tells its speed in whole pixels, halves upwards', () => {
    const body = box(0, 0)
    const read = [2.5, -2.5, -0.5].map(speed => {
      body.vy = speed
      return [body.vy, body._vy]
    })
    expect(read).toEqual([
      [3, 2.5],
      [-2, -2.5],
      [0, -0.5],
    ])
  })
})

describe('the shape of a body', () => {
  it('stands in the middle of its tile, on the ground', () => {
    const body = box(0, 0, { _hitOffsetL: 20, _hitOffsetR: 20 })
    body.locate(3, 5)
    expect([body.px, body.py, body.staticBoundOverview()]).toEqual([
      336,
      576,
      { l: 316, t: 496, r: 355, b: 575 },
    ])
    body.setHitRect({ l: 10, t: 80, r: 31, b: 0 })
    body.locate(2.5, 1)
    expect([body.centerXToTileX(body.px), body.centerYToTileY(body.py)]).toEqual([2.5, 1])
  })

  it('turns with the body: left and right when it looks back, top and bottom when it stands on its head', () => {
    const body = box(100, 500)
    body.setHitRect({ l: 10, t: 80, r: 30, b: 0 })
    const before = body.staticBoundOverview()
    body.setMirrorLR(true)
    expect([body.hitOffsetL(), body.hitOffsetR()]).toEqual([30, 10])
    body.setMirrorLR(false)
    body.setInvertMode(true)
    expect([body.py, body.staticBoundOverview()]).toEqual([420, before])
  })

  it('may be a polygon, whose box then holds its last pixels', () => {
    const body = box(0, 0)
    const corners = [
      [-10, -20],
      [10, -20],
      [10, 0],
      [-10, 0],
    ].map(([x, y]) => ({ x: x!, y: y! }))
    body.setVertices(corners)
    const sides = [body.hitOffsetL(), body.hitOffsetT(), body.hitOffsetR(), body.hitOffsetB()]
    expect([...sides, body._isFastRect]).toEqual([10, 20, 11, 1, true])
    body.setVertices(corners.slice(0, 3))
    expect([body._isFastRect, body.isPointIn(9, -19), body.isPointIn(-9, -1)]).toEqual([false, true, false])
  })

  it('is the same to everybody when points have moved', () => {
    const body = box(0, 0)
    const corners = [
      { x: 0, y: 0 },
      { x: 90, y: 90 },
      { x: 0, y: 90 },
    ]
    body.setVertices(corners)
    const other = box(80, 30)
    const meet = () => [body.hitTest(other), other.hitTest(body)]
    const before = meet()
    corners[0]!.x = 90
    body.cacheVerticesRect()
    expect([before, meet()]).toEqual([
      [false, false],
      [true, true],
    ])
  })

  it('comes from the picture when the battle object gives none', () => {
    pictureSizes.set('characters/bear', { width: 60, height: 100 })
    const body = box(0, 0)
    body.setImage('bear')
    body.battleObject()!.hitRect = { l: 0, t: 0, r: 0, b: 0 }
    body.resetHitOffset()
    const sides = [body.hitOffsetL(), body.hitOffsetT(), body.hitOffsetR(), body.hitOffsetB()]
    expect([...sides, body.phAnchorX(), body.phAnchorY()]).toEqual([60, 200, 60, 0, 60, 200])
  })
})

describe('forces', () => {
  const speeds = (body: Game_CharacterBase, steps: number, axis: '_vx' | '_vy') =>
    Array.from({ length: steps }, () => {
      applyForces(body, body.bodyState)
      return Number(body[axis].toFixed(9))
    })

  it.each<[string, string, number, number, number]>([
    ['on land', '', 1, 0.4, 12],
    ['in water', '<water>', 1, 0.2, 6],
    ['in slow time', '', 0.5, 0.2, 6],
    ['without gravity', '<noGravity>', 1, 0, 0],
  ])('%s a fall speeds up step by step to its limit', (_, note, time, first, last) => {
    beginYard({ note })
    $gameMap.setDeltaTime(time)
    const fall = speeds(box(0, 0), 40, '_vy')
    expect([fall[0], fall[1], fall.at(-1)]).toEqual([first, 2 * first, last])
  })

  it('pull up who is upside down, and one step only when asked for one', () => {
    const body = box(0, 0)
    body.setInvertMode(true)
    body.setTempGravity(1)
    expect(speeds(body, 2, '_vy')).toEqual([-1.4, -1.8])
  })

  it.each<[string, number | undefined, number, boolean, number[]]>([
    ['at the usual rate', undefined, 0.6, false, [1.4, 0.8, 0.2, 0]],
    ['at the rougher rate of both', 0, 0.6, false, [1.4, 0.8, 0.2, 0]],
    ['at the smoother one when told so', 0, 0.6, true, [2, 2, 2, 2]],
    ['at once', 6, 0.6, false, [0, 0, 0, 0]],
  ])('slow down who slides: %s', (_, own, grounds, smooth, expected) => {
    const body = box(0, 0, { _isGrounding: true, _groundHitObj: box(0, 9), _vx: 2 })
    body._groundHitObj!.setFriction(grounds)
    body.setFriction(own)
    body.useMiniumFriction(smooth)
    expect(speeds(body, 4, '_vx')).toEqual(expected)
  })

  it('carry who stands on something that moves', () => {
    const body = box(0, 0, { _isGrounding: true, _groundHitObj: box(0, 9, { _vx: 3 }) })
    expect(speeds(body, 6, '_vx')).toEqual([0.6, 1.2, 1.8, 2.4, 3, 3])
  })

  it.each<[string, number, number, boolean, number, [number, number]]>([
    ['a wall stops', 4, 0, true, 1, [0, 0]],
    ['a wall gives half back', 8, 0.5, true, 1, [-4, 0]],
    ['equal bodies change speeds', 4, 1, false, 1, [0, 4]],
    ['equal bodies stick', 4, 0, false, 1, [2, 2]],
    ['a heavy one is slower', 4, 0, false, 3, [1, 1]],
  ])('after a hit: %s', (_, speed, elastic, fix, mass, expected) => {
    const other = box(0, 0, { fix, m: mass })
    const body = box(0, 0, { elastic, _impact: other, _impactvx: speed, _vx: speed })
    body.elasticCollision()
    expect([body._vx, other._vx]).toEqual(expected)
  })
})

describe('being near the screen', () => {
  it.each<[string, number, number, Partial<BattleObjectSettings>, number | undefined, boolean]>([
    ['on it', 640, 400, {}, 0, true],
    ['300 pixels beside it', 1600, 400, {}, undefined, true],
    ['500 pixels beside it', 1800, 400, {}, undefined, false],
    ['touching the margin from outside', 1700, 400, {}, undefined, false],
    ['just inside the edge, asked for the middle', 1260, 400, {}, -100, false],
    ['3000 pixels beside it, with a mind of its own', 4300, 400, { hibernateDistanceExpand: 3400 }, 0, true],
    [
      '500 pixels below it, which counts by itself',
      600,
      1300,
      { hibernateDistanceExpand: 3400, hibernateDistanceExpandB: 400 },
      0,
      false,
    ],
    ['far away, but for a tile that is near', 9999, 400, { hibernateX: 10, hibernateY: 5 }, 0, true],
  ])('%s', (_, x, y, settings, margin, expected) => {
    $gamePlayer.locate(0, 0)
    $gameMap.syncCamera()
    const body = box(x, y)
    Object.assign(body.battleObject()!, settings)
    expect(body.isVisibleInScreen(margin)).toBe(expected)
  })
})
