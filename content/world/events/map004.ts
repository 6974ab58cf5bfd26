import { playSound, transfer, when } from './commands.ts'
import { event, map, page } from './records.ts'
import { crate } from './things.ts'

const floats = (place: [number, number]) => event('Crate', place, crate({ skipSmoothfloor: true }))

export const well = map({
  name: 'The Well',
  note: '<noGravity><autosaveoff>',
  music: 'lake',
  events: {
    1: event(
      'Up to the yard',
      [9, 0],
      page({ trigger: 'parallel' }, [
        when('$gamePlayer.py < 0', [playSound('Water1'), transfer(9, 28, 9, 'left')]),
      ]),
    ),
    2: floats([7, 5]),
    3: floats([12, 10]),
    4: floats([8, 14]),
    5: floats([11, 18]),
  },
})
