import { padCode } from './bindings.ts'
import type { InputSettings } from './settings.ts'

/** A pad as the page hands it over. */
export interface Pad {
  readonly index: number
  readonly connected: boolean
  /** "standard", or "" for a layout of its own. */
  readonly mapping: string
  readonly buttons: readonly { readonly pressed: boolean }[]
  readonly axes: readonly number[]
}

/** 1 pressed, 0 not, and for a new pad -1: its first reading counts as a change, released buttons included. */
type Codes = Int8Array

/** Remembers what each pad held and tells what has changed. */
export class PadStates {
  private readonly stored: (Codes | undefined)[] = []
  private readonly now: Codes = new Int8Array(padCode.count)

  /** Calls `changed` for each code whose state differs from the last reading; answers whether anything is pressed. */
  read(pad: Pad, settings: InputSettings, changed: (code: number, pressed: boolean) => void): boolean {
    const { now } = this
    now.fill(0)
    for (let i = 0; i < pad.buttons.length && i < now.length; i++) now[i] = pad.buttons[i]!.pressed ? 1 : 0
    const { axes } = pad
    lean(now, axes[0] ?? 0, settings.xAxesThreshold, padCode.left, padCode.right)
    lean(now, axes[1] ?? 0, settings.yAxesThreshold, padCode.up, padCode.down)
    // else they may be triggers, which rest at -1
    if (pad.mapping === 'standard') {
      lean(now, axes[2] ?? 0, settings.xAxesThreshold, padCode.lookLeft, padCode.lookRight)
      lean(now, axes[3] ?? 0, settings.yAxesThreshold, padCode.lookUp, padCode.lookDown)
    }

    this.stored[pad.index] ??= new Int8Array(padCode.count).fill(-1)
    const before = this.stored[pad.index]!
    let any = false
    for (let code = 0; code < now.length; code++) {
      const pressed = now[code] === 1
      any ||= pressed
      if (now[code] === before[code]) continue
      before[code] = now[code]!
      changed(code, pressed)
    }
    return any
  }

  /** Forgets an unplugged pad, after telling what it still held. */
  forget(index: number, changed: (code: number, pressed: boolean) => void): void {
    const codes = this.stored[index]
    this.stored[index] = undefined
    codes?.forEach((state, code) => {
      if (state === 1) changed(code, false)
    })
  }

  /** The codes that any pad holds. */
  pressed(): number[] {
    return this.stored.flatMap(codes => (codes ? [...codes.keys()].filter(code => codes[code] === 1) : []))
  }

  /** The lowest pressed code of the first pad that has one. */
  firstPressed(): number | null {
    for (const codes of this.stored) {
      const code = codes?.indexOf(1) ?? -1
      if (code >= 0) return code
    }
    return null
  }
}

function lean(codes: Codes, axis: number, threshold: number, negative: number, positive: number): void {
  if (axis < -threshold) codes[negative] = 1
  if (axis > threshold) codes[positive] = 1
}
