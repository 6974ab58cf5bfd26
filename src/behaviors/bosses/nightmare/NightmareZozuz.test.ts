import { describe, expect, it } from 'vitest'
import { behaves, numbers } from '../../../../content/world/events/commands.ts'
import { Game_NightMareVoziBomb } from '../../../companion/weapons/nightmareWeapons.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { NightmareZozuz } from './NightmareZozuz.ts'

const [floor, middle] = [864, 960]
const inAir = { skipSmoothfloor: true }

let run: HeadlessRun
const event = (id: number) => $gameMap.event(id) as Game_Event
const boss = () => event(1)
const behavior = () => boss().statemBehavior() as NightmareZozuz
const loose = (name: string) => $gameMap.dynamicCharacters().filter(body => nameOf(body) === name)

/** In a room 1920 pixels wide: she, a magnet and forks in the floor. Of her skills there are those with which she comes. */
function begin(difficulty: number): void {
  const skills = ['nightmare_attack', 'throw_pan']
  learn(
    skills.flatMap(name => ['', '_easy', '_hard'].map(variant => `vozi_${name}${variant}`)),
    { time: 40, cd: 0 },
  )
  const at = (x: number, y: number, ...settings: ReturnType<typeof numbers>[]) => ({
    x,
    y,
    pages: [page(settings)],
  })
  run = beginMadeUpGame([
    madeUpMap(
      [
        at(12, 8, behaves(131, 631, inAir)),
        at(8, 4, behaves(132, 632, inAir)),
        at(2, 9, behaves(133, 633, { fix: true, ...inAir }), numbers('factorA', 1)),
      ],
      { width: 20, height: 10 },
    ),
  ])
  $gameSystem._difficulty = difficulty
  layGround(block(0, floor, 1920, 960), block(0, 0, 24, floor), block(1896, 0, 1920, floor))
  $gamePlayer.placeAt(700, floor)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
}

/** How far from the heroine she appears, and with which skill; or that she lights the room. */
function comings(count: number): string[] {
  const seen: string[] = []
  let before = behavior().state
  for (let i = 0; i < 9000 && seen.length < count; i++) {
    run.step()
    const { state } = behavior()
    if (before === 2 && state !== 2) {
      const skill = boss().fightState._bodyAttacking.replace('vozi_', '')
      seen.push(state === 4 ? `rows ${behavior().laserType}` : `${boss().px - $gamePlayer.px} ${skill}`)
    }
    before = state
  }
  return seen
}

describe('a bad dream of Zozuz', () => {
  it('comes to the middle with nothing, and then near and far by turns, on the side with more room', () => {
    begin(0)
    run.steps(100)
    expect([behavior().state, boss().isInvincible()]).toEqual([3, true])
    behavior().start(boss())
    expect(comings(4)).toEqual([
      `${middle - 700} `,
      '150 nightmare_attack',
      '300 throw_pan',
      '150 nightmare_attack',
    ])
    $gamePlayer.placeAt(middle, floor)
    expect(comings(1)).toEqual(['-300 throw_pan'])
    expect(behavior().laserLeftCount).toBe(0)
  })

  it('lights the room after every fifth time, if one wants it as hard as that: wide rows, then dense ones', () => {
    begin(1)
    behavior().start(boss())
    const seen = comings(12)
    expect([seen[5], seen[11]]).toEqual(['rows 0', 'rows 1'])
    expect(boss().battleObject()!.getBuffVal('def_up')).toBe(0.75)
    const rows = loose('Game_NightmareVoziLaser').filter(({ py }) => py % 96 === 300 % 96)
    expect(rows.map(({ py }) => py)).toEqual([300, 396, 492, 588, 684, 780, 876])
    run.steps(250)
    expect($gameMap.bullets().filter(({ py }) => py === 300)).toHaveLength(21)
  })
})

describe('a magnet', () => {
  const strike = (striker: string) => {
    event(2)._beHitNum++
    event(2).fightState._latestHitObjectsConstructor.push(striker)
    run.step()
  }

  it('charges after a stroke of hers, from the start after each, and then holds and drains a bomb', () => {
    begin(0)
    run.steps(2)
    strike('Game_Vozi')
    run.steps(130)
    expect(loose('Game_NightMareVoziMagnet')).toHaveLength(0)
    strike('Game_Player')
    run.steps(100)
    strike('Game_Player')
    run.steps(100)
    expect(loose('Game_NightMareVoziMagnet')).toHaveLength(0)
    const before = $gamePlayer.battleObject().zp
    const bomb = new Game_NightMareVoziBomb()
    bomb.initBomb(boss())
    $gameMap.createCharacter(bomb)
    run.steps(24)
    bomb.placeAt(event(2).px, event(2).py)
    expect([loose('Game_NightMareVoziMagnet').length, $gamePlayer.battleObject().zp - before]).toEqual([
      1, 30,
    ])
    run.steps(100)
    const { px } = bomb
    run.steps(20)
    expect([bomb.px, bomb.isStagger()]).toEqual([px, true])
    run.steps(30)
    expect(bomb.isDeath()).toBe(true)
    run.steps(100)
    expect(loose('Game_NightMareVoziMagnet')).toHaveLength(0)
  })
})

it('forks come out of the floor two seconds after she has begun, and go back with her', () => {
  begin(0)
  run.steps(60)
  expect(event(3).py).toBe(960)
  behavior().start(boss())
  run.steps(110)
  expect(event(3).py).toBe(960)
  run.steps(40)
  expect(event(3).py).toBe(864)
  boss().requestDamage(9999)
  run.steps(30)
  expect([event(3).py, event(3).isInvincible()]).toEqual([960, true])
})
