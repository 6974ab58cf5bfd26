import { behaves, type Commands, hurts, looksLike, moved, numbers } from './commands.ts'

const inAir = { skipSmoothfloor: true }
const fixed = { fix: true, ...inAir }

/** Hazards, breakables and mechanisms that need nobody else, as the test range shows them: by their behaviours' numbers. */
export const levelObjects: Record<number, Commands> = {
  8: [behaves(8, 14), moved(0, -84)],
  10: [behaves(10, 14), moved(0, -400)],
  13: [behaves(13, 12, fixed)],
  14: [behaves(14, 89, fixed)],
  15: [behaves(15, 20), hurts(8)],
  28: [behaves(28, 48)],
  31: [behaves(31, 56, inAir), numbers('factorA', 200), moved(0, -400)],
  42: [behaves(42, 73, inAir), hurts(8), moved(0, -150)],
  44: [behaves(44, 75, inAir), hurts(8), numbers('factorB', [300, 3]), moved(0, -150)],
  47: [behaves(47, 76, inAir), hurts(8), moved(0, -400)],
  48: [behaves(48, 78, inAir), hurts(8), moved(0, -60)],
  54: [behaves(54, 97, inAir), moved(0, -200)],
  58: [behaves(58, 101, fixed), moved(0, -150)],
  60: [behaves(60, 50)],
  82: [behaves(82, 136, inAir), numbers('factorA', 2), numbers('factorB', [0, 1])],
  102: [behaves(102, 64, inAir), numbers('factorB', [60, 1]), moved(0, -250)],
  110: [behaves(110, 610, inAir), numbers('factorB', [90]), moved(0, -400)],
  113: [behaves(113, 613, fixed), looksLike(';cracked_wall')],
  126: [behaves(126, 626, inAir), moved(0, -150)],
  127: [behaves(127, 627, inAir), moved(0, -150)],
  128: [behaves(128, 628, fixed), moved(0, -150)],
  129: [behaves(129, 629)],
  143: [behaves(143, 643, fixed), looksLike(';sticky_floor'), moved(0, 19)],
  144: [behaves(144, 644, inAir)],
  145: [behaves(145, 645, fixed), looksLike(';ray_seal')],
  147: [behaves(147, 647, inAir), looksLike(';lava')],
  153: [behaves(153, 653, fixed), moved(0, -100)],
  154: [behaves(154, 654, inAir), numbers('factorB', [-1, 0]), moved(0, -60)],
  160: [behaves(160, 660, inAir), moved(0, -100)],
  162: [behaves(162, 662, inAir)],
  190: [behaves(190, 690)],
  191: [behaves(191, 691)],
  192: [behaves(192, 692)],
}
