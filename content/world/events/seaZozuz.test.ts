/*
 * Puts the fight against Zozuz under water through the common boss tests, with players who can
 * swim.
 */
import { seaZozuz } from '../../skills/seaZozuz.ts'
import { testFights } from './testing/fights.ts'
import { CarefulSwimmer, CarelessSwimmer } from './testing/underWater.ts'

testFights('Zozuz under water', {
  map: 10,
  story: { place: [10, 4, 7], beat: 4, withZozuz: true },
  skills: seaZozuz,
  careful: CarefulSwimmer,
  careless: CarelessSwimmer,
})
