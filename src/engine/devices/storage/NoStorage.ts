import type { StoragePort } from '../../model/ports.ts'

const closed = () => Promise.reject(new Error('This device keeps nothing for the game'))

/**
 * For a page whose storage is closed to it, or can't be looked into: nobody knows then what lies there, so nothing may be
 * written over it.
 */
export class NoStorage implements StoragePort {
  async readKeys(): Promise<void> {}

  exists(): boolean {
    return false
  }

  read = closed
  write = closed
  remove = closed
}
