/** The storage worker as a thread of Node: the same program over other files. */
import { parentPort } from 'node:worker_threads'
import { GameFolder } from '../../shell/GameFolder.ts'
import { FileStorage } from '../../src/engine/devices/storage/FileStorage.ts'
import { serveStorage } from '../../src/engine/devices/storage/worker/serveStorage.ts'

const folder = await GameFolder.open(process.env.SAVE_FOLDER!)
const answer = serveStorage(parentPort!, () => new FileStorage(folder))
parentPort!.on('message', answer)
