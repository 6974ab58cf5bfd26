import {
  around,
  box,
  creature,
  Death,
  fixture,
  foe,
  ghost,
  Hit,
  hovers,
  images,
  jumps,
  kind,
  lasting,
  looks,
  onlyBlows,
  person,
  sparks,
  Team,
  type Templates,
  target,
  tough,
  walks,
} from './template.ts'

/** Grows in boss rooms though it has no step of its own. */
const boss = (mhp: number, face: number, hint: number[], step = 0) => ({
  ...foe(mhp, step),
  hasNumericalStep: step === 0,
  hint,
  isBoss: true,
  faceName: `map_player_face${face}`,
  dangerFaceName: `map_player_face${face}`,
  deathAnimation: Death.boss,
  enableFloatMessage: true,
})

/** A part of a boss that can be broken. */
const part = (mhp: number) => ({
  mhp,
  team: Team.enemies,
  hasNumericalStep: true,
  onHitSe: Hit.flesh,
  deathAnimation: Death.puff,
})

const coins = (five: number, twenty: number) => ({
  coin: [
    { num: 5, count: five },
    { num: 20, count: twenty },
  ],
})
const usualCoins = coins(30, 15)

const zozuz = kind(person('vozi'), box(25, 88), walks(4, 6, -17), { dashJumpAddSpeed: 4 })

export const zozuzFights: Templates = {
  35: kind(boss(475, 3, [1, 2]), zozuz),
  // her shield: only blows touch it
  36: kind(part(30), images('vozi_shield'), box(70, 140), onlyBlows, { onHitSe: Hit.shield }),
  // in the drowned court
  87: kind(boss(475, 3, [4, 5], 2), zozuz),
  // as she dreams of herself, with her magnets and the spikes of the floor
  631: kind(boss(460, 11, [10]), looks('nightmare_vozi'), box(26, 94), usualCoins),
  632: kind(target, images('nightmare_magnet'), around(34), onlyBlows, { onHitSe: Hit.metal }),
  633: kind(target, images('nightmare_spike'), box(96, 96), { onHitSe: Hit.metal }),
}

export const marigold: Templates = {
  58: kind(
    boss(475, 4, [3], 1),
    looks('orange_cat'),
    jumps('orange_cat'),
    box(37, 164),
    walks(6, 4.2, -15),
    usualCoins,
    // her eyes hang over her
    { hasSpecProgress: true, floatMessageDistance: 104, fallDownReset: true, fallDownSe: 'player_fall' },
  ),
  // her kittens
  59: kind(foe(28, 1), looks('orange_cat_s'), jumps('orange_cat_s'), box(37, 164), walks(4, 4, -14), {
    fallDownReset: true,
    fallDownSe: 'player_fall',
  }),
}

export const volmira: Templates = {
  109: kind(
    boss(300, 5, [6], 2),
    images('volmira_air_standing', 'volmira_air_standing', 'volmira_stagger'),
    jumps('volmira'),
    box(25, 90),
    walks(2, 6, -12),
    { immueDeath: true },
  ),
  // before the fight, and after it
  106: kind(target, images('volmira_standing'), box(25, 90)),
  113: kind(target, images('volmira_stagger'), box(45, 40)),
  114: kind(target, images('volmira_stagger'), box(45, 40), { team: Team.friendOfAll }),
  // her current
  112: kind(target, box(25, 90), ghost, { onHitSe: ['Paralyze1'] }),
  // what stands in her room: clouds, and a body of air
  107: kind(target, images('volmira_cloud'), box(70, 40, 70, 40), ghost),
  108: kind(target, box(48, 96), ghost),
}

const wall = kind(target, { deathFadeoutDuration: 90 })

export const theWall: Templates = {
  121: kind(wall, images('evil_wall'), box(56, 1138), walks(4, 4)),
  130: kind(wall, images('evil_wall_upper'), box(56, 1138), walks(4, 4)),
  131: kind(wall, images('evil_wall_normal_upper'), box(56, 1138), walks(4, 4)),
  // sinking, when all is over
  129: kind(wall, images('evil_wall_fade'), box(56, 1138), walks(2.5, 2.5)),
  // the pillar of light and what it comes from: only light blows hurt it
  122: kind(target, images('evil_light_bottom'), box(48, 48, 46), walks(2, 2), ghost, {
    step: 3,
    hasSpecProgress: true,
  }),
  123: kind(foe(17, 3), images('evil_laser'), box(24, 1920), walks(2.5, 2.5), ghost, {
    immueStaggerAttack: true,
    deathAnimation: 86,
    deathAddZp: 92,
  }),
  // the eye, and the flesh behind it
  127: kind(boss(1440, 6, [19, 20], 3), images('evil_eye'), around(45), walks(2, 2), ghost, {
    hasSpecProgress: true,
  }),
  128: kind(target, images('evil_eye_body'), around(1), ghost),
  // flowers on the wall, which the heroine can silence
  126: kind(lasting, images('evil_purple_flower', 'evil_purple_flower_break'), box(42, 24), ghost, {
    team: Team.hers,
    deathFadeoutDuration: 1,
    hasSpecProgress: true,
    staggerImage: '',
  }),
  // another, at its foot: everybody's enemy, as the heroine can't silence who is on her side
  575: kind(lasting, images('evil_purple_flower', 'evil_purple_flower_break'), box(42, 24), ghost, {
    team: Team.enemyOfAll,
    noHotEvent: true,
    hasSpecProgress: true,
    onHitSe: Hit.flesh,
  }),
}

const doll = kind(target, onlyBlows, { enableFloatMessage: true })

export const otherSelf: Templates = {
  149: kind(boss(475, 7, [13], 3), person('quarnc'), box(24, 88), walks(20, 6, -15)),
  153: kind(foe(12, 3), images('tobrel_plague_eye1'), box(52, 88), ghost, { hasSpecProgress: true }),
  // the bear and his eyes, and who needs them more
  155: kind(doll, images('bear_doll'), box(160, 440), { hasSpecProgress: true }),
  154: kind(tough, images('bear_doll_eye'), box(14, 28), {
    deathAnimation: Death.puff,
    deathAddZp: -15,
    onHitSe: Hit.flesh,
  }),
  156: kind(doll, images('rabbit_doll'), box(140, 400)),
  157: kind(doll, images('rabbit_doll2'), box(140, 400)),
}

const fairy = (name: string) => kind(part(4), images(`durod_fairy_${name}`), box(30, 76))
const gem = kind(around(30), ghost)

export const durod: Templates = {
  604: kind(boss(300, 8, [7]), person('durod'), box(28, 108), walks(3, 5, -14), usualCoins),
  // five balls round her, her shield in two layers, a gem and its case: only the gem can be hurt
  605: kind(target, images('durod_ball_gold'), around(18), onlyBlows, { deathAnimation: Death.break }),
  606: kind(target, images('durod_shield'), around(82), ghost, {
    onHitSe: Hit.shield,
    deathAnimation: Death.break,
  }),
  607: kind(target, images('durod_shield_upper'), around(82), onlyBlows),
  608: kind(target, gem, images('durod_gem_case'), sparks, { onHitSe: Hit.metal }),
  609: kind(part(9), gem, images('durod_gem'), { onHitSe: Hit.glass, deathAnimation: Death.break }),
  187: fairy('gold'),
  190: fairy('wood'),
  191: fairy('water'),
  195: fairy('fire'),
  196: fairy('soil'),
}

export const castle: Templates = {
  // the butler, and the bats that he falls into
  620: kind(boss(290, 9, [8]), creature('dracula_doll', 48, 110), walks(5, 5)),
  222: kind(part(6), looks('small_bat'), box(22, 36), walks(3, 3)),
  // the count, who can't sleep, and a field that only light can break
  621: kind(boss(420, 10, [9]), creature('dracula', 72, 120), walks(4, 4, -19.2), usualCoins),
  227: kind(part(1), images('dracula_magic_field'), { onHitSe: Hit.shield }),
}

export const scanningRoom: Templates = {
  // the tape measure, its shield, and a ball that rolls round the room
  655: kind(
    boss(440, 12, [11]),
    creature('dizo_doll', 84, 150),
    hovers('dizo_doll_hang'),
    walks(5, 6, -14),
    usualCoins,
    { hasSpecProgress: true },
  ),
  322: kind(part(1), images('empty_character'), { hasNumericalStep: false, onHitSe: Hit.shield }),
  315: kind(target, images('mechine_needles_ball'), around(48), walks(4, 4), { onHitSe: Hit.metal }),
  // Dizo, good and bad. Neither she nor her pillars end before both pillars have
  675: kind(boss(660, 13, [12]), creature('dizo', 50, 104), jumps('dizo'), walks(6, 6, -15), usualCoins, {
    immueDeath: true,
    hasSpecProgress: true,
    jumpMiddleImage: ';dizo_jumpup',
  }),
  673: kind(part(660), images('dizo_pillar'), box(40, 290), onlyBlows, { immueDeath: true }),
  674: kind(part(60), images('dizo_pillar_shield'), box(62, 312), onlyBlows, {
    onHitSe: Hit.glass,
    deathAnimation: Death.break,
  }),
  676: kind(target, images('dizo_pillar_clock'), box(20, 20), onlyBlows, { hasSpecProgress: true }),
  677: kind(target, onlyBlows, { onHitSe: Hit.shield }),
  678: kind(target, onlyBlows, { onHitSe: Hit.shield, beAttackPause: 20 }),
}

export const iceParlour: Templates = {
  641: kind(boss(240, 15, [14, 18]), person('heart'), box(26, 104), walks(5, 2.4, -14), usualCoins),
  // the block that she sits in, the ball that keeps it cold, and the cold itself, up to the ball
  279: kind(target, images('heart_frozen_ice'), sparks, { onHitSe: Hit.ice, deathAnimation: Death.break }),
  281: kind(part(170), images('heart_ice_ball'), { onHitSe: Hit.ice, deathAnimation: Death.break }),
  280: kind(target, box(125, 420), walks(1.2, 1.2)),
  288: kind(part(30), images('heart_ice_generator'), { onHitSe: Hit.ice, deathAnimation: Death.break }),
}

export const lastFights: Templates = {
  // Dode gets up, sits down, gets up
  694: kind(boss(350, 16, [15]), creature('dode', 52, 124), jumps('dode'), walks(4, 3.2, -12.5), usualCoins, {
    immueDeath: true,
    deathAnimation: 0,
    deathFadeoutDuration: 1,
  }),
  394: kind(part(6), images('dode_shield'), { onHitSe: Hit.shield }),
  // Suvika, who unpicks
  695: kind(boss(1200, 17, [16]), creature('suvika', 44, 120), jumps('suvika'), walks(4, 5, -15), {
    immueDeath: true,
  }),
  396: kind(part(36), images('suvika_shield'), { onHitSe: Hit.shield }),
  // in her stories: she looks on; a rabbit in four chains
  696: kind(target, looks('suvika'), box(22, 120), onlyBlows, { team: Team.friendOfAll }),
  697: kind(images('giant_rabbit'), box(200, 560), onlyBlows, {
    mhp: 320,
    team: Team.enemies,
    noHotEvent: true,
    immueDeath: true,
    onHitSe: Hit.flesh,
  }),
  698: kind(part(40), images('rabbit_chain'), box(20, 160), { onHitSe: Hit.metal, canBeAttackWithFix: true }),
  // the witch who can't sleep, and her eye, which closes and never ends
  699: kind(boss(800, 18, [17]), creature('dovo2', 50, 108), hovers('dovo2_move'), walks(5, 6, -16)),
  411: kind(part(60), images('dovo2_eye_stand'), walks(1.5, 1.5), {
    immueDeath: true,
    hasSpecProgress: true,
  }),
}

/** Who comes to the last bedside. */
export const bedside: Templates = {
  700: kind(fixture, looks('dode'), box(26, 108), walks(5, 7, -16)),
  701: kind(fixture, images('rabbit_door'), box(48, 120), ghost),
  702: kind(fixture, looks('sakura'), box(24, 112), walks(3, 5, -14)),
  703: kind(fixture, looks('suvika'), box(22, 120), walks(4, 6, -15)),
  704: kind(fixture, ghost, images('suvika_page_stand', 'suvika_page_move'), box(22, 120), walks(1, 2.4), {
    enableFloatMessage: true,
  }),
  705: kind(fixture, zozuz, { enableFloatMessage: true }),
  706: kind(fixture, images('author'), hovers('author'), box(22, 96), walks(2, 3, -12)),
}
