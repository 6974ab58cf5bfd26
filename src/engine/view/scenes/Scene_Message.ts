import { Scene_Base } from './Scene_Base.ts'

/** A scene in which people speak. */
export class Scene_Message extends Scene_Base {
  createAllWindows(): void {}
}
