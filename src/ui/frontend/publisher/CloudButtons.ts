/*
 * Puts an upload and a download button above a list of saves and leads the player through what
 * follows. Upload asks the cloud at once, download only after a confirmation; both then pass to
 * the waiter window, which shows the outcome. The list is deactivated when a button is pressed and
 * activated again when the question is cancelled or the waiter's ok is pressed, so list and window
 * don't share the keys.
 */
import { Window_Confirm } from '../../../core/view/Window_Confirm.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { view } from '../../../engine/model/ports.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { standardWindowRect } from '../../../engine/view/screenSize.ts'
import { WindowLayer } from '../../../engine/view/windows/WindowLayer.ts'
import type { VantorCloud } from '../../../persist/phone/VantorCloud.ts'
import { Sprite_SimpleScreenButton } from '../../touch/Sprite_SimpleScreenButton.ts'
import type { Control } from '../FocusStack.ts'
import { Window_CloudResultWaiter } from './Window_CloudResultWaiter.ts'

const y = -48
const fromRight = { upload: 192, download: 72 }

/** Beside a list of saves: the way to the publisher's copy of them, and back. */
export class CloudButtons extends Sprite {
  private readonly list: Control
  private readonly cloud: VantorCloud
  private readonly upload = this.addButton('cloud_upload', fromRight.upload)
  private readonly download = this.addButton('cloud_download', fromRight.download)
  private readonly question: Window_Confirm
  private readonly waiter: Window_CloudResultWaiter

  /** `top`: where the list lies on the screen. It has the keys again after every answer. */
  constructor(list: Control, cloud: VantorCloud, top: number) {
    super()
    this.list = list
    this.cloud = cloud
    const back = () => list.active()
    const options = { defaultSelected: 'no', canEscape: true } as const
    this.question = new Window_Confirm(standardWindowRect(), 'STATIC_TEXT_CLOUD_CONFIRM', options)
    this.question.pressOk = () => this.confirmCloudDownload()
    this.question.pressCancel = back
    this.waiter = new Window_CloudResultWaiter(standardWindowRect(), cloud)
    this.waiter.pressOk = back
    const windows = this.addChild(new WindowLayer())
    // The windows are laid out for the whole screen, but this sprite hangs in the list. With top
    // at 140 the layer sits at -140, and the two cancel out.
    windows.y = -top
    for (const window of [this.question, this.waiter]) {
      window.openness = 0
      window.deactivate()
      windows.addChild(window)
    }
  }

  private addButton(name: string, right: number): Sprite_SimpleScreenButton {
    const button = this.addChild(new Sprite_SimpleScreenButton(`${name}_press`, name))
    button.position.set(view.width - right, y)
    return button
  }

  /** Answers whether a touch was for one of them. */
  updateTouchInput(): boolean {
    // Renewed before the click is looked at, so the highlight follows the finger in calls that
    // return false as well.
    for (const button of [this.upload, this.download])
      button.select(TouchInput.isPressed() && button.isBeingTouched())
    if (!TouchInput.isClicked()) return false
    if (this.upload.isBeingTouched()) this.pressCloudUpload()
    else if (this.download.isBeingTouched()) this.pressCloudDownload()
    else return false
    return true
  }

  pressCloudUpload(): void {
    this.list.deactive()
    this.cloud.saveForVantorCloud()
    this.waiter.start('STATIC_TEXT_CLOUD_UPLOAD')
  }

  /** It replaces what is on the phone. */
  pressCloudDownload(): void {
    this.list.deactive()
    // Puts the choice back on no, whatever was answered last time.
    this.question.resetDefaultSelect()
    this.question.open()
    this.question.activate()
  }

  /**
   * The question's ok doesn't give the keys back to the list; the waiter does that once the result
   * has been acknowledged.
   */
  confirmCloudDownload(): void {
    this.cloud.loadForVantorCloud()
    this.waiter.start('STATIC_TEXT_CLOUD_DOWNLOAD')
  }
}
