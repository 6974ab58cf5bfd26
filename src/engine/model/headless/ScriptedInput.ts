/*
 * Answers the model's questions about input from a list of cues and from direct calls, with no
 * device behind it. A touch is set aside until update, which also applies the cues that are due
 * and moves both action states on. It must therefore run once a step, before the model asks.
 */
import { ActionState } from '../ActionState.ts'
import type { InputPort } from '../ports.ts'

export interface InputCue {
  step: number
  action: string
  held: boolean
}

/** Plays a script of presses; without one nothing is ever held. */
export class ScriptedInput implements InputPort {
  private readonly actions = new ActionState()
  /**
   * Kept apart, so a screen button and an action of the same name do not mix.
   */
  private readonly buttons = new ActionState()
  private readonly cues: InputCue[] = []
  /**
   * The step that the next update begins: a cue for step 0 acts in the first update.
   */
  private step = 0
  private touch: { x: number; y: number } | null = null
  private nextTouch: { x: number; y: number } | null = null

  constructor(cues: readonly InputCue[] = []) {
    this.add(...cues)
  }

  add(...cues: InputCue[]): void {
    this.cues.push(...cues)
  }

  hold(action: string, held = true): void {
    this.actions.set(action, held)
  }

  holdScreenButton(button: string, held = true): void {
    this.buttons.set(button, held)
  }

  /** A press on the picture, in the next step. */
  touchAt(x: number, y: number): void {
    this.nextTouch = { x, y }
  }

  /** Begins a step. */
  update(): void {
    // Compared for equality, so a cue added for a step that has already begun is not played.
    for (const { step, action, held } of this.cues) if (step === this.step) this.hold(action, held)
    this.step++
    this.touch = this.nextTouch
    // Emptied so that a touch lasts one step. A second touchAt before the update replaces the
    // first.
    this.nextTouch = null
    this.actions.update()
    this.buttons.update()
  }

  isPressed(action: string): boolean {
    return this.actions.isPressed(action)
  }

  isTriggered(action: string): boolean {
    return this.actions.isTriggered(action)
  }

  isStrictTriggered(action: string): boolean {
    return this.actions.isStrictTriggered(action)
  }

  isRepeated(action: string): boolean {
    return this.actions.isRepeated(action)
  }

  isLongPressed(action: string): boolean {
    return this.actions.isLongPressed(action)
  }

  isScreenButtonPressed(button: string): boolean {
    return this.buttons.isPressed(button)
  }

  isScreenButtonTriggered(button: string): boolean {
    return this.buttons.isStrictTriggered(button)
  }

  touchClick(): { x: number; y: number } | null {
    return this.touch
  }

  touchTrigger(): { x: number; y: number } | null {
    return this.touch
  }
}
