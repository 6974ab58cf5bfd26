// plain JavaScript: `tools/run.mjs` needs it before any package is there
import { rmSync } from 'node:fs'
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import process, { kill, pid, platform } from 'node:process'
import { setTimeout } from 'node:timers/promises'

const stops = ['SIGINT', 'SIGTERM', 'SIGHUP']
const stop = () => process.exit(1)

/**
 * Lets one process at a time do such work: whoever finds the lock waits until its holder has finished or died.
 *
 * @template T
 * @param {string} lock
 * @param {() => Promise<T>} work
 * @returns {Promise<T>}
 */
export async function alone(lock, work) {
  try {
    await mkdir(dirname(lock), { recursive: true })
    await take(lock)
  } catch (error) {
    const [reason] = error.message.split(',')
    const advice = error.code === 'ENOSPC' ? 'Make room on the disk.' : 'Make it yours, or delete it.'
    throw new Error(`Nothing can be written in ${dirname(lock)} (${reason}). ${advice}`)
  }
  const leave = () => rmSync(lock, { force: true })
  // also when it is stopped: in a container, the dead may stay in the list of processes
  process.once('exit', leave)
  for (const signal of stops) process.on(signal, stop)
  try {
    return await work()
  } finally {
    leave()
    process.off('exit', leave)
    for (const signal of stops) process.off(signal, stop)
  }
}

/** What is said of a file that is there; on Windows also while it is being removed. */
const taken = platform === 'win32' ? ['EEXIST', 'EPERM', 'EBUSY'] : ['EEXIST']

async function take(lock) {
  for (let waits = 0; !(await write(lock)); waits++) {
    const holder = await holderOf(lock)
    // taken over in the last round; or, in a container, left by an earlier start of the same number
    if (holder === pid) return
    if (waits === 20) console.error(`Waiting for another build. If none is running, delete ${lock}`)
    if (holder && !isAlive(holder)) await takeOver(lock, holder)
    else await setTimeout(100)
  }
}

/** Several may find the holder dead at once: only one of them may change the lock, and only while it is still that one's. */
async function takeOver(lock, holder) {
  const claim = `${lock}.${holder}`
  if (!(await write(claim))) return setTimeout(100)
  if ((await holderOf(lock)) === holder) await writeFile(lock, `${pid}`)
  await rm(claim)
}

/** Tells whether it wasn't there yet. */
async function write(lock) {
  try {
    await writeFile(lock, `${pid}`, { flag: 'wx' })
    return true
  } catch (error) {
    if (taken.includes(error.code)) return false
    // on a full disk it is there, but empty
    await rm(lock, { force: true })
    throw error
  }
}

/** None while it is being written or removed. */
const holderOf = lock => readFile(lock, 'utf8').then(Number, () => 0)

function isAlive(process) {
  try {
    return kill(process, 0)
  } catch (error) {
    return error.code !== 'ESRCH'
  }
}
