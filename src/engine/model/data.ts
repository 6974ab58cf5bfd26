import type {
  ActorRecord,
  AnimationRecord,
  CommonEventRecord,
  MapInfoRecord,
  MapRecord,
  SystemRecord,
  Table,
} from './records.ts'

/** The database tables. `DataManager` alone sets them, through `setData`. */
export let $systemData: SystemRecord
export let $dataMapInfos: Table<MapInfoRecord> = []
export let $dataActors: Table<ActorRecord> = []
export let $commonEvents: Table<CommonEventRecord> = []
export let $dataAnimations: Table<AnimationRecord> = []
/** What the texts' language asks of those who draw them, as numbers by key. */
export const $dataLanguageSystem = new Map<string, number>()
/** The record of the map that `$gameMap` is on or about to be set up for. */
export let $dataMap: MapRecord

export interface Data {
  system: SystemRecord
  mapInfos: Table<MapInfoRecord>
  actors: Table<ActorRecord>
  commonEvents: Table<CommonEventRecord>
  animations: Table<AnimationRecord>
  map: MapRecord
}

export function setData(some: Partial<Data>): void {
  if (some.system) $systemData = some.system
  if (some.mapInfos) $dataMapInfos = some.mapInfos
  if (some.actors) $dataActors = some.actors
  if (some.commonEvents) $commonEvents = some.commonEvents
  if (some.animations) $dataAnimations = some.animations
  if (some.map) $dataMap = some.map
}
