/*
 * Times a step of a made-up map full of crates, saves and loads that game, and times it again in
 * the same way, so that the two figures can be compared.
 */
import { behaves } from '../../content/world/events/commands.ts'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../src/model/testing/madeUpGame.ts'
import { block, layGround } from '../../src/physics/testing/yard.ts'
import { type Figure, medianTime } from './Benchmark.ts'

const crates = 200
const columns = 50

/** A loaded game is as quick as a new one. */
export async function loadedMap(): Promise<Figure[]> {
  // Crate 57 is in column 7 of row 1, which gives x 15 and y 8. The 200 crates fill four rows, at
  // y 4, 8, 12 and 16.
  const events = Array.from({ length: crates }, (_, i) => ({
    x: 1 + 2 * (i % columns),
    y: 4 + 4 * Math.floor(i / columns),
    pages: [page([behaves(103, 144)])],
  }))
  const run = beginMadeUpGame([madeUpMap(events, { width: 2 * columns, height: 20 })])
  const timeOfStep = () => {
    // One floor lies beneath each row of crates. It is laid anew for each timing, before and after
    // the load.
    layGround(...[5, 9, 13, 17].map(row => block(0, row * 96, columns * 192, row * 96 + 40)))
    run.steps(600)
    return medianTime(2000, () => run.step())
  }
  const before = timeOfStep()
  await DataManager.saveGame(1)
  await DataManager.loadGame(1)
  const after = timeOfStep()
  return [
    { name: `map step, ${crates} crates`, value: before, unit: 'ms' },
    { name: 'the same after a load', value: after, unit: 'ms' },
  ]
}
