import { castle } from '../../skills/castle.ts'
import type { Skills } from '../../skills/skill.ts'
import { switches } from '../switches.ts'
import { CarefulWithButler } from './testing/CarefulWithButler.ts'
import { CarefulWithCount } from './testing/CarefulWithCount.ts'
import type { Story } from './testing/fight.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

const { butlerBeaten, durodBeaten, secondInRoom, thirdInRoom } = switches
const comesIn = (...beaten: number[]): Story => ({
  place: [18, 5, 9],
  beat: 7,
  on: [durodBeaten, ...beaten],
  withZozuz: true,
})

const skills = (isButlers: boolean): Skills =>
  Object.fromEntries(Object.entries(castle).filter(([name]) => /doll/.test(name) === isButlers))

testFights('the butler', {
  map: 18,
  boss: 33,
  choice: [secondInRoom],
  skills: skills(true),
  careful: CarefulWithButler,
  careless: CarelessPlayer,
  story: comesIn(),
})

testFights('the count', {
  map: 18,
  boss: 34,
  choice: [secondInRoom, thirdInRoom],
  skills: skills(false),
  careful: CarefulWithCount,
  careless: CarelessPlayer,
  story: comesIn(butlerBeaten),
})
