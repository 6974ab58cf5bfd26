import { block, box, octagon, points } from '../shapes.ts'
import { type BulletFrameData, PathType } from './BulletFrameData.ts'
import { type BulletRow, bulletKind } from './bulletKind.ts'

const { thrown, atHeroine, ring, aimedBySkill, withOwner, arms, fan, turnedRing, turned, diagonalRing } =
  PathType

/** The heroine's hold nobody still: they push, so that what flies can be sent back. */
const push = (damage: number, nid: number, fx: number, fy: number, noControlTime: number) => ({
  damage,
  nid,
  staggerTime: 0,
  fx,
  fy,
  noControlTime,
})
const smallBlast = { canThroughTerrain: true, upper: true, interval: 120 }

const glassShard: BulletRow = {
  type: atHeroine,
  liveTime: 480,
  onHit: { damage: 11 },
  interval: 120,
  image: ';glass_mon_bullet',
  vertices: block(7),
}

const lightning: BulletRow = {
  liveTime: 200,
  onHit: { damage: 14 },
  interval: 120,
  image: ';lightning',
  vertices: block(10, 20),
}
const lightningRing: BulletRow = { ...lightning, type: ring, liveTime: 999 }

const electricWave: BulletRow = {
  liveTime: 120,
  canThroughTerrain: true,
  onHit: { damage: 16 },
  interval: 120,
  image: ';volmira_bullet',
  vertices: block(25, 48),
}

const plague: BulletRow['onHit'] = {
  buff: [
    ['hp_drop', 1800, 0.01, { effectId: 261, effectInterval: 15 }],
    ['def_down', 1800, 0.25],
  ],
}

const wallBall: BulletRow = {
  liveTime: 200,
  canThroughTerrain: true,
  onHit: { damage: 14 },
  interval: 120,
  image: ';evil_wall_thick_bullet',
  vertices: octagon(24, 10),
  path: { a: 6 },
}
const wallLaser: BulletRow = {
  type: withOwner,
  liveTime: 3,
  canThroughTerrain: true,
  onHit: { damage: 12 },
  interval: 60,
  image: ';evil_eye_laser',
  vertices: block(960, 20),
  path: { a: -980 },
  upper: true,
}

/** Each arm of the cross is a head and a row of beams; thin lines warn of both. */
const crossBeam: BulletRow = {
  type: arms,
  liveTime: 120,
  canThroughTerrain: true,
  onHit: { damage: 11 },
  interval: 90,
  image: ';durod_fairy_gold_laser_start',
  end: { time: 10, fadeout: true },
  vertices: block(48, 18),
  path: { a: 78, c: 96, e: 21, f: 255 },
}
const crossHead: BulletRow = {
  ...crossBeam,
  image: ';durod_fairy_gold_laser',
  vertices: block(18),
  path: { a: 36, e: 1, f: 255 },
}
const crossWarning: BulletRow = {
  ...crossBeam,
  liveTime: 80,
  onHit: { staggerTime: 0 },
  interval: undefined,
  image: ';durod_fairy_gold_laser_ready',
  end: undefined,
}

const electronRing: BulletRow = {
  type: ring,
  liveTime: 999,
  onHit: { damage: 13 },
  interval: 120,
  image: ';electron_cat_bullet',
  vertices: block(10),
  start_se: ['electron_bullet'],
}
const electronSpark: BulletRow = {
  liveTime: 90,
  onHit: { damage: 10 },
  interval: 120,
  image: ';electron_cat_bullet',
  vertices: block(8),
}

/** Many of them, end to end, are one beam. */
const beam: BulletRow = { liveTime: 60, canThroughTerrain: true, interval: 60, upper: true }

const crowBeam: BulletRow = { ...beam, onHit: { damage: 13 }, image: ';crow_laser', vertices: block(18, 34) }

const iceBeam: BulletRow = {
  liveTime: 60,
  canThroughTerrain: true,
  onHit: { damage: 25 },
  interval: 30,
  image: ';ice_laser',
  vertices: block(23, 50),
  path: { a: 30 },
}

const gust = points([-44, -81], [-8, -81], [34, -55], [54, -21], [54, 23], [28, 61], [-10, 79])
/** Moves whom it meets and does nothing else. */
const wind = (fx: number, fy: number, noControlTime: number, path: BulletRow['path']): BulletRow => ({
  liveTime: 25,
  canThroughTerrain: true,
  onHit: { ...push(0, 0, fx, fy, noControlTime), noBeHit: true, bulletHitForceMode: 1 },
  interval: 120,
  image: ';wind_prop',
  vertices: gust,
  path,
})
const quarterTurn = Math.PI / 2

const headShot: BulletRow = {
  liveTime: 160,
  onHit: { damage: 13 },
  interval: 60,
  image: ';mechine_cat1_bullet',
  vertices: block(10, 16),
}

const shadow: BulletRow = {
  type: turnedRing,
  liveTime: 240,
  canThroughTerrain: true,
  onHit: { damage: 20 },
  interval: 60,
  image: ';dizo_shadow',
  vertices: box(-26, -52, 26, 0),
  path: { a: 14, b: quarterTurn },
  upper: true,
}

const rows: Record<string, BulletRow> = {
  cat1_bullet: {
    liveTime: 70,
    onHit: { damage: 11 },
    interval: 120,
    image: ';cat1_bullet_run',
    end: { time: 12, name: ';cat1_bullet_end' },
    vertices: block(7),
    path: { a: 4 },
    end_se: 'cat1_ball_end',
  },
  // the wave of a whole fish; it still strikes while it fades
  zxc1_bullet: {
    liveTime: 60,
    canThroughTerrain: true,
    onHit: {
      damage: 9,
      nid: 16,
      staggerTime: 45,
      fx: 15,
      noControlTime: 75,
      shake: 3,
      pauseTime: 6,
      se: ['fish_slap1', 'fish_slap2'],
      bulletHitForceMode: 1,
    },
    interval: 20,
    strikes: [15, 65],
    image: ';quarn_zxc_bullet1',
    end: { time: 12, fadeout: true },
    vertices: points([-4, 192], [142, 106], [226, -42], [226, -202], [96, -202], [-156, -82]),
    path: { a: 1 },
  },
  mushroom_bullet: {
    type: thrown,
    liveTime: 480,
    onHit: { damage: 9 },
    interval: 60,
    image: ';mushroom_bullet',
    end: { time: 6, fadeout: true },
    vertices: block(6),
    path: { a: 0.1, b: -4, c: 8, d: -4, e: -8, g: 4 },
  },

  glass_mon_bullet_hard: { ...glassShard, path: { a: 6 } },
  glass_mon_bullet: { ...glassShard, path: { a: 4 } },
  glass_mon_bullet_easy: { ...glassShard, path: { a: 3 } },
  // slows down, and rises the faster
  tortoise_bullet: {
    type: thrown,
    liveTime: 600,
    onHit: { damage: 12 },
    interval: 60,
    image: ';tortoise_bullet',
    end: { time: 6, fadeout: true },
    vertices: block(18),
    path: { a: -0.05, b: 12, c: -4, f: -0.16, g: 12, h: 1 },
  },

  lightning_easy: { ...lightning, path: { b: 4 } },
  lightning: { ...lightning, path: { b: 5 } },
  lightning_hard: { ...lightning, path: { b: 6 } },
  lightning2_easy: { ...lightningRing, path: { a: 6 } },
  lightning2: { ...lightningRing, path: { a: 7 } },
  lightning2_hard: { ...lightningRing, path: { a: 8 } },

  quarn_reverse_dash_attack_bullet: {
    liveTime: 24,
    canThroughTerrain: true,
    onHit: { ...push(12, 7, 9, 0, 18), bulletHitForceMode: 1 },
    interval: 120,
    image: ';wind_prop',
    end: { time: 6, fadeout: true },
    vertices: gust,
    path: { a: 14 },
    start_se: ['quarn_dash_bullet1', 'quarn_dash_bullet2'],
  },
  // where a smash ends: the longer the fall, the harder
  quarn_down_dash_attack_boom: {
    ...smallBlast,
    liveTime: 20,
    onHit: { ...push(17, 9, 11, 0, 9), specailHitFlag: 1 },
    vertices: octagon(155, 64),
    fullDamageFrom: 8,
  },

  volmira_line: {
    type: aimedBySkill,
    liveTime: 180,
    canThroughTerrain: true,
    onHit: { damage: 18 },
    interval: 120,
    image: ';volmira_bullet',
    vertices: block(25, 48),
    path: { a: 30 },
    upper: true,
  },
  volmira_prop1: { ...electricWave, path: { a: 6, b: 5 }, start_se: ['volmira_prop'] },
  volmira_prop2: { ...electricWave, path: { a: 8 } },

  evil_wall_thick_bullet: { ...wallBall, canThroughTerrain: false },
  evil_wall_laser_bullet: wallLaser,

  quarn_up_dash_boom: {
    ...smallBlast,
    liveTime: 10,
    onHit: { ...push(14, 14, 0, -6, 12), specailHitFlag: 1 },
    vertices: octagon(90, 37),
  },

  durod_fairy_gold_laser: crossBeam,
  durod_fairy_gold_laser_ready: crossWarning,
  durod_fairy_gold_laser_head: crossHead,
  durod_fairy_gold_laser_ready_head: {
    ...crossWarning,
    image: ';durod_fairy_gold_laser',
    path: { a: 36, e: 1, f: 96 },
  },
  durod_fairy_water_bullet: {
    type: ring,
    liveTime: 999,
    onHit: { damage: 13 },
    interval: 120,
    image: ';durod_fairy_water_bullet',
    vertices: block(10),
    path: { a: 6 },
  },
  // comes in from beyond the edge of the map
  durod_ice_spike: {
    liveTime: 300,
    canThroughTerrain: true,
    onHit: { damage: 12 },
    interval: 120,
    image: ';durod_ice_spike',
    vertices: block(30, 9),
    path: { a: -8 },
  },

  electron_cat_bullet: { ...electronRing, path: { a: 7 } },
  electron_cat_bullet_hard: { ...electronRing, path: { a: 8 } },
  electron_cat_bullet_easy: { ...electronRing, path: { a: 6 } },
  electron_cat_sub_bullet1: { ...electronSpark, path: { a: 6 } },
  electron_cat_sub_bullet2: { ...electronSpark, path: { a: -6 } },

  dracula_doll_thunder: {
    ...beam,
    liveTime: 20,
    onHit: { damage: 15 },
    image: ';dracula_doll_thunder',
    vertices: block(30, 480),
  },
  dracula_doll_thunder_bullet: {
    type: fan,
    liveTime: 999,
    onHit: { damage: 11 },
    interval: 60,
    image: ';dracula_doll_thunder_bullet',
    vertices: octagon(15, 6),
    path: { a: -12, b: 12, c: -16, d: 0.3 },
  },
  // a yawn, as bats do it: it sinks
  dracula_doll_yawn: {
    liveTime: 240,
    onHit: { damage: 10 },
    interval: 120,
    image: ';dracula_doll_yawn',
    vertices: octagon(16, 7),
    path: { b: 4 },
  },
  dracula_blood_laser: {
    ...beam,
    onHit: { damage: 18 },
    image: ';dracula_blood_laser',
    vertices: block(18, 24),
  },
  dracula_moonlight: {
    type: ring,
    liveTime: 300,
    canThroughTerrain: true,
    onHit: { damage: 12 },
    interval: 60,
    image: ';dracula_moonlight',
    vertices: octagon(14, 6),
    path: { a: 5 },
  },
  dracula_energy_ball_laser: {
    ...beam,
    liveTime: 90,
    onHit: { damage: 15 },
    image: ';dracula_energy_ball_laser',
    vertices: block(24, 50),
  },

  crow_laser: { ...crowBeam, liveTime: 75 },
  crow_laser_hard: { ...crowBeam, liveTime: 95 },
  crow_laser_easy: { ...crowBeam, liveTime: 60 },

  gorilla_bullet: {
    type: turnedRing,
    liveTime: 999,
    onHit: { damage: 11 },
    interval: 60,
    image: ';gorilla_bullet',
    vertices: block(8, 16),
    path: { a: 7 },
  },

  nightmare_vozi_laser: {
    ...beam,
    liveTime: 120,
    onHit: { damage: 16 },
    image: ';nightmare_vozi_laser',
    vertices: block(50, 20),
  },
  // rows so close that only the top of the room is safe
  nightmare_vozi_laser2: {
    ...beam,
    liveTime: 100,
    onHit: { damage: 16 },
    image: ';nightmare_vozi_laser2',
    vertices: block(50, 11),
  },

  ice_magic_bullet_small: {
    type: atHeroine,
    liveTime: 480,
    onHit: { damage: 12 },
    interval: 120,
    image: ';ice_magic_bullet_small',
    vertices: block(9),
    path: { a: 4 },
  },
  heart_spatula_bullet: {
    liveTime: 90,
    onHit: { damage: 14 },
    interval: 120,
    image: ';heart_spatula_bullet',
    vertices: block(16, 36),
    path: { a: 9 },
  },
  heart_ice_spike_small: {
    type: turnedRing,
    liveTime: 999,
    onHit: { staggerTime: 0, frozen: 180 },
    interval: 120,
    image: ';heart_ice_spike_small',
    vertices: block(7, 14),
    path: { a: 6 },
  },
  heart_laser_bullet: iceBeam,
  // out, a pause, and back
  heart_laser_bullet_hard: {
    ...iceBeam,
    liveTime: 180,
    path: [
      { start: 1, end: 60, a: 30 },
      { start: 61, end: 120 },
      { start: 121, end: 180, a: -30 },
    ],
  },
  heart_laser_bullet_easy: { ...iceBeam, liveTime: 90, path: { a: 20 } },

  ornament_bullet: wind(9, 0, 6, { a: 28 }),
  ornament_bullet_up: { ...wind(0, -9, 0, { b: -28, c: -quarterTurn }), type: turned },
  ornament_bullet_down: { ...wind(0, 9, 0, { b: 28, c: quarterTurn }), type: turned },

  mechine_cat1_bullet_up: { ...headShot, path: { b: -7 } },
  mechine_cat1_bullet_down: { ...headShot, path: { b: 7 } },
  mechine_cat3_bullet: {
    type: diagonalRing,
    liveTime: 999,
    onHit: { damage: 15 },
    interval: 60,
    image: ';mechine_cat3_bullet',
    vertices: octagon(20, 8),
    path: { a: 3 },
  },

  dizo_doll_down_attack_boom: {
    ...smallBlast,
    liveTime: 20,
    onHit: { damage: 18 },
    vertices: octagon(155, 64),
    fullDamageFrom: 8,
  },
  dizo_shadow: shadow,
  dizo_shadow2: { ...shadow, path: { a: -14, b: quarterTurn } },

  contaminants_bullet: {
    type: thrown,
    liveTime: 999,
    onHit: { damage: 10, ...plague },
    interval: 60,
    image: ';contaminants_bullet',
    end: { time: 6, fadeout: true },
    vertices: block(21, 6),
    path: { a: 0.3, c: 13 },
    start_se: ['cont_attack1', 'cont_attack2', 'cont_attack3'],
  },
  evil_wall_thick_bullet2: { ...wallBall, onHit: { damage: 14, ...plague } },
  evil_wall_laser_bullet2: { ...wallLaser, onHit: { damage: 12, ...plague } },
}

export const bulletKinds: ReadonlyMap<string, BulletFrameData> = new Map(
  Object.entries(rows).map(([name, row]) => [name, bulletKind(row)]),
)
