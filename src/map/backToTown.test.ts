import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'
import { backToTown } from './backToTown.ts'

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
