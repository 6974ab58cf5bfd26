/** Finds names of pictures, sounds, texts and other files that the workshop doesn't have. */
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { readTables } from '../../content/world/texts/workbook.ts'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { fightResources } from '../../src/startup/preload/fightResources.ts'
import { type Loaders, PreloadManager } from '../../src/startup/preload/PreloadManager.ts'
import { pathOf, type Resource } from '../../src/startup/preload/resources.ts'

/** How code asks for files by a plain name, and where such a file may lie. */
const namesInCode: [call: RegExp, places: string[]][] = [
  [/\bloadUI\('([^']+)'/g, ['img/ui/*.png']],
  [/\bloadArtwork\('([^']+)'/g, ['img/artwork/*.png']],
  [/\bloadOverlay\('([^']+)'/g, ['img/overlays/*.png']],
  [/\bsystemPicture\('([^']+)'/g, ['img/system/*.png']],
  [/\bscreenPicture\('([^']+)'/g, ['img/pictures/*.png']],
  [/\bcharacterPicture\('([^']+)'/g, ['img/characters/*.png']],
  // in tables too, the pictures of figures begin with a semicolon, and those of the gallery with "cg"
  [/'(;\w+)'/g, ['img/characters/*.png']],
  [/\bpicture\('(cg\d+)'/g, ['img/pictures/*.png']],
  [/\bplay\w*Se\('([^']+)'/g, ['audio/se/*.ogg']],
  [/\bname: '([^']+)', volume:/g, ['se', 'bgm', 'bgs', 'me'].map(folder => `audio/${folder}/*.ogg`)],
]

/** Lists of what is there, not of what is asked for. */
const isIndex = /^(pictures|resources)\.json$/

export function faultsInCode(file: string, source: string, present: ReadonlySet<string>): string[] {
  const faults: string[] = []
  for (const [call, places] of namesInCode)
    for (const match of source.matchAll(call)) {
      const paths = places.map(place => place.replace('*', match[1]!))
      if (paths.some(path => present.has(path))) continue
      faults.push(`${file}:${lineAt(source, match.index)}: nobody makes ${paths.join(' or ')}`)
    }
  return faults
}

/** Keys that are put together from parts only show when the game asks for them. */
export function textFaultsInCode(file: string, source: string, keys: ReadonlySet<string>): string[] {
  return Array.from(source.matchAll(/\bSTATIC_TEXT_\w+\b(?!\$)/g))
    .filter(([key]) => !keys.has(key))
    .map(({ 0: key, index }) => `${file}:${lineAt(source, index)}: ui.tsv has no text "${key}"`)
}

const lineAt = (source: string, index: number) => source.slice(0, index).split('\n').length

/** One line for each name without a file or text, in the built content as well as in the code. */
export async function allNameFaults(project: string, content: string): Promise<string[]> {
  DataManager.setReader(path => readFile(join(content, path)))
  const present = new Set((await DataManager.readJson('data/resources.json')) as string[])
  const faults = await faultsInData(content, present)
  const tables = readTables()
  const texts = new Set(['ui', 'legal'].flatMap(name => tables.get(name)!.map(row => row.text('key'))))
  for (const name of await readdir(join(project, 'src'), { recursive: true }))
    if (name.endsWith('.ts') && !name.endsWith('.test.ts')) {
      const file = join('src', name)
      const source = await readFile(join(project, file), 'utf8')
      faults.push(...faultsInCode(file, source, present), ...textFaultsInCode(file, source, texts))
    }
  return faults
}

/** What templates, skills and bullets name. Call it when the game's tables have been read. */
export async function fightNameFaults(): Promise<string[]> {
  const present = new Set((await DataManager.readJson('data/resources.json')) as string[])
  const faults = new Map<string, string>()
  for (const [owner, resources] of fightResources())
    for (const path of resources.filter(({ src }) => src).map(pathOf))
      if (!present.has(path) && !faults.has(path)) faults.set(path, `${owner}: nobody makes ${path}`)
  return [...faults.values()]
}

/** Goes through the game's own list of what to load, without loading it. */
async function faultsInData(content: string, present: ReadonlySet<string>): Promise<string[]> {
  const missing: Resource[] = []
  const note = (resource: Resource) => {
    if (!present.has(pathOf(resource))) missing.push(resource)
  }
  const loaders: Loaders = { img: note, audio: note, '#font': note, '#live2d': note, '#effect': note }
  await PreloadManager.start(loaders)
  if (missing.length === 0) return []

  const files = (await readdir(join(content, 'data'))).filter(
    name => /\.(json|tmx)$/.test(name) && !isIndex.test(name),
  )
  const texts = await Promise.all(files.map(name => readFile(join(content, 'data', name), 'utf8')))
  return missing.map(resource => {
    // of numbered pictures only the stem is written down
    const stem = resource.src.replace(/\d+$/, '')
    const namedIn = files.filter((_, i) => texts[i]!.includes(stem))
    return `${namedIn.join(', ') || 'a workbook'}: nobody makes ${pathOf(resource)}`
  })
}
