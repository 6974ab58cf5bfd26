import { testFights } from './testing/fights.ts'
import { CarefulSwimmer, CarelessSwimmer } from './testing/underWater.ts'

testFights('Zozuz under water', {
  map: 10,
  careful: CarefulSwimmer,
  careless: CarelessSwimmer,
  fair: [-1, 0, 0.5],
})
