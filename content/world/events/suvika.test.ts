/*
 * Fights Suvika through the common boss tests and then tries what is particular to her: the door
 * to her room, the scenes that interrupt the fight, the tea, her needles and shield, and the
 * rabbit. Most tests reach a moment directly, by setting health, a counter or a switch, and then
 * let the game run until the story answers. The fight is left for other maps and resumed, so her
 * event is looked up anew each time and never kept.
 */
import { expect, test } from 'vitest'
import type { Suvika } from '../../../src/behaviors/bosses/suvika/Suvika.ts'
import { nameOf } from '../../../src/engine/model/classes.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameSystem,
  $gameVariables,
} from '../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { suvika } from '../../skills/suvika.ts'
import { switches } from '../switches.ts'
import { CarefulWithSuvika } from './testing/CarefulWithSuvika.ts'
import { comeBack, meet } from './testing/fight.ts'
import { type BossRoom, testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'
import { goOn } from './testing/StoryWalk.ts'

const behavior = (boss: Game_Event) => boss.statemBehavior() as Suvika

const room: BossRoom = {
  map: 350,
  skills: suvika,
  careful: CarefulWithSuvika,
  careless: CarelessPlayer,
  // from then on she only fades
  isBeaten: boss => behavior(boss).storyModeStep === 3,
  story: { place: [350, 4, 10], beat: 10, comesNear: true },
}

testFights('Suvika', room)

const her = () => $gameMap.event(2) as Game_Event
/**
 * A share and not points, since her full health may differ with the difficulty.
 */
const shareOfHp = () => her().battleObject()!._hp / her().battleObject()!.mhp
/**
 * Bullets and shields are told apart by the names of their classes, so renaming one needs a change
 * here too.
 */
const count = (name: string) => $gameMap.dynamicCharacters().filter(one => nameOf(one) === name).length

/** Nothing befalls the heroine. */
async function begin(difficulty = 0): Promise<HeadlessGame> {
  const { play } = await meet(room, difficulty, 1)
  // Long enough to outlast a test, which can then wait for scenes without a player who dodges.
  $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
  return play
}

test('the fitting room opens after Dode, and whoever keeps the page can leave it again', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 349, "x": 13, "y": 12 }'))
  const goIn = () => {
    play.tap('up')
    play.step(120)
    return $gameMap.mapId()
  }
  for (const id of [switches.firstIsSettled, switches.dodeBeaten, switches.suvikaSits])
    $gameSwitches.set(id, true)
  play.step(10)
  // The three switches so far aren't enough: she stays on 349 until Dode is asleep as well.
  expect(goIn()).toBe(349)
  $gameSwitches.set(switches.dodeAsleep, true)
  play.step(10)
  expect(goIn()).toBe(350)
  $gamePlayer.placeAt(144, 1056)
  play.step(10)
  expect(goIn()).toBe(349)
})

test('a single blow has three scenes to it; after each the fight is where it was, out of a save, too', async () => {
  const play = await begin()
  expect(shareOfHp()).toBe(0.45)
  // A buff and a health unlike those she begins with, so that a fight begun anew could not be
  // taken for the old one resumed.
  her().battleObject()!.addBuff('def_up', 99999, 0.5)
  her().battleObject()!.hp = 0.23 * her().battleObject()!.mhp
  for (const [i, map] of [359, 360, 361].entries()) {
    play.until(() => $gameMap.mapId() === map)
    play.step(30)
    expect($gamePlayer.isAngoraCat()).toBe(true)
    // Saved in the middle of the scene. The fight is resumed once from the running game and once
    // from the save, and the checks below look at the second.
    const save = await play.save()
    comeBack(play, room.map)
    await play.load(save)
    comeBack(play, room.map)
    play.step(3)
    expect($gamePlayer.isAngoraCat()).toBe(false)
    expect($gameMap.bossEvent()).toBe(her())
    expect(shareOfHp()).toBeCloseTo(0.23, 2)
    expect(her().battleObject()!.getBuffVal('def_up')).toBe(0.5)
    // The step is 0 after the first scene, 1 after the second, and 3 after the third, the value at
    // which `room` takes her for beaten.
    expect(behavior(her()).storyModeStep).toBe(i < 2 ? i : 3)
  }
  // she fades, asks for the page, gets it, and reads on; whoever wakes up from that still has it
  her().battleObject()!.hp = 2
  // The answers differ on purpose: with 1 she gets the page, and further down 0 leads to the other
  // ending.
  play.game.ports.message.answer(1)
  // whatever she still had to say about it
  play.until(() => her().floatMessage() !== '')
  play.until(() => $gameMap.isEventBusy())
  play.step(2)
  expect(her().floatMessage()).toBe('')
  // The page event changes its look only when this variable has reached 2.
  play.until(() => $gameVariables.value(27) === 2)
  expect($gameMap.event(12)!.characterName()).toBe(';suvika_page_move')
  await goOn(play)
  play.game.ports.message.answer(0)
  // without it, she sews
  play.until(() => $gameSwitches.value(switches.suvikaSits))
  play.step(10)
  expect([her().characterName(), $gameMap.event(8)!.characterName()]).toEqual(['', ';suvika_sew'])
  expect($gameSwitches.value(switches.suvikaBeaten)).toBe(true)
})

test('who leaves her alone for two minutes, and has not hurt her, is asked to tea, once', async () => {
  const play = await begin()
  // a scratch is enough for her to ask nobody
  her().battleObject()!.hp--
  // 7200 steps are two minutes at 60 a second. Setting the counter spares the wait, and with one
  // point missing the 300 steps that follow must bring no invitation.
  behavior(her()).storyModeStep0HiddenTransferCounter = 7200
  play.step(300)
  expect($gameMap.mapId()).toBe(room.map)
  // The point is given back, and the same full counter now leads to the tea.
  her().battleObject()!.hp++
  play.until(() => $gameMap.mapId() === 353)
  expect($gameSwitches.value(switches.suvikaServedTea)).toBe(true)
  comeBack(play, room.map, 'right')
  // More than the 7200 steps of a whole wait, so a second invitation would have come by now.
  play.step(7600)
  expect([$gameMap.mapId(), shareOfHp()]).toEqual([room.map, 0.45])
})

// Difficulty, needles, threads, and the steps until just before the shield appears: 400 at the
// lowest, 120 at the highest.
test.each([
  [-1, 0, 0, 400],
  [0, 2, 0, 240],
  [0.5, 3, 0, 170],
  [1, 3, 2, 120],
])(
  'at difficulty %d, %d needles circle her; her shield sends out %d threads, and as many when it tears',
  async (difficulty, needles, threads, steps) => {
    const play = await begin(difficulty)
    play.step(2)
    expect(count('Game_SuvikaRotateBullet')).toBe(needles)
    her().requestDamage(1)
    // A hit is counted by hand along with the damage, and the shield is due a set time after it.
    her()._beHitNum++
    play.step(steps)
    expect(count('Game_SuvikaShield')).toBe(0)
    play.step(4)
    // Within these four steps the shield has to appear, having been absent just before; this pins
    // down its moment.
    expect([count('Game_SuvikaShield'), count('Game_SuvikaShieldBullet')]).toEqual([1, threads])
    const shield = $gameMap.dynamicCharacters().find(one => nameOf(one) === 'Game_SuvikaShield')!
    shield.requestRemove()
    play.step(2)
    // Tearing sends out as many again while the first still fly: 2 become 4 at difficulty 1, and 0
    // stays 0.
    expect([count('Game_SuvikaShield'), count('Game_SuvikaShieldBullet')]).toEqual([0, 2 * threads])
  },
)

test('the rabbit can be freed by who comes as herself', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{ "map": 359, "x": 17, "y": 11 }'))
  $gameSystem.setDifficulty(0)
  $gameSwitches.set(switches.rabbitMayBeFreed, true)
  // She goes in from another map after the switch is set, and arrives in her own shape, not as a
  // cat.
  $gamePlayer.reserveTransfer(361, 12, 6)
  play.step(200)
  const isDown = () => [11, 12, 13, 14].map(id => $gameMap.event(id)!.isDeath())
  expect([$gamePlayer.isAngoraCat(), ...isDown()]).toEqual([false, false, false, false, false])
  const rabbit = $gameMap.event(3)!
  // Keeps her within 60 pixels of the rabbit on either side, and holds the attack for 4 steps of
  // 8, so that each stroke is a new press.
  const strike = (step: number) => {
    // every stroke takes her a little farther
    play.press('left', $gamePlayer.px > rabbit.px + 60)
    play.press('right', $gamePlayer.px < rabbit.px - 60)
    play.press('attack', step % 8 < 4)
    play.step(1)
  }
  play.until(() => $gameSwitches.value(switches.rabbitIsFree), { move: strike })
  // The four events that stood at the beginning must have fallen by the time the rabbit is free.
  expect(isDown()).toEqual([true, true, true, true])
})
