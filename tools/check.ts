/** `npm run check`: types, lint, format, imports and names of files, side by side; one line for each fault. */
import { allLayerFaults } from './lib/layers.ts'
import { capture, commands, projectFolder } from './lib/project.ts'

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

/**
 * Loaded by name, as a wrong one in any of its modules keeps all of them from loading: then the types still tell where
 * it stands.
 */
async function workshop(part: 'scriptFaults' | 'contentFaults'): Promise<Result> {
  try {
    const faultsOf = await import('./lib/contentFaults.ts')
    return { faults: await faultsOf[part]() }
  } catch (error) {
    return { faults: lines((error as Error).message) }
  }
}

const started = performance.now()
const whole = types('tsconfig.json')
const checks: [name: string, result: Promise<Result>][] = [
  ['types', whole],
  ['types without a page', modelTypes(whole)],
  ['scripts on maps', workshop('scriptFaults')],
  ['lint, format, cycles', lint()],
  ['layers', layers()],
  ['names of files, languages, fights, the world', workshop('contentFaults')],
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
