import { CarefulWithDurod } from './testing/CarefulWithDurod.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Durod', { map: 18, careful: CarefulWithDurod, careless: CarelessPlayer, fair: [-1, 0, 0.5] })
