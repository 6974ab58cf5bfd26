export interface Figure {
  name: string
  value: number
  unit: string
}

/** Measures one subsystem. To add one, write a file beside this and name it in `benchmarks.ts`. */
export type Benchmark = () => Iterable<Figure> | Promise<Iterable<Figure>>

/** The middle one of many runs, in milliseconds: it says what a step takes while nothing else disturbs it. */
export function medianTime(runs: number, run: () => void): number {
  const times = Float64Array.from({ length: runs }, () => {
    const start = performance.now()
    run()
    return performance.now() - start
  }).sort()
  return times[runs >> 1]!
}
