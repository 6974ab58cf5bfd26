import { isInPhoneShell } from '../../engine/model/platform.ts'
import { device } from '../../engine/model/ports.ts'
import { LastingRecords } from './LastingRecords.ts'
import { noEffects, type OptionEffects } from './optionEffects.ts'

type Listener = () => void

/** Why a scene was built anew: the options panel then stands on the row of this number. */
export const ReloadReason = { displayMode: 0, screenWidth: 1 } as const

/** Window or full screen, and how wide the game is in its window. */
export class ScreenSettings extends LastingRecords {
  effects: OptionEffects = noEffects
  /** Asked for at the start of the program; it then wins over the stored width. */
  startWidth: number | null = null
  onDisplayModeRefused: Listener = () => {}
  private _fullScreenExternalChangeHandler: Listener[] = []
  private _reloadSceneReason = 0

  /** `displayMode` follows when the page reports the change: it may also refuse. */
  setDisplayMode(mode = this.displayMode): void {
    if (!isInPhoneShell()) this.applyDisplayMode(mode)
  }

  /** As the last game ended. A page that was just opened may not fill the screen by itself. */
  restoreDisplayMode(mode = this.displayMode): void {
    if (mode === 'window' || this.effects.isFullScreen()) {
      this.setDisplayMode(mode)
      return
    }
    this.displayMode = mode
    if (!isInPhoneShell()) this.effects.enterFullScreenAtPress()
  }

  /** The page has refused full screen. */
  refuseDisplayMode(): void {
    this.displayMode = 'window'
    this.onDisplayModeRefused()
  }

  applyDisplayMode(mode = this.displayMode): void {
    const isFullScreen = this.effects.isFullScreen()
    if (mode === 'window' && isFullScreen) this.effects.leaveFullScreen()
    if (mode === 'fullscreen' && !isFullScreen) this.effects.enterFullScreen()
  }

  /** The page entered or left full screen, whoever wanted it. */
  onfullscreenchange(): void {
    const isFullScreen = this.effects.isFullScreen()
    this.displayMode = isFullScreen ? 'fullscreen' : 'window'
    this.noteChoice('displayMode')
    for (const listener of this._fullScreenExternalChangeHandler) listener()
    if (isFullScreen) this.effects.fitDisplay()
    else this.effects.fitWindow(this.screenWidth)
    this.reloadScreenScene(ReloadReason.displayMode)
  }

  addFullScreenExternalChangeHandler(listener: Listener): void {
    this._fullScreenExternalChangeHandler.push(listener)
  }

  clearExternalChangeHandler(): void {
    this._fullScreenExternalChangeHandler = []
  }

  /** Called when the page refuses full screen; without an argument nobody is. */
  setDisplayModeErrorHandler(handler: Listener = () => {}): void {
    this.onDisplayModeRefused = handler
  }

  setScreenWidth(width: number): void {
    this.screenWidth = width
    this.syncScreenWidth(ReloadReason.screenWidth)
  }

  /** In a window on a desktop the game is as wide as the player wants. */
  syncScreenWidth(reason: number): void {
    if (device.phone || this.effects.isFullScreen()) return
    this.effects.fitWindow(this.screenWidth)
    this.reloadScreenScene(reason)
  }

  reloadScreenScene(reason: number): void {
    this.fitScreenButtons()
    this._reloadSceneReason = reason
    this.effects.reloadScene()
  }

  reloadSceneReason(): number {
    return this._reloadSceneReason
  }

  resetReloadSceneReason(): void {
    this._reloadSceneReason = 0
  }
}
