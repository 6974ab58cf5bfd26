import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'
import { Sprite_MenuPart } from './Sprite_MenuPart.ts'

/** A page of the pause menu, right of its commands. Commands slide it in and out by its x. */
export class Sprite_MenuBase extends Sprite_MenuPart {
  readonly rect: Rect
  /** Gives the keys back to the commands. */
  pressCancel: (() => void) | null = null
  /** Takes the keys away from them, when a touch has brought them here. */
  commandDeactive: () => void = () => {}
  protected readonly content = this.addChild(new Sprite())

  constructor(rect: Rect) {
    super()
    this.rect = rect
    this.visible = false
  }

  /** Whether there is anything on it for keys to do. */
  selectable(): boolean {
    return false
  }

  centerX(): number {
    return this.rect.x + this.rect.width / 2
  }

  centerY(): number {
    return this.rect.y + this.rect.height / 2
  }

  onLanguageChange(): void {}
  onKeyConfigChange(): void {}

  override updateInput(): void {
    if (!this.pressCancel || !Input.isUITriggered('cancel')) return
    SoundManager.playCancel()
    this.deactive()
    this.pressCancel()
  }
}
