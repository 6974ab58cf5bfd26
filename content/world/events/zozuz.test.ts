import { firstZozuz } from '../../skills/firstZozuz.ts'
import { CarefulWithZozuz } from './testing/CarefulWithZozuz.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Zozuz', {
  map: 401,
  story: { place: [7, 43.5, 9], beat: 3 },
  skills: firstZozuz,
  careful: CarefulWithZozuz,
  careless: CarelessPlayer,
})
