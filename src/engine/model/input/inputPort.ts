/*
 * Passes each question of the model on at the moment it is asked and keeps no answers: actions go
 * to the keys, screen buttons and clicks to the touch.
 */
import type { InputPort } from '../ports.ts'
import type { ActionInput } from './ActionInput.ts'
import type { ScreenTouch } from './ScreenTouch.ts'

/** Keys, pads and fingers as the model sees them. */
export function inputPort(keys: ActionInput, touch: ScreenTouch): InputPort {
  return {
    isPressed: action => keys.isPressed(action),
    isTriggered: action => keys.isTriggered(action),
    isStrictTriggered: action => keys.isStrictTriggered(action),
    isRepeated: action => keys.isRepeated(action),
    isLongPressed: action => keys.isLongPressed(action),
    isScreenButtonPressed: button => touch.isScreenButtonPressed(button),
    isScreenButtonTriggered: button => touch.isScreenButtonTriggered(button),
    touchClick: () => touch.playClick(),
    // Where the press began, even if it moved within the same step: down at (10, 10), then on to
    // (10, 30), gives (10, 10).
    touchTrigger: () => (touch.isTriggered() ? { x: touch.startX, y: touch.startY } : null),
  }
}
