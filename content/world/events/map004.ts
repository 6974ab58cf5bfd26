import { remember, setOwnSwitch, when } from './commands.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import { chest, crate, lesson } from './things.ts'

const floats = (place: [number, number]) => event('Crate', place, crate({ skipSmoothfloor: true }))

export const well = map({
  name: 'The Well',
  note: `<noGravity><autosaveoff>${overlays.dust}`,
  music: 'cave',
  events: {
    1: event(
      'To remember',
      [0, 0],
      page({ trigger: 'auto' }, [remember('cg41'), setOwnSwitch('A', true)]),
      page({ trigger: 'parallel', when: { ownSwitch: 'A' } }, [
        when('$gamePlayer.py > 1800', [remember('cg42'), setOwnSwitch('B', true)]),
      ]),
      page({ when: { ownSwitch: 'B' } }),
    ),
    2: floats([7, 5]),
    3: floats([12, 10]),
    4: floats([8, 14]),
    5: floats([11, 18]),
    6: event('How to sink', [10, 7], ...lesson('TIP_SINK', 3)),
    8: event('Chest on the ledge', [6, 10], ...chest({ type: 'ornaments', idx: 20 }, [48, 0])),
    7: event('How to rise', [10, 20], ...lesson('TIP_RISE', 6)),
  },
})
