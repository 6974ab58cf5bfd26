/**
 * Fetches packs and unscrambles them beside the page. It begins with those that each start needs, before the page's
 * program asks for them.
 */
import { checkSum, getResourceFileName, PACKAGE } from '../format.ts'
import { unscrambling } from '../PackReader.ts'
import { packAddress } from './packAddress.ts'
import { type PackAnswer, type PackOrder, pulse } from './packsBeside.ts'
import { stream } from './stream.ts'

interface Pack {
  bytes: Promise<Uint8Array<ArrayBuffer>>
  /** Bytes that have arrived, and nobody has been told of. */
  arrived: number
  isAskedFor: boolean
}

const packs = new Map<string, Pack>()
const tell = (answer: PackAnswer, transfer: Transferable[] = []) => self.postMessage(answer, { transfer })

self.addEventListener('message', ({ data }: MessageEvent<PackOrder>) => {
  const { name, sum, base } = data
  if (name) void hand(name, sum, base)
  else {
    const { BOOT_INDEX_NAME, BOOT_RESOURCE_FILE, RESOURCE_INDEX_NAME } = PACKAGE
    for (const first of [BOOT_INDEX_NAME, BOOT_RESOURCE_FILE, RESOURCE_INDEX_NAME, getResourceFileName(0)])
      begin(first, base)
  }
})

function begin(name: string, base: string): Pack {
  const read = unscrambling((path, onPiece) => stream(path, packAddress(path, base), onPiece))
  const pack: Pack = {
    arrived: 0,
    isAskedFor: false,
    bytes: read(name, length => {
      pack.arrived += length
      if (pack.isAskedFor) tellProgress(name, pack)
    }) as Promise<Uint8Array<ArrayBuffer>>,
  }
  // who asks for it hears of a failure
  pack.bytes.catch(() => {})
  packs.set(name, pack)
  return pack
}

async function hand(name: string, sum: number | undefined, base: string): Promise<void> {
  const pack = packs.get(name) ?? begin(name, base)
  packs.delete(name)
  pack.isAskedFor = true
  tellProgress(name, pack)
  const signs = setInterval(() => tellProgress(name, pack), pulse)
  try {
    const bytes = await pack.bytes
    checkSum(name, bytes, sum)
    tell({ name, bytes }, [bytes.buffer])
  } catch (error) {
    tell({ name, error: (error as Error).message })
  } finally {
    clearInterval(signs)
  }
}

function tellProgress(name: string, pack: Pack): void {
  tell({ name, arrived: pack.arrived })
  pack.arrived = 0
}
