import { ActionInput } from '../../../core/input/ActionInput.ts'
import type { Pad } from '../../../core/input/PadStates.ts'

/** Unbound keys that would scroll the page, move its focus or leave it: Backspace, Tab, Space to Down. */
const pageKeys = new Set([8, 9, 32, 33, 34, 35, 36, 37, 38, 39, 40])

/** Keyboard and pads of the page. */
class PageInput extends ActionInput {
  /** A pad was unplugged; whoever shows the notice sets this. */
  requestGamepadDisconnected: () => void = () => {}

  initialize(): void {
    this.clear()
    this._setupEventHandlers()
  }

  _setupEventHandlers(): void {
    document.addEventListener('keydown', event => this.onKeyDown(event))
    document.addEventListener('keyup', event => this.triggerCode(event.keyCode, false))
    window.addEventListener('blur', () => this._onLostFocus())
    window.addEventListener('gamepadconnected', event => this.onPadPlugged(event.gamepad))
    window.addEventListener('gamepaddisconnected', event => this.onPadUnplugged(event.gamepad))
  }

  private onKeyDown(event: KeyboardEvent): void {
    const { keyCode } = event
    // shortcuts of the browser stay its own: a bound R must not keep Ctrl+R from loading the page again
    const isShortcut = event.ctrlKey || event.metaKey
    if (!isShortcut && (pageKeys.has(keyCode) || this.checkButtonConflict(keyCode))) event.preventDefault()
    this.triggerCode(keyCode, true)
    this.setMode('button')
  }

  /** No key-up reaches a page in the background. */
  _onLostFocus(): void {
    this.clear()
  }

  private onPadPlugged(gamepad: Gamepad): void {
    this.onGamepadConnected()
    document.body.style.cursor = 'none'
    const actuator = gamepad.vibrationActuator
    // some browsers have motors that know no effects
    this.rumble.actuator = actuator && 'playEffect' in actuator ? actuator : null
  }

  private onPadUnplugged(gamepad: Gamepad): void {
    document.body.style.cursor = ''
    this.padDisconnected(gamepad.index)
    this.requestGamepadDisconnected()
  }

  protected override pads(): readonly (Pad | null)[] {
    return navigator.getGamepads?.() ?? []
  }
}

export const Input = new PageInput()
