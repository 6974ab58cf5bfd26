import type { DesktopShell } from '../../engine/devices/shell/DesktopShell.ts'
import { FileStorage } from '../../engine/devices/storage/FileStorage.ts'
import { KeyValueStorage } from '../../engine/devices/storage/KeyValueStorage.ts'
import { WorkerStorage } from '../../engine/devices/storage/worker/WorkerStorage.ts'
import { DEBUG } from '../../engine/devices/Utils.ts'
import { platform } from '../../engine/model/platform.ts'
import type { StoragePort } from '../../engine/model/ports.ts'
import { BridgeStorage } from '../../persist/phone/BridgeStorage.ts'
import { keepsPhoneFiles } from '../../persist/view/phoneShell.ts'
import { main } from './Main.ts'

/** Where this page keeps its saves: files of a phone's shell or of the desktop program, else the browser's storage. */
export function openStorage(shell: DesktopShell | null): StoragePort {
  const worker = main.getWorker('kov_storage_worker')
  if (keepsPhoneFiles()) {
    worker?.terminate() // the phone's files are out of its reach
    return new BridgeStorage(platform.bridge!)
  }
  const storage = shell ? new FileStorage(shell) : new KeyValueStorage()
  if (!worker || (DEBUG && shell)) return storage
  return new WorkerStorage(storage, worker, { shellSecret: shell?.secret ?? null })
}
