import { Window_Alert } from '../../../core/view/Window_Alert.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'
import type { VantorCloud } from '../../../persist/phone/VantorCloud.ts'

const done = 0

/** Waits for the publisher's answer, tells how it went, and can be closed from then on. */
export class Window_CloudResultWaiter extends Window_Alert {
  declare _cloud: VantorCloud

  constructor(rect: Rect, cloud: VantorCloud) {
    super(rect, '', { hasButton: true })
    this._cloud = cloud
    this._buttonSprite!.visible = false
  }

  /** What is waited for has just been asked; `message` says what that is. */
  start(message: string): void {
    this._buttonSprite!.visible = false
    this.setText(message)
    this.open()
    this.activate()
  }

  override update(): void {
    super.update()
    if (!this.active || this._buttonSprite!.visible || this._cloud.isCloudWaiting()) return
    this._buttonSprite!.visible = true
    const isDone = this._cloud.cloudWaitingResult() === done
    this.setText(isDone ? 'STATIC_TEXT_CLOUD_UPLOAD_OK' : 'STATIC_TEXT_CLOUD_FAILED')
  }

  override updateInput(): boolean {
    return this._buttonSprite!.visible && super.updateInput()
  }

  override updateTouchInput(): void {
    if (this._buttonSprite!.visible) super.updateTouchInput()
  }
}
