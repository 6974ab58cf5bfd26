import { Sprite } from 'pixi.js'
import { Graphics } from '../../engine/view/Graphics.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import type { ScreenTexture } from '../../engine/view/ScreenTexture.ts'
import { standardWindowRect } from '../../engine/view/screenSize.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'
import { Window_Alert } from './Window_Alert.ts'
import { Window_Confirm } from './Window_Confirm.ts'

/** Something outside the game has interrupted a scene: a dialog over its still picture. It goes on where it was. */
abstract class Scene_Modal extends Scene_Base {
  declare _snapshot: ScreenTexture
  declare _window: Window_Alert

  abstract makeWindow(): Window_Alert

  override isInterruptible(): boolean {
    return false
  }

  override create(): void {
    super.create()
    this._snapshot = Graphics.renderToTexture(SceneManager._suspendScene!)
    this.addChild(new Sprite(this._snapshot))
    this.createWindowLayer()
    this._window = this.makeWindow()
    this.putWindow(this._window)
  }

  override start(): void {
    super.start()
    this._window.openness = 0
    this._window.open()
    this._window.activate()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._window.onLanguageChange()
  }

  override destroy(): void {
    super.destroy()
    this._snapshot.destroy()
  }
}

/** The back button of a phone: does the player want to leave? */
export class Scene_AndroidExitGame extends Scene_Modal {
  override makeWindow(): Window_Confirm {
    const text = 'STATIC_TEXT_MENU_SYSTEM_EXIT_GAME_CONFIRM'
    const window = new Window_Confirm(standardWindowRect(), text, { defaultSelected: 'no', canEscape: true })
    window.pressOk = () => SceneManager.terminate()
    window.pressCancel = () => SceneManager.resumeScene()
    return window
  }
}

export class Scene_GamepadDisconnected extends Scene_Modal {
  override makeWindow(): Window_Alert {
    const text = 'STATIC_TEXT_GAMEPAD_DISCONNECTED'
    const window = new Window_Alert(standardWindowRect(), text, { hasButton: true })
    window.pressOk = () => SceneManager.resumeScene()
    return window
  }
}

function interrupt(type: typeof Scene_AndroidExitGame | typeof Scene_GamepadDisconnected): void {
  const scene = SceneManager.currentScene()
  if (scene?.isInterruptible()) SceneManager.suspendScene(type)
}

export function requestAndroidBackButton(): void {
  if (SceneManager.isSceneReady()) interrupt(Scene_AndroidExitGame)
}

/** Also while a scene is still being prepared. */
export function requestGamepadDisconnected(): void {
  interrupt(Scene_GamepadDisconnected)
}
