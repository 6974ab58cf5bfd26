import { box, Death, Hit, images, lasting, pieces, sparks, Team, type Templates, walks } from './template.ts'

/** Stands there for good, and belongs to nobody. */
const fixture = { ...lasting, team: Team.friendOfAll, noHotEvent: true }
/** Can be struck, and stays. */
const target = { ...lasting, team: Team.enemies, noHotEvent: true }
/** Goes to pieces after so many HP. */
const breakable = (mhp: number, fragment: string, onHitSe = Hit.wood) => ({
  ...{ mhp, team: Team.enemies, noHotEvent: true, noDeathShake: true, deathNoZp: true },
  ...{ onHitSe, hitCreateFragment: [pieces(`${fragment}1`, 3), pieces(`${fragment}2`, 4, 6)] },
  deathFadeoutDuration: 20,
})
/** Hurts by what its page says. */
const hazard = { ...lasting, team: Team.enemyOfAll, noHotEvent: true, onHitSe: Hit.metal, ...sparks }

const coins = (num: number, count: number) => ({ coin: [{ num, count }] })

/** What throws her, carries her or turns under her. */
export const carriers: Templates = {
  // springs: from a wall, from the floor, and a big one
  12: {
    ...target,
    ...images('wall_mushroom'),
    ...box(38, 82),
    ...walks(16, 16, -12.5),
    physicsFlag: 6,
    team: Team.friendOfAll,
  },
  13: { ...target, ...images('mushroom'), ...box(39, 80), ...walks(0, 0, -16), physicsFlag: 6 },
  89: { ...target, ...images('big_mushroom'), ...box(100, 160), ...walks(0, 0, -16), physicsFlag: 6 },
  // lifts: their lower and upper halves, and tall ones
  ...Object.fromEntries(
    [16, 18, 21, 23, 25, 30, 32].flatMap(id => [
      [id, { ...fixture, ...images('moving_platform'), ...walks(4, 4) }],
      [id + 1, { ...fixture, ...images('moving_platform_upper'), ...walks(4, 4) }],
    ]),
  ),
  // mine cart, its lever, its track
  44: {
    ...fixture,
    ...images('mine_cart'),
    ...box(144, 100),
    ...walks(99999, 3),
    physicsFlag: 1,
    fallDownReset: true,
  },
  45: { ...target, ...images('lever_off', 'lever_on'), ...box(22, 46), physicsFlag: 3, onHitSe: Hit.metal },
  55: { ...fixture, ...images('mine_track'), ...box(48, 12) },
  // seesaw, cannon, jets
  51: { ...fixture, ...images('balance_broad'), ...box(144, 26), immueSquash: true },
  47: { ...fixture, ...images('artillery_body', 'artillery_in'), ...box(60, 96) },
  52: { ...fixture, ...images('jet_vent'), ...box(30, 30), physicsFlag: 5 },
  74: { team: Team.friendOfAll },
  169: { ...fixture, ...box(48, 48), hibernateDistanceExpand: 800 },
  170: {
    ...target,
    ...images('gas_lion'),
    ...box(50, 50, 50, 50),
    hasSpecProgress: true,
    onHitSe: Hit.stone,
  },
  // clouds: one for a stroke from above, one that comes and goes, two that break, one that sets off
  99: { ...target, ...images('down_attack_cloud'), ...box(46, 76), physicsFlag: 5, sfadd: 2 },
  100: { ...fixture, ...images('jump_change_cloud'), ...box(78, 52), upElasticWithJumpStrength: 1 },
  101: {
    ...breakable(12, 'cloud_piece', Hit.flesh),
    ...images('break_cloud'),
    ...box(70, 48),
    upElasticWithJumpStrength: 1,
  },
  102: {
    ...breakable(12, 'cloud_piece', Hit.flesh),
    ...images('break_cloud_high'),
    ...box(48, 130),
    upElasticWithJumpStrength: 1,
  },
  103: {
    ...fixture,
    ...images('moving_platform_cloud'),
    ...box(96, 60),
    ...walks(4, 4),
    upElasticWithJumpStrength: 1,
  },
  // belt and its switch
  165: { ...target, ...images('conveyor_switch'), ...box(20, 74), physicsFlag: 5, onHitSe: Hit.metal },
  166: { ...hazard, hibernateDistanceExpand: 500, longDistanceHibernate: true },
  // board that runs on a track; places that lend her speed, up or along; spring with a switch; rising blocks
  614: { ...fixture, ...images('track_board'), ...box(96, 28), ...walks(4, 4) },
  626: { ...fixture, ...images('hyper_dash_point'), ...box(40, 40, 40, 40), physicsFlag: 3 },
  627: { ...fixture, ...images('hyper_jump_point'), ...box(40, 40, 40, 40), physicsFlag: 3 },
  663: { ...fixture, ...images('spring', 'spring_stand'), ...box(48, 48, 48, 48), physicsFlag: 5 },
  664: {
    ...target,
    ...images('spring_switch_off', 'spring_switch_on'),
    ...box(28, 76),
    physicsFlag: 5,
    onHitSe: Hit.metal,
  },
  665: { ...fixture, ...images('rising_block'), ...box(48, 96) },
  666: { ...hazard, ...images('rising_beam'), ...box(30, 1152), ...walks(3, 3) },
  // a prism to steer, and where it comes back
  686: { ...fixture, ...images('prism'), ...box(44, 88), ...walks(1, 8) },
  687: { ...fixture, ...images('prism_mark'), ...box(44, 12), physicsFlag: 3 },
  // handcart
  500: { ...fixture, ...images('cart'), ...box(88, 84) },
}

export const hazards: Templates = {
  // bodies of air that only hurt
  10: { ...hazard, ...box(48, 96), canBeAttackWithFix: true },
  105: { ...hazard, ...box(48, 96), specailHitFlag: 1, canBeAttackWithFix: true },
  // boulder, thorns, ball on a rope, falling spikes
  14: { ...hazard, ...images('forest_stone'), ...walks(3, 6), onHitSe: Hit.stone },
  20: { ...hazard, ...images('thorn_bush'), ...box(60, 60), onHitSe: Hit.wood },
  46: { ...hazard, ...images('spiked_ball'), physicsFlag: 3 },
  56: { ...breakable(1, 'stone_piece', Hit.stone), ...images('stone_spike'), ...box(24, 92), physicsFlag: 5 },
  57: {
    ...breakable(1, 'stone_piece', Hit.stone),
    ...images('stone_spike_big'),
    ...box(40, 150),
    physicsFlag: 5,
  },
  // urchins: still, to and fro, dropping, dashing
  73: { ...hazard, ...images('urchin'), ...box(34, 34, 34, 34) },
  75: { ...hazard, ...images('urchin'), ...box(34, 34, 34, 34) },
  76: { ...hazard, ...images('urchin_drop'), ...box(34, 34, 34, 34), ...walks(9, 9) },
  77: { ...hazard, ...images('urchin_purple'), ...box(34, 34, 34, 34), ...walks(9, 9) },
  78: { ...hazard, ...images('urchin_red'), ...box(34, 34, 34, 34), ...walks(12, 12) },
  // chandelier, its chain, and the fire that it leaves
  133: { ...breakable(1, 'glass_piece', Hit.glass), ...images('chandelier'), ...box(80, 90), physicsFlag: 5 },
  134: {
    ...breakable(1, 'chain_piece', Hit.metal),
    ...images('chandelier_chain'),
    ...box(8, 200),
    physicsFlag: 5,
  },
  132: { ...hazard, ...box(70, 50), team: Team.enemies },
  // spikes from the floor
  135: { ...hazard, ...images('floor_spike') },
  136: { ...hazard, ...images('floor_spike'), ...box(44, 30) },
  610: { ...hazard, ...images('nail_board'), ...box(96, 60), ...walks(6, 6) },
  612: { ...hazard, ...images('tall_spike') },
  // iron balls and where they come from
  167: {
    ...{ ...hazard, ...images('big_iron_ball'), team: Team.enemies, ...walks(40000, 4) },
    ...{ noDeathShake: true, immueTerrainDamage: true },
  },
  168: { ...fixture, ...box(10, 10), hibernateDistanceExpand: 3400, hibernateDistanceExpandB: 400 },
  // floors that hold her (she stands on it: it lies in the ground, all but a pixel), blow up, burn, or shock
  643: { ...hazard, ...images('sticky_floor'), ...box(96, 20) },
  644: { ...hazard, ...images('mine'), ...box(30, 24), mhp: 1, unlimitHp: false, physicsFlag: 5 },
  647: { ...hazard, ...images('lava'), ...box(144, 48) },
  662: { ...hazard, ...images('live_wire'), ...box(96, 16) },
  // a guard on its circle
  685: { ...hazard, ...images('circle_guard'), ...box(40, 40, 40, 40) },
}

const pot = (number: number, num: number, count: number) => ({
  ...{ ...breakable(1, 'pot_piece', Hit.glass), ...images(`clay_pot${number}`), ...box(26, 56) },
  ...coins(num, count),
})
const ore = {
  ...target,
  ...images('coin_stoneA'),
  ...box(70, 110),
  onHitSe: Hit.stone,
  hitCreateFragment: [pieces('stone_piece1', 2)],
}
const crystal = (mhp: number, name: string) => ({
  ...breakable(mhp, 'crystal_piece', Hit.glass),
  ...{ ...images(name), deathAnimation: Death.break, canBeAttackWithFix: true },
})
const slab = (name: string) => ({
  ...hazard,
  ...images(name),
  ...box(48, 96),
  canBeAttackWithFix: true,
  onHitSe: Hit.stone,
})

export const breakables: Templates = {
  // grass, ore, shell and chest under water with a glow on them, balloons
  48: { ...breakable(1, 'grass_piece'), ...images('haystack'), ...box(80, 84) },
  49: { ...breakable(1, 'grass_piece'), ...images('forest_grass'), ...box(60, 60) },
  50: ore,
  53: ore,
  54: ore,
  104: ore,
  64: { ...breakable(1, 'shell_piece', Hit.glass), ...images('shell'), ...box(40, 44) },
  65: { ...breakable(1, 'wood_piece'), ...images('sunken_chest'), ...box(44, 60), ...coins(5, 8) },
  66: { ...fixture, ...images('glow'), physicsFlag: 3 },
  96: { ...breakable(1, 'balloon_piece', Hit.flesh), ...images('balloon'), ...box(30, 80) },
  97: { ...breakable(1, 'balloon_piece', Hit.flesh), ...images('balloon_blue'), ...box(30, 80) },
  119: { ...breakable(1, 'flower_piece'), ...images('mandala_heap'), ...box(60, 70) },
  120: { ...breakable(1, 'flower_piece'), ...images('mandala_heap_small'), ...box(40, 50) },
  // a brick before a door, a crate, pots
  137: {
    ...breakable(20, 'stone_piece', Hit.stone),
    ...images('tower_brick'),
    ...box(48, 96),
    canBeAttackWithFix: true,
  },
  144: { ...breakable(1, 'wood_piece'), ...images('crate'), ...box(44, 92) },
  145: pot(1, 1, 5),
  146: pot(2, 1, 10),
  147: pot(3, 5, 2),
  148: { ...pot(4, 5, 4), ...box(70, 60) },
  // crystals of the tower
  171: crystal(12, 'tower_crystal'),
  172: crystal(12, 'tower_crystal_small'),
  // ground that covers a hollow, and what grows on it; a bucket in the well
  561: { ...breakable(20, 'stone_piece', Hit.stone), canBeAttackWithFix: true },
  562: fixture,
  602: { ...breakable(1, 'wood_piece'), ...images('floating_bucket'), ...box(40, 60) },
  // a stone beside it, to kick off from
  642: { ...target, ...images('round_stone'), onHitSe: Hit.stone, canBeAttackWithFix: true },
  // what only a heavy blow breaks, or only a blast
  613: slab('cracked_wall'),
  646: slab('cracked_slab'),
  653: slab('sealed_slab'),
  // a board that smokes under her feet
  628: { ...fixture, ...images('black_board3'), ...box(60, 32) },
  // crystals of the barrier
  690: crystal(60, 'barrier_crystal1'),
  691: crystal(40, 'barrier_crystal2'),
  692: crystal(20, 'barrier_crystal3'),
}

export const switches: Templates = {
  // a lock of four boxes
  79: { ...fixture, ...images('code_lock'), ...box(96, 192) },
  80: { ...target, ...images('code_shell1'), ...box(36, 50), onHitSe: Hit.glass },
  81: { ...target, ...images('code_shell2'), ...box(36, 50), onHitSe: Hit.glass },
  82: { ...target, ...images('code_shell3'), ...box(36, 50), onHitSe: Hit.glass },
  83: { ...target, ...images('code_shell4'), ...box(36, 50), onHitSe: Hit.glass },
  // where weight is another, a bubble, a staff that turns the sky round
  84: { ...fixture, ...images('gravity_stone'), ...box(96, 40) },
  67: { ...fixture, ...images('giant_bubble'), physicsFlag: 3 },
  640: {
    ...target,
    ...images('normal_gravity_staff', 'anti_gravity_staff'),
    ...box(24, 120),
    onHitSe: Hit.glass,
  },
  611: { ...fixture, ...images('plate_up', 'plate_down'), ...box(44, 14) },
  // rays, and what they open
  654: { ...fixture, ...images('ray_generator'), ...box(40, 40, 40, 40) },
  645: { ...breakable(1, 'metal_piece', Hit.metal), ...images('ray_seal'), ...box(48, 96) },
  660: { ...target, ...images('energy_field'), ...box(48, 48, 48, 48), physicsFlag: 5 },
  661: { ...fixture, ...images('radish_bed'), ...box(48, 20) },
  630: { ...fixture, physicsFlag: 3 },
}

/** What makes a place look lived in. */
export const dressing: Templates = {
  62: { team: Team.friendOfAll },
  629: { ...fixture, ...images('small_crow', 'small_crow_fly'), ...box(20, 40), physicsFlag: 5 },
  639: { ...fixture, ...images('dried_fish'), ...box(30, 40), physicsFlag: 5 },
  689: { ...fixture, ...images('barrier_block'), ...box(48, 96) },
  // hares that run off
  693: {
    ...breakable(1, 'snow_piece', Hit.flesh),
    ...images('hare_stand', 'hare_move'),
    ...box(28, 50),
    ...walks(5, 7),
  },
}

export const miniGames: Templates = {
  // strings, doors, cats and bells of the seven floors
  // from the string below the lowest floor up through all holes
  667: {
    ...{ ...fixture, ...images('string_green'), ...box(96, 1960) },
    ...{ physicsFlag: 3, hibernateDistanceExpand: 3000 },
  },
  668: {
    ...target,
    ...images('cat_mouse_door1_off', 'cat_mouse_door1_on'),
    ...box(24, 160),
    onHitSe: Hit.wood,
    canBeAttackWithFix: true,
  },
  669: {
    ...fixture,
    ...images('small_orange_cat_stand', 'small_orange_cat_move'),
    ...box(26, 48),
    ...walks(3, 3, -5),
  },
  // shown twice as large
  769: {
    ...fixture,
    ...images('small_orange_cat_stand', 'small_orange_cat_move'),
    ...box(46, 84),
    ...walks(3, 3, -5),
  },
  670: {
    ...target,
    ...images('floor_bell'),
    ...box(24, 50),
    physicsFlag: 5,
    onHitSe: Hit.metal,
  },
  // falling blocks: who controls them, and her companion's HP: a bomb, and she is out
  671: { ...fixture, physicsFlag: 3 },
  672: {
    ...{ mhp: 1000, team: Team.enemies, physicsFlag: 7, deathNoZp: true, noDeathShake: true },
    ...{ faceName: 'map_player_face3', dangerFaceName: 'map_player_face3' },
  },
}
