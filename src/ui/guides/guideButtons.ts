import { textOf } from '../../core/view/textPicture.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { Utils } from '../../engine/devices/Utils.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import type { GuideKey } from './guideText.ts'
import { Sprite_GuideButton } from './Sprite_GuideButton.ts'
import type { Sprite_GuideButtonBase } from './Sprite_GuideButtonBase.ts'
import { isDirection, Sprite_GuideJoystick } from './Sprite_GuideJoystick.ts'
import { Sprite_GuideScreenButton } from './Sprite_GuideScreenButton.ts'
import { Sprite_GuideInteractButton, Sprite_GuideMenuButton } from './Sprite_GuideSign.ts'

/** What the player has in hand: guides look different on each. */
export const deviceInHand = () => (Utils.isMobileDeviceTouchMode() ? 'touch' : Input.getMode())

/** What fingers do otherwise than by a button is told to them under a key of its own. */
export function guideOf(key: string): string {
  const forFingers = deviceInHand() === 'touch' ? TextManager.get(`${key}_TOUCH`) : undefined
  return forFingers ?? textOf(key)
}

/** Actions that have a button of another name on the touch screen. */
const screenButtons: Readonly<Record<string, string>> = {
  ok: 'jump',
  cancel: 'attack',
  cfish2: 'zzz',
  item: 'consumable',
}

/** The picture's name, too. */
export const screenButtonOf = (name: string): string => screenButtons[name] ?? name

/** The button that does on the device in hand what the key is for. With `talks`, Up is for talking to somebody. */
export function makeGuideButton({ name, isPress }: GuideKey, talks: boolean): Sprite_GuideButtonBase {
  if (deviceInHand() !== 'touch') return new Sprite_GuideButton(name, isPress)
  if (name === 'menu') return new Sprite_GuideMenuButton()
  if (name === 'up' && talks) return new Sprite_GuideInteractButton()
  if (isDirection(name)) return new Sprite_GuideJoystick(name)
  const button = screenButtonOf(name)
  const isThere = TouchInput.settings.screenButtons.some(other => other.name === button)
  return isThere ? new Sprite_GuideScreenButton(button) : new Sprite_GuideButton(name, isPress)
}
