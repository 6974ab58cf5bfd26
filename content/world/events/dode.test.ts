import { dode } from '../../skills/dode.ts'
import { CarefulWithDode } from './testing/CarefulWithDode.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

testFights('Dode', {
  map: 348,
  skills: dode,
  careful: CarefulWithDode,
  careless: CarelessPlayer,
  story: { place: [348, 4, 11], beat: 10, comesNear: true },
})
