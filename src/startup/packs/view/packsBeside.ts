import type { PackReader } from '../PackReader.ts'
import { packBase } from './packAddress.ts'

/** Without a name: to begin with what each start needs. */
export interface PackOrder {
  name?: string
  /** Of a pack: see `PackReader`. */
  sum?: number
  /** As `packBase` has it. */
  base: string
}

export type PackAnswer = { name: string } & (
  | { arrived: number }
  | { bytes: Uint8Array<ArrayBuffer> }
  | { error: string }
)

/** Milliseconds after which the thread tells of each pack that is asked for, even if nothing has arrived. */
export const pulse = 1000
const checkInterval = 5 * pulse
const allowedMisses = 2

/**
 * Packs that `packWorker.ts` reads. Once the thread itself has failed, `instead` reads them here. Some die without a word:
 * for want of memory, or because their file is empty.
 */
export function packsBeside(worker: Worker, instead: PackReader): PackReader {
  let hasFailed = false
  worker.addEventListener('error', () => {
    hasFailed = true
  })
  return (name, onProgress, sum) => {
    if (hasFailed) return instead(name, onProgress, sum)
    return new Promise((resolve, reject) => {
      let misses = 0
      const checks = setInterval(() => {
        if (++misses > allowedMisses) worker.dispatchEvent(new Event('error'))
      }, checkInterval)
      const onAnswer = ({ data }: MessageEvent<PackAnswer>) => {
        if (data.name !== name) return
        misses = 0
        if ('arrived' in data) {
          onProgress?.(data.arrived)
          return
        }
        stop()
        if ('bytes' in data) resolve(data.bytes)
        else reject(new Error(data.error))
      }
      const onFailure = () => {
        stop()
        instead(name, onProgress, sum).then(resolve, reject)
      }
      const stop = () => {
        clearInterval(checks)
        worker.removeEventListener('message', onAnswer)
        worker.removeEventListener('error', onFailure)
      }
      worker.addEventListener('message', onAnswer)
      worker.addEventListener('error', onFailure)
      worker.postMessage({ name, sum, base: packBase() } satisfies PackOrder)
    })
  }
}
