/*
 * Runs the page's calls on a storage that lives in the worker. `startWorking` opens the storage
 * and has to come before `setGameId`, which releases the saves that wait.
 */
import { jsonToZip } from '../../../model/data/saveCodec.ts'
import { writeKeepingCopy } from '../../../model/data/savedCopies.ts'
import { textOf } from '../../../model/data/snapshot.ts'
import type { StoragePort } from '../../../model/ports.ts'
import {
  type Channel,
  callerOf,
  type PageOperations,
  receive,
  type StoragePlace,
  type WorkerOperations,
} from './protocol.ts'

const heartbeatInterval = 5_000

type OpenStorage = (place: StoragePlace, gameId: () => string) => StoragePort

/** The worker's side. Answers what to do with the messages that come from the page. */
export function serveStorage(channel: Channel, openStorage: OpenStorage): (message: unknown) => void {
  const page = callerOf<PageOperations>(channel, ['requestWorkerAlive', 'acknowledge'])
  let gameId = ''
  let storage: StoragePort
  let open = () => {}
  const isOpen = new Promise<void>(resolve => {
    open = resolve
  })

  const operations: WorkerOperations = {
    startWorking(place) {
      // Passed as a function because the id comes later; a call reads the latest one.
      storage = openStorage(place, () => gameId)
      setInterval(page.requestWorkerAlive, heartbeatInterval)
    },
    setGameId(id) {
      gameId = id
      open()
    },
    autoSaveGame(ticket, name, snapshot) {
      // Until the first id arrives, `storage` may not be set. Both outcomes share one `then`, so a
      // ticket isn't acknowledged twice.
      isOpen
        .then(() => writeKeepingCopy(storage, name, jsonToZip(textOf(snapshot))))
        .then(
          () => page.acknowledge(ticket),
          error => page.acknowledge(ticket, String(error?.message ?? error)),
        )
    },
  }
  return message => receive(operations, message)
}
