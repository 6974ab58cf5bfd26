import { buildContent } from '../../content/build.ts'
import { switches } from '../../content/world/switches.ts'
import { $gameMap } from '../../src/engine/model/game.ts'
import { HeadlessGame } from '../play/HeadlessGame.ts'
import { parsePlayScript } from '../play/PlayScript.ts'
import { type Figure, medianTime } from './Benchmark.ts'

const wakeEverybody = () => {
  for (const character of $gameMap.allCharacters()) character._enableHibernate = false
}

/** A step of the whole model on a map as the player finds it, then with nobody asleep: events, people, physics, camera. */
export async function mapStep(): Promise<Figure[]> {
  await buildContent({ report: console.error })
  const game = await HeadlessGame.begin(parsePlayScript('{ "map": 9 }'))
  game.run(`$gameSwitches.set(${switches.eveningBegan}, true)`)
  game.step(2000)
  const timeOfStep = () => medianTime(5000, () => game.step(1))
  const asFound = timeOfStep()
  wakeEverybody()
  return [
    { name: 'map step, the yard', value: asFound, unit: 'ms' },
    { name: 'the yard with everything awake', value: timeOfStep(), unit: 'ms' },
  ]
}
