import { ActionState, isUIKeyName } from '../ActionState.ts'
import { type CodeMap, defaultBindings, enterKey } from './bindings.ts'
import { type Pad, PadStates } from './PadStates.ts'
import { Rumble } from './Rumble.ts'
import { defaultInputSettings, type InputSettings } from './settings.ts'

/** The device last used. `null` on a phone that is being touched, and before anything was. */
export type InputMode = 'button' | 'gamepad' | null

/** What keys ask of fingers. */
export interface TouchLink {
  isTriggered(): boolean
  /** The stick on the screen goes back to its own place. */
  resetJoystick(): void
}

/** Turns codes of keys, mouse buttons and pads into named actions. */
export class ActionInput extends ActionState {
  keyMapper: CodeMap = { ...defaultBindings.keyMapper }
  uiKeyMapper: CodeMap = { ...defaultBindings.uiKeyMapper }
  gamepadMapper: CodeMap = { ...defaultBindings.gamepadMapper }
  uiGamepadMapper: CodeMap = { ...defaultBindings.uiGamepadMapper }
  readonly defaultKeyMapper = defaultBindings.keyMapper
  readonly defaultUIKeyMapper = defaultBindings.uiKeyMapper
  readonly defaultGamepadMapper = defaultBindings.gamepadMapper
  readonly defaultUIGamepadMapper = defaultBindings.uiGamepadMapper

  settings: InputSettings = defaultInputSettings()
  touch: TouchLink | null = null
  /** When an action last went down, in milliseconds since 1970. */
  lastInputTime = 0

  protected readonly rumble = new Rumble()
  private readonly padStates = new PadStates()
  private inputMode: InputMode = null
  private gamepadConnected: (() => void) | null = null

  /** The key or mouse button pressed last, while it is held, but at least for one step. */
  private latestCode: number | null = null
  private isCodeTaken = false
  private isCodeSeen = false
  private isCodeReleased = false
  private isPadCodeTaken = false

  override clear(): void {
    super.clear()
    this.latestCode = null
    this.isCodeTaken = false
    this.isPadCodeTaken = false
    this.touch?.resetJoystick()
  }

  override update(): boolean {
    if (this.isCodeReleased && this.isCodeSeen) this.forgetCode()
    for (const pad of this.pads())
      if (pad?.connected && this.padStates.read(pad, this.settings, this.padChanged))
        this.inputMode = 'gamepad'
    this.isCodeSeen = true
    const anyDown = super.update()
    if (anyDown) this.lastInputTime = Date.now()
    return anyDown
  }

  // What devices report

  /** A key or mouse button went down or up. The system's own repetition of a held key counts as going down. */
  _triggerCurrentState(code: number, down: boolean): void {
    this.setBound(this.keyMapper[code], this.uiKeyMapper[code], down)
    if (down) {
      this.latestCode = code
      this.isCodeTaken = this.isCodeSeen = this.isCodeReleased = false
    } else if (this.latestCode === code) {
      if (this.isCodeSeen) this.forgetCode()
      else this.isCodeReleased = true
    }
  }

  /** All keys may have gone up unseen. Pads still tell what they hold. */
  releaseKeys(): void {
    const codes = this.padStates.pressed()
    const held = codes.flatMap(code => [this.gamepadMapper[code], this.uiGamepadMapper[code]])
    this.releaseAllBut(new Set(held))
    this.forgetCode()
  }

  setMode(mode: InputMode): void {
    this.inputMode = mode
  }

  /** An unplugged pad lets go of all that it held. */
  padDisconnected(index: number): void {
    this.rumble.drop()
    this.padStates.forget(index, this.padChanged)
  }

  /** The pads as they are now; without a page there are none. */
  protected pads(): readonly (Pad | null)[] {
    return []
  }

  private readonly padChanged = (code: number, pressed: boolean): void => {
    this.setBound(this.gamepadMapper[code], this.uiGamepadMapper[code], pressed)
  }

  private setBound(action: string | undefined, menuAction: string | undefined, held: boolean): void {
    if (action !== undefined) this.set(action, held)
    if (menuAction !== undefined) this.set(menuAction, held)
  }

  private forgetCode(): void {
    this.latestCode = null
    this.isCodeReleased = false
  }

  // What menus ask

  isUIKeyName(name: string): boolean {
    return isUIKeyName(name)
  }

  /** The trigger for menus: directions repeat, "menu" also cancels, and Enter confirms unless it has work of its own. */
  isUITriggered(name: string): boolean {
    if (name === 'ok') return this.isTriggered(name) || this.isFreeEnterTriggered()
    if (name === 'cancel') return this.isTriggered(name) || this.isTriggered('menu')
    if (name === 'menu') return this.isTriggered(name)
    return this.isTriggered(name) || this.isRepeated(name)
  }

  isUIRepeated(name: string): boolean {
    return this.isRepeated(name)
  }

  private isFreeEnterTriggered(): boolean {
    return !this.checkButtonConflict(enterKey) && this.latestButtonCodeTriggered(enterKey) === enterKey
  }

  /** Any key, button or finger, bound or not; one that is still held, too. Plays as scripts press actions without keys. */
  isAnyTriggered(): boolean {
    const isCodeHeld = this.latestCode !== null || this.latestGamepadCode() !== null
    return isCodeHeld || this.touch?.isTriggered() === true || this.hasNewAction()
  }

  // Codes, for binding them

  checkButtonConflict(code: number): boolean {
    return code in this.keyMapper || code in this.uiKeyMapper
  }

  latestButtonCode(): number | null {
    return this.latestCode
  }

  /** The same, once a press. */
  latestButtonCodeTriggered(expected?: number): number | null {
    const code = this.latestCode
    if (code === null || this.isCodeTaken || (expected !== undefined && expected !== code)) return null
    this.isCodeTaken = true
    return code
  }

  setLatestButtonCodeTriggered(): void {
    this.isCodeTaken = true
  }

  latestGamepadCode(): number | null {
    return this.padStates.firstPressed()
  }

  /** A pressed code once; then none until every one is let go. */
  latestGamepadCodeTriggered(): number | null {
    const code = this.latestGamepadCode()
    const isNew = code !== null && !this.isPadCodeTaken
    this.isPadCodeTaken = code !== null
    return isNew ? code : null
  }

  setLatestGamepadCodeTriggered(): void {
    this.isPadCodeTaken = true
  }

  // Devices

  mode(): InputMode {
    return this.inputMode
  }

  getMode(): 'button' | 'gamepad' {
    return this.inputMode ?? 'button'
  }

  setGamepadConnectedHandler(callback: () => void): void {
    this.gamepadConnected = callback
  }

  unsetGamepadConnectedHandler(): void {
    this.gamepadConnected = null
  }

  onGamepadConnected(): void {
    this.gamepadConnected?.()
  }

  /** Milliseconds and 0 to 1; the player's setting weakens it. */
  playVibration(duration: number, magnitude = 0.5): void {
    if (this.inputMode === 'gamepad') this.rumble.play(duration, magnitude * this.settings.vibrationPower)
  }

  /** At exactly this strength, to try the setting out. */
  playVibrationDirectly(duration: number, magnitude = 0.5): void {
    if (this.inputMode === 'gamepad') this.rumble.playDirectly(duration, magnitude)
  }
}
