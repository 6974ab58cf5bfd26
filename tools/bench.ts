/** `npm run -s bench`: how fast the game is here; one line for each figure. */
import { benchmarks } from './bench/benchmarks.ts'

for (const benchmark of benchmarks)
  for (const { name, value, unit } of await benchmark()) console.log(`${name}: ${value.toFixed(2)} ${unit}`)
