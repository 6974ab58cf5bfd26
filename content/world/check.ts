import { equipment } from '../../src/combatdata/items/equipment.ts'
import type { EquipmentType } from '../../src/combatdata/items/Item.ts'
import { miniGameMaps } from '../../src/combatdata/MarkedMap.ts'
import { defaultBindings } from '../../src/engine/model/input/bindings.ts'
import { Code, type Command } from '../../src/engine/model/records.ts'
import { allCg } from '../../src/persist/settings/collections.ts'
import { storyTextOf } from '../../src/persist/story/storyText.ts'
import type { ParsedMap } from '../../src/physics/tiled/parsedMap.ts'
import { namedInList } from '../../src/startup/preload/mapResources.ts'
import { effectTable } from '../effects/table.ts'
import { people } from '../pictures/portraits/draw.ts'
import { moods } from '../pictures/portraits/moods.ts'
import { skills } from '../skills/skills.ts'
import { system } from './database/system.ts'
import { edgeFaults, type Ground } from './edges.ts'
import { commonEvents } from './events/common.ts'
import { allKinds } from './events/kinds/allKinds.ts'
import { isOnWorldMap } from './events/map001.ts'
import { places } from './events/maps.ts'
import { memoryRooms } from './events/memories.ts'
import { tiledSource } from './files.ts'
import { layerFaults } from './layerFaults.ts'
import { taskFaults } from './taskFaults.ts'
import { numberFaults, templateFaults } from './templateFaults.ts'
import { longLines } from './texts/lineLengths.ts'
import { spokenRows } from './texts/specialSheets.ts'
import { choicesOf } from './texts/stories.ts'
import { languages, type Row } from './texts/table.ts'
import { readTables } from './texts/workbook.ts'
import { gameMap } from './tiled/gameMap.ts'
import { covers, readGameMap, solidsOf } from './tiled/solids.ts'
import { haveTilesMoved } from './tiled/tileIds.ts'
import { worldMapFaults } from './worldMapFaults.ts'

type Fault = string | false | undefined

/** Where code sends her by itself, whatever the events say. */
const arrivalsOfCode: Record<number, [x: number, y: number][]> = {
  5: [
    [23, 8],
    [9, 8],
  ],
  6: [[11, 9]],
  9: [[13, 9]],
  296: [
    [15, 18],
    [30, 13],
  ],
}

/** Everything that a map's events can name, but for files. */
interface World {
  grounds: Map<number, Ground>
  stories: Set<number>
  texts: Set<string>
  tasks: Set<number>
}

const effects = effectTable()
const album = new Set(Object.values(allCg).flatMap(entry => entry.map(({ name }) => name)))
const skillNames = Object.keys(skills)
const keys = new Set([defaultBindings.keyMapper, defaultBindings.uiKeyMapper].flatMap(Object.values))

/**
 * What would only show when somebody plays that very place, one line each. `standIns`: the pictures that nobody has
 * drawn yet.
 */
export async function checkWorld(standIns: string[]): Promise<string[]> {
  const tables = readTables()
  const rows = spokenRows(tables)
  const maps = await Promise.all(Object.keys(places).map(readPlace))
  const world: World = {
    grounds: new Map(maps.map(([id, map]) => [id, groundOf(map)])),
    stories: new Set(rows.filter(row => row.text('id')).map(row => row.number('id'))),
    texts: new Set(tables.get('ui')!.map(row => row.text('key'))),
    tasks: new Set(tables.get('task')!.map(row => row.number('id'))),
  }
  const lists = allLists()
  return [
    ...rows.flatMap(row => [...storyFaults(row, world), ...lookFaults(row)]),
    ...repeatedStories(rows),
    ...tables.get('ui')!.flatMap(keyFaults),
    ...templateFaults(standIns),
    ...numberFaults(),
    ...taskFaults(tables.get('task')!),
    ...worldMapFaults(new Set(tables.get('region')!.map(row => row.number('id')))),
    ...longLines(tables),
    ...[...world.grounds.keys()].flatMap(id => [...cellFaults(id), ...arrivalFaults(id, world)]),
    ...edgeFaults(world.grounds),
    ...(haveTilesMoved() ? ['pictures/tiles.ts has changed: "npm run lay" tells it to the maps'] : []),
    ...maps.flatMap(([id, map]) => layerFaults(id, map)),
    ...lists.flatMap(({ place, list }) => commandFaults(list, world).map(fault => `${place}: ${fault}`)),
    ...lists.flatMap(({ place, pictures }) =>
      [...new Set(pictures)]
        .filter(path => standIns.includes(path))
        .map(path => `${place}: nobody has drawn "${path}"`),
    ),
  ]
}

const readPlace = async (id: string): Promise<[id: number, map: ParsedMap]> => [
  Number(id),
  readGameMap(gameMap(await tiledSource(id))),
]

const groundOf = (map: ParsedMap): Ground => ({ width: map.width, height: map.height, solids: solidsOf(map) })

const calledBy = (text: string) => Number(text.match(/\d+/)?.[0])

/** Every answer and call leads on, and to the same in all languages. */
function storyFaults(row: Row, { stories }: World): string[] {
  const command = row.text('speaker')
  const answers = languages.map(language => choicesOf(row, language).map(calledBy))
  const isChoice = command === '#choice'
  const called = isChoice ? answers[0]! : command.startsWith('#call') ? [calledBy(command)] : []
  const other = isChoice ? languages.filter((_, i) => `${answers[i]}` !== `${answers[0]}`) : []
  const event = command.startsWith('#common') && Number(command.slice(8))
  return [
    ...called.filter(id => !stories.has(id)).map(id => `${row.place}: there is no story ${id}`),
    ...other.map(language => `${row.place}: the answers in "${language}" lead elsewhere`),
    ...(event && !commonEvents[event] ? [`${row.place}: there is no common event ${event}`] : []),
  ]
}

function lookFaults(row: Row): string[] {
  const added = Array.from(row.text('extra').matchAll(/#add (\S+) (\S+)/g), ([, who, look]) => [who!, look!])
  return [[row.text('speaker'), row.text('look')], ...added].flatMap(([who = '', look = '']) => {
    if (!look) return []
    if (!Object.hasOwn(people, who))
      return `${row.place}: "${who}" has no portrait in pictures/portraits/draw.ts`
    if (Object.hasOwn(moods, look)) return []
    return `${row.place}: nobody looks "${look}"; there are ${Object.keys(moods).join(', ')}`
  })
}

const namedKey = /[#@]([\w-]+)[#@]/g

/** Of a text that teaches: nothing would be written on such a key, and no press would end the lesson. */
function keyFaults(row: Row): string[] {
  const named = languages.flatMap(language =>
    Array.from(row.text(language).matchAll(namedKey), ([, name]) => name!),
  )
  return [...new Set(named)]
    .filter(name => !keys.has(name))
    .map(name => `${row.place}: there is no key "${name}"; there are ${[...keys].join(', ')}`)
}

function repeatedStories(rows: readonly Row[]): string[] {
  const places = new Map<string, string>()
  return rows.flatMap(row => {
    const id = row.text('id')
    const first = places.get(id)
    if (id && !first) places.set(id, row.place)
    return first ? `${row.place}: story ${id} is there already, in ${first}` : []
  })
}

const cellFaults = (id: number): string[] =>
  isOnWorldMap(id) || [...miniGameMaps, ...memoryRooms].includes(id)
    ? []
    : [`map ${id}: it has no cell on the player's map, which events/map001.ts draws`]

function arrivalFaults(id: number, world: World): string[] {
  const arrivals = [...(arrivalsOfCode[id] ?? [])]
  if (system.start.map === id) arrivals.push([system.start.x, system.start.y])
  return arrivals.flatMap(([x, y]) => arrivalFault(world, id, x, y) || []).map(fault => `map ${id}: ${fault}`)
}

/** She needs room for her body and, where she weighs anything, ground below her feet within a tile. */
function arrivalFault({ grounds }: World, map: number, x: number, y: number): Fault {
  const solids = grounds.get(map)?.solids
  if (!solids) return `there is no map ${map}`
  const at = (down: number) => ({ x: x + 0.5, y: y + 1 + down })
  if (solids.some(solid => !solid.oneWay && (covers(solid, at(-0.15)) || covers(solid, at(-0.8)))))
    return `whoever arrives on map ${map} at (${x}, ${y}) stands in the ground`
  if (/<(noGravity|water)>/.test(places[map]?.note ?? '')) return
  const depths = Array.from({ length: 21 }, (_, i) => i / 20 + 0.01)
  if (!depths.some(depth => solids.some(solid => covers(solid, at(depth)))))
    return `whoever arrives on map ${map} at (${x}, ${y}) has no ground under the feet`
}

export interface CommandList {
  /** Its map, event and page, as a fault names them. */
  place: string
  list: readonly Command[]
  pictures: string[]
}

/** Of all maps and common events. */
export function allLists(): CommandList[] {
  const pages = Object.entries(places).flatMap(([map, { events }]) =>
    events.flatMap((event, id) =>
      (event?.pages ?? []).map(({ image, list }, index) => ({
        place: `map ${map}, event ${id} "${event!.name}", page ${index + 1}`,
        list,
        pictures: [`characters/${image.characterName}`, ...shownBy(list)],
      })),
    ),
  )
  const common = commonEvents.flatMap(({ name, list }, id) => ({
    place: `common event ${id} "${name}"`,
    list,
    pictures: shownBy(list),
  }))
  return [...pages, ...common]
}

/** Its own, and those of whoever it makes of its event. */
const shownBy = (list: readonly Command[]): string[] =>
  list
    .flatMap(namedInList)
    .filter(({ main, src }) => main === 'img' && src)
    .map(({ sub, src }) => `${sub}/${src}`)

/** What each command needs to exist; its parameters follow. */
const needs: Record<string, (world: World, ...parameters: never[]) => Fault> = {
  story: ({ stories }, id: number) => !stories.has(id) && `there is no story ${id}`,
  common: (_, id: number) => !commonEvents[id] && `there is no common event ${id}`,
  [Code.showPicture]: ({ stories }, _: number, name: string) => {
    const text = storyTextOf(name)
    return !!text && !stories.has(Number(text.storyId)) && `there is no story ${text.storyId}`
  },
  effect: (_, __: number, id: number) => !effects[id] && `there is no effect ${id}`,
  transfer: (world, map: number, x: number, y: number) => arrivalFault(world, map, x, y),
  [Code.plugin]: ({ texts }, _: string, name: string, __: string, values: Record<string, string>) => {
    if (name === 'ai') return behaviorFault(values)
    return name === 'addItem' ? itemFault(values) : textFault(texts, values.tips || values.message)
  },
  script: (world, text: string) => scriptFault(world, text),
  if: (world, condition: unknown) => typeof condition === 'string' && scriptFault(world, condition),
}

const textFault = (texts: World['texts'], key = ''): Fault =>
  key !== '' && !texts.has(key) && `there is no text "${key}"`

/** What teaches the player names a text, maybe after the word that completes it. */
const guide = /(?:setupSoftGuide|teach|setFloatingGuide|addPlayerFloatingTips)\('(?:~\w+~)?(\w+)'/
const memory = /unlockCG\('(\w+)'/
/** Events have four switches of their own. */
const wrongSwitch = /\$gameSelfSwitches\.\w+\(\[[^[\]]*'(?![A-D]')(\w*)'\]/
/** `does` of events/things.ts; a part of a name is enough. */
const deed = /_bodyAttacking\.includes\('(\w*)'\)/g
const task = /(?:addTask|completeTask|hasTask|isTaskCompleted)\((\d+)\)/

function scriptFault({ texts, tasks }: World, script: string): Fault {
  const picture = memory.exec(script)?.[1]
  if (picture && !album.has(picture))
    return `no entry of src/persist/settings/collections.ts shows "${picture}"`
  const skill = Array.from(script.matchAll(deed), ([, name]) => name!).find(
    name => !skillNames.some(other => other.includes(name)),
  )
  if (skill !== undefined) return `there is no skill "${skill}"`
  const letter = wrongSwitch.exec(script)?.[1]
  if (letter !== undefined) return `events have no switch "${letter}" of their own`
  const id = task.exec(script)?.[1]
  return id && !tasks.has(Number(id)) ? `there is no task ${id}` : textFault(texts, guide.exec(script)?.[1])
}

const itemFault = ({ type, idx }: Record<string, string>): Fault =>
  Object.hasOwn(equipment, type!) &&
  !equipment[type as EquipmentType][Number(idx)] &&
  `there is no item ${idx} among ${type}`

const behaviorFault = ({ type, battleObject }: Record<string, string>): Fault =>
  !allKinds.some(({ behavior, template }) => `${behavior}` === type && `${template}` === battleObject) &&
  `behaviour ${type} with template ${battleObject} is nobody of events/kinds/`

const commandFaults = (list: readonly Command[], world: World): string[] =>
  list.flatMap(({ code, parameters }) => needs[code]?.(world, ...(parameters as never[])) || [])
