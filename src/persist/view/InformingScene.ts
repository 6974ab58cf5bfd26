import { type NotificationOptions, Sprite_NotificationBar } from '../../core/view/Sprite_NotificationBar.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { FadingScene } from '../../engine/view/FadingScene.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import {
  $dataLanguage,
  checkLanguageChange,
  checkStoryLoadingError,
  checkStoryLoadingSuccess,
} from '../story/language.ts'

const bar: NotificationOptions = {
  backName: 'notification',
  y: 420,
  stay: 180,
  main: { x: 55, y: 72, style: { fontSize: 24, textColor: textInk } },
  sub: { x: 20, y: 109, style: { fontSize: 18, textColor: textInk } },
}
/** News that was shorter in the picture is told again by the next scene. */
const read = 60

/** One or two texts of the table, each with what stands in place of its %1. */
type Notice = [textKey: string, value?: string][]

const textsOf = (notice: Notice) =>
  notice.map(([key, value = '']) => TextManager.format(TextManager.get(key) ?? '', value))

/** What no scene has had the time to tell. */
let untold: Notice | null = null

/** Passes on what happened to texts and saves while nobody waited for it. */
export class InformingScene extends FadingScene {
  declare _notificationBar: Sprite_NotificationBar | undefined
  declare _notice: Notice | null

  override update(): void {
    super.update()
    if (untold && this.isActive()) this.inform(untold)
  }

  override checkStoryLoadingError(): void {
    const failed = checkStoryLoadingError()
    if (!failed) return
    untold = [
      ['STATIC_TEXT_LANGUAGE_LOAD_FAILED', failed],
      ['STATIC_TEXT_LANGUAGE_RESET_DEFAULT', $dataLanguage],
    ]
  }

  override checkStoryLoadingSuccess(): void {
    if (checkStoryLoadingSuccess())
      untold = [['STATIC_TEXT_LANGUAGE_LOAD_SUCCESS'], ['STATIC_TEXT_LANGUAGE_APPLY']]
  }

  override checkLanguageChange(): void {
    if (checkLanguageChange()) this.onLanguageChange()
  }

  override checkStorageTrouble(): void {
    const trouble = DataManager.checkStorageTrouble()
    if (trouble) untold = [[trouble]]
  }

  /** The newest news speaks at once. */
  inform(notice: Notice): void {
    untold = null
    this._notice = notice
    this._notificationBar ??= this.addChild(new Sprite_NotificationBar(bar))
    const [main = '', sub] = textsOf(notice)
    this._notificationBar.setText(main, sub)
    this._notificationBar.run()
  }

  override terminate(): void {
    super.terminate()
    const { _notificationBar: bar } = this
    if (bar?.isRunning() && bar.shownFor() < read) untold ??= this._notice
  }
}
