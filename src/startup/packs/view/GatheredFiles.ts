import { unzipSync } from 'fflate'
import { LooseFiles } from './LooseFiles.ts'
import { readWhole } from './stream.ts'

/**
 * Loose files that a workshop's server hands over in one answer: asking for each of thousands takes far longer than
 * reading them. What isn't among them is asked for by itself.
 */
export class GatheredFiles extends LooseFiles {
  static readonly address = 'gathered.zip'
  private files: Record<string, Uint8Array> = {}

  override async open(): Promise<void> {
    const all = await readWhole(GatheredFiles.address, GatheredFiles.address).catch(() => null)
    if (all) this.files = unzipSync(all)
  }

  override read(path: string): Uint8Array | Promise<Uint8Array> {
    return this.files[path] ?? super.read(path)
  }
}
