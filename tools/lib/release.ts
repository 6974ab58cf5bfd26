import { createHash } from 'node:crypto'
import { existsSync } from 'node:fs'
import {
  access,
  constants,
  copyFile,
  cp,
  mkdir,
  readdir,
  readFile,
  rename,
  rm,
  stat,
  writeFile,
} from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { alone } from '../../content/alone.mjs'
import type { BuildSettings } from '../../src/engine/model/buildSettings.ts'
import { isBesidePacks, isMusic, turnMusicHeader } from '../../src/startup/packs/format.ts'
import { buildContentApart, buildProgram, contentFolder, programFolder } from './build.ts'
import { buildPacks, filesBelow } from './packs.ts'
import { projectFolder } from './project.ts'

/** The whole game as it is shipped: any server of files can offer it. */
export const releaseFolder = join(projectFolder, 'build/release')

/** What the last release was made from. */
const stampFile = `${releaseFolder}.json`

interface Stamp {
  hash: string
  settings: Partial<BuildSettings>
}

/** Builds what has changed since the last time. Without settings, those of the last release hold. */
export function buildRelease(wanted?: Partial<BuildSettings>): Promise<void> {
  return alone(`${releaseFolder}.lock`, () => buildChanged(wanted)).catch(async error => {
    await requireOwnFiles(dirname(releaseFolder))
    throw error
  })
}

/** What `sudo npm start` has made can't be built anew. */
async function requireOwnFiles(folder: string): Promise<void> {
  try {
    for (const name of await readdir(folder)) await access(join(folder, name), constants.W_OK)
  } catch {
    throw new Error(`Not all in ${folder} is yours: make it yours, or delete it.`)
  }
}

async function buildChanged(wanted?: Partial<BuildSettings>): Promise<void> {
  const last: Stamp = await readFile(stampFile, 'utf8')
    .then(JSON.parse)
    .catch(() => ({ hash: '', settings: {} }))
  const settings = wanted ?? last.settings
  const statuses = await Promise.all([buildProgram(settings), buildContentApart()])
  if (statuses.some(status => status !== 0))
    throw new Error('The game could not be built; what is printed above tells why.')

  const hash = await hashOf([programFolder, contentFolder, import.meta.dirname], settings)
  if (existsSync(releaseFolder) && hash === last.hash) return
  console.log('Packing the release ...')
  const started = performance.now()
  // a stopped packing forgets no settings
  await writeFile(stampFile, JSON.stringify({ hash: '', settings } satisfies Stamp))
  await assembleRelease(programFolder, contentFolder, releaseFolder, settings)
  await writeFile(stampFile, JSON.stringify({ hash, settings } satisfies Stamp))
  console.log(`Release packed; ${((performance.now() - started) / 1000).toFixed(1)} s`)
}

/** Files are known by size and date: reading them all would take longer than packing them. */
async function hashOf(folders: string[], settings: object): Promise<string> {
  const hash = createHash('sha1').update(JSON.stringify(settings))
  for (const folder of folders)
    for (const path of await filesBelow(folder)) {
      const { size, mtimeMs } = await stat(join(folder, path))
      hash.update(`${path} ${size} ${mtimeMs}\n`)
    }
  return hash.digest('hex')
}

/** Puts bundled program, packs and loose files together. A release that stands there is replaced as a whole. */
export async function assembleRelease(
  program: string,
  content: string,
  to: string,
  settings: Partial<BuildSettings> = {},
): Promise<void> {
  // always of this name, so that the next build clears away what a stopped one has left
  const fresh = `${to}.new`
  await rm(fresh, { recursive: true, force: true })
  await cp(program, fresh, { recursive: true })
  const loose = await buildPacks(content, fresh, {
    key: settings.PACK_KEY,
    leaveOut: settings.QUENNEL ? ['data/story-schinese.xlsx', 'data/story-english.xlsx'] : [],
  })
  for (const path of loose) {
    await mkdir(dirname(join(fresh, path)), { recursive: true })
    if (isMusic(path))
      await writeFile(join(fresh, path), turnMusicHeader(await readFile(join(content, path))))
    else await copyFile(join(content, path), join(fresh, path))
  }
  await announceFiles(fresh)
  await rm(to, { recursive: true, force: true })
  await rename(fresh, to)
}

/** It changes with each letter that lies in packs, whose indexes know only every few of them, or beside them. */
async function markOfPacks(folder: string, beside: string[]): Promise<string> {
  const hash = createHash('sha1')
  const packs = (await readdir(folder)).filter(isPackOrIndex).sort()
  for (const path of [...packs, ...beside]) hash.update(await readFile(join(folder, path)))
  return hash.digest('hex').slice(0, 8)
}

const isPackOrIndex = (name: string) => /\.(data|index)$/.test(name)

/** Tells browsers what the page will ask for, so that all of it arrives side by side, and fonts are unpacked early. */
async function announceFiles(folder: string): Promise<void> {
  const program = (await readdir(join(folder, 'assets'))).filter(name => /^(main|fflate)-/.test(name))
  const fonts = (await readdir(join(folder, 'fonts'))).filter(name => name.endsWith('.woff2'))
  const beside = (await filesBelow(folder)).filter(isBesidePacks)
  const mark = await markOfPacks(folder, beside)
  const links = [
    `<meta name="packs" content="${mark}" />`,
    ...program.map(name => `<link rel="modulepreload" crossorigin href="./assets/${name}" />`),
    ...fonts.map(name => `<link rel="preload" as="font" crossorigin href="./fonts/${name}" />`),
    ...beside
      .filter(path => path.startsWith('effects/'))
      .map(path => `<link rel="preload" as="fetch" crossorigin href="./${path}?${mark}" />`),
  ]
  const page = join(folder, 'index.html')
  const html = await readFile(page, 'utf8')
  await writeFile(page, html.replace('<title>', `${links.join('\n    ')}\n    <title>`))
}
