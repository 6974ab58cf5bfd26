import {
  box,
  creature,
  Death,
  Hit,
  images,
  jumps,
  lasting,
  looks,
  sparks,
  Team,
  type Templates,
  walks,
} from './template.ts'

/** Grows in boss rooms though it has no step of its own. */
const boss = (mhp: number, face: number, hint: number[], step = 0) => ({
  ...{ mhp, step, hasNumericalStep: step === 0, hint, team: Team.enemies, isBoss: true },
  ...{ faceName: `map_player_face${face}`, dangerFaceName: `map_player_face${face}` },
  ...{ deathAnimation: Death.boss, onHitSe: Hit.flesh, enableFloatMessage: true },
})

/** A part of a boss that can be broken. */
const part = (mhp: number, rest: Templates[number] = {}) => ({
  ...{ mhp, team: Team.enemies, hasNumericalStep: true, deathAnimation: Death.puff, onHitSe: Hit.flesh },
  ...rest,
})

/** A part that can't. */
const scenery = { ...lasting, team: Team.enemies, noHotEvent: true }

const coins = (five: number, twenty: number) => ({
  coin: [
    { num: 5, count: five },
    { num: 20, count: twenty },
  ],
})
const usualCoins = coins(30, 15)

const zozuz = {
  ...{ ...images('vozi_standing', 'vozi_move', 'vozi_stagger'), ...jumps('vozi_jump_up', 'vozi_jump_down') },
  ...{ ...box(25, 88), ...walks(4, 6, -17), dashJumpAddSpeed: 4 },
}

export const zozuzFights: Templates = {
  35: { ...boss(475, 3, [1, 2]), ...zozuz },
  // her shield: only blows touch it
  36: { ...part(30), ...images('vozi_shield'), ...box(70, 140), onHitSe: Hit.shield, physicsFlag: 3 },
  // in the drowned court
  87: { ...boss(475, 3, [4, 5], 2), ...zozuz },
  // as she dreams of herself, with her magnets and the spikes of the floor
  631: { ...boss(460, 11, [10]), ...looks('nightmare_vozi'), ...box(26, 94), ...usualCoins },
  632: {
    ...scenery,
    ...images('nightmare_magnet'),
    ...box(34, 34, 34, 34),
    physicsFlag: 3,
    onHitSe: Hit.metal,
  },
  633: { ...scenery, ...images('nightmare_spike'), ...box(96, 96), onHitSe: Hit.metal },
}

export const marigold: Templates = {
  58: {
    ...{ ...boss(475, 4, [3], 1), ...usualCoins, hasSpecProgress: true },
    ...{ ...looks('orange_cat'), ...jumps('orange_cat_jumpup', 'orange_cat_jumpdown') },
    ...{ ...box(37, 164), ...walks(6, 4.2, -15) },
    ...{ fallDownReset: true, fallDownSe: 'player_fall' },
  },
  // her kittens
  59: {
    ...{ mhp: 28, step: 1, team: Team.enemies, deathAnimation: Death.puff, onHitSe: Hit.flesh },
    ...{ ...looks('orange_cat_s'), ...jumps('orange_cat_s_jumpup', 'orange_cat_s_jumpdown') },
    ...{ ...box(37, 164), ...walks(4, 4, -14), fallDownReset: true, fallDownSe: 'player_fall' },
  },
}

export const volmira: Templates = {
  109: {
    ...{ ...boss(300, 5, [6], 2), immueDeath: true },
    ...{ ...images('volmira_air_standing', 'volmira_air_standing', 'volmira_stagger') },
    ...{ ...jumps('volmira_jumpup', 'volmira_jumpdown'), ...box(25, 90), ...walks(2, 6, -12) },
  },
  // before the fight, and after it
  106: { ...scenery, ...images('volmira_standing'), ...box(25, 90) },
  113: { ...scenery, ...images('volmira_stagger'), ...box(45, 40) },
  114: { ...scenery, ...images('volmira_stagger'), ...box(45, 40), team: Team.friendOfAll },
  // her current
  112: { ...scenery, physicsFlag: 5, onHitSe: ['Paralyze1'], ...box(25, 90) },
  // what stands in her room: clouds, and a body of air
  107: { ...scenery, ...images('volmira_cloud'), ...box(70, 40, 70, 40), physicsFlag: 5 },
  108: { ...scenery, ...box(48, 96), physicsFlag: 5 },
}

const wall = { ...scenery, deathFadeoutDuration: 90 }

export const theWall: Templates = {
  121: { ...wall, ...images('evil_wall'), ...box(56, 1138), ...walks(4, 4) },
  130: { ...wall, ...images('evil_wall_upper'), ...box(56, 1138), ...walks(4, 4) },
  131: { ...wall, ...images('evil_wall_normal_upper'), ...box(56, 1138), ...walks(4, 4) },
  // sinking, when all is over
  129: { ...wall, ...images('evil_wall_fade'), ...box(56, 1138), ...walks(2.5, 2.5) },
  // the pillar of light and what it comes from: only light blows hurt it
  122: {
    ...{ ...scenery, step: 3, physicsFlag: 5, hasSpecProgress: true },
    ...{ ...images('evil_light_bottom'), ...box(48, 48, 46), ...walks(2, 2) },
  },
  123: {
    ...{ mhp: 17, step: 3, team: Team.enemies, physicsFlag: 5, immueStaggerAttack: true },
    ...{ ...images('evil_laser'), ...box(24, 1920), ...walks(2.5, 2.5) },
    ...{ deathAnimation: 86, deathAddZp: 92, onHitSe: Hit.flesh },
  },
  // the eye, and the flesh behind it
  127: {
    ...{ ...boss(1440, 6, [], 3), physicsFlag: 5, hasSpecProgress: true },
    ...{ ...images('evil_eye'), ...box(45, 45, 45, 45), ...walks(2, 2) },
  },
  128: { ...scenery, ...images('evil_eye_body'), ...box(1, 1, 1, 1), physicsFlag: 5 },
  // flowers on the wall, which she can silence
  126: {
    ...{ ...lasting, team: Team.hers, physicsFlag: 5, deathFadeoutDuration: 1, hasSpecProgress: true },
    ...{ ...images('evil_purple_flower', 'evil_purple_flower_break'), ...box(42, 24) },
    staggerImage: '',
  },
  // another, at its foot: everybody's enemy, as she can't silence who is on her side
  575: {
    ...{ ...lasting, team: Team.enemyOfAll, physicsFlag: 5, noHotEvent: true, hasSpecProgress: true },
    ...{ ...images('evil_purple_flower', 'evil_purple_flower_break'), ...box(42, 24), onHitSe: Hit.flesh },
  },
}

const doll = { ...scenery, physicsFlag: 3, enableFloatMessage: true }

export const otherSelf: Templates = {
  149: {
    ...boss(475, 7, [13], 3),
    ...images('quarnc_standing', 'quarnc_move', 'quarnc_stagger'),
    ...{ ...jumps('quarnc_jump_up', 'quarnc_jump_down'), ...box(24, 88), ...walks(20, 6, -15) },
  },
  153: {
    ...{ mhp: 12, step: 3, team: Team.enemies, physicsFlag: 5, hasSpecProgress: true },
    ...{ ...box(52, 88), deathAnimation: Death.puff, onHitSe: Hit.flesh },
  },
  // the bear and his eyes, and who needs them more
  155: { ...doll, ...images('bear_doll'), ...box(160, 440), hasSpecProgress: true },
  154: {
    ...{ ...lasting, team: Team.enemies, deathAnimation: Death.puff, deathAddZp: -15, onHitSe: Hit.flesh },
    ...{ ...images('bear_doll_eye'), ...box(14, 28) },
  },
  156: { ...doll, ...images('rabbit_doll'), ...box(140, 400) },
  157: { ...doll, ...images('rabbit_doll2'), ...box(140, 400) },
}

const fairy = (name: string) => part(26, { ...images(`durod_fairy_${name}`), ...box(30, 76) })
const gem = { ...box(30, 30, 30, 30), physicsFlag: 5 }

export const durod: Templates = {
  604: {
    ...{ ...boss(280, 8, [7]), ...usualCoins },
    ...{
      ...images('durod_standing', 'durod_move', 'durod_stagger'),
      ...jumps('durod_jump_up', 'durod_jump_down'),
    },
    ...{ ...box(28, 108), ...walks(3, 5, -14) },
  },
  // five balls round her, her shield in two layers, a gem and its case: only the gem can be hurt
  605: {
    ...scenery,
    ...images('durod_ball_gold'),
    ...box(18, 18, 18, 18),
    physicsFlag: 3,
    deathAnimation: Death.break,
  },
  606: {
    ...{ ...scenery, ...images('durod_shield'), ...box(82, 82, 82, 82), physicsFlag: 5, onHitSe: Hit.shield },
    deathAnimation: Death.break,
  },
  607: { ...scenery, ...images('durod_shield_upper'), ...box(82, 82, 82, 82), physicsFlag: 3 },
  608: { ...scenery, ...gem, ...images('durod_gem_case'), ...sparks, onHitSe: Hit.metal },
  609: part(28, { ...gem, ...images('durod_gem'), onHitSe: Hit.glass, deathAnimation: Death.break }),
  187: fairy('gold'),
  190: fairy('wood'),
  191: fairy('water'),
  195: fairy('fire'),
  196: fairy('soil'),
}

export const castle: Templates = {
  // the butler, and the bats that he falls into
  620: { ...boss(200, 9, [8]), ...creature('dracula_doll', 48, 110), ...walks(5, 5) },
  222: part(6, { ...looks('small_bat'), ...box(22, 36), ...walks(3, 3) }),
  // the count, who can't sleep, and a field that only light can break
  621: { ...boss(420, 10, [9]), ...creature('dracula', 72, 120), ...walks(4, 4, -19.2), ...usualCoins },
  227: part(1, { ...images('dracula_magic_field'), onHitSe: Hit.shield }),
}

export const scanningRoom: Templates = {
  // the tape measure, its shield, and a ball that rolls round the room
  655: {
    ...{ ...boss(440, 12, [11]), ...creature('dizo_doll', 84, 150), ...walks(5, 6, -14), ...usualCoins },
    ...{ ...jumps('dizo_doll_hang', 'dizo_doll_hang'), jumpMiddleImage: ';dizo_doll_hang' },
  },
  322: part(5, { ...images('empty_character'), hasNumericalStep: false, onHitSe: Hit.shield }),
  315: {
    ...scenery,
    ...images('mechine_needles_ball'),
    ...box(48, 48, 48, 48),
    ...walks(4, 4),
    onHitSe: Hit.metal,
  },
  // Dizo, good and bad. Neither she nor her pillars end before both pillars have
  675: {
    ...{ ...boss(760, 13, [12]), ...creature('dizo', 50, 104), ...walks(6, 6, -15), ...usualCoins },
    ...{ immueDeath: true, ...jumps('dizo_jumpup', 'dizo_jumpdown'), jumpMiddleImage: ';dizo_jumpup' },
  },
  673: part(760, { ...images('dizo_pillar'), ...box(40, 290), immueDeath: true, physicsFlag: 3 }),
  674: part(60, {
    ...{ ...images('dizo_pillar_shield'), ...box(62, 312), physicsFlag: 3 },
    ...{ onHitSe: Hit.glass, deathAnimation: Death.break },
  }),
  676: { ...scenery, ...images('dizo_pillar_clock'), ...box(20, 20), physicsFlag: 3, hasSpecProgress: true },
  677: { ...scenery, physicsFlag: 3, onHitSe: Hit.shield },
  678: { ...scenery, physicsFlag: 3, onHitSe: Hit.shield, beAttackPause: 20 },
}

export const iceParlour: Templates = {
  641: {
    ...{ ...boss(360, 15, [14, 18]), ...usualCoins },
    ...{
      ...images('heart_standing', 'heart_move', 'heart_stagger'),
      ...jumps('heart_jump_up', 'heart_jump_down'),
    },
    ...{ ...box(26, 104), ...walks(5, 2.8, -14) },
  },
  // the block that she sits in, the ball that keeps it cold, and the cold itself, up to the ball
  279: {
    ...scenery,
    ...images('heart_frozen_ice'),
    ...sparks,
    onHitSe: Hit.ice,
    deathAnimation: Death.break,
  },
  281: part(170, { ...images('heart_ice_ball'), onHitSe: Hit.ice, deathAnimation: Death.break }),
  280: { ...scenery, ...box(125, 420), ...walks(1.2, 1.2) },
  288: part(30, { ...images('heart_ice_generator'), onHitSe: Hit.ice, deathAnimation: Death.break }),
}

export const lastFights: Templates = {
  // Dode gets up, sits down, gets up
  694: {
    ...{ ...boss(440, 16, [15]), ...creature('dode', 52, 124), ...walks(4, 3.2, -12.5), ...usualCoins },
    ...{ ...jumps('dode_jumpup', 'dode_jumpdown'), immueDeath: true },
    ...{ deathAnimation: 0, deathFadeoutDuration: 1 },
  },
  394: part(6, { ...images('dode_shield'), onHitSe: Hit.shield }),
  // Suvika, who unpicks
  695: {
    ...{ ...boss(1200, 17, [16]), ...creature('suvika', 44, 120), ...walks(4, 6, -15) },
    ...{ ...jumps('suvika_jumpup', 'suvika_jumpdown'), immueDeath: true },
  },
  396: part(36, { ...images('suvika_shield'), onHitSe: Hit.shield }),
  // in her stories: she looks on; a rabbit in four chains
  696: { ...scenery, ...looks('suvika'), ...box(22, 120), team: Team.friendOfAll, physicsFlag: 3 },
  697: {
    ...{ mhp: 320, team: Team.enemies, noHotEvent: true, immueDeath: true, onHitSe: Hit.flesh },
    ...{ ...images('giant_rabbit'), ...box(200, 560), physicsFlag: 3 },
  },
  698: part(40, { ...images('rabbit_chain'), ...box(20, 160), onHitSe: Hit.metal, canBeAttackWithFix: true }),
  // the witch who can't sleep, and her eye, which closes and never ends
  699: { ...boss(800, 18, [17]), ...creature('dovo2', 50, 108), ...walks(5, 6, -16) },
  411: part(60, {
    ...images('dovo2_eye_stand'),
    ...walks(1.5, 1.5),
    immueDeath: true,
    hasSpecProgress: true,
  }),
}

const actor = { ...lasting, team: Team.friendOfAll, noHotEvent: true }

/** Who comes to the last bedside. */
export const bedside: Templates = {
  700: { ...actor, ...looks('dode'), ...box(26, 108), ...walks(5, 7, -16) },
  701: { ...actor, ...images('rabbit_door'), ...box(48, 120), physicsFlag: 5 },
  702: { ...actor, ...looks('sakura'), ...box(24, 112), ...walks(3, 5, -14) },
  703: { ...actor, ...looks('suvika'), ...box(22, 120), ...walks(4, 6, -15) },
  704: { ...actor, ...looks('suvika'), ...box(22, 120), ...walks(4, 6, -15) },
  705: { ...actor, ...zozuz, enableFloatMessage: true },
  706: { ...actor, ...images('author'), ...box(22, 96), ...walks(2, 3, -12) },
}
