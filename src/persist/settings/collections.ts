/** A picture of the gallery as one of its entries shows it. */
export interface GalleryPicture {
  /** File in "img/pictures/", and its name among the unlocked ones. */
  name: string
  /** Which part shows of a picture wider than the screen: 0 the left edge, 1 the right one. */
  align: number
  scale: number
}

const picture = (name: string, align = 0.5, scale = 1): GalleryPicture => ({ name, align, scale })

/** The gallery, by the numbers of its entries. */
export const allCg: Readonly<Record<number, readonly GalleryPicture[]>> = {
  1: [picture('cg1')],
  2: [picture('cg2', 1)],
  3: [picture('cg3', 0.5, 0.5)],
  4: [picture('cg41'), picture('cg42')],
  5: [picture('cg5')],
  6: [picture('cg6')],
  7: [picture('cg7')],
  8: [picture('cg8', 0.5, 0.5)],
  9: [picture('cg9', 0.2), picture('cg9', 1)],
  10: [picture('cg10')],
  11: [],
  12: [],
}

/** The music room in its order: files in "audio/bgm/", each also the key of its title. */
export const allBgm: readonly string[] = [
  'main_theme',
  'meow_town',
  'meow_town_n',
  'black_forest',
  'magic_school',
  'magic_school_n',
  'boss_battle_vozi',
  'boss_battle_piebald_cat',
  'cave',
  'lake',
  'skytop',
  'boss_battle_volmira_p1',
  'boss_battle_volmira_p2',
  'memory',
  'lost_world',
  'lost_world_church',
  'boss_plague_wall',
  'bedtime_story',
  'boss_battle_subconsciousness_p1',
  'boss_battle_subconsciousness_p2',
  'floating_hightower',
  'boss_battle_durod',
  'boss_dracula_p1',
  'boss_dracula_p2',
  'suvika',
  'irin',
  'grimhold',
  'lost_world_inner',
  'boss_battle_subconsciousness_p3',
  'mini_game',
  'ice_world',
  'boss_devod',
  'sea_of_stars',
  'projection',
  'laboratory',
  'boss_zadoz',
  'lost_world_degenerate',
  'vozi_time',
  'before_black_death',
  'boss_irin_p1',
  'boss_dode_p1',
  'boss_dode_p2',
  'boss_suvika_p1',
  'boss_suvika_p2',
  'boss_irin_p2',
  'boss_irin_p3',
]
