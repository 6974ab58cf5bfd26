import { Utils } from '../../../engine/devices/Utils.ts'
import type { GameFiles } from '../GameFiles.ts'

/** The files as they lie beside the page. */
export class LooseFiles implements GameFiles {
  async open(): Promise<void> {}

  async read(path: string): Promise<Uint8Array> {
    const response = await request(path)
    return new Uint8Array(await response.arrayBuffer())
  }

  async exists(path: string): Promise<boolean> {
    return (await fetch(Utils.encodePath(path), { method: 'HEAD' })).ok
  }
}

/** A response whose body is still on its way. */
export async function request(path: string): Promise<Response> {
  let reason = ''
  try {
    const response = await fetch(Utils.encodePath(path))
    if (response.ok) return response
    reason = `status ${response.status}`
  } catch (error) {
    reason = (error as Error).message
  }
  throw new Error(`The file "${path}" can't be read: ${reason}`)
}
