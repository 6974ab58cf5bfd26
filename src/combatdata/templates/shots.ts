import {
  around,
  box,
  Death,
  fixture,
  foe,
  ghost,
  Hit,
  images,
  kind,
  pieces,
  sparks,
  Team,
  type Templates,
  target,
  tough,
  walks,
} from './template.ts'

/** Flies, strikes and goes. Blasts are no more than that: they have neither picture nor size of their own. */
const shot = kind(target, { onHitSe: Hit.flesh })
const hers = kind(shot, { team: Team.hers })
/** A few strokes end it. */
const fragile = (mhp = 1) => ({
  mhp,
  team: Team.enemies,
  noHotEvent: true,
  onHitSe: Hit.flesh,
  deathAnimation: Death.puff,
  deathAddZp: -4,
})
const flies = (speed: number) => walks(speed, speed)

export const herShots: Templates = {
  // the companion's bomb, on land and under water, wave, pan and bubble. Who throws them decides their side
  37: kind(tough, {
    hasNumericalStep: true,
    staticBeHitAnimation: true,
    standingImage: ';vozi_bomb',
    movingImage: ';vozi_bomb_boom',
    onHitSe: Hit.shield,
  }),
  86: kind(tough, {
    step: 2,
    staticBeHitAnimation: true,
    standingImage: ';vozi_bomb_water',
    movingImage: ';vozi_bomb_boom',
    onHitSe: Hit.shield,
  }),
  38: kind(tough, { hasNumericalStep: true, standingImage: ';vozi_fan_bullet', onHitSe: Hit.wave }),
  85: kind(foe(196, 2), images('vozi_pan'), box(26, 54), flies(3), { onHitSe: ['pan_hit1', 'pan_hit2'] }),
  88: kind(ghost, {
    team: Team.enemies,
    noHotEvent: true,
    noDeathShake: true,
    canBeAttackWithFix: true,
    standingImage: ';water_bubble_red',
    movingImage: ';water_bubble_red_move',
    deathFadeoutDuration: 1,
    onHitSe: ['bubble'],
  }),
  // what the heroine's specials and charms set off
  138: kind(hers, images('impact_1')),
  231: kind(hers, images('fire_cracker')),
  232: hers,
  314: hers,
  330: kind(hers, images('zxc_energy'), flies(7)),
}

export const enemyShots: Templates = {
  95: kind(shot, images('small_bomb'), walks(0, 0, -14)),
  // heals whoever isn't on the heroine's side
  159: hers,
  215: kind(shot, images('fish_bone'), around(26)),
  // black flower's ball and blades; slime; ice of lion, gorilla and snowman
  235: kind(fragile(20), images('black_flower_ball'), around(24), flies(1.5)),
  236: kind(shot, images('black_flower_prop'), flies(5)),
  239: kind(shot, images('mucus'), around(18)),
  263: kind(shot, images('snow_lion_ice')),
  264: kind(shot, images('gorilla_ice_forms'), box(18, 56, 18, 56), { onHitSe: Hit.ice }),
  268: kind(fragile(), images('snow_ball'), flies(5), { onHitSe: Hit.ice }),
  // mines and other ice
  285: shot,
  // wire, ray, lava, turret, bullets round a maid, and what the maids send
  312: kind(shot, images('plasma_ray'), flies(8)),
  301: kind(shot, box(30, 60)),
  306: kind(shot, images('follow_bullet'), around(14), flies(3.6)),
  329: kind(shot, images('follow_bullet'), around(14), flies(5)),
  307: shot,
  320: kind(shot, flies(5)),
  325: kind(shot, images('dizo_shadow'), box(25, 104), walks(5, 14)),
  327: kind(shot, images('lab_wave')),
  332: kind(shot, images('lab_radish'), box(40, 90), walks(0, 0, -14)),
  // fog, cell, pathogen
  369: kind(shot, box(6144, 32, 6144, 0)),
  371: kind(shot, images('black_cell_swells')),
  374: kind(shot, images('pathogens_spike'), box(40, 14, 40, 14)),
}

export const bossShots: Templates = {
  // Marigold's gaze drinks light, and spits
  60: kind(target, images('empty_character'), { deathAnimation: 30, onHitSe: Hit.shield }),
  250: kind(fragile(), images('orange_cat_bullet'), flies(4)),
  251: shot,
  // Volmira
  110: kind(images('volmira_lockon'), box(25, 80), {
    step: 2,
    team: Team.enemies,
    noHotEvent: true,
    deathFadeoutDuration: 1,
    deathAddZp: 20,
    onHitSe: Hit.stone,
    hitCreateFragment: [
      { name: ';volmira_stone2', minX: -2, maxX: 2, minY: -5, maxY: 0, duplicate: 2 },
      { name: ';volmira_stone3', minX: -5, maxX: 5, minY: -5, maxY: 0, duplicate: 6 },
    ],
  }),
  111: kind(tough, images('volmira_ball_lighting'), around(20), walks(0, 2), ghost, { onHitSe: Hit.flesh }),
  115: kind(tough, sparks, {
    onHitSe: Hit.glass,
    standingImage: ';volmira_recover_sheild',
    movingImage: ';volmira_recover_sheild',
  }),
  // the Wall
  124: kind(tough, images('evil_eye_division'), around(22), flies(4), { step: 3, deathFadeoutDuration: 1 }),
  125: kind(tough, images('evil_eye_division_fragment'), around(11), flies(3), {
    step: 3,
    deathFadeoutDuration: 1,
  }),
  // the heroine's other self
  150: kind(tough, images('tobrel_prop'), { step: 3, onHitSe: Hit.wave }),
  151: kind(tough, { step: 3 }),
  152: kind(foe(28, 3), images('tobrel_magic_bullet'), { hasSpecProgress: true, deathAddZp: 0 }),
  // Durod: blast, thorns and trunk, ice flower, crescent and fire; healing orb, stone, flame, wood
  186: shot,
  188: kind(shot, images('durod_fairy_wood_spike_ready'), box(18, 110)),
  189: kind(shot, images('durod_fairy_wood_trunk'), box(50, 116), {
    onHitSe: Hit.wood,
    hasSpecProgress: true,
  }),
  192: kind(fragile(24), images('durod_fairy_water_needle'), flies(6), {
    onHitSe: Hit.ice,
    hitCreateFragment: [1, 2, 3].map(number => pieces(`durod_fairy_water_ice_fragment${number}`, 1)),
  }),
  193: kind(shot, images('durod_fairy_fire_prop'), flies(6), { onHitSe: Hit.wave }),
  194: kind(shot, images('durod_fairy_fire_region'), box(24, 40)),
  197: kind(fragile(), images('durod_attack_gold'), flies(1.2)),
  198: kind(fragile(8), images('durod_stone'), flies(5), {
    onHitSe: Hit.stone,
    hitCreateFragment: [pieces('stone_piece1', 3)],
  }),
  199: kind(shot, images('durod_fire_flame'), box(36, 10)),
  // below the floor until it thrusts: its point is its place
  200: kind(shot, images('durod_wood_mark'), box(30, -12, 30, 220)),
  // the count and his butler
  223: kind(shot, images('warning'), around(24)),
  224: kind(fragile(60), images('dracula_prop'), flies(6), { onHitSe: Hit.wave }),
  225: kind(shot, images('dracula_bullet'), flies(6)),
  226: kind(shot, images('dracula_energy_ball'), { hasSpecProgress: true, onHitSe: Hit.shield }),
  289: kind(shot, images('dracula_cup'), box(10, 20), { team: Team.friendOfAll }),
  // a bad dream of Zozuz
  256: kind(fragile(60), images('nightmare_pan'), flies(27), { onHitSe: ['pan_hit1', 'pan_hit2'] }),
  257: kind(images('vozi_nightmare_bomb', 'vozi_bomb_boom', 'vozi_nightmare_bomb_stagger'), {
    mhp: 30,
    team: Team.enemies,
    hasNumericalStep: true,
    staticBeHitAnimation: true,
    onHitSe: Hit.shield,
  }),
  258: kind(shot, { hasNumericalStep: true, standingImage: ';nightmare_fan_bullet', onHitSe: Hit.wave }),
  260: kind(fragile(40), images('nightmare_magnet_field'), { hasNumericalStep: true }),
  272: kind(shot, around(24)),
  // Heart
  282: kind(shot, images('ice_magic_bullet'), { onHitSe: Hit.ice }),
  284: kind(shot, images('ice_spike'), { onHitSe: Hit.ice }),
  286: kind(shot, images('ice_shield'), box(60, 120)),
  287: kind(fragile(24), images('heart_snow_ball'), flies(5), { onHitSe: Hit.ice }),
  // Dizo and her doll
  316: kind(shot, images('dizo_doll_laser'), box(48, 14, 48, 14)),
  317: kind(shot, images('dizo_doll_laser_left'), box(48, 14, 48, 14)),
  318: kind(shot, images('dizo_doll_laser_right'), box(48, 14, 48, 14)),
  321: shot,
  362: kind(shot, around(24)),
  364: kind(fragile(), images('dizo_follow_bullet'), flies(4)),
  365: kind(shot, images('dizo_prop'), flies(4), { onHitSe: Hit.wave }),
  // Dode
  387: kind(fragile(), images('dode_follow_bullet'), around(20), flies(6)),
  389: kind(fragile(), images('dode_circle_bullet'), around(20), flies(5)),
  // bullets of it can be popped while they wait
  390: kind(fragile(8), flies(7)),
  391: kind(shot, box(36, 620, 36, 620)),
  393: kind(shot, images('dode_prop'), flies(4), { onHitSe: Hit.wave }),
  // Suvika
  397: kind(fragile(16), images('suvika_needle')),
  398: kind(fragile(24), images('suvika_butterfly')),
  399: kind(shot, images('suvika_flame'), box(34, 240)),
  400: kind(shot, images('suvika_laser'), box(22, 620, 22, 620)),
  404: kind(shot, images('suvika_thread'), flies(5)),
  // the witch: columns, her false selves, lightning, what rolls, what follows; layers of her eye
  406: kind(shot, images('dovo2_vertical_bullet'), around(26), flies(11)),
  407: kind(shot, images('dovo2_stand', 'dovo2_move', 'dovo2_stagger'), box(25, 108), flies(6)),
  408: kind(shot, images('warning'), box(16, 900)),
  409: kind(shot, images('dovo2_backflip_bullet'), flies(8)),
  // can be pushed away, but not struck down
  410: kind(shot, images('dovo2_black_bullet'), { hasSpecProgress: true }),
  412: kind(shot, images('dovo2_eye_pupil')),
  413: shot,
  414: kind(shot, images('dovo2_eye_skin')),
  415: kind(shot, { hasSpecProgress: true }),
}

export const gameShots: Templates = {
  // place marked for something that comes
  230: kind(shot, images('warning'), around(24)),
  // ball: both sides strike it, and it never ends
  292: kind(shot, images('volleyball'), around(72), { team: Team.enemyOfAll }),
  // the race: lightning and a whirlwind
  293: kind(shot, images('clinging_lightning'), { team: Team.enemyOfAll }),
  296: kind(shot, box(28, 700), { team: Team.enemyOfAll }),
  294: kind(shot, images('cyclone'), box(50, 180), flies(4), { team: Team.enemyOfAll }),
  // a slammed door
  341: kind(shot, images('door_wave'), box(20, 80, 20, 76), flies(12)),
  // falling blocks: what lies, what falls, what comes out of it. Cells hang from their upper left corner
  349: kind(fixture, images('tumblox_terrain_cell'), box(0, 0, 96, 96)),
  350: kind(target, images('tumblox_active_cell'), box(0, 0, 96, 96), { onHitSe: Hit.wood }),
  352: kind(fixture, images('cabbage'), box(30, 50)),
  353: kind(fixture, images('pepper'), box(30, 50)),
}
