import { ports } from '../ports.ts'
import { JsonEx } from './JsonEx.ts'
import { jsonToZip, zipToJson } from './saveCodec.ts'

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

  /** Resolves when the record is down. */
  static async saveRecord(name: string, record: unknown): Promise<void> {
    await StorageManager.saveText(name, JsonEx.stringify(record))
  }

  /** For records that must be encoded at one moment and may be compressed and written later. */
  static async saveText(name: string, text: string): Promise<void> {
    const bytes = jsonToZip(text)
    await inTurn(name, () => ports.storage.write(name, bytes))
  }

  /** Rejects when there is none, or when it can't be read. */
  static async loadRecord(name: string): Promise<unknown> {
    await lastWrites.get(name)?.catch(() => {})
    return JsonEx.parse(zipToJson(await ports.storage.read(name)))
  }

  static async remove(name: string): Promise<void> {
    await inTurn(name, () => ports.storage.remove(name))
  }
}

function inTurn(name: string, change: () => Promise<void>): Promise<void> {
  const before = lastWrites.get(name) ?? Promise.resolve()
  const now = before.catch(() => {}).then(change)
  lastWrites.set(name, now)
  return now
}
