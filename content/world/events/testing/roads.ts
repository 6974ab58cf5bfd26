import { Game_FollowBoomBullet } from '../../../../src/behaviors/enemies/missiles/lightBullets.ts'
import type { NailBoard } from '../../../../src/behaviors/hazards/NailBoard.ts'
import type { Cannon } from '../../../../src/behaviors/mechanisms/Cannon.ts'
import type { DirectionSpring } from '../../../../src/behaviors/mechanisms/directionSpring.ts'
import { Game_PlasmaRay } from '../../../../src/behaviors/mechanisms/Game_PlasmaRay.ts'
import type { Prism } from '../../../../src/behaviors/mechanisms/prism.ts'
import type { GasVent } from '../../../../src/behaviors/mechanisms/vents.ts'
import { $gameMap, $gamePlayer, $gameSelfSwitches, $gameSwitches } from '../../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { Stone } from '../../../../src/statem/player/stones.ts'
import { switches } from '../../switches.ts'
import type { Beat } from './fight.ts'
import type { Traveller } from './Traveller.ts'

const tile = 96
const event = (id: number) => $gameMap.event(id) as Game_Event
const isOn = (id: number) => $gameSwitches.value(id)
/** Some time later its page tells it. */
const isBroken = (id: number) => event(id).isDeath() || $gameSelfSwitches.value([$gameMap.mapId(), id, 'A'])

/** A part of a way. Of those that begin where she stands, the last one is next. */
export interface Part {
  /** Left, right, top, bottom, in tiles. Without it she can be anywhere. */
  at?: readonly [number, number, number, number]
  when?(): boolean
  go(she: Traveller): void
}

/** The way from where one enters a region to the door of its boss. */
export interface Road {
  start: [map: number, x: number, y: number]
  /** The task of the story: the farther, the more the heroine has grown. */
  beat: Beat
  /** The last thing that has happened. */
  after: number
  stones: readonly number[]
  /** Zozuz isn't with her. */
  isAlone?: true
  moves?: Traveller['moves']
  parts: readonly Part[]
  isThere(): boolean
}

/** What happens in the story, in its order. */
export const story: readonly number[] = [
  switches.eveningBegan,
  switches.zozuzJoined,
  switches.marigoldBeaten,
  switches.courtSettled,
  switches.cloudsOpen,
  switches.volmiraBeaten,
  switches.wallBeaten,
  switches.durodBeaten,
  switches.countBeaten,
  switches.otherSelfBeaten,
  switches.bearSits,
  switches.rabbitSees,
  switches.eyesGone,
  switches.nightmareBeaten,
  switches.dollBeaten,
  switches.dizoBeaten,
  switches.snows,
  switches.refuge,
  switches.heartBeaten,
  switches.barrier,
]

const allBut = (...missing: number[]) => Object.values(Stone).filter(stone => !missing.includes(stone))
const isOnMap = (id: number) => () => $gameMap.mapId() === id
const isUpsideDown = () => $gamePlayer._invertMode
const landed = () => $gamePlayer.isGrounding()

const wood: Road = {
  start: [7, 0.5, 9],
  beat: 1,
  after: switches.eveningBegan,
  stones: [],
  isAlone: true,
  isThere: () => isOn(switches.clearingShut),
  parts: [
    { go: she => she.run(44) },
    // out of the hollow
    {
      at: [10.2, 15, 9.3, 10.3],
      go(she) {
        she.inPeace(() => she.walkTo(9))
        she.leap('right')
      },
    },
    // out of the cellar, by its spring
    {
      at: [26, 33, 9.7, 11.3],
      go: she =>
        she.inPeace(() => {
          she.run(30.5)
          she.wait(90)
          she.run(31.5)
        }),
    },
    // from the top of the trees one comes into the clouds
    { when: isOnMap(14), go: she => she.until(isOnMap(7), 'left') },
  ],
}

/** The lock's shells, as the frogs sing it. */
function strikeSong(she: Traveller): void {
  for (const number of [1, 3, 2, 4, 3, 1]) {
    const shell = event(33 + number)
    const blows = shell.beHitNum()
    let isOnLeft = $gamePlayer.px < shell.px
    // Zozuz may be standing there
    for (let tries = 0; tries < 12 && shell.beHitNum() === blows; tries++) {
      if (tries > 0 && tries % 4 === 0) isOnLeft = !isOnLeft
      if (tries % 4 === 0) she.run((shell.px + (isOnLeft ? -68 : 68)) / tile)
      she.step(isOnLeft ? 'right' : 'left')
      she.strike()
    }
  }
  she.wait(60)
}

const pond: Road = {
  start: [3, 24, 3],
  beat: 2,
  after: switches.zozuzJoined,
  stones: [Stone.dashAttack],
  moves: 'swims',
  isThere: isOnMap(10),
  parts: [
    { go: she => she.run(16.5) },
    { at: [0, 17.4, 0, 99], go: she => she.run(11) },
    // when nobody is left there to disturb her
    {
      at: [0, 11.6, 0, 99],
      go(she) {
        she.run(8)
        she.inPeace(() => strikeSong(she))
      },
    },
    {
      at: [0, 11.6, 0, 99],
      when: () => isOn(switches.pondGate),
      go: she => she.enter(3.9, 10),
    },
  ],
}

const well: Road = {
  start: [4, 10, 2],
  beat: 2,
  after: switches.zozuzJoined,
  stones: [Stone.dashAttack],
  moves: 'floats',
  isThere: isOnMap(11),
  parts: [
    {
      go(she) {
        she.run(7.3)
        sink(she)
        she.run(8.5)
        she.until(() => $gamePlayer.py > 12 * tile)
      },
    },
    {
      at: [0, 99, 12, 21],
      go(she) {
        if ($gamePlayer.vy <= 0) sink(she)
        she.run(10.2)
        she.until(landed)
      },
    },
    // past a lion
    {
      at: [0, 99, 21, 99],
      go(she) {
        she.run(16.6)
        she.strike('up')
        she.until(isOnMap(11), 'right')
      },
    },
  ],
}

/** Off whatever is over her head: nothing else takes her down there. */
function sink(she: Traveller): void {
  she.step('jump')
  she.until(() => $gamePlayer.vy === 0, 'jump')
  she.strike('up')
}

const mine: Road = {
  start: [11, 1, 9],
  beat: 2,
  after: switches.zozuzJoined,
  stones: [Stone.dashAttack, Stone.roll],
  isThere: isOnMap(13),
  parts: [
    {
      go(she) {
        she.run(9.5)
        she.jumpTo(11.6)
      },
    },
    // the seesaw
    { at: [10.2, 13.2, 8, 11.9], go: she => she.jumpTo(14.5) },
    { at: [13.2, 17, 8, 11.9], go: she => she.jumpTo(18) },
    // over a vent
    {
      at: [17, 25, 8.5, 9.6],
      go(she) {
        she.run(24.6)
        she.until(() => (event(7).statemBehavior() as GasVent).state < 20)
        she.jumpTo(27.4)
      },
    },
    // the cart
    {
      at: [25, 29.5, 8.5, 10.2],
      go(she) {
        she.walkTo(27.4)
        // Zozuz had sent it off, and it has come back over her head
        if ($gamePlayer.py > 9.5 * tile) she.jumpTo(27.4)
        she.step('left')
        she.step('attack')
        rideCart(she)
      },
    },
    { at: [28, 39, 8.5, 99], when: () => event(8).px > 29 * tile, go: rideCart },
    {
      at: [24.9, 39, 4, 11.9],
      when: () => event(8).px > 29 * tile && Math.abs(event(8).px - $gamePlayer.px) > 200,
      go: she =>
        she.inPeace(() => {
          she.run(28.4)
          she.until(() => event(8).px < 28 * tile)
        }),
    },
    { at: [38.9, 47, 3, 5.3], go: she => she.run(47.6) },
    // the belt, its switch, and a spike
    { at: [39, 41, 7, 9.3], go: she => she.jumpTo(41.6) },
    {
      at: [40.8, 45.8, 6.8, 9.3],
      go(she) {
        she.jumpTo(42.7)
        she.strike()
        she.walkTo(44.3)
        for (let i = 0; i < 16; i++) she.step('jump')
        she.strike('up')
        she.wait(60)
        she.jumpTo(46.8)
      },
    },
    // the cannon
    {
      at: [45.8, 51, 7, 9.3],
      go(she) {
        she.walkTo(47.2)
        she.step('up')
        for (let i = 0; i < 60; i++) she.step('left')
        she.until(() => (event(40).statemBehavior() as Cannon).strength > 0.5)
        she.step('attack')
        she.until(landed)
      },
    },
    { at: [0, 24.9, 0, 7.3], go: she => she.run(26) },
    { at: [55.9, 60, 0, 5.6], go: she => she.enter(58.4, 13) },
  ],
}

function rideCart(she: Traveller): void {
  she.go(
    () => event(8).px >= 34.8 * tile,
    () => she.step(...she.side(event(8).px / tile)),
  )
  she.jumpTo(39.6, 'twice')
}

const clouds: Road = {
  start: [14, 10, 25],
  beat: 4,
  after: switches.cloudsOpen,
  stones: [Stone.dashAttack, Stone.roll, Stone.wall],
  isThere: isOnMap(15),
  parts: [
    {
      go(she) {
        if ($gamePlayer.px < 11.5 * tile) {
          she.run(10)
          she.jumpTo(12.9)
        } else she.walkTo(12.9)
      },
    },
    // the big mushroom: up, and to the left
    {
      at: [11.9, 17.1, 23.3, 26.1],
      go(she) {
        if ($gamePlayer.py > 25.5 * tile) she.walkTo(12.9)
        for (let i = 0; i < 12 && event(3).py > 23.2 * tile; i++) {
          she.strike('up')
          she.wait(40)
        }
        she.walkTo(16.6)
        she.jumpTo(16.6)
      },
    },
    {
      at: [2, 18.1, 22.7, 23.2],
      go(she) {
        if ($gamePlayer.px < 7 * tile) she.walkTo(8)
        she.until(() => event(3).px < 560, 'left')
        she.wait(2)
        she.jumpTo(5.6, 'twice')
      },
    },
    {
      at: [2, 18.1, 22.7, 23.2],
      when: () => event(3).py > 23.5 * tile && !isOn(switches.mushroomPassed),
      go: she => she.until(() => $gamePlayer.py >= 25 * tile, 'right'),
    },
    // up the chimney
    {
      at: [2, 18, 17.5, 18.3],
      go(she) {
        she.run(16.5)
        she.climbTo(12)
      },
    },
    {
      at: [5, 16, 11.5, 12.3],
      go(she) {
        she.run(6.3)
        she.jumpTo(2.4)
        she.wait(10)
      },
    },
    // among clouds
    {
      at: [3.2, 16.1, 6.3, 11.4],
      go(she) {
        const [least, most] = [6 * tile, 7.5 * tile]
        for (let i = 0; i < 40; i++)
          she.step(...($gamePlayer.px > most ? ['left'] : $gamePlayer.px < least ? ['right'] : []))
      },
    },
    {
      at: [3.2, 13.8, -3, 6.3],
      go(she) {
        for (let i = 0; i < 30; i++) she.step('left')
      },
    },
    // a stone, and the widest gap
    {
      at: [0, 3.1, 4.5, 5.3],
      go(she) {
        she.walkTo(1.6)
        if (!$gamePlayer.actor().isStoneEquip(Stone.glide)) {
          she.look()
          she.wait(60)
        }
        she.walkTo(2.75)
        she.jumpTo(15.5, 'twice')
      },
    },
    { at: [13.9, 20, 5.5, 6.3], go: she => she.enter(17.6, 15) },
  ],
}

const street: Road = {
  start: [16, 0.8, 9],
  beat: 5,
  after: switches.volmiraBeaten,
  stones: allBut(Stone.crawl, Stone.upDash, Stone.charge),
  isThere: isOnMap(17),
  parts: [
    {
      go(she) {
        she.run(11.9)
        for (const x of [12, 12.8, 15]) she.jumpTo(x)
      },
    },
    // up to the roofs, by the awnings
    {
      at: [11, 13.9, 7.5, 8.3],
      go(she) {
        she.jumpTo(12.8)
        she.jumpTo(15)
      },
    },
    { at: [12, 14, 5.5, 6.3], go: she => she.jumpTo(15) },
    { at: [4, 9.9, 3.5, 5.3], go: she => she.run(15) },
    // and down into the chapel; there is nothing in its loft but a chest
    { at: [13.9, 22, 4.5, 6.5], go: she => she.until(() => $gamePlayer.py > 7 * tile, 'right') },
    { at: [26.2, 30, 0, 4.2], go: she => she.until(() => $gamePlayer.py > 7 * tile, 'left') },
    {
      at: [19, 33, 5.2, 10.3],
      go(she) {
        she.run(32.2)
        she.jumpTo(34)
      },
    },
    { at: [33, 35.1, 7.5, 8.3], go: she => she.jumpTo(36) },
    // the slab, with all her weight
    {
      at: [34.9, 40, 6.5, 7.3],
      go(she) {
        she.walkTo(36.5)
        for (let i = 0; i < 24; i++) she.step('jump')
        she.until(landed, 'down', 'subattack')
        she.wait(80)
      },
    },
    { at: [35, 40, 9.5, 10.3], go: she => she.enter(38.5, 17) },
  ],
}

/** The rising blocks of the examination. */
const steps = [61, 62, 63, 64, 65]

const tower: Road = {
  start: [182, 2.5, 34],
  beat: 6,
  after: switches.wallBeaten,
  stones: allBut(Stone.crawl, Stone.charge),
  isThere: isOnMap(18),
  parts: [
    {
      go(she) {
        she.run(12.9)
        for (let i = 0; i < 22; i++) she.step('jump')
        she.step('subattack')
        she.until(landed, 'right')
      },
    },
    // a lift, and a board
    {
      at: [13.9, 19, 30.5, 31.2],
      go(she) {
        const top = () => (event(10).py - 266) / tile
        she.walkTo(14.4)
        she.until(() => top() > 30.8)
        she.jumpTo(13)
        she.until(() => top() < 26.2)
        she.jumpTo(9.5)
      },
    },
    {
      at: [1, 11, 25.5, 26.2],
      go(she) {
        she.jumpTo(7)
        she.until(() => event(20).px === 9 * tile)
        she.walkTo(14)
      },
    },
    // the spring, turned by a blow
    {
      at: [9.9, 19, 20.5, 21.2],
      go(she) {
        she.walkTo(14)
        she.jumpTo(16.2)
        she.step('left')
        she.wait(3)
        if ((event(26).statemBehavior() as DirectionSpring).boostDir !== 0) she.strike()
        she.until(() => $gamePlayer.py < 15.8 * tile, 'jump', 'right')
        she.until(landed, 'left')
      },
    },
    // below the boards with nails
    {
      at: [9.9, 19, 15.5, 16.2],
      go(she) {
        she.walkTo(16.5)
        const rises = () => (event(28).statemBehavior() as NailBoard).state === 3
        she.until(() => !rises())
        she.until(rises)
        she.wait(12)
        she.until(() => $gamePlayer.px < 11 * tile, 'left')
        she.jumpTo(10.5)
        she.jumpTo(12.4, 'twice')
      },
    },
    {
      at: [11, 16, 12.6, 15.3],
      go(she) {
        for (let i = 0; i < 60; i++) she.step('left')
      },
    },
    // through the classes
    {
      at: [11.9, 19, 11.5, 12.2],
      go(she) {
        she.walkTo(17.4)
        she.jumpTo(18.5)
        she.jumpTo(16.4, 'twice')
      },
    },
    { at: [17.9, 19, 9.5, 10.7], go: she => she.jumpTo(16.4, 'twice') },
    {
      at: [9.9, 17.1, 7.5, 8.2],
      go(she) {
        she.walkTo(10.6)
        she.look()
        she.wait(50)
      },
    },
    // the examination
    {
      at: [1, 9.1, 15.5, 16.2],
      go(she) {
        she.jumpTo(event(steps[0]!).px / tile)
        for (const block of steps.slice(1)) {
          she.until(() => event(60).px - $gamePlayer.px < 120)
          she.jumpTo(event(block).px / tile)
        }
        she.until(() => $gamePlayer.py < 7.4 * tile)
        she.jumpTo(0.7, 'twice')
        she.jumpTo(3.5, 'twice')
      },
    },
    // who has failed has to get out of the way of the next blocks
    {
      at: [0, 9.1, 13, 16.2],
      when: () => steps.some(isBroken),
      go(she) {
        she.run(1.6)
        she.until(() => !steps.some(isBroken))
      },
    },
    { at: [1, 3, 5.5, 7.5], go: she => she.jumpTo(3.5, 'twice') },
    { at: [0, 20, 3.5, 4.2], go: she => she.enter(16.9, 18) },
  ],
}

const garden: Road = {
  start: [196, 16, 7],
  beat: 7,
  after: switches.countBeaten,
  stones: allBut(Stone.crawl),
  isAlone: true,
  isThere: isOnMap(20),
  parts: [
    { go: she => she.run(6) },
    // up with a radish, and round with the sky
    {
      at: [3, 13, 9.5, 10.3],
      go(she) {
        she.run(5.6)
        she.jumpTo(4.5)
        she.step('up', 'attack')
        she.until(() => $gamePlayer.py < 4.6 * tile)
        she.until(landed, 'left')
      },
    },
    {
      at: [0, 3, 4.5, 5.3],
      go(she) {
        she.walkTo(2.2)
        she.strike('left')
        she.wait(60)
      },
    },
    {
      at: [0, 28, 1.5, 3.3],
      when: isUpsideDown,
      go(she) {
        if ($gamePlayer.px < 8.1 * tile) {
          she.walkTo(7.4)
          she.jumpTo(9)
        }
        she.walkTo(21.5)
        she.jumpTo(25)
      },
    },
    {
      at: [23.9, 40, 1.5, 3.3],
      when: isUpsideDown,
      go(she) {
        she.walkTo(30.5)
        she.step('jump', 'right')
        for (let i = 0; i < 22; i++) she.step('jump')
        she.strike()
        she.until(landed)
      },
    },
    // to the fountain, and too far from it
    {
      at: [29, 40, 9.5, 10.3],
      go(she) {
        she.run(34)
        she.wait(30)
      },
    },
    {
      at: [29, 40, 9.5, 10.3],
      when: () => isOn(switches.dreamFolds),
      go(she) {
        she.run(37.6)
        she.until(isOnMap(20), 'left')
      },
    },
  ],
}

const laboratory: Road = {
  start: [21, 35, 9],
  beat: 8,
  after: switches.nightmareBeaten,
  stones: allBut(Stone.crawl),
  isThere: isOnMap(304),
  parts: [
    // a cracked door, and the maids
    {
      go(she) {
        she.run(30.4)
        for (let i = 0; i < 130; i++) she.step('attack')
        she.wait(60)
        she.walkTo(28)
      },
    },
    { at: [1, 29, 6.5, 10.3], go: upTheSteps },
    // over a block; whoever has got into the hollow below comes out again
    {
      at: [12, 29, 9, 10.3],
      go(she) {
        she.run(17)
        she.jumpTo(15)
      },
    },
    {
      at: [1, 5, 7.5, 8.3],
      go(she) {
        she.walkTo(3.4)
        she.jumpTo(3)
        she.jumpTo(3)
      },
    },
    { at: [1, 4, 5.7, 6.3], go: she => she.jumpTo(3) },
    // over a sticky floor and mines, and the ray
    {
      at: [0.9, 16.1, 1.5, 5.3],
      go(she) {
        if ($gamePlayer.px < 6 * tile) {
          she.walkTo(3.7)
          she.jumpTo(6.3)
        }
        she.walkTo(13.8)
        she.step('right')
        she.until(() => $gameMap.madeOf(Game_PlasmaRay).some(({ py }) => Math.abs(py - 365) < 10))
        she.strike()
        she.wait(60)
        she.walkTo(15.5)
      },
    },
    // over the hot floor, and the slab
    {
      at: [14.5, 29, 1.5, 5.3],
      when: () => $gamePlayer.px > 16 * tile || isBroken(30),
      go(she) {
        if ($gamePlayer.px < 18 * tile) {
          she.walkTo(18)
          she.jumpTo(19.6)
          she.jumpTo(23.6, 'twice')
        }
        if (she.hp < 0.8 && !isBroken(39)) restInPod(she)
        she.walkTo(28.3)
        while (!isBroken(39)) awaitFlash(she)
        she.wait(60)
        she.walkTo(30)
      },
    },
    { at: [29, 37, 1.5, 5.3], go: she => she.enter(34.6, 304) },
  ],
}

/** The first time she reads what is on it. */
function restInPod(she: Traveller): void {
  she.run(25)
  for (let looks = 0; looks < 4 && !$gamePlayer.isCyberSaving(); looks++) she.look()
  she.until(() => !$gamePlayer.isCyberSaving())
}

/** The turret's ball has to burst beside the slab. It stops a second before: time to dash away from it. */
function awaitFlash(she: Traveller): void {
  const stops = () => $gameMap.madeOf(Game_FollowBoomBullet).some(({ _age }) => _age > 300)
  she.until(() => stops() || isBroken(39))
  if (stops() && she.isAlert()) {
    she.wait(12)
    she.step('left', 'bullet')
    she.walkTo(24)
  }
  she.until(() => !stops())
}

function upTheSteps(she: Traveller): void {
  she.run(5.5)
  she.jumpTo(4.4)
  she.walkTo(3.4)
  she.jumpTo(3)
  she.jumpTo(3)
}

const snow: Road = {
  start: [296, 2, 18],
  beat: 10,
  after: switches.dizoBeaten,
  stones: allBut(Stone.crawl),
  isThere: isOnMap(22),
  parts: [
    {
      go(she) {
        she.run(36.8)
        for (const x of [37.8, 37.5, 35]) she.jumpTo(x)
      },
    },
    {
      at: [37, 40, 14.5, 17.3],
      go(she) {
        // from behind the heap of coins one needs a run-up
        if ($gamePlayer.px > 38.3 * tile) she.walkTo(39.4)
        she.jumpTo(37.5)
        she.jumpTo(35)
      },
    },
    // the refuge, with ears of wool in it
    {
      at: [25, 37.2, 13.5, 14.3],
      go(she) {
        if (!isOn(switches.refuge)) {
          she.run(28.5)
          she.look()
          she.wait(60)
        }
        she.run(25.4)
        she.jumpTo(23.3)
      },
    },
    // up through the ice to the ridge
    {
      at: [4, 24.1, 11.5, 12.4],
      go(she) {
        she.run(4.6)
        for (const x of [2, 3.8, 2.6]) she.jumpTo(x)
      },
    },
    { at: [0, 5.1, 8.9, 10.6], go: she => she.jumpTo(3.8) },
    { at: [0, 5.1, 6.9, 8.9], go: she => she.jumpTo(2.6) },
    {
      at: [0, 5.1, 5.7, 6.9],
      go(she) {
        she.walkTo(3.6)
        she.jumpTo(6.6)
      },
    },
    {
      at: [6, 23.2, 3.5, 5.3],
      go(she) {
        she.run(22.2)
        for (const x of [24.5, 27.6]) she.jumpTo(x)
      },
    },
    { at: [23.9, 26.1, 2.5, 3.6], go: she => she.jumpTo(27.6) },
    { at: [26.9, 40, 5.5, 6.3], go: she => she.enter(37.6, 22) },
  ],
}

const corridor: Road = {
  start: [342, 1, 14],
  beat: 10,
  after: switches.barrier,
  stones: allBut(Stone.crawl),
  isThere: isOnMap(349),
  parts: [
    { go: she => she.run(13) },
    // over a crystal
    {
      at: [-1, 5, 13.5, 15.3],
      go(she) {
        she.run(1.3)
        for (const x of [2.6, 3.9, 7.9]) she.jumpTo(x)
      },
    },
    {
      at: [2, 4.2, 12.5, 13.3],
      go(she) {
        she.jumpTo(3.9)
        she.jumpTo(7.9)
      },
    },
    { at: [2.9, 5.2, 10.5, 11.3], go: she => she.jumpTo(7.9) },
    // below the ledge to the prism, and up the shaft in it
    {
      at: [12.2, 18.4, 12.5, 15.3],
      go(she) {
        if ($gamePlayer.px < 16 * tile) she.run(15.8)
        she.jumpTo(18.6)
      },
    },
    {
      at: [18.4, 22, 13.5, 15.3],
      go(she) {
        she.walkTo(21.7)
        she.step('up')
        she.wait(5)
      },
    },
    {
      at: [19, 29, 0, 16],
      when: () => (event(20)?.statemBehavior() as Prism | undefined)?.isOn ?? false,
      go: she => she.inPeace(() => ridePrism(she)),
    },
    { at: [11, 23, -9, 6.3], when: () => event(20).isDeath(), go: she => she.run(25) },
    // two eyes, before the door
    {
      at: [22.9, 39, -9, 6.3],
      go(she) {
        // they don't see as far as the bell
        if (she.hp < 0.6 && !isOn(switches.zozuzGotUp)) {
          she.run(27.5)
          she.wait(40)
        }
        she.run(32)
        for (const id of [31, 30]) if (!isBroken(id)) she.fight(event(id))
      },
    },
    { at: [22.9, 39, -9, 6.3], when: () => isOn(switches.zozuzGotUp), go: she => she.enter(36, 349) },
  ],
}

function ridePrism(she: Traveller): void {
  const prism = event(20)
  she.until(() => prism.py < 9.8 * tile, 'up')
  she.until(() => prism.px < 21.7 * tile, 'left')
  she.until(() => prism.py < 4 * tile, 'up')
  she.until(() => prism.px > 27 * tile, 'right')
  she.until(() => prism.isDeath(), 'up')
  she.until(landed)
}

export const roads = {
  wood,
  pond,
  well,
  mine,
  clouds,
  street,
  tower,
  garden,
  laboratory,
  snow,
  corridor,
}
