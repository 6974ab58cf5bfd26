import { $gameVariables } from '../../../engine/model/game.ts'
import { isLine } from '../../../persist/story/storyRecords.ts'
import { $dataStory } from '../../../persist/story/tables.ts'

/** A line that turns somebody away, and the face that goes with it. */
export interface Refusal {
  storyId: number
  artwork: string
}

interface Mood {
  artwork: string
  soldOut: Refusal
  tooDear: Refusal
  /** How far the picture reaches beyond the lower right corner of the screen. */
  beyond: { x: number; y: number }
}

const moodVariable = 12
const beyond = { x: 100, y: 400 }

/** The story puts the shopkeeper into another mood twice. */
const moods: readonly Mood[] = [
  {
    artwork: 'shop_normal',
    soldOut: { storyId: 4, artwork: 'shop_disable' },
    tooDear: { storyId: 67, artwork: 'shop_coin_not_enough' },
    beyond,
  },
  {
    artwork: 'shop_normal2',
    soldOut: { storyId: 282, artwork: 'shop_normal2' },
    tooDear: { storyId: 283, artwork: 'shop_coin_not_enough2' },
    beyond,
  },
  {
    artwork: 'shop_normal3',
    soldOut: { storyId: 487, artwork: 'shop_normal3' },
    tooDear: { storyId: 486, artwork: 'shop_normal3' },
    beyond: { ...beyond, y: 0 },
  },
]

export const shopkeeperMood = (): Mood => moods[$gameVariables.value(moodVariable)] ?? moods.at(-1)!

export function refusalText({ storyId }: Refusal): string {
  const line = $dataStory?.get(String(storyId))?.[0]
  return isLine(line) ? line.contents : ''
}
