import { box, octagon } from '../../src/combatdata/shapes.ts'
import { EndFlag, SoftBreak } from '../../src/combatdata/skills/codes.ts'
import { act, keep, ownBody, type Skill, type Skills, shoot, strike, toTheEnd } from './skill.ts'

/**
 * Her strokes push along one axis and never hold an enemy still: so what flies can be sent back, and a boss comes to
 * the end of its blow. A dash cuts any stroke, a special any dash.
 */
const stroke = { breakPriority: 1, lockMoveInGround: true }
const special = { breakPriority: 3, heavyLock: true, lockInvincible: true, zxc: 'zxc1' }

const light = { se: 'swing1', se2: 'swing2', se3: 'swing3' }
const heavy = { se: 'swing_heavy1', se2: 'swing_heavy2' }

/** A spark twice as large, with a thud below the sound of what is struck. */
export const hard = { animationId: 407 }
/** So much fish sounds the same on everything. */
const wholeFish = { ...hard, se: ['fish_slap1', 'fish_slap2'] }

/** The same picture on the ground and in the air. */
const everywhere = (picture: string) => ({ image: picture, jumpimage: picture })

/** A step into the blow. */
const stepForward = [keep(2, 6, 'lock_vx', 4)]

const forward = (fx: number, noControlTime: number) => ({ fx, noControlTime })
const upward = (fy: number, noControlTime: number) => ({ fy: -fy, noControlTime })
const downward = (fy: number, noControlTime: number) => ({ fy, noControlTime })

const dash = (picture: string, vx: number): Skill => ({
  ...everywhere(picture),
  breakPriority: 2,
  time: 16,
  cd: 6,
  sp: 40,
  suspendGravity: true,
  softBreak: SoftBreak.dash,
  changePhysicsFlag: 1,
  se: 'dash1',
  se2: 'dash2',
  sectionAction: [keep(0, toTheEnd, 'lock_vxvy', vx, 0)],
})

const hyperDash = (picture: string, vx: number): Skill => ({
  ...dash(picture, vx),
  time: 45,
  softBreak: SoftBreak.hyperDash,
  sectionAction: [keep(0, toTheEnd, 'lock_vxvy', vx, 0), keep(0, toTheEnd, 'hyper_dash_effect')],
})

/**
 * Two quick blows out of a dash: she slides on to the second, or the first would push others out of its reach. Whom she
 * has slid past it still meets.
 */
const dashAttack = (picture: string, vx: number): Skill => ({
  ...stroke,
  ...light,
  ...everywhere(picture),
  time: 26,
  cd: 10,
  sp: 20,
  hit: [
    strike(
      3,
      4,
      box(0, -80, 120, 0),
      { damage: 7, nid: 6, ...forward(6, 10), noHitF: true, pauseTime: 3 },
      { spar: true },
    ),
    strike(
      12,
      5,
      box(-32, -80, 120, 0),
      { damage: 12, nid: 7, ...forward(9, 18), noHitF: true, pauseTime: 5, shake: 2, ...hard },
      { spar: true, ...heavy },
    ),
  ],
  sectionAction: [keep(0, 12, 'lock_vx', vx)],
})

const reverseDashAttack = dashAttack(';quarn_reverse_dash_attack', -6)

const upDash: Skill = {
  breakPriority: 2,
  ...everywhere(';quarn_head_impact'),
  time: 20,
  sp: 36,
  softBreak: SoftBreak.upDash,
  specialAction: 'condition_jump',
  se: 'up_dash1',
  se2: 'up_dash2',
  hit: [
    strike(2, toTheEnd, box(-40, -150, 40, -60), {
      damage: 12,
      nid: 14,
      ...upward(8, 14),
      noHitF: true,
      pauseTime: 4,
      shake: 1,
    }),
  ],
  sectionAction: [keep(0, toTheEnd, 'lock_vy', -16), keep(1, toTheEnd, 'quarn_up_dash_p2')],
}
/** In the air; one is free until she lands. */
const upDashInAir = { image: '', specialAction: 'condition_double_jump', airFreeSp: true }
const faster = { time: 16, sectionAction: [keep(0, toTheEnd, 'lock_vy', -20), upDash.sectionAction![1]!] }

/** Pixels from her feet to her middle. */
const middle = 44

/** Strikes all around, and is seen as far as it strikes. */
const blast = (kind: string, effect: number, y: number): Skill => ({
  se: 'smash',
  bullet: [shoot(0, kind, 0, y)],
  action: [act(0, 'static_animation', effect, 0, y + middle)],
})

const charge = (shape: ReturnType<typeof box>, picture: string): Skill => ({
  ...stroke,
  ...heavy,
  ...everywhere(picture),
  time: 42,
  heavyLock: true,
  hit: [
    strike(8, 6, shape, {
      damage: 36,
      nid: 13,
      fx: 13,
      fy: -7,
      noControlTime: 40,
      staggerTime: 30,
      fix: true,
      pauseTime: 10,
      shake: 4,
      ...hard,
    }),
  ],
})

export const tobrel: Skills = {
  // ---- strokes

  normal: {
    ...stroke,
    ...light,
    ...everywhere(';quarn_attack1'),
    time: 18,
    next: 'normal2',
    nextDelay: 14,
    hit: [
      strike(
        4,
        4,
        box(0, -84, 112, -14),
        { damage: 8, nid: 1, ...forward(6, 10), pauseTime: 3 },
        { spar: true },
      ),
    ],
    sectionAction: stepForward,
  },
  normal2: {
    ...stroke,
    ...light,
    ...everywhere(';quarn_attack2'),
    time: 18,
    next: 'normal3',
    nextDelay: 14,
    hit: [
      strike(
        4,
        4,
        box(0, -96, 118, -6),
        { damage: 8, nid: 2, ...forward(6, 10), pauseTime: 3 },
        { spar: true },
      ),
    ],
    sectionAction: stepForward,
  },
  normal3: {
    ...stroke,
    ...heavy,
    ...everywhere(';quarn_attack3'),
    time: 26,
    cd: 6,
    specialAction: 'trigger_shockwave',
    hit: [
      strike(
        7,
        5,
        box(-16, -110, 138, 0),
        { damage: 12, nid: 3, ...forward(9, 18), pauseTime: 6, shake: 2, ...hard },
        { spar: true },
      ),
    ],
    sectionAction: stepForward,
  },
  up_normal: {
    ...stroke,
    ...light,
    ...everywhere(';quarn_up_attack1'),
    time: 20,
    cd: 20,
    hit: [strike(4, 5, box(-56, -176, 72, -64), { damage: 9, nid: 4, ...upward(7, 12), pauseTime: 4 })],
  },
  // bounces her off whatever she lands on
  down_normal: {
    ...stroke,
    ...light,
    jumpimage: ';quarn_down_attack1',
    time: 22,
    hit: [
      strike(3, 14, box(-40, -24, 40, 48), {
        damage: 8,
        nid: 5,
        ...downward(6, 8),
        sfy: -9,
        refresh_air: true,
        pauseTime: 3,
      }),
    ],
  },
  quarn_get_down_normal: {
    ...stroke,
    ...light,
    image: ';quarn_get_down_attack',
    // ready again at once: while it isn't, she would get up for a standing stroke
    time: 18,
    // in haste they do less: else nobody would get up for the chain
    hit: [
      strike(
        4,
        4,
        box(0, -40, 116, -2),
        { damage: 8, nid: 10, ...forward(6, 10), pauseTime: 3 },
        { maxIntervalControl: 26 },
      ),
    ],
  },

  // ---- dashes, and the blows out of them

  dash: dash(';quarn_dash', 14),
  reverse_dash: dash(';quarn_reverse_dash', -12),
  get_down_dash: dash(';quarn_get_down_dash', 12),
  hyper_dash: hyperDash(';quarn_dash', 20),
  reverse_hyper_dash: hyperDash(';quarn_reverse_dash', -18),
  get_down_hyper_dash: hyperDash(';quarn_get_down_dash', 18),

  quarn_dash_attack: dashAttack(';quarn_dash_attack', 6),
  get_down_dash_attack: dashAttack(';quarn_get_down_dash_attack', 6),
  // the second blow flies on
  quarn_reverse_dash_attack: {
    ...reverseDashAttack,
    hit: reverseDashAttack.hit!.slice(0, 1),
    bullet: [shoot(12, 'quarn_reverse_dash_attack_bullet', 40, -50)],
  },

  // ---- the smash

  quarn_down_dash_attack: {
    breakPriority: 2,
    ...everywhere(';quarn_down_dash_attack'),
    time: 240,
    sp: 12,
    softBreak: SoftBreak.downSmash,
    se: 'quarn_down_dash1',
    se2: 'quarn_down_dash2',
    se3: 'quarn_down_dash3',
    hit: [
      strike(2, toTheEnd, box(-36, -40, 36, 24), {
        damage: 30,
        nid: 8,
        ...downward(8, 20),
        noHitF: true,
        pauseTime: 6,
        shake: 2,
        ...hard,
      }),
    ],
    sectionAction: [
      keep(0, toTheEnd, 'lock_vxvy', 0, 18),
      // too low to gather any force: no blast
      keep(2, 2, 'quarn_down_dash_attack_p1'),
      keep(4, toTheEnd, 'quarn_down_dash_attack_p2'),
    ],
  },
  quarn_down_dash_attack_boom: {
    breakPriority: 2,
    image: ';quarn_smash',
    time: 22,
    sp: 20,
    lockMoveInGround: true,
    softBreak: SoftBreak.smashLanding,
    ...blast('quarn_down_dash_attack_boom', 412, -20),
  },

  // ---- the roll, and the way up

  quarn_dash_down_attack: {
    breakPriority: 2,
    ...everywhere(';quarn_dash_down_attack'),
    time: 30,
    sp: 25,
    lockInvincible: true,
    softBreak: SoftBreak.roll,
    se: 'roll',
    hit: [
      strike(4, 22, box(-48, -92, 48, 0), {
        damage: 6,
        nid: 12,
        ...forward(3, 12),
        noHitF: true,
        noHitOnce: true,
        hitCDTime: 7,
        pauseTime: 2,
      }),
    ],
    sectionAction: [keep(0, toTheEnd, 'lock_vx', 9)],
  },
  up_dash: upDash,
  up_dash_fast: { ...upDash, ...faster },
  up_dash_double: { ...upDash, ...upDashInAir },
  up_dash_double_fast: { ...upDash, ...upDashInAir, ...faster },
  up_dash_boom: {
    breakPriority: 2,
    ...everywhere(';quarn_head_impact'),
    time: 16,
    ...blast('quarn_up_dash_boom', 413, -100),
  },

  charge_attack: charge(box(-20, -150, 196, 8), ';quarn_charge_attack'),
  get_down_charge_attack: charge(box(0, -60, 210, 0), ';quarn_get_down_charge_attack'),

  /** She looks out of it until it throws her, or she gets out. */
  in_cannon: {
    ...everywhere(';quarn_in_cannon'),
    breakPriority: 9,
    time: 2,
    cd: 1,
    endFlags: [EndFlag.onGround],
  },

  // ---- what each fish can do

  zxc_fish1: {
    ...special,
    ...everywhere(';quarn_zxc_attack1'),
    time: 70,
    zp: 100,
    suspendGravity: true,
    se: 'swing_heavy1',
    hit: [
      strike(14, 5, box(0, -130, 150, 0), {
        damage: 20,
        nid: 15,
        staggerTime: 30,
        fix: true,
        noHitF: true,
        pauseTime: 6,
        shake: 2,
        ...wholeFish,
      }),
      strike(
        26,
        6,
        box(0, -130, 150, 0),
        {
          damage: 20,
          nid: 15,
          staggerTime: 30,
          fix: true,
          noHitF: true,
          pauseTime: 8,
          shake: 3,
          ...wholeFish,
        },
        { se: 'swing_heavy2' },
      ),
    ],
    bullet: [shoot(34, 'zxc1_bullet', 60, -40)],
  },
  zxc_fish2: {
    ...special,
    ...everywhere(';quarn_zxc_attack2'),
    time: 60,
    zp: 80,
    suspendGravity: true,
    se: 'swing_heavy1',
    action: [act(24, 'zxc_fish2_p')],
  },
  // the circle that grows out of it strikes by itself; it leaves while this can't start again
  zxc_fish2_p: {
    ...everywhere(';impact_1'),
    time: 14,
    cd: 1,
    hit: [
      strike(0, toTheEnd, ownBody, {
        damage: 45,
        nid: 18,
        fx: 10,
        fy: -6,
        noControlTime: 30,
        staggerTime: 60,
        fix: true,
        noHitF: true,
        ...wholeFish,
      }),
    ],
  },
  zxc_fish3: {
    ...special,
    ...everywhere(';quarn_zxc_attack3'),
    time: 24,
    zp: 50,
    suspendGravity: true,
    se: 'dash1',
    hit: [
      strike(2, toTheEnd, box(-50, -96, 70, 0), {
        damage: 14,
        nid: 17,
        fx: 4,
        fy: -3,
        noControlTime: 30,
        staggerTime: 90,
        fix: true,
        noHitF: true,
        pauseTime: 4,
        shake: 1,
        ...wholeFish,
      }),
    ],
    sectionAction: [keep(0, toTheEnd, 'lock_vxvy', 20, 0)],
  },
  // slows time and never runs
  zxc_fish4: { zp: 40, cd: 40 },

  // ---- no blows

  use_consumable: {
    image: ';quarn_eat',
    moveimage: ';quarn_eat_move',
    jumpimage: ';quarn_eat',
    time: 24,
    cd: 60,
    noDirectionLock: true,
    action: [act(10, 'use_consumable')],
  },
  // what breaks takes the covers around it along
  fake_terrain: {
    hit: [
      strike(0, 1, octagon(110, 46), {
        damage: 30,
        specailHitFlag: 1,
        attackForSpecialFlag: true,
        noHitF: true,
      }),
    ],
  },
}
