import { Utils } from '../../../engine/devices/Utils.ts'
import type { GameFiles } from '../GameFiles.ts'
import { readWhole } from './stream.ts'

/** The files as they lie beside the page. */
export class LooseFiles implements GameFiles {
  readonly arePacked: boolean = false

  async open(): Promise<void> {}

  read(path: string): Uint8Array | Promise<Uint8Array> {
    return readWhole(path, Utils.encodePath(path))
  }

  async exists(path: string): Promise<boolean> {
    return (await fetch(Utils.encodePath(path), { method: 'HEAD' })).ok
  }
}
