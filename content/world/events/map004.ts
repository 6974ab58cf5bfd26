import {
  behaves,
  drawnShape,
  fixed,
  hurts,
  inAir,
  moved,
  numbers,
  remember,
  setOwnSwitch,
  when,
} from './commands.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import { alone, chest, coinHeap, crate, lesson } from './things.ts'

const floats = (place: [number, number]) => event('Crate', place, crate(inAir))

const bucket = (x: number, y: number) =>
  alone('Floating bucket', x, y, [behaves(102, 602, inAir), numbers('factorB', [24, 0.4])])

const lionsHead = 20
/** Blows towards the way on, slower than she runs. */
const wind = { speed: 3, effect: 441, shape: 1 }

/** Comes slowly, from where she can see it. */
const yawn = (x: number, y: number) => alone('Yawn', x, y, [behaves(115, 615, inAir), hurts(9)])

/** Bristles a good while after she has come near. */
const bristlingBall = (x: number, y: number) => alone('Bristling ball', x, y, [behaves(148, 648, inAir)])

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
    4: floats([8, 18]),
    6: event('How to sink', [10, 7], ...lesson('TIP_SINK', 3)),
    8: event('Chest on the ledge', [6, 10], ...chest({ type: 'ornaments', idx: 20 }, [48, 0])),
    7: event('How to rise', [10, 20], ...lesson('TIP_RISE', 6)),
    9: bucket(5, 6),
    10: bucket(6, 6),
    11: bucket(7, 6),
    12: bucket(13, 7),
    13: bucket(14, 7),
    14: alone('Round stone', 12, 10, [behaves(142, 642, fixed)]),
    [lionsHead]: alone("Lion's head", 6, 15, [
      behaves(101, 170, { ...inAir, facing: 'right' }),
      moved(48, -66),
    ]),
    21: alone('Wind', 9, 15, [
      behaves(100, 169, { ...inAir, facing: 'right' }),
      numbers('factorA', lionsHead),
      numbers('factorB', [wind.speed, wind.effect]),
      drawnShape(wind.shape),
    ]),
    22: yawn(4, 18),
    23: yawn(15, 18),
    24: bristlingBall(6, 19),
    25: bristlingBall(13, 17),
    26: event('Coin heap behind the lion', [5, 15], coinHeap()),
  },
})
