import { Input } from '../engine/devices/input/Input.ts'
import { TouchInput } from '../engine/devices/input/TouchInput.ts'

/** Of what plays by itself: by the menu's key, or a long press. */
export const isSkipAsked = (): boolean => Input.isTriggered('menu') || TouchInput.isLongPressed()
