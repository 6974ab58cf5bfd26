import { beforeEach, expect, it, vi } from 'vitest'
import { DataManager, equipment } from '../../engine/model/data/DataManager.ts'
import { SlotList } from '../../engine/model/data/SlotList.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'

let run: HeadlessRun
let saves: string
beforeEach(async () => {
  const maps = ['', '', '', '', '<autosaveoff>'].map(note => madeUpMap([], { note }))
  run = beginMadeUpGame(maps)
  await SlotList.load()
  saves = ''
  vi.spyOn(DataManager, 'autoSaveGame').mockImplementation(async () => {
    saves += $gameMap.mapId()
  })
})

/** The heroine begins on map 1. */
it.each([
  ['every second new map', '2345', '3'],
  ['to and fro counts once', '21212123', '13'],
  ['the map of the last save is not new', '2121', '1'],
  ['the same map again', '222', ''],
])('saves by itself: %s', (_, way, saved) => {
  for (const map of way) {
    $gamePlayer.reserveTransfer(Number(map), 3, 3)
    run.step()
  }
  expect(saves).toBe(saved)
})

it('does not save a dead heroine, and saves once when a save point asks', () => {
  const isDeath = vi.spyOn($gamePlayer, 'isDeath').mockReturnValue(true)
  for (const map of [2, 3, 4]) {
    $gamePlayer.reserveTransfer(map, 3, 3)
    $gameTemp.requestAutoSave()
    run.step()
  }
  expect(saves).toBe('')
  isDeath.mockRestore()
  $gameTemp.requestAutoSave()
  run.steps(3)
  expect(saves).toBe('4')
})

it('gives back what was worn in a boss fight, but only with the autosave', () => {
  const worn: unknown[] = []
  equipment.wornInBossFight = () => 'sword'
  equipment.wear = what => worn.push(what)
  for (const slot of [4, 0]) {
    DataManager.backupEquip()
    DataManager.restoreBackupEquip(slot)
    expect(worn).toEqual(slot === 0 ? ['sword'] : [])
  }
  DataManager.restoreBackupEquip(0)
  expect(worn).toEqual(['sword'])
})
