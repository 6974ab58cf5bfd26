import { describe, expect, test } from 'vitest'
import type { Butler } from '../../../src/behaviors/bosses/butler/Butler.ts'
import { floorOfHall, Game_DraculaDollSmall } from '../../../src/behaviors/bosses/butler/missiles.ts'
import type { Count } from '../../../src/behaviors/bosses/count/Count.ts'
import {
  Game_DraculaEnergyBall,
  Game_DraculaMagicField,
} from '../../../src/behaviors/bosses/count/magicField.ts'
import { Game_DraculaBeHitLaser, Game_DraculaProp } from '../../../src/behaviors/bosses/count/missiles.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../src/engine/model/game.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { type Fight, meetAgain } from './testing/fight.ts'
import { CarelessPlayer } from './testing/Player.ts'

const room = { map: 18, careful: CarelessPlayer, careless: CarelessPlayer }
const { secondInRoom, thirdInRoom } = switches
const meetButler = (difficulty: number) =>
  untouched(meetAgain({ ...room, boss: 33, choice: [secondInRoom] }, difficulty, 1))
const meetCount = (difficulty: number) =>
  untouched(meetAgain({ ...room, boss: 34, choice: [secondInRoom, thirdInRoom] }, difficulty, 1))

/** She only looks on. */
async function untouched(meeting: Promise<Fight>): Promise<Fight> {
  const fight = await meeting
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99_999)
  return fight
}

describe('the butler', () => {
  const bats = () => $gameMap.madeOf(Game_DraculaDollSmall).filter(bat => !bat.isDeath())

  test('goes from wall to wall, comes apart, calls down lightning, and begins again', async () => {
    const fight = await meetButler(0)
    const { boss } = fight
    const behavior = boss.statemBehavior() as Butler
    const course: string[] = []
    let [wasAtWall, stepsLeft] = [false, 0]
    fight.play.until(() => {
      for (const bat of bats()) bat.battleObject().hp = 0
      const { state, stateTime } = behavior
      const { _bodyAttacking, _attackingCounter } = boss.fightState
      const leavesWall = state === 2 && stateTime === 1
      if (leavesWall && !wasAtWall) course.push('dash')
      if (state === 3 && course.at(-1) !== 'bats') course.push('bats')
      if (_bodyAttacking.includes('thunder') && _attackingCounter > stepsLeft) course.push('lightning')
      wasAtWall = leavesWall
      stepsLeft = _attackingCounter
      return course.length === 6
    })
    expect(course).toEqual(['dash', 'dash', 'bats', 'lightning', 'lightning', 'dash'])
  })

  test.each([
    [-1, 3, 10],
    [0, 4, 20],
    [1, 5, 40],
  ])('at difficulty %d, %d bats carry home %d HP each, if nobody strikes them', async (level, count, hp) => {
    const fight = await meetButler(level)
    const { boss } = fight
    fight.play.until(() => bats().length > 0)
    expect(bats()).toHaveLength(count)
    boss.battleObject()!.hp = 1
    const steps = fight.play.until(() => boss.opacity() === 255)
    expect(steps).toBeGreaterThan(1190)
    fight.play.until(() => boss.battleObject()!.hp >= Math.min(1 + count * hp, boss.battleObject()!.mhp))
  })

  test('lies there for a while when all of them are struck', async () => {
    const fight = await meetButler(0)
    const { boss, play } = fight
    fight.play.until(() => bats().length > 0)
    for (const bat of bats()) bat.battleObject().hp = 0
    fight.play.until(() => $gameMap.specProgressType() === 1)
    play.step(100)
    expect([boss.py, boss.characterName()]).toEqual([968, ';dracula_doll_stagger'])
    expect(fight.play.until(() => boss.characterName() === ';dracula_doll_stand')).toBeGreaterThan(60)
  })

  test('whoever he has fallen on dashes out from under him, and he is down', async () => {
    const { boss, play } = await meetButler(0)
    play.until(() => bats().length > 0)
    $gamePlayer.placeAt(boss.px, floorOfHall)
    for (const bat of bats()) bat.battleObject().hp = 0
    play.until(() => boss._groundHitObj === $gamePlayer)
    play.press('bullet', true)
    play.until(() => boss.py === floorOfHall, { within: 40 })
  })
})

describe('the count', () => {
  const fields = () => $gameMap.madeOf(Game_DraculaMagicField)
  const fullMoon = async (difficulty: number) => {
    const fight = await meetCount(difficulty)
    const behavior = fight.boss.statemBehavior() as Count
    fight.play.until(() => behavior.state === 4)
    fight.boss.battleObject()!.hp = fight.boss.battleObject()!.mhp / 2
    fight.play.until(() => behavior.isMagicFieldStarted)
    return { ...fight, behavior }
  }

  test.each([
    [0, false, 1],
    [0, true, 2],
    [1, true, 3],
  ])('at difficulty %d, by full moon: %s, he rushes %d times', async (level, isFull, times) => {
    const fight = isFull ? await fullMoon(level) : await meetCount(level)
    const { boss } = fight
    let [rushes, last] = [0, '']
    const isReady = () => boss.fightState._bodyAttacking.startsWith('dracula_dash_attack_ready')
    fight.play.until(() => {
      // within his reach
      $gamePlayer.placeAt(boss.px + (boss.px > 960 ? -400 : 400), 968)
      return isReady()
    })
    fight.play.until(() => {
      const skill = boss.fightState._bodyAttacking
      if (skill !== last && /_dash_attack(_hard)?$/.test(skill)) rushes++
      last = skill
      return !skill
    })
    expect(rushes).toBe(times)
  })

  test('is stunned, and weaker, when one of his own sheep comes home', async () => {
    const fight = await fullMoon(0)
    const { boss, behavior } = fight
    fight.play.until(() => fields().length > 0)
    const [field] = fields()
    const { zp } = $gamePlayer.battleObject()
    field!.battleObject().hp = 2
    // her own blows are for nothing
    field!.requestDamage(50)
    fight.play.until(() => $gameMap.madeOf(Game_DraculaEnergyBall).length === 2)
    const regrows = () => boss.battleObject()!.getBuffVal('hp_resume')
    expect([field!.battleObject().hp, regrows()]).toEqual([2, 0.03])
    // only on the hardest difficulty he answers
    boss.beHit(false, 1)
    fight.play.step(2)
    expect($gameMap.madeOf(Game_DraculaBeHitLaser)).toHaveLength(0)

    const bringHome = (ball: Game_DraculaEnergyBall) => {
      fight.play.until(() => ball._endCounter > 0)
      ball.placeAt(930, 600)
      ball._endCounter = 955
      fight.play.until(() => ball.isRemove())
    }
    const [first, second] = $gameMap.madeOf(Game_DraculaEnergyBall)
    bringHome(first!)
    expect(field!.battleObject().hp).toBe(1)
    bringHome(second!)
    fight.play.until(() => boss.fightState._bodyAttacking === 'dracula_stun')
    expect([behavior.beHitLaser, regrows(), $gamePlayer.battleObject().zp - zp]).toEqual([false, 0, 100])
  })

  test('answers each step of blows once, on the hardest difficulty', async () => {
    const { boss, play } = await fullMoon(1)
    play.step(2)
    for (let i = 0; i < 3; i++) boss.beHit(false, 1)
    play.step(2)
    expect($gameMap.madeOf(Game_DraculaBeHitLaser)).toHaveLength(1)
  })

  test.each([
    [0, 1, [0]],
    [0, 3, [-0.6, 0, 0.6]],
    [0.5, 3, [-0.7, 0, 0.7]],
  ])('at difficulty %d, %d blades part by %j', async (level, count, angles) => {
    const { play } = await meetCount(level)
    const blades = angles.map((_, i) => {
      const blade = new Game_DraculaProp()
      // to the right
      blade.setCreationOrder(600, 500, i, count, Math.PI / 2)
      $gameMap.createCharacter(blade)
      return blade
    })
    play.step(12)
    const flown = blades.map(({ px, py }) => Math.atan2(py - 500, px - 600))
    for (const [i, angle] of angles.entries()) expect(flown[i]).toBeCloseTo(angle, 1)
  })
})

/** Where she gets if she knocks at the schoolroom's door. */
function triesDoor(play: HeadlessGame): number {
  $gamePlayer.placeAt(72, 816)
  play.step(20)
  play.tap('up')
  play.step(120)
  return $gameMap.mapId()
}

test('the butler serves milk, the count sleeps at last, and so does Tobrel, in the garden', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 18, "x": 1, "y": 7 }'))
  const isOn = (id: number) => $gameSwitches.value(id)
  $gameSwitches.set(switches.durodBeaten, true)
  play.step(200)
  // whoever comes in by the door hears nothing before she is down
  expect([isOn(switches.butlerFights), $gamePlayer.py]).toEqual([false, 816])
  $gamePlayer.placeAt(400, 900)
  play.step(900)
  expect([isOn(switches.butlerFights), $gameMap.bossEvent()?.eventId()]).toEqual([true, 33])

  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99_999)
  expect(triesDoor(play)).toBe(18)
  $gamePlayer.placeAt(400, 900)
  $gamePlayer.battleObject().hp = 10
  $gameMap.event(33)!.requestDamage(9999)
  play.until(() => isOn(switches.countFights))
  const { hp, mhp } = $gamePlayer.battleObject()
  expect([$gameMap.bossEvent()?.eventId(), hp]).toEqual([34, mhp])

  // who has lost to him finds the butler asleep
  $gamePlayer.reserveTransfer(182, 15, 3)
  play.step(30)
  $gamePlayer.reserveTransfer(18, 1, 7)
  play.step(60)
  expect(isOn(switches.countFights)).toBe(false)
  $gamePlayer.placeAt(400, 900)
  play.step(900)
  expect([$gameMap.event(33)!.isDeath(), $gameMap.bossEvent()?.eventId()]).toEqual([true, 34])

  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99_999)
  const bells = $gamePlayer.actor().bellNum()
  $gameMap.event(34)!.requestDamage(9999)
  for (let i = 0; i < 1200 && $gamePlayer.actor().bellNum() === bells; i++) play.step(1)
  play.step(60)
  // there is time for his change
  expect([$gameMap.mapId(), isOn(169), $gamePlayer.actor().bellNum()]).toEqual([18, true, bells + 1])
  play.step(1800)
  expect($gameMap.mapId()).toBe(196)

  // who wakes up too soon nods off there again, until the dream is over
  for (const isOver of [false, true]) {
    $gameSwitches.set(switches.nightmareBeaten, isOver)
    $gamePlayer.reserveTransfer(18, 1, 7)
    play.step(60)
    $gamePlayer.placeAt(400, 900)
    play.press('right', true)
    let stepsSat = 0
    for (let i = 0; i < 1200; i++) {
      play.step(1)
      if ($gamePlayer.characterName() === ';quarn_gameover2') stepsSat++
    }
    play.press('right', false)
    expect([$gameMap.mapId(), stepsSat > 60]).toEqual(isOver ? [18, false] : [196, true])
  }
  expect(triesDoor(play)).toBe(182)
})
