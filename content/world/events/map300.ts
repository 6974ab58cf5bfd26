import { switches } from '../switches.ts'
import { type Commands, playSound, repeat, script, setSwitch, wait, when } from './commands.ts'
import { countIn, defeat, games, victory } from './fair.ts'
import { event, map, page } from './records.ts'

const { race: game } = games
const start = { x: 432, y: 672 }
const finish = 10416
/** Whose body touches the line is there. */
const hasArrived = (runner: string) => `${runner}.px + ${runner}.hitOffsetR() >= ${finish}`

/** Steps from a mark on the course to the lightning; between two of them; and how far ahead of a runner it comes down. */
const storm = { warning: 46, pause: 130, ahead: 420 }
/** A whirlwind comes after so many of them, farther ahead. */
const whirl = { every: 3, ahead: 900 }

const runners = '[$gamePlayer, $gameVozi]'
const put = (name: string, x: string) =>
  `{ const one = create('${name}', ${storm.warning}); one.placeAt(${x}, ${start.y}); $gameMap.createCharacter(one) }`

const lightning: Commands = [
  script(`for (const runner of ${runners}) ${put('Game_WarningSignature', `runner.px + ${storm.ahead}`)}`),
  playSound('warning'),
  wait(storm.warning - 2),
  script(
    `for (const mark of $gameMap.dynamicCharacters().filter(body => body._maxTime)) ${put('Game_GenLighting', 'mark.px')}`,
  ),
  playSound('Thunder3'),
  wait(storm.pause),
]

const whirlwind = script(put('Game_Cyclones', `Math.max(...${runners}.map(({ px }) => px)) + ${whirl.ahead}`))

export const race = map({
  name: 'The Race',
  note: '<always_reset><autosaveoff>',
  events: {
    1: event(
      'Three bells',
      [0, 0],
      page({ trigger: 'auto' }, [
        countIn(game, [start.x, start.y], 300001, 'TIP_RACE'),
        wait(2),
        script('$gameVozi.startShortRace()'),
      ]),
      page({ trigger: 'parallel', when: { switches: [game.runs] } }, [
        wait(80),
        repeat([...Array.from({ length: whirl.every }, () => lightning), whirlwind]),
      ]),
      page({ trigger: 'auto', when: { switches: [game.runs, switches.gameWon] } }, victory(game, 300010)),
      page({ trigger: 'auto', when: { switches: [game.runs, switches.gameLost] } }, defeat),
    ),
    2: event(
      'The judge',
      [0, 0],
      page({}),
      page({ trigger: 'parallel', when: { switches: [game.runs] } }, [
        when(
          hasArrived('$gamePlayer'),
          [setSwitch(switches.gameWon, true)],
          [when(hasArrived('$gameVozi'), [setSwitch(switches.gameLost, true)])],
        ),
      ]),
      page({ when: { switches: [switches.gameWon] } }),
      page({ when: { switches: [switches.gameLost] } }),
    ),
  },
})
