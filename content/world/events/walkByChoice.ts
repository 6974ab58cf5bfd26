import { switches } from '../switches.ts'
import { erase, script, setSwitch, story, transfer } from './commands.ts'
import { commonEvent, event, page } from './records.ts'

const walk = (name: string, x: number, eventId: number) =>
  commonEvent(name, [transfer(9, x, 9, 'right'), script(`$gameMap.event(${eventId}).start()`)])

/**
 * As long as Tobrel can't walk by herself, she is asked where to go: each answer calls one of the common events 310 to
 * 314. Goes, with them and the story 9090, on the day she takes her first step.
 */
export const walkByChoice = event(
  'Where to?',
  [0, 1],
  page({}),
  page({ trigger: 'auto', when: { switches: [switches.eveningBegan] } }, [story(9090)]),
  page({ when: { switches: [switches.staysHere] } }),
)

/** The same in the pond, but only once a dive. */
export const swimByChoice = event('Up again?', [0, 1], page({ trigger: 'auto' }, [story(9100), erase()]))

/** Common events by number. */
export const walks = {
  310: walk('To Granny Brine', 9, 2),
  311: walk('To the gatepost', 37, 3),
  312: walk('To the lever', 32, 4),
  313: walk('To the water hole', 6, 5),
  315: commonEvent('Up from the pond', [script('$gameMap.event(2).start()')]),
  314: commonEvent('Stays here', [setSwitch(switches.staysHere, true)]),
}
