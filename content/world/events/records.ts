import {
  type Command,
  type CommonEventRecord,
  type Conditions,
  type EventRecord,
  type MapRecord,
  type PageRecord,
  Trigger,
} from '../../../src/engine/model/records.ts'
import { behaves, type Commands, sound } from './commands.ts'

/** Notes are read when the game loads a record. */
type Source<T> = Omit<T, 'meta' | 'richMeta'>
export type MapSource = Source<Omit<MapRecord, 'events'>> & {
  name: string
  events: (Source<EventRecord> | null)[]
}
/** Its size comes from its Tiled file. */
export type PlacedMap = Omit<MapSource, 'width' | 'height'>

const triggers = {
  action: Trigger.ActionButton,
  touch: Trigger.PlayerTouch,
  eventTouch: Trigger.EventTouch,
  auto: Trigger.AutoStart,
  parallel: Trigger.Parallel,
} as const

export interface PageOptions {
  /** Every one must hold. Of several pages the last that may is taken. */
  when?: {
    switches?: [number, number?]
    variable?: [id: number, least: number]
    ownSwitch?: 'A' | 'B' | 'C' | 'D'
  }
  /** How it begins: by key near it, by touch, by itself, or running beside everything else. */
  trigger?: keyof typeof triggers
  image?: string
  /** Of who has no body; the others are `placed`. */
  facing?: 'left' | 'right'
}

function conditionsOf({ switches, variable, ownSwitch }: NonNullable<PageOptions['when']>): Conditions {
  const conditions: Conditions = {}
  if (switches) Object.assign(conditions, { switch1Valid: true, switch1Id: switches[0] })
  if (switches?.[1]) Object.assign(conditions, { switch2Valid: true, switch2Id: switches[1] })
  if (variable)
    Object.assign(conditions, { variableValid: true, variableId: variable[0], variableValue: variable[1] })
  if (ownSwitch) Object.assign(conditions, { selfSwitchValid: true, selfSwitchCh: ownSwitch })
  return conditions
}

const inOrder = (list: Commands): Command[] =>
  list.flatMap(entry => {
    if ('code' in entry) return entry
    if (!('behavior' in entry)) return inOrder(entry)
    const { behavior, template, body, settings } = entry
    return [behaves(behavior, template, body), ...inOrder(settings)]
  })

/** Steps until the last speaker has left the screen. */
const farewell = 24
/** Shops, finds and cards open over a picture of the map: nobody should still be talking in it. */
const opensOverMap = ({ parameters }: Command): boolean =>
  parameters.some(text => /^(addItem|shop)$|setHardGuide|SceneManager\.push/.test(`${text}`))

function flat(list: Commands): Command[] {
  let isTalking = false
  return inOrder(list).flatMap(command => {
    const cutsIn = isTalking && opensOverMap(command)
    if (cutsIn || command.code === 'wait') isTalking = false
    if (command.code === 'story') isTalking = true
    return cutsIn ? [{ code: 'wait', parameters: [farewell] }, command] : command
  })
}

export function page(options: PageOptions, list: Commands = []): PageRecord {
  const { image: usual = '' } = list.find(entry => 'behavior' in entry) ?? {}
  const { when = {}, trigger = 'action', image = usual, facing = 'right' } = options
  return {
    conditions: conditionsOf(when),
    image: { characterName: image, characterIndex: 0, tileId: 0, direction: facing === 'left' ? 4 : 6 },
    trigger: triggers[trigger],
    list: flat(list),
  }
}

export interface EventSource {
  name: string
  x: number
  y: number
  note?: string
  pages: PageRecord[]
}

/** On a tile, its feet on the tile's lower edge. */
export const event = (name: string, [x, y]: [number, number], ...pages: PageRecord[]): EventSource => ({
  name,
  x,
  y,
  pages,
})

interface MapOptions {
  name: string
  note?: string
  /** What is heard on arrival; without it the music goes on. */
  music?: string
  /** Instead of it by night. */
  nightMusic?: string
  background?: string
  /** By id. */
  events: Record<number, EventSource>
}

export function map({ name, note = '', music, nightMusic, background, events }: MapOptions): PlacedMap {
  const list: MapSource['events'] = []
  for (const [id, event] of Object.entries(events)) list[Number(id)] = { note: '', ...event, id: Number(id) }
  return {
    name,
    note,
    autoplayBgm: music !== undefined,
    bgm: sound(music ?? ''),
    ...(nightMusic && { nightBgm: sound(nightMusic) }),
    autoplayBgs: background !== undefined,
    bgs: sound(background ?? '', { volume: 60 }),
    data: [],
    events: Array.from(list, event => event ?? null),
  }
}

/** With a switch it runs again and again while that is on, wherever she is. */
export const commonEvent = (name: string, list: Commands, whileOn = 0): CommonEventRecord => ({
  name,
  trigger: whileOn ? Trigger.Parallel : 0,
  switchId: whileOn,
  list: flat(list),
})
