import {
  inAir,
  moved,
  numbers,
  pageHint,
  range,
  script,
  setOwnSwitch,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import { mole, yawn } from './kinds/enemies.ts'
import { placed } from './kinds/kind.ts'
import * as parts from './kinds/parts.ts'
import { coinHeap, crackedWall, crate, gasVent, pot, smokingBoard, stoneSpike } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  alone,
  behindPeople,
  chest,
  companionCatchesUp,
  hiddenCoins,
  lesson,
  lightAt,
  neighbour,
  saveBell,
  scene,
  tile,
  travelStone,
  wallOfHollow,
} from './things.ts'

const seesaw = { left: 4, right: 5 }
const cart = { body: 8, wheels: [9, 10, 11, 12, 13], lever: 14 }
/** Its lever has been struck. */
const cartDrives = `this.findEventById(${cart.lever}).statemBehavior().switchOn !== 1`
/** Back from below, it would lie on the heads of those who stand in its place, and go where they go: it slips down past them. */
const roomBelowCart = `
  const body = this.findEventById(${cart.body})
  const isBelow = who => who.py > body.py + 20 && Math.abs(who.px - body.px) < 170
  if (!(${cartDrives}) && [$gamePlayer, $gameVozi].some(isBelow)) body.requestTemporaryPhysicsFlag1()
  else body.cancelTemporaryPhysicsFlag1()`
/** In somebody the cart carries nobody. Zozuz, told to wait just there or left below as Tobrel jumps, hops onto it. */
const hopOntoCart = `
  const body = this.findEventById(${cart.body})
  const isAt = who => Math.abs(who.px - body.px) < 170
  const isInIt = who => who.py === body.py && isAt(who)
  const stays = $gameVozi._isStopAI || ($gamePlayer.py < body.py && isAt($gamePlayer))
  const stands = !$gameVozi.isRemove() && $gameVozi.isGrounding()
  if (stays && stands && !(${cartDrives}) && isInIt($gameVozi) && !isInIt($gamePlayer)) $gameVozi._vy = -14`
const ball = { self: 15, rope: 16 }
const belt = { self: 17, pieces: [18, 19, 20], switch: 23 }
const trap = { plate: 27, spike: 28 }
/** Under the ceiling there is no room to tread on the plate. */
const shelf = -112
const balls = { source: 31, end: 32 }
const hollowWall = 60
/** Zozuz stands in a ball's way, or has sent off the cart without Tobrel: then it is time to have her wait. */
const isBallHeldUp = `$gameMap.dynamicCharacters().some(ball => ball.characterName() === ';big_iron_ball' && ball.impactObject() === $gameVozi)`
const cartAt = `this.findEventById(${cart.body}).px`
const isCartGone = `${cartDrives} && ${cartAt} < ${28.5 * tile} && ${cartAt} - $gamePlayer.px > 250 && $gamePlayer.px > ${17 * tile}`
/** Whoever only sees it leave, after a bomb of Zozuz's, still has to be told about the lever. */
const ridesCart = `${cartDrives} && Math.abs(${cartAt} - $gamePlayer.px) < 170 && $gamePlayer.py < this.findEventById(${cart.body}).py`
const cannon = { barrel: 40, base: 41 }
/** Past the tall spike: she knows by now what the plate does. */
const isAtCannon = `$gamePlayer.px > ${47 * tile} && $gamePlayer.py > ${8 * tile}`

const [bell, rest] = saveBell([8, 9])

const board = (x: number) => alone('Smoking board', x, 4, [smokingBoard, moved(0, 32)])
const spike = (x: number, y: number) =>
  alone('Stone spike', x, y, [stoneSpike, numbers('factorA', 150), moved(0, -4)])

/** Lanterns dream, each in its own time. */
const lantern = (x: number, y: number, radius = 290) =>
  lightAt('Lantern', x, y, { radius, cycle: 130 + ((x * 37 + y * 11) % 90), swing: 18 })
/** Where they hang and grow, in tiles. */
const lanterns: [x: number, y: number, radius?: number][] = [
  [13, 7.6],
  [22, 7.4],
  [23.3, 8],
  [31.6, 8.4],
  [39.8, 7.4, 250],
  [45, 7.4],
  [29, 2.6],
  [36, 2.6],
  [48.6, 3.4, 320],
  [47, 4.2, 220],
  [3, 3, 260],
  [15, 2.6],
  [20.8, 4.4, 240],
  [48.4, 8, 260],
  [56.5, 3.6, 330],
  [6.9, 9.5, 320],
  [1, 9, 240],
]

/** Zozuz has something to say to the dark. */
const hasCompany = '!$gameVozi.isRemove() && $gamePlayer.px > 400 && $gamePlayer.isGrounding()'

const toMarigold = transfer(13, 3, 7, 'right')

export const mine = map({
  name: 'Lantern Mine',
  note: `<faketerrainhibernate><characterAmbientColor:#f2e6f6><ambient_light type:lower,r:0.38,g:0.32,b:0.5>${overlays.dust}`,
  music: 'cave',
  background: 'drip',
  events: {
    1: travelStone([5, 9], 11002),
    2: bell,
    3: rest,

    61: event('In the dark', [0, 0], ...scene(hasCompany, [story(11001)])),
    62: event('Sign', [1, 9], page({}, [moved(48), range({ tips: 'READ' }), story(11012)])),
    63: event('Shifts', [18, 8], page({}, [range({ tips: 'READ' }), story(11011)])),
    64: event('The Author', [48, 6], ...neighbour(';author', 11020, { facing: 'left' })),
    65: event('How to drive', [27, 8], ...lesson('TIP_CART', 1.5, { deed: ridesCart })),

    68: event(
      'How to have Zozuz wait',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when(
          `!$gameVozi.isRemove() && !$gameVozi._isStopAI && (${isBallHeldUp} || ${isCartGone})`,
          [script('$gameVozi.requestAIControlGuide()'), wait(240)],
          [script('$gameVozi.clearFloatingGuide()'), wait(20)],
        ),
      ]),
    ),

    // the lower way
    67: event(
      'Room below the cart',
      [0, 0],
      page({ trigger: 'parallel' }, [script(roomBelowCart), script(hopOntoCart)]),
    ),
    33: spike(19, 6),
    [seesaw.left]: event(
      'Seesaw',
      [11, 9],
      page({}, [parts.seesaw, numbers('factorA', seesaw.right), moved(24, 26)]),
    ),
    [seesaw.right]: alone('Seesaw', 15, 9, [parts.seesaw, moved(-24, 26)]),
    6: alone('Mole', 22, 8, mole),
    7: alone('Vent', 25, 9, [gasVent, numbers('factorB', [80, 22, 0])]),
    [cart.body]: event(
      'Cart',
      [27, 9],
      page({}, [
        placed(parts.mineCart, { facing: 'right' }),
        numbers('factorB', [...cart.wheels, cart.lever]),
        behindPeople,
      ]),
    ),
    ...Object.fromEntries(
      cart.wheels.map((id, i) => [
        id,
        event('Wheel', [27, 9], page({ image: i % 4 ? ';mine_wheel_small' : ';mine_wheel' }, [behindPeople])),
      ]),
    ),
    [cart.lever]: alone('Lever', 27, 8, parts.cartLever),
    [belt.self]: alone('Belt', 41, 7, [parts.conveyorBelt, numbers('factorA', belt.pieces[0]!)]),
    ...Object.fromEntries(
      belt.pieces.map((id, i) => [id, event('Belt', [40 + i, 8], page({ image: ';conveyor_middle_left' }))]),
    ),
    [belt.switch]: event(
      'Belt switch',
      [44, 8],
      page({}, [parts.conveyorSwitch, numbers('factorA', belt.self), moved(-44)]),
    ),
    34: spike(41, 6),
    35: spike(42, 6),
    [trap.plate]: alone('Plate', 44, 7, [parts.pressureSwitch, moved(0, shelf)]),
    66: event(
      'What the plate does',
      [44, 7],
      page({ trigger: 'parallel' }, [
        moved(0, shelf - 70),
        pageHint('TIP_PLATE', 'down'),
        when(isAtCannon, [setOwnSwitch('A', true)]),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    29: alone('Pot', 44, 7, [placed(pot, inAir), moved(0, shelf - 14)]),
    [trap.spike]: event(
      'Tall spike',
      [46, 8],
      page({}, [
        parts.switchedSpike,
        numbers('factorA', trap.plate),
        numbers('factorB', [0, -1, 288, 8, 0]),
        moved(24, 360),
      ]),
    ),

    // the upper way
    [ball.self]: event(
      'Ball',
      [32, 3],
      page({}, [
        parts.spikedBall,
        numbers('factorA', 1),
        numbers('factorB', [ball.rope, 0.03, 0.0004]),
        moved(0, 14),
      ]),
    ),
    [ball.rope]: event('Rope', [32, 3], page({ image: ';ball_rope' }, [moved(0, 14)])),
    24: board(29),
    25: board(35),
    26: board(37),
    37: alone('Crate', 43, 4, crate),
    38: alone('Crate', 44, 4, crate),

    // the gallery of the balls
    [balls.source]: event(
      'Where balls come from',
      [7, 3],
      page({}, [placed(parts.ironBallSource, { facing: 'right' }), numbers('factorA', balls.end)]),
    ),
    [balls.end]: event('Where they break', [20, 3], page({})),
    50: alone('Cracked wall', 4, 3, crackedWall),
    51: event('Chest', [5, 3], ...chest({ type: 'ornaments', idx: 2 })),
    52: event('Chest', [3, 3], ...chest({ type: 'hpst', num: 2 })),
    // out of the way of balls that come back
    53: alone('Coin heap', 2, 3, [coinHeap, moved(-60)]),
    54: event('Chest after the ride', [39, 8], ...chest({ type: 'joycoin' })),
    55: event('Chest in the fake hollow', [21, 10], ...chest({ type: 'skillst' })),
    56: alone('Coin heap behind the crates', 45, 4, [coinHeap, moved(44)]),
    57: event('Chest in the hollow', [1, 6], ...chest({ type: 'skillst' })),
    ...wallOfHollow(hollowWall, [3, 6]),
    43: alone('Mole', 49, 8, mole),
    44: alone('Yawn', 29, 3, yawn),
    45: alone('Yawn', 36, 2, yawn),
    ...Object.fromEntries(lanterns.map((place, i) => [70 + i, lantern(...place)])),
    46: event('Under the doormat', [57, 4], ...hiddenCoins(120)),
    47: companionCatchesUp(),

    [cannon.base]: event('Cannon', [48, 8], page({ image: ';artillery_base' })),
    [cannon.barrel]: event(
      'Cannon',
      [48, 8],
      page({}, [placed(parts.cannon, { facing: 'right' }), numbers('factorA', cannon.base)]),
    ),
    42: event(
      'Way into the cannon',
      [48, 8],
      page({}, [
        range({ tips: 'SQUEEZE', left: 1.4, top: 1, right: 1.4 }),
        script(
          `this.findEventById(${cannon.barrel}).statemBehavior().isIn = true; $gamePlayer.requestBodyAttack('in_cannon'); $gameSystem.checkArtilleryGuide()`,
        ),
      ]),
    ),
    30: event(
      "Marigold's door",
      [58, 4],
      page({}, [range({ tips: 'IN' }), story(11010), setOwnSwitch('A', true), toMarigold]),
      page({ when: { ownSwitch: 'A' } }, [range({ tips: 'IN' }), toMarigold]),
    ),
  },
})
