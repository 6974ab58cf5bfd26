import { closingWords, range, story } from './commands.ts'
import { form, remembers, toldAtLast, wayOut } from './memories.ts'
import { event, map, page } from './records.ts'

export const firstSeam = map({
  name: 'The First Seam',
  note: '<hideplayerbar><autosaveoff>',
  music: 'suvika',
  events: {
    1: remembers(form.yuro, 359001),
    2: event('Wardrobe', [13, 11], page({}, [range({ tips: 'READ' }), story(359002)])),
    3: event('Clock', [9, 11], page({}, [range({ tips: 'READ' }), story(359003)])),
    4: event(
      'Dode, asleep',
      [4, 11],
      page({ image: ';dode_doze' }, [
        range({ tips: 'TALK' }),
        toldAtLast(359004, [story(359005)], closingWords(359006)),
      ]),
    ),
    ...wayOut([1, 11]),
  },
})
