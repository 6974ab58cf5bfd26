import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'

const longestRest = 3000

/** Every skill of hers is ready again as soon as it has ended. */
export const needsNoRest = (she: Game_Vozi): void => she.reduceAttackCD(longestRest)

/** Her back dash carries her to the right. */
export function dashBack(she: Game_Vozi): void {
  she.setDirection(Direction.left)
  she.requestBodyAttack('vozi_reverse_dash')
}
