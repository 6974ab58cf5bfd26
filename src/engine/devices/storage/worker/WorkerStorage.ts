import { jsonToZip } from '../../../model/data/saveCodec.ts'
import { writeKeepingCopy } from '../../../model/data/savedCopies.ts'
import { type Snapshot, textOf } from '../../../model/data/snapshot.ts'
import { $systemData } from '../../../model/data.ts'
import type { StoragePort } from '../../../model/ports.ts'
import { warnOnce } from '../../../model/warn.ts'
import {
  callerOf,
  type PageOperations,
  receive,
  type StoragePlace,
  type WorkerOperations,
} from './protocol.ts'

const checkInterval = 10_000
const allowedMisses = 2

/** A thread of its own, as the page holds it. */
export interface Thread {
  postMessage(message: unknown): void
  terminate(): void
  addEventListener(type: 'message' | 'error', listener: (event: { data?: unknown }) => void): void
}

interface Waiting {
  done(): void
  fail(error: Error): void
  /** The worker is gone; somebody else must write. */
  lost(): void
}

/**
 * Saves as another storage keeps them, with a worker for what is written in the background. A worker that has died or
 * hangs is given up for good; what it never acknowledged is written here, and so is all that follows.
 */
export class WorkerStorage implements StoragePort {
  private readonly storage: StoragePort
  private thread: Thread | null
  private readonly worker: WorkerOperations
  /** Written by the worker, so that the other storage hasn't heard of them. */
  private readonly written = new Set<string>()
  private readonly waiting = new Map<number, Waiting>()
  private tickets = 0
  private missedHeartbeats = 0
  private readonly checks: ReturnType<typeof setInterval>

  constructor(storage: StoragePort, thread: Thread, place: StoragePlace) {
    this.storage = storage
    this.thread = thread
    this.worker = callerOf<WorkerOperations>(thread, ['startWorking', 'setGameId', 'autoSaveGame'])
    const operations: PageOperations = {
      requestWorkerAlive: () => this.requestWorkerAlive(),
      acknowledge: (ticket, failure) => this.acknowledge(ticket, failure),
    }
    thread.addEventListener('message', event => receive(operations, event.data))
    thread.addEventListener('error', () => this.drop())
    this.checks = setInterval(() => this.checkWorkerAlive(), checkInterval)
    this.worker.startWorking(place)
  }

  async readKeys(): Promise<void> {
    await this.storage.readKeys()
    if (this.thread) this.worker.setGameId($systemData.id)
  }

  exists(name: string): boolean {
    return this.written.has(name) || this.storage.exists(name)
  }

  read(name: string): Promise<Uint8Array> {
    return this.storage.read(name)
  }

  write(name: string, bytes: Uint8Array): Promise<void> {
    return this.storage.write(name, bytes)
  }

  async remove(name: string): Promise<void> {
    await this.storage.remove(name)
    this.written.delete(name)
  }

  async writeInBackground(name: string, snapshot: Snapshot): Promise<void> {
    if (await this.writeByWorker(name, snapshot)) this.written.add(name)
    else await writeKeepingCopy(this.storage, name, jsonToZip(textOf(snapshot)))
  }

  /** False when there is no worker, or none any more. */
  private writeByWorker(name: string, snapshot: Snapshot): Promise<boolean> {
    return new Promise((resolve, reject) => {
      if (!this.thread) return resolve(false)
      const ticket = ++this.tickets
      this.waiting.set(ticket, { done: () => resolve(true), fail: reject, lost: () => resolve(false) })
      this.worker.autoSaveGame(ticket, name, snapshot)
    })
  }

  private acknowledge(ticket: number, failure?: string): void {
    const waiting = this.waiting.get(ticket)
    this.waiting.delete(ticket)
    if (failure === undefined) waiting?.done()
    else waiting?.fail(new Error(failure))
  }

  requestWorkerAlive(): void {
    this.missedHeartbeats = 0
  }

  checkWorkerAlive(): void {
    if (++this.missedHeartbeats >= allowedMisses) this.drop()
  }

  /** Its thread ends first: it must not write an old save over a newer one. */
  private drop(): void {
    if (!this.thread) return
    warnOnce('The storage worker does not answer; saves are written without it')
    clearInterval(this.checks)
    this.thread.terminate()
    this.thread = null
    for (const waiting of this.waiting.values()) waiting.lost()
    this.waiting.clear()
  }
}
