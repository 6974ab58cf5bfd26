import { ActionInput } from '../../model/input/ActionInput.ts'
import type { Pad } from '../../model/input/PadStates.ts'

/** Unbound keys that would scroll the page, move its focus or leave it: Backspace, Tab, Space to Down. */
const pageKeys = new Set([8, 9, 32, 33, 34, 35, 36, 37, 38, 39, 40])

const controlKey = 17

/** Keyboard and pads of the page. */
class PageInput extends ActionInput {
  /** A pad was unplugged; whoever shows the notice sets this. */
  requestGamepadDisconnected: () => void = () => {}
  /** A pad holds something in this step; whoever waits for the player's hand sets this. */
  onPadHeld: () => void = () => {}

  initialize(): void {
    this.clear()
    this._setupEventHandlers()
  }

  override update(): boolean {
    const anyDown = super.update()
    if (this.latestGamepadCode() !== null) this.onPadHeld()
    return anyDown
  }

  _setupEventHandlers(): void {
    document.addEventListener('keydown', event => this.onKeyDown(event))
    document.addEventListener('keyup', event => this.onKeyUp(event))
    window.addEventListener('blur', () => this._onLostFocus())
    window.addEventListener('gamepadconnected', event => this.onPadPlugged(event.gamepad))
    window.addEventListener('gamepaddisconnected', event => this.onPadUnplugged(event.gamepad))
  }

  private onKeyDown(event: KeyboardEvent): void {
    const { keyCode } = event
    // shortcuts of the browser stay its own: a bound R must not keep Ctrl+R from loading the page again. But whoever
    // plays with Ctrl wants none
    const isShortcut = event.metaKey || (event.ctrlKey && !this.checkButtonConflict(controlKey))
    if (!isShortcut && (pageKeys.has(keyCode) || this.checkButtonConflict(keyCode))) event.preventDefault()
    this._triggerCurrentState(keyCode, true)
    this.setMode('button')
  }

  private onKeyUp({ key, keyCode }: KeyboardEvent): void {
    this._triggerCurrentState(keyCode, false)
    // a Mac keeps silent about keys that are let go while Command is down
    if (key === 'Meta') this.releaseKeys()
  }

  /** No key-up reaches a page in the background. */
  _onLostFocus(): void {
    this.releaseKeys()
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
