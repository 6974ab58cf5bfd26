import { $gamePlayer, $gameVariables } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'

const endingVariable = 27
/** Where the heroine wakes up; after the other endings, the title follows. */
const mornings: Record<number, [mapId: number, x: number, y: number] | undefined> = {
  1: [196, 16, 7],
  3: [5, 9, 8],
}

export const endingType = (): number => $gameVariables.value(endingVariable)

/** What follows the credits: the next morning, or the title. */
export function afterStory(): void {
  const morning = mornings[endingType()]
  if (morning) $gamePlayer.reserveTransfer(...morning)
  else ports.scenes.goTo('Scene_Title')
}
