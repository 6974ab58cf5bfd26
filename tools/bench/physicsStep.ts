import { type HeapProfiler, Session } from 'node:inspector'
import { $gameMap } from '../../src/engine/model/game.ts'
import type { HeadlessRun } from '../../src/engine/model/headless/HeadlessRun.ts'
import { Game_CharacterDynamicCreate } from '../../src/model/Game_CharacterDynamicCreate.ts'
import type { Game_Terrain } from '../../src/model/Game_Terrain.ts'
import { TerrainType } from '../../src/physics/body/collisionClasses.ts'
import { beginYard, block, join, layGround, plank, polygon } from '../../src/physics/testing/yard.ts'
import { type Figure, medianTime } from './Benchmark.ts'

/** The yard has storeys of five stretches, each with ground for twenty bodies. */
const stretch = 1920
const storey = 1152
const stretchesInStorey = 5
const bodiesInStretch = 20

/** Walks to and fro at its own pace and jumps now and then. */
class Walker extends Game_CharacterDynamicCreate {
  pace = 0
  stepsToJump = 0

  override updateStatem(): void {
    if (this._impact && this._impactDirection === 0) this.pace = -this.pace
    this._vx = this.pace
    if (--this.stepsToJump > 0) return
    this.stepsToJump = 120
    if (this._isGrounding) this._vy = -9
  }
}

/** A crowd in the game is of many classes; each is a new kind of object to the engine that runs the script. */
const kinds = Array.from({ length: 8 }, () => class extends Walker {})

/** A hill, a ramp onto a ledge, and planks above. */
function* groundOf(left: number, floor: number): Iterable<Game_Terrain> {
  yield block(left, floor, left + stretch, floor + 96)
  yield polygon(TerrainType.solid, [left + 200, floor], [left + 500, floor - 150], [left + 800, floor])
  yield polygon(TerrainType.solid, [left + 1200, floor], [left + 1500, floor - 100], [left + 1500, floor])
  yield block(left + 1500, floor - 100, left + 1700, floor)
  for (let i = 0; i < 4; i++)
    yield plank(left + 100 + 450 * i, floor - 300 - 90 * (i % 2), left + 400 + 450 * i)
}

export function prepareYard(bodies: number): HeadlessRun {
  const stretches = Array.from({ length: bodies / bodiesInStretch }, (_, i) => ({
    left: (i % stretchesInStorey) * stretch,
    floor: (Math.floor(i / stretchesInStorey) + 1) * storey - 96,
  }))
  const height = Math.ceil(stretches.length / stretchesInStorey) * storey
  const run = beginYard({ width: (stretchesInStorey * stretch) / 96, height: height / 96 })
  layGround(...stretches.flatMap(({ left, floor }) => [...groundOf(left, floor)]))
  for (let i = 0; i < bodies; i++) {
    const { left, floor } = stretches[Math.floor(i / bodiesInStretch)]!
    const x = left + 60 + ((i % bodiesInStretch) * stretch) / bodiesInStretch
    const walker = join(new kinds[i % kinds.length]!(), x, floor - (i % 3 ? 400 : 200))
    walker.pace = (i % 2 ? 1 : -1) * (2 + (i % 4))
    walker.stepsToJump = i % 120
  }
  return run
}

function timeOfStep(bodies: number): number {
  prepareYard(bodies).steps(600)
  return medianTime(2000, () => $gameMap.updatePhysics())
}

/** All objects that so many steps make, whether or not they have been collected since; in bytes, by sampling. */
function garbageOf(steps: number): number {
  const session = new Session()
  session.connect()
  session.post('HeapProfiler.startSampling', {
    samplingInterval: 512,
    includeObjectsCollectedByMajorGC: true,
    includeObjectsCollectedByMinorGC: true,
  })
  for (let i = 0; i < steps; i++) $gameMap.updatePhysics()
  let bytes = 0
  const count = ({ selfSize, children }: HeapProfiler.SamplingHeapProfileNode) => {
    bytes += selfSize
    children.forEach(count)
  }
  session.post('HeapProfiler.stopSampling', (_, { profile }) => count(profile.head))
  session.disconnect()
  return bytes
}

export function* physicsStep(): Iterable<Figure> {
  for (const bodies of [200, 400, 1000])
    yield { name: `physics step, ${bodies} bodies`, value: timeOfStep(bodies), unit: 'ms' }
  prepareYard(200).steps(2000)
  yield { name: 'garbage of 10000 physics steps, 200 bodies', value: garbageOf(10000) / 1e6, unit: 'MB' }
}
