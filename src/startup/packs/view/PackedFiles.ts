import { isMusic, isPacked, pathKey, turnMusicHeader } from '../format.ts'
import type { GameFiles } from '../GameFiles.ts'
import { PackageManager } from '../PackageManager.ts'
import { LooseFiles, request } from './LooseFiles.ts'

/** The files of a release: most in packs, the rest beside the page. */
export class PackedFiles implements GameFiles {
  private readonly loose = new LooseFiles()

  /** What the loading screen shows comes first. */
  async open(): Promise<void> {
    await PackageManager.open(stream)
    await Promise.all([PackageManager.loadResourceIndex(), PackageManager.loadResource()])
  }

  async read(path: string): Promise<Uint8Array> {
    if (isPacked(path)) return PackageManager.getResource(pathKey(path))
    const bytes = await this.loose.read(path)
    return isMusic(path) ? turnMusicHeader(bytes) : bytes
  }

  async exists(path: string): Promise<boolean> {
    return isPacked(path) ? PackageManager.has(pathKey(path)) : this.loose.exists(path)
  }
}

async function stream(path: string, onPiece: (piece: Uint8Array) => void): Promise<void> {
  const response = await request(path)
  const reader = response.body!.getReader()
  try {
    for (let part = await reader.read(); !part.done; part = await reader.read()) onPiece(part.value)
  } catch (error) {
    throw new Error(`The file "${path}" broke off: ${(error as Error).message}`)
  }
}
