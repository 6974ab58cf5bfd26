/** Run as a process of its own: saves a growing number for ever and says so each time. Whoever started it kills it. */
import { GameFolder } from '../../shell/GameFolder.ts'
import { FileStorage } from '../../src/engine/devices/storage/FileStorage.ts'
import { jsonToZip } from '../../src/engine/model/data/saveCodec.ts'
import { writeKeepingCopy } from '../../src/engine/model/data/savedCopies.ts'

/** Makes the saves as large as that of a crowded map. */
const ballast = Array.from({ length: 20_000 }, (_, i) => (i * 7919) % 10_007)

const storage = new FileStorage(await GameFolder.open(process.argv[2]!))
await storage.readKeys()
for (let count = 1; ; count++) {
  await writeKeepingCopy(storage, 'slot0', jsonToZip(JSON.stringify({ count, ballast })))
  process.stdout.write(`${count}\n`)
}
