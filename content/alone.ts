import { mkdir, readFile, rm, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import { kill, pid } from 'node:process'
import { setTimeout } from 'node:timers/promises'

/** Lets one process at a time do such work: whoever finds the lock waits until its holder has finished or died. */
export async function alone<T>(lock: string, work: () => Promise<T>): Promise<T> {
  await mkdir(dirname(lock), { recursive: true })
  while (!(await take(lock))) {
    const holder = Number(await readFile(lock, 'utf8').catch(() => pid))
    if (holder && !isAlive(holder)) await rm(lock, { force: true })
    else await setTimeout(100)
  }
  try {
    return await work()
  } finally {
    await rm(lock, { force: true })
  }
}

const take = (lock: string): Promise<boolean> =>
  writeFile(lock, String(pid), { flag: 'wx' }).then(
    () => true,
    () => false,
  )

function isAlive(process: number): boolean {
  try {
    return kill(process, 0)
  } catch {
    return false
  }
}
