import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { Sprite_OptionBase } from './Sprite_OptionBase.ts'

/** A row that does something. */
export class Sprite_ButtonSelect extends Sprite_OptionBase {
  pressOk: () => void

  constructor(nameKey: string, pressOk: () => void) {
    super(nameKey)
    this.pressOk = pressOk
  }

  override updateInput(): void {
    if (Input.isUITriggered('ok')) this.press()
  }

  override updateTouchInput(): void {
    if (TouchInput.isClicked() && this.isBeingTouched(false)) this.press()
  }

  private press(): void {
    SoundManager.playCursor()
    this.pressOk()
  }
}
