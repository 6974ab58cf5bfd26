/** What flies about in her games, by the names that saves use. */
export { Game_VolleyBall } from './Game_VolleyBall.ts'
export { Game_AttachLighting, Game_Cyclones, Game_GenLighting } from './raceWeather.ts'
