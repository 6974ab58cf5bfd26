import { $gameMap } from '../../model/game.ts'
import { view } from '../../model/ports.ts'

/** A blur, a glow or a shaken screen shows a little more. */
const margin = 240

/** Whether a part of the map's picture may be seen, by its edges before the map is shown larger or smaller. */
export function isOnScreen(left: number, top: number, right: number, bottom: number): boolean {
  const zoom = $gameMap.scale()
  return (
    right > -margin &&
    bottom > -margin &&
    left < view.width / zoom + margin &&
    top < view.height / zoom + margin
  )
}
