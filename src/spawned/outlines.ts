import { outline } from '../combatdata/shapes.ts'
import { makeRegularPolygon } from '../core/UtilsGeometry.ts'

/** Bodies of what a fight sets loose; their pictures are drawn after them. Pixels from the middle, facing right. */
export const outlines = {
  fanWave: outline([
    -20, -260, 40, -260, 128, -160, 128, -112, 100, -16, -24, 172, -124, 260, -84, -160, -56, -228,
  ]),
  dreamWave: outline([-51, -69, -1, -69, 37, -49, 53, -19, 53, 15, 35, 47, -5, 67, -51, 67]),
  flowerBlade: outline([20, -95, 20, 93, -28, 85, -62, 61, -88, 11, -88, -17, -76, -49, -46, -77, -4, -95]),
  healingOrb: outline([11, -19, 22, 0, 11, 19, -11, 19, -22, 0, -11, -19]),
  rollingStone: outline([15, -37, 37, -15, 37, 15, 15, 37, -15, 37, -37, 15, -37, -15, -15, -37]),
  iceNeedle: outline([0, -72, -18, -6, 0, 70, 16, -4]),
  iceFlower: outline([-11, 59, 41, -21, -3, -61, -33, -45, -43, 13]),
  // flies to the left
  fireCrescent: outline([-65, -98, -153, -34, -153, 30, -65, 94, 35, 64, 33, -68]),
  crystal: outline([-2, -77, -46, 1, -36, 47, -8, 79, 38, 17, 30, -33]),
  // runs ahead of and below its middle
  backRollWave: outline([40, 46, 158, 46, 254, 104, 298, 220, 202, 220]),
  // the count's: flies to the left
  moonBlade: outline([-40, -96, 2, -96, 36, -84, 36, 2, -4, 18, -44, 18, -96, -22, -96, -54, -72, -80]),
  surf: outline([-58, -112, 118, 158, 198, 158, 198, 74, 174, -50, 114, -154, 68, -186, 24, -186]),
  energyBall: outline([4, -15, 13, -6, 13, 6, 4, 15, -8, 15, -17, 6, -17, -6, -8, -15]),
  magicField: outline([34, -83, 83, -34, 83, 34, 34, 83, -34, 83, -83, 34, -83, -34, -34, -83]),
  // Heart sits in it
  parlourBlock: outline([14, -148, 104, -48, 104, 158, -112, 158, -112, -10]),
  iceColumn: outline([-48, -128, 46, -100, 72, -36, 90, 140, -96, 140]),
  // Dode's: flies to the right
  pillow: outline([-46, -64, 6, -74, 50, -64, 88, -38, 102, -8, 102, 12, 82, 44, 44, 66, -46, 66]),
  // Dizo's: flies to the right
  sigh: outline([
    -104, -146, -48, -164, -4, -162, 60, -134, 112, -80, 134, -4, 116, 72, 70, 128, 8, 158, -58, 164, -128,
    136,
  ]),
  maidsPlate: makeRegularPolygon(58, 8),
} as const

/** The ice comes out of the ground in so many pictures, each as much of it as shows by then. */
export const iceSteps = 24
