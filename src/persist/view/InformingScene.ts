import { DataManager } from '../../engine/model/data/DataManager.ts'
import { FadingScene } from '../../engine/view/FadingScene.ts'
import { checkLanguageChange } from '../story/language.ts'
import { Window_StorageNotice } from './Window_StorageNotice.ts'

/** Passes on what happened to texts and saves while nobody waited for it. */
export class InformingScene extends FadingScene {
  override checkLanguageChange(): void {
    if (checkLanguageChange()) this.onLanguageChange()
  }

  override checkStorageTrouble(): void {
    const trouble = this.isActive() && DataManager.checkStorageTrouble()
    if (!trouble) return
    const notice = this.children.find(child => child instanceof Window_StorageNotice)
    if (notice) notice.tell(trouble)
    else this.addChild(new Window_StorageNotice(trouble))
  }
}
