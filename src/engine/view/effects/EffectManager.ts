import { warnOnce } from '../../model/warn.ts'
import type { EffectDescription } from './description.ts'
import { EffectFile } from './ParticleEffect.ts'

const files = new Map<string, EffectFile>()
const loading = new Map<string, Promise<void>>()
let failure: unknown = null

/** Keeps the effect files in memory. */
export class EffectManager {
  /** Where the files come from; whoever reads them from packs puts another way here. */
  static read: (path: string) => Promise<EffectDescription> = async path => {
    const answer = await fetch(path)
    if (!answer.ok) throw new Error(`The effect "${path}" can't be read`)
    return answer.json()
  }

  /** `name` without folder and ending. */
  static load(name: string): Promise<void> {
    let wait = loading.get(name)
    if (!wait) {
      wait = EffectManager.read(`effects/${name}.json`).then(
        description => {
          files.set(name, new EffectFile(description))
        },
        error => {
          failure = error
        },
      )
      loading.set(name, wait)
    }
    return wait
  }

  static isReady(): boolean {
    if (failure) throw failure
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
