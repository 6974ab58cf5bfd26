import { create } from '../classes.ts'
import { DataManager, gameMembers } from '../data/DataManager.ts'
import { currentGame } from '../game.ts'
import { ports } from '../ports.ts'

type Script = (self: object) => unknown

/** Chance comes from the one source that tools can seed. */
const chance = { random: { value: () => ports.random.next() } }

/** Names of the language that do no harm. Everything else that a page or Node offers stays out of reach. */
const language = {
  Array,
  Boolean,
  Infinity,
  JSON,
  Math: Object.create(Math, chance),
  NaN,
  Number,
  Object,
  String,
  undefined,
}

const scenes = [
  'Scene_Shop',
  'Scene_SkillSt',
  'Scene_Transport',
  'Scene_Story',
  'Scene_Story2',
  'Scene_Staff',
  'Scene_StaffAgain',
] as const

/** A scene that events can open. */
export type OpenedScene = (typeof scenes)[number]

/** What map scripts see: read at each use, as the game's objects change with every load. */
const offered = new Map<PropertyKey, () => unknown>([
  ...Object.entries(language).map(([name, value]) => [name, () => value] as const),
  ...scenes.map(name => [name, () => name] as const),
  ...gameMembers.map(member => [globalName(member), () => currentGame()?.[member]] as const),
  ['ConfigManager', () => ports.settings],
  ['DataManager', () => DataManager],
  ['SceneManager', () => ports.scenes],
  ['create', () => create],
])

const scope = new Proxy(
  {},
  {
    has: () => true,
    get(_, name) {
      if (name === Symbol.unscopables) return undefined
      const read = offered.get(name)
      if (!read) throw new ReferenceError(`Map scripts know no "${String(name)}"`)
      return read()
    },
    set(_, name) {
      throw new ReferenceError(`Map scripts can't set "${String(name)}"`)
    },
  },
)

const compiled = new Map<string, Script>()

/** Gives map scripts a name more, or a richer object under a name that they have. */
export function offerToMapScripts(name: string, read: () => unknown): void {
  offered.set(name, read)
}

/** All names that map scripts know by now. */
export const wordsOfMapScripts = (): PropertyKey[] => [...offered.keys()]

/** Runs the text of a "script" command. Only lists of the game's own data may bring such texts. */
export function runMapScript(text: string, self: object): void {
  compile(text)(self)
}

export function evaluateMapScript(text: string, self: object): unknown {
  return compile(`return (${text}\n)`)(self)
}

function compile(body: string): Script {
  let script = compiled.get(body)
  if (!script) {
    const source = `with (scope) return function () { 'use strict';\n${body}\n}`
    const prepared = new Function('scope', source)(scope) as () => unknown
    script = self => prepared.call(self)
    compiled.set(body, script)
  }
  return script
}

/** "map" is $gameMap. */
function globalName(member: string): string {
  return '$game' + member[0].toUpperCase() + member.slice(1)
}
