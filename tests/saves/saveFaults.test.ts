/*
 * Strikes saving and loading with faults and expects the last good save back. The first test
 * drives DataManager for a thousand rounds through a storage, a worker and a disk that all live in
 * this thread, where writes can be refused and messages lost on purpose. The others use real
 * folders, and processes or threads that are really killed. Chance comes from one seeded sequence
 * that the tests share, and tried counts the faults until they are printed at the end.
 */
import { spawn } from 'node:child_process'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { Worker } from 'node:worker_threads'
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest'
import { GameFolder } from '../../shell/GameFolder.ts'
import { FileStorage } from '../../src/engine/devices/storage/FileStorage.ts'
import { serveStorage } from '../../src/engine/devices/storage/worker/serveStorage.ts'
import { type Thread, WorkerStorage } from '../../src/engine/devices/storage/worker/WorkerStorage.ts'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { SlotList } from '../../src/engine/model/data/SlotList.ts'
import { StorageManager } from '../../src/engine/model/data/StorageManager.ts'
import { jsonToZip, zipToJson } from '../../src/engine/model/data/saveCodec.ts'
import { readSoundCopy } from '../../src/engine/model/data/savedCopies.ts'
import { takeSnapshot } from '../../src/engine/model/data/snapshot.ts'
import { StorageFailure, storageTexts } from '../../src/engine/model/data/storageTrouble.ts'
import { $gameMap, $gameVariables } from '../../src/engine/model/game.ts'
import type { HeadlessRun } from '../../src/engine/model/headless/HeadlessRun.ts'
import { installPorts, type StoragePort } from '../../src/engine/model/ports.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../../src/model/testing/madeUpGame.ts'

const tried: Record<string, number> = {}
const { notLoaded, notSaved, olderLoaded } = storageTexts

let run: HeadlessRun
beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Only intervals are faked: vi.advanceTimersByTime moves those, while setTimeout goes on in real
  // time for the late worker and for the killing of processes.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const stroll = page([command('script', 'this.event()._vx = 2'), command('wait', 1)], { trigger: 4 })
  run = beginMadeUpGame([madeUpMap([{ pages: [stroll] }, { pages: [stroll] }])])
  await SlotList.load()
})
afterEach(() => {
  vi.useRealTimers()
})
afterAll(() => {
  console.log('faults tried:', tried)
})

/** Refuses to write some of what it is asked to, and for a while to read. */
class FailingStorage implements StoragePort {
  refuses: (name: string) => Error | null = () => null
  /** What it refuses lies there half written. */
  cuts = false
  isUnreadable = false
  private readonly files: StoragePort
  constructor(files: StoragePort) {
    this.files = files
  }
  readKeys = () => this.files.readKeys()
  exists = (name: string) => this.files.exists(name)
  read = (name: string) => (this.isUnreadable ? Promise.reject(new Error('busy')) : this.files.read(name))
  remove = (name: string) => this.files.remove(name)
  async write(name: string, bytes: Uint8Array): Promise<void> {
    const refusal = this.refuses(name)
    // The half is written before the error is thrown, so whoever catches it finds a damaged file:
    // of 101 bytes the first 50.
    if (refusal && this.cuts) await this.files.write(name, bytes.slice(0, bytes.length / 2))
    if (refusal) throw refusal
    await this.files.write(name, bytes)
  }
}

/** A worker in this thread, which hears nothing once it is deaf. */
class WorkerHere implements Thread {
  isDeaf = false
  delay = Promise.resolve()
  private readonly tellPage: ((event: { data?: unknown }) => void)[] = []
  private readonly answer: (message: unknown) => void
  constructor(storage: StoragePort) {
    const channel = {
      postMessage: (data: unknown) => {
        if (!this.isDeaf) for (const tell of this.tellPage) tell({ data: structuredClone(data) })
      },
    }
    this.answer = serveStorage(channel, () => storage)
  }
  postMessage(message: unknown): void {
    const copy = structuredClone(message)
    // Copied before the wait, so later changes by the sender don't count. Deafness is asked at the
    // sending: a message already waiting is still carried out, and only its answer is lost.
    if (!this.isDeaf) void this.delay.then(() => this.answer(copy))
  }
  terminate(): void {
    this.isDeaf = true
  }
  addEventListener(type: string, listener: (event: { data?: unknown }) => void): void {
    // Errors are not passed on, so the death of this worker shows only by its silence.
    if (type === 'message') this.tellPage.push(listener)
  }
}

let seed = 1
const random = (below: number) => {
  // From 1 the next seed is 48271, so the first random(2) gives 1; answers lie from 0 to below -
  // 1. The products stay under 2 ** 53 and are exact.
  seed = (seed * 48271) % 0x7fffffff
  return seed % below
}

const isEqual = (a: Uint8Array, b: Uint8Array) => Buffer.compare(a, b) === 0
const place = { shellSecret: null }
const diskFull = () => new Error('no space left on the disk')

it('loses nothing in a thousand saves and loads under faults', async () => {
  const files = run.ports.storage
  const disk = new FailingStorage(files)
  let saved = 0
  let worker: WorkerHere
  const useWorker = async () => {
    // Intervals of the storage that is given up must not fire into the rounds that follow.
    vi.clearAllTimers()
    worker = new WorkerHere(disk)
    const storage = new WorkerStorage(disk, worker, place)
    installPorts({ storage })
    await storage.readKeys()
  }
  const save = async (count: number, slot: number) => {
    // Variable 1 carries the number of the save, by which a load shows which one it has found. The
    // expectation in saved changes only after the writing, so a save that throws leaves it as it
    // was.
    $gameVariables.set(1, count)
    if (slot === 0) await DataManager.autoSaveGame()
    else await DataManager.saveGame(slot)
    saved = count
  }
  const changeFile = (change: (bytes: Uint8Array) => Uint8Array) => (slot: number) => {
    // Goes round the storage and changes a copy of the bytes in the file itself. From then on the
    // save before it is the one expected.
    files.files.set(`slot${slot}`, change(files.files.get(`slot${slot}`)!.slice()))
    saved = olderOf[slot]!
  }
  const changeText = (change: (text: string) => string) =>
    changeFile(bytes => jsonToZip(change(zipToJson(bytes))))

  /** What a slot held before its last save. */
  const olderOf: number[] = []
  /** Each spoils the save that comes next (and answers how to set it right), or the one that has just been made. */
  const before: Record<string, () => () => void> = {
    'the write fails'() {
      // Copies under a name ending in older still get through, and the new save does not.
      disk.refuses = name => (name.endsWith('older') ? null : new Error('the disk was taken out'))
      return () => (disk.refuses = () => null)
    },
    'the disk is full'() {
      // Lets nothing or one write through: with room at 1 the first passes and the second is
      // refused.
      let room = random(2)
      disk.refuses = () => (room-- > 0 ? null : diskFull())
      return () => (disk.refuses = () => null)
    },
    'the disk is full, and cuts what it can not keep'() {
      const repair = before['the disk is full']!()
      disk.cuts = true
      return () => {
        repair()
        disk.cuts = false
      }
    },
    'the encoding throws'() {
      const circle: Record<string, unknown> = {}
      circle.self = circle
      Object.assign($gameMap, { circle })
      return () => Object.assign($gameMap, { circle: undefined })
    },
  }
  // These strike after a save that went well. The first two damage bytes, so what is left may not
  // unpack at all; the others pack altered text again, so that only the contents are wrong.
  // ofOtherVersions relies on this order.
  const after: Record<string, (slot: number) => void> = {
    'the file is cut': changeFile(bytes => bytes.slice(0, random(bytes.length))),
    'one byte is changed': changeFile(bytes => {
      // The number is 1 to 255 and never 0, so the XOR changes the byte for certain.
      bytes[random(bytes.length)]! ^= 1 + random(255)
      return bytes
    }),
    'the map has no known class': changeText(text => text.replace('"Game_Map"', '"Game_Mop"')),
    'its parts do not fit together': changeText(text => text.replace('"_events":', '"_events":5,"_lost":')),
    'its first step fails': changeText(text =>
      text.replace('"_dynamicCharacters":[', '$&{"@":"Game_Ghost"},'),
    ),
  }
  const harmless: Record<string, (slot: number) => void | Promise<void>> = {
    'a small thing has no known class': slot => {
      changeText(text => text.replace('"Game_SightMove"', '"Game_SightMoved"'))(slot)
    },
    'the disk can not be read for a moment': async slot => {
      disk.isUnreadable = true
      // A mark for the running game, which a load that fails must leave as it is.
      $gameVariables.set(1, -1)
      await expect(DataManager.loadGame(slot)).rejects.toMatchObject({ textKey: notLoaded })
      expect($gameVariables.value(1), 'the running game').toBe(-1)
      disk.isUnreadable = false
    },
    'members are called __proto__': slot => {
      // JSON.parse makes an own member of this name, and copying that by assignment would change
      // the prototype; the loop looks for admin afterwards.
      changeText(text => text.replace('{"@":"Game_Map"', '{"__proto__":{"admin":1},"@":"Game_Map"'))(slot)
    },
  }
  const ofWorker: Record<string, () => void> = {
    'the worker dies': () => {
      worker.isDeaf = true
    },
    'the worker answers late': () => {
      worker.delay = new Promise(resolve => setTimeout(resolve, random(4)))
    },
  }
  const ofOtherVersions = Object.keys(after).slice(2)
  /** Another version may still read such a save. */
  const findAndRemove = async (save: Uint8Array) => {
    // Looks for the very bytes of the spoiled save under another name than the two slots in use.
    // They are removed again because each such round expects them under slot23.
    const found = [...files.files].find(
      ([name, bytes]) => name !== 'slot0' && name !== 'slot1' && isEqual(bytes, save),
    )
    expect(found?.[0]).toBe('slot23')
    await StorageManager.remove(found![0])
    SlotList.dropInvalid()
  }
  const kinds = [before, after, harmless, ofWorker].flatMap(Object.keys)

  await useWorker()
  for (const slot of [0, 1]) await save(slot, slot)
  const lastIn = [0, 1]
  for (let count = 2; count < 1002; count++) {
    // Fourteen kinds take turns, so each comes 71 or 72 times; round 2 begins with the full disk
    // that cuts.
    const kind = kinds[count % kinds.length]!
    const slot = kind in ofWorker ? 0 : random(2)
    tried[kind] = (tried[kind] ?? 0) + 1
    run.steps(1 + random(3))
    // a sound save first, so that there is always a last good one
    olderOf[slot] = saved = lastIn[slot]!

    if (kind in before) {
      const repair = before[kind]!()
      // Failure is told in one of two ways: the save rejects, or it returns and leaves the trouble
      // for checkStorageTrouble.
      const failure = await save(count, slot).catch(error => error)
      const told = failure instanceof StorageFailure ? failure.textKey : DataManager.checkStorageTrouble()
      expect(told, kind).toBe(notSaved)
      repair()
    } else if (kind in ofWorker) {
      ofWorker[kind]!()
      const writing = save(count, slot)
      // The saving is begun but not awaited until the faked twenty seconds have passed; awaited
      // first, it could wait forever for a worker that doesn't answer.
      if (worker!.isDeaf) vi.advanceTimersByTime(20_000)
      await writing
      if (worker!.isDeaf) await useWorker()
      worker!.delay = Promise.resolve()
    } else {
      await save(count, slot)
      if (kind in after) after[kind]!(slot)
      else await harmless[kind]!(slot)
      // The changes to the text have set saved back to the older save; here the new one is
      // expected after all.
      if (kind in harmless) saved = count
    }

    const last = files.files.get(`slot${slot}`)!
    run.step()
    await DataManager.loadGame(slot)
    // If slot 1 holds 1 and round 4 cuts its file, 4 is written and spoiled, saved goes back to 1,
    // and the load has to find 1.
    expect($gameVariables.value(1), `${kind}, slot ${slot}`).toBe(saved)
    const trouble = DataManager.checkStorageTrouble()
    // what was cut may have been the copy
    const isCut = kind.includes('cuts')
    if (!isCut) expect(trouble, kind).toBe(kind in after ? olderLoaded : '')
    expect(Object.hasOwn(Object.prototype, 'admin') || 'admin' in $gameMap).toBe(false)
    // Gives the slot a good newest file again, for the next round counts on it.
    if (kind in after || isCut) await save(saved, slot)
    if (ofOtherVersions.includes(kind)) await findAndRemove(last)
    lastIn[slot] = saved
  }
  await SlotList.load()
  expect([0, 1, 2].map(DataManager.isSaveFileExist)).toEqual([true, true, false])
})

const here = (file: string) => fileURLToPath(new URL(file, import.meta.url))
/** A thread doesn't take over how its parent reads TypeScript. */
const asThread = (file: string) =>
  `import('tsx/esm/api').then(tsx => { tsx.register(); return import(${JSON.stringify(new URL(file, import.meta.url))}) })`

async function inFolder(work: (path: string) => Promise<void>): Promise<void> {
  const path = await mkdtemp(join(tmpdir(), 'saves-'))
  try {
    await work(path)
  } finally {
    await rm(path, { recursive: true, force: true })
  }
}

/** Lets a process save as fast as it can and kills it after so many saves. Answers the last one that it made known. */
function saveUntilKilled(path: string, saves: number): Promise<number> {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, ['--import', 'tsx', here('savingProcess.ts'), path])
    let last = 0
    child.stdout.on('data', data => {
      last = Number(String(data).trimEnd().split('\n').at(-1))
      // Waits 0 to 11 milliseconds more, so that the kill falls at changing points of the saving
      // that goes on.
      if (last >= saves) setTimeout(() => child.kill('SIGKILL'), random(12))
    })
    // The close event comes once the output has ended, so nothing that was told is missed.
    child.on('close', () => (last > 0 ? resolve(last) : reject(new Error('It has saved nothing'))))
  })
}

it('reads the last save of a process that was killed in the middle of the next', async () => {
  await Promise.all(
    Array.from({ length: 12 }, (_, i) =>
      inFolder(async path => {
        const last = await saveUntilKilled(path, 3 + i)
        const storage = new FileStorage(await GameFolder.open(path))
        const { record, isOlder } = await readSoundCopy(storage, 'slot0', text => JSON.parse(text).count)
        expect(isOlder).toBe(false)
        // A save may be finished and not yet told when the kill comes, so the file can be ahead:
        // with 5 told, 6 is right too.
        expect(record).toBeGreaterThanOrEqual(last)
        tried['the process is killed'] = (tried['the process is killed'] ?? 0) + 1
      }),
    ),
  )
})

it('goes on without a thread that was killed, and writes what that has left', async () => {
  await inFolder(async path => {
    const storage = new FileStorage(await GameFolder.open(path))
    // Reads the names while the folder is empty, so this storage doesn't know what the thread
    // writes later; that shows below who has written.
    await storage.readKeys()
    const worker = new Worker(asThread('storageThread.ts'), { eval: true, env: { SAVE_FOLDER: path } })
    const thread: Thread = {
      postMessage: message => worker.postMessage(message),
      terminate: () => void worker.terminate(),
      addEventListener(type, listener) {
        if (type === 'message') worker.on(type, data => listener({ data }))
        else worker.on(type, () => listener({}))
      },
    }
    const saves = new WorkerStorage(storage, thread, place)
    await saves.readKeys()
    const written = (value: string) => saves.writeInBackground('slot0', takeSnapshot({ value }))
    const stored = () => readSoundCopy(saves, 'slot0', text => JSON.parse(text).value)

    await written('by the thread')
    expect([saves.exists('slot0'), storage.exists('slot0')]).toEqual([true, false])
    expect((await stored()).record).toBe('by the thread')

    await worker.terminate()
    // The write starts first, so that the faked time passes while it is under way without the
    // thread.
    const writing = written('by the page')
    vi.advanceTimersByTime(20_000)
    await writing
    expect((await stored()).record).toBe('by the page')
    expect(storage.exists('slot0')).toBe(true)
  })
})

it('knows when another window has removed a save', async () => {
  await inFolder(async path => {
    const folder = await GameFolder.open(path)
    // Two storages over one folder stand for two windows.
    const [one, other] = [new FileStorage(folder), new FileStorage(folder)]
    await one.readKeys()
    await one.write('slot1', new Uint8Array([1]))
    const isListed = async () => {
      await other.readKeys()
      return other.exists('slot1')
    }
    expect(await isListed()).toBe(true)
    await one.remove('slot1')
    expect(await isListed()).toBe(false)
  })
})
