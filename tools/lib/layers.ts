/** Holds what ARCHITECTURE.md says about imports: they run downwards, and what runs in Node never needs a page. */
import { readdir, readFile } from 'node:fs/promises'
import { dirname, join } from 'node:path/posix'

const engineModel = /^src\/engine\/model\//
const engine = /^src\/engine\//
const needsPage = /^src\/(?:(?:main|start)\.ts$|ui\/|engine\/devices\/|(?:.*\/)?view\/)/
const game = /^src\//
const test = /\.test\.ts$/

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

/** Statements that remain at run time; `import type` and `export type` are gone by then. */
const statement = /^(?:import|export)\s+(?!type\s+[\w{*])(?:[^'"`;=()]*?\sfrom\s+)?'(\.[^']+)'/gm

export function importsOf(source: string): { target: string; line: number }[] {
  return Array.from(source.matchAll(statement), match => ({
    target: match[1]!,
    line: source.slice(0, match.index).split('\n').length,
  }))
}

/** One line for each import that runs the wrong way. `file` is the path below the project, with "/". */
export function layerFaults(file: string, source: string): string[] {
  const faults: string[] = []
  for (const { target, line } of importsOf(source)) {
    const imported = join(dirname(file), target)
    const broken = rules.find(rule => rule.from(file) && rule.forbids(imported))
    if (broken) faults.push(`${file}:${line}: imports ${imported}: ${broken.because}`)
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
