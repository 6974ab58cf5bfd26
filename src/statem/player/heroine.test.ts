import { beforeEach, describe, expect, it, vi } from 'vitest'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_CharacterDynamicCreate } from '../../model/Game_CharacterDynamicCreate.ts'
import type { Game_Terrain } from '../../model/Game_Terrain.ts'
import { TerrainType } from '../../physics/body/collisionClasses.ts'
import { block, layGround, plank } from '../../physics/testing/yard.ts'
import { State } from '../machine/states.ts'
import { beginArena, fighter, ground, hitBox } from '../testing/arena.ts'
import { Stone } from './stones.ts'

let run: HeadlessRun
const stroke = { image: ';strikes', jumpimage: ';strikes', time: 12 }
const names =
  `normal up_normal down_normal dash reverse_dash get_down_dash quarn_dash_attack quarn_reverse_dash_attack
  get_down_dash_attack quarn_get_down_normal quarn_dash_down_attack quarn_down_dash_attack up_dash up_dash_double
  charge_attack zxc_fish1 zxc_fish2`.split(/\s+/)

beforeEach(() => {
  const skills = Object.fromEntries(
    names.map(name => [name, { ...stroke, softBreak: name.endsWith('dash') ? 1 : 0 }]),
  )
  run = beginArena({
    ...skills,
    zxc_fish1: { ...stroke, lockInvincible: true },
    zxc_fish4: { ...stroke, zp: 50, cd: 20 },
  })
  $gamePlayer.placeAt(1000, ground)
  run.steps(3)
  for (const stone of Object.values(Stone)) $gamePlayer.actor().unlockStones(stone)
})

const press = (...keys: string[]) => {
  for (const key of keys) run.ports.input.hold(key)
}
const release = (...keys: string[]) => {
  for (const key of keys) run.ports.input.hold(key, false)
}

/** How high a jump takes her whose key is held for so many steps. */
function jump(held: number): number {
  press('jump')
  let top = ground
  for (let step = 1; step < 120; step++) {
    if (step === held) release('jump')
    run.step()
    top = Math.min(top, $gamePlayer.py)
  }
  release('jump')
  return ground - top
}

describe('a jump', () => {
  it('is as high as its key is held long', () => {
    $gamePlayer.actor().changeStone(Stone.glide)
    const heights = [jump(2), jump(10), jump(60)]
    expect(heights[0]).toBeLessThan(40)
    expect(heights[1]).toBeGreaterThan(100)
    expect(heights[2]).toBeGreaterThan(200)
    expect(heights[2]).toBeLessThan(220)
  })

  it.each([
    [5, 'from the ground', false],
    [6, 'in the air', true],
  ])('in step %i of a fall still counts as one %s', (step, _, isInAir) => {
    layGround(plank(900, 500, 1100))
    $gamePlayer.placeAt(1000, 500)
    run.steps(3)
    $gamePlayer.placeAt(1300, 500)
    // the ground of the last step still counts in the first
    run.steps(step)
    press('jump')
    run.step()
    expect($gamePlayer.useDoubleJump).toBe(isInAir)
  })

  it('off a wall leads away from it, whatever keys are held', () => {
    layGround(block(-500, ground, 5000, ground + 200), block(1100, 0, 1200, ground))
    $gamePlayer.placeAt(1060, 500)
    press('right')
    run.steps(6)
    expect([$gamePlayer.pstate(), $gamePlayer._vy]).toEqual([State.wallSliding, expect.closeTo(2.5, 0)])
    press('jump')
    const speeds = Array.from({ length: 9 }, () => {
      run.step()
      return $gamePlayer.vx
    })
    expect(speeds.slice(0, 7)).toEqual([-6, -6, -6, -6, -6, -6, -6])
    expect(speeds[8]).toBeGreaterThan(-6)
  })
})

it('glides at 3 pixels a step, and falls at 16', () => {
  $gamePlayer.placeAt(1000, -2000)
  run.steps(60)
  expect($gamePlayer._vy).toBe(16)
  press('jump')
  run.steps(90)
  expect([$gamePlayer._vy, $gamePlayer.pstate()]).toEqual([3, State.gliding])
})

it('is heard as the ground sounds under her shoes, and not when she stands', () => {
  const floor = $gamePlayer._groundHitObj as Game_Terrain
  const heard: string[] = []
  vi.spyOn(run.ports.sound, 'playSe').mockImplementation(({ name }) => {
    heard.push(name.replace(/\d$/, ''))
  })
  const [grass, stone] = [1, 2]
  floor.footstepId = grass
  press('right')
  run.steps(30)
  floor.footstepId = stone
  run.steps(30)
  release('right')
  run.steps(60)
  expect(heard).toEqual(['fs_grass', 'fs_grass', 'fs_stone'])
})

it('crawls below 48 pixels, and stands up where there is room', () => {
  layGround(block(-500, ground, 5000, ground + 200), block(1100, ground - 140, 1300, ground - 48))
  press('down', 'right')
  run.steps(40)
  release('down')
  run.steps(5)
  expect([$gamePlayer.px > 1120, $gamePlayer.pstate()]).toEqual([true, State.crawling])
  run.steps(80)
  expect([$gamePlayer.px > 1340, $gamePlayer.hitOffsetT()]).toEqual([true, 88])
})

it.each<[skill: string, keys: string[], running?: string]>([
  ['normal', ['attack']],
  ['up_normal', ['up', 'attack']],
  ['down_normal', ['down', 'attack']],
  ['dash', ['bullet']],
  ['reverse_dash', ['left', 'right', 'bullet']],
  ['get_down_dash', ['down', 'bullet']],
  ['quarn_dash_attack', ['attack'], 'dash'],
  ['quarn_reverse_dash_attack', ['attack'], 'reverse_dash'],
  ['quarn_dash_down_attack', ['up', 'subattack']],
  ['up_dash', ['subattack']],
  ['zxc_fish1', ['zxc']],
])('does "%s" for %j %s', (skill, keys, running) => {
  if (running) $gamePlayer.requestBodyAttack(running)
  press(...keys)
  run.step()
  expect($gamePlayer._bodyAttacking).toBe(skill)
})

it('nothing harms her in a special, but only as long as it lasts', () => {
  press('zxc')
  const isSafe = [1, 30].map(steps => {
    run.steps(steps)
    release('zxc')
    return $gamePlayer.isInvincible()
  })
  expect(isSafe).toEqual([true, false])
})

it('in the air, jump and dash pressed at once: she jumps, with a jump left', () => {
  $gamePlayer.placeAt(1000, ground - 400)
  run.steps(20)
  $gamePlayer.useDoubleJump = false
  press('jump', 'bullet')
  run.step()
  expect([$gamePlayer._bodyAttacking, $gamePlayer._vy < 0]).toEqual(['', true])
})

it('gathers strength while attack is held, and loses it with its stone', () => {
  const strikes = (onTheWay: () => void) => {
    press('attack')
    run.steps(130)
    onTheWay()
    release('attack')
    run.steps(2)
    return $gamePlayer._bodyAttacking
  }
  const actor = $gamePlayer.actor()
  expect(strikes(() => {})).toBe('charge_attack')
  expect(
    strikes(() => {
      actor.changeStone(Stone.charge)
      run.step()
      actor.changeStone(Stone.charge)
    }),
  ).toBe('')
})

it('with the fourth weapon time slows down for all others, as long as her strength lasts', () => {
  const actor = $gamePlayer.actor()
  actor.unlockWeapons(3)
  actor.changeWeapon(3)
  press('zxc')
  run.step()
  release('zxc')
  expect($gameMap.deltaTime()).toBe(0.5)
  const { zp } = $gamePlayer.battleObject()
  run.steps(10)
  expect(zp - $gamePlayer.battleObject().zp).toBeCloseTo(1.5)
  run.steps(700)
  expect($gameMap.deltaTime()).toBe(1)
})

describe('two blades', () => {
  const edge = (delay: number, time = -1) =>
    hitBox(40, { spar: true, delay, time }, { fx: 4, sfx: -3, noControlTime: 20 })
  const blade = { ...stroke, time: 40, spar: true, hit: [edge(2)] }
  const twoBlows = { ...blade, time: 60, hit: [edge(2, 6), edge(25, 20)] }
  let enemy: Game_CharacterDynamicCreate

  beforeEach(() => {
    run = beginArena({ normal: blade, strike: blade, twoBlows })
    $gamePlayer.placeAt(1000, ground)
    $gamePlayer.setDirection(6)
    enemy = fighter(1090, 1)
    enemy.setDirection(4)
    run.steps(2)
  })

  it('clash: neither strikes, and she gains by it', () => {
    const { hp, zp } = $gamePlayer.battleObject()
    $gamePlayer.requestBodyAttack('normal')
    enemy.requestBodyAttack('strike')
    run.steps(40)
    expect([$gamePlayer.battleObject().hp, enemy.battleObject().hp]).toEqual([hp, 100])
    expect($gamePlayer.battleObject().zp).toBe(zp + 20)
  })

  it.each([
    ['the other', false],
    ['nobody whom nothing moves', true],
  ])('a clash takes the control from %s', (_, isImmovable) => {
    if (isImmovable) enemy.battleObject().addBuff('skill_force_immue', 999)
    $gamePlayer.requestBodyAttack('normal')
    enemy.requestBodyAttack('strike')
    run.steps(6)
    expect([$gamePlayer._hasSpar, enemy.noControlTime()]).toEqual([true, !isImmovable])
  })

  it('one alone strikes', () => {
    const { hp } = $gamePlayer.battleObject()
    enemy.placeAt(1060, ground)
    enemy.requestBodyAttack('strike')
    run.steps(20)
    expect($gamePlayer.battleObject().hp).toBeLessThan(hp)
  })

  it('meet in the second blow of a skill as in the first', () => {
    enemy.placeAt(2000, ground)
    $gamePlayer.requestBodyAttack('twoBlows')
    run.steps(24)
    enemy.placeAt(1090, ground)
    enemy.requestBodyAttack('strike')
    run.steps(8)
    expect($gamePlayer._hasSpar).toBe(true)
  })

  it('don’t meet for a while after hers has struck at nothing, each time anew', () => {
    $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
    const clashes = [1, 2].map(() => {
      enemy.placeAt(2000, ground)
      run.steps(100)
      $gamePlayer.requestBodyAttack('normal')
      run.steps(42)
      enemy.placeAt(1090, ground)
      $gamePlayer.placeAt(1000, ground)
      $gamePlayer.requestBodyAttack('normal')
      enemy.requestBodyAttack('strike')
      run.steps(10)
      const clash = $gamePlayer._hasSpar
      run.steps(40)
      return clash
    })
    expect(clashes).toEqual([false, false])
  })

  describe.each([
    ['she finds the other', 1090, 2],
    ['the other strikes her', 1060, 1],
  ])('as %s', (_, x, steps) => {
    it.each([
      [-9, false],
      [-8, true],
      [8, true],
      [9, false],
    ])('of which hers came out %i steps after the other meet in time: %j', (later, clash) => {
      const [first, second] = later > 0 ? [enemy, $gamePlayer] : [$gamePlayer, enemy]
      const begin = (body: Game_CharacterBase) => body.requestBodyAttack(body === enemy ? 'strike' : 'normal')
      // they meet only when both are out
      enemy.placeAt(2000, ground)
      begin(first)
      run.steps(Math.abs(later))
      begin(second)
      run.steps(4)
      enemy.placeAt(x, ground)
      run.steps(steps)
      expect($gamePlayer._hasSpar).toBe(clash)
    })
  })
})

it('a fall out of the map is one, also when everything pauses in the same step', () => {
  layGround(block(-500, ground + 100, 5000, ground + 200, TerrainType.killFloor))
  const fall = vi.spyOn($gamePlayer, 'revertToLastGroundingPos')
  for (let step = 0; step < 60 && fall.mock.calls.length === 0; step++) run.step()
  $gameMap.pausePhysics(20)
  run.steps(10)
  expect(fall).toHaveBeenCalledTimes(1)
})

it('who falls opens no menu: a save from then would begin with the end', () => {
  const push = vi.spyOn(run.ports.scenes, 'push')
  for (const hp of [0, 1]) {
    $gamePlayer.battleObject()._hp = hp
    press('menu')
    run.steps(2)
    release('menu')
    run.step()
    expect(push).toHaveBeenCalledTimes(hp)
  }
})

it('who falls together with a boss has earned no stars', () => {
  $gamePlayer.startRecordBossScore()
  $gamePlayer.battleObject().hp = 0
  run.step()
  $gamePlayer.endRecordBossScore(35)
  expect(run.ports.settings.bossScore(35)).toBe(0)
})
