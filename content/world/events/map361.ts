import { switches } from '../switches.ts'
import { closingWords, depth, moved, numbers, setOwnSwitch, story, wait, when } from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { backToBedside, backToSewingRoom, becomes, form, isOpen, toldAtLast, wayOut } from './memories.ts'
import { event, map, page } from './records.ts'

const { rabbitMayBeFreed, rabbitIsFree } = switches

const rabbit: [number, number] = [9, 6]
/** They come down from above: to its paws, and to its ears. In pixels from its feet. */
const chains = [
  [-186, -130],
  [186, -130],
  [-74, -470],
  [30, -450],
] as const
const firstChain = 11
/** So large is it that it would hide whoever strikes it. */
const behindHer = { rabbit: depth(2.5), chains: depth(2.2) }

export const thirdSeam = map({
  name: 'The Third Seam',
  note: '<hideplayerbar><autosaveoff>',
  music: 'suvika',
  events: {
    1: event(
      'She remembers',
      [0, 0],
      page({ trigger: 'auto' }, [becomes(form.withRabbit), story(361001), setOwnSwitch('A', true)]),
      page({ trigger: 'parallel', when: { ownSwitch: 'A' } }, [
        when(`$gamePlayer.px < 1560 && !${isOpen}`, [setOwnSwitch('D', true)]),
      ]),
      // she stays while they talk
      page({ trigger: 'auto', when: { ownSwitch: 'D' } }, [
        toldAtLast(361003, [], closingWords(361004)),
        setOwnSwitch('D', false),
      ]),
      // she has come as herself, and may strike
      page({ trigger: 'auto', when: { switches: [rabbitMayBeFreed] } }, [
        wait(50),
        story(361010),
        setOwnSwitch('B', true),
      ]),
      page({ when: { switches: [rabbitMayBeFreed], ownSwitch: 'B' } }),
      page({ trigger: 'auto', when: { switches: [rabbitIsFree] } }, [
        wait(60),
        toldAtLast(361011),
        setOwnSwitch('C', true),
      ]),
      page({ when: { switches: [rabbitIsFree], ownSwitch: 'C' } }),
    ),
    2: event(
      'Suvika looks on',
      [14, 6],
      page({}, [bosses.suvikaLooksOn]),
      page({ when: { switches: [rabbitMayBeFreed] } }),
    ),
    3: event(
      'The rabbit in four chains',
      rabbit,
      page({}, [
        bosses.giantRabbit,
        behindHer.rabbit,
        numbers(
          'factorB',
          chains.map((_, i) => firstChain + i),
        ),
      ]),
      // as he stands at her bed afterwards
      page({ image: ';rabbit_doll2', when: { switches: [rabbitIsFree] } }, [behindHer.rabbit]),
    ),
    ...Object.fromEntries(
      chains.map(([x, y], i) => [
        firstChain + i,
        event('A chain', rabbit, page({}, [moved(x, y), bosses.rabbitChain, behindHer.chains])),
      ]),
    ),
    ...wayOut(
      [12, 6],
      [when(`$gameSwitches.value(${switches.witchFights})`, backToBedside, backToSewingRoom)],
    ),
  },
})
