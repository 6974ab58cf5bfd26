import { range, story } from './commands.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'

export const clouds = map({
  name: 'Cloud Stairs',
  note: `<ambient_light type:lower,r:0.55,g:0.55,b:0.85,night>${overlays.farClouds}${overlays.nearClouds}`,
  music: 'black_forest',
  background: 'wind',
  events: {
    1: event('Sign', [14, 25], page({}, [range({ tips: 'READ' }), story(14010)])),
  },
})
