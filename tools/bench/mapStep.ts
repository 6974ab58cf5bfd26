import { buildContent } from '../../content/build.ts'
import { switches } from '../../content/world/switches.ts'
import { HeadlessGame } from '../play/HeadlessGame.ts'
import { parsePlayScript } from '../play/PlayScript.ts'
import { type Figure, medianTime } from './Benchmark.ts'

/** A step of the whole model on a map as the player finds it: events, people, physics, camera. */
export async function mapStep(): Promise<Figure[]> {
  await buildContent({ report: console.error })
  const game = await HeadlessGame.begin(parsePlayScript('{ "map": 9 }'))
  game.run(`$gameSwitches.set(${switches.eveningBegan}, true)`)
  game.step(2000)
  return [{ name: 'map step, the yard', value: medianTime(5000, () => game.step(1)), unit: 'ms' }]
}
