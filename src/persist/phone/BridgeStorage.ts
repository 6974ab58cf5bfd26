/*
 * Stores each save as an internal file of the phone, reached through the bridge under the name
 * that saveFileName gives. The same scrambling runs on writing and on reading, where it undoes
 * itself.
 */
import { saveFileName, scrambleSaveFile } from '../../engine/model/data/saveCodec.ts'
import type { PhoneBridge } from '../../engine/model/platform.ts'
import type { StoragePort } from '../../engine/model/ports.ts'
import { readFile, writeFile } from './phoneFiles.ts'

/** Saves as files that the shell of a phone keeps for the game. */
export class BridgeStorage implements StoragePort {
  private readonly bridge: PhoneBridge

  constructor(bridge: PhoneBridge) {
    this.bridge = bridge
  }

  async readKeys(): Promise<void> {}

  exists(name: string): boolean {
    // An empty file counts as no save, as in read.
    return !!this.bridge.readInternalFile?.(saveFileName(name))
  }

  async read(name: string): Promise<Uint8Array> {
    const content = readFile(this.bridge, saveFileName(name))
    if (!content) throw new Error(`There is no save "${name}"`)
    return scrambleSaveFile(content)
  }

  async write(name: string, bytes: Uint8Array): Promise<void> {
    // Scrambles a copy, so the caller's bytes stay unchanged.
    writeFile(this.bridge, saveFileName(name), scrambleSaveFile(bytes.slice()))
  }

  /** The shell can't. */
  async remove(): Promise<void> {}
}
