import type { AchievementPort, ClockPort, Ports, RumblePort, SettingsPort, StoragePort } from '../ports.ts'
import { SceneList } from './SceneList.ts'
import { ScriptedInput } from './ScriptedInput.ts'
import { ScriptedMessages } from './ScriptedMessages.ts'
import { SeededRandom } from './SeededRandom.ts'
import { SilentSound } from './SilentSound.ts'

const stepsPerSecond = 60

/** Time that only passes in steps. */
export class StepClock implements ClockPort {
  steps = 0
  startHour = 12

  seconds(): number {
    return this.steps / stepsPerSecond
  }

  milliseconds(): number {
    return this.seconds() * 1000
  }

  hour(): number {
    return Math.floor(this.startHour + this.seconds() / 3600) % 24
  }
}

export class MemoryStorage implements StoragePort {
  readonly files = new Map<string, Uint8Array>()

  exists(name: string): boolean {
    return this.files.has(name)
  }

  async read(name: string): Promise<Uint8Array> {
    const bytes = this.files.get(name)
    if (!bytes) throw new Error(`There is no save "${name}"`)
    return bytes
  }

  async write(name: string, bytes: Uint8Array): Promise<void> {
    this.files.set(name, bytes)
  }

  async remove(name: string): Promise<void> {
    this.files.delete(name)
  }
}

export class LocalAchievements implements AchievementPort {
  readonly unlocked = new Set<number>()

  has(id: number, callback: (has: boolean) => void): void {
    callback(this.unlocked.has(id))
  }

  activate(id: number): void {
    this.unlocked.add(id)
  }
}

export class DefaultSettings implements SettingsPort {
  damageVisible = true
  isHintEnabled = true
  zxcCutsceneEnabled = true
  textSpeed = 0
  invertControl = true
  readonly readStories = new Set<number>()

  isStoryRead(storyId: number): boolean {
    return this.readStories.has(storyId)
  }

  recordStoryRead(storyId: number): void {
    this.readStories.add(storyId)
  }

  onMapChange(): void {}
}

const noRumble: RumblePort = { play() {} }

export interface HeadlessPorts extends Ports {
  sound: SilentSound
  input: ScriptedInput
  random: SeededRandom
  scenes: SceneList
  achievements: LocalAchievements
  storage: MemoryStorage
  settings: DefaultSettings
  message: ScriptedMessages
  clock: StepClock
}

/** A world without page, sound or player. Call `beginStep` before each step of the model. */
export function makeHeadlessPorts(seed = 1): HeadlessPorts {
  const clock = new StepClock()
  return {
    sound: new SilentSound(() => clock.seconds()),
    rumble: noRumble,
    input: new ScriptedInput(),
    random: new SeededRandom(seed),
    scenes: new SceneList(),
    achievements: new LocalAchievements(),
    storage: new MemoryStorage(),
    settings: new DefaultSettings(),
    message: new ScriptedMessages(),
    clock,
  }
}

export function beginStep({ clock, input }: HeadlessPorts): void {
  clock.steps++
  input.update()
}
