/** Holds what ARCHITECTURE.md says about imports: they run downwards, and what runs in Node never needs a page. */
import { readdir, readFile } from 'node:fs/promises'
import { dirname, join } from 'node:path/posix'

const engineModel = /^src\/engine\/model\//
const engine = /^src\/engine\//
const needsPage = /^src\/(?:(?:main|start)\.ts$|ui\/|engine\/devices\/|(?:.*\/)?view\/)/
const game = /^src\//
const test = /\.test\.ts$|\/testing\//

interface Rule {
  from(file: string): boolean
  forbids(file: string): boolean
  because: string
}

const rules: Rule[] = [
  {
    from: file => engineModel.test(file) && !test.test(file),
    forbids: file => !engineModel.test(file),
    because: 'the engine model stands at the bottom and imports only itself',
  },
  {
    from: file => engine.test(file) && !test.test(file),
    forbids: file => !engine.test(file),
    because: 'the engine imports nothing from above it; it leaves a hook, or asks the class registry',
  },
  {
    from: file => !needsPage.test(file) && !file.startsWith('tests/'),
    forbids: file => needsPage.test(file),
    because: 'what runs in Node imports nothing that needs a page',
  },
  {
    from: file => game.test(file) && !test.test(file),
    forbids: file => !game.test(file),
    because: 'the game imports nothing from the workshop around it',
  },
]

/** From the bottom up. "x/view" is what draws in `src/x/`, in whichever folder there. */
const rooms = [
  'engine',
  'core',
  'physics',
  'persist',
  'visuals',
  'combatdata',
  'statem',
  'spawned',
  'companion/weapons',
  'map',
  'behaviors',
  'companion',
  'persist/migration',
  'startup',
  'model',
  'engine/devices',
  'engine/view',
  'core/view',
  'persist/view',
  'visuals/view',
  'physics/view',
  'startup/view',
  'view',
  'ui',
  'startup/workbench',
]

/** What is made in a room below its own, and why it must be. */
const madeBelow = new Map([
  [
    'src/model/Game_Terrain.ts',
    'the ground of a map consists of finished bodies, as saves and scripts know them',
  ],
])

function roomOf(file: string): string | undefined {
  const [, folder, rest] = /^src\/(\w+)\/(.*)/.exec(file) ?? []
  const room = rest && /(?:^|\/)view\//.test(rest) ? `${folder}/view` : folder
  const own = rooms.find(name => name.includes('/') && file.startsWith(`src/${name}/`))
  return own ?? room
}

/** A shared class grows in layers through all rooms, so what a class extends may stand anywhere. */
function runsUpwards(file: string, { target, names }: Import, source: string): boolean {
  const from = roomOf(file)
  const to = roomOf(target)
  if (!from || !to || rooms.indexOf(from) >= rooms.indexOf(to) || madeBelow.has(target)) return false
  return names.length === 0 || !names.every(name => new RegExp(`extends ${name}\\b`).test(source))
}

interface Import {
  target: string
  names: string[]
  line: number
}

/** Statements that remain at run time; `import type` and `export type` are gone by then. */
const statement = /^(?:import|export)\s+(?!type\s+[\w{*])(?:([^'"`;=()]*?)\sfrom\s+)?'(\.[^']+)'/gm

export function importsOf(source: string): Import[] {
  return Array.from(source.matchAll(statement), match => ({
    target: match[2]!,
    names: (match[1] ?? '').replace(/\btype \w+/g, '').match(/\w+/g) ?? [],
    line: source.slice(0, match.index).split('\n').length,
  }))
}

/** One line for each import that runs the wrong way. `file` is the path below the project, with "/". */
export function layerFaults(file: string, source: string): string[] {
  const faults: string[] = []
  for (const { target, names, line } of importsOf(source)) {
    const imported = join(dirname(file), target)
    const broken = rules.find(rule => rule.from(file) && rule.forbids(imported))
    const fault = `${file}:${line}: imports ${imported}`
    if (broken) faults.push(`${fault}: ${broken.because}`)
    else if (!test.test(file) && runsUpwards(file, { target: imported, names, line }, source))
      faults.push(`${fault}: ${roomOf(imported)} stands above ${roomOf(file)} in the order of the rooms`)
  }
  return faults
}

export async function allLayerFaults(project: string, folders: string[]): Promise<string[]> {
  const faults: string[] = []
  for (const folder of folders) {
    const entries = await readdir(join(project, folder), { recursive: true }).catch(() => [])
    const files = entries
      .map(name => join(folder, name.replaceAll('\\', '/')))
      .filter(name => name.endsWith('.ts'))
    const found = files.map(async file => layerFaults(file, await readFile(join(project, file), 'utf8')))
    faults.push(...(await Promise.all(found)).flat())
  }
  return faults
}
