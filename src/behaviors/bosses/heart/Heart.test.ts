import { expect, it, test } from 'vitest'
import { behaves } from '../../../../content/world/events/commands.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSystem, $gameTemp, $gameVozi } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import type { GameRun } from '../../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { learn } from '../../../statem/testing/arena.ts'
import type { Heart } from './Heart.ts'
import type { Game_IceMagicBall } from './iceBlock.ts'

const floor = 1056
const middle = { x: 960, y: 576 }
const skills = ['up_dash', 'ice_down', 'spatula_attack', 'snow_ball', 'laser_summon', 'laser']
const machine = 'Game_HeartIceSpikeGenerate'

let run: GameRun
let her: Game_Event
let behavior: Heart

const loose = (name: string) => $gameMap.dynamicCharacters().filter(body => nameOf(body) === name)
const ball = () => loose('Game_IceMagicBall')[0] as Game_IceMagicBall

/** In her room; the heroine stands at its left end, and nothing happens to her. */
function begin(difficulty: number): void {
  learn(
    skills.flatMap(name => ['', '_easy', '_hard'].map(variant => `heart_${name}${variant}`)),
    { time: 60, cd: 700 },
  )
  const event = { x: 14, y: 10, pages: [page([behaves(141, 641)])] }
  run = beginMadeUpGame([madeUpMap([event], { width: 20, height: 12 })])
  $gameSystem._difficulty = difficulty
  layGround(block(0, floor, 1920, 1152), block(0, 0, 24, floor), block(1896, 0, 1920, floor))
  $gamePlayer.placeAt(100, floor)
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  her = $gameMap.event(1) as Game_Event
  behavior = her.statemBehavior() as Heart
  run.steps(10)
  behavior.start(her)
  run.until(() => loose('Game_IceMagicBall').length > 0)
}

function thaw(): void {
  ball().requestRemove()
  run.until(() => behavior.state === 4)
}

it('keeps cold until somebody stands on the field: then the ball can be hurt, and no ice comes up', () => {
  begin(0)
  expect([her.px, her.py, her.isInvincible(), $gameMap.bossEvent() === her]).toEqual([960, 942, true, true])
  run.until(() => loose('Game_IceMagicBullet').length > 0)
  ball().requestDamage(50)
  expect([ball().battleObject().hp, ball().characterName()]).toEqual([
    ball().battleObject().mhp,
    ';heart_ice_ball',
  ])

  const field = loose('Game_IceMagicField')[0]!
  for (let i = 0; i < 200; i++) {
    $gamePlayer.placeAt(field.px, floor)
    run.step()
  }
  expect(loose('Game_IceMagicBullet')).toEqual([])
  ball().requestDamage(5)
  expect(ball().battleObject().hp).toBe(ball().battleObject().mhp - 5)
  ball().requestDamage(999)
  run.until(() => behavior.state === 4)
  expect([her.isInvincible(), loose(machine).length]).toEqual([false, 1])
  run.steps(60)
  expect(['Game_HeartIceFrozen', 'Game_IceMagicField'].flatMap(loose)).toEqual([])
})

it.each([
  [-1, 6, 210],
  [0, 8, 180],
  [0.5, 10, 150],
  [1, 12, 150],
])(
  'at difficulty %d ice comes down in %d pieces, and a spike every %d steps',
  (difficulty, pieces, every) => {
    begin(difficulty)
    run.until(() => loose('Game_IceMagicBullet').length > 0)
    run.until(() => $gameMap.bullets().length > 0)
    expect($gameMap.bullets().length).toBe(pieces)
    thaw()
    const spikes = new Set<Game_CharacterBase>()
    const next = () => {
      const count = spikes.size
      return run.until(() => {
        for (const spike of loose('Game_IceSpike')) spikes.add(spike)
        return spikes.size > count
      })
    }
    next()
    expect(Math.abs(next() - every)).toBeLessThanOrEqual(2)
  },
)

test('a spike that is struck bursts, and whoever is frozen by it is out of harm', () => {
  begin(0)
  thaw()
  run.until(() => loose('Game_IceSpike').length > 0)
  $gamePlayer.battleObject().delBuff('unvisible_invincible')
  $gamePlayer.placeAt(middle.x, middle.y + 100)
  loose('Game_IceSpike')[0]!.beHit()
  expect($gameMap.bullets().length).toBe(16)
  run.until(() => $gamePlayer.isFrozen(), { within: 60 })
  const { hp } = $gamePlayer.battleObject()
  expect([$gamePlayer.isInvincible(), hp]).toEqual([true, $gamePlayer.battleObject().mhp])
})

test('the light comes when a spike will be at hand; without her machine at once, and with a new one', () => {
  begin(0)
  thaw()
  const body = her.battleObject()!
  const orders = () => run.until(() => her.fightState._bodyAttacking === 'heart_laser_summon')
  body._hp = body.mhp * 0.5
  orders()
  expect(behavior.spikeGenerateCounter).toBeGreaterThanOrEqual(100)
  expect(behavior.spikeGenerateCounter).toBeLessThanOrEqual(103)

  run.until(() => behavior.state === 4)
  her.clearCd()
  behavior.spikeGenerateCounter = 20
  loose(machine)[0]!.requestRemove()
  run.step()
  orders()
  expect([behavior.spikeGenerateCounter >= 90, loose(machine).length]).toEqual([true, 1])
})

test('on the hardest difficulty the ground heals her: only in the air a blow tells', () => {
  begin(1)
  thaw()
  run.until(() => her.isGrounding() && behavior.state === 4)
  run.step()
  const body = her.battleObject()!
  body._hp = 200
  her.requestDamage(50)
  run.steps(20)
  expect(body._hp).toBeGreaterThan(200)
  her.placeAt(her.px, floor - 60)
  run.steps(2)
  const { _hp } = body
  her.requestDamage(50)
  expect(body._hp).toBe(_hp - 50)
})

test('Zozuz rides the field, and when the ball is gone she is carried out of the way until it is all over', () => {
  begin(0)
  $gameVozi.setRemove(false)
  $gameVozi.placeAt(300, floor)
  $gameVozi.startIceHeartFight()
  const field = loose('Game_IceMagicField')[0]!
  run.until(() => Math.abs($gameVozi.px - field.px) < 60)
  for (let i = 0; i < 10; i++) {
    run.steps(10)
    expect(Math.abs($gameVozi.px - field.px)).toBeLessThan(100)
  }
  thaw()
  run.steps(50)
  expect([$gameVozi.px, $gameVozi.py, $gameVozi.isInvincible()]).toEqual([
    middle.x + 528,
    middle.y + 100,
    true,
  ])
  her.requestDamage(9999)
  run.steps(60)
  expect([$gameVozi._aiState, $gameVozi.isGrounding(), $gameTemp.playsEffect($gameVozi)]).toEqual([
    0,
    true,
    false,
  ])
})
