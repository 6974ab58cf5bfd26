import { describe, expect, it, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import { pictureSizes } from '../../../engine/model/ports.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { skillActions } from '../../../statem/skills/skillActions.ts'
import { beginArena, fighter, ground, join } from '../../../statem/testing/arena.ts'
import {
  Game_DodeCircleBullet,
  Game_DodeCrossBullet,
  Game_DodeDashBullet,
  Game_DodeFollowBullet,
  Game_DodeLaser,
  Game_DodeLockon,
  Game_DodeLockonBoom,
  Game_DodeLockonBoomSmaller,
  Game_DodeProp,
  Game_DodeRay,
  Game_DodeRay2,
  Game_DodeRotateAura,
  Game_DodeShield,
} from './missiles.ts'
import '../../skillActions.ts'

/** Of this very class: some are the base of another. */
const there = <T extends Game_CharacterBase>(type: new (...args: never[]) => T): T[] =>
  $gameMap.dynamicCharacters().filter(other => other.constructor === type) as T[]

function begin(difficulty: number): HeadlessRun {
  const run = beginArena()
  for (const name of ['clock', 'big_clock'])
    pictureSizes.set(`characters/;dode_${name}`, { width: 24, height: 24 })
  $gameSystem._difficulty = difficulty
  return run
}

const act = (name: string, user: Game_CharacterBase, ...parameters: number[]) => {
  skillActions.get(name)!.run(user, parameters, 0)
  $gameMap.clearReserveCharacter()
}

test('a moon turns after the heroine the shorter way round for a second, then it flies straight on', () => {
  const run = begin(0)
  const moon = new Game_DodeFollowBullet()
  $gamePlayer.placeAt(600, ground)
  moon.setupPos(0, $gamePlayer.physicsCenterX(), $gamePlayer.physicsCenterY() + 200)
  expect(moon._rad).toBe(0)
  $gameMap.createCharacter(moon)
  $gameMap.clearReserveCharacter()
  // to its upper left
  $gamePlayer.placeAt(400, ground)
  run.step()
  expect(moon._rad).toBeCloseTo(2 * Math.PI - 0.07)
  run.steps(60)
  const angle = moon._rad
  $gamePlayer.placeAt(900, ground)
  run.steps(5)
  expect(moon._rad).toBe(angle)
})

it.each([
  [-1, 5],
  [0, 7],
  [0.5, 8],
])('at difficulty %d a ring has %d stars; they curl outwards', (difficulty, count) => {
  const run = begin(difficulty)
  $gamePlayer.placeAt(700, ground)
  run.steps(2)
  act('dode_circle_bullet', fighter(800, 1))
  const stars = there(Game_DodeCircleBullet)
  expect(stars).toHaveLength(count)
  expect(stars[1]!._rad - stars[0]!._rad).toBeCloseTo((2 * Math.PI) / count)
  const [{ _rad: first }] = stars as [Game_DodeCircleBullet]
  run.steps(60)
  expect(stars[0]!._rad - first).toBeCloseTo(60 * 0.03)
})

it.each([
  [-1, 85],
  [0, 70],
  [0.5, 63],
  [1, 55],
])('at difficulty %d a marked place bursts after %d steps', (difficulty, steps) => {
  const run = begin(difficulty)
  join(new Game_DodeLockon(), 700, ground - 50)
  run.steps(steps)
  expect(there(Game_DodeLockonBoom)).toHaveLength(0)
  run.steps(2)
  expect(there(Game_DodeLockonBoom).map(({ px }) => px)).toEqual([700])
})

describe('an alarm clock', () => {
  it('waits, flies at the heroine and on to the wall, and bursts there; a fast one waits for nobody', () => {
    const run = begin(1)
    $gamePlayer.placeAt(900, ground)
    const slow = join(new Game_DodeDashBullet(), 500, ground - 60)
    run.steps(130)
    expect(slow.px).toBe(500)
    run.steps(10)
    expect(slow.px).toBeGreaterThan(500)
    const fast = join(new Game_DodeDashBullet(true), 500, ground - 60)
    run.steps(10)
    expect(fast.px).toBeGreaterThan(500)
    const seen = new Set<string>()
    for (let i = 0; i < 400; i++) {
      run.step()
      for (const boom of [Game_DodeLockonBoom, Game_DodeLockonBoomSmaller])
        if (there(boom).length > 0) seen.add(boom.name)
    }
    expect([slow.isRemove(), fast.isRemove(), [...seen].sort()]).toEqual([
      true,
      true,
      ['Game_DodeLockonBoom', 'Game_DodeLockonBoomSmaller'],
    ])
  })

  it('can be stopped while it waits', () => {
    const run = begin(0)
    const clock = join(new Game_DodeDashBullet(), 700, ground - 60)
    run.steps(10)
    clock.requestDamage(8)
    run.steps(40)
    expect([clock.isDeath(), there(Game_DodeLockonBoom)]).toEqual([true, []])
  })
})

test('columns of light go on to both sides, eleven times', () => {
  const run = begin(0)
  const first = join(new Game_DodeLaser(), 1000, 300)
  const places = new Set<number>()
  for (let i = 0; i < 12 * 52; i++) {
    for (const { px } of there(Game_DodeLaser)) places.add(px)
    run.step()
  }
  const width = first.hitOffsetL() + first.hitOffsetR()
  expect([places.size, Math.min(...places), Math.max(...places)]).toEqual([
    23,
    1000 - 11 * width,
    1000 + 11 * width,
  ])
  expect(there(Game_DodeLaser)).toEqual([])
})

it.each([
  [-1, 0],
  [0, 1],
])('at difficulty %d her ray is crossed by %d others, and both keep the aim that was seen', (d, crossing) => {
  const run = begin(d)
  const user = fighter(700, 1)
  $gamePlayer.placeAt(1000, user.py)
  act('dode_laser2_ready', user, 0, 0)
  const aim = user.fightState._bodyAttackParameterA
  $gamePlayer.placeAt(300, user.py)
  act('dode_laser2', user, 0, 0)
  expect(there(Game_DodeRay).map(ray => ray._dir)).toEqual([aim])
  expect(there(Game_DodeRay2).map(ray => ray._dir)).toEqual(crossing ? [aim + Math.PI / 2] : [])
  run.steps(42)
  expect(there(Game_DodeRay)).toEqual([])
})

describe('a pillow', () => {
  it('loses its haste by a stroke against it, if it still comes on', () => {
    const run = begin(1)
    const pillow = join(new Game_DodeProp(0), 300, 300)
    run.steps(40)
    const { _vx, _speedDelta } = pillow
    expect(_vx).toBeGreaterThan(10)
    pillow.requestAttackForce(3, 0, $gamePlayer)
    expect(pillow._speedDelta).toBe(_speedDelta)
    pillow.requestAttackForce(-5, 0, $gamePlayer)
    expect([pillow._vx > 0, pillow._speedDelta]).toEqual([true, 0])
  })

  it.each([
    [0, 4, 0, 0],
    [1, 4, 4, 3],
    [1, 6, 4, 3],
  ])(
    'at difficulty %d, facing %d, %d fly to all sides, or %d but for the one behind her',
    (d, facing, all, some) => {
      begin(d)
      const user = fighter(700, 1)
      user.setDirection(facing)
      act('dode_prop', user)
      expect(there(Game_DodeProp)).toHaveLength(all)
      act('dode_prop3', user)
      expect(there(Game_DodeProp)).toHaveLength(all + some)
      const behind = facing === 4 ? 0 : Math.PI
      const same = there(Game_DodeProp).filter(({ _rotation }) => Math.abs(_rotation - behind) < 0.01)
      expect(same).toHaveLength(all ? 1 : 0)
    },
  )
})

test('four great clocks run apart on the hardest difficulty alone, and burst where they end', () => {
  const run = begin(0.5)
  act('dode_cross_bullet', fighter(700, 1))
  expect(there(Game_DodeCrossBullet)).toEqual([])
  $gameSystem._difficulty = 1
  act('dode_cross_bullet', fighter(900, 1))
  run.steps(60)
  expect(new Set(there(Game_DodeCrossBullet).map(({ px }) => px)).size).toBe(1)
  run.steps(101)
  expect(there(Game_DodeLockonBoom)).toHaveLength(4)
})

test('her shield takes one at most of each blow; what spins with her goes when she stops', () => {
  const run = begin(1)
  const shield = new Game_DodeShield(0)
  expect([0, 1, 40].map(damage => shield.overrideBeAttackDamage(damage))).toEqual([0, 1, 1])
  const aura = join(new Game_DodeRotateAura(), 700, 300)
  run.steps(2)
  expect(aura.isRemove()).toBe(true)
})
