import { $gameMap } from '../../../src/engine/model/game.ts'
import { dizo } from '../../skills/dizo.ts'
import { switches } from '../switches.ts'
import { CarefulWithDizo } from './testing/CarefulWithDizo.ts'
import { testFights } from './testing/fights.ts'
import { CarelessPlayer } from './testing/Player.ts'

const badMood = 27

testFights('Dizo', {
  map: 304,
  boss: 21,
  choice: [switches.secondInRoom],
  skills: dizo,
  careful: CarefulWithDizo,
  careless: CarelessPlayer,
  story: { place: [304, 10, 8], beat: 9, on: [switches.dollBeaten], withZozuz: true },
  nearsEnd() {
    $gameMap.event(badMood)!.battleObject()!.hp = 1
  },
})
