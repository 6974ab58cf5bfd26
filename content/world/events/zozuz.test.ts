import { CarefulWithZozuz } from './testing/CarefulWithZozuz.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Zozuz', { map: 401, careful: CarefulWithZozuz, careless: CarelessPlayer })
