import { CarefulWithDoll } from './testing/CarefulWithDoll.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('The tape-measure doll', {
  map: 304,
  careful: CarefulWithDoll,
  careless: CarelessPlayer,
  fair: [-1, 0, 0.5],
})
