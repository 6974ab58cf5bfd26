import type { Command, EventRecord, MapRecord } from '../engine/model/records.ts'

/** An event's self switch "A": on when it has given what it had. */
export type Given = [mapId: number, eventId: number, letter: 'A']

/** What the maps of the world hold, found while they are read. */
export const worldFinds = {
  bells: [] as Given[],
  skillStrengtheners: [] as Given[],
  hpStrengtheners: [] as Given[],
  /** Events whose pages, by index, open the shop. */
  shops: [] as { mapId: number; eventId: number; pageIndex: number[] }[],
}

/** Where a command stands. */
export interface Place {
  mapId: number
  map: MapRecord
  event: EventRecord
  pageIndex: number
}

type Values = Record<string, string | undefined>

const openSaveScreen = 352
const pluginCommand = 357
const manyCoins = 1000
const coinPile = '60'
const breakableCover = '61'

/** What an event gives, as the item detector tells it. */
const hiddenTypes = { coins: 0, bell: 1, other: 2, manyCoins: 3, strengthener: 4, joyCoin: 5 }

const itemTypes: Record<string, { hiddenType: number; list?: Given[] }> = {
  bell: { hiddenType: hiddenTypes.bell, list: worldFinds.bells },
  hpst: { hiddenType: hiddenTypes.strengthener, list: worldFinds.hpStrengtheners },
  skillst: { hiddenType: hiddenTypes.strengthener, list: worldFinds.skillStrengtheners },
  joycoin: { hiddenType: hiddenTypes.joyCoin },
}

const notesOfPlugins: Record<string, (place: Place, values: Values) => void> = {
  'KOV.Utils addItem'({ mapId, map, event }, { type = '', antiCollection }) {
    const item = Object.hasOwn(itemTypes, type) ? itemTypes[type]! : { hiddenType: hiddenTypes.other }
    event.hiddenType = item.hiddenType
    item.list?.push([mapId, event.id, 'A'])
    if (antiCollection !== 'true') map.itempoint!.push(event.id)
  },
  'KOV.Utils add_coin'({ map, event }, { num, antiCollection }) {
    event.hiddenType = Number.parseInt(num ?? '', 10) >= manyCoins ? hiddenTypes.manyCoins : hiddenTypes.coins
    if (antiCollection !== 'true') map.itempoint!.push(event.id)
  },
  'KOV.Utils shop'({ mapId, event, pageIndex }) {
    const shop = worldFinds.shops.find(shop => shop.mapId === mapId && shop.eventId === event.id)
    if (!shop) worldFinds.shops.push({ mapId, eventId: event.id, pageIndex: [pageIndex] })
    else if (!shop.pageIndex.includes(pageIndex)) shop.pageIndex.push(pageIndex)
  },
  'KOV.EVENT.AI_Adapter ai'({ map, event }, { type }) {
    event.hiddenType = hiddenTypes.coins
    if (type === coinPile) map.itempoint!.push(event.id)
    if (type === breakableCover) event.isDestoryedHiddenTerrain = true
  },
}

export function startWorldNotes(): void {
  for (const list of Object.values(worldFinds)) list.length = 0
}

export function startMapNotes(map: MapRecord): void {
  map.savepoint = []
  map.transport = []
  map.itempoint = []
}

export function noteEvent(map: MapRecord, event: EventRecord): void {
  event.isDestoryedHiddenTerrain = false
  // the traveller stands below the stone
  if (event.meta.transport) map.transport!.push([event.x, event.y + 2])
}

export function noteCommand(place: Place, { code, parameters }: Command): void {
  const { map, event } = place
  if (code === openSaveScreen) map.savepoint!.push([event.x, event.y])
  if (code !== pluginCommand) return
  const [plugin, command, , values] = parameters
  const key = `${plugin} ${command}`
  if (Object.hasOwn(notesOfPlugins, key)) notesOfPlugins[key]!(place, (values ?? {}) as Values)
}
