import type { Snapshot } from '../../../model/data/snapshot.ts'

/** Where saves lie, told to a thread that can't ask the page. `shellSecret` null: in the browser. */
export interface StoragePlace {
  shellSecret: string | null
}

/** What the page may ask of the worker. */
export interface WorkerOperations {
  startWorking(place: StoragePlace): void
  /** Part of the keys in the browser's storage; writes wait for it. */
  setGameId(id: string): void
  autoSaveGame(ticket: number, name: string, snapshot: Snapshot): void
}

/** What the worker may tell the page. */
export interface PageOperations {
  requestWorkerAlive(): void
  /** The bytes are down, or `failure` says why they aren't. */
  acknowledge(ticket: number, failure?: string): void
}

/** A worker as the page sees it, or the page as seen from the worker. */
export interface Channel {
  postMessage(message: unknown): void
}

type Operations<T> = { [Name in keyof T]: (...args: never[]) => void }

/** Messages as calls: `{method, args}`. */
export function callerOf<T extends Operations<T>>(channel: Channel, methods: (keyof T & string)[]): T {
  const send =
    (method: string) =>
    (...args: unknown[]) =>
      channel.postMessage({ method, args })
  return Object.fromEntries(methods.map(method => [method, send(method)])) as unknown as T
}

/** Runs what a message asks for, if it is one of these operations. */
export function receive<T extends Operations<T>>(operations: T, message: unknown): void {
  const { method, args } = message as { method: string; args: never[] }
  if (Object.hasOwn(operations, method)) operations[method as keyof T](...args)
}
