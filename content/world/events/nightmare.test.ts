import { switches } from '../switches.ts'
import { CarefulWithNightmare } from './testing/CarefulWithNightmare.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('A bad dream of Zozuz', {
  ...{ map: 20, boss: 21, choice: [switches.secondInRoom] },
  ...{ careful: CarefulWithNightmare, careless: CarelessPlayer },
})
