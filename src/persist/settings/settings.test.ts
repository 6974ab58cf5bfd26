import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { buildSettings } from '../../engine/model/buildSettings.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { jsonToZip, zipToJson } from '../../engine/model/data/saveCodec.ts'
import { $gameMap, $gameSystem } from '../../engine/model/game.ts'
import type { HeadlessPorts } from '../../engine/model/headless/headlessPorts.ts'
import { mouseCode } from '../../engine/model/input/bindings.ts'
import { type PhoneBridge, platform } from '../../engine/model/platform.ts'
import { device, view } from '../../engine/model/ports.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'
import { triggerBossRushStarAchieve } from '../achievements/bossRushStars.ts'
import { isRowShown } from './optionRows.ts'
import { PlayerSettings } from './PlayerSettings.ts'

const keys = { up: 38, j: 74, x: 88, z: 90, escape: 27 }

let ports: HeadlessPorts
let settings: PlayerSettings
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  platform.steam = null
  ports = beginMadeUpGame([madeUpMap()]).ports
  settings = ports.settings
})

/** As at the next start of the program. */
async function restarted(record?: object): Promise<PlayerSettings> {
  if (record) ports.storage.files.set('config', jsonToZip(JSON.stringify(record)))
  const next = new PlayerSettings()
  await next.load()
  return next
}

describe('the record of settings', () => {
  it('comes back whole after a restart', async () => {
    settings.setBgmVolume(0.555)
    settings.setHintEnabled(false)
    settings.setVibrationPower(0)
    settings.setZXCCutsceneEnabled(false)
    settings.setTextSpeed(2)
    settings.unlockCG('constructor')
    settings.recordStoryRead(12)
    settings.screenButtons[0]!.x = 300
    settings.displayMode = 'fullscreen'
    await settings.save()
    const next = await restarted()
    expect(next.makeData()).toEqual({ ...settings.makeData(), _modifyTimestamp: expect.anything() })
    expect([next.bgmVolume, next.bgsVolume, next.isHintEnabled]).toEqual([56, 56, true])
    expect([next.isCGUnlock('constructor'), next.isCGUnlock('toString')]).toEqual([true, false])
  })

  it('has every option as it was set, but for the hints', async () => {
    const rows = (of: PlayerSettings) =>
      of.ui().filter(({ type }) => ['single', 'progress', 'switch'].includes(type))
    for (const row of rows(settings)) {
      const others = {
        single: row.items?.map(({ para }) => para) ?? [],
        progress: [0.25],
        switch: [true, false],
      }
      row.callback(others[row.type as 'single'].find(value => value !== row.init())!)
    }
    // full screen counts once the page has agreed
    settings.displayMode = 'fullscreen'
    const wanted = rows(settings).map(row => [row.name, row.init()])
    await settings.save()
    const next = await restarted()
    const changed = rows(next).filter((row, i) => row.init() !== wanted[i]![1])
    expect(changed.map(({ name }) => name)).toEqual(['STATIC_TEXT_HINT_ENABLED'])
  })

  it('leaves the buttons of the touch screen under the same thumb, however wide the screen is', async () => {
    const places = (of: PlayerSettings) =>
      ['joystick', 'jump'].map(name => of.screenButtons.find(button => button.name === name)!.x)
    settings.arrangeScreenButtons([{ name: 'jump', x: 900, y: 640, rad: 70 }])
    await settings.save()
    view.width = 1760
    const wider = await restarted()
    expect(places(wider)).toEqual([212, 1380])
    await wider.save()
    view.width = 1280
    expect(places(await restarted())).toEqual([212, 900])
  })

  it('keeps buttons for which only the full screen of a phone has room', async () => {
    const place = (of: PlayerSettings) => of.screenButtons.find(({ name }) => name === 'jump')!.x
    const turnTo = (width: number, of: PlayerSettings) => {
      view.width = width
      of.fitScreenButtons()
      return place(of)
    }
    turnTo(1600, settings)
    settings.arrangeScreenButtons([{ name: 'jump', x: 940, y: 624, rad: 80 }])
    const usual = turnTo(1280, settings)
    settings.unlockCG('cg1')
    await settings.save()
    const next = await restarted()
    next.unlockCG('cg2')
    await next.save()
    expect([usual, place(next), turnTo(1600, next), turnTo(1600, settings)]).toEqual([946, 946, 940, 940])
    await next.save()
    view.width = 1280
    expect(turnTo(1600, await restarted())).toBe(940)
    next.resetScreenButtons()
    expect([turnTo(1280, next), turnTo(1600, next)], 'given up by the player').toEqual([946, 1266])
    view.width = 1280
  })

  it('takes each field by itself, and none that is nonsense', async () => {
    const next = await restarted({
      textSpeed: 'fast',
      vibrationPower: 7,
      xAxesThreshold: 0.2,
      keyMapper: { jump: keys.j, fly: 70, attack: 'X' },
      bgmUnlock: { lake: true, cave: 'yes' },
      screenButtons: [{ name: 'jump', x: 1, y: 1, rad: 9 }],
      _bossScore: { 35: 4 },
      _version: 1,
    })
    expect([next.textSpeed, next.vibrationPower, next.xAxesThreshold]).toEqual([0, 1, 0.2])
    expect(Object.entries(next.keyMapper)).toEqual([['jump', keys.j]])
    expect(Object.keys(next.bgmUnlock)).toEqual(['lake', 'main_theme'])
    expect(next.screenButtons).toEqual(next.defaultScreenButtons())
    expect(next.bossScore(35)).toBe(4)
  })

  it('costs no unlock when it is damaged, nor when both of its copies are', async () => {
    settings.unlockCG('cg1')
    await settings.save()
    await settings.save()
    const files = ports.storage.files
    const good = files.get('config')!
    files.set('config', good.slice(0, 40))
    expect((await restarted()).isCGUnlock('cg1')).toBe(true)

    files.set('config.older', good.slice(0, 30))
    const next = await restarted()
    expect(next.isCGUnlock('cg1')).toBe(false)
    await next.save()
    expect(files.get('config.damaged')).toEqual(good.slice(0, 40))
  })

  it('loses nothing to other windows of the game, not even when all are new', async () => {
    // each window only knows the files that it has asked for
    let known: string[] = []
    const { storage } = ports
    storage.exists = name => known.includes(name)
    storage.readKeys = async () => {
      known = [...storage.files.keys()]
    }
    const other = await restarted()
    const rush = (time: number) => ({ _bestBossRushScoreResultScore: 9, _bestBossRushTimeResultTime: time })
    Object.assign(settings, rush(99))
    settings.recordBossScore(35, 4)
    settings.unlockCG('cg1')
    settings.setBgmVolume(0.3)
    await settings.save()
    known = []
    Object.assign(other, rush(120))
    other.recordBossScore(35, 2)
    other.unlockBgm('lake')
    other.setTextSpeed(2)
    await other.save()
    const next = await restarted()
    expect([next.bossScore(35), next.isBgmUnlock('lake'), next.isCGUnlock('cg1')]).toEqual([4, true, true])
    expect([next.bgmVolume, next.textSpeed, next.bestTime()]).toEqual([30, 2, '00:00:01.65'])
  })

  it('writes over nothing that could not be read for a moment', async () => {
    settings.unlockCG('cg1')
    settings.setBgmVolume(0.3)
    await settings.save()
    const read = vi.spyOn(ports.storage, 'read').mockRejectedValue(new Error('busy'))
    const before = ports.storage.files.get('config')
    const next = await restarted()
    next.setSeVolume(0.2)
    await next.save()
    expect(ports.storage.files.get('config')).toBe(before)
    expect(DataManager.checkStorageTrouble()).toBe('STATIC_TEXT_SAVE_FAILURE')
    read.mockRestore()
    await next.save()
    const { bgmVolume, seVolume, cgUnlock } = await restarted()
    expect({ bgmVolume, seVolume, cgUnlock }).toEqual({
      bgmVolume: 30,
      seVolume: 20,
      cgUnlock: { cg1: true },
    })
  })

  it('keeps what a newer game has added', async () => {
    const newer = {
      fishVolume: 3,
      displayMode: 'hologram',
      keyMapper: { fly: 70 },
      cgUnlock: { cg1: { on: 'Monday' } },
      _version: 9,
    }
    const here = await restarted(newer)
    here.unlockCG('cg2')
    await here.save()
    const stored = JSON.parse(zipToJson(ports.storage.files.get('config')!))
    expect(stored).toMatchObject({ ...newer, cgUnlock: { ...newer.cgUnlock, cg2: true } })
  })

  it('forgets times that were counted otherwise, and lets the command line and the store win', async () => {
    const stored = { _bestBossRushTimeResultTime: 99, _bestBossRushScoreResultScore: 9 }
    const older = await restarted(stored)
    await older.save()
    for (const next of [older, await restarted()]) expect(next.bestTime()).toBe('00:00:00.00')
    expect((await restarted({ ...stored, _version: 1 })).bestTime()).toBe('00:00:01.65')
    expect((await restarted({ ...stored, _version: 3 }))._version, 'of a newer game').toBe(3)

    const next = new PlayerSettings()
    next.startWidth = 1440
    next.startLanguage = 'english'
    await next.applyData({ screenWidth: 1200, language: 'japanese' })
    expect([next.screenWidth, next.language]).toEqual([1440, 'english'])
  })

  it('tells the player when it can not be written, and plays on', async () => {
    vi.spyOn(ports.storage, 'write').mockRejectedValue(new Error('disk full'))
    settings.unlockBgm('lake')
    await settings.save()
    expect([DataManager.checkStorageTrouble(), DataManager.checkStorageTrouble()]).toEqual([
      'STATIC_TEXT_SAVE_FAILURE',
      '',
    ])
  })
})

describe('binding keys', () => {
  const names = (...actions: string[]) => actions.map(action => settings.getInputName(action))
  const bind = (bindings: Record<string, number>) => {
    settings.startRecordKeyConfig()
    for (const [action, code] of Object.entries(bindings)) settings.setKeyboard(code, action)
  }

  it.each([
    [{}, false, false],
    [{ jump: keys.z }, false, false],
    [{ jump: keys.x }, true, true],
    [{ jump: keys.x, attack: keys.z }, true, false],
    [{ ok: keys.x }, true, true],
    [{ attack: keys.z }, true, true],
    [{ zxc: mouseCode }, true, false],
    [{ cancel: keys.escape }, true, false],
    // no menu could be used any more
    [{ ok: keys.escape }, true, true],
    [{ cancel: keys.up }, true, true],
    [{ ok: mouseCode }, true, true],
  ])('%o: modified %s, duplicate %s', (bindings, modified, duplicate) => {
    bind(bindings)
    expect([settings.isAnyModify(), settings.checkDuplicate()]).toEqual([modified, duplicate])
  })

  it('takes effect at once, and everywhere', () => {
    const redrawn = vi.fn()
    settings.effects = { ...settings.effects, updateKeyLabels: redrawn }
    expect(names('ok', 'menu', 'jump', 's-left')).toEqual(['Z', 'ESC', 'Z', 'J'])
    bind({ jump: keys.j })
    settings.input._triggerCurrentState(keys.z, true)
    settings.input.update()
    settings.applyRecordKeyConfig()
    settings.input._triggerCurrentState(keys.z, false)
    expect(settings.input.isPressed('jump'), 'held by a key that has lost it').toBe(false)
    // J has left the one who had it
    expect(names('ok', 'menu', 'jump', 's-left')).toEqual(['Z', 'ESC', 'J', ''])
    settings.input._triggerCurrentState(keys.j, true)
    settings.input.update()
    expect(settings.input.isTriggered('jump')).toBe(true)
    expect(redrawn).toHaveBeenCalledOnce()

    settings.input.setMode('gamepad')
    expect(names('menu', 's-up')).toEqual(['LB', 'RIGHT STICK'])
    settings.input.gamepadMapper = {}
    expect(names('menu'), 'nothing is bound').toEqual([''])
    settings.resetAll()
    settings.input.setMode('button')
    expect(names('jump', 's-left')).toEqual(['Z', 'J'])
  })
})

describe('the options panel', () => {
  afterEach(() => {
    device.phone = false
    platform.bridge = null
    Object.assign(buildSettings, { QUENNEL: false })
  })

  it.each<[string, { phone?: boolean; bridge?: PhoneBridge; QUENNEL?: boolean }, number[]]>([
    ['a desktop', {}, [5, 6]],
    ['a phone in its shell', { phone: true, bridge: {} }, [1, 2]],
    ['a browser of a phone', { phone: true }, [2]],
    ['a phone of the publisher', { phone: true, bridge: { getReleaseFlag: () => 1 } }, [1, 2, 7, 8]],
    ['the Japanese store', { QUENNEL: true }, [5, 6, 8]],
  ])('on %s leaves rows out', (_, { phone = false, bridge = null, QUENNEL = false }, hidden) => {
    device.phone = phone
    platform.bridge = bridge
    Object.assign(buildSettings, { QUENNEL })
    expect(settings.ui().flatMap((row, index) => (isRowShown(row) ? [] : [index + 1]))).toEqual(hidden)
  })

  it('shows what it has set, for every row', () => {
    const rows = settings.ui()
    expect(rows, 'a new row counts here').toHaveLength(19)
    for (const row of rows) {
      if (row.type === 'key' || row.type === 'screen_button_config') continue
      const other = row.items?.find(({ para }) => para !== row.init())?.para
      const value = row.type === 'progress' ? 0.25 : (other ?? !row.init())
      row.callback(value)
      // the page decides on the display mode
      if (row.name !== 'STATIC_TEXT_DISPLAY_MODE') expect(row.init(), row.name).toBe(value)
    }
    const fade = rows.find(row => row.progressTextCallback)!
    expect([0, 33, 50, 100].map(fade.progressTextCallback!)).toEqual(['0s', '0.07s', '0.1s', '0.2s'])
  })

  it('follows the page in and out of full screen', () => {
    const calls: unknown[] = []
    let isFullScreen = false
    const change = (on: boolean) => {
      isFullScreen = on
      settings.onfullscreenchange()
    }
    settings.effects = {
      ...settings.effects,
      isFullScreen: () => isFullScreen,
      enterFullScreen: () => change(true),
      leaveFullScreen: () => change(false),
      fitDisplay: () => calls.push('display'),
      fitWindow: width => calls.push(width),
      reloadScene: () => calls.push('scene'),
    }
    const [mode, width] = settings.ui()
    mode!.externalChangeHandler!(() => calls.push(settings.displayMode))
    mode!.callback('fullscreen')
    width!.callback(1440)
    mode!.callback('window')
    expect(calls).toEqual(['fullscreen', 'display', 'scene', 'window', 1440, 'scene'])
    settings.resetAll()
    expect([settings.screenWidth, calls.length], 'the window stays as it is').toEqual([1280, 6])
  })
})

describe('records across all saves', () => {
  it('keep the best, and are written when they grow', async () => {
    const save = vi.spyOn(settings, 'save')
    const saves = () => save.mock.calls.length
    const scores = [3, 2, 3, 5].map(score => {
      settings.recordBossScore(35, score)
      return [settings.bossScore(35), saves()]
    })
    expect(scores).toEqual([
      [3, 1],
      [3, 1],
      [3, 1],
      [5, 2],
    ])
    expect([1, 2, 3, 4].map(() => settings.addHintUsage(58, 3))).toEqual([0, 1, 2, 0])
    settings.unlockBgm('lake')
    settings.unlockBgm('lake')
    expect(saves()).toBe(3)
    // stories can wait for the next map
    settings.recordStoryRead(12)
    for (let i = 0; i < 2; i++) settings.onMapChange()
    expect(saves()).toBe(4)
  })

  it.each([
    ['more stars', 12, 900, [12, 900]],
    ['as many, slower', 10, 900, [10, 600]],
    ['as many, faster', 10, 300, [10, 300]],
    ['fewer, faster', 9, 100, [10, 600]],
  ])('of a rush: %s', (_, stars, time, best) => {
    const finish = (stars: number, time: number) => {
      Object.assign($gameMap, { bossRushScore: () => stars, bossRushTime: () => time })
      settings.recordBossRush()
    }
    finish(10, 600)
    finish(stars, time)
    expect([settings._bestBossRushScoreResultScore, settings._bestBossRushTimeResultTime]).toEqual(best)
  })
})

describe('achievements', () => {
  const ids = ['BR', 'BR_30star', 'BR_40star', 'BR_50star']
  const ownedNow = () => {
    const owned: string[] = []
    for (const id of ids) DataManager.hasAchievement(id, has => has && owned.push(id))
    return owned
  }
  const finishRushes = (announce: (id: string) => void) => {
    $gameSystem.addShowingAchievement = announce
    for (let i = 0; i < 2; i++) triggerBossRushStarAchieve(45)
  }
  afterEach(() => {
    platform.steam = platform.bridge = null
  })

  it('are kept here and announced once, or by the publisher of a phone release', async () => {
    const announced: string[] = []
    finishRushes(id => announced.push(id))
    expect([announced, ownedNow()]).toEqual([ids.slice(0, 3), ids.slice(0, 3)])
    await settings.save()
    expect((await restarted()).hasAchievement('BR')).toBe(true)

    const kept = new Set<string>()
    platform.bridge = {
      getReleaseFlag: () => 1,
      hasAchievement: id => kept.has(id),
      activeAchievement: id => kept.add(id),
    }
    expect(ownedNow()).toEqual([])
    finishRushes(id => announced.push(id))
    expect([announced.length, ownedNow()]).toEqual([6, ids.slice(0, 3)])
  })

  it('belong to the client of the store where it runs, which announces them itself', () => {
    const owned = new Set(['BR'])
    const questions: (() => void)[] = []
    platform.steam = {
      language: () => 'english',
      hasAchievement: (id, callback) => questions.push(() => callback(owned.has(id))),
      activateAchievement: id => owned.add(id),
    }
    finishRushes(id => expect.fail(`${id} was announced`))
    expect(owned.size).toBe(1)
    for (const answer of questions) answer()
    expect([...owned]).toEqual(ids.slice(0, 3))
    expect(settings.hasAchievement('BR')).toBe(false)
  })
})
