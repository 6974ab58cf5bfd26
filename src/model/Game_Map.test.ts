import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { afterEach, describe, expect, it, vi } from 'vitest'
import { DataManager } from '../engine/model/data/DataManager.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameTemp,
  $gameVariables,
  $gameVozi,
} from '../engine/model/game.ts'
import { pictureSizes } from '../engine/model/ports.ts'
import {
  type AnimationRecord,
  Code,
  type Command,
  type Conditions,
  SettingsPlugin,
} from '../engine/model/records.ts'
import { Game_CharacterDynamicCreate } from './Game_CharacterDynamicCreate.ts'
import { Game_Event } from './Game_Event.ts'
import { Game_Map } from './Game_Map.ts'
import { Game_Player } from './Game_Player.ts'
import { Game_Screen } from './Game_Screen.ts'
import { Game_Switches } from './Game_Switches.ts'
import { beginMadeUpGame, command, enterStories, madeUpMap, page } from './testing/madeUpGame.ts'

afterEach(() => vi.restoreAllMocks())

const event = (id: number) => $gameMap.event(id) as Game_Event

describe('pages of events', () => {
  const pageIndexes = () => $gameMap.events().map(({ _pageIndex }) => _pageIndex)
  const eventWith = (conditions: Conditions) => ({ pages: [page(), page([], { conditions })] })

  it('are the last ones whose conditions hold, from the next step on', () => {
    const run = beginMadeUpGame([
      madeUpMap([
        eventWith({ switch1Valid: true, switch1Id: 7, switch2Valid: true, switch2Id: 8 }),
        eventWith({ variableValid: true, variableId: 2, variableValue: 5 }),
        eventWith({ selfSwitchValid: true, selfSwitchCh: 'B' }),
        eventWith({ actorValid: true, actorId: 1 }),
        eventWith({ itemValid: true, itemId: 1 }),
        { pages: [page([], { conditions: { switch1Valid: true, switch1Id: 7 } })] },
      ]),
    ])
    expect(pageIndexes()).toEqual([0, 0, 0, 1, 0, -1])

    $gameSwitches.set(7, true)
    $gameVariables.set(2, 6)
    $gameSelfSwitches.set([1, 3, 'B'], true)
    $gameSelfSwitches.set([2, 1, 'B'], true)
    expect(pageIndexes(), 'nothing changes within a step').toEqual([0, 0, 0, 1, 0, -1])
    run.step()
    expect(pageIndexes()).toEqual([0, 1, 1, 1, 0, 0])

    $gameSwitches.set(8, true)
    $gameVariables.set(2, 4)
    run.step()
    expect(pageIndexes()).toEqual([1, 0, 1, 1, 0, 0])
  })

  it('are set up only when the index changes; an erased event keeps none until it is called back', () => {
    const conditions = { switch1Valid: true, switch1Id: 1 }
    const run = beginMadeUpGame([madeUpMap([{ pages: [page(), page([], { conditions })] }])])
    const setup = vi.spyOn(Game_Event.prototype, 'setupPageSettings')
    const clear = vi.spyOn(Game_Event.prototype, 'clearPageSettings')
    $gameSwitches.set(2, true)
    run.step()
    expect(setup).toHaveBeenCalledTimes(0)
    $gameSwitches.set(1, true)
    run.step()
    expect(setup).toHaveBeenCalledTimes(1)
    event(1).erase()
    $gameSwitches.set(1, false)
    run.step()
    expect([setup.mock.calls.length, clear.mock.calls.length, event(1).pageIndex()]).toEqual([1, 1, -1])
    event(1).unerase()
    expect(event(1).pageIndex()).toBe(0)
  })

  it('are those of today when the save is older; whose page still fits goes on as it was', async () => {
    const asleep = page([], { conditions: { switch1Valid: true, switch1Id: 7 } })
    const curtain = (characterName: string, list: Command[] = []) => ({
      pages: [page(list, { image: { characterName, characterIndex: 0, tileId: 0, direction: 2 } })],
    })
    const fights = [
      command(Code.plugin, SettingsPlugin.behavior, 'ai', '', { type: '103', battleObject: '144' }),
    ]
    for (const name of ['red_curtain', 'blue_curtain'])
      pictureSizes.set(`characters/${name}`, { width: 9, height: 9 })
    const unchanged = { pages: [page(), asleep] }
    const run = beginMadeUpGame([
      madeUpMap([
        { pages: [page(), asleep] },
        { pages: [page(), asleep] },
        curtain('red_curtain'),
        unchanged,
        curtain('red_curtain', fights),
      ]),
    ])
    $gameSwitches.set(7, true)
    event(5).requestDamage(9999)
    run.step()
    await DataManager.saveGame(1)

    pictureSizes.delete('characters/red_curtain')
    const talking = page([], { conditions: { switch1Valid: true, switch1Id: 8 } })
    const today = [
      { pages: [page(), talking, asleep] },
      { pages: [asleep] },
      curtain('blue_curtain'),
      unchanged,
      curtain('blue_curtain', fights),
    ]
    DataManager.enterMap(1, madeUpMap(today))
    const setup = vi.spyOn(Game_Event.prototype, 'setupPageSettings')
    await DataManager.loadGame(1)
    run.step()
    expect(pageIndexes()).toEqual([2, 0, 0, 1, 0])
    expect(event(3).characterName()).toBe('blue_curtain')
    expect(event(5).isDeath(), 'nobody gets up for a new picture').toBe(true)
    expect(setup.mock.contexts.map(it => (it as Game_Event).eventId())).not.toContain(4)
  })

  it('show all of a picture that has grown since the save', async () => {
    const image = { characterName: 'coat', characterIndex: 0, tileId: 0, direction: 2 }
    pictureSizes.set('characters/coat', { width: 9, height: 9 })
    const run = beginMadeUpGame([madeUpMap([{ pages: [page([], { image })] }])])
    run.step()
    const before = event(1).patternWidth()
    await DataManager.saveGame(1)

    pictureSizes.set('characters/coat', { width: 18, height: 9 })
    await DataManager.loadGame(1)
    expect(event(1).patternWidth()).toBe(2 * before)
  })
})

describe('a switch that recovers', () => {
  it('turns itself off after its time, which slows down with the map', () => {
    const run = beginMadeUpGame([madeUpMap()])
    const stepsUntilOff = () => {
      $gameSwitches.set(4, true)
      let steps = 0
      for (; $gameSwitches.value(4); steps++) run.step()
      return steps
    }
    $gameSwitches.setAutoRecover(4, 1)
    $gameSwitches.setAutoRecover(4, 6)
    expect(stepsUntilOff()).toBe(7)
    $gameMap.setDeltaTime(0.5)
    $gameSwitches.setAutoRecover(4, 6)
    expect(stepsUntilOff()).toBe(13)
  })
})

describe('events that start', () => {
  it('run one after the other, what was queued first, without a free step in between', () => {
    enterStories({ 1: ['one'], 2: ['two'], 3: ['common'] })
    const settings = command(Code.plugin, SettingsPlugin.behavior, 'eventOffset', '', {})
    const run = beginMadeUpGame(
      [
        madeUpMap([
          { pages: [page([settings, command('story', 1)])] },
          { pages: [page([command('story', 2), command('erase')])] },
          { pages: [page([settings])] },
        ]),
      ],
      { commonEvents: [null, { name: '', trigger: 0, switchId: 0, list: [command('story', 3)] }] },
    )
    run.step()
    event(3).start()
    expect($gameMap.isEventBusy()).toBe(false)
    event(2).start()
    event(1).start()
    $gameTemp.queueCommonEvent(1)
    const running = Array.from({ length: 4 }, () => {
      run.step()
      return $gameMap.isEventCurrentRunning()
    })
    expect(run.ports.message.said).toEqual(['common', 'one', 'two'])
    expect(running).toEqual([true, true, true, false])
    expect([event(2).isErased(), event(2).list()]).toEqual([true, []])
  })

  it('go on while the place darkens if they run beside the others; the story waits', () => {
    const counts = (id: number) =>
      command('script', `$gameVariables.set(${id}, $gameVariables.value(${id}) + 1)`)
    const story = Array.from({ length: 9 }, () => [counts(3), command('wait', 1)]).flat()
    const pages = (list: typeof story, trigger: number) => ({ pages: [page(list, { trigger })] })
    const run = beginMadeUpGame([madeUpMap([pages([counts(1)], 4), pages(story, 3)])], {
      commonEvents: [null, { name: '', trigger: 4, switchId: 7, list: [counts(2)] }],
    })
    $gameSwitches.set(7, true)
    const counted = () => [1, 2, 3].map(id => $gameVariables.value(id))
    run.steps(4)
    const [beside, common, told] = counted() as [number, number, number]
    for (let i = 0; i < 5; i++) run.session.update(false)
    expect([told > 0, ...counted()]).toEqual([true, beside + 5, common + 5, told])
  })

  it('let nobody speak to who is on her way to another map', () => {
    const pages = [page([command('switch', 1, true)])]
    const run = beginMadeUpGame([madeUpMap([{ pages }]), madeUpMap()])
    run.step()
    $gamePlayer.reserveTransfer(2, 3, 3)
    event(1).rangeStart()
    run.steps(3)
    expect([$gameMap.mapId(), $gameSwitches.value(1)]).toEqual([2, false])
  })

  it('run the page that was started, though another holds by the time', () => {
    enterStories({ 1: ['hello'], 2: ['again'] })
    const conditions = { switch1Valid: true, switch1Id: 7 }
    const pages = [page([command('story', 1)]), page([command('story', 2)], { conditions })]
    const run = beginMadeUpGame([madeUpMap([{ pages }])])
    run.step()
    event(1).start()
    $gameSwitches.set(7, true)
    run.steps(2)
    expect(run.ports.message.said).toEqual(['hello'])
    event(1).start()
    run.steps(2)
    expect(run.ports.message.said).toEqual(['hello', 'again'])
  })

  it('wait for a forced route, which goes one entry a step', () => {
    const list = [command('turn', 4), command('wait', 3), command('opacity', 99)]
    const goAndTell = [command(Code.forceRoute, 0, { list, wait: true }), command('switch', 1, true)]
    const run = beginMadeUpGame([madeUpMap([{ pages: [page(goAndTell, { trigger: 3 })] }])])
    const told = Array.from({ length: 8 }, () => {
      run.step()
      return [event(1).direction(), event(1).opacity(), $gameSwitches.value(1)].join()
    })
    const turned = '4,255,false'
    const faded = '4,99,false'
    expect(told).toEqual(['2,255,false', turned, turned, turned, turned, faded, '4,99,true', '4,99,true'])
  })

  it('repeat a route that says so, until one of its scripts begins another', () => {
    const run = beginMadeUpGame([madeUpMap([{ pages: [page()] }])])
    run.step()
    const next = { list: [command('turn', 8)] }
    const once = `if ($gameSwitches.value(7)) this.forceRoute(${JSON.stringify(next)})`
    event(1).forceRoute({
      repeat: true,
      list: [command('turn', 4), command('turn', 6), command('script', once)],
    })
    const turns = (steps: number) =>
      Array.from({ length: steps }, () => {
        run.step()
        return event(1).direction()
      })
    expect(new Set(turns(12).slice(6))).toEqual(new Set([4, 6]))
    $gameSwitches.set(7, true)
    expect(turns(12).at(-1)).toBe(8)
  })
})

describe('a step of the map', () => {
  const order: [object, string[]][] = [
    [
      Game_Map.prototype,
      `calcHibernate refreshPages updateInterpreter updateEvents makePhysicsObject updatePhysicsOther applyForces
      updateStatems makeMomentums prepareSweep sweepBodies probeGround flushBodies flushStates updateBullets
      processCamera updateTilemapLayers updateSwitchLayers checkEventHitPlayer updateEventSync updatePlayRandLoopSe
      updateDigit clearReserveCharacter`.split(/\s+/),
    ],
    [Game_Player.prototype, ['updateAnimationFT', 'update']],
    [Game_Switches.prototype, ['update']],
    [Game_Screen.prototype, ['update']],
  ]

  it('runs in its order, without the physics while that pauses', () => {
    const run = beginMadeUpGame([madeUpMap()])
    const steps: string[] = []
    for (const [prototype, names] of order)
      for (const name of names) {
        const operations = prototype as Record<string, (...args: unknown[]) => unknown>
        const original = operations[name]!
        vi.spyOn(operations, name).mockImplementation(function (this: object, ...args) {
          steps.push(name === 'update' ? `${this.constructor.name}.update` : name)
          return original.apply(this, args)
        })
      }

    run.step()
    const before = 'calcHibernate refreshPages updateInterpreter updateEvents updateAnimationFT'
    const physics = `makePhysicsObject updatePhysicsOther applyForces updateStatems makeMomentums prepareSweep
      sweepBodies probeGround flushBodies flushStates updateBullets processCamera`
    const after = `updateTilemapLayers updateSwitchLayers checkEventHitPlayer Game_Switches.update updateEventSync
      updatePlayRandLoopSe updateDigit Game_Player.update Game_Screen.update clearReserveCharacter`
    expect(steps).toEqual(`${before} ${physics} ${after}`.split(/\s+/))

    $gameMap.pausePhysics(2)
    steps.length = 0
    run.steps(2)
    expect(steps.slice(0, steps.length / 2)).toEqual(`${before} ${after}`.split(/\s+/))
    run.step()
    expect(steps).toContain('sweepBodies')
  })
})

describe('the way to another place', () => {
  const twoMaps = () => [
    madeUpMap([{ pages: [page()] }], { width: 30 }),
    madeUpMap([{ pages: [page()] }, { pages: [page()] }], { width: 50 }),
  ]

  it('sets up another map, but only moves the heroine within the same one', () => {
    const run = beginMadeUpGame(twoMaps())
    expect([$gameMap.mapId(), $gamePlayer.tileX(), $gamePlayer.px]).toEqual([1, 3, 3 * 96 + 48])
    const before = event(1)
    const companion = $gameVozi
    companion.setRemove(false)
    const missile = new Game_CharacterDynamicCreate()
    $gameMap.createCharacter(missile)

    $gamePlayer.reserveTransfer(1, 7, 5.5, 6)
    expect($gamePlayer.shouldAutoSaveAfterTransfer()).toBe(false)
    run.step()
    expect([$gamePlayer.tileX(), $gamePlayer.direction(), event(1) === before]).toEqual([7, 6, true])
    expect($gameMap.dynamicCharacters()).toContain(missile)

    $gamePlayer.reserveTransfer(2, 9, 5)
    $gamePlayer.reserveTransfer(2, 10, 5)
    expect($gamePlayer.shouldAutoSaveAfterTransfer()).toBe(true)
    run.step()
    expect([$gameMap.mapId(), $gameMap.width(), $gameMap.events().length]).toEqual([2, 50, 2])
    expect([$gamePlayer.tileX(), $gamePlayer.direction(), $gamePlayer.isTransferPending()]).toEqual([
      10,
      6,
      false,
    ])
    run.step()
    expect($gameMap.dynamicCharacters()).toEqual([companion])

    $gamePlayer.reserveTransfer(2, 1, 5)
    $gamePlayer.askReload()
    const old = event(1)
    run.step()
    expect(event(1)).not.toBe(old)
  })

  it('ends where it began when the other map is missing', () => {
    const run = beginMadeUpGame(twoMaps())
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
    $gamePlayer.reserveTransfer(99, 1, 1)
    run.steps(2)
    expect([$gameMap.mapId(), $gamePlayer.tileX(), $gamePlayer.isTransferPending()]).toEqual([1, 3, false])
    expect(warn).toHaveBeenCalledOnce()
  })
})

describe('characters that join while the map runs', () => {
  it('stay behind in a save when nobody knows their class any more', () => {
    const run = beginMadeUpGame([madeUpMap()])
    const known = new Game_CharacterDynamicCreate()
    $gameMap.createCharacter(known)
    run.step()
    const stranger = { '@': 'Game_WaspNest', _eventId: 999 } as unknown as Game_CharacterDynamicCreate
    $gameMap._dynamicCharacters.unshift(stranger)
    $gameMap._dynamicCharactersPosMap.unshift(999)
    $gameMap._reserveCharacters.push(stranger)
    $gameMap.completeLoad()
    run.steps(2)
    expect($gameMap.dynamicCharacters()).toContain(known)
    expect($gameMap.dynamicCharacters()).not.toContain(stranger)
  })

  it('are found from the end of the step in which they were made, under an id that stays theirs', () => {
    const run = beginMadeUpGame([madeUpMap([{ pages: [page()] }])])
    const made = Array.from({ length: 6 }, () => new Game_CharacterDynamicCreate())
    const update = vi.spyOn(made[0]!, 'update')
    $gameMap.createCharacters(...made)
    expect([made[0]!.eventId(), $gameMap.event(1000)]).toEqual([0, undefined])
    run.step()
    expect(made.map(character => character.eventId())).toEqual([1000, 1001, 1002, 1003, 1004, 1005])
    expect(update).not.toHaveBeenCalled()

    made[1]!.requestRemove()
    made[4]!.requestRemove()
    run.step()
    expect(update).toHaveBeenCalledOnce()
    expect([1000, 1001, 1002, 1003, 1004, 1005, 1006].map(id => $gameMap.event(id))).toEqual([
      made[0],
      undefined,
      made[2],
      made[3],
      undefined,
      made[5],
      undefined,
    ])
    expect([$gameMap.event(-1), $gameMap.event(0), $gameMap.event(1)?.eventId()]).toEqual([
      $gamePlayer,
      undefined,
      1,
    ])
  })

  it('see everybody who was there when the step began, though some of them leave', () => {
    const seen: unknown[] = []
    class Watcher extends Game_CharacterDynamicCreate {
      override update(): void {
        seen.push($gameMap.event(1001))
        $gameMap.createCharacter(new Game_CharacterDynamicCreate())
      }
    }
    const run = beginMadeUpGame([madeUpMap()])
    const [leaving, watcher] = [new Game_CharacterDynamicCreate(), new Watcher()]
    $gameMap.createCharacters(leaving, watcher)
    run.step()
    leaving.requestRemove()
    expect($gameMap.madeOf(Game_CharacterDynamicCreate)).toEqual([leaving, watcher])
    run.step()
    expect($gameMap.madeOf(Watcher)).toEqual([watcher])
    expect(seen).toEqual([watcher])
    expect($gameMap.dynamicCharacters().map(character => character.eventId())).toEqual([1001, 1002])
  })
})

describe('the companion', () => {
  it('joins once, however often she is called', () => {
    const run = beginMadeUpGame([madeUpMap()])
    $gameVozi.setRemove(false)
    for (let calls = 0; calls < 2; calls++) $gameMap.setupStaticCharacters()
    run.step()
    $gameMap.setupStaticCharacters()
    run.step()
    expect($gameMap.dynamicCharacters()).toEqual([$gameVozi])
  })
})

describe('a saved map', () => {
  it('goes on where it stood, with the ids of everybody on it', async () => {
    const pullLever = [command('wait', 30), command('switch', 5, true)]
    const run = beginMadeUpGame([madeUpMap([{ pages: [page(pullLever, { trigger: 3 })] }])])
    $gameVozi.setRemove(false)
    $gameMap.createCharacter(new Game_CharacterDynamicCreate())
    run.steps(10)
    const ids = () => $gameMap.dynamicCharacters().map(character => character.eventId())
    const before = ids()
    await DataManager.saveGame(1)
    run.steps(30)
    expect($gameSwitches.value(5)).toBe(true)

    await DataManager.loadGame(1)
    run.steps(10)
    expect($gameSwitches.value(5)).toBe(false)
    expect([before.length, ids()]).toEqual([2, before])
    expect($gameMap.event(1001)).toBeInstanceOf(Game_CharacterDynamicCreate)
    run.steps(20)
    expect($gameSwitches.value(5)).toBe(true)
  })
})

describe('what plays on a character', () => {
  it('ends by itself after its length, at once when removed, and with the map', () => {
    const sparkle = { effectName: '', scale: 100, speed: 100, soundTimings: [], flashes: [], frames: 10 }
    const place = { rotation: [0, 0, 0] as [number, number, number], offset: [0, 0] as [number, number] }
    const animations = [null, { ...sparkle, ...place }, { ...sparkle, ...place, loop: true }]
    const run = beginMadeUpGame([madeUpMap([{ pages: [page()] }]), madeUpMap()], { animations })
    const played = (steps: number) => {
      run.steps(steps)
      return [$gamePlayer.playsEffect(), event(1).playsEffect(), event(1).showsBalloon()]
    }
    $gamePlayer.requestAnimation(1)
    $gamePlayer.requestAnimation(77)
    event(1).requestAnimation(2)
    $gameTemp.requestBalloon(event(1), 3)
    expect(played(9)).toEqual([true, true, true])
    expect(played(1)).toEqual([false, true, true])
    $gameTemp.requestRemoveAnimation([event(1)], 2)
    expect(played(61)).toEqual([false, false, true])
    expect(played(1)).toEqual([false, false, false])

    $gamePlayer.requestAnimation(2)
    $gamePlayer.reserveTransfer(2, 1, 1)
    run.step()
    expect($gamePlayer.playsEffect()).toBe(false)
  })

  it('is one hint each, and the end of one leaves the others', () => {
    const pages = [page()]
    beginMadeUpGame([madeUpMap([{ pages }, { pages }])]).step()
    for (const id of [1, 2]) event(id).setFloatingGuide('x', 'down')
    event(1).clearFloatingGuide()
    expect($gameMap.floatingGuideEvents()).toEqual([2])
  })

  it('is there again after a load, if it tells what she is about to do', async () => {
    const glow: AnimationRecord = {
      effectName: '',
      scale: 100,
      speed: 100,
      soundTimings: [],
      flashes: [],
      frames: 10,
      loop: true,
      rotation: [0, 0, 0],
      offset: [0, 0],
    }
    const hyperJump = 160
    const animations: (AnimationRecord | null)[] = Array(hyperJump).fill(null)
    animations.push(glow)
    const run = beginMadeUpGame([madeUpMap()], { animations })
    $gamePlayer.startHyperJump()
    await DataManager.saveGame(1)
    await DataManager.loadGame(1)
    run.step()
    expect($gamePlayer.playsEffect()).toBe(true)
  })
})

describe('a long game', () => {
  const lever = 10
  const busyMap = (map: number) => {
    const talkAndGo = [
      command('story', 1),
      command('switch', lever, map === 1),
      command('balloon', -1, 3, true),
      command('transfer', 3 - map, 3, 5, 0, 0),
      command('wait', 5),
    ]
    const blink = [command('wait', 3), command('variable', 2, 1), command('variable', 2, 0)]
    const turn = [command(Code.forceRoute, 0, { list: [command('turn', 4), command('wait', 9)], wait: true })]
    const whileLeverIsOn = { switch1Valid: true, switch1Id: lever }
    return madeUpMap([
      { pages: [page(talkAndGo, { trigger: 3 })] },
      { pages: [page(blink, { trigger: 4 }), page([], { conditions: whileLeverIsOn })] },
      { pages: [page(turn, { trigger: 4 })] },
    ])
  }

  it('of talking, levers and transfers goes on and on, and needs no more memory for it', () => {
    setFlagsFromString('--expose-gc')
    const collectGarbage = runInNewContext('gc') as () => void
    enterStories({ 1: ['Off we go!'] })
    const run = beginMadeUpGame([busyMap(1), busyMap(2)])
    const visits = [0, 0, 0]
    const play = () => {
      for (let step = 0; step < 20_000; step++) {
        const map = $gameMap.mapId()
        run.step()
        if ($gameMap.mapId() !== map) visits[map]!++
      }
      expect(run.ports.message.said.length).toBeGreaterThan(200)
      run.ports.message.said.length = 0
      collectGarbage()
      return process.memoryUsage().heapUsed
    }
    play()
    const used = Array.from({ length: 7 }, play)
    // what leaks grows in every round; the engine that runs this may still learn in most of them
    const growth = used.slice(1).map((bytes, i) => bytes - used[i]!)
    expect(Math.min(...growth)).toBeLessThan(100_000)
    expect(Math.min(visits[1]!, visits[2]!)).toBeGreaterThan(300)
  })
})
