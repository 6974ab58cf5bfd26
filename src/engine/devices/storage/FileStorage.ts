import { saveFileEnding, saveFileName, scrambleSaveFile } from '../../model/data/saveCodec.ts'
import type { StoragePort } from '../../model/ports.ts'
import type { ShellFiles } from '../shell/ShellFiles.ts'

/** Whoever can keep files for the game. */
export type SaveFolder = Pick<ShellFiles, 'makeFolder' | 'list' | 'read' | 'write' | 'remove'>

const folder = 'save'
const pathOf = (name: string) => `${folder}/${saveFileName(name)}`

/** Saves as files of the desktop program. */
export class FileStorage implements StoragePort {
  private readonly shell: SaveFolder
  private readonly names = new Set<string>()

  constructor(shell: SaveFolder) {
    this.shell = shell
  }

  async readKeys(): Promise<void> {
    await this.shell.makeFolder(folder)
    const files = await this.shell.list(folder)
    this.names.clear()
    for (const file of files)
      if (file.endsWith(saveFileEnding)) this.names.add(file.slice(0, -saveFileEnding.length))
  }

  exists(name: string): boolean {
    return this.names.has(name)
  }

  async read(name: string): Promise<Uint8Array> {
    const bytes = await this.shell.read(pathOf(name))
    if (!bytes) throw new Error(`There is no save "${name}"`)
    return scrambleSaveFile(bytes)
  }

  async write(name: string, bytes: Uint8Array): Promise<void> {
    await this.shell.write(pathOf(name), scrambleSaveFile(bytes.slice()) as Uint8Array<ArrayBuffer>)
    this.names.add(name)
  }

  async remove(name: string): Promise<void> {
    await this.shell.remove(pathOf(name))
    this.names.delete(name)
  }
}
