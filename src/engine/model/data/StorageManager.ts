import { ports } from '../ports.ts'
import { JsonEx } from './JsonEx.ts'
import { jsonToZip } from './saveCodec.ts'
import {
  forgetCopy,
  putAside,
  type Reading,
  readBeginning,
  readSoundCopy,
  takeBackCopy,
  writeKeepingCopy,
} from './savedCopies.ts'
import { type Snapshot, takeSnapshot, textOf } from './snapshot.ts'

/** Writes of one name follow each other, whoever asks for them: an older one never lands on a newer one. */
const lastWrites = new Map<string, Promise<void>>()

/** Named records: "config", "global" and one for each slot. */
export class StorageManager {
  constructor() {
    throw new Error('This is a static class')
  }

  static slotName(slot: number): string {
    return `slot${slot}`
  }

  static exists(name: string): boolean {
    return ports.storage.exists(name)
  }

  /** Takes the record as it is now. Resolves when its bytes are down; until then the save before it stays whole. */
  static async saveRecord(name: string, record: unknown, inBackground = false): Promise<void> {
    await StorageManager.save(name, takeSnapshot(record), inBackground)
  }

  /** In the background, while the game goes on, a worker does it where there is one. */
  static async save(name: string, snapshot: Snapshot, inBackground = false): Promise<void> {
    const { storage } = ports
    await inTurn(name, async () => {
      if (inBackground && storage.writeInBackground) await storage.writeInBackground(name, snapshot)
      else await writeKeepingCopy(storage, name, jsonToZip(textOf(snapshot)))
    })
  }

  /** Rejects when there is none, or when it can't be read. */
  static async loadRecord(name: string): Promise<unknown> {
    return (await StorageManager.loadSound(name, text => JsonEx.parse(text))).record
  }

  /** Falls back on the save before the last one when that is damaged, or when `use` throws for it. */
  static async loadSound<T>(name: string, use: (text: string) => T): Promise<Reading<T>> {
    await lastWrites.get(name)?.catch(() => {})
    return readSoundCopy(ports.storage, name, use)
  }

  /** Without waiting for the whole to be read; "" when there is nothing to read. */
  static async loadBeginning(name: string): Promise<string> {
    await lastWrites.get(name)?.catch(() => {})
    return readBeginning(ports.storage, name)
  }

  static async saveText(name: string, text: string): Promise<void> {
    await inTurn(name, () => ports.storage.write(name, jsonToZip(text)))
  }

  /** Puts the save before the last one in its place. */
  static async takeBackCopy(name: string): Promise<void> {
    await inTurn(name, () => takeBackCopy(ports.storage, name))
  }

  /** Keeps an unreadable record from being written over. */
  static async putAside(name: string): Promise<void> {
    await inTurn(name, () => putAside(ports.storage, name))
  }

  static async remove(name: string): Promise<void> {
    await inTurn(name, async () => {
      await ports.storage.remove(name)
      await forgetCopy(ports.storage, name)
    })
  }
}

function inTurn(name: string, change: () => Promise<void>): Promise<void> {
  const before = lastWrites.get(name) ?? Promise.resolve()
  const now = before.catch(() => {}).then(change)
  lastWrites.set(name, now)
  return now
}
