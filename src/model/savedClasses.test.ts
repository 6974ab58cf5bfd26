import { readdir } from 'node:fs/promises'
import { setFlagsFromString } from 'node:v8'
import { beforeEach, expect, it, vi } from 'vitest'
import { behaves } from '../../content/world/events/commands.ts'
import { Game_EventBehavior } from '../behaviors/Game_EventBehavior.ts'
import { type AnyClass, createBlank, nameOf } from '../engine/model/classes.ts'
import { DataManager } from '../engine/model/data/DataManager.ts'
import { JsonEx } from '../engine/model/data/JsonEx.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import type { HeadlessRun } from '../engine/model/headless/HeadlessRun.ts'
import { Game_CharacterBase } from './Game_CharacterBase.ts'
import { savedClasses } from './savedClasses.ts'
import { beginMadeUpGame, madeUpMap, page } from './testing/madeUpGame.ts'

let run: HeadlessRun
beforeEach(() => {
  run = beginMadeUpGame([madeUpMap([{ pages: [page([behaves(103, 144)])] }])])
})

/** What needs a page, or is there for tests, puts nobody on a map. */
const elsewhere = /(^|\/)(view|devices|ui|testing)\/|\.test\.ts$|^(main|start)\.ts$/

async function classesOfTheModel(): Promise<AnyClass[]> {
  const source = new URL('..', import.meta.url)
  const files = (await readdir(source, { recursive: true })).filter(
    file => file.endsWith('.ts') && !elsewhere.test(file),
  )
  const modules = await Promise.all(files.map(file => import(new URL(file, source).pathname)))
  return [...new Set(modules.flatMap(module => Object.values(module)))].filter(
    (value): value is AnyClass => typeof value === 'function' && value.prototype !== undefined,
  )
}

it('has everybody who can stand on a map, and what they do there', async () => {
  const classes = (await classesOfTheModel()).filter(
    ({ prototype }) => prototype instanceof Game_CharacterBase || prototype instanceof Game_EventBehavior,
  )
  const layers = new Set(classes.map(({ prototype }) => Object.getPrototypeOf(prototype)))
  const known = new Set<AnyClass>(Object.values(savedClasses))
  const missing = classes.filter(type => !layers.has(type.prototype) && !known.has(type))
  expect(missing.map(({ name }) => name)).toEqual([])
  expect(classes.length).toBeGreaterThan(10)
})

it('has only classes whose objects a load can make, without a sound, and save again', () => {
  const { sound, random } = run.ports
  const chance = random.state
  const playSe = vi.spyOn(sound, 'playSe')
  // never part of a save
  const { Game_Temp: _, Game_Message: __, ...others } = savedClasses
  for (const [name, type] of Object.entries<AnyClass>(others)) {
    const blank = createBlank(type)
    if (blank instanceof savedClasses.Game_Map) blank.readyForSave()
    const text = JsonEx.stringify(blank)
    expect(JsonEx.stringify(JsonEx.parse(text)), name).toBe(text)
    expect([random.state, playSe.mock.calls], name).toEqual([chance, []])
  }
})

it('finds what a load makes as quick as what the game has made', async () => {
  setFlagsFromString('--allow-natives-syntax')
  const areAlike = new Function('a', 'b', 'return %HasFastProperties(a) && %HaveSameMap(a, b)')
  const things = () => {
    const event = $gameMap.mapEvent(1)!
    return [event, event.bodyState, event.statemBehavior(), event.battleObject()!, $gamePlayer, $gameMap]
  }
  run.steps(5)
  const before = things()
  await DataManager.saveGame(1)
  await DataManager.loadGame(1)
  run.steps(5)
  const after = things()
  expect(after.map((thing, i) => [nameOf(thing), areAlike(thing, before[i])])).toEqual(
    before.map(thing => [nameOf(thing), true]),
  )
})
