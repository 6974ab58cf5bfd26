import type { BattleObjectFields } from './Game_BattleObject.ts'

const sameImage = (name: string) => ({ standingImage: name, movingImage: name })
const hitRect = (l: number, t: number, r = l, b = 0) => ({ hitRect: { l, t, r, b } })

/** Templates by id. Pages of events name them, and saves and records of the player do, too: an id keeps its meaning. */
export const battleObjects: ReadonlyMap<number, Readonly<Partial<BattleObjectFields>>> = new Map([
  // the heroine
  [
    0,
    {
      ...hitRect(24, 88),
      jumpStrength: -13,
      doubleJumpRate: 0.75,
      moveStrength: 2.8,
      maxMoveSpeed: 6,
      standingImage: ';quarn_standing',
      movingImage: ';quarn_move',
      jumpUpImage: ';quarn_jump_up',
      jumpDownImage: ';quarn_jump_down',
    },
  ],
  // the companion
  [
    34,
    {
      ...hitRect(26, 88),
      jumpStrength: -17,
      moveStrength: 4,
      maxMoveSpeed: 6,
      standingImage: ';vozi_standing',
      movingImage: ';vozi_move',
      jumpUpImage: ';vozi_jump_up',
      jumpDownImage: ';vozi_jump_down',
    },
  ],
  // springs
  [13, { ...sameImage(';mushroom'), jumpStrength: -16, physicsFlag: 6, team: 1, ...hitRect(39, 80) }],
  // lifts, and platforms that go sideways
  [16, { ...sameImage(';moving_platform'), moveStrength: 4, maxMoveSpeed: 4, team: -2 }],
  [17, { ...sameImage(';moving_platform_upper'), moveStrength: 4, maxMoveSpeed: 4, team: -2 }],
  // things to push
  [144, { ...sameImage(';crate'), team: 1, ...hitRect(44, 92) }],
  [500, { ...sameImage(';cart'), team: -2, ...hitRect(88, 84) }],
])
