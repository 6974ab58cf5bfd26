import { Utils } from '../../../engine/devices/Utils.ts'
import { main } from '../../view/Main.ts'
import { isMusic, isPacked, pathKey, turnMusicHeader } from '../format.ts'
import type { GameFiles } from '../GameFiles.ts'
import { PackageManager } from '../PackageManager.ts'
import { unscrambling } from '../PackReader.ts'
import { LooseFiles } from './LooseFiles.ts'
import { packAddress, packBase } from './packAddress.ts'
import { packsBeside } from './packsBeside.ts'
import { readWhole, stream } from './stream.ts'

/** The files of a release: most in packs, the rest beside the page. */
export class PackedFiles implements GameFiles {
  readonly arePacked = true
  private readonly loose = new LooseFiles()

  /** What the loading screen shows comes first. */
  async open(): Promise<void> {
    const worker = main.getWorker('kov_pack_worker')
    const here = unscrambling((path, onPiece) => stream(path, packAddress(path, packBase()), onPiece))
    await PackageManager.open(worker ? packsBeside(worker, here) : here)
    await Promise.all([PackageManager.loadResourceIndex(), PackageManager.loadResource()])
    worker?.terminate()
  }

  read(path: string): Uint8Array | Promise<Uint8Array> {
    return isPacked(path) ? PackageManager.getResource(pathKey(path)) : this.readLoose(path)
  }

  private async readLoose(path: string): Promise<Uint8Array> {
    const bytes = await readWhole(path, packAddress(Utils.encodePath(path), packBase()))
    return isMusic(path) ? turnMusicHeader(bytes) : bytes
  }

  async exists(path: string): Promise<boolean> {
    return isPacked(path) ? PackageManager.has(pathKey(path)) : this.loose.exists(path)
  }
}
