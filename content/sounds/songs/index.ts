import type { Song } from '../kit/score.ts'
import { lake } from './lilyPond.ts'
import { bedtimeStory, mainTheme, meowTown, meowTownByNight } from './purrow.ts'
import { blackForest } from './tangleWood.ts'

/** By the name of their file. */
export const songs = new Map<string, Song>([
  ['main_theme', mainTheme],
  ['meow_town', meowTown],
  ['meow_town_n', meowTownByNight],
  ['bedtime_story', bedtimeStory],
  ['lake', lake],
  ['black_forest', blackForest],
])
