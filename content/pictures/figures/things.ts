/** Everything on a map that is neither a person nor a cat: size, frames and speed of each sheet. */
export interface ThingSheet {
  size: readonly [width: number, height: number]
  frames?: number
  speed?: number
  once?: boolean
  /** The body's reference point; the middle of the lower edge unless said. */
  anchorX?: number
  anchorY?: number
  /** Somebody shows it up to so many times as large. */
  largest?: number
}

const bullet = (size: number, frames = 1): ThingSheet => ({
  size: [size, size],
  frames,
  speed: 4,
  anchorY: 0.5,
})
/** Hangs from its upper left corner. */
const cell: ThingSheet = { size: [48, 48], anchorX: 0, anchorY: 0 }
const cloud = (width: number, height: number): ThingSheet => ({ size: [width, height], frames: 4, speed: 12 })

export const things = {
  // what lies about
  coin_copper: { size: [14, 14], frames: 6, speed: 6 },
  coin_silver: { size: [14, 14], frames: 6, speed: 6 },
  coin_gold: { size: [14, 14], frames: 6, speed: 6 },
  coin_stoneA: { size: [104, 72] },
  coin_stoneB: { size: [108, 58] },
  coin_stoneC: { size: [110, 38] },
  coin_stoneD: { size: [84, 20] },
  // what carries, throws or stops one
  mushroom: { size: [52, 46] },
  wall_mushroom: { size: [44, 48] },
  spring: { size: [48, 56], frames: 4, speed: 4 },
  spring_stand: { size: [48, 56] },
  spring_switch_on: { size: [32, 40] },
  spring_switch_off: { size: [32, 40] },
  // their anchors hang below them
  moving_platform: { size: [82, 22], anchorY: 116 / 44 },
  moving_platform_upper: { size: [98, 22], anchorY: 268 / 44 },
  moving_platform_cloud: cloud(100, 40),
  balance_broad: { size: [148, 18] },
  volmira_cloud: cloud(72, 44),
  volmira_cloud_off: cloud(72, 44),
  volmira_cloud_hitting: { size: [72, 44], frames: 6, speed: 5, once: true },
  volmira_cloud_reverse: { size: [72, 44], frames: 6, speed: 5, once: true },
  down_attack_cloud: cloud(64, 44),
  down_attack_cloud_fadeout: { size: [64, 44], frames: 8, speed: 6, once: true },
  down_attack_cloud_fadein: { size: [64, 44], frames: 8, speed: 6, once: true },
  jump_change_cloud: cloud(84, 34),
  gas_lion: { size: [56, 56], frames: 2, speed: 10 },
  conveyor_switch: { size: [28, 40] },
  conveyor_left_left: { size: [48, 27], frames: 4, speed: 5 },
  conveyor_left_right: { size: [48, 27], frames: 4, speed: 5 },
  conveyor_middle_left: { size: [48, 27], frames: 4, speed: 5 },
  conveyor_middle_right: { size: [48, 27], frames: 4, speed: 5 },
  conveyor_right_left: { size: [48, 27], frames: 4, speed: 5 },
  conveyor_right_right: { size: [48, 27], frames: 4, speed: 5 },
  // as high as its turning point asks: 85 pixels above its place; the barrel ends where she sits in it
  artillery_body: { size: [152, 85] },
  artillery_in: { size: [152, 85] },
  artillery_base: { size: [76, 36] },
  normal_gravity_staff: { size: [36, 64] },
  anti_gravity_staff: { size: [36, 64] },
  black_board3: { size: [64, 18] },
  // furniture of the yard
  dummy: { size: [56, 62] },
  dummy_stagger: { size: [56, 62], frames: 4, speed: 3 },
  crate: { size: [48, 48] },
  haystack: { size: [84, 46] },
  cart: { size: [96, 46] },
  lever_off: { size: [36, 36] },
  lever_on: { size: [36, 36] },
  save_bell: { size: [48, 64], frames: 4, speed: 16 },
  travel_stone: { size: [56, 64], frames: 4, speed: 14 },
  chest: { size: [48, 40] },
  chest_open: { size: [48, 40] },
  balloon: { size: [32, 52], frames: 4, speed: 12 },
  lamp: { size: [28, 76] },
  dried_fish: { size: [36, 24] },
  sleeping_snail: { size: [28, 22], frames: 2, speed: 50 },
  ability_stone: { size: [36, 40], frames: 4, speed: 10 },
  // what flies
  vozi_bomb: { ...bullet(26, 2), anchorY: 1, largest: 10 },
  vozi_bomb_water: { ...bullet(26, 2), anchorY: 1, largest: 6 },
  small_bomb: bullet(22),
  small_bomb_caution: bullet(22, 2),
  vozi_pan: bullet(40),
  big_iron_ball: { size: [134, 138] },
  tumblox_active_cell: cell,
  tumblox_active_cell1: cell,
  tumblox_active_cell2: cell,
  tumblox_active_cell3: cell,
  tumblox_terrain_cell: cell,
  tumblox_terrain_cell1: cell,
  tumblox_terrain_cell2: cell,
  tumblox_terrain_cell3: cell,
  fair_blocks: { size: [90, 80] },
  fair_ball: { size: [90, 80] },
  fair_race: { size: [90, 80] },
  fair_cats: { size: [90, 80] },
  cabbage: { size: [36, 36], frames: 4, speed: 10 },
  pepper: { size: [36, 38], frames: 4, speed: 10 },
  // of whoever is there and isn't seen
  empty_character: { size: [24, 44] },
} satisfies Record<string, ThingSheet>

export type ThingName = keyof typeof things
export const thingSheet = (name: ThingName): ThingSheet => things[name]
