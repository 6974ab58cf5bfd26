import { beforeEach, describe, expect, it } from 'vitest'
import { DataManager, migrationSteps } from '../../engine/model/data/DataManager.ts'
import { jsonToZip, zipToJson } from '../../engine/model/data/saveCodec.ts'
import {
  $gameActors,
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameSystem,
  $gameVariables,
  $gameVozi,
} from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../../model/testing/madeUpGame.ts'

let run: HeadlessRun
beforeEach(() => {
  const walk = page([command('script', 'this.event()._vx = 3'), command('wait', 1)], { trigger: 4 })
  run = beginMadeUpGame([madeUpMap([{ pages: [walk] }, { pages: [page()] }])])
  run.steps(5)
})

// biome-ignore lint/suspicious/noExplicitAny: members of every kind
type Members = Record<string, any>

/** Members that later versions have added, by the version whose step adds them. */
const added: Record<string, { step: number; of: string[]; value: unknown }> = {
  _mg: { step: 22, of: ['player', 'vozi', 'event'], value: 0 },
  _friction: { step: 12, of: ['player'], value: 6 },
  _blinkFrame: { step: 33, of: ['player', 'vozi', 'event'], value: 0 },
  _stoneTime: { step: 42, of: ['player', 'vozi', 'event'], value: 0 },
  _reservedEvents: { step: 74, of: ['map'], value: [] },
  _achievementShowing: { step: 82, of: ['system'], value: [] },
}

/** A save as that version would have written it. */
async function saveOfVersion(version: number): Promise<Uint8Array> {
  await DataManager.saveGame(1)
  const contents = JSON.parse(zipToJson(await run.ports.storage.read('slot1')))
  contents.version = version
  if (version === 0) {
    delete contents.version
    delete contents.vozi
  }
  for (const [name, { step, of }] of Object.entries(added))
    if (step >= version)
      for (const part of [
        contents.player,
        contents.vozi,
        contents.map,
        contents.system,
        ...contents.map._events,
      ])
        if (part && (of.includes('event') || part === contents[of[0]!])) delete part[name]
  return jsonToZip(JSON.stringify(contents))
}

describe('an old save', () => {
  it.each([0, 12, 34, 75, 82, 83])('of version %i goes on', async version => {
    run.ports.storage.files.set('slot2', await saveOfVersion(version))
    await DataManager.loadGame(2)
    const parts: Members = { player: $gamePlayer, vozi: $gameVozi, map: $gameMap, system: $gameSystem }
    parts.event = $gameMap.event(1)
    for (const [name, { step, of, value }] of Object.entries(added))
      if (step >= version)
        for (const part of of) expect(parts[part][name], `${name} of ${part}`).toEqual(value)
    run.steps(60)
    expect([$gamePlayer.px, $gameMap.event(1)!.px].every(Number.isFinite)).toBe(true)
  })

  it('that a step fails on leaves the running game alone', async () => {
    const bytes = await saveOfVersion(10)
    run.ports.storage.files.set('slot2', bytes)
    const player = $gamePlayer
    migrationSteps.set(10, () => {
      throw new Error('no such event')
    })
    await expect(DataManager.loadGame(2)).rejects.toMatchObject({ textKey: 'STATIC_TEXT_LOAD_FAILURE' })
    migrationSteps.delete(10)
    expect($gamePlayer).toBe(player)
  })
})

describe('a step', () => {
  const step = (version: number) => migrationSteps.get(version)!()

  it.each([
    [5, 2, 2],
    [4, 2, 0],
    [0, 0, 0],
  ])('halves skill level %i to %i and gives %i items', (level, left, items) => {
    const levels = { 7: level }
    let given = 0
    Object.assign($gamePlayer, { skillStep: () => levels })
    Object.assign($gameActors.actor(1), { addSkillStrength: (count: number) => (given += count) })
    step(61)
    expect([levels[7], given]).toEqual([left, items])
  })

  it('moves explored cells one row down', () => {
    const cells: Record<number, boolean> = {}
    const keyOf = (x: number, y: number) => y * 1024 + x
    const explore = (x: number, y: number) => (cells[keyOf(x, y)] = true)
    Object.assign($gameSystem, {
      _thumbnailInfo: cells,
      isThumbnailActive: (key: number) => cells[key] === true,
      unlockThumbnail: explore,
    })
    explore(100, 52)
    explore(101, 53)
    explore(9, 9)
    step(62)
    expect(Object.keys(cells).map(Number)).toEqual([keyOf(9, 9), keyOf(100, 53), keyOf(101, 54)])
  })

  it.each([
    [350, 0, false, 349, true],
    [225, 0, false, 0, false],
    [225, 2, false, 349, true],
    [225, 0, true, 0, true],
  ])('on map %i with ending %i takes back the last fights', (mapId, ending, switch227, to, reverted) => {
    $gameMap._mapId = mapId
    $gameVariables.set(27, ending)
    $gameSwitches.set(227, switch227)
    $gameSwitches.set(251, true)
    step(76)
    expect([$gamePlayer.targetMapId(), $gameSwitches.value(232)]).toEqual([to, reverted])
    expect($gameSwitches.value(251)).toBe(!reverted)
  })

  it('counts the bells that were found', () => {
    const ornaments = { _bell: 7, _equip: [3, 4] }
    Object.assign($gameActors.actor(1), { _ornaments: ornaments })
    $gameSelfSwitches.set([174, 229, 'A'], true)
    $gameSelfSwitches.set([222, 6, 'A'], true)
    step(49)
    expect(ornaments).toEqual({ _bell: 2, _equip: [] })
  })

  it.each([
    ['takes the old ornament away', [15, 3], [3], [11]],
    ['leaves others alone', [3], [3], []],
  ])('%s', (_, owned, left, unlocked) => {
    const got: number[] = []
    const ornaments = { _unlock: owned, _equip: owned }
    Object.assign($gameActors.actor(1), {
      _ornaments: ornaments,
      unlockOrnaments: (id: number) => got.push(id),
    })
    step(13)
    expect([ornaments._unlock, ornaments._equip, got]).toEqual([left, left, unlocked])
  })
})
