/*
 * Goes through the cached maps for two purposes: to write notes on their records, and to gather
 * the pictures, sounds and tile maps they name. So the maps have to be cached first. A command
 * finds its resources through a table keyed by its code; movement routes and plugin commands lead
 * on to tables of their own. What comes out may hold empty and repeated names, which
 * `PreloadManager` drops.
 */
import { noteCommand, noteEvent, startMapNotes, startWorldNotes } from '../../core/mapNotes.ts'
import type { Route } from '../../engine/model/character/RouteWalker.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $commonEvents } from '../../engine/model/data.ts'
import { type Command, type EventRecord, type MapRecord, SettingsPlugin } from '../../engine/model/records.ts'
import { storyTextOf } from '../../persist/story/storyText.ts'
import { tmxFileName } from '../../physics/tiled/parsedMaps.ts'
import { figure, templateResources } from './fightResources.ts'
import { picture, type Resource, sound, tilemap } from './resources.ts'

/** It holds the world's grid and is never played: nobody has drawn it. */
const dataMapId = 1

/**
 * One or several, as `flatMap` takes both; an empty list stands for nothing.
 */
type Named = Resource | Resource[]
type Sound = { name?: string } | undefined

/** What a command shows or plays, by its code. */
const namedByCommand: Record<number | string, (...parameters: never[]) => Named> = {
  // A name that has a story text asks for no picture.
  231: (_: number, name: string) => (storyTextOf(name) ? [] : picture('pictures', name)),
  322: (_: number, name: string) => picture('characters', name),
  // Steps have a table of their own: 41 means something there, but nothing among the commands.
  // Without a route there are no steps.
  205: (_: number, route: Route | undefined) =>
    (route?.list ?? []).flatMap(step => namedBy(namedByStep, step)),
  250: (se: Sound) => sound('se', se?.name),
  241: (bgm: Sound) => sound('bgm', bgm?.name),
  245: (bgs: Sound) => sound('bgs', bgs?.name),
  me: (me: Sound) => sound('me', me?.name),
  // The key joins plugin and command with a space. A pair that isn't in `settings` names nothing.
  357: (plugin: string, command: string, _: string, values: Values | undefined) =>
    settings[`${plugin} ${command}`]?.(values ?? {}) ?? [],
}

type Values = Readonly<Record<string, string | undefined>>

const settings: Record<string, ((values: Values) => Named) | undefined> = {
  [`${SettingsPlugin.trigger} range`]: ({ se }) => sound('se', se),
  // Values arrive as strings, while templates are looked up by number: "60" becomes 60.
  [`${SettingsPlugin.behavior} ai`]: ({ battleObject }) => templateResources(Number(battleObject)),
  // Unlike the image of command 322, this name goes through `figure`, which may put another file
  // in its place.
  [`${SettingsPlugin.behavior} setImage`]: ({ characterName }) => figure(characterName ?? ''),
}

/** The same for the steps of a route. */
const namedByStep: typeof namedByCommand = {
  41: (name: string) => picture('characters', name),
  se: (se: Sound) => sound('se', se?.name),
}

/**
 * Codes may be words, so only the table's own keys count: one such as "constructor" would
 * otherwise find what every object inherits.
 */
function namedBy(table: typeof namedByCommand, { code, parameters }: Command): Named {
  return Object.hasOwn(table, code) ? table[code]!(...(parameters as never[])) : []
}

/** On the records of the maps stands then what others look up there. */
export function noteWorld(): void {
  startWorldNotes()
  for (const mapId of DataManager.cachedMapIds()) {
    // The ids come from the cache itself, so there is a record for each.
    const map = DataManager.getCachedData(mapId)!
    startMapNotes(map)
    for (const event of map.events) {
      if (!event) continue
      noteEvent(map, event)
      for (const [pageIndex, page] of event.pages.entries())
        for (const command of page.list) noteCommand({ mapId, map, event, pageIndex }, command)
    }
  }
}

export function tileMaps(): Resource[] {
  // One failed load ends the whole preload, so a map that isn't drawn mustn't be asked for.
  const ids = DataManager.cachedMapIds().filter(id => id !== dataMapId)
  return ids.map(id => tilemap(tmxFileName(id)))
}

/** All that the maps and the common events name. */
export function extractMapResourceData(): Resource[] {
  const found = DataManager.cachedMapIds().flatMap(id => namedOnMap(DataManager.getCachedData(id)!))
  // The list of common events has gaps, as has that of a map's events.
  for (const common of $commonEvents) if (common) found.push(...common.list.flatMap(namedInList))
  return found
}

function namedOnMap(map: MapRecord): Resource[] {
  const events = map.events.flatMap(event => (event ? namedByEvent(event) : []))
  return [
    ...(map.autoplayBgm ? [sound('bgm', map.bgm.name)] : []),
    ...(map.nightBgm ? [sound('bgm', map.nightBgm.name)] : []),
    ...layerPictures(map),
    ...events,
  ]
}

/**
 * Takes every page, whichever of them will hold during play.
 */
export function namedByEvent({ pages }: EventRecord): Resource[] {
  return pages.flatMap(({ image, list }) => [
    picture('characters', image.characterName),
    ...list.flatMap(namedInList),
  ])
}

export const namedInList = (command: Command) => namedBy(namedByCommand, command)

/** `<layer name:fog,type:upper>`: with `maxFrame` a row of numbered pictures. */
export function layerPictures(map: MapRecord): Resource[] {
  // An empty `res` falls back to `name`.
  return (map.richMeta.layer ?? []).flatMap(({ type, res, name, maxFrame }) => {
    if (type === 'effect') return []
    const stem = res || name
    if (!maxFrame) return picture('overlays', stem)
    // Counts from 0: `wave` with "2" gives `wave0` and `wave1`. What isn't a number gives no
    // pictures at all.
    return Array.from({ length: Math.round(Number(maxFrame)) || 0 }, (_, i) =>
      picture('overlays', `${stem}${i}`),
    )
  })
}
