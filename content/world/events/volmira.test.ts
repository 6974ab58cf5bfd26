import { CarefulWithVolmira } from './testing/CarefulWithVolmira.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Volmira', {
  map: 15,
  careful: CarefulWithVolmira,
  careless: CarelessPlayer,
  fair: [-1, 0, 0.5],
})
