import { switches } from '../switches.ts'
import {
  type Commands,
  movePicture,
  picture,
  playSound,
  script,
  setOwnSwitch,
  setSwitch,
  wait,
  when,
} from './commands.ts'
import { countIn, defeat, games, scoreBells, victory } from './fair.ts'
import { event, map, page } from './records.ts'

const { ball: game } = games
const places = { zozuz: 1440, sand: 768, serve: [1400, 200] }

/** Over the middle of Zozuz's half, whoever has won the last one. */
const serve: Commands = [
  playSound('Jump2'),
  script(
    `const ball = create('Game_VolleyBall'); ball.initPosition(${places.serve}); $gameMap.createCharacter(ball)`,
  ),
]

/** A bell for whoever has the point; the second is the last. */
const scored = (own: 'B' | 'C', bell: number, x: number, outcome: number, end: Commands): Commands => [
  picture(bell, 'count_bell', x, 150, 0, 70),
  movePicture(bell, { opacity: 255 }, 20),
  playSound('bell', { pitch: own === 'B' ? 120 : 90 }),
  wait(60),
  when({ selfSwitchValid: true, selfSwitchCh: own }, end, [
    setOwnSwitch(own, true),
    setSwitch(outcome, false),
    script('$gameMap.dynamicCharacters().forEach(body => body.winner && body.requestRemove())'),
    wait(40),
    serve,
  ]),
]

export const beach = map({
  name: 'The Beach',
  note: '<always_reset><autosaveoff>',
  background: 'wind',
  events: {
    1: event(
      'Volleyball',
      [0, 0],
      page({ trigger: 'auto' }, [
        // the whole court, on any screen
        script('$gameMap.setScale($gameMap.screenTileX() / $gameMap.width())'),
        countIn(game, [places.zozuz, places.sand], 299001, 'TIP_VOLLEY'),
        wait(2),
        script('$gameVozi.startVolleyBall()'),
        serve,
      ]),
      page({ when: { switches: [game.runs] } }),
      page(
        { trigger: 'auto', when: { switches: [game.runs, switches.gameWon] } },
        scored('B', scoreBells.tobrel, 460, switches.gameWon, victory(game, 299010)),
      ),
      page(
        { trigger: 'auto', when: { switches: [game.runs, switches.gameLost] } },
        scored('C', scoreBells.zozuz, 740, switches.gameLost, defeat),
      ),
    ),
  },
})
