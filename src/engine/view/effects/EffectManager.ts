import { DataManager } from '../../model/data/DataManager.ts'
import { warnOnce } from '../../model/warn.ts'
import type { EffectDescription } from './description.ts'
import { EffectFile } from './ParticleEffect.ts'

const files = new Map<string, EffectFile>()
const loading = new Map<string, Promise<void>>()

/** Keeps the effect files in memory. */
export class EffectManager {
  /** `name` without folder and ending. */
  static load(name: string): Promise<void> {
    let wait = loading.get(name)
    if (!wait) {
      wait = DataManager.readJson(`effects/${name}.json`).then(description => {
        files.set(name, new EffectFile(description as EffectDescription))
      })
      loading.set(name, wait)
    }
    return wait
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
