import { del, get, keys, set } from 'idb-keyval'
import type { StoragePort } from '../../model/ports.ts'

/** Saves in the browser's own storage, under "kov.GAME.NAME". */
export class KeyValueStorage implements StoragePort {
  private readonly prefix: string
  private readonly names = new Set<string>()

  private constructor(gameId: string) {
    this.prefix = `kov.${gameId}.`
  }

  static async open(gameId: string): Promise<KeyValueStorage> {
    const storage = new KeyValueStorage(gameId)
    // a browser that keeps nothing still plays; its writes then fail, and the player is told
    const present = await keys<string>().catch(() => [])
    for (const key of present)
      if (key.startsWith(storage.prefix)) storage.names.add(key.slice(storage.prefix.length))
    return storage
  }

  exists(name: string): boolean {
    return this.names.has(name)
  }

  async read(name: string): Promise<Uint8Array> {
    const bytes = await get<Uint8Array>(this.prefix + name)
    if (!bytes) throw new Error(`There is no save "${name}"`)
    return bytes
  }

  async write(name: string, bytes: Uint8Array): Promise<void> {
    await set(this.prefix + name, bytes)
    this.names.add(name)
  }

  async remove(name: string): Promise<void> {
    await del(this.prefix + name)
    this.names.delete(name)
  }
}
