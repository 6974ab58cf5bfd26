import { beforeEach, describe, expect, it, vi } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem, $gameVozi } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'
import { Game_BattleObject } from './Game_BattleObject.ts'

const bossRoom = 173

beforeEach(() => {
  beginMadeUpGame([madeUpMap()]).step()
})

/** An object of no template with these settings. */
function made(settings: Partial<Game_BattleObject> = {}): Game_BattleObject {
  return Object.assign(new Game_BattleObject(-1), settings)
}

describe('HP at the start', () => {
  it.each([
    ['the difficulty and her growth raise hers', 0, 0, 3, [109, 159, 309]],
    ['the companion has a step', 34, 4, 0, [120, 120, 120]],
  ])('%s', (_, id, step, growth, expected) => {
    const object = new Game_BattleObject(id)
    expect(object.step).toBe(step)
    object.step += growth
    expect(
      [1, 0, -1].map(difficulty => {
        $gameSystem._difficulty = difficulty
        return object.mhp
      }),
    ).toEqual(expected)
  })

  it('in boss rooms others are as strong as late ones, if the heroine has grown', () => {
    const hp = (mhp: number, step: number, hasNumericalStep = false) =>
      Math.round(made({ step, hasNumericalStep }).hpNumericalStep(mhp))
    const cases = () => [hp(80, 1), hp(475, 1), hp(475, 2), hp(100, 0, true), hp(100, 0)]
    expect(cases()).toEqual([84, 499, 523, 100, 100])
    $gameSwitches.set(bossRoom, true)
    expect(cases()).toEqual([80, 475, 475, 100, 100])
    $gamePlayer.skillStep()[1] = 1
    expect(cases()).toEqual([108, 641, 641, 135, 100])
  })

  it('without an id it is as strong as she is, without a template it is a breath', () => {
    expect(new Game_BattleObject()).toMatchObject({ player: true, hp: 150, sp: 100, zp: 100 })
    expect(new Game_BattleObject().templateData()).toBeUndefined()
    expect(made()).toMatchObject({ hp: 1, mhp: 1, msp: 0, team: 0, standingImage: '' })
  })

  it('the heroine and her companion have theirs from their actors', () => {
    expect($gamePlayer.battleObject()).toBe($gamePlayer.actor().battleObject())
    expect($gameVozi.battleObject().templateId()).toBe(34)
  })
})

describe('HP, SP and ZP', () => {
  function hitWhileLocked(object: Game_BattleObject): void {
    object.addBuff('hp_lock', 9)
    object.addHp(-50)
  }

  it.each<[string, Partial<Game_BattleObject>, (object: Game_BattleObject) => void, number]>([
    ['who is down stays down', { _hp: 0 }, object => object.addHp(50), 0],
    ['unless death can do nothing', { _hp: 0, immueDeath: true }, object => object.addHp(-50), 1],
    ['a lock holds at 1', { _hp: 30 }, hitWhileLocked, 1],
    ['it ends at the greatest', { _hp: 30 }, object => object.addHp(1000), 100],
    ['less than one counts as none', { _hp: 0.6 }, () => {}, 0],
    ['but can be healed', { _hp: 0.6 }, object => object.addHp(0.5), 1],
  ])('%s', (_, settings, act, expected) => {
    const object = made({ mhp: 100, ...settings })
    act(object)
    expect(object.hp).toBe(expected)
  })

  it('come back and are lost with time, hers too more slowly while time is slow', () => {
    const object = made({ mhp: 100, _hp: 50, msp: 100, mzp: 50, spResumeSpeed: 0.5 })
    object.addBuff('hp_drop', 999, 2)
    object.addBuff('sp_resume', 999, 1.5)
    object.addBuff('zp_resume', 999, 30)
    object.update()
    expect(object).toMatchObject({ hp: 48, sp: 2, zp: 30 })
    $gameMap.deltaTime = () => 0.5
    object.update()
    object.update()
    expect(object).toMatchObject({ hp: 46, sp: 4, zp: 50 })
    expect([object.useZp(60), object.useZp(40), object.zp]).toEqual([false, true, 10])
  })

  it('without a gauge there is none to fill', () => {
    const object = made()
    object.addSp(10)
    object.update()
    expect(object.sp).toBe(0)
  })
})

describe('buffs', () => {
  it('a new one renews the old, for better or worse, and whoever holds it sees its end', () => {
    const playSe = vi.spyOn(ports.sound, 'playSe')
    const object = made()
    object.addBuff('def_up', 600, 0.5, true)
    const [buff] = object.allBuff()
    object.addBuff('def_up', 2, 0.2, true, 'consumables', { effectId: 261, effectInterval: 15 })
    expect(object.allBuff()).toEqual([buff])
    expect(buff).toMatchObject({ time: 2, maxTime: 2, para: 0.2, src: 'consumables', effectId: 261 })
    expect(playSe).toHaveBeenCalledTimes(1)
    object.addBuff('mov_up', 600, 0.5)
    object.update()
    object.update()
    expect(object.getBuffVal('def_up')).toBe(0)
    expect(buff!.time).toBe(0)
    const [next] = object.allBuff()
    object.clearBuff()
    expect([object.allBuff(), next!.time]).toEqual([[], 0])
  })

  it('change what is read, not what is set; some things take no harm from them', () => {
    const object = made({ maxMoveSpeed: 4, jumpStrength: -10, immueDebuff: true })
    object.addBuff('mov_down', 9, 0.5)
    expect(object.maxMoveSpeed).toBe(4)
    object.immueDebuff = false
    object.addBuff('mov_down', 9, 0.25)
    object.addBuff('mov_up', 9, 0.5)
    object.addBuff('jump_down', 9, 0.3)
    expect([object.maxMoveSpeed, object.jumpStrength, object._maxMoveSpeed]).toEqual([5, -7, 4])
    object.clearDebuff()
    expect(object.allBuff().map(({ name }) => name)).toEqual(['mov_up'])
  })

  it('healing is scaled like the HP that it heals, but not hers', () => {
    const [enemy, heroine] = [made({ step: 3 }), new Game_BattleObject(0)]
    heroine.step = 3
    for (const object of [enemy, heroine]) object.addBuff('hp_resume', 9, 0.1)
    expect(enemy.getBuffVal('hp_resume')).toBeCloseTo(0.115)
    expect(heroine.getBuffVal('hp_resume')).toBe(0.1)
  })
})
