import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { Utils } from '../../../engine/devices/Utils.ts'
import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'

const style: TextStyle = { fontSize: 22, textColor: '#ffffff' }

/** Stands over a map whose place a list of tasks can take, and tells how; fingers tap on it. */
export class Sprite_TaskTips extends Sprite {
  private readonly words = this.addChild(new DrawnSprite())
  /** What opens the list. */
  private readonly taskKey: string
  /** Names no key, whatever is in hand. */
  private readonly isForFingers: boolean
  private mode: 'map' | 'tasks' = 'map'

  constructor(backName: string, taskKey: string, isForFingers = false) {
    super(ImageManager.loadUI(backName))
    this.taskKey = taskKey
    this.isForFingers = isForFingers
    this.refresh()
  }

  setMode(mode: 'map' | 'tasks'): void {
    this.mode = mode
    this.refresh()
  }

  refresh(): void {
    const isMap = this.mode === 'map'
    const key = `STATIC_TEXT_TRANSPORT_${isMap ? '' : 'CANCEL_'}TASK`
    const text =
      this.isForFingers || Utils.isMobileDeviceTouchMode()
        ? textOf(`${key}_TOUCH`)
        : TextManager.format(textOf(`${key}_MODE`), ConfigManager.getInputName(isMap ? this.taskKey : 'ok'))
    this.words.redraw(textPicture(text, this.width, this.height, style))
  }
}
