import type { Benchmark } from './Benchmark.ts'
import { physicsStep } from './physicsStep.ts'

export const benchmarks: Benchmark[] = [physicsStep]
