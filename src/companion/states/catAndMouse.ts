import {
  catchHer,
  findWayBack,
  isAtFloor,
  isBouncing,
  isUnderHer,
  patrol,
  showWish,
} from '../../behaviors/catMouse/chaser.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { State } from '../../statem/machine/states.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'
import { backToUsual } from './backToUsual.ts'
import type { CompanionState } from './CompanionState.ts'

const hurry = 1.4
const chanceToGetOff = 0.25
const stays = 6
const hides = 210
/** She holds up a sign: that thing was worth a lot. */
const sulks = 180
/** In place of the thing that she hides behind: she has bounced since, or it was taken from before her. */
const nothing = 0
const itemTaken = -1
const mostPassed = 2

/** Runs after the heroine with the cats, and hides behind what the heroine wants. */
export const chasesHeroine: CompanionState = {
  isGame: true,

  enter(she) {
    she._physicsFlag = PhysicsFlag.ghost
    beginChase(she)
  },

  act(she) {
    if ($gameMap.isEventCurrentRunning() || chase(she)) findWayBack(she)
  },

  pose(she) {
    showWish(she, she)
    if (she.catchMouseHiddenTime <= 0) return
    const isBehindItem = she.catchMouseHiddenHasTriggeredEventId > 0
    she.setPstate(isBehindItem ? State.crouching : State.crawling)
  },

  leave: backToUsual,
}

export function beginChase(she: Game_Vozi): void {
  she.catchMouseMoveIsLeft = true
  she.catchMouseFloorMoveCd = 0
  she.catchMouseSyncMoveToTriggered = false
  she.catchMouseHiddenHasTriggeredEventId = nothing
  she.catchMouseHiddenTime = 0
  she.catchMouseHiddenTriggerCount = 0
}

/** False: she is still busy with what she has decided. */
function chase(she: Game_Vozi): boolean {
  if (!isBouncing($gamePlayer) && she.catchMouseHiddenTime <= 0) catchHer(she)
  if (she.catchMouseFloorMoveCd > 0) {
    she.catchMouseFloorMoveCd -= she.deltaTime()
    return false
  }
  if (she.catchMouseHiddenTime > 0) {
    hide(she)
    return false
  }
  if (!isBouncing(she)) {
    patrol(she, she, hurry)
    if (isUnderHer(she)) she._vy = she.jumpStrength()
    else if (she.catchMouseHiddenHasTriggeredEventId === nothing) lookForHidingPlace(she)
  } else if (she.vy < 0) {
    she.catchMouseHiddenHasTriggeredEventId = nothing
    if (!isAtFloor(she, she)) return true
    she.catchMouseSyncMoveToTriggered = ports.random.next() < chanceToGetOff
    she.catchMouseFloorMoveCd = stays
  }
  return true
}

function hide(she: Game_Vozi): void {
  she.catchMouseHiddenTime -= she.deltaTime()
  const id = she.catchMouseHiddenHasTriggeredEventId
  if (id <= 0 || !$gameMap.mapEvent(id)?.isErased()) return
  she.catchMouseHiddenHasTriggeredEventId = itemTaken
  she.catchMouseHiddenTime = sulks
  she.setDirection(Direction.right)
}

function lookForHidingPlace(she: Game_Vozi): void {
  for (const item of $gameMap.catchItems()) {
    if (!item.isCharacterInTriggerRect(she)) continue
    she.catchMouseHiddenHasTriggeredEventId = item.eventId()
    if (she.catchMouseHiddenTriggerCount > 0) she.catchMouseHiddenTriggerCount--
    else {
      she.catchMouseHiddenTriggerCount = Math.floor(ports.random.next() * (mostPassed + 1))
      she.catchMouseHiddenTime = hides
    }
  }
}
