import { fadeMusic, playSound, setOwnSwitch, story, transfer, wait, when } from './commands.ts'
import { event, map, page } from './records.ts'

export const pond = map({
  name: 'Lily Pond',
  note: '<water>',
  music: 'lake',
  background: 'bubbles',
  events: {
    1: event(
      'First dive',
      [0, 0],
      page({ trigger: 'auto' }, [wait(40), story(3001), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    2: event(
      'Up to the yard',
      [24, 0],
      page({ trigger: 'parallel' }, [
        when('$gamePlayer.py < 0', [playSound('Water1'), fadeMusic(1), transfer(9, 7, 9, 'right')]),
      ]),
    ),
  },
})
