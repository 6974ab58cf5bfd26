import type { StoragePort } from '../../model/ports.ts'
import type { DesktopShell } from '../shell/DesktopShell.ts'
import { FileStorage } from './FileStorage.ts'
import { KeyValueStorage } from './KeyValueStorage.ts'

/** Chosen once a start. Resolves when it knows which saves there are. */
export function openStorage(shell: DesktopShell | null, gameId: string): Promise<StoragePort> {
  return shell ? FileStorage.open(shell) : KeyValueStorage.open(gameId)
}
