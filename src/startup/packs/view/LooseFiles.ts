import { Utils } from '../../../engine/devices/Utils.ts'
import type { GameFiles } from '../GameFiles.ts'
import { readWhole } from './stream.ts'

/** The files as they lie beside the page. */
export class LooseFiles implements GameFiles {
  async open(): Promise<void> {}

  async read(path: string): Promise<Uint8Array> {
    return readWhole(path, Utils.encodePath(path))
  }

  async exists(path: string): Promise<boolean> {
    return (await fetch(Utils.encodePath(path), { method: 'HEAD' })).ok
  }
}
