import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'
import { backToTown, offerToWakeUp, questionBeforeTown } from './backToTown.ts'

test('who falls wakes up at home: whole, the right way up, free of all that the fight left', () => {
  const run = beginMadeUpGame(Array.from({ length: 9 }, () => madeUpMap()))
  const body = $gamePlayer.battleObject()
  $gamePlayer.requestSquashEffect()
  $gamePlayer.requestStoneState(600)
  $gamePlayer.setInvertMode(true)
  $gameMap.setDeltaTime(0.5)
  body.hp = 0
  run.steps(60)
  expect([$gameMap.mapId(), $gameMap.deltaTime(), $gamePlayer._invertMode]).toEqual([6, 1, false])
  expect([$gamePlayer.isDeath(), body.hp, body.allBuff()]).toEqual([false, body.mhp, []])
  expect([$gamePlayer.isSquash(), $gamePlayer.isStoneState()]).toEqual([false, false])
  expect([$gamePlayer.tileX(), $gamePlayer.tileY()]).toEqual([11, 9])

  // walking home does as well; while she was the companion, the heroine had nobody with her
  body.addBuff('hp_drop', 999)
  $gamePlayer.setAngoraCat(6)
  $gameVozi.setRemove(true)
  $gamePlayer._vy = -14
  backToTown()
  expect($gamePlayer._vy, 'no jump goes on there').toBe(0)
  run.steps(60)
  expect([$gamePlayer.isAngoraCat(), $gameVozi.isRemove(), body.allBuff()]).toEqual([false, false, []])

  // out of a rush from boss to boss, with the companion only if she fights along
  $gameMap.startBossRush()
  $gameSwitches.set(173, true)
  body.hp = 0
  run.steps(60)
  expect([$gameMap.isInBossRoom(), $gameVozi.isRemove()]).toEqual([false, true])
})

test('what she is asked before she goes home, and offered after a defeat, says what becomes of her', () => {
  beginMadeUpGame([madeUpMap()])
  const [snow, refuge, barrier, dodeAsleep] = [212, 213, 226, 233]
  const texts = (map: number, ...story: number[]) => {
    for (const id of [snow, refuge, barrier, dodeAsleep]) $gameSwitches.set(id, story.includes(id))
    $gameMap._mapId = map
    return [questionBeforeTown(), offerToWakeUp()].map(key => key.replace(/^.*_(CONFIRM|NO)/, ''))
  }
  expect([
    texts(7),
    texts(22, snow, refuge),
    // the answer is no, but it is asked
    texts(342, snow, refuge, barrier),
    texts(348, snow, refuge, barrier),
    // there she would have to win once more against Dode
    texts(350, snow, refuge, barrier, dodeAsleep),
    texts(349, snow, refuge, barrier, dodeAsleep),
  ]).toEqual([
    ['', ''],
    ['_REFUGE', '_REFUGE'],
    ['', '_CAMP'],
    ['', '_CAMP'],
    ['', '_CAMP_AGAIN'],
    ['', '_CAMP'],
  ])
})
