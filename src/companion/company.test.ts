import { beforeEach, expect, it, test } from 'vitest'
import { AttackFrame } from '../combatdata/skills/AttackFrame.ts'
import { DataManager } from '../engine/model/data/DataManager.ts'
import { $dataMap } from '../engine/model/data.ts'
import { $gameMap, $gamePlayer, $gameVariables, $gameVozi } from '../engine/model/game.ts'
import type { HeadlessRun } from '../engine/model/headless/HeadlessRun.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { enterStories, page } from '../model/testing/madeUpGame.ts'
import { block, layGround } from '../physics/testing/yard.ts'
import { beginArena, ground, hitBox } from '../statem/testing/arena.ts'
import { choices, panJump, panStrike } from './partnerSkills.ts'

const skills = [...choices.onGround, ...choices.inAir].map(({ skill }) => skill)
const blow = {
  image: ';strikes',
  jumpimage: ';strikes',
  time: 20,
  cd: 300,
  hit: [hitBox(40), hitBox(80), hitBox(120)],
}

/** Both stand on a flat floor, she at x 1000; enemies stand where they are put. */
function begin(heroineX: number, ...enemies: number[]): HeadlessRun {
  const run = beginArena(Object.fromEntries(skills.map(skill => [skill, blow])), {
    events: [
      null,
      ...enemies.map((_, i) => ({
        id: i + 1,
        name: '',
        x: 0,
        y: 0,
        note: '',
        meta: {},
        richMeta: {},
        pages: [page()],
      })),
    ],
  })
  $gamePlayer.placeAt(heroineX, ground)
  $gameVozi.setRemove(false)
  $gameVozi.placeAt(1000, ground)
  // she joins, and lands
  run.steps(3)
  for (const [i, x] of enemies.entries()) enemy(i + 1, x)
  return run
}

function enemy(id: number, x: number): Game_Event {
  const event = $gameMap.mapEvent(id)!
  event.initBattleObject(2)
  Object.assign(event.battleObject()!, { mhp: 500, _hp: 500 })
  event.resetHitOffset()
  event.placeAt(x, ground)
  return event
}

const target = () => $gameVozi._currentFollowTarget

/** Whoever is at x 1300. */
const wallIn = () =>
  layGround(
    floor(),
    block(1100, 300, 1280, ground),
    block(1320, 300, 1500, ground),
    block(1100, 250, 1500, 300),
  )

test('she goes for the nearest enemy, strikes, and comes back to the heroine when she is spent', () => {
  const run = begin(900, 1500, 1300)
  run.steps(10)
  expect(target()).toBe(2)
  run.steps(150)
  expect([panStrike, panJump].some(skill => $gameVozi.isAttackCD(skill))).toBe(true)
  for (const skill of skills) $gameVozi.setCD(skill, 400)
  run.steps(200)
  expect(target()).toBe(0)
  expect($gameVozi.pixelDistanceToPlayer()).toBeLessThan(150)
})

it.each<[string, () => void, number]>([
  ['the next one, when there is no way to the nearest', wallIn, 1],
  ['the heroine, who has gone far away', () => $gamePlayer.placeAt(2400, ground), 0],
  ['the heroine, where nobody is to be harmed', () => void ($dataMap.meta.vozi_not_attack = true), 0],
  ['nobody who can take no harm', () => void ($gameMap.mapEvent(2)!.battleObject()!.unlimitHp = true), 1],
  ['nothing that no blow can break', () => void ($gameMap.mapEvent(2)!.fix = true), 1],
])('she chooses %s', (_, change, expected) => {
  const run = begin(900, 600, 1300)
  change()
  run.steps(60)
  expect(target()).toBe(expected)
})

test('with one enemy out of reach and one beaten, she goes on to the third', () => {
  const run = begin(900, 1300, 600, 450)
  wallIn()
  run.steps(25)
  expect(target()).toBe(2)
  $gameVozi.placeAt(700, ground)
  $gameMap.mapEvent(2)!.battleObject()!._hp = 0
  run.steps(60)
  expect(target()).toBe(3)
})

test.each([
  ['a soft enemy again and again', 0, false],
  ['one whom no blow hurts for a while, and then goes back to the heroine', 1, true],
])('she strikes %s', (_, hardness, comesBack) => {
  const run = begin(500, 1100)
  const target = $gameMap.mapEvent(1)!
  target.physics = true
  target.battleObject()!.addBuff('def_up', 99999, hardness)
  // one skill is soon ready again, and another one never used
  AttackFrame.info(panStrike)!.cd = 60
  AttackFrame.info(panJump)!.sp = 999
  let isBack = false
  for (let step = 0; step < 900; step++) {
    run.step()
    isBack ||= $gameVozi.pixelDistanceToPlayer() < 150
  }
  expect(isBack).toBe(comesBack)
})

test('fetched for the second time from where she can’t get on, she comes right beside the heroine', () => {
  const run = begin(1400)
  layGround(floor(), block(1100, -500, 1140, ground))
  const fetched: number[] = []
  for (let step = 0; step < 2000 && fetched.length < 2; step++) {
    const { px } = $gameVozi
    run.step()
    if (Math.abs($gameVozi.px - px) < 100) continue
    fetched.push($gameVozi.pixelDistanceToPlayer())
    $gameVozi.placeAt(1000, ground)
  }
  expect(fetched.map(distance => distance < 150)).toEqual([false, true])
})

const floor = () => block(-500, ground, 5000, ground + 200)

test('she strikes as far away as her target is', () => {
  const run = begin(900, 1300)
  run.steps(3)
  $gameVozi._currentFollowTarget = 1
  const usedAt = (x: number, y = ground, cooling = false) => {
    $gameVozi.endBodyAttack(false)
    $gameVozi.clearCd()
    $gameMap.mapEvent(1)!.placeAt(x, y)
    $gameVozi.processTargetAttack(cooling, cooling)
    return $gameVozi.fightState._bodyAttacking.replace(/vozi_|_partner/g, '')
  }
  const used = [
    usedAt(1100),
    usedAt(1060, ground - 80),
    usedAt(1100, ground, true),
    usedAt(1200),
    usedAt(1400),
    usedAt(1680),
  ]
  expect(used).toEqual(['pan_attack', 'zxc', 'zxc', 'pan_jump_attack', 'throw_bomb', 'fan'])
})

test('told to wait, she sleeps through everything until she is told to come along', () => {
  const run = begin(1600, 1100)
  const press = () => {
    run.ports.input.holdScreenButton('zzz', true)
    run.step()
    run.ports.input.holdScreenButton('zzz', false)
  }
  press()
  run.steps(60)
  expect([$gameVozi.px, $gameVozi.showsBalloon(), $gameVozi.isBodyAttacking()]).toEqual([1000, true, false])
  $gameVozi.requestStagger(60)
  expect($gameVozi.isStagger()).toBe(false)
  $gameMap.mapEvent(1)!.erase()
  press()
  run.steps(200)
  expect($gameVozi.pixelDistanceToPlayer()).toBeLessThan(150)
})

test.each<[string, () => void, () => void]>([
  ['told to wait', () => ($gameVozi._isStopAI = true), () => ($gameVozi._isStopAI = false)],
  ['worn out', () => $gameVozi.performDeathing(1), () => $gameVozi.resetLifeMode()],
])('left far behind while she was %s, she walks all the way back', (_, hold, release) => {
  const run = begin(200)
  $gameVozi.placeAt(100, ground)
  run.steps(10)
  hold()
  run.steps(10)
  $gamePlayer.placeAt(3700, ground)
  run.steps(100)
  release()
  let longestStep = 0
  for (let steps = 0; steps < 900; steps++) {
    const { px } = $gameVozi
    run.step()
    longestStep = Math.max(longestStep, Math.abs($gameVozi.px - px))
  }
  expect(longestStep).toBeLessThan(50)
  expect($gameVozi.pixelDistanceToPlayer()).toBeLessThan(150)
})

beforeEach(() => {
  enterStories(Object.fromEntries([130, 138, 143].map(id => [id, [`line ${id}`]])))
})

test('what has to come out comes out once, near the heroine, and before everything else', () => {
  const run = begin(1100)
  $gameVariables.set(6, 1)
  $gameVozi.triggerUniqueFloatMessage(138)
  $gameVozi.triggerUniqueFloatMessage(143)
  run.steps(2)
  expect($gameVozi.floatMessage()).toBe('line 143')
  run.steps(250)
  $gameVozi.triggerUniqueFloatMessage(143)
  run.steps(2)
  expect($gameVozi.floatMessage()).toBe('')
  $gamePlayer.placeAt(1700, ground)
  $gameVozi.triggerUniqueFloatMessage(138)
  expect($gameVozi._nextUniqueFloatMessage).toBe(0)
})

test('a script sends her somewhere; where she can’t get to, she is put', () => {
  const run = begin(900)
  $gameVozi.setSpecMoveCommand(1400, 0, 4)
  run.steps(100)
  expect([$gameVozi.isSpecMoveCommandComplete(), $gameVozi.direction()]).toEqual([true, 4])
  layGround(floor(), block(1600, -500, 1640, ground))
  $gameVozi.setSpecMoveCommand(2000, ground, 6)
  for (let steps = 0; steps < 500 && !$gameVozi.isSpecMoveCommandComplete(); steps++) run.step()
  expect($gameVozi.px).toBeGreaterThan(1900)
})

it.each([
  [0, ';vozi_standing', 255],
  [1, ';vozi_breathless', 255],
  [2, ';vozi_sitdown', 0],
  [3, ';vozi_sitdown2', 0],
])('a save keeps her in life mode %i', async (mode, picture, opacity) => {
  const run = begin(1060)
  if (mode) $gameVozi.performDeathing(mode)
  run.steps(5)
  await DataManager.saveGame(1)
  $gameVozi.resetLifeMode()
  await DataManager.loadGame(1)
  layGround(floor())
  run.steps(20)
  $gameVozi.requestStagger(30)
  expect([$gameVozi.lifeMode(), $gameVozi.characterName(), $gameVozi.opacity()]).toEqual([
    mode,
    picture,
    opacity,
  ])
  expect($gameVozi.isStagger()).toBe(mode === 0)
  expect($gameMap.dynamicCharacters().filter(body => body === $gameVozi)).toHaveLength(1)
})

test('after a load nobody slides on but who is in the midst of a leap', async () => {
  const run = begin(1060)
  AttackFrame.info(panJump)!.suspendFriction = true
  $gameVozi.requestBodyAttack(panJump)
  run.steps(3)
  $gamePlayer.suspendFriction()
  await DataManager.saveGame(1)
  await DataManager.loadGame(1)
  expect([$gamePlayer.isSuspendFriction(), $gameVozi.isSuspendFriction()]).toEqual([false, true])
})

test('a load in the midst of her jump onto a shelf doesn’t take her any higher', async () => {
  const run = begin(1400)
  const shelf = ground - 90
  const lay = () => layGround(floor(), block(1200, shelf, 1600, shelf + 30))
  lay()
  $gamePlayer.placeAt(1400, shelf)
  for (let step = 0; step < 100 && $gameVozi.vy >= 0; step++) run.step()
  await DataManager.saveGame(1)
  await DataManager.loadGame(1)
  lay()
  let top = ground
  for (let step = 0; step < 60; step++) {
    run.step()
    top = Math.min(top, $gameVozi.py)
  }
  expect($gameVozi.py).toBe(shelf)
  expect(top).toBeGreaterThan(shelf - 60)
})
