import { warnOnce } from '../../model/warn.ts'

/** Where a looped file turns back, in seconds. */
export interface Loop {
  start: number
  length: number
}

/** Where the page gets all its files from. */
interface Files {
  read(path: string): Uint8Array | Promise<Uint8Array>
  exists(path: string): Promise<boolean>
}

/** Sounds, and where their loops turn back. */
export class SoundFiles {
  private readonly files: Files
  private table: Promise<Map<string, Loop>> | null = null

  constructor(files: Files) {
    this.files = files
  }

  /** A copy: decoding uses it up. */
  async read(path: string): Promise<ArrayBuffer> {
    const bytes = await this.files.read(path)
    return bytes.slice().buffer as ArrayBuffer
  }

  exists(path: string): Promise<boolean> {
    return this.files.exists(path)
  }

  /** Of "bgm/lake", for example. Nothing for a file that turns back at its very end. */
  async loopOf(key: string): Promise<Loop | undefined> {
    this.table ??= this.readTable()
    return (await this.table).get(key)
  }

  private async readTable(): Promise<Map<string, Loop>> {
    try {
      const text = new TextDecoder().decode(await this.read('audio/music.json'))
      return new Map(Object.entries(JSON.parse(text) as Record<string, Loop>))
    } catch (error) {
      warnOnce(`Music loops over whole files, as their table can't be read: ${error}`)
      return new Map()
    }
  }
}
