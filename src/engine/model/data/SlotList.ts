import { $gameSystem } from '../game.ts'
import { ports } from '../ports.ts'
import { StorageManager } from './StorageManager.ts'

/** What the save and load grid shows of a slot. */
export interface SlotInfo {
  hp: number
  coin: number
  playtime: string
  /** Milliseconds since 1970. */
  timestamp: number
  /** A JPEG as data URL, or "". */
  thumbnail: string
  /** The slot that was saved by hand last. */
  latest: boolean
}

type Details = Pick<SlotInfo, 'hp' | 'coin' | 'thumbnail'>

const name = 'global'
const lastSlot = 23

let slots: (SlotInfo | null)[] = []
let loaded = false
let readDetails = (): Details => ({ hp: 0, coin: 0, thumbnail: '' })

/** Slot 0 is the autosave, 1 to 23 are written by hand. */
export class SlotList {
  constructor() {
    throw new Error('This is a static class')
  }

  /** Purse, health and picture belong to subsystems above; they say here how to read them. */
  static describeBy(details: () => Details): void {
    readDetails = details
  }

  static lastSlot(): number {
    return lastSlot
  }

  /** A list that can't be read counts as empty: the saves themselves are still there and can be written over. */
  static async load(): Promise<void> {
    loaded = false
    const stored = StorageManager.exists(name) ? await StorageManager.loadRecord(name).catch(() => []) : []
    slots = Array.isArray(stored) ? stored : []
    SlotList.dropInvalid()
    loaded = true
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
    let earliest = -1
    slots.forEach((info, slot) => {
      if (info && (earliest < 0 || info.timestamp < slots[earliest]!.timestamp)) earliest = slot
    })
    return earliest
  }

  /** Describes the running game. */
  static describe(latest: boolean): SlotInfo {
    return {
      ...readDetails(),
      playtime: $gameSystem.playTime(),
      timestamp: ports.clock.milliseconds(),
      latest,
    }
  }

  /** Notes a slot that has just been written, here and in the stored list. */
  static async note(slot: number, info: SlotInfo): Promise<void> {
    if (info.latest) for (const other of slots) if (other) other.latest = false
    slots[slot] = info
    await StorageManager.saveRecord(name, slots)
  }
}

function checkedInfo(stored: unknown): SlotInfo | null {
  const info = stored as SlotInfo | null | undefined
  if (!info || ![info.hp, info.coin, info.timestamp].every(Number.isFinite)) return null
  const { hp, coin, timestamp } = info
  const hasPicture =
    typeof info.thumbnail === 'string' && /^data:image\/jpeg;base64,[\w+/=]+$/.test(info.thumbnail)
  return {
    hp,
    coin,
    timestamp,
    playtime: String(info.playtime ?? ''),
    thumbnail: hasPicture ? info.thumbnail : '',
    latest: info.latest === true,
  }
}
