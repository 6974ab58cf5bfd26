import { describe, expect, it } from 'vitest'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { State } from '../machine/states.ts'
import { beginArena, fighter, ground } from '../testing/arena.ts'

describe('a state follows from speed and ground', () => {
  it.each([
    [-1.6, false, State.rising],
    [-1.5, false, State.floating],
    [1.4, false, State.floating],
    [1.5, false, State.falling],
    [-1.6, true, State.falling],
    [-1.5, true, State.floating],
  ])('in the air at %d, upside down: %s', (vy, invertMode, state) => {
    beginArena()
    const body = fighter(500, 1)
    body.placeAt(500, 300)
    Object.assign(body, { _vy: vy, _invertMode: invertMode })
    body.detectState()
    expect(body.pstate()).toBe(state)
  })
})

it.each([
  ['staggered', (body: ReturnType<typeof fighter>) => body.requestStagger(60), 60],
  ['turned to stone', (body: ReturnType<typeof fighter>) => body.requestStoneState(60), 60],
  ['frozen', (body: ReturnType<typeof fighter>) => body.requestFrozen(60), 60],
])('who is %s is so for its time, and twice as long in slow time', (_, request, steps) => {
  const run = beginArena()
  const body = fighter(500, 1)
  run.step()
  request(body)
  expect(run.until(() => !body.isStagger())).toBe(steps)
  run.steps(100)
  $gameMap.setDeltaTime(0.5)
  request(body)
  expect(run.until(() => !body.isStagger())).toBe(2 * steps)
})

it('who was thrown aside slides for a while only', () => {
  const run = beginArena()
  const body = fighter(500, 1)
  const usual = body.friction()
  body.enableTempFriction(0.1, 5)
  const frictions = [4, 1].map(steps => {
    run.steps(steps)
    return body.friction()
  })
  expect(frictions).toEqual([0.1, usual])
})

it('below a low ceiling a squashed body stays so until there is room', () => {
  const run = beginArena()
  const body = fighter(500, 1, { hitRect: { l: 20, t: 80, r: 20, b: 0 } })
  run.step()
  expect(body.requestSquashEffect(0, 30)).toBe(true)
  expect(body.hitOffsetT()).toBe(40)
  layGround(block(-500, ground, 5000, ground + 200), block(400, ground - 120, 600, ground - 60))
  run.steps(60)
  expect(body.isSquash()).toBe(true)
  body.placeAt(900, ground)
  run.steps(2)
  expect([body.isSquash(), body.hitOffsetT()]).toEqual([false, 80])
})

it('who passes through others becomes solid only outside of them', () => {
  const run = beginArena()
  const body = fighter(500, 1)
  const other = fighter(510, 1)
  run.step()
  body.requestTemporaryPhysicsFlag1()
  run.step()
  body.cancelTemporaryPhysicsFlag1()
  run.steps(5)
  expect(body._physicsFlag).toBe(5)
  other.placeAt(900, ground)
  run.steps(2)
  expect(body._physicsFlag).toBe(0)
})

describe('harmful ground', () => {
  const harm = { damage: 10, staggerTime: 20, fx: 0, fy: 0, alive: false, mirror: false, real: false }

  it('hurts the heroine again and again, and nobody else', () => {
    const run = beginArena()
    const thorns = block(-500, ground, 5000, ground + 200)
    thorns.triggerDamage = { ...harm, moveBack: false }
    layGround(thorns)
    const enemy = fighter(500, 1)
    const { hp } = $gamePlayer.battleObject()
    run.steps(3)
    expect([$gamePlayer.battleObject().hp, enemy.battleObject().hp]).toEqual([hp - 10, 100])
    run.steps(120)
    expect($gamePlayer.battleObject().hp).toBeLessThan(hp - 10)
  })

  it('that is a pit kills others and gives her back', () => {
    const run = beginArena()
    $gamePlayer.placeAt(100, ground)
    run.steps(5)
    const pit = block(1000, ground, 5000, ground + 200)
    pit.triggerDamage = { ...harm, moveBack: true }
    layGround(block(-500, ground, 1000, ground + 200), pit)
    const enemy = fighter(2000, 1)
    $gamePlayer.placeAt(1500, ground)
    run.steps(3)
    expect(enemy.isDeath()).toBe(true)
    run.steps(12)
    expect($gamePlayer.px).toBe(100)
  })
})

it('a bell wakes nobody who has nodded off', () => {
  beginArena()
  const body = $gamePlayer.battleObject()
  body._hp = 0
  $gamePlayer.savePointRecover()
  expect(body.hp).toBe(0)
})

it('the dead fade, and are gone', () => {
  const run = beginArena()
  const body = fighter(500, 1)
  run.step()
  body.battleObject().hp = 0
  run.steps(12)
  expect(body.opacity()).toBeLessThan(200)
  run.steps(15)
  expect([body.opacity(), $gameMap.dynamicCharacters().includes(body)]).toEqual([0, false])
})
