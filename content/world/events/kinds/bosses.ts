import { fixed, inAir } from '../commands.ts'
import { kind, own } from './kind.ts'

// Bosses, what belongs to them, and who else has a part in their scenes. Each has a room of its own.

export const firstZozuz = kind(18, 35)
export const zozuzShield = kind(301, 36, inAir)
export const seaZozuz = kind(49, 87)

export const marigold = kind(32, 58)
export const marigoldsClone = kind(33, 59)

export const volmiraInTub = kind(63, 106, inAir)
export const volmira = kind(65, 109)
export const volmirasCurrent = kind(66, 112, inAir)
export const volmirasSteam = kind(64, 107, inAir)

export const wallsEye = kind(76, 127)
export const stoneWall = kind(71, 121, fixed)
export const wallRemains = kind(72, 129, fixed)
export const walkingLamp = kind(73, 122)
export const lightPillar = kind(74, 123, inAir)
export const flowerPile = own(75)
export const wallSprouts = kind(77, 128, fixed)
export const wallHorns = kind(78, 130, fixed)
export const wallFront = kind(79, 131, fixed)

export const durod = own(104)
export const durodsBall = own(105, inAir)
export const durodsShield = own(106, inAir)
export const durodsShieldGlimmer = own(107, inAir)
export const durodsGemCase = own(108, inAir)
export const durodsGem = own(109, inAir)

export const butler = own(120)
export const count = own(121)

export const otherSelf = kind(87, 149)
export const dreamEye = kind(88, 153, inAir)
export const bearDoll = kind(89, 155)
export const rabbitDoll = kind(90, 156)

export const nightmareZozuz = own(131)
export const magnetBall = own(132, inAir)
export const floorSpike = own(133, fixed)

export const heart = own(141)

export const measuringDoll = own(155)

export const dizo = own(175)
export const energyPillar = own(173, inAir)
export const pillarShield = own(174, inAir)
export const pillarClock = own(176, inAir)
export const goldenShield = own(177, inAir)
export const purpleShield = own(178, inAir)

export const dode = own(194)
export const suvika = own(195)

export const suvikaLooksOn = own(196)
export const giantRabbit = own(197)
export const rabbitChain = own(198, inAir)

export const dovo = own(199)
export const awakeDode = own(200)
export const rabbitsDoor = own(201, inAir)
export const principal = own(202)
export const struckSuvika = own(203)
export const pacingSuvika = own(204)
export const zozuzAtLast = own(205)
export const sorryAuthor = own(206)
