import { DataManager } from '../../engine/model/data/DataManager.ts'
import { FadingScene } from '../../engine/view/FadingScene.ts'
import {
  $dataLanguage,
  checkLanguageChange,
  checkStoryLoadingError,
  checkStoryLoadingSuccess,
} from '../story/language.ts'
import { type Notice, Window_Notice } from './Window_Notice.ts'

/** Passes on what happened to texts and saves while nobody waited for it. */
export class InformingScene extends FadingScene {
  override update(): void {
    super.update()
    if (Window_Notice.untold && this.isActive()) this.inform(Window_Notice.untold)
  }

  override checkStoryLoadingError(): void {
    const failed = checkStoryLoadingError()
    if (!failed) return
    Window_Notice.untold = [
      ['STATIC_TEXT_LANGUAGE_LOAD_FAILED', failed],
      ['STATIC_TEXT_LANGUAGE_RESET_DEFAULT', $dataLanguage],
    ]
  }

  override checkStoryLoadingSuccess(): void {
    if (checkStoryLoadingSuccess())
      Window_Notice.untold = [['STATIC_TEXT_LANGUAGE_LOAD_SUCCESS'], ['STATIC_TEXT_LANGUAGE_APPLY']]
  }

  override checkLanguageChange(): void {
    if (checkLanguageChange()) this.onLanguageChange()
  }

  override checkStorageTrouble(): void {
    const trouble = DataManager.checkStorageTrouble()
    if (trouble) Window_Notice.untold = [[trouble]]
  }

  /** The newest news speaks at once. */
  inform(notice: Notice): void {
    Window_Notice.untold = null
    const window = this.children.find(child => child instanceof Window_Notice)
    if (window) window.tell(notice)
    else this.addChild(new Window_Notice(notice))
  }
}
