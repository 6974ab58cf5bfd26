import { hurts, inAir } from '../commands.ts'
import { kind, own } from './kind.ts'

// Everybody whom a map can set against the heroine. Who has a name here is on the test range, map 400, by itself.

// wood
export const bubbleCat = kind(2, 2)
export const rollingCat = kind(3, 3)
export const blackCat = kind(9, 15)
export const mushroomMonster = kind(16, 28)
export const flowerFaceCat = kind(17, 29)
export const flyingCat = kind(20, 40, inAir)
export const heavyCat = kind(21, 41)
export const plumpCat = kind(22, 42)
export const poisonFlower = kind(67, 116)

// under water
export const glassJellyfish = kind(23, 43, inAir)
export const tortoise = kind(37, 68)
export const jellyfish = kind(38, 69)
export const piranha = kind(39, 70, inAir)
export const pufferfish = kind(40, 71, inAir)
export const tuna = kind(41, 72, inAir)
/** `factorA`: the event of its soft part. */
export const catCrab = kind(95, 163)

// below ground
export const yawn = own(115, inAir, hurts(9))
export const mole = own(118)
export const bristlingBall = own(148, inAir)

// clouds
export const discLion = kind(50, 91)
export const darkCloud = kind(51, 92, inAir)
export const crawlingCloud = kind(52, 93, inAir)
export const bombCat = kind(53, 94)
export const hornedCat = kind(57, 98)
export const healingOwl = kind(92, 160, inAir)
export const catBird = kind(94, 162, inAir)

// old town
export const blackRat = kind(69, 117)
export const greyRat = kind(70, 118)
export const purpleRat = kind(83, 140)
export const redRat = kind(84, 141)
export const scimitarRat = kind(85, 139)
export const plagueEye = kind(86, 142, inAir)
export const longBladeRat = own(122)
export const crow = own(123, inAir)
export const blackFlower = own(124)
export const slimeRat = own(125)

// tower
export const muscleCat = kind(91, 158)
export const shovingCat = kind(93, 161)
export const medusa = own(116, inAir)

// garden
export const electricCat = own(117)
export const boneCat = own(119)
/** `factorA`: the event of the dried fish. */
export const calicoCat = own(138, inAir)
export const thornFlower = own(188)

// laboratory
export const parkingHead = own(149, inAir)
export const turretHead = own(150)
export const drillCat = own(151)
export const splittingHead = own(152, inAir)
export const jugglingMaid = own(156)
export const callingMaid = own(157)
export const sweepingMaid = own(158)
export const burstingMaid = own(159)

// snow
export const snowLion = own(134)
export const gorilla = own(135)
export const groundhog = own(136)
export const snowman = own(137)

// end of the world
export const blackFog = own(179, inAir)
export const cell = own(180, inAir)
export const contaminant = own(181, inAir)
export const pathogen = own(182, inAir)
export const bigEye = own(183, inAir)
export const smallEye = own(184, inAir)
