import type { StoragePort } from '../ports.ts'
import { beginningOf, zipToJson } from './saveCodec.ts'

type Files = Pick<StoragePort, 'read' | 'write'>

const copyOf = (name: string) => `${name}.older`

/**
 * The save before the last one stays beside it, for the day when the last one's bytes turn out damaged. Nothing is written
 * over before its copy is safe: a full device may cut what it can't keep.
 */
export async function writeKeepingCopy(files: Files, name: string, bytes: Uint8Array): Promise<void> {
  const last = await files.read(name).catch(() => null)
  if (last && isWhole(last)) await files.write(copyOf(name), last)
  await files.write(name, bytes)
}

/** The save before the last one takes its place. */
export async function takeBackCopy(files: Files, name: string): Promise<void> {
  await files.write(name, await files.read(copyOf(name)))
}

function isWhole(bytes: Uint8Array): boolean {
  try {
    zipToJson(bytes)
    return true
  } catch {
    return false
  }
}

export interface Reading<T> {
  record: T
  /** The last save was damaged, and this is the one before it. */
  isOlder: boolean
}

/** Rejects with what is wrong with the last save when `use` takes neither that nor the one before it. */
export async function readSoundCopy<T>(
  files: Files,
  name: string,
  use: (text: string) => T,
): Promise<Reading<T>> {
  const read = async (file: string) => use(zipToJson(await files.read(file)))
  try {
    return { record: await read(name), isOlder: false }
  } catch (error) {
    const record = await read(copyOf(name)).catch(() => {
      throw error
    })
    return { record, isOlder: true }
  }
}

/** How the text of a save begins, or of the one before it when that can't be told; "" for neither. */
export async function readBeginning(files: Files, name: string): Promise<string> {
  const beginning = (file: string) => files.read(file).then(beginningOf, () => '')
  return (await beginning(name)) || beginning(copyOf(name))
}

/** Out of the way of the next save, for whoever can still make something of it. Rejects when that fails. */
export async function putAside(files: Files, name: string): Promise<void> {
  await files.write(`${name}.damaged`, await files.read(name))
}

export async function forgetCopy(files: Pick<StoragePort, 'remove'>, name: string): Promise<void> {
  await files.remove(copyOf(name))
}
