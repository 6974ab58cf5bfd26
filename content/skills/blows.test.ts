import { expect, test } from 'vitest'
import { readIFrame } from '../../src/combatdata/workbook/loadIFrame.ts'
import { readWorkbook } from '../../src/engine/model/data/workbook.ts'
import { $gameMap, $gamePlayer } from '../../src/engine/model/game.ts'
import { beginArena, fighter, ground } from '../../src/statem/testing/arena.ts'
import { frames, skills } from './skills.ts'
import { iframeWorkbook } from './workbook.ts'

const workbook = iframeWorkbook(frames, skills)

test.each([
  ['zxc_fish1', 67],
  ['zxc_fish2', 45],
  ['zxc_fish3', 14],
])('"%s" strikes who stands before her, for %i in all, and is over', (skill, damage) => {
  const run = beginArena()
  readIFrame(readWorkbook(workbook)!)
  $gamePlayer.placeAt(1000, ground)
  $gamePlayer.setDirection(6)
  const enemy = fighter(1060, 1, { _hp: 1000 })
  run.steps(3)
  $gamePlayer.battleObject().zp = 200
  expect($gamePlayer.requestBodyAttack(skill)).toBe(true)
  for (let step = 0; step < 250; step++) {
    // he stays where he is
    enemy.placeAt(1060, ground)
    run.step()
  }
  expect([enemy.battleObject().hp, $gameMap.dynamicCharacters()]).toEqual([1000 - damage, [enemy]])
})
