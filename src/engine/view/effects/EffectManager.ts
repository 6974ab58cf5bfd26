import { DataManager } from '../../model/data/DataManager.ts'
import { warnOnce } from '../../model/warn.ts'
import type { EffectDescription } from './description.ts'
import { EffectFile } from './ParticleEffect.ts'

/** They are small: asking for each would take far longer than reading all. */
const path = 'effects/effects.json'

let descriptions: Promise<Record<string, EffectDescription>> | undefined
const files = new Map<string, EffectFile>()
const loading = new Map<string, Promise<void>>()

/** Keeps the effects in memory. */
export class EffectManager {
  static load(name: string): Promise<void> {
    let wait = loading.get(name)
    if (!wait) {
      wait = EffectManager.read(name)
      loading.set(name, wait)
    }
    return wait
  }

  private static async read(name: string): Promise<void> {
    descriptions ??= DataManager.readJson(path) as Promise<Record<string, EffectDescription>>
    const description = (await descriptions)[name]
    if (!description) throw new Error(`The file "${path}" has no effect "${name}"`)
    files.set(name, new EffectFile(description))
  }

  static isReady(): boolean {
    return files.size === loading.size
  }

  /** Effects are few and small: they stay. */
  static clear(): void {}

  /** Only what was loaded can play: an effect that comes late is none. */
  static file(name: string): EffectFile | undefined {
    const file = files.get(name)
    if (!file) warnOnce(`The effect "${name}" has not been loaded`)
    return file
  }
}
