import { box } from '../../src/combatdata/shapes.ts'
import { EndFlag, SoftBreak } from '../../src/combatdata/skills/codes.ts'
import { act, keep, type OnHit, type Skill, type Skills, strike, toTheEnd } from './skill.ts'
import { hard } from './tobrel.ts'

export const ground = (picture: string) => ({ image: picture })
export const air = (picture: string) => ({ jumpimage: picture })
export const everywhere = (picture: string) => ({ image: picture, jumpimage: picture })

/** Her own blows as companion hold an enemy for a moment, so that Tobrel comes to hers. */
const hold: OnHit = { staggerTime: 20, fix: true, noHitF: true }
/** Played by the player she strikes as Tobrel does. */
const push = (fx: number, fy: number, noControlTime: number): OnHit => ({ fx, fy, noControlTime })
/** So much iron sounds the same on everything. */
const wholePan = { ...hard, se: ['vozi_pan_attack_in'] }

export const swing = { breakPriority: 1, lockMoveInGround: true, se: 'swing_heavy1', se2: 'swing_heavy2' }
export const slash = { breakPriority: 1, se: 'swing1', se2: 'swing2', se3: 'swing3' }
export const throws = { breakPriority: 1, lockMoveInGround: true, se: 'throw_pie' }

export const panShape = box(0, -104, 130, 0)
export const fanShape = box(0, -110, 140, 10)
export const belowShape = box(-50, -20, 50, 72)

/** A leap at somebody, pan first; it lasts until she lands or, where nothing falls, for its time. */
const panJump: Skill = {
  ...swing,
  ...everywhere(';vozi_pan_jump_attack'),
  time: 30,
  ftime: 8,
  enableFx: true,
  fx: 7,
  fy: -9,
  suspendFriction: true,
  endFlags: [EndFlag.onGround, EndFlag.notFalling],
}

/** Up out of the picture, and down on whoever stands below. */
const leap: Skill = {
  ...everywhere(';vozi_zxc'),
  breakPriority: 3,
  heavyLock: true,
  time: 60,
  ftime: 16,
  enableFy: true,
  fy: -20,
  specialAction: 'vozi_zxc_next_partner',
  endFlags: [EndFlag.never],
  se: 'swing_heavy1',
  // the way down begins when a stretch of the picture is set
  action: [act(17, 'skill_image_section', 1, 1)],
}
const leapShape = box(-60, -120, 60, 10)

const flight = (vx: number, time: number): Skill => ({
  ...everywhere(';vozi_dash'),
  breakPriority: 2,
  time,
  cd: 6,
  sp: 40,
  suspendGravity: true,
  changePhysicsFlag: 1,
  softBreak: SoftBreak.dash,
  se: 'dash1',
  se2: 'dash2',
  sectionAction: [keep(0, toTheEnd, 'lock_vxvy', vx, 0)],
})
const hyperFlight = (vx: number): Skill => {
  const skill = flight(vx, 45)
  const trail = keep(0, toTheEnd, 'hyper_dash_effect')
  return { ...skill, softBreak: SoftBreak.hyperDash, sectionAction: [...skill.sectionAction!, trail] }
}

const companion: Skills = {
  vozi_pan_attack_partner: {
    ...swing,
    ...ground(';vozi_pan_attack'),
    time: 34,
    cd: 360,
    hit: [strike(16, 5, panShape, { ...hold, damage: 8, fx: 6 })],
  },
  vozi_pan_jump_attack_partner: {
    ...panJump,
    cd: 480,
    hit: [strike(16, toTheEnd, panShape, { ...hold, damage: 8, fx: 6, fy: -4 })],
  },
  vozi_fan_normal_partner: {
    ...slash,
    ...air(';vozi_fan_normal'),
    time: 24,
    cd: 240,
    hit: [strike(8, 5, fanShape, { ...hold, damage: 6, fx: 4 })],
  },
  vozi_fan_down_partner: {
    ...slash,
    ...air(';vozi_fan_down'),
    time: 26,
    cd: 240,
    hit: [strike(6, 14, belowShape, { ...hold, damage: 6, fy: 4 })],
  },
  vozi_fan_dash_partner: {
    ...slash,
    ...air(';vozi_fan_dash'),
    time: 44,
    cd: 240,
    suspendGravity: true,
    specialAction: 'vozi_fan_dash',
    hit: [strike(10, toTheEnd, box(-30, -90, 60, 0), { ...hold, damage: 6, fx: 5, fy: -3 })],
    sectionAction: [keep(0, 10, 'lock_vxvy', 0, 0), keep(10, toTheEnd, 'lock_vxvy', 15, 0)],
  },
  vozi_fan_partner: {
    ...slash,
    ...ground(';vozi_fan'),
    time: 34,
    cd: 900,
    lockMoveInGround: true,
    action: [act(16, 'vozi_prop_partner')],
  },
  vozi_throw_bomb_partner: {
    ...throws,
    ...ground(';vozi_throw_bomb'),
    time: 32,
    cd: 2400,
    action: [act(16, 'vozi_bomb_partner')],
  },
  vozi_throw_sea_bomb_partner: {
    ...throws,
    ...everywhere(';vozi_throw_bomb'),
    time: 32,
    cd: 2400,
    action: [act(16, 'vozi_sea_bomb_partner')],
  },
  vozi_throw_bomb_partner_wall: {
    ...throws,
    ...everywhere(';vozi_throw_bomb'),
    time: 32,
    cd: 600,
    action: [act(16, 'vozi_bomb_partner_wall')],
  },
  vozi_zxc_partner: {
    ...leap,
    cd: 1800,
    hit: [strike(16, 12, leapShape, { ...hold, damage: 5, fy: -8 })],
  },
  // whoever leaps comes down like this
  vozi_zxc_next: {
    ...everywhere(';vozi_zxc_next'),
    breakPriority: 4,
    heavyLock: true,
    time: 300,
    cd: 0,
    specialAction: 'vozi_zxc_next_end_shake',
    hit: [
      strike(0, toTheEnd, box(-70, -110, 70, 10), {
        damage: 16,
        staggerTime: 40,
        fix: true,
        fx: 6,
        fy: -6,
        noHitF: true,
      }),
    ],
    sectionAction: [keep(0, toTheEnd, 'lock_vxvy', 0, 14)],
  },
  vozi_reverse_dash: { ...flight(-14, 20), cd: 60, sp: 0 },
}

/** What Tobrel can do in her shape. */
export const asZozuz: Skills = {
  vozi_pan_attack_player: {
    ...swing,
    ...everywhere(';vozi_pan_attack'),
    time: 34,
    hit: [strike(14, 5, panShape, { ...push(9, 0, 18), damage: 14, pauseTime: 6, shake: 2, ...hard })],
  },
  vozi_pan_jump_attack_player: {
    ...panJump,
    cd: 20,
    hit: [
      strike(14, toTheEnd, panShape, {
        ...push(9, 0, 18),
        noHitF: true,
        damage: 14,
        pauseTime: 6,
        shake: 2,
        ...hard,
      }),
    ],
  },
  vozi_fan_normal_player: {
    ...slash,
    ...everywhere(';vozi_fan_normal'),
    time: 24,
    cd: 10,
    hit: [strike(6, 5, box(-60, -186, 80, -60), { ...push(0, -7, 12), damage: 9, pauseTime: 4 })],
  },
  vozi_fan_down_player: {
    ...slash,
    ...air(';vozi_fan_down'),
    time: 24,
    hit: [
      strike(4, 14, belowShape, { ...push(0, 6, 8), sfy: -9, refresh_air: true, damage: 9, pauseTime: 3 }),
    ],
  },
  vozi_fan_player: {
    ...slash,
    ...everywhere(';vozi_fan'),
    time: 30,
    cd: 180,
    lockMoveInGround: true,
    action: [act(12, 'vozi_prop_partner')],
  },
  vozi_nightmare_attack_player: {
    ...slash,
    ...everywhere(';vozi_fan'),
    time: 40,
    cd: 360,
    sp: 30,
    lockMoveInGround: true,
    action: [act(16, 'vozi_nightmare_prop')],
  },
  vozi_nightmare_rotate_attack_player: {
    ...slash,
    ...everywhere(';vozi_fan_normal'),
    time: 40,
    cd: 40,
    sp: 25,
    suspendGravity: true,
    hit: [
      strike(6, 30, box(-90, -130, 90, 20), {
        ...push(3, 0, 12),
        damage: 6,
        noHitF: true,
        noHitOnce: true,
        hitCDTime: 9,
        pauseTime: 2,
      }),
    ],
    sectionAction: [keep(0, toTheEnd, 'lock_vxvy', 8, 0)],
  },
  vozi_throw_bomb_player: {
    ...throws,
    ...everywhere(';vozi_throw_bomb'),
    time: 28,
    cd: 600,
    action: [act(12, 'vozi_bomb_partner')],
  },
  vozi_throw_sea_bomb_player: {
    ...throws,
    ...everywhere(';vozi_throw_bomb'),
    time: 28,
    cd: 600,
    action: [act(12, 'vozi_sea_bomb_partner')],
  },
  vozi_dash_player: flight(13, 20),
  vozi_reverse_dash_player: flight(-12, 20),
  vozi_hyper_dash: hyperFlight(19),
  vozi_reverse_hyper_dash: hyperFlight(-17),
  vozi_zxc_player: {
    ...leap,
    zp: 100,
    zxc: 'zxc_zozuz',
    lockInvincible: true,
    hit: [strike(16, 12, leapShape, { ...hold, damage: 44, fy: -8, pauseTime: 8, shake: 3, ...wholePan })],
  },
  vozi_zxc_player_fast: {
    ...leap,
    ftime: 10,
    zp: 100,
    zxc: 'zxc_zozuz',
    lockInvincible: true,
    action: [act(11, 'skill_image_section', 1, 1)],
    hit: [strike(10, 12, leapShape, { ...hold, damage: 44, fy: -8, pauseTime: 8, shake: 3, ...wholePan })],
  },
  vozi_fan_dash_player: {
    ...slash,
    ...everywhere(';vozi_fan_dash'),
    breakPriority: 3,
    time: 44,
    zp: 100,
    zxc: 'zxc_zozuz',
    lockInvincible: true,
    suspendGravity: true,
    specialAction: 'vozi_fan_dash',
    hit: [
      strike(10, toTheEnd, box(-30, -90, 60, 0), {
        ...hold,
        damage: 60,
        fx: 8,
        fy: -5,
        pauseTime: 8,
        shake: 3,
        ...hard,
      }),
    ],
    sectionAction: [keep(0, 10, 'lock_vxvy', 0, 0), keep(10, toTheEnd, 'lock_vxvy', 15, 0)],
  },
  vozi_use_consumable: {
    image: ';vozi_standing',
    moveimage: ';vozi_move',
    jumpimage: ';vozi_floating',
    time: 24,
    cd: 60,
    noDirectionLock: true,
    action: [act(10, 'use_consumable')],
  },
}

/** When she is on the other side. */
const opponent: Skills = {
  vozi_pan_summon: {
    ...throws,
    ...everywhere(';vozi_throw_bomb'),
    time: 40,
    cd: 3000,
    action: [act(20, 'vozi_pan_summon')],
  },
  // without her pan she has to sit down
  vozi_weak: { ...everywhere(';vozi_breathless'), time: 180, breakPriority: 3, heavyLock: true },
}

export const zozuz: Skills = { ...companion, ...opponent, ...asZozuz }
