/*
 * Checks saving and loading on a running game without a display. Each test begins a made-up game
 * of its own, moves it on by steps, and reads or swaps the bytes in the run's storage, where saves
 * lie under names like `slot1` and the list of slots under `global`. States are compared through
 * `everything`, the text of what a save would hold. A load leaves the random numbers alone, so the
 * test that replays a run puts their state back itself.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Game_EventBehavior } from '../../../behaviors/Game_EventBehavior.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import type { StoryRecord } from '../../../persist/story/storyRecords.ts'
import { $dataMap } from '../data.ts'
import { $gameMap, $gameMessage, $gameSystem, $gameVariables, currentGame } from '../game.ts'
import type { HeadlessRun } from '../headless/HeadlessRun.ts'
import { readSaveFile, writeSaveFile } from '../headless/saveFiles.ts'
import { Code, Trigger } from '../records.ts'
import { enterList, storyPlace } from './commandLists.ts'
import { DataManager } from './DataManager.ts'
import { JsonEx } from './JsonEx.ts'
import { SlotList } from './SlotList.ts'
import { jsonToZip } from './saveCodec.ts'

/**
 * Counts in a variable how often the command ran, so a step lost or repeated by a load shows up as
 * a wrong number.
 */
const add = (id: number) => command('script', `$gameVariables.set(${id}, $gameVariables.value(${id}) + 1)`)
const stroll = command('script', 'this.event().locate(Math.random() * 30, 5)')
/**
 * Four turns, left and right by turns; `wait` holds up the event until the route has ended, so
 * some saves fall into the middle of it.
 */
const turnRound = { list: [4, 6, 4, 6].map(direction => command('turn', direction)), wait: true }

/** An event that branches, loops, waits and calls others, while everything around it is on the move. */
const busyMap = madeUpMap([
  {
    pages: [
      page([
        command('common', 1),
        command('loop'),
        add(1),
        command('wait', 2),
        command('if', { variableValid: true, variableId: 1, variableValue: 3 }),
        command('break'),
        command('else'),
        command(Code.forceRoute, 0, turnRound),
        command('end'),
        command('end'),
        command('story', 1),
        command('tone', [-90, 0, 0, 0], 9, true),
        command('transfer', 2, 4, 5, 0, 0),
        command('selfSwitch', 'A', true),
        command('wait', 5),
        add(3),
      ]),
    ],
  },
  { pages: [page([stroll, command('wait', 3)], { trigger: Trigger.Parallel })] },
])
/**
 * Where the transfer leads. Its event keeps moving and counting in variable 4, so runs can still
 * drift apart after the busy event is over.
 */
const quietMap = madeUpMap([{ pages: [page([stroll, add(4)], { trigger: Trigger.Parallel })] }])

/**
 * The run answers the choice with its first item, id 2, so only place 2 needs a list of its own.
 */
const story: StoryRecord[] = [
  { name: 'wait', para: 3 },
  { name: 'choice', choiceItem: [2, 3].map(id => ({ id, contents: `story ${id}` })) },
  { name: 'common', para: 1 },
]

let run: HeadlessRun
beforeEach(async () => {
  enterList(storyPlace(1), story)
  enterList(storyPlace(2), [{ name: 'wait', para: 4 }])
  run = beginMadeUpGame([busyMap, quietMap], {
    commonEvents: [null, { name: '', trigger: 0, switchId: 0, list: [add(2), command('wait', 4), add(2)] }],
  })
  ;($gameMap.event(1) as Game_Event).start()
  // `SlotList` outlives a test; reading it anew from this run's storage forgets the slots of the
  // one before.
  await SlotList.load()
})

const everything = () => {
  // What is detached for the save must be put back, or the game couldn't go on after its text was
  // taken.
  const detached = $gameMap.readyForSave()
  const text = JsonEx.stringify(DataManager.makeSaveContents())
  $gameMap.completeSave(detached)
  return text
}

describe('a save', () => {
  it('goes on like the game it was taken from, whatever was under way', async () => {
    const { random, storage } = run.ports
    const saves: { bytes: Uint8Array; chance: number }[] = []
    // Each save overwrites `slot1`, so the bytes of every step are kept here, with the random
    // state that belongs to them.
    while (saves.length < 70) {
      run.step()
      await DataManager.saveGame(1)
      saves.push({ bytes: storage.files.get('slot1')!, chance: random.state })
    }
    // Variable 1 counts three rounds of the loop, variable 2 two additions in each of two runs of
    // the common event, called once by the event and once by the story. Variable 3 counts the last
    // command.
    expect(
      [1, 2, 3].map(id => $gameVariables.value(id)),
      'the event has run to its end',
    ).toEqual([3, 4, 1])
    run.steps(600)
    const outcome = everything()

    for (const [index, { bytes, chance }] of saves.entries()) {
      storage.files.set('slot1', bytes)
      await DataManager.loadGame(1)
      random.state = chance
      // All runs end at step 670: the first save, taken after step 1, needs 70 - 1 - 0 + 600 = 669
      // more, the last one, after step 70, needs 600.
      run.steps(saves.length - 1 - index + 600)
      expect(everything(), `saved in step ${index + 1}`).toBe(outcome)
    }
  })

  it('asks again for the choice that was open', async () => {
    // Silences the port that would answer, so the choice stays open while the game is saved.
    const answers = vi.spyOn(run.ports.message, 'update').mockImplementation(() => {})
    // The limit ends the loop even if no choice ever comes; the checks below then fail.
    for (let steps = 0; !$gameMessage.isChoice() && steps < 99; steps++) run.step()
    await DataManager.saveGame(1)
    await DataManager.loadGame(1)
    expect($gameMessage.isBusy()).toBe(false)
    run.step()
    expect($gameMessage.choices()).toEqual(['story 2', 'story 3'])
    answers.mockRestore()
    run.steps(99)
    expect(run.ports.message.said).toEqual(['> story 2'])
    expect($gameVariables.value(3)).toBe(1)
  })
})

it('a tool saves and loads the running game, and the player’s own saves stay as they are', async () => {
  await DataManager.saveGame(1)
  // A copy, since the storage goes on changing its own map.
  const own = new Map(run.ports.storage.files)
  $gameVariables.set(9, 5)
  const bytes = await writeSaveFile()
  $gameVariables.set(9, 6)
  await readSaveFile(bytes)
  expect($gameVariables.value(9)).toBe(5)
  expect(run.ports.storage.files).toEqual(own)
})

it('loads a save with things that only an earlier version knew, when there is no other', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const contents = JSON.parse(everything())
  contents.system.souvenir = { '@': 'Game_Souvenir', shine: 3 }
  // Written past `saveGame`, so the slot has no earlier copy that a load could turn to.
  await run.ports.storage.write('slot2', jsonToZip(JSON.stringify(contents)))
  await DataManager.loadGame(2)
  expect($gameSystem).toMatchObject({ souvenir: { shine: 3 } })
  run.steps(5)
})

it('loads events whose behaviour this version lacks; they stand still', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // The quotes make only the whole class name match. The load has to fall back on the basic
  // behaviour.
  const text = everything().replaceAll('"Game_EventBehavior"', '"Game_EventBehavior4711"')
  await run.ports.storage.write('slot2', jsonToZip(text))
  await DataManager.loadGame(2)
  run.steps(99)
  expect(($gameMap.event(1) as Game_Event).statemBehavior()).toBeInstanceOf(Game_EventBehavior)
})

it('tries a save before it takes it, and nobody hears of that', async () => {
  const { random } = run.ports
  await DataManager.saveGame(1)
  const chance = random.state
  await DataManager.loadGame(1)
  expect([$gameVariables.value(2), random.state]).toEqual([0, chance])
  run.step()
  // Shows that a step does change something here; otherwise the check above would prove nothing.
  expect([$gameVariables.value(2), random.state], 'what it tried').not.toEqual([0, chance])
})

describe('a load that fails', () => {
  const nested = (depth: number): unknown => (depth === 0 ? 1 : [nested(depth - 1)])
  // Gives back a function, because the table below is built before `beforeEach` has begun a game.
  const changed = (change: (contents: Record<string, unknown>) => void) => () => {
    const contents = JSON.parse(everything())
    change(contents)
    return jsonToZip(JSON.stringify(contents))
  }

  // The 2 ** 25 spaces, 33,554,432 of them, pack into very little, so that row is about the size
  // after unpacking.
  it.each<[string, () => Uint8Array]>([
    ['no zlib stream', () => new Uint8Array([1, 2, 3])],
    ['half a save', () => jsonToZip(everything()).slice(0, 300)],
    ['another record', () => jsonToZip('{"masterVolume":80}')],
    ['a map of no class', changed(contents => Object.assign(contents.map!, { '@': 'Process' }))],
    ['a map that is gone', changed(contents => Object.assign(contents.map!, { _mapId: 77 }))],
    ['a text in place of a number', changed(contents => Object.assign(contents.player!, { _px: 'far' }))],
    ['a number in place of a record', changed(contents => Object.assign(contents.switches!, { _data: 7 }))],
    [
      'lists in lists without an end',
      changed(contents => Object.assign(contents.map!, { deep: nested(300) })),
    ],
    ['more than fits into the memory', () => jsonToZip(everything() + ' '.repeat(2 ** 25))],
    ['parts that do not fit', changed(contents => Object.assign(contents.map!, { _events: 5 }))],
  ])('leaves the running game whole: %s', async (_, bytes) => {
    run.steps(5)
    await run.ports.storage.write('slot2', bytes())
    // `game` and `map` are the live objects and would equal themselves even after a change;
    // `contents` is text from before and gives a change away.
    const before = { game: currentGame(), map: $dataMap, contents: everything() }
    await expect(DataManager.loadGame(2)).rejects.toThrow()
    expect({ game: currentGame(), map: $dataMap, contents: everything() }).toEqual(before)
    // `toEqual` would also accept a copy that looks the same.
    expect(currentGame()).toBe(before.game)
    run.steps(5)
  })
})

describe('a save that fails', () => {
  it('leaves the last sound one where a load finds it, however many were damaged since', async () => {
    for (const evening of [1, 2, 3]) {
      $gameVariables.set(9, evening)
      await DataManager.saveGame(1)
      // Evenings 2 and 3 are ruined after saving. The third save thus finds a damaged `slot1` and
      // must not let it replace the kept copy of evening 1.
      if (evening > 1) run.ports.storage.files.set('slot1', new Uint8Array([1, 2, 3]))
    }
    await DataManager.loadGame(1)
    expect($gameVariables.value(9)).toBe(1)
  })

  it('keeps the last good one, and the game goes on', async () => {
    run.steps(5)
    await DataManager.saveGame(1)
    const before = { bytes: run.ports.storage.files.get('slot1'), info: SlotList.info(1) }

    const write = vi.spyOn(run.ports.storage, 'write').mockRejectedValue(new Error('disk full'))
    await expect(DataManager.saveGame(1)).rejects.toThrow('disk full')
    write.mockRestore()
    // Fails earlier than the full disk: the contents can't even be turned into text.
    const circle: Record<string, unknown> = {}
    circle.self = circle
    Object.assign($gameMap, { circle })
    await expect(DataManager.saveGame(1)).rejects.toThrow('Circular')
    expect({ bytes: run.ports.storage.files.get('slot1'), info: SlotList.info(1) }).toEqual(before)

    Object.assign($gameMap, { circle: undefined })
    // Both events are still updated, so the failed saves put back what they had detached.
    expect($gameMap.updatingEvents()).toHaveLength(2)
    run.steps(5)
    await DataManager.saveGame(1)
  })
})

describe('the list of slots', () => {
  it('knows the newest save by hand and the oldest of all, also after a restart', async () => {
    expect([SlotList.latest(), SlotList.earliest(), DataManager.hasAnySave()]).toEqual([-1, -1, false])
    for (const slot of [5, 3, 6]) {
      run.step()
      await DataManager.saveGame(slot)
    }
    run.step()
    await DataManager.autoSaveGame()
    // The first poll uses up the request.
    expect([DataManager.pollAutoSaveRequest(), DataManager.pollAutoSaveRequest()]).toEqual([true, false])
    await SlotList.load()
    // Slot 6 is the last one saved by hand, though the automatic save in slot 0 came after it;
    // slot 5 was the first of all.
    expect([SlotList.latest(), SlotList.earliest()]).toEqual([6, 5])
    expect([0, 3, 4, 5].map(DataManager.isSaveFileExist)).toEqual([true, true, false, true])
  })

  it('finds the newest save, though the clock was set back and the list is that of an earlier one', async () => {
    const { clock, storage } = run.ports
    clock.steps = 9_000_000
    await DataManager.autoSaveGame()
    await DataManager.saveGame(7)
    const list = storage.files.get('global')!
    clock.steps = 0
    await DataManager.autoSaveGame()
    expect(SlotList.newest()).toBe(0)
    storage.files.set('global', list)
    // The old list knows nothing of the last automatic save and would name slot 7, so the saves
    // themselves have to be asked.
    expect(await DataManager.findNewestSave()).toBe(0)
  })

  it('drops what is no slot, and pictures that are none; saves that it lacks speak for themselves', async () => {
    await DataManager.saveGame(1)
    await DataManager.saveGame(2)
    const info = SlotList.info(1)!
    const thumbnail = 'javascript:alert(1)'
    await run.ports.storage.write(
      'global',
      jsonToZip(JSON.stringify([null, { ...info, thumbnail }, { hp: 'x' }, info])),
    )
    await SlotList.load()
    // Slot 2 has a broken entry and is described from its save, made right after that of slot 1,
    // hence the number one higher. Slot 3 has an entry but no save, and so gives null.
    const { latest: _, ...rest } = info
    expect([1, 2, 3].map(SlotList.info)).toEqual([
      { ...info, thumbnail: '' },
      { ...rest, number: info.number + 1, latest: false },
      null,
    ])
  })
})
