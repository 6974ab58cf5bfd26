/*
 * Provides time, storage and rumble that live in memory, and the set of concrete ports that a
 * headless run works with. Time passes only when beginStep ticks the clock, so equal numbers of
 * steps give equal times. Callbacks that are due run inside that tick, before the input of the new
 * step is read.
 */
import type { PlayerSettings } from '../../../persist/settings/PlayerSettings.ts'
import { stepsPerSecond } from '../playTime.ts'
import type { ClockPort, Ports, RumblePort, StoragePort } from '../ports.ts'
import type { SceneList } from './SceneList.ts'
import type { ScriptedInput } from './ScriptedInput.ts'
import type { ScriptedMessages } from './ScriptedMessages.ts'
import type { SeededRandom } from './SeededRandom.ts'
import type { SilentSound } from './SilentSound.ts'

/** Time that only passes in steps. */
export class StepClock implements ClockPort {
  steps = 0
  startHour = 12
  private timers: { at: number; callback: () => void }[] = []

  /** Begins a step. */
  tick(): void {
    this.steps++
    const now = this.milliseconds()
    // Callbacks due in the same tick run in the order they were added, not by their times.
    const due = this.timers.filter(({ at }) => at <= now)
    if (due.length === 0) return
    // Taken off the list before the callbacks run, so a callback may add a timer without losing
    // it. Even one with a delay of 0 waits for the next tick.
    this.timers = this.timers.filter(({ at }) => at > now)
    for (const { callback } of due) callback()
  }

  after(milliseconds: number, callback: () => void): void {
    this.timers.push({ at: this.milliseconds() + milliseconds, callback })
  }

  seconds(): number {
    return this.steps / stepsPerSecond
  }

  milliseconds(): number {
    return this.seconds() * 1000
  }

  hour(): number {
    // Wraps at midnight: two hours after a startHour of 23, floor(25) % 24 gives 1.
    return Math.floor(this.startHour + this.seconds() / 3600) % 24
  }
}

export class MemoryStorage implements StoragePort {
  readonly files = new Map<string, Uint8Array>()

  async readKeys(): Promise<void> {}

  exists(name: string): boolean {
    return this.files.has(name)
  }

  async read(name: string): Promise<Uint8Array> {
    const bytes = this.files.get(name)
    if (!bytes) throw new Error(`There is no save "${name}"`)
    return bytes
  }

  async write(name: string, bytes: Uint8Array): Promise<void> {
    // Keeps the array itself, not a copy: whoever changes it later changes the save.
    this.files.set(name, bytes)
  }

  async remove(name: string): Promise<void> {
    this.files.delete(name)
  }
}

export const noRumble: RumblePort = { play() {} }

export interface HeadlessPorts extends Ports {
  sound: SilentSound
  input: ScriptedInput
  random: SeededRandom
  scenes: SceneList
  storage: MemoryStorage
  settings: PlayerSettings
  message: ScriptedMessages
  clock: StepClock
}

/** Before each step of the model. */
export function beginStep({ clock, input }: HeadlessPorts): void {
  clock.tick()
  input.update()
}
