import { switches } from '../switches.ts'
import { type Commands, fadeBy, script, setSwitch, transfer, when } from './commands.ts'

/** As if nobody had played. */
export const tidyUp: Commands = [
  switches.gameWon,
  switches.gameLost,
  switches.blocksAtTop,
  switches.blocksFall,
].map(id => setSwitch(id, false))

/** To a game of falling blocks against Zozuz. Both come back to where the story is then. */
export const playBlocks: Commands = [tidyUp, fadeBy('cat'), transfer(326, 8, 19, 'right')]

export const hasToken = '$gamePlayer.actor().joyCoinNum() > 0'

/** The fair stands as soon as the story is over; before that, whoever plays pays nothing. */
export const getTokenBack: Commands = [
  when({ switch1Valid: true, switch1Id: switches.storyOver }, [script('$gamePlayer.actor().addJoyCoin()')]),
]
