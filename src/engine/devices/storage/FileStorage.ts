import { scrambleSaveFile } from '../../model/data/saveCodec.ts'
import type { StoragePort } from '../../model/ports.ts'
import type { DesktopShell } from '../shell/DesktopShell.ts'

const folder = 'save'
const ending = '.save'
const pathOf = (name: string) => `${folder}/${name}${ending}`

/** Saves as files of the desktop program. */
export class FileStorage implements StoragePort {
  private readonly shell: DesktopShell
  private readonly names = new Set<string>()

  private constructor(shell: DesktopShell) {
    this.shell = shell
  }

  static async open(shell: DesktopShell): Promise<FileStorage> {
    const storage = new FileStorage(shell)
    await shell.makeFolder(folder)
    for (const file of await shell.list(folder))
      if (file.endsWith(ending)) storage.names.add(file.slice(0, -ending.length))
    return storage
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
