import { Scene_Base } from '../../view/Scene_Base.ts'

/** Leaves at once: the scene below is built anew, for a screen of another size. */
export class Scene_Popup extends Scene_Base {
  override start(): void {
    super.start()
    this.leave()
  }
}
