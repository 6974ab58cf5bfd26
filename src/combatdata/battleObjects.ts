import type { BattleObjectSettings } from './BattleObjectSettings.ts'

/** What a kind of battle object has otherwise than usual. `mhp` is its HP before it grows with the game. */
export type BattleObjectTemplate = Readonly<Partial<BattleObjectSettings & { mhp: number }>>

const sameImage = (name: string) => ({ standingImage: name, movingImage: name })
const hitRect = (l: number, t: number, r = l, b = 0) => ({ hitRect: { l, t, r, b } })
const speed = (moveStrength: number, _maxMoveSpeed: number) => ({ moveStrength, _maxMoveSpeed })

/** Templates by id. Pages of events name them, and saves and records of the player do, too: an id keeps its meaning. */
export const battleObjects: ReadonlyMap<number, BattleObjectTemplate> = new Map<number, BattleObjectTemplate>(
  [
    // the heroine
    [
      0,
      {
        ...hitRect(24, 88),
        ...speed(2.8, 6),
        _jumpStrength: -13,
        mhp: 100,
        msp: 100,
        mzp: 200,
        doubleJumpRate: 0.75,
        beHitInvincibleTime: 90,
        dashJumpAddSpeed: 4,
        movingImage: ';quarn_move',
        standingImage: ';quarn_standing',
        jumpUpImage: ';quarn_jump_up',
        doubleJumpUpImage: ';quarn_double_jump_up',
        jumpDownImage: ';quarn_jump_down',
        jumpMiddleImage: ';quarn_floating',
        jumpGroundImage: ';quarn_jump_ground',
        staggerImage: ';quarn_stagger',
        wallDownImage: ';quarn_walldown',
        getDownMoveImage: ';quarn_get_down_move',
        getDownImage: ';quarn_get_down',
        slowDownImage: ';quarn_slow_down',
        coldImage: ';quarn_cold',
        attackSlashAnimations: [1],
        spResumeSpeed: 0.2,
        onHitSe: ['player_hit_01', 'player_hit_02', 'player_hit_03'],
        player: true,
        faceName: 'map_player_face1',
        dangerFaceName: 'map_player_face_danger1',
        hasSpecProgress: true,
      },
    ],
    // a light wooden thing
    [1, { unlimitHp: true, onHitSe: ['woodenonhit'], team: -1, deathAnimation: 3 }],
    // the companion
    [
      34,
      {
        ...hitRect(26, 88),
        ...speed(4, 6),
        _jumpStrength: -17,
        mhp: 100,
        msp: 100,
        mzp: 200,
        unlimitHp: true,
        beHitInvincibleTime: 120,
        dashJumpAddSpeed: 4,
        movingImage: ';vozi_move',
        standingImage: ';vozi_standing',
        jumpUpImage: ';vozi_jump_up',
        jumpDownImage: ';vozi_jump_down',
        jumpMiddleImage: ';vozi_jump_up',
        staggerImage: ';vozi_stagger',
        coldImage: ';vozi_cold',
        getDownImage: ';vozi_catch_mouse_hidden',
        getDownMoveImage: ';vozi_catch_mouse_hidden_1000',
        faceName: 'map_player_face3',
        dangerFaceName: 'map_player_face3',
        spResumeSpeed: 0.4,
        onHitSe: ['player_hit_01', 'player_hit_02', 'player_hit_03'],
        enableFloatMessage: true,
        alwaysShowDamageDigit: true,
        hasSpecProgress: true,
        step: 4,
      },
    ],
    // springs
    [13, { ...sameImage(';mushroom'), ...hitRect(39, 80), _jumpStrength: -16, physicsFlag: 6, team: 1 }],
    // lifts, and platforms that go sideways
    [16, { ...sameImage(';moving_platform'), ...speed(4, 4), team: -2 }],
    [17, { ...sameImage(';moving_platform_upper'), ...speed(4, 4), team: -2 }],
    // things to push
    [144, { ...sameImage(';crate'), ...hitRect(44, 92), team: 1 }],
    [500, { ...sameImage(';cart'), ...hitRect(88, 84), team: -2 }],
  ],
)
