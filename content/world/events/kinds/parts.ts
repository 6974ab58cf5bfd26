import { fixed, hurts, inAir } from '../commands.ts'
import { kind, own } from './kind.ts'

// What is whole only with others: they know each other by the numbers of their events. Whoever wants one copies it from
// a map that has it.

/** Nothing but a body: all else its page does. */
export const puppet = kind(0, 39)

// mine
export const mineCart = kind(24, 44)
export const cartLever = kind(25, 45, inAir)
export const spikedBall = kind(26, 46, inAir)
export const cannon = kind(27, 47, fixed)
export const seesaw = kind(29, 51, fixed)
export const conveyorBelt = kind(97, 166, fixed)
export const conveyorSwitch = kind(98, 165, inAir)
export const ironBallSource = kind(99, 168, inAir)
export const pressureSwitch = own(111, inAir)
export const switchedSpike = own(112, inAir)

// under water, and in the well
export const catCrabsBody = kind(96, 164, inAir)
export const giantBubble = kind(36, 67, fixed)
export const glow = kind(35, 66, fixed)
export const codeLock = kind(45, 79, fixed)
export const openLock = kind(189, 79, fixed)
/** For the digits from 1 to 4. */
export const codeShells = [80, 81, 82, 83].map(template => kind(46, template))
export const jetZone = kind(100, 169, inAir)
export const jetHead = kind(101, 170, inAir)

/** Ground over a hollow: a layer of the map goes with it. */
export const cover = own(61, fixed)
/** Goes with the cover beside it. */
export const coverDecoration = own(62, fixed)

// old town and tower
export const chandelier = kind(80, 133, inAir, hurts(16))
export const chandelierChain = kind(81, 134, inAir)
/** Its open side is told for who faces right. */
export const directionSpring = own(163, { ...fixed, facing: 'right' })
export const rotarySwitch = own(164)
export const risingBlock = own(165, inAir)
export const risingBeam = own(166, fixed)

// garden and end of the world
export const driedFish = own(139, inAir)
export const heartGate = own(130, fixed)
export const prism = own(186, inAir)
export const prismSource = own(187, inAir)
export const circlingGuard = own(185, inAir, hurts(16))

// games of the fair
export const bounceString = own(167, fixed)
export const slamDoor = own(168, fixed)
export const chasingCat = own(169)
export const giantChasingCat = kind(169, 769)
export const hangingBell = own(170, inAir)
export const blockGame = own(171, fixed)
export const companionHp = own(172, fixed)
