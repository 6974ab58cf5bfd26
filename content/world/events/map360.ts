import { range, script, setOwnSwitch, wait, when } from './commands.ts'
import { backToSewingRoom, form, remembers, toldAtLast } from './memories.ts'
import { event, map, page } from './records.ts'

const calls = (text: number) => script(`$gamePlayer.requestFloatMessage(${text})`)

export const secondSeam = map({
  name: 'The Second Seam',
  note: '<hideplayerbar><autosaveoff>',
  music: 'suvika',
  events: {
    1: remembers(form.onDunmoth, 360001),
    2: event(
      'Is anybody awake?',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when('$gamePlayer.px < 1050', [calls(360002), wait(90), calls(360003), setOwnSwitch('A', true)]),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    3: event(
      "The tailor's window",
      [2, 5],
      page({}, [range({ tips: 'IN', left: 1, right: 1 }), toldAtLast(360004), backToSewingRoom]),
    ),
  },
})
