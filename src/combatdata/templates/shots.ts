import { box, Death, Hit, images, lasting, pieces, Team, type Templates, walks } from './template.ts'

/** Flies, strikes and goes. Blasts are no more than that: they have neither picture nor size of their own. */
const shot = { ...lasting, team: Team.enemies, noHotEvent: true, onHitSe: Hit.flesh }
const hers = { ...shot, team: Team.hers }
/** A few strokes end it. */
const fragile = (mhp = 1) => ({
  ...{ mhp, team: Team.enemies, noHotEvent: true, onHitSe: Hit.flesh },
  ...{ deathAnimation: Death.puff, deathAddZp: -4 },
})
const flies = (speed: number) => walks(speed, speed)

export const herShots: Templates = {
  // her companion's bomb, its wet sister, wave, pan and bubble. Who throws them decides their side
  37: {
    ...{ ...lasting, team: Team.enemies, hasNumericalStep: true, staticBeHitAnimation: true },
    ...{ standingImage: ';vozi_bomb', movingImage: ';vozi_bomb_boom', onHitSe: Hit.shield },
  },
  86: {
    ...{ ...lasting, team: Team.enemies, step: 2, staticBeHitAnimation: true },
    ...{ standingImage: ';vozi_bomb_water', movingImage: ';vozi_bomb_boom', onHitSe: Hit.shield },
  },
  38: {
    ...{ ...lasting, team: Team.enemies, hasNumericalStep: true },
    ...{ standingImage: ';vozi_fan_bullet', onHitSe: Hit.wave },
  },
  85: {
    ...{ mhp: 196, step: 2, team: Team.enemies, deathAnimation: Death.puff },
    ...{ ...images('vozi_pan'), ...box(26, 54), ...walks(3, 3), onHitSe: ['pan_hit1', 'pan_hit2'] },
  },
  88: {
    ...{ team: Team.enemies, physicsFlag: 5, noHotEvent: true, noDeathShake: true, canBeAttackWithFix: true },
    ...{ standingImage: ';water_bubble_red', movingImage: ';water_bubble_red_move' },
    ...{ deathFadeoutDuration: 1, onHitSe: ['bubble'] },
  },
  // what her specials and charms set off
  138: { ...hers, ...images('impact_1') },
  231: { ...hers, ...images('fire_cracker') },
  232: hers,
  314: hers,
  330: { ...hers, ...images('zxc_energy'), ...flies(7) },
}

export const enemyShots: Templates = {
  95: { ...shot, ...images('small_bomb'), ...walks(0, 0, -14) },
  // heals whoever isn't hers
  159: hers,
  215: { ...shot, ...images('fish_bone'), ...box(26, 26, 26, 26) },
  // black flower's ball and blades; slime; ice of lion, gorilla and snowman
  235: { ...fragile(20), ...images('black_flower_ball'), ...box(24, 24, 24, 24), ...flies(1.5) },
  236: { ...shot, ...images('black_flower_prop'), ...flies(5) },
  239: { ...shot, ...images('mucus_ready_boom'), ...box(18, 18, 18, 18) },
  263: { ...shot, ...images('snow_lion_ice') },
  264: { ...shot, ...images('gorilla_ice_forms'), ...box(18, 56, 18, 56), onHitSe: Hit.ice },
  268: { ...fragile(), ...images('snow_ball'), ...flies(5), onHitSe: Hit.ice },
  // mines and other ice
  285: shot,
  // wire, ray, lava, turret, bullets round a maid, and what the maids send
  312: { ...shot, ...images('plasma_ray'), ...flies(8) },
  301: { ...shot, ...box(30, 60) },
  306: { ...shot, ...images('follow_bullet'), ...box(14, 14, 14, 14), ...flies(4.5) },
  329: { ...shot, ...images('follow_bullet'), ...box(14, 14, 14, 14), ...flies(5) },
  307: shot,
  320: { ...shot, ...flies(5) },
  325: { ...shot, ...images('dizo_shadow'), ...box(25, 104), ...walks(5, 14) },
  327: { ...shot, ...images('lab_wave') },
  332: { ...shot, ...images('lab_radish'), ...box(40, 90), ...walks(0, 0, -14) },
  // fog, cell, pathogen
  369: { ...shot, ...box(6144, 24, 6144, 24) },
  371: { ...shot, ...images('black_cell_swells') },
  374: { ...shot, ...images('pathogens_spike'), ...box(40, 14, 40, 14) },
}

export const bossShots: Templates = {
  // Marigold's gaze drinks light, and spits
  60: {
    ...{ ...lasting, team: Team.enemies, noHotEvent: true, deathAnimation: 30 },
    ...{ ...images('empty_character'), onHitSe: Hit.shield },
  },
  250: { ...fragile(), ...images('orange_cat_bullet'), ...flies(4) },
  251: shot,
  // Volmira
  110: {
    ...{ step: 2, team: Team.enemies, noHotEvent: true, deathFadeoutDuration: 1, deathAddZp: 20 },
    ...{ ...images('volmira_lockon'), ...box(25, 80), onHitSe: Hit.stone },
    hitCreateFragment: [
      { name: ';volmira_stone2', minX: -2, maxX: 2, minY: -5, maxY: 0, duplicate: 2 },
      { name: ';volmira_stone3', minX: -5, maxX: 5, minY: -5, maxY: 0, duplicate: 6 },
    ],
  },
  111: {
    ...{ ...lasting, team: Team.enemies, physicsFlag: 5, onHitSe: Hit.flesh },
    ...{ ...images('volmira_ball_lighting'), ...box(20, 20, 20, 20), ...walks(0, 2) },
  },
  115: {
    ...{ ...lasting, team: Team.enemies, onHitSe: Hit.glass, beAttackSlashAnimations: [18] },
    ...{ standingImage: ';volmira_recover_sheild', movingImage: ';volmira_recover_sheild' },
  },
  // the Wall
  124: {
    ...{ ...lasting, team: Team.enemies, step: 3, deathFadeoutDuration: 1 },
    ...{ ...images('evil_eye_division'), ...box(22, 22, 22, 22), ...flies(4) },
  },
  125: {
    ...{ ...lasting, team: Team.enemies, step: 3, deathFadeoutDuration: 1 },
    ...{ ...images('evil_eye_division_fragment'), ...box(11, 11, 11, 11), ...flies(3) },
  },
  // her other self
  150: { ...lasting, team: Team.enemies, step: 3, ...images('tobrel_prop'), onHitSe: Hit.wave },
  151: { ...lasting, team: Team.enemies, step: 3 },
  152: {
    ...{ mhp: 28, step: 3, team: Team.enemies, hasSpecProgress: true, deathAnimation: Death.puff },
    ...{ ...images('tobrel_magic_bullet'), deathAddZp: 0, onHitSe: Hit.flesh },
  },
  // Durod: blast, thorns and trunk, ice flower, crescent and fire; healing orb, stone, flame, wood
  186: shot,
  188: { ...shot, ...images('durod_fairy_wood_spike_ready'), ...box(18, 110) },
  189: {
    ...shot,
    ...images('durod_fairy_wood_trunk'),
    ...box(50, 116),
    onHitSe: Hit.wood,
    hasSpecProgress: true,
  },
  192: {
    ...{ ...fragile(24), ...images('durod_fairy_water_needle'), ...flies(6), onHitSe: Hit.ice },
    hitCreateFragment: [1, 2, 3].map(number => pieces(`durod_fairy_water_ice_fragment${number}`, 1)),
  },
  193: { ...shot, ...images('durod_fairy_fire_prop'), ...flies(6), onHitSe: Hit.wave },
  194: { ...shot, ...images('durod_fairy_fire_region'), ...box(24, 40) },
  197: { ...fragile(), ...images('durod_attack_gold'), ...flies(2.5) },
  198: {
    ...{ ...fragile(8), ...images('durod_stone'), ...flies(5), onHitSe: Hit.stone },
    hitCreateFragment: [pieces('stone_piece1', 3)],
  },
  199: { ...shot, ...images('durod_fire_flame'), ...box(36, 10) },
  // below the floor until it thrusts: its point is its place
  200: { ...shot, ...images('durod_wood_mark'), ...box(30, -12, 30, 220) },
  // the count and his butler
  223: { ...shot, ...images('warning'), ...box(24, 24, 24, 24) },
  224: { ...fragile(60), ...images('dracula_prop'), ...flies(6), onHitSe: Hit.wave },
  225: { ...shot, ...images('dracula_bullet'), ...flies(6) },
  226: { ...shot, ...images('dracula_energy_ball'), hasSpecProgress: true, onHitSe: Hit.shield },
  289: { ...shot, ...images('dracula_cup'), ...box(10, 20), team: Team.friendOfAll },
  // a bad dream of Zozuz
  256: { ...fragile(60), ...images('nightmare_pan'), ...flies(27), onHitSe: ['pan_hit1', 'pan_hit2'] },
  257: {
    ...{ mhp: 30, team: Team.enemies, hasNumericalStep: true, staticBeHitAnimation: true },
    ...{
      ...images('vozi_nightmare_bomb', 'vozi_bomb_boom', 'vozi_nightmare_bomb_stagger'),
      onHitSe: Hit.shield,
    },
  },
  258: { ...shot, hasNumericalStep: true, standingImage: ';nightmare_fan_bullet', onHitSe: Hit.wave },
  260: { ...fragile(40), ...images('nightmare_magnet_field'), hasNumericalStep: true },
  272: { ...shot, ...box(24, 24, 24, 24) },
  // Heart
  282: { ...shot, ...images('ice_magic_bullet'), onHitSe: Hit.ice },
  284: { ...shot, ...images('ice_spike'), onHitSe: Hit.ice },
  286: { ...shot, ...images('ice_shield'), ...box(60, 120) },
  287: { ...fragile(24), ...images('heart_snow_ball'), ...flies(5), onHitSe: Hit.ice },
  // Dizo and her doll
  316: { ...shot, ...images('dizo_doll_laser'), ...box(48, 14, 48, 14) },
  317: { ...shot, ...images('dizo_doll_laser_left'), ...box(48, 14, 48, 14) },
  318: { ...shot, ...images('dizo_doll_laser_right'), ...box(48, 14, 48, 14) },
  321: shot,
  362: { ...shot, ...box(24, 24, 24, 24) },
  364: { ...fragile(), ...images('dizo_follow_bullet'), ...flies(4) },
  365: { ...shot, ...images('dizo_prop'), ...flies(4), onHitSe: Hit.wave },
  // Dode
  387: { ...fragile(), ...images('dode_follow_bullet'), ...box(20, 20, 20, 20), ...flies(6) },
  389: { ...fragile(), ...images('dode_circle_bullet'), ...box(20, 20, 20, 20), ...flies(5) },
  // bullets of it can be popped while they wait
  390: { ...fragile(8), ...flies(7) },
  391: { ...shot, ...box(36, 620, 36, 620) },
  393: { ...shot, ...images('dode_prop'), ...flies(4), onHitSe: Hit.wave },
  // Suvika
  397: { ...fragile(16), ...images('suvika_needle') },
  398: { ...fragile(24), ...images('suvika_butterfly') },
  399: { ...shot, ...images('suvika_flame'), ...box(34, 240) },
  400: { ...shot, ...images('suvika_laser'), ...box(22, 620, 22, 620) },
  404: { ...shot, ...images('suvika_thread'), ...flies(5) },
  // the witch: columns, her false selves, lightning, what rolls, what follows; layers of her eye
  406: { ...shot, ...images('dovo2_vertical_bullet'), ...box(26, 26, 26, 26), ...flies(11) },
  407: { ...shot, ...images('dovo2_stand', 'dovo2_move', 'dovo2_stagger'), ...box(25, 108), ...flies(6) },
  408: { ...shot, ...images('warning'), ...box(16, 900) },
  409: { ...shot, ...images('dovo2_backflip_bullet'), ...flies(8) },
  // can be pushed away, but not struck down
  410: { ...shot, ...images('dovo2_black_bullet'), hasSpecProgress: true },
  412: { ...shot, ...images('dovo2_eye_pupil') },
  413: shot,
  414: { ...shot, ...images('dovo2_eye_skin') },
  415: shot,
}

export const gameShots: Templates = {
  // place marked for something that comes
  230: { ...shot, ...images('warning'), ...box(24, 24, 24, 24) },
  // ball: both sides strike it, and it never ends
  292: {
    ...lasting,
    team: Team.enemyOfAll,
    noHotEvent: true,
    ...images('volleyball'),
    ...box(72, 72, 72, 72),
    onHitSe: Hit.flesh,
  },
  // the race: lightning and a whirlwind
  293: { ...shot, ...images('clinging_lightning'), team: Team.enemyOfAll },
  296: { ...shot, team: Team.enemyOfAll, ...box(28, 700) },
  294: { ...shot, team: Team.enemyOfAll, ...images('cyclone'), ...box(50, 180), ...flies(4) },
  // a slammed door
  341: { ...shot, ...images('door_wave'), ...box(20, 80, 20, 76), ...flies(12) },
  // falling blocks: what lies, what falls, what comes out of it. Cells hang from their upper left corner
  349: {
    ...lasting,
    team: Team.friendOfAll,
    noHotEvent: true,
    ...images('tumblox_terrain_cell'),
    ...box(0, 0, 96, 96),
  },
  350: {
    ...lasting,
    team: Team.enemies,
    noHotEvent: true,
    ...images('tumblox_active_cell'),
    ...box(0, 0, 96, 96),
    onHitSe: Hit.wood,
  },
  352: { ...lasting, team: Team.friendOfAll, noHotEvent: true, ...images('cabbage'), ...box(30, 50) },
  353: { ...lasting, team: Team.friendOfAll, noHotEvent: true, ...images('pepper'), ...box(30, 50) },
}
