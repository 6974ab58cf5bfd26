/**
 * `npx tsx content/world/check.ts`: what would only show when somebody plays that very place. One line a fault, with its
 * map and event.
 */
import { readFile } from 'node:fs/promises'
import { argv } from 'node:process'
import { fileURLToPath } from 'node:url'
import type { Command } from '../../src/engine/model/records.ts'
import { buildContent, type Summary } from '../build.ts'
import { effectTable } from '../effects/table.ts'
import { system } from './database/system.ts'
import { commonEvents } from './events/common.ts'
import { places } from './events/maps.ts'
import type { MapSource } from './events/records.ts'
import { tiledSource } from './files.ts'
import { longLines } from './texts/lineLengths.ts'
import { specialSheets } from './texts/specialSheets.ts'
import { choicesOf } from './texts/stories.ts'
import { readTables } from './texts/workbook.ts'
import { gameMap } from './tiled/gameMap.ts'
import { covers, readGameMap, type Solid, solidsOf } from './tiled/solids.ts'

type Fault = string | false | undefined

/** Where code sends her by itself, whatever the events say. */
const arrivalsOfCode: Record<number, [x: number, y: number][]> = { 9: [[13, 9]] }

/** Everything that a map's events can name. */
interface World {
  grounds: Map<number, Solid[]>
  stories: Set<number>
  texts: Set<string>
  files: Set<string>
  standIns: Set<string>
}

const effects = effectTable()

export async function checkWorld(): Promise<string[]> {
  const world = await readWorld(await buildContent())
  return [
    ...storyFaults(world),
    ...longLines(readTables()),
    ...[...world.grounds.keys()].flatMap(id => arrivalFaults(id, world)),
    ...Object.entries(places).flatMap(([id, place]) => eventFaults(`map ${id}`, place.events, world)),
    ...commonEvents.flatMap((event, id) =>
      commandFaults(event.list, world).map(fault => `common event ${id} "${event.name}": ${fault}`),
    ),
  ]
}

async function readWorld({ standIns }: Summary): Promise<World> {
  const tables = readTables()
  const built = fileURLToPath(new URL('../../build/content/data/resources.json', import.meta.url))
  const grounds = await Promise.all(
    Object.keys(places).map(async id => {
      const map = readGameMap(gameMap(await tiledSource(id)))
      return [Number(id), solidsOf(map)] as const
    }),
  )
  const spoken = [...tables].filter(([name]) => !specialSheets[name]).flatMap(([, rows]) => rows)
  return {
    grounds: new Map(grounds),
    stories: new Set(spoken.filter(row => row.text('id')).map(row => row.number('id'))),
    texts: new Set(tables.get('ui')!.map(row => row.text('key'))),
    files: new Set(JSON.parse(await readFile(built, 'utf8'))),
    standIns: new Set(standIns),
  }
}

/** Every answer and call leads on. */
function storyFaults({ stories }: World): string[] {
  const rows = [...readTables()].filter(([name]) => !specialSheets[name]).flatMap(([, rows]) => rows)
  return rows.flatMap(row => {
    const command = row.text('speaker')
    const called =
      command === '#choice' ? choicesOf(row, 'english') : command.startsWith('#call') ? [command] : []
    const lost = called.map(text => Number(text.match(/\d+/)?.[0])).filter(id => !stories.has(id))
    const event = command.startsWith('#common') && Number(command.slice(8))
    return [
      ...lost.map(id => `${row.place}: there is no story ${id}`),
      ...(event && !commonEvents[event] ? [`${row.place}: there is no common event ${event}`] : []),
    ]
  })
}

function arrivalFaults(id: number, world: World): string[] {
  const arrivals = [...(arrivalsOfCode[id] ?? [])]
  if (system.start.map === id) arrivals.push([system.start.x, system.start.y])
  return arrivals.flatMap(([x, y]) => arrivalFault(world, id, x, y) || []).map(fault => `map ${id}: ${fault}`)
}

/** She needs room for her body and, where she weighs anything, ground below her feet within a tile. */
function arrivalFault({ grounds }: World, map: number, x: number, y: number): Fault {
  const solids = grounds.get(map)
  if (!solids) return `there is no map ${map}`
  const at = (down: number) => ({ x: x + 0.5, y: y + 1 + down })
  if (solids.some(solid => !solid.oneWay && (covers(solid, at(-0.15)) || covers(solid, at(-0.8)))))
    return `whoever arrives on map ${map} at (${x}, ${y}) stands in the ground`
  if (/<(noGravity|water)>/.test(places[map]?.note ?? '')) return
  const depths = Array.from({ length: 21 }, (_, i) => i / 20 + 0.01)
  if (!depths.some(depth => solids.some(solid => covers(solid, at(depth)))))
    return `whoever arrives on map ${map} at (${x}, ${y}) has no ground under the feet`
}

function eventFaults(map: string, events: MapSource['events'], world: World): string[] {
  return events.flatMap((event, id) =>
    (event?.pages ?? []).flatMap((page, index) => {
      const { characterName } = page.image
      const faults = commandFaults(page.list, world)
      if (characterName) faults.push(...(pictureFault(world, `characters/${characterName}`) || []))
      return faults.map(fault => `${map}, event ${id} "${event!.name}", page ${index + 1}: ${fault}`)
    }),
  )
}

function pictureFault({ files, standIns }: World, path: string): string[] {
  if (!files.has(`img/${path}.png`)) return [`there is no picture "${path}"`]
  return standIns.has(path) ? [`nobody has drawn "${path}" yet`] : []
}

const soundFault = (folder: string) => (world: World, record: unknown) => {
  const { name } = record as { name: string }
  return (
    name !== '' && !world.files.has(`audio/${folder}/${name}.ogg`) && `there is no sound "${folder}/${name}"`
  )
}

/** What each command needs to exist; its parameters follow. */
const needs: Record<string, (world: World, ...parameters: never[]) => Fault> = {
  story: ({ stories }, id: number) => !stories.has(id) && `there is no story ${id}`,
  common: (_, id: number) => !commonEvents[id] && `there is no common event ${id}`,
  effect: (_, __: number, id: number) => !effects[id] && `there is no effect ${id}`,
  transfer: (world, map: number, x: number, y: number) => arrivalFault(world, map, x, y),
  231: (world, _: number, name: string) =>
    !name.startsWith('#') && pictureFault(world, `pictures/${name}`)[0],
  241: soundFault('bgm'),
  245: soundFault('bgs'),
  250: soundFault('se'),
  me: soundFault('me'),
  357: ({ texts }, _: string, __: string, ___: string, { tips }: { tips?: string }) =>
    !!tips && !texts.has(tips) && `there is no text "${tips}"`,
}

const commandFaults = (list: readonly Command[], world: World): string[] =>
  list.flatMap(({ code, parameters }) => needs[code]?.(world, ...(parameters as never[])) || [])

if (argv[1] === fileURLToPath(import.meta.url)) {
  const faults = await checkWorld()
  for (const fault of faults) console.log(fault)
  process.exitCode = faults.length > 0 ? 1 : 0
}
