import { range, story } from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { form, remembers, toldAtLast, wayOut } from './memories.ts'
import { event, map, page } from './records.ts'
import { alone } from './things.ts'

export const tea = map({
  name: 'Tea',
  note: '<hideplayerbar><autosaveoff>',
  music: 'suvika',
  events: {
    1: remembers(form.cat, 353001),
    2: alone('Suvika pours', 13, 4, bosses.suvikaLooksOn),
    3: event('Tea table', [11, 4], page({}, [range({ tips: 'TALK' }), toldAtLast(353002, [story(353003)])])),
    ...wayOut([17, 4]),
  },
})
