import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import {
  around,
  box,
  Death,
  fixture,
  ghost,
  Hit,
  images,
  kind,
  lasting,
  onlyBlows,
  pieces,
  sparks,
  Team,
  type Templates,
  target,
  walks,
} from './template.ts'

/** Goes to pieces after so many HP. */
const breakable = (mhp: number, fragment: string, onHitSe = Hit.wood) => ({
  mhp,
  team: Team.enemies,
  noHotEvent: true,
  noDeathShake: true,
  deathNoZp: true,
  onHitSe,
  hitCreateFragment: [pieces(`${fragment}1`, 3), pieces(`${fragment}2`, 4, 6)],
  deathFadeoutDuration: 20,
})
/** Hurts by what its page says. */
const hazard = kind(target, sparks, { team: Team.enemyOfAll, onHitSe: Hit.metal })

/** Throws who lands on it, and gives way to nobody. */
const spring = kind(target, { physicsFlag: PhysicsFlag.fixture })

const coins = (num: number, count: number) => ({ coin: [{ num, count }] })

/** What throws the heroine, carries her or turns under her. */
export const carriers: Templates = {
  // springs: from a wall, from the floor, and a big one
  12: kind(spring, images('wall_mushroom'), box(38, 82), walks(16, 16, -12.5), { team: Team.friendOfAll }),
  13: kind(spring, images('mushroom'), box(39, 80), walks(0, 0, -16)),
  89: kind(spring, images('big_mushroom'), box(100, 160), walks(0, 0, -16)),
  // lifts: their lower and upper halves, and tall ones
  ...Object.fromEntries(
    [16, 18, 21, 23, 25, 30, 32].flatMap(id => [
      [id, kind(fixture, images('moving_platform'), walks(4, 4))],
      [id + 1, kind(fixture, images('moving_platform_upper'), walks(4, 4))],
    ]),
  ),
  // mine cart, its lever, its track
  44: kind(fixture, images('mine_cart'), box(144, 100), walks(99999, 3), {
    physicsFlag: PhysicsFlag.solidUnit,
    fallDownReset: true,
  }),
  45: kind(target, images('lever_off', 'lever_on'), box(22, 46), onlyBlows, { onHitSe: Hit.metal }),
  55: kind(fixture, images('mine_track'), box(48, 12)),
  // seesaw, cannon, jets
  51: kind(fixture, images('balance_broad'), box(144, 26), { immueSquash: true }),
  47: kind(fixture, images('artillery_body', 'artillery_in'), box(60, 96)),
  52: kind(fixture, images('jet_vent'), box(30, 30), ghost),
  74: { team: Team.friendOfAll },
  169: kind(fixture, box(48, 48), { hibernateDistanceExpand: 800 }),
  // two tiles of air, from a floor up
  568: kind(fixture, box(96, 560)),
  170: kind(target, images('gas_lion'), around(50), { hasSpecProgress: true, onHitSe: Hit.stone }),
  // clouds: one for a stroke from above, one that comes and goes, two that break, one that sets off
  99: kind(target, images('down_attack_cloud'), box(46, 76), ghost, { sfadd: 2 }),
  100: kind(fixture, images('jump_change_cloud'), box(78, 52), { upElasticWithJumpStrength: 1 }),
  101: kind(breakable(12, 'cloud_piece', Hit.flesh), images('break_cloud'), box(70, 48), {
    upElasticWithJumpStrength: 1,
  }),
  102: kind(breakable(12, 'cloud_piece', Hit.flesh), images('break_cloud_high'), box(48, 130), {
    upElasticWithJumpStrength: 1,
  }),
  103: kind(fixture, images('moving_platform_cloud'), box(96, 60), walks(4, 4), {
    upElasticWithJumpStrength: 1,
  }),
  // belt and its switch
  165: kind(target, images('conveyor_switch'), box(20, 74), ghost, { onHitSe: Hit.metal }),
  166: kind(hazard, { hibernateDistanceExpand: 500, longDistanceHibernate: true }),
  // board that runs on a track; places that lend speed, up or along; spring with a switch; rising blocks
  614: kind(fixture, images('track_board'), box(96, 28), walks(4, 4)),
  626: kind(fixture, images('hyper_dash_point'), around(40), onlyBlows),
  627: kind(fixture, images('hyper_jump_point'), around(40), onlyBlows),
  663: kind(fixture, images('spring', 'spring_stand'), around(48), ghost),
  664: kind(target, images('spring_switch_off', 'spring_switch_on'), box(28, 76), ghost, {
    onHitSe: Hit.metal,
  }),
  665: kind(fixture, images('rising_block'), box(48, 96)),
  666: kind(hazard, images('rising_beam'), box(30, 1152), walks(3, 3)),
  // a prism to steer, and where it comes back
  686: kind(fixture, images('prism'), box(44, 88), walks(1, 8)),
  687: kind(fixture, images('prism_mark'), box(44, 12), onlyBlows),
  // handcart
  500: kind(fixture, images('cart'), box(88, 84)),
}

export const hazards: Templates = {
  // bodies of air that only hurt
  10: kind(hazard, box(48, 96), { canBeAttackWithFix: true }),
  105: kind(hazard, box(48, 96), { specailHitFlag: 1, canBeAttackWithFix: true }),
  // boulder, thorns, ball on a rope, falling spikes
  14: kind(hazard, images('forest_stone'), walks(3, 6), { onHitSe: Hit.stone }),
  20: kind(hazard, images('thorn_bush'), box(60, 60), { onHitSe: Hit.wood }),
  46: kind(hazard, images('spiked_ball'), onlyBlows),
  56: kind(breakable(1, 'stone_piece', Hit.stone), images('stone_spike'), box(24, 92), ghost),
  57: kind(breakable(1, 'stone_piece', Hit.stone), images('stone_spike_big'), box(40, 150), ghost),
  // urchins: still, to and fro, dropping, dashing
  73: kind(hazard, images('urchin'), around(34)),
  75: kind(hazard, images('urchin'), around(34)),
  76: kind(hazard, images('urchin_drop'), around(34), walks(9, 9)),
  77: kind(hazard, images('urchin_purple'), around(34), walks(9, 9)),
  78: kind(hazard, images('urchin_red'), around(34), walks(12, 12)),
  // chandelier, its chain, and the fire that it leaves
  133: kind(breakable(1, 'glass_piece', Hit.glass), images('chandelier'), box(80, 90), ghost),
  134: kind(breakable(1, 'chain_piece', Hit.metal), images('chandelier_chain'), box(8, 200), ghost),
  132: kind(hazard, box(70, 50), { team: Team.enemies }),
  // spikes from the floor
  135: kind(hazard, images('floor_spike')),
  136: kind(hazard, images('floor_spike'), box(44, 30)),
  // its nails strike whoever is below, and nobody holds it up
  610: kind(hazard, images('nail_board'), box(96, 60), walks(6, 6), { physicsFlag: PhysicsFlag.spirit }),
  612: kind(hazard, images('tall_spike')),
  // iron balls and where they come from
  167: kind(hazard, images('big_iron_ball'), walks(40000, 4), {
    team: Team.enemies,
    noDeathShake: true,
    immueTerrainDamage: true,
  }),
  168: kind(fixture, ghost, box(10, 10), { hibernateDistanceExpand: 3400, hibernateDistanceExpandB: 400 }),
  // floors that hold (one stands on it: it lies in the ground, all but a pixel), blow up, burn, or shock
  643: kind(hazard, images('sticky_floor'), box(96, 20)),
  644: kind(hazard, images('mine'), box(30, 24), ghost, { mhp: 1, unlimitHp: false }),
  647: kind(hazard, images('lava'), box(144, 48)),
  662: kind(hazard, images('live_wire'), box(96, 16)),
  // a guard on its circle
  685: kind(hazard, images('circle_guard'), around(40)),
}

const pot = (number: number, num: number, count: number) =>
  kind(breakable(1, 'pot_piece', Hit.glass), images(`clay_pot${number}`), box(26, 56), coins(num, count))
const ore = kind(target, images('coin_stoneA'), box(70, 110), {
  onHitSe: Hit.stone,
  hitCreateFragment: [pieces('stone_piece1', 2)],
})
const crystal = (mhp: number, name: string) =>
  kind(breakable(mhp, 'crystal_piece', Hit.glass), images(name), {
    deathAnimation: Death.break,
    canBeAttackWithFix: true,
  })
const slab = (name: string) =>
  kind(hazard, images(name), box(48, 96), { onHitSe: Hit.stone, canBeAttackWithFix: true })

export const breakables: Templates = {
  // grass, ore, shell and chest under water with a glow on them, balloons
  48: kind(breakable(1, 'grass_piece'), images('haystack'), box(80, 84)),
  49: kind(breakable(1, 'grass_piece'), images('forest_grass'), box(60, 60)),
  50: ore,
  53: ore,
  54: ore,
  104: ore,
  64: kind(breakable(1, 'shell_piece', Hit.glass), images('shell'), box(40, 44)),
  65: kind(breakable(1, 'wood_piece'), images('sunken_chest'), box(44, 60), coins(5, 8)),
  66: kind(fixture, images('glow'), onlyBlows),
  96: kind(breakable(1, 'balloon_piece', Hit.flesh), images('balloon'), box(30, 80)),
  97: kind(breakable(1, 'balloon_piece', Hit.flesh), images('balloon_blue'), box(30, 80)),
  119: kind(breakable(1, 'flower_piece'), images('mandala_heap'), box(60, 70)),
  120: kind(breakable(1, 'flower_piece'), images('mandala_heap_small'), box(40, 50)),
  // a brick before a door, a crate, pots
  137: kind(breakable(20, 'stone_piece', Hit.stone), images('tower_brick'), box(48, 96), {
    canBeAttackWithFix: true,
  }),
  144: kind(breakable(1, 'wood_piece'), images('crate'), box(44, 92)),
  145: pot(1, 1, 5),
  146: pot(2, 1, 10),
  147: pot(3, 5, 2),
  148: kind(pot(4, 5, 4), box(70, 60)),
  // crystals of the tower
  171: crystal(12, 'tower_crystal'),
  172: crystal(12, 'tower_crystal_small'),
  // ground that covers a hollow: only plain strokes harm it, so Zozuz leaves the finding to Tobrel; what grows on it
  561: kind(breakable(20, 'stone_piece', Hit.stone), { canBeAttackWithFix: true, immueStaggerAttack: true }),
  562: fixture,
  // a bucket in the well
  602: kind(breakable(1, 'wood_piece'), images('floating_bucket'), box(40, 60)),
  // a stone beside it, to kick off from
  642: kind(target, images('round_stone'), { onHitSe: Hit.stone, canBeAttackWithFix: true }),
  // what only a heavy blow breaks, or only a blast
  613: slab('cracked_wall'),
  646: slab('cracked_slab'),
  653: slab('sealed_slab'),
  // a board that smokes under the heroine's feet
  628: kind(fixture, images('black_board3'), box(60, 32)),
  // crystals of the barrier
  690: crystal(60, 'barrier_crystal1'),
  691: crystal(40, 'barrier_crystal2'),
  692: crystal(20, 'barrier_crystal3'),
}

export const switches: Templates = {
  // a lock of four boxes
  79: kind(fixture, images('code_lock'), box(96, 192)),
  80: kind(target, images('code_shell1'), box(36, 50), { onHitSe: Hit.glass }),
  81: kind(target, images('code_shell2'), box(36, 50), { onHitSe: Hit.glass }),
  82: kind(target, images('code_shell3'), box(36, 50), { onHitSe: Hit.glass }),
  83: kind(target, images('code_shell4'), box(36, 50), { onHitSe: Hit.glass }),
  // where weight is another, a bubble, a staff that turns the sky round
  84: kind(fixture, images('gravity_stone'), box(96, 40)),
  67: kind(fixture, images('giant_bubble'), onlyBlows),
  640: kind(target, images('normal_gravity_staff', 'anti_gravity_staff'), box(24, 120), {
    onHitSe: Hit.glass,
  }),
  611: kind(fixture, images('plate_up', 'plate_down'), box(44, 14)),
  // rays, and what they open
  654: kind(fixture, images('ray_generator'), around(40)),
  645: kind(breakable(1, 'metal_piece', Hit.metal), lasting, images('ray_seal'), box(48, 96)),
  660: kind(target, images('energy_field'), around(48), ghost),
  661: kind(fixture, images('radish_bed'), box(48, 20)),
  630: kind(fixture, onlyBlows),
}

/** What makes a place look lived in. */
export const dressing: Templates = {
  62: { team: Team.friendOfAll },
  629: kind(fixture, images('small_crow', 'small_crow_fly'), box(20, 40), ghost),
  639: kind(fixture, images('dried_fish'), box(30, 40), ghost),
  689: kind(fixture, images('barrier_block'), box(48, 96)),
  // hares that run off
  693: kind(
    breakable(1, 'snow_piece', Hit.flesh),
    images('hare_stand', 'hare_move'),
    box(28, 50),
    walks(5, 7),
  ),
}

export const miniGames: Templates = {
  // strings, doors, cats and bells of the seven floors
  // from the string below the lowest floor up through all holes
  667: kind(fixture, images('string_green'), box(96, 1960), onlyBlows, { hibernateDistanceExpand: 3000 }),
  668: kind(target, images('cat_mouse_door1_off', 'cat_mouse_door1_on'), box(24, 160), {
    onHitSe: Hit.wood,
    canBeAttackWithFix: true,
  }),
  669: kind(fixture, images('small_orange_cat_stand', 'small_orange_cat_move'), box(26, 48), walks(3, 3, -5)),
  // shown twice as large
  769: kind(fixture, images('small_orange_cat_stand', 'small_orange_cat_move'), box(46, 84), walks(3, 3, -5)),
  670: kind(target, images('floor_bell'), box(24, 50), ghost, { onHitSe: Hit.metal }),
  // falling blocks: who controls them, and the companion's HP, which a single bomb takes
  671: kind(fixture, onlyBlows),
  672: {
    mhp: 500,
    team: Team.enemies,
    physicsFlag: PhysicsFlag.spirit,
    deathNoZp: true,
    noDeathShake: true,
    faceName: 'map_player_face3',
    dangerFaceName: 'map_player_face3',
  },
}
