import { beginFight, fightPage, firstZozuz, rematchBegins, rematchPage, zozuzShield } from './bosses.ts'
import { range, script } from './commands.ts'
import { event, map, page } from './records.ts'

const zozuz = 2
const over = [script('$gameMap.autoplay()')]

/** The ring, where bosses are tried: `map=401`. The lever begins the fight. */
export const ring = map({
  name: 'The ring',
  note: '<always_reset>',
  events: {
    1: event(
      'Begin',
      [3, 9],
      page({ image: ';lever_off' }, [range({ tips: 'PULL' }), beginFight(zozuz, firstZozuz)]),
      rematchBegins(zozuz, firstZozuz),
    ),
    [zozuz]: event(
      'Zozuz',
      [14, 9],
      page({ image: ';vozi_standing', facing: 'left' }),
      fightPage(firstZozuz, { beaten: over }),
      rematchPage(firstZozuz),
    ),
    6: zozuzShield(zozuz, [14, 9]),
  },
})
