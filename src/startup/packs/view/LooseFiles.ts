import { Utils } from '../../../engine/devices/Utils.ts'
import type { GameFiles } from '../GameFiles.ts'
import { request } from './stream.ts'

/** The files as they lie beside the page. */
export class LooseFiles implements GameFiles {
  async open(): Promise<void> {}

  async read(path: string): Promise<Uint8Array> {
    const response = await request(path, Utils.encodePath(path))
    return new Uint8Array(await response.arrayBuffer())
  }

  async exists(path: string): Promise<boolean> {
    return (await fetch(Utils.encodePath(path), { method: 'HEAD' })).ok
  }
}
