import { $gameSystem } from '../game.ts'
import { ports } from '../ports.ts'
import { warnOnce } from '../warn.ts'
import { StorageManager } from './StorageManager.ts'
import { takeSnapshot } from './snapshot.ts'

/** What the save and load grid shows of a slot. */
export interface SlotInfo {
  hp: number
  coin: number
  playtime: string
  /** Milliseconds since 1970. */
  timestamp: number
  /** Grows from save to save, in all windows of the game and whatever becomes of the clock. */
  number: number
  /** A JPEG as data URL, or "". */
  thumbnail: string
  /** The slot that was saved by hand last. */
  latest: boolean
}

/** Purse, health and picture belong to subsystems above. */
type Details = Pick<SlotInfo, 'hp' | 'coin' | 'thumbnail'>

/** Member of a save that repeats its entry here: the list can be made again from the saves. It comes first. */
const entryMember = 'slotInfo'
const entryInText = new RegExp(`^\\{"${entryMember}":(\\{[^}]*\\})`)

const name = 'global'
const lastSlot = 23

let slots: (SlotInfo | null)[] = []
let loaded = false
let lastNumber = 0
const describers: (() => Partial<Details>)[] = []

/** Slot 0 is the autosave, 1 to 23 are written by hand. */
export class SlotList {
  constructor() {
    throw new Error('This is a static class')
  }

  /** Adds to what is told of the running game. */
  static describeBy(describe: () => Partial<Details>): void {
    describers.push(describe)
  }

  static lastSlot(): number {
    return lastSlot
  }

  /** What a save says of its slot counts: the game may have ended between writing one and noting it here. */
  static async load(): Promise<void> {
    loaded = false
    const stored = StorageManager.exists(name) ? await StorageManager.loadRecord(name).catch(() => []) : []
    slots = Array.isArray(stored) ? stored : []
    SlotList.dropInvalid()
    await Promise.all(slots.map((_, slot) => SlotList.askSave(slot)))
    loaded = true
  }

  static async askSave(slot: number): Promise<void> {
    const file = StorageManager.slotName(slot)
    const info = StorageManager.exists(file) && infoIn(await StorageManager.loadBeginning(file))
    if (!info) return
    if (!isSame(info, slots[slot])) slots[slot] = { ...info, latest: false }
    lastNumber = Math.max(lastNumber, info.number)
  }

  /**
   * A save that this version can't use goes to a free slot: the next ones in its own would push it out, and another
   * version may know what to do with it.
   */
  static async moveAway(slot: number, text: string): Promise<void> {
    const info = infoIn(text)
    if (info && slots.some((other, at) => at !== slot && isSame(info, other))) return
    const isFree = (at: number) => at > 0 && !slots[at] && !StorageManager.exists(StorageManager.slotName(at))
    const free = slots.findLastIndex((_, at) => isFree(at))
    if (!info || free < 0) return StorageManager.putAside(StorageManager.slotName(slot))
    await StorageManager.saveText(StorageManager.slotName(free), text)
    const listed = slots[slot]
    slots[free] = { ...(isSame(info, listed) ? listed! : info), latest: false }
    await storeList()
  }

  static isLoaded(): boolean {
    return loaded
  }

  static dropInvalid(): void {
    slots = Array.from({ length: lastSlot + 1 }, (_, slot) =>
      StorageManager.exists(StorageManager.slotName(slot)) ? checkedInfo(slots[slot]) : null,
    )
  }

  static info(slot: number): SlotInfo | null {
    return slots[slot] ?? null
  }

  /** Slot saved by hand last, -1 for none. */
  static latest(): number {
    return slots.findIndex(info => info?.latest)
  }

  /** Slot with the oldest save, -1 for none. */
  static earliest(): number {
    return firstSlot((a, b) => a.timestamp < b.timestamp)
  }

  /** Slot with the newest save, made by hand or by the game; -1 for none. */
  static newest(): number {
    return firstSlot((a, b) => (a.number - b.number || a.timestamp - b.timestamp) > 0)
  }

  /** Describes the running game. */
  static describe(latest: boolean): SlotInfo {
    const timestamp = ports.clock.milliseconds()
    lastNumber = Math.max(lastNumber + 1, timestamp)
    return {
      ...Object.assign({ hp: 0, coin: 0, thumbnail: '' }, ...describers.map(describe => describe())),
      playtime: $gameSystem.playTime(),
      timestamp,
      number: lastNumber,
      latest,
    }
  }

  /** The contents of a save with its entry; the picture would double their size. */
  static enclose(contents: object, info?: SlotInfo): object {
    return { [entryMember]: { ...info, thumbnail: '' }, ...contents }
  }

  /** Notes a slot that has just been written, here and in the stored list. The save stands, whatever becomes of that. */
  static async note(slot: number, info: SlotInfo): Promise<void> {
    if (info.latest) for (const other of slots) if (other) other.latest = false
    slots[slot] = info
    await storeList()
  }
}

/** Without it the saves still speak for themselves. */
async function storeList(): Promise<void> {
  const writing = StorageManager.save(name, takeSnapshot(slots), true)
  await writing.catch(error => warnOnce(`The list of saves could not be written: ${error}`))
}

function infoIn(text: string): SlotInfo | null {
  try {
    return checkedInfo(JSON.parse(entryInText.exec(text)![1]!))
  } catch {
    return null
  }
}

const isSame = (a: SlotInfo | null | undefined, b: SlotInfo | null | undefined) =>
  a?.number === b?.number && a?.timestamp === b?.timestamp

function firstSlot(comesBefore: (a: SlotInfo, b: SlotInfo) => boolean): number {
  let first = -1
  slots.forEach((info, slot) => {
    if (info && (first < 0 || comesBefore(info, slots[first]!))) first = slot
  })
  return first
}

function checkedInfo(stored: unknown): SlotInfo | null {
  const info = stored as SlotInfo | null | undefined
  if (!info || ![info.hp, info.coin, info.timestamp].every(Number.isFinite)) return null
  const { hp, coin, timestamp, number } = info
  const hasPicture =
    typeof info.thumbnail === 'string' && /^data:image\/jpeg;base64,[\w+/=]+$/.test(info.thumbnail)
  return {
    hp,
    coin,
    timestamp,
    number: Number.isSafeInteger(number) ? number : 0,
    playtime: String(info.playtime ?? ''),
    thumbnail: hasPicture ? info.thumbnail : '',
    latest: info.latest === true,
  }
}
