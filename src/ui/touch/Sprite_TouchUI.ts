import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Sprite_ScreenButtonBase } from './Sprite_ScreenButtonBase.ts'
import { Sprite_ScreenButtonJoyStick } from './Sprite_ScreenButtonJoyStick.ts'

/** Buttons that are more than a picture on a disc. */
const special: Record<string, typeof Sprite_ScreenButtonBase> = { joystick: Sprite_ScreenButtonJoyStick }

/** Stick and buttons over the map, where the player's settings have them. */
export class Sprite_TouchUI extends Sprite {
  constructor() {
    super()
    for (const { name, x, y } of TouchInput.settings.screenButtons) {
      const Button = special[name] ?? Sprite_ScreenButtonBase
      this.addChild(new Button(name)).position.set(x, y)
    }
  }
}
