import {
  around,
  box,
  creature,
  Death,
  enemy,
  ghost,
  Hit,
  images,
  jumps,
  kind,
  looks,
  onlyBlows,
  sparks,
  Team,
  type Templates,
  target,
  walks,
} from './template.ts'

const far = { longDistanceHibernate: true }
/** Shows how soon it strikes. */
const showsWait = { hasSpecProgress: true }

/** One that nobody else has spoken for: as quick to start as it is fast. */
const own = (mhp: number, speed: number, name: string, width: number, height: number) =>
  kind(enemy(mhp), creature(name, width, height), walks(speed, speed, -12), far)

export const wood: Templates = {
  // bubble cat
  2: kind(enemy(29), looks('cat1'), box(22, 46), walks(0.7, 3, -8)),
  // rolling cat
  3: kind(enemy(36), looks('cat2'), box(26, 68), walks(0.6, 2.2, -13)),
  // black cat, which only pushes
  15: kind(enemy(33), looks('cat3'), box(27, 52), walks(2, 4, -12)),
  // mushroom
  28: kind(
    enemy(45),
    images('mushroom_monster', 'mushroom_monster', 'mushroom_stagger'),
    box(41, 84),
    walks(1, 5, -12),
  ),
  // flower-face cat
  29: kind(enemy(48), looks('cat4'), box(29, 56), walks(2, 4, -13)),
  // flying cat
  40: kind(enemy(40), looks('cat5'), box(25, 52), walks(4, 4)),
  // heavy cat
  41: kind(enemy(80, 1), looks('cat6'), jumps('cat6'), box(91, 162), walks(16, 4, -11), {
    immueTerrainDamage: true,
    deathAddZp: 15,
  }),
  // plump cat, which pulls
  42: kind(enemy(40), images('cat7_move', 'cat7_move', 'cat7_stagger'), box(40, 84), walks(1, 3, -14)),
  // poison flower
  116: kind(enemy(38), creature('poison_flower', 64, 84)),
}

export const pond: Templates = {
  // glass jellyfish
  43: kind(enemy(40, 2), creature('glass_mon', 56, 64), { onHitSe: Hit.glass }),
  // tortoise: its jumps are those into its shell and out again
  68: kind(
    enemy(44, 2),
    images('tortoise_move_fast', 'tortoise_move', 'tortoise_stagger'),
    box(40, 80),
    walks(2, 2),
    {
      jumpUpImage: ';tortoise_shrink_in',
      jumpMiddleImage: ';tortoise_shrink',
      jumpDownImage: ';tortoise_shrink_out',
    },
  ),
  // jellyfish
  69: kind(enemy(34, 2), creature('jellyfish', 56, 60), walks(5, 5)),
  // piranha
  70: kind(enemy(26, 2), creature('piranha', 56, 44), walks(0.3, 3)),
  // pufferfish
  71: kind(enemy(30, 2), creature('globefish', 52, 48), walks(0.3, 2.5)),
  // tuna
  72: kind(enemy(36, 2), creature('tuna', 96, 44), walks(4, 4)),
  // crab: a shell that holds, and the soft part in it
  163: kind(target, looks('cat_crab'), box(70, 60), walks(2, 2), sparks, { onHitSe: Hit.glass }),
  164: kind(enemy(62, 2), box(34, 96), onlyBlows),
}

export const mine: Templates = {
  // a yawn that follows the heroine
  615: own(26, 2, 'yawn', 52, 60),
  // mole
  618: kind(own(46, 3, 'gopher', 60, 64), { moveStrength: 3 }),
  // bristling ball
  648: kind(own(48, 0, 'bristle_ball', 68, 68), showsWait, { onHitSe: Hit.metal }),
}

export const clouds: Templates = {
  // lion with a discus, and the discus
  91: kind(
    enemy(50, 2),
    creature('lion_cat', 64, 100),
    walks(2.5, 2.5, -12),
    // it rests as soon as it is out of the picture
    { ...far, hibernateDistanceExpand: 1 },
    showsWait,
  ),
  90: kind(images('iron_pie'), around(30), walks(5, 6), {
    mhp: 15,
    team: Team.enemies,
    deathAnimation: Death.puff,
    onHitSe: Hit.flesh,
    deathAddZp: -4,
  }),
  // dark cloud, and one that crawls along the walls
  92: kind(enemy(36, 2), creature('dark_cloud', 96, 60), walks(3, 3), far),
  93: kind(enemy(46, 2), creature('dark_cloud2', 88, 64), walks(2, 2), far),
  // a cat's head full of bombs
  94: kind(enemy(42, 2), creature('bomb_cat', 72, 64), walks(2, 2), far, showsWait),
  // horned cat
  98: kind(
    enemy(52, 2),
    images('horn_cat_jumpup', 'horn_cat_jumpup', 'horn_cat_stagger'),
    jumps('horn_cat'),
    box(50, 154),
    walks(4, 4, -14),
  ),
  // owl that heals, and the bird that charges while it does
  160: kind(enemy(42, 2), creature('cure_owl', 56, 60), walks(0.5, 3), far),
  162: kind(enemy(50, 2), creature('cat_bird', 64, 60), walks(7, 7), far),
}

export const oldTown: Templates = {
  // black rat
  117: kind(
    enemy(42, 3),
    images('black_rat', 'black_rat_move', 'black_rat_stagger'),
    box(18, 58),
    walks(6, 6, -12),
  ),
  // grey rat
  118: kind(
    enemy(42, 3),
    images('gray_rat', 'gray_rat_move', 'gray_rat_stagger'),
    box(18, 58),
    walks(600, 6, -14),
    { jumpUpImage: ';gray_rat', jumpDownImage: ';gray_rat' },
  ),
  // scimitar rat
  139: kind(enemy(52, 3), looks('sword_rat'), box(26, 90), walks(11, 3, -10), far),
  // purple rat
  140: kind(enemy(45, 3), looks('purple_rat'), box(18, 58), walks(4, 4), far),
  // red rat
  141: kind(enemy(45, 3), looks('red_rat'), box(18, 58), walks(4, 3.5, -14), far),
  // plague eye, and what it spits
  142: kind(
    enemy(30, 3),
    images('plague_eye1', 'plague_eye1', 'plague_eye1'),
    box(32, 36, 32, 36),
    ghost,
    far,
    { factorA: 560 },
  ),
  143: kind(target, images('plague_eye_bullet'), { onHitSe: Hit.flesh }),
  // long-blade rat
  622: own(66, 4, 'blade_rat', 56, 92),
  // crow
  623: own(50, 5, 'crow', 52, 48),
  // black flower
  624: own(56, 0, 'black_flower', 72, 96),
  // slime rat: it only lies down, and gets up again
  625: kind(own(52, 3, 'mucus_rat', 44, 66), { immueDeath: true, hasSpecProgress: true }),
}

export const tower: Templates = {
  // muscle cat
  158: kind(enemy(58, 4), looks('muscle_cat'), box(46, 156), walks(99, 4.5, -11), far),
  // small orange cat, which shoves
  161: kind(enemy(58, 4), looks('small_orange_cat'), box(20, 26), walks(10, 10, -14), far, {
    mapRecoverCreate: false,
  }),
  // medusa's head: how fast it rises and sinks, and how soon that changes
  616: kind(own(44, 3, 'medusa', 68, 68), { moveStrength: 0.1, factorA: 3, factorB: [0, 1] }),
}

export const garden: Templates = {
  // electric cat
  617: own(72, 0, 'electron_cat', 64, 84),
  // cat that throws bones
  619: own(62, 2, 'bone_cat', 60, 90),
  // calico cat
  638: own(56, 1, 'calico_cat', 60, 56),
  // thorn flower: one can walk into it
  688: kind(own(70, 0, 'thorn_flower', 76, 100), showsWait, ghost),
}

export const laboratory: Templates = {
  // cats' heads: one that parks over the heroine, a turret, a drill, one that splits
  649: own(58, 5, 'mechine_cat1', 64, 60),
  650: kind(own(84, 0, 'mechine_cat2', 80, 72), showsWait),
  // it may drill its way out of the picture, and has to come down again
  651: kind(own(72, 3, 'drill_cat', 72, 84), { longDistanceHibernate: false }),
  652: own(64, 2, 'mechine_cat3', 60, 60),
  // what the last one splits into
  310: kind(enemy(22), images('mechine_cat3_stand'), walks(2, 2), {
    coinLevel: false,
    mapRecoverCreate: false,
  }),
  // maids: one with bullets round her, one with a phantom, one with a wave, one with bursting shots
  656: {
    ...own(66, 2.5, 'lab_maid1', 52, 96),
    jumpUpImage: ';lab_maid1_move',
    jumpDownImage: ';lab_maid1_move',
  },
  657: own(70, 3, 'lab_maid2', 52, 96),
  658: own(66, 2.5, 'lab_maid3', 52, 96),
  659: own(76, 3, 'lab_maid4', 52, 96),
}

export const snow: Templates = {
  // snow lion
  634: own(96, 3.5, 'snow_lion', 120, 100),
  // gorilla
  635: own(118, 3, 'gorilla_cat', 110, 150),
  // groundhog
  636: own(66, 9, 'groundhog', 52, 60),
  // snowman
  637: own(78, 0, 'snow_cat', 80, 116),
}

export const barrier: Templates = {
  // fog: nothing hurts it but a blow while it takes aim
  679: kind(own(120, 2, 'black_fog', 190, 95), sparks, { onHitSe: Hit.glass, immueStaggerAttack: true }),
  // cell
  680: own(64, 2.5, 'black_cell', 64, 64),
  // contaminant
  681: own(72, 3, 'contaminants', 72, 56),
  // pathogen
  682: own(76, 2, 'pathogens', 64, 72),
  // eyes that guard a door
  683: kind(own(200, 2, 'black_eye', 130, 130), around(60), {
    deathAddZp: 35,
    coin: [{ num: 20, count: 2 }],
  }),
  684: kind(own(110, 2, 'black_eye2', 90, 90), around(42), { deathAddZp: 20 }),
}
