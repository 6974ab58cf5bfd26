import { randomBytes } from 'node:crypto'
import { lstat, mkdir, open, readdir, readFile, realpath, rename, rm } from 'node:fs/promises'
import { dirname, join } from 'node:path'

/** Letters, digits, "-", "_" and dots inside: nothing that any file system reads as more than a name. */
const plainName = /^[\w-]+(\.[\w-]+)*$/
/** Windows opens a device under these, whatever ending follows. */
const deviceName = /^(con|prn|aux|nul|com\d|lpt\d)(\.|$)/i

const halfWritten = /\.[0-9a-f]{12}\.new$/
const aMinute = 60_000

export class ForbiddenPath extends Error {}

/** The one folder that the page may read and write; its paths have "/" between plain names. */
export class GameFolder {
  readonly root: string

  private constructor(root: string) {
    this.root = root
  }

  static async open(path: string): Promise<GameFolder> {
    await mkdir(path, { recursive: true })
    const folder = new GameFolder(await realpath(path))
    await folder.clearAway()
    return folder
  }

  /** What a program had half written when it was killed. Another one may be at work right now: young files stay. */
  private async clearAway(): Promise<void> {
    for (const name of await readdir(this.root, { recursive: true })) {
      if (!halfWritten.test(name)) continue
      const place = join(this.root, name)
      const written = (await lstat(place).catch(noneIfMissing))?.mtimeMs ?? Date.now()
      if (Date.now() - written > aMinute) await rm(place, { force: true })
    }
  }

  async exists(path: string): Promise<boolean> {
    const place = await this.resolve(path)
    return (await lstat(place).catch(noneIfMissing)) !== null
  }

  /** Names in a folder; none when there is no such folder. */
  async list(path: string): Promise<string[]> {
    return (await readdir(await this.resolve(path)).catch(noneIfMissing)) ?? []
  }

  async read(path: string): Promise<Buffer | null> {
    return readFile(await this.resolve(path)).catch(noneIfMissing)
  }

  /** Writes beside the file and puts the new one in its place at the end: a crash leaves the old one whole. */
  async write(path: string, bytes: Uint8Array): Promise<void> {
    const place = await this.resolve(path)
    const beside = `${place}.${randomBytes(6).toString('hex')}.new`
    try {
      const file = await open(beside, 'wx', 0o600)
      try {
        await file.writeFile(bytes)
        await file.sync()
      } finally {
        await file.close()
      }
      await exchange(beside, place)
    } catch (error) {
      await rm(beside, { force: true })
      throw error
    }
  }

  async makeFolder(path: string): Promise<void> {
    await mkdir(await this.resolve(path), { recursive: true })
  }

  async rename(from: string, to: string): Promise<void> {
    await exchange(await this.resolve(from), await this.resolve(to))
  }

  async remove(path: string): Promise<void> {
    await rm(await this.resolve(path), { force: true })
  }

  private async resolve(path: string): Promise<string> {
    const names = path.split('/')
    if (!names.every(name => plainName.test(name) && !deviceName.test(name)))
      throw new ForbiddenPath(`Not a path in the game's folder: ${JSON.stringify(path)}`)
    const place = join(this.root, ...names)
    // a link on the way could lead anywhere
    for (let part = place; part !== this.root; part = dirname(part))
      if ((await lstat(part).catch(noneIfMissing))?.isSymbolicLink())
        throw new ForbiddenPath(`Links are not followed: ${JSON.stringify(path)}`)
    return place
  }
}

/** Windows refuses while a virus scanner still looks at one of the two. */
async function exchange(from: string, to: string): Promise<void> {
  for (let tries = 0; ; tries++)
    try {
      return await rename(from, to)
    } catch (error) {
      const { code } = error as NodeJS.ErrnoException
      if (tries === 10 || process.platform !== 'win32' || (code !== 'EPERM' && code !== 'EACCES')) throw error
      await new Promise(resolve => setTimeout(resolve, 20 * (tries + 1)))
    }
}

function noneIfMissing(error: NodeJS.ErrnoException): null {
  if (error.code === 'ENOENT' || error.code === 'ENOTDIR') return null
  throw error
}
