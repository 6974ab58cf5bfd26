/*
 * Gathers all benchmarks for the tool, which runs them one after another in the order of this
 * list.
 */
import type { Benchmark } from './Benchmark.ts'
import { crowdedPlaces } from './crowdedPlaces.ts'
import { drawnFrame } from './drawnFrame.ts'
import { fightStep } from './fightStep.ts'
import { loadedMap } from './loadedMap.ts'
import { mapStep } from './mapStep.ts'
import { memory } from './memory.ts'
import { packReader } from './packReader.ts'
import { physicsStep } from './physicsStep.ts'
import { places } from './places.ts'
import { releaseSize } from './releaseSize.ts'
import { saveLargeMap } from './saveLargeMap.ts'
import { startUp } from './startUp.ts'
import { weakMachine } from './weakMachine.ts'
import { wholeTests } from './wholeTests.ts'

/**
 * The name of each function is also its argument on the command line: `memory` is run by `npm run
 * -s bench -- memory`, so renaming a function changes what has to be typed.
 */
export const benchmarks: Benchmark[] = [
  mapStep,
  physicsStep,
  fightStep,
  loadedMap,
  drawnFrame,
  places,
  crowdedPlaces,
  weakMachine,
  saveLargeMap,
  packReader,
  releaseSize,
  startUp,
  memory,
  wholeTests,
]
