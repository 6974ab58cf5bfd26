import type { Song } from './kit/score.ts'

/** Which file in `songs/` holds which music. They load one by one: what is wrong in one stays there. */
const albums: Record<string, readonly string[]> = {
  barrier: ['sea_of_stars', 'grimhold'],
  cloudStairs: ['skytop'],
  count: ['boss_dracula_p1', 'boss_dracula_p2'],
  dizo: ['boss_zadoz'],
  dode: ['boss_dode_p1', 'boss_dode_p2', 'before_black_death'],
  durod: ['boss_battle_durod'],
  eveningTower: ['magic_school', 'magic_school_n', 'floating_hightower'],
  garden: ['memory'],
  laboratory: ['laboratory'],
  heart: ['boss_devod'],
  lanternMine: ['cave'],
  lilyPond: ['lake'],
  marigold: ['boss_battle_piebald_cat'],
  measuringRoom: ['projection'],
  mirror: ['boss_battle_subconsciousness_p1', 'boss_battle_subconsciousness_p2'],
  oldTown: ['lost_world', 'lost_world_church', 'lost_world_inner', 'lost_world_degenerate'],
  purrow: ['main_theme', 'meow_town', 'meow_town_n', 'bedtime_story'],
  snowPass: ['ice_world'],
  suvika: ['suvika', 'boss_suvika_p1', 'boss_suvika_p2'],
  tangleWood: ['black_forest'],
  theWall: ['boss_plague_wall'],
  volmira: ['boss_battle_volmira_p1', 'boss_battle_volmira_p2'],
  witch: ['irin', 'boss_irin_p1', 'boss_irin_p2', 'boss_irin_p3'],
  zozuz: ['boss_battle_vozi', 'boss_battle_subconsciousness_p3', 'mini_game', 'vozi_time'],
}

export const music: readonly string[] = Object.values(albums).flat()

/** Not heard alone: these lie over the song of their album, as long as that is. */
const overlays: Record<string, string> = { boss_devod_b: 'heart' }
export const secondVoices: readonly string[] = Object.keys(overlays)

/** Without ending. */
export function albumOf(name: string): string {
  const [album = overlays[name]] = Object.entries(albums).find(([, names]) => names.includes(name)) ?? []
  if (!album) throw new Error(`No album holds the music "${name}"`)
  return album
}

/** What is played by night and at the bedside. */
const QUIET = [
  'meow_town_n',
  'magic_school_n',
  'bedtime_story',
  'irin',
  'before_black_death',
  'lost_world_church',
  'lost_world_inner',
  'lost_world_degenerate',
]

/** Decibels beside the music of a place: fights drive, nights are still. */
function levelOf(name: string): number {
  if (name.startsWith('boss_') || name === 'projection') return 3
  return QUIET.includes(name) ? -3 : 0
}

export async function songOf(name: string): Promise<Song> {
  const { songs }: { songs: Record<string, Song> } = await import(`./songs/${albumOf(name)}.ts`)
  const song = songs[name]
  if (!song) throw new Error(`${albumOf(name)}.ts has no "${name}"`)
  return { ...song, level: levelOf(name) }
}
