import { del, get, keys, set } from 'idb-keyval'
import { $systemData } from '../../model/data.ts'
import type { StoragePort } from '../../model/ports.ts'

/** Saves in the browser's own storage, under "kov.GAME.NAME". */
export class KeyValueStorage implements StoragePort {
  private readonly names = new Set<string>()
  private readonly gameId: () => string

  constructor(gameId: () => string = () => $systemData.id) {
    this.gameId = gameId
  }

  async readKeys(): Promise<void> {
    const prefix = this.keyOf('')
    const present = await keys<string>()
    this.names.clear()
    for (const key of present) if (key.startsWith(prefix)) this.names.add(key.slice(prefix.length))
  }

  exists(name: string): boolean {
    return this.names.has(name)
  }

  async read(name: string): Promise<Uint8Array> {
    const bytes = await get<Uint8Array>(this.keyOf(name))
    if (!bytes) throw new Error(`There is no save "${name}"`)
    return bytes
  }

  async write(name: string, bytes: Uint8Array): Promise<void> {
    await set(this.keyOf(name), bytes)
    this.names.add(name)
  }

  async remove(name: string): Promise<void> {
    await del(this.keyOf(name))
    this.names.delete(name)
  }

  private keyOf(name: string): string {
    return `kov.${this.gameId()}.${name}`
  }
}
