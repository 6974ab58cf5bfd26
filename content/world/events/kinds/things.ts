import { type Body, depth, fixed, hurts, inAir, type Kind, looksLike, numbers } from '../commands.ts'
import { kind, own } from './kind.ts'

// What stands, hangs, rolls or breaks by itself. Who has a name here is on the test range, map 400, by itself.

/** On the floor, and never pushed. */
const firm: Body = { fix: true }

// what throws
export const springMushroom = kind(7, 13, firm)
export const bigSpringMushroom = kind(7, 89)
/** So high as its `jumpStrength` says. */
export const strongMushroom = kind(14, 13, firm)
export const bigStrongMushroom = kind(14, 89, firm)
export const wallMushroom = kind(13, 12, fixed)
export const hyperDashPoint = own(126, inAir)
export const hyperJumpPoint = own(127, inAir)

// what carries: the first three go along a `path`
export const lift = kind(11, 16, fixed)
export const tallLift = kind(12, 17, fixed)
export const trackBoard = own(114, fixed)
export const smokingBoard = own(128, fixed)
export const bouncyCloud = kind(58, 101, fixed)
export const strokeCloud = kind(55, 99, inAir)
export const toggleCloud = kind(56, 100, fixed)
export const setOffCloud = kind(59, 103, fixed)

// what blows
/** Two tiles of air with a weight of its own. `factorB`: gravity and speed of a fall, on top of the map's. */
export const gravityZone = own(68, fixed)
export const gasVent = kind(30, 52, fixed)
/** Only who faces right reaches to the side that its angle says. */
export const waterVent = kind(43, 74, { ...fixed, facing: 'right' }, looksLike(';jet_vent'))

// what hurts
/** Whatever pit swallows it, it comes back where it began. */
export const rollingBoulder = kind(8, 14, inAir, numbers('fallDownReset', true))
export const fallingBoulder = kind(10, 14, inAir)
export const thornBush = kind(15, 20, {}, hurts(8))
export const stoneSpike = kind(31, 56, inAir)
export const thrustingSpike = kind(82, 136, inAir)
export const nailBoard = own(110, inAir)
export const urchin = kind(42, 73, inAir, hurts(8))
export const shuttlingUrchin = kind(44, 75, inAir, hurts(8))
export const droppingUrchin = kind(47, 76, inAir, hurts(8))
export const dashingUrchin = kind(48, 78, inAir, hurts(8))
export const stickyFloor = own(143, fixed, looksLike(';sticky_floor'))
export const mine = own(144, inAir)
export const lava = own(147, inAir, looksLike(';lava'))
export const liveWire = own(162, inAir)
export const rayGenerator = own(154, inAir)

// what breaks
export const crate: Kind = { ...kind(103, 144), image: ';crate' }
export const pot: Kind = { ...kind(103, 146), image: ';clay_pot2' }
export const haystack = kind(28, 48)
export const sunkenChest = kind(28, 65)
export const balloon = kind(54, 96, inAir)
export const blueBalloon = kind(54, 97, inAir)
export const floatingShell = kind(102, 64, inAir)
export const floatingBucket = own(102, inAir)
/** Gives coins at every stroke, eight times. Behind whoever walks up it. */
export const coinHeap = kind(60, 50, {}, depth(2.5))
export const crackedWall = own(113, fixed, looksLike(';cracked_wall'))
export const crackedDoor = own(113, fixed, looksLike(';cracked_door'))
export const crackedSlab = own(146, fixed)
export const sealedSlab = own(153, fixed)
export const raySeal = own(145, fixed, looksLike(';ray_seal'))
/** As tall as four people: whoever flies past them is seen. */
const behindFlyers = depth(2.5)
export const largeCrystal = own(190, {}, behindFlyers)
export const middleCrystal = own(191, {}, behindFlyers)
export const smallCrystal = own(192, {}, behindFlyers)

// what stands about
export const dummy: Kind = { ...kind(1, 1), image: ';dummy' }
export const handcart = kind(19, 500)
export const block = own(189, fixed)
export const roundStone = own(142, fixed)
export const energyField = own(160, inAir)
export const gravityStaff = own(140, inAir)
export const radishBed = own(161)
export const hare = own(193)
export const sittingCrow = own(129, inAir)
export const firefly = kind(34, 62, inAir)
/** Walks along a `path`, and nobody runs into them. */
export const stroller = kind(4, 5)
export const grannyBrine = own(6)
/** Looks as its page says. */
export const bystander = kind(5, 5)
