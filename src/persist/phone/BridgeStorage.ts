import { saveFileName, scrambleSaveFile } from '../../engine/model/data/saveCodec.ts'
import type { PhoneBridge } from '../../engine/model/platform.ts'
import type { StoragePort } from '../../engine/model/ports.ts'
import { fromBase64 } from './base64.ts'

/** Saves as files that the shell of a phone keeps for the game. */
export class BridgeStorage implements StoragePort {
  private readonly bridge: PhoneBridge

  constructor(bridge: PhoneBridge) {
    this.bridge = bridge
  }

  async readKeys(): Promise<void> {}

  exists(name: string): boolean {
    return !!this.bridge.readInternalFile?.(saveFileName(name))
  }

  async read(name: string): Promise<Uint8Array> {
    const text = this.bridge.readInternalFile?.(saveFileName(name))
    if (!text) throw new Error(`There is no save "${name}"`)
    return scrambleSaveFile(fromBase64(text))
  }

  async write(name: string, bytes: Uint8Array): Promise<void> {
    if (!this.bridge.writeInternalFile) throw new Error('This phone keeps no files')
    this.bridge.writeInternalFile(saveFileName(name), scrambleSaveFile(bytes.slice()))
    // the shell doesn't tell when it has failed
    const kept = await this.read(name)
    if (!haveSameBytes(kept, bytes)) throw new Error('The phone has not kept the file')
  }

  /** The shell can't. */
  async remove(): Promise<void> {}
}

function haveSameBytes(a: Uint8Array, b: Uint8Array): boolean {
  return a.length === b.length && a.every((byte, i) => byte === b[i])
}
