/** `npm run -s bench`: how fast the game is here, a line for each figure; `npm run -s bench -- memory`: only those. */
import { benchmarks } from './bench/benchmarks.ts'
import { runTool } from './play/runTool.ts'

/** Two figures tell enough, however small the value. */
const shown = (value: number) => value.toFixed(value < 0.1 ? 3 : 2)

await runTool(async names => {
  const known = benchmarks.map(({ name }) => name)
  const unknown = names.find(name => !known.includes(name))
  if (unknown) throw new Error(`There is no "${unknown}": npm run bench -- ${known.join(' ')}`)
  for (const benchmark of benchmarks)
    if (names.length === 0 || names.includes(benchmark.name))
      for (const { name, value, unit } of await benchmark()) console.log(`${name}: ${shown(value)} ${unit}`)
})
