/** `npm run check`: types, lint, format, imports and names of files, side by side; one line for each fault. */
import { buildContent } from '../content/build.ts'
import { checkFights } from '../content/skills/check.ts'
import { skills } from '../content/skills/skills.ts'
import { allLists, checkWorld } from '../content/world/check.ts'
import { contentFolder } from './lib/build.ts'
import { allNameFaults, fightNameFaults } from './lib/fileNames.ts'
import { allLanguageFaults } from './lib/languages.ts'
import { allLayerFaults } from './lib/layers.ts'
import { mapScriptFaults } from './lib/mapScripts.ts'
import { capture, commands, projectFolder } from './lib/project.ts'
import { unwrittenSkills } from './lib/skillNames.ts'

interface Result {
  faults: string[]
  /** Worth a look, but no reason to stop. */
  warnings?: string[]
}

const lines = (output: string) => output.split('\n').filter(line => line.trim() !== '')

async function types(config: string): Promise<Result> {
  const { status, output } = await capture(commands.tsc, ['--pretty', 'false', '-p', config])
  return { faults: status === 0 ? [] : lines(output) }
}

/** The model is part of the whole too; what the whole reports already need not be said twice. */
async function modelTypes(whole: Promise<Result>): Promise<Result> {
  const [all, model] = await Promise.all([whole, types('tsconfig.model.json')])
  return { faults: model.faults.filter(fault => !all.faults.includes(fault)) }
}

async function lint(): Promise<Result> {
  const args = ['check', '--reporter=concise', '--max-diagnostics=none', '--colors=off', '.']
  const { status, output } = await capture(commands.biome, args)
  const found = lines(output)
  const faults = found
    .filter(line => line.startsWith('× '))
    .map(line => line.replace(/(format): Formatter would .*/, '$1: `npm run format` mends it'))
  return {
    faults: status !== 0 && faults.length === 0 ? found : faults,
    warnings: found.filter(line => line.startsWith('! ')),
  }
}

async function layers(): Promise<Result> {
  return { faults: await allLayerFaults(projectFolder, ['src', 'content', 'shell', 'tools', 'tests']) }
}

/** A wrong letter there would only show when somebody plays that very command. */
async function mapScripts(): Promise<Result> {
  return { faults: await mapScriptFaults(allLists()) }
}

/** What a player would otherwise find: names of nothing, arrivals in mid-air, stories that play differently. */
async function content(): Promise<Result> {
  try {
    const { standIns } = await buildContent()
    const names = [...(await allNameFaults(projectFolder, contentFolder)), ...(await fightNameFaults())]
    const languages = await allLanguageFaults(contentFolder)
    const fights = checkFights()
    const unwritten = await unwrittenSkills(projectFolder, new Set(Object.keys(skills)))
    const world = await checkWorld(standIns)
    return {
      faults: [...names, ...languages, ...fights.faults, ...world.faults],
      warnings: [...fights.warnings, ...unwritten, ...world.warnings],
    }
  } catch (error) {
    return { faults: lines((error as Error).message) }
  }
}

const started = performance.now()
const whole = types('tsconfig.json')
const checks: [name: string, result: Promise<Result>][] = [
  ['types', whole],
  ['types without a page', modelTypes(whole)],
  ['scripts on maps', mapScripts()],
  ['lint, format, cycles', lint()],
  ['layers', layers()],
  ['names of files, languages, fights, the world', content()],
]
let count = 0
for (const [name, result] of checks) {
  const { faults, warnings = [] } = await result
  count += faults.length
  console.log(`${faults.length === 0 ? 'ok    ' : 'FAULTS'} ${name}`)
  for (const line of [...faults, ...warnings]) console.log(`  ${line}`)
}
const seconds = ((performance.now() - started) / 1000).toFixed(1)
console.log(count === 0 ? `Nothing to mend; ${seconds} s` : `Faults: ${count}; ${seconds} s`)
process.exitCode = count === 0 ? 0 : 1
