import { switches } from '../switches.ts'
import { type Boss, besideFight, fightPage, rematchBegins, rematchPage } from './bosses.ts'
import { behaves, numbers, playSound, range, transfer } from './commands.ts'
import { event, map, page } from './records.ts'

const volmira: Boss = {
  behavior: 65,
  template: 109,
  music: 'boss_battle_volmira_p1',
  gate: switches.volmiraFights,
}

const her = 2
const current = 3
const inAir = { skipSmoothfloor: true }

/** One of four that go round the middle of the room. Whoever comes down on one with a blow is thrown up again. */
function cloud(slot: number) {
  const drifts = [behaves(64, 107, inAir), numbers('factorB', [slot, 4, 0.006, 190])]
  return event('Steam', [8, 4], page({}, drifts))
}

export const baths = map({
  name: 'Thunder Baths',
  music: 'black_forest',
  events: {
    1: event(
      'The bill',
      [0, 0],
      page({}),
      besideFight(her, volmira),
      page({ when: { switches: [switches.volmiraBeaten] } }),
      rematchBegins(her, volmira),
    ),
    [her]: event(
      'Volmira',
      [14, 7],
      page({}, [behaves(63, 106)]),
      fightPage(volmira, { helper: current, beaten: [] }),
      page({ when: { switches: [switches.volmiraBeaten] } }),
      rematchPage(volmira, { helper: current, beaten: [] }),
    ),
    [current]: event(
      'Her current',
      [14, 7],
      page({}),
      page({ when: { switches: [switches.volmiraFights] } }, [
        behaves(66, 112, inAir),
        numbers('factorA', her),
      ]),
      page({ when: { switches: [switches.volmiraBeaten] } }),
      page({ when: { switches: [switches.bossRoom] } }, [behaves(66, 112, inAir), numbers('factorA', her)]),
    ),
    4: cloud(0),
    5: cloud(1),
    6: cloud(2),
    7: cloud(3),
    8: event(
      'Door to the stairs',
      [2, 7],
      page({}, [range({ tips: 'OUT' }), playSound('aopen3'), transfer(14, 17, 5, 'left')]),
      page({ when: { switches: [switches.volmiraFights] } }),
      page({ when: { switches: [switches.bossRoom] } }),
    ),
  },
})
