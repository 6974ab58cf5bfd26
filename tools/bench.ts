/** `npm run -s bench`: how fast the game is here; one line for each figure. */
import { benchmarks } from './bench/benchmarks.ts'

/** Two figures tell enough, however small the value. */
const shown = (value: number) => value.toFixed(value < 0.1 ? 3 : 2)

for (const benchmark of benchmarks)
  for (const { name, value, unit } of await benchmark()) console.log(`${name}: ${shown(value)} ${unit}`)
