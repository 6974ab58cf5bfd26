import { describe, expect, it, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import { skillActions } from '../../../statem/skills/skillActions.ts'
import { beginArena, fighter, ground, join } from '../../../statem/testing/arena.ts'
import { Game_BearEye, Game_TobrelBoom, Game_TobrelMagicBullet, Game_TobrelProp } from './missiles.ts'
import '../../skillActions.ts'

function begin(difficulty: number): HeadlessRun {
  const run = beginArena()
  $gameSystem._difficulty = difficulty
  return run
}

/** A boss of whom only her life and the rabbit count. */
function lend(rabbitAppear = false): { _hp: number; isDeath(): boolean } {
  const boss = { _hp: 1, isDeath: () => boss._hp === 0, statemBehavior: () => ({ rabbitAppear }) }
  Object.defineProperty($gameMap, 'bossEvent', { value: () => boss, configurable: true })
  return boss
}

describe('a wave', () => {
  it.each([
    [-1, 1, 12],
    [0, 1, 13],
    [0.5, 1, 14],
    [1, 2, 15],
  ])(
    'at difficulty %d breaks after %d blows; it runs at %d, and is gone after 480 steps',
    (d, blows, speed) => {
      const run = begin(d)
      const [broken, whole] = [join(new Game_TobrelProp(), 0, 300), join(new Game_TobrelProp(), 0, 500)]
      run.steps(2)
      const { px } = whole
      run.step()
      expect(whole.px - px).toBe(speed)
      for (let i = 1; i <= blows; i++) {
        expect(broken.isDeath()).toBe(false)
        broken.beHit()
        run.step()
      }
      expect(broken.isDeath()).toBe(true)
      run.steps(479)
      expect(whole.isRemove()).toBe(true)
    },
  )
})

test('a blast grows to its whole width, and strikes everybody in it once', () => {
  const run = begin(0)
  const boom = new Game_TobrelBoom(30)
  boom.setScaleRate(3)
  join(boom, 1000, ground)
  const [inside, outside] = [fighter(1440, 0), fighter(1500, 0)]
  run.steps(27)
  expect([inside, outside].map(({ fightState }) => fightState._beHitNum)).toEqual([1, 0])
  expect([inside.battleObject()!._hp < 100, boom.isRemove()]).toEqual([true, true])
})

describe('orbs', () => {
  it.each([
    [0, 24, 300],
    [1, 12, 600],
  ])('at difficulty %d there are %d of them, %d pixels apart', (difficulty, count, apart) => {
    const run = begin(difficulty)
    lend()
    const user = fighter(1000, 1)
    run.steps(4)
    skillActions.get('tobrel_bullet_summon')!.run(user, [], 0)
    $gameMap.clearReserveCharacter()
    run.steps(40)
    const orbs = $gameMap.madeOf(Game_TobrelMagicBullet)
    expect(orbs).toHaveLength(count)
    expect([orbs[1]!.px - orbs[0]!.px, orbs[0]!.py]).toEqual([apart, ground - 380])
  })

  it('burst when they are ripe, but not when they are struck down or she has gone', () => {
    const run = begin(1)
    const boss = lend()
    const orb = (x: number) => {
      const made = join(new Game_TobrelMagicBullet(), x, 400)
      made.setTarget(x, 400, 1)
      return made
    }
    const orbs = [orb(500), orb(1500)]
    orbs[0]!.requestDamage(50)
    run.steps(2)
    orbs[0]!.requestDamage(50)
    run.steps(242)
    expect($gameMap.madeOf(Game_TobrelBoom).map(({ px }) => px)).toEqual([1500])

    orb(500)
    boss._hp = 0
    run.steps(2)
    expect([$gameMap.madeOf(Game_TobrelMagicBullet).length, $gameMap.madeOf(Game_TobrelBoom).length]).toEqual(
      [0, 1],
    )
  })
})

describe("the bear's eyes", () => {
  const sockets = [1200, 400, 1260, 400] as const
  function sewOn(): [left: Game_BearEye, right: Game_BearEye] {
    const eyes = [new Game_BearEye(), new Game_BearEye()] as const
    eyes[0].isLeft = true
    for (const [i, eye] of eyes.entries()) {
      eye.setTarget(...sockets)
      join(eye, 500 + i * 100, 500)
    }
    return [...eyes]
  }

  it('nobody gets at them before the rabbit is there', () => {
    const run = begin(0)
    const [left] = sewOn()
    run.steps(60)
    expect([left.isInvincible(), left.opacity(), left.py]).toEqual([true, 0, 500])
  })

  it('come off one after the other, and the first to arrive becomes the left one', () => {
    const run = begin(0)
    lend(true)
    const [left, right] = sewOn()
    run.steps(60)
    const strike = (eye: Game_BearEye) => eye.beHit(false, 0, $gamePlayer)
    strike(right)
    expect(right._isMove).toBe(false)
    strike(left)
    run.steps(60)
    expect([left._isMove, left.py]).toEqual([true, ground])
    left.placeAt(1255, ground)
    run.steps(110)
    expect([left.px, left.py, left._isTargetLeft, left.opacity()]).toEqual([1200, 400, true, 255])
    strike(right)
    run.steps(2)
    right.placeAt(1205, ground)
    run.steps(110)
    expect([right.px, right._isTargetLeft]).toEqual([1260, false])

    $gameSwitches.set(101, true)
    run.steps(2)
    expect($gameMap.madeOf(Game_BearEye)).toEqual([])
  })

  it('a wave breaks the one that lies about', () => {
    const run = begin(0)
    lend(true)
    const [left, right] = sewOn()
    run.steps(4)
    left.beHit(false, 0, $gamePlayer)
    for (const eye of [left, right]) eye.beHit(false, 0, new Game_TobrelProp())
    run.steps(2)
    expect([left.isDeath(), right.isDeath()]).toEqual([true, false])
  })
})
