import { RollingBoulder } from '../../../../src/behaviors/hazards/boulders.ts'
import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import type { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'

type Way = 'left' | 'right'

/** Steps of a whole jump: the first key, a moment to let go, the second one in the air. */
const jump = { steps: 62, first: 28, pause: 4 }
const reach = 130

/** Runs one way, and knows four things: to jump over gaps, walls and what rolls, and to strike whoever is near. */
export function runner(play: HeadlessGame): (way: Way) => void {
  let lastX = 0
  let blocked = 0
  let left = 0
  let time = 0
  const events = () => ($gameMap.events() as Game_Event[]).filter(event => event.physics && !event.isDeath())
  const isOnHerLevel = ({ py }: Game_Event, far: number) => Math.abs(py - $gamePlayer.py) < far

  return way => {
    const side = way === 'right' ? 1 : -1
    const ahead = ({ px }: Game_Event) => (px - $gamePlayer.px) * side
    const foes = events().filter(event => event.battleObject()?.isMonster && isOnHerLevel(event, reach))
    const foe = foes.find(foe => Math.abs(ahead(foe)) < reach)
    const isRolledAt = events().some(
      event =>
        event.statemBehavior() instanceof RollingBoulder &&
        ahead(event) > 0 &&
        ahead(event) < 2 * reach &&
        isOnHerLevel(event, 220),
    )
    blocked = Math.abs($gamePlayer.px - lastX) < 1 ? blocked + 1 : 0
    lastX = $gamePlayer.px

    const isOnGround = $gamePlayer.isGrounding()
    const isAtGap = !$gamePlayer.hitPreview(side * 40, 60) && !$gamePlayer.hitPreview(side * 60, 90)
    if (isOnGround && left < 20) left = isAtGap || isRolledAt || (blocked > 4 && !foe) ? jump.steps : 0
    const since = jump.steps - left
    play.press('jump', left > 0 && (since < jump.first || since > jump.first + jump.pause))
    left = Math.max(0, left - 1)

    const isTapped = time++ % 10 < 5
    const isBehind = foe !== undefined && ahead(foe) < 0
    const waits = foe !== undefined && isOnGround && !isRolledAt && Math.abs(ahead(foe)) < 90
    play.press(way, !waits && !isBehind)
    play.press(way === 'right' ? 'left' : 'right', isBehind && isTapped)
    play.press('attack', foe !== undefined && isTapped)
  }
}
