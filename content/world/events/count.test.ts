import { switches } from '../switches.ts'
import { CarefulWithButler } from './testing/CarefulWithButler.ts'
import { CarefulWithCount } from './testing/CarefulWithCount.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('the butler', {
  map: 18,
  boss: 33,
  choice: [switches.secondInRoom],
  careful: CarefulWithButler,
  careless: CarelessPlayer,
})

testFights('the count', {
  map: 18,
  boss: 34,
  choice: [switches.secondInRoom, switches.thirdInRoom],
  careful: CarefulWithCount,
  careless: CarelessPlayer,
  fair: [-1, 0, 0.5],
})
