import { type CodeMap, defaultBindings, enterKey, isMenuAction } from './bindings.ts'
import { type Pad, PadStates } from './PadStates.ts'
import { Rumble } from './Rumble.ts'
import { defaultInputSettings, type InputSettings } from './settings.ts'

/** The device last used. `null` on a phone that is being touched, and before anything was. */
export type InputMode = 'button' | 'gamepad' | null

/** The newest action of its kind, and for how many steps it has been held. */
interface Latest {
  name: string | null
  time: number
}

/** What keys ask of fingers. */
export interface TouchLink {
  isTriggered(): boolean
  /** The stick on the screen goes back to its own place. */
  resetJoystick(): void
}

/**
 * Turns codes of keys, mouse buttons and pads into named actions. Edges may come at any time; `update`, once a step,
 * settles them, and all answers hold until the next one.
 */
export class ActionInput {
  keyMapper: CodeMap = { ...defaultBindings.keyMapper }
  uiKeyMapper: CodeMap = { ...defaultBindings.uiKeyMapper }
  gamepadMapper: CodeMap = { ...defaultBindings.gamepadMapper }
  uiGamepadMapper: CodeMap = { ...defaultBindings.uiGamepadMapper }
  readonly defaultKeyMapper = defaultBindings.keyMapper
  readonly defaultUIKeyMapper = defaultBindings.uiKeyMapper
  readonly defaultGamepadMapper = defaultBindings.gamepadMapper
  readonly defaultUIGamepadMapper = defaultBindings.uiGamepadMapper

  /** In steps. */
  keyRepeatWait = 20
  keyRepeatInterval = 5

  settings: InputSettings = defaultInputSettings()
  touch: TouchLink | null = null
  /** When an action last went down, in milliseconds since 1970. */
  lastInputTime = 0

  protected readonly rumble = new Rumble()
  private readonly padStates = new PadStates()
  private inputMode: InputMode = null
  private gamepadConnected: (() => void) | null = null

  /** Action -> held. Of several that go down in one step, the last in here becomes the latest. */
  private readonly current = new Map<string, boolean>()
  private readonly previous = new Map<string, boolean>()
  /** Released before any step has seen them pressed: a tap between two steps still counts for the next one. */
  private readonly tapped = new Set<string>()
  private readonly latestAction: Latest = { name: null, time: 0 }
  private readonly latestMenuAction: Latest = { name: null, time: 0 }
  private readonly _latestButtonArr: { button: string; time: number }[] = []

  private latestCode: number | null = null
  private isCodeTaken = false
  private isCodeSeen = false
  private isCodeReleased = false
  private isPadCodeTaken = false

  clear(): void {
    this.current.clear()
    this.previous.clear()
    this.tapped.clear()
    this._latestButtonArr.length = 0
    for (const latest of [this.latestAction, this.latestMenuAction]) {
      latest.name = null
      latest.time = 0
    }
    this.latestCode = null
    this.isCodeTaken = false
    this.isPadCodeTaken = false
    this.touch?.resetJoystick()
  }

  // What devices report

  /** A key or mouse button went down or up. The system's own repetition of a held key counts as going down. */
  triggerCode(code: number, down: boolean): void {
    this.setBound(this.keyMapper[code], this.uiKeyMapper[code], down)
    if (down) {
      this.latestCode = code
      this.isCodeTaken = this.isCodeSeen = this.isCodeReleased = false
    } else if (this.latestCode === code) {
      if (this.isCodeSeen) this.latestCode = null
      else this.isCodeReleased = true
    }
  }

  /** Presses or releases an action whatever key it is on. */
  setAction(name: string, held: boolean): void {
    const before = this.current.get(name) === true
    if (held) {
      // let go and pressed again between two steps: a new press all the same
      if (!before || this.tapped.delete(name)) this.previous.set(name, false)
      this.current.set(name, true)
    } else if (before && this.previous.get(name) !== true) this.tapped.add(name)
    else this.current.set(name, false)
  }

  setMode(mode: InputMode): void {
    this.inputMode = mode
  }

  padConnected(): void {
    this.onGamepadConnected()
  }

  /** An unplugged pad lets go of all that it held. */
  padDisconnected(index: number): void {
    this.rumble.drop()
    this.padStates.forget(index, code =>
      this.setBound(this.gamepadMapper[code], this.uiGamepadMapper[code], false),
    )
  }

  /** The pads as they are now; without a page there are none. */
  protected pads(): readonly (Pad | null)[] {
    return []
  }

  private setBound(action: string | undefined, menuAction: string | undefined, held: boolean): void {
    if (action !== undefined) this.setAction(action, held)
    if (menuAction !== undefined) this.setAction(menuAction, held)
  }

  private readonly padChanged = (code: number, pressed: boolean): void => {
    this.setBound(this.gamepadMapper[code], this.uiGamepadMapper[code], pressed)
  }

  // One step

  update(): void {
    this.releaseTapped()
    for (const pad of this.pads())
      if (pad?.connected && this.padStates.read(pad, this.settings, this.padChanged))
        this.inputMode = 'gamepad'
    this.grow(this.latestAction)
    this.grow(this.latestMenuAction)
    this.growPresses()
    for (const [name, held] of this.current) {
      if (held && this.previous.get(name) !== true) this.press(name)
      this.previous.set(name, held)
    }
    this.isCodeSeen = true
  }

  private releaseTapped(): void {
    for (const name of this.tapped) {
      if (this.previous.get(name) !== true) continue
      this.current.set(name, false)
      this.tapped.delete(name)
    }
    if (!this.isCodeReleased || !this.isCodeSeen) return
    this.latestCode = null
    this.isCodeReleased = false
  }

  private grow(latest: Latest): void {
    if (latest.name === null) return
    if (this.isStillHeld(latest.name)) latest.time++
    else latest.name = null
  }

  private growPresses(): void {
    const presses = this._latestButtonArr
    let kept = 0
    for (const press of presses) {
      if (!this.isStillHeld(press.button)) continue
      press.time++
      presses[kept++] = press
    }
    presses.length = kept
  }

  private isStillHeld(name: string): boolean {
    return this.current.get(name) === true && this.previous.get(name) === true
  }

  private press(name: string): void {
    const latest = this.latestOf(name)
    latest.name = name
    latest.time = 0
    this.lastInputTime = Date.now()
    this._latestButtonArr.push({ button: name, time: 0 })
  }

  private latestOf(name: string): Latest {
    return isMenuAction(name) ? this.latestMenuAction : this.latestAction
  }

  // What the game asks: actions

  isPressed(name: string): boolean {
    return this.current.get(name) === true
  }

  /** Went down in this step and nothing else of its kind after it. The first to ask has it; later ones hear no. */
  isTriggered(name: string): boolean {
    const latest = this.latestOf(name)
    if (latest.name !== name || latest.time !== 0) return false
    latest.time++
    return true
  }

  /** Went down in this step, whatever else did and whoever asked. */
  isStrictTriggered(name: string): boolean {
    return this._latestButtonArr.some(press => press.button === name && press.time === 0)
  }

  isRepeated(name: string): boolean {
    const { name: latest, time } = this.latestOf(name)
    if (latest !== name) return false
    return time === 0 || (time >= this.keyRepeatWait && time % this.keyRepeatInterval === 0)
  }

  isUIRepeated(name: string): boolean {
    return this.isRepeated(name)
  }

  isLongPressed(name: string): boolean {
    const latest = this.latestOf(name)
    return latest.name === name && latest.time >= this.keyRepeatWait
  }

  /** The trigger for menus: directions repeat, "menu" also cancels, and Enter confirms unless it has work of its own. */
  isUITriggered(name: string): boolean {
    if (name === 'ok') return this.isTriggered(name) || this.isFreeEnterTriggered()
    if (name === 'cancel') return this.isTriggered(name) || this.isTriggered('menu')
    if (name === 'menu') return this.isTriggered(name)
    return this.isTriggered(name) || this.isRepeated(name)
  }

  private isFreeEnterTriggered(): boolean {
    return !this.checkButtonConflict(enterKey) && this.latestButtonCodeTriggered(enterKey) === enterKey
  }

  isUIKeyName(name: string): boolean {
    return isMenuAction(name)
  }

  // What the game asks: codes, for binding them

  checkButtonConflict(code: number): boolean {
    return code in this.keyMapper || code in this.uiKeyMapper
  }

  /** The key or mouse button pressed last, while it is held. */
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

  /** Any key, button or finger, bound or not. */
  isAnyTriggered(): boolean {
    return this.latestCode !== null || this.latestGamepadCode() !== null || this.touch?.isTriggered() === true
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
