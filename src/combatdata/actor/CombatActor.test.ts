import { beforeEach, describe, expect, it, vi } from 'vitest'
import { worldFinds } from '../../core/mapNotes.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameSystem,
  $gameVariables,
} from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import { Code, Trigger } from '../../engine/model/records.ts'
import type { Game_Actor } from '../../model/Game_Actor.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { $dataTask, type TaskRecord } from '../../persist/story/tables.ts'

let she: Game_Actor

beforeEach(() => {
  worldFinds.bells = []
  $dataTask.clear()
  beginMadeUpGame([madeUpMap()]).step()
  she = $gamePlayer.actor()
  // 100 HP
  $gameSystem._difficulty = 1
})

describe('what she carries', () => {
  it('fits into the bag, unless somebody insists', () => {
    const counts = [5, 3, -10].map(num => {
      she.addItem({ type: 'consumables', idx: 0 }, false, false, num)
      return she._consumables.itemNum(0)
    })
    expect(counts).toEqual([5, 6, 0])
    she.addConsumables(0, 8, true)
    expect([she._consumables.itemNum(0), she._consumables.deductNum(0, 9)]).toEqual([8, false])
  })

  it('weapons go round in the order of their table', () => {
    expect([she.nextWeapon(), she.previousWeapon(), she.changeWeapon(0)]).toEqual([0, 0, false])
    for (const idx of [3, 1, 3, 9]) she.unlockWeapons(idx)
    expect(she._weapons._unlock).toEqual([0, 1, 3])
    expect([she.changeWeapon(3), she.nextWeapon(), she.previousWeapon()]).toEqual([true, 0, 1])
    expect(she._weapons.currentZXCName()).toBe('zxc_fish4')
  })

  it('stones work at once, until she takes them off', () => {
    she.unlockStones(4)
    expect([she.isStoneEquip(4), she.changeStone(4), she.isStoneEquip(4), she.changeStone(5)]).toEqual([
      true,
      true,
      false,
      false,
    ])
  })

  it('charms need a place each, bells are places, and one charm needs none', () => {
    for (const idx of [7, 8, 20]) she.unlockOrnaments(idx)
    expect([7, 8, 20, 5].map(idx => she.changeOrnament(idx))).toEqual([true, false, true, false])
    expect(she.ornamentsRest()).toBe(0)
    she.increateBellShopBuyNum(2)
    worldFinds.bells = [
      [5, 1, 'A'],
      [5, 2, 'A'],
    ]
    $gameSelfSwitches.set([5, 2, 'A'], true)
    expect([she._ornaments.maxEquip(), she.ornamentsRest(), she.changeOrnament(8)]).toEqual([4, 3, true])
  })

  it('the player is told of finds', () => {
    she.addItem({ type: 'skillst', idx: 0 }, false, true, 5)
    she.addItem({ type: 'hpst', idx: 0 }, false, false, 2)
    expect([she.skillStrengthNum(), she.hpStrengthNum()]).toEqual([5, 2])
    expect([$gameSystem.lastObtainItem()?.type, $gameSystem.hasLastObtainItem()]).toEqual(['skillst', false])
  })

  it('events give once, and what they name wrongly they keep', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
    const give = (name: string, values: Record<string, string>) =>
      command(Code.plugin, 'KOV.Utils', name, '', values)
    const list = [
      give('addItem', { type: 'ornaments', idx: '17' }),
      give('addItem', { type: 'hpst', num: '3' }),
      give('addItem', { type: 'constructor' }),
      give('add_coin', { num: '20' }),
    ]
    const pages = [
      page(list, { trigger: Trigger.AutoStart }),
      page([], { conditions: { selfSwitchValid: true, selfSwitchCh: 'A' } }),
    ]
    beginMadeUpGame([madeUpMap([{ pages }])]).steps(3)
    const finder = $gamePlayer.actor()
    expect([finder._ornaments._unlock, finder.hpStrengthNum(), finder.coin()]).toEqual([[17], 3, 20])
    expect($gameSelfSwitches.value([1, 1, 'A'])).toBe(true)
    expect(warn).toHaveBeenCalledTimes(1)
    warn.mockRestore()
  })

  it('after a lost boss fight she wears what she chose for it, as far as she has it', () => {
    for (const idx of [7, 8]) she.unlockOrnaments(idx)
    for (const idx of [0, 2, 4]) she.unlockStones(idx)
    she.changeOrnament(7)
    DataManager.backupEquip()
    DataManager.restoreBackupEquip(0)
    expect(she.isOrnamentEquip(7)).toBe(true)
    $gameMap.setBossEvent(0)
    DataManager.backupEquip()
    she.changeOrnament(7)
    she.changeOrnament(8)
    she._stones.clear()
    // what she finds she wears at once
    for (const idx of [2, 4]) she._stones.unlock(idx)
    she.changeStone(4)
    DataManager.restoreBackupEquip(0)
    expect([she._ornaments._equip, she._stones._equip]).toEqual([[7], [2, 4]])
  })

  it('so she does between two bosses of a rush', () => {
    she.unlockOrnaments(7)
    she.changeOrnament(7)
    $gameMap.startBossRush()
    DataManager.backupEquip()
    she.changeOrnament(7)
    DataManager.restoreBackupEquip(0)
    expect(she.isOrnamentEquip(7)).toBe(true)
  })

  it('coins end at the rim of the purse, and nobody pays what isn’t there', () => {
    she.addCoin(99990)
    she.addCoin(20)
    expect([she.coin(), she.deductCoin(100000), she.deductCoin(99900), she.coin()]).toEqual([
      99999,
      false,
      true,
      99,
    ])
  })
})

describe('eating and drinking', () => {
  const eat = (idx: number) => {
    she.addConsumables(idx)
    she.requestUseConsumable(idx)
    she.performUseConsumable()
    she.clearConsumableUsing()
  }

  it('heals at once or by and by, or costs first', () => {
    const body = she.battleObject()
    body._hp = 50
    eat(0)
    expect(body.hp).toBe(80)
    eat(2)
    expect([body.hp, body.getBuffVal('hp_resume')]).toEqual([65, 0.01])
    expect($gameMap.damageDigit().map(({ damage }) => damage)).toEqual([-30, 15])
    const playSe = vi.spyOn(ports.sound, 'playSe')
    eat(5)
    eat(3)
    expect(playSe.mock.calls.map(([{ name }]) => name)).toEqual(['buff_add', 'resume_add'])
    expect(body.allBuff().map(({ name, src }) => [name, src])).toEqual([
      ['hp_resume', 'consumables'],
      ['anti_stagger', 'consumables'],
      ['sp_resume', 'consumables'],
    ])
  })

  it('the button takes the first that is there, and nothing is used twice', () => {
    expect([she.findConsumableUsing(), she.requestUseConsumable(4)]).toEqual([false, false])
    she.addConsumables(4)
    she.addConsumables(2)
    she.requestUseConsumable(4)
    expect([she.findConsumableUsing(), she.consumableUsing()]).toEqual([true, 2])
    she.performUseConsumable()
    she.battleObject().clearBuff()
    she.performUseConsumable()
    expect(she.battleObject().allBuff()).toEqual([])
  })
})

describe('tasks', () => {
  const task = (rest: Partial<TaskRecord>): TaskRecord => ({
    ev: 0,
    title: '',
    desc: '',
    type: 1,
    nextId: 0,
    maxProgress: 0,
    trigger: '',
    parameter: 0,
    coin: 0,
    openSwitch: 0,
    ...rest,
  })

  it('count what they are about, pay once, and lead to the next', () => {
    $dataTask.set(1, task({ trigger: 'event_death', parameter: 12, maxProgress: 3, coin: 50, nextId: 2 }))
    $dataTask.set(2, task({ type: 0, openSwitch: 300, trigger: 'event_death', parameter: 12 }))
    she.addTask(1)
    she.triggerTask('event_death', 13)
    she.triggerTask('event_death', 12, 2)
    expect([she.hasTask(1), she.getTaskProgress(1)]).toEqual([true, 2])
    she.triggerTask('event_death', 12)
    expect([she.isTaskCompleted(1), she.getTaskProgress(1), she.coin(), she.tasks()]).toEqual([
      true,
      0,
      50,
      [2],
    ])
    expect([she.getShowingTask(), she.getCompleteShowingTask()]).toEqual([2, 1])
    she.completeTask(2)
    expect([$gameVariables.value(4), $gameSwitches.value(300)]).toEqual([2, true])
    she.addTask(1)
    she.completeTask(1)
    expect([she.tasks(), she.coin(), she._taskCompletedShowing]).toEqual([[], 50, [2]])
  })

  it('that a later version lacks are dropped', () => {
    $dataTask.set(3, task({}))
    she.addTask(3)
    she.addTask(4)
    $gameMap.completeLoad()
    expect([she.tasks(), she._taskShowing]).toEqual([[3], [3]])
  })
})

describe('the shop', () => {
  const goods = () =>
    she.shopData().map(({ type, idx, itemNum, hasNum }) => `${type} ${idx}: ${itemNum}, has ${hasNum}`)

  it('sells what the buyer lacks, more as the story goes on; what doesn’t fit comes last', () => {
    she.addConsumables(0, 6)
    expect(
      she
        .shopData()
        .map(({ type, idx }) => `${type[0]}${idx}`)
        .join(' '),
    ).toBe('c1 c2 c3 c4 c5 w1 w2 w3 s0 h0 b0 r0 o0 o1 o3 o6 o7 o8 o9 o11 o12 o13 o15 o18 o23 c0')
    expect(goods().slice(8, 11)).toEqual(['skillst 0: 6, has 0', 'hpst 0: 1, has 0', 'bell 0: 3, has 0'])
    expect(goods().at(-1)).toBe('consumables 0: 0, has 6')
    $gameSwitches.set(212, true)
    she.unlockWeapons(1)
    she.unlockOrnaments(23)
    she.increateBellShopBuyNum(3)
    she.increateHpStBuyNum(1)
    expect(goods().slice(5, 10)).toEqual([
      'weapons 2: 1, has 0',
      'weapons 3: 1, has 0',
      'skillst 0: 56, has 0',
      'hpst 0: 10, has 0',
      'revert_step 0: 1, has 0',
    ])
    expect(goods().some(line => line.startsWith('ornaments 23'))).toBe(false)
  })

  it('takes coins for all that it hands over, or nothing at all', () => {
    const item = (type: string) => she.shopData().find(goods => goods.type === type)!
    const buy = (type: string, num: number, coins: number) => {
      she._coin = coins
      const goods = item(type)
      const sale = she.buy(goods, num)
      return [sale, she.coin(), goods.itemNum, goods.hasNum]
    }
    expect(buy('bell', 2, 7999)).toEqual(['tooDear', 7999, 3, 0])
    expect(buy('bell', 4, 99999)).toEqual(['soldOut', 99999, 3, 0])
    expect(buy('bell', 2, 8001)).toEqual(['sold', 1, 1, 2])
    expect(buy('skillst', 6, 3000)).toEqual(['sold', 0, 0, 6])
    expect(buy('hpst', 1, 500)).toEqual(['sold', 0, 0, 1])
    expect(buy('weapons', 1, 1500)).toEqual(['sold', 0, 0, 1])
    $gamePlayer.skillStep()[7] = 1
    expect(buy('revert_step', 1, 300)).toEqual(['sold', 0, 0, 1])
    expect(buy('consumables', 2, 170)).toEqual(['sold', 0, 4, 2])
    expect([she.bellNum(), she.skillStrengthNum(), she.hpStrengthNum(), she.isWeaponUnlock(1)]).toEqual([
      2,
      10,
      1,
      true,
    ])
    expect([item('skillst'), item('hpst'), item('bell').itemNum]).toEqual([undefined, undefined, 1])
    // what the player is told of once the shop has closed
    expect($gameSystem._lastObtainItems.map(({ type }) => type)).toEqual([
      'bell',
      'skillst',
      'hpst',
      'weapons',
      'revert_step',
    ])
  })

  it('knows who can afford nothing', () => {
    she.addCoin(84)
    expect(she.isCoinLackOfAllShowItems()).toBe(true)
    she.addCoin(1)
    expect(she.isCoinLackOfAllShowItems()).toBe(false)
  })
})
