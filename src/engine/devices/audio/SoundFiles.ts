import { warnOnce } from '../../model/warn.ts'

/** Where a looped file turns back, in seconds. */
export interface Loop {
  start: number
  length: number
}

/** Reads sounds from loose files beside the page. Whoever keeps them elsewhere replaces `read` and `exists`. */
export class SoundFiles {
  private table: Promise<Map<string, Loop>> | null = null

  async read(path: string): Promise<ArrayBuffer> {
    const response = await fetch(path)
    if (!response.ok) throw new Error(`status ${response.status}`)
    return response.arrayBuffer()
  }

  async exists(path: string): Promise<boolean> {
    return (await fetch(path, { method: 'HEAD' })).ok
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
