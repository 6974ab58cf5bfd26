import { remember, setOwnSwitch, story, wait } from './commands.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import { lesson, travelStone } from './things.ts'

export const pond = map({
  name: 'Lily Pond',
  note: `<water>${overlays.shafts}${overlays.bubbles}`,
  music: 'lake',
  background: 'bubbles',
  events: {
    1: event(
      'First dive',
      [0, 0],
      page({ trigger: 'auto' }, [wait(40), story(3001), remember('cg3'), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    3: travelStone([21, 9], 3002),
    2: event('How to swim', [24, 5], ...lesson('TIP_SWIM', 8)),
  },
})
